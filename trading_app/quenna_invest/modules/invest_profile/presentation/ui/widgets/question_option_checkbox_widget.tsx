import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { bringIntoSight } from '~/core/src/common/presentation/layout/bring_into_sight';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import type { QuestionOption } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import styles from './invest_profile_item.module.css';

interface QuestionOptionCheckboxWidgetProps {
  options: readonly QuestionOption[];
  isMultiSelect: boolean;
  /** Called with all chosen options, in the order in which they were chosen. */
  onChanged: (chosen: readonly QuestionOption[]) => void;
}

const optionStyle = { padding: 'calc(16 * var(--h)) 0', font: 'var(--body-default)', color: 'inherit' };

/** The options of a question. One that `isOther` excludes all others, and has a field for the client's own text. */
export function QuestionOptionCheckboxWidget({ options, isMultiSelect, onChanged }: QuestionOptionCheckboxWidgetProps) {
  const { pleaseClarify } = useMessages();
  const [chosen, setChosen] = useState<readonly QuestionOption[]>([]);
  const chosenAs = ({ questionOptionId }: QuestionOption) =>
    chosen.find((option) => option.questionOptionId === questionOptionId);

  function choose(next: readonly QuestionOption[]) {
    setChosen(next);
    onChanged(next);
  }
  function tap(option: QuestionOption) {
    const present = chosenAs(option);
    if (present === undefined) {
      const others = isMultiSelect && !option.isOther ? chosen.filter(({ isOther }) => !isOther) : [];
      choose([...others, option]);
    } else if (isMultiSelect) {
      choose(chosen.filter((other) => other !== present));
    }
  }
  return (
    <DividerColumn indent="0px">
      {options.map((option) => {
        const own = chosenAs(option);
        return (
          <div key={String(option.questionOptionId)}>
            <AppCheckboxButton
              value={own !== undefined}
              label={option.name.trim()}
              style={optionStyle}
              onChanged={() => tap(option)}
            />
            {own?.isOther && (
              <div ref={bringIntoSight} className={styles.typed}>
                <AppTextField
                  value={own.answerText ?? ''}
                  hintText={pleaseClarify}
                  validationEnabled={false}
                  onChanged={(answerText) => choose([option.copyWith({ answerText })])}
                />
              </div>
            )}
          </div>
        );
      })}
    </DividerColumn>
  );
}
