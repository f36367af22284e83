import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { openOutside } from '~/platform/open_outside';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter } from '~/platform/router/router_view';
import { settings } from '~/platform/settings';
import { useHolder, useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { DocumentList } from '~/trading_app/core/widgets/document_list';
import { ConfirmationScreen } from '~/trading_app/modules/common/presentation/confirmation/confirmation_screen';
import type { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { DocsSigningCubit, type Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { listed } from '~/trading_app/modules/common/presentation/signing/docs_signing_screen';
import { VelkorOpenAccountCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/velkor_open_account_cubit';
import { VelkorOpenAccountButtons, VelkorOpenAccountStepScaffold } from './velkor_open_account_step_scaffold';

/** Has the client sign everything with the code of one SMS. */
export function VelkorOpenAccountStep7View({ signing }: { signing: Signing }) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(VelkorOpenAccountCubit);
  const documents = useHolder(() => new DocsSigningCubit(signing));
  const { isLoading } = useStateOf(documents);
  const regulations = useStateOf(cubit, ({ internalRegulationsUrl }) => internalRegulationsUrl);
  /** Null until the code has been sent. */
  const [confirmation, setConfirmation] = useState<SmsConfirmation | null>(null);
  useReaction(
    documents,
    (state) => state.confirmation,
    (begun) => {
      router.blockTaps();
      setConfirmation(begun);
    },
  );
  useReaction(documents, ({ error }) => error, showOverlayError);

  if (confirmation !== null) {
    return <ConfirmationScreen confirmation={confirmation} onConfirmed={() => cubit.finishSigning()} />;
  }
  const openRegulations = () => void openOutside(regulations || settings().contacts.brokerDocuments);
  return (
    <VelkorOpenAccountStepScaffold
      stepIndex={6}
      title={messages.velkorOpenAccountStage7Title}
      subtitle={messages.velkorOpenAccountQuestionnaireConfirmSubtitle}
      button={
        <ReadFirst>
          <VelkorOpenAccountButtons
            text={messages.velkorOpenAccountSign}
            isLoading={isLoading}
            onPressed={() => void documents.confirm()}
          />
        </ReadFirst>
      }
    >
      <DocumentList
        documents={[
          ...signing.docs.map(listed),
          { title: messages.velkorOpenAccountInternalRegulations, onOpened: openRegulations },
        ]}
      />
    </VelkorOpenAccountStepScaffold>
  );
}
