import { useEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { ListLoader } from '~/trading_app/core/common/list_message';
import { answerTo } from '~/trading_app/modules/profile/presentation/answered';
import { QuestionCard } from '~/trading_app/modules/profile/presentation/question_card';
import { retakeResult } from '~/trading_app/modules/profile/presentation/retake_result';
import { InvestProfilePreviewRoute, ProfileRoute } from '~/trading_app/navigation/routes';
import styles from './invest_profile.module.css';
import type { InvestProfileBloc } from './invest_profile_bloc';

export function InvestQuestionsScreen({ bloc }: { bloc: InvestProfileBloc }) {
  const messages = useMessages();
  const router = useRouter();
  const { questions, areQuestionsLoading, answers, isQuestionAnswered, status } = useStateOf(bloc);
  const isBusy = status === 'loading';
  useEffect(() => void bloc.brisolAgreement(), [bloc]);
  useReaction(bloc, (state) => state.status === 'error', tellFailure);

  function showResult() {
    void bloc.validate();
    void router.push(InvestProfilePreviewRoute({ bloc }));
  }
  function tellFailure() {
    const onRetake = (result: PageRouter) => void result.navigate(ProfileRoute());
    void router.push(retakeResult({ title: messages.errorOccurred, onRetake }));
  }
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.investmentProfile} />}
      bottomButton={
        <AppButton
          text={messages.showResult}
          isLoading={isBusy}
          onPressed={isQuestionAnswered ? showResult : undefined}
        />
      }
    >
      {areQuestionsLoading && <ListLoader />}
      <div className={styles.page} inert={isBusy}>
        {questions.map((question, index) => (
          <QuestionCard
            key={`${question.id ?? index}`}
            question={question}
            isChosen={({ id }) => answerTo(answers, question)?.id === id}
            onTapped={(answer) => bloc.answer(question, answer)}
          />
        ))}
      </div>
    </AppScaffold>
  );
}
