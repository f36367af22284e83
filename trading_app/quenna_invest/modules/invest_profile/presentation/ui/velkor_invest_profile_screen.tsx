import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import { ListMessage } from '~/trading_app/core/common/list_message';
import { QuestionPager } from '~/trading_app/core/widgets/question_pager';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import {
  ResultRoute,
  VelkorInvestProfileDocsRoute,
  VelkorInvestProfileOtpRoute,
} from '~/trading_app/navigation/routes';
import { VelkorInvestProfileCubit } from '~/trading_app/quenna_invest/modules/invest_profile/presentation/cubit/velkor_invest_profile_cubit';
import { InvestProfileItem } from './widgets/invest_profile_item';

/** How long the broker takes to know of a new profile, at most, in milliseconds. */
const KNOWN_AFTER = 5000;

/** The questions that tell how much risk suits the client, one at a time. */
export function VelkorInvestProfileScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(VelkorInvestProfileCubit);
  const { profile, isLoading, isLoadingButton } = useStateOf(cubit);
  const [{ index, round }, setPlace] = useState({ index: 0, round: 0 });

  /** Opens the document to sign. A client who comes back from it begins again with the first question. */
  async function sign(signing: Signing) {
    const { investmentProfile: title, signDocumentToContinue: description } = messages;
    const codeRoute = VelkorInvestProfileOtpRoute;
    await router.push(VelkorInvestProfileDocsRoute({ signing, title, description, codeRoute, onConfirmed: finish }));
    cubit.clearAnswers();
    setPlace({ index: 0, round: round + 1 });
  }

  /** The result takes the place of all pages of the flow. */
  async function finish(flow: PageRouter) {
    const result = ResultRoute({
      status: 'success',
      title: messages.riskProfilingResult,
      subtitle: messages.riskProfilingPassed,
      defaultButtonTitle: messages.confirm,
      onDefaultButtonPressed: (page) => void page.popUntilRoot(),
    });
    await flow.popAndPush(result);
    void sl(ProfileCubit).getMe(KNOWN_AFTER);
  }
  useReaction(cubit, ({ signing }) => signing, sign);
  useReaction(cubit, ({ error }) => error, showOverlayError);

  if (isLoading && profile === null) return <LoadingPage title={messages.investmentProfile} />;
  const questions = profile?.questions ?? [];
  const question = questions[index];
  if (question === undefined) {
    return (
      <AppScaffold
        appBar={<DefaultAppBar title={messages.investmentProfile} />}
        bottomButton={<AppButton text={messages.backToMain} onPressed={() => void router.pop()} />}
      >
        <ListMessage text={messages.errorOccurred} />
      </AppScaffold>
    );
  }

  const send = () => {
    if (index + 1 === questions.length) void cubit.submit();
    else if (cubit.validate(question)) setPlace({ index: index + 1, round });
  };
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={profile?.name} />}
      bottomButton={<AppButton text={messages.send} isLoading={isLoadingButton} onPressed={send} />}
    >
      <QuestionPager
        key={round}
        label={messages.investmentProfile}
        count={questions.length}
        current={index}
        isBusy={isLoadingButton}
      >
        <InvestProfileItem question={question} onAnswered={(answer) => cubit.setAnswer(answer)} />
      </QuestionPager>
    </AppScaffold>
  );
}
