import { useState } from 'react';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { QuestionRequest } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/question_request';
import type {
  Question,
  QuestionType,
} from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import styles from './invest_profile_item.module.css';
import { QuestionOptionCheckboxWidget } from './question_option_checkbox_widget';

interface InvestProfileItemProps {
  question: Question;
  onAnswered: (answer: QuestionRequest) => void;
}

/** How many lines the field for a typed answer has; null lets it grow with the text. */
const lines: Partial<Record<QuestionType, number | null>> = { paragraph: 10, shortAnswer: null };

/** A question with the field or the options for its answer. */
export function InvestProfileItem({ question, onAnswered }: InvestProfileItemProps) {
  const { questionId, questionTypeId, name, questionOptions: options, error } = question;
  const [text, setText] = useState('');
  const maxLines = lines[questionTypeId];
  const isTyped = maxLines !== undefined;

  function type(answerText: string) {
    setText(answerText);
    onAnswered(new QuestionRequest({ questionId, answerText, questionOptions: [] }));
  }
  return (
    <AppCard>
      <div className={styles.question}>
        <h2 className={styles.name}>{name}</h2>
        {!isTyped && <ErrorText text={error} style={{ margin: 'calc(-8 * var(--h)) 0 calc(8 * var(--h))' }} />}
        {isTyped && (
          <div className={styles.typed}>
            <AppTextField
              value={text}
              hintText=""
              label={name}
              maxLines={maxLines}
              validationEnabled={false}
              errorText={error}
              onChanged={type}
            />
          </div>
        )}
        {!isTyped && questionTypeId !== 'unknown' && (
          <QuestionOptionCheckboxWidget
            options={options}
            isMultiSelect={questionTypeId !== 'dropdown'}
            onChanged={(questionOptions) =>
              onAnswered(new QuestionRequest({ questionId, answerText: '', questionOptions }))
            }
          />
        )}
      </div>
    </AppCard>
  );
}
