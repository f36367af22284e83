import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useReaction, useStateOf } from '~/platform/use_holder';
import { ListLoader } from '~/trading_app/core/common/list_message';
import { QuestionPager } from '~/trading_app/core/widgets/question_pager';
import type { SignOtpType } from '~/trading_app/modules/common/presentation/operation/sign_args';
import { answerTo } from '~/trading_app/modules/profile/presentation/answered';
import { QuestionCard } from '~/trading_app/modules/profile/presentation/question_card';
import { retakeResult } from '~/trading_app/modules/profile/presentation/retake_result';
import { PrepareQuizRoute, SignRoute } from '~/trading_app/navigation/routes';
import type { QuizBloc, QuizState } from './quiz_bloc';
import styles from './quiz_screen.module.css';

interface QuizScreenProps {
  bloc: QuizBloc;
  type: SignOtpType;
  onSuccess: () => void;
}

/** A test, one question at a time. */
export function QuizScreen({ bloc, type, onSuccess }: QuizScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const { title, getQuestions, currentIndex, hasAnswer, isLastQuestion, status, isLoading } = useStateOf(bloc);
  const isBusy = status === 'loading';
  useStay(isBusy);

  function sign({ categoryName, operationId, documents }: QuizState) {
    if (operationId === null) return;
    void router.replace(SignRoute({ args: { type, title: categoryName, operationId, documents, onSuccess } }));
  }
  function tellFailure({ error }: QuizState) {
    const isStart = (name: string) => name === PrepareQuizRoute.page.name;
    const onRetake = (result: PageRouter) => void result.popUntil(isStart);
    void router.push(retakeResult({ title: messages.testingFailed, subtitle: error, onRetake }));
  }
  useReaction(
    bloc,
    (state) => state.status === 'success',
    (_, state) => sign(state),
  );
  useReaction(
    bloc,
    (state) => state.status === 'error',
    (_, state) => tellFailure(state),
  );

  const goOn = () => (isLastQuestion ? void bloc.finish() : bloc.changePage(currentIndex + 1));
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={title} />}
      bottomButton={<AppButton text={messages.next} isLoading={isBusy} onPressed={hasAnswer ? goOn : undefined} />}
    >
      {isLoading && getQuestions.length === 0 ? (
        <ListLoader />
      ) : (
        <QuestionPager label={title} count={getQuestions.length} current={currentIndex} isBusy={isBusy}>
          <Question bloc={bloc} />
        </QuestionPager>
      )}
    </AppScaffold>
  );
}

function Question({ bloc }: { bloc: QuizBloc }) {
  const { notes } = useMessages();
  const { currentQuestion: question, answers, getFootNotes: footnotes } = useStateOf(bloc);
  if (question === undefined) return null;
  const chosen = answerTo(answers, question) ?? [];
  return (
    <div className={styles.page}>
      <QuestionCard
        question={question}
        isChosen={(answer) => chosen.some((other) => other.equals(answer))}
        onTapped={(answer, isChosen) =>
          isChosen ? bloc.removeAnswer(question, answer) : bloc.setAnswer(question, answer)
        }
      />
      {footnotes.length > 0 && (
        <section className={styles.notes}>
          <h3>{`${notes}:`}</h3>
          {footnotes.map(([number, text]) => (
            <p key={number}>{`${number}.${text}`}</p>
          ))}
        </section>
      )}
    </div>
  );
}
