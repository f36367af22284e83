import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { openFile } from '~/platform/files';
import type { RouteKind } from '~/platform/router/route';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import type { ListedDocument } from '~/trading_app/core/widgets/document_list';
import { SigningPage } from '~/trading_app/core/widgets/signing_page';
import type { ConfirmationArgs } from '~/trading_app/modules/common/presentation/confirmation/confirmation_screen';
import { DocsSigningCubit, type Signing } from './docs_signing_cubit';
import type { SignDoc } from './sign_docs';

interface DocsSigningArgs extends Pick<ConfirmationArgs, 'onConfirmed'> {
  signing: Signing;
  title: string;
  description: string;
  /** The page that takes the code. */
  codeRoute: RouteKind<ConfirmationArgs, void>;
}

/** The entry of a document in a list. A tap opens it in the phone's own viewer. */
export const listed = ({ title, file }: SignDoc): ListedDocument => ({
  title,
  onOpened: () => {
    if (file !== null) void launch(openFile(file), { errorData: showOverlayError });
  },
});

/** The page on which the client reads the documents of a service before signing them with the code of an SMS. */
export function DocsSigningScreen({ signing, title, description, codeRoute, onConfirmed }: DocsSigningArgs) {
  const { documentSigning } = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new DocsSigningCubit(signing));
  const { isLoading } = useStateOf(cubit);
  useReaction(
    cubit,
    ({ confirmation }) => confirmation,
    (confirmation) => void router.push(codeRoute({ confirmation, onConfirmed })),
  );
  useReaction(cubit, ({ error }) => error, showOverlayError);
  return (
    <SigningPage
      title={title}
      heading={documentSigning}
      description={description}
      documents={signing.docs.map(listed)}
      isLoading={isLoading}
      onConfirm={() => void cubit.confirm()}
    />
  );
}
