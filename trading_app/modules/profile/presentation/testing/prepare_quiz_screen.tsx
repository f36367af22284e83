import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { ListMessage } from '~/trading_app/core/common/list_message';
import type { SignOtpType } from '~/trading_app/modules/common/presentation/operation/sign_args';
import type { TestingCategoryModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import { QuizRoute } from '~/trading_app/navigation/routes';
import styles from './prepare_quiz_screen.module.css';
import { QuizBloc } from './quiz_bloc';

const MINUTES = 5;

interface PrepareQuizScreenProps {
  testingCategory: TestingCategoryModel;
  type?: SignOtpType | undefined;
  /** The test is passed and signed. */
  onSuccess: () => void;
}

/** What the client should know before a test. */
export function PrepareQuizScreen({ testingCategory, type = 'testing', onSuccess }: PrepareQuizScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new QuizBloc(testingCategory));
  const { isPrepared, refusal, categoryName } = useStateOf(bloc);

  async function start() {
    await router.push(QuizRoute({ bloc, type, onSuccess }));
    bloc.clearAnswers();
  }
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={categoryName} />}
      bottomButton={<AppButton text={messages.start} onPressed={isPrepared ? () => void start() : undefined} />}
    >
      <div className={styles.content}>
        <Picture path="assets/images/tetris.svg" width="100%" height="calc(222 * var(--w))" />
        <p className={styles.duration}>
          <Picture path="assets/icons/schedule.svg" color="var(--text-tertiary)" width="20px" height="20px" />
          {`${MINUTES} ${messages.minutesFormat(MINUTES)}`}
        </p>
        <h2 className={styles.name}>{categoryName}</h2>
        <p className={styles.text}>{messages.highYieldSecuritiesTestRequirement}</p>
        {refusal && !isPrepared && <ListMessage text={refusal} onRefresh={() => bloc.begin()} />}
      </div>
    </AppScaffold>
  );
}
