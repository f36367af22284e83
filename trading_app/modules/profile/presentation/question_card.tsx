import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import type {
  AnswerModel,
  QuestionModel,
} from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import styles from './question_card.module.css';

interface QuestionCardProps {
  question: QuestionModel;
  isChosen: (answer: AnswerModel) => boolean;
  onTapped: (answer: AnswerModel, isChosen: boolean) => void;
}

/** A question with its answers to tick. */
export function QuestionCard({ question, isChosen, onTapped }: QuestionCardProps) {
  return (
    <AppCard>
      <h2 className={styles.question}>{question.text}</h2>
      <DividerColumn>
        {question.answers?.map((answer, index) => (
          <AppCheckboxButton
            key={`${answer.id ?? index}`}
            value={isChosen(answer)}
            onChanged={() => onTapped(answer, isChosen(answer))}
            style={{
              padding: 'calc(16 * var(--h)) calc(20 * var(--w))',
              font: 'var(--body-default)',
              color: 'inherit',
            }}
            label={
              <>
                {answer.text}
                {answer.footnote !== null && <sup className={styles.footnote}>{answer.footnote}</sup>}
              </>
            }
          />
        ))}
      </DividerColumn>
    </AppCard>
  );
}
