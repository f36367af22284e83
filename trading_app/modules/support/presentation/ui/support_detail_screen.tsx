import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import type { QuestionAnswerModel } from '~/trading_app/modules/support/data/models/question_answer_model/question_answer_model';
import styles from './support_detail_screen.module.css';

export function SupportDetailScreen({ questionAnswer }: { questionAnswer: QuestionAnswerModel }) {
  const { question, answer } = questionAnswer;
  return (
    <AppScaffold appBar={<DefaultAppBar />} isDocked={false}>
      <article className={styles.content}>
        <h2 className={styles.question}>{question}</h2>
        <AppHtml html={answer} />
      </article>
    </AppScaffold>
  );
}
