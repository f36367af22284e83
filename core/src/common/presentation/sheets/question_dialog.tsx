import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ReadFirst } from '~/platform/router/read_first';
import { type DialogOptions, showCustomDialog } from './custom_dialog';
import styles from './question_dialog.module.css';

type Texts<Answer extends string> = { readonly [answer in Answer]?: string };

interface Question<Answer extends string> {
  title?: string;
  text: string;
  /** What their buttons say. The first stands out. */
  answers: Texts<Answer>;
  /** The names by which automated checks find the buttons. */
  ids?: Texts<Answer>;
}

/** Asks something in a dialog. There is no answer when the user closes it. */
export function askQuestion<Answer extends string>(
  { title, text, answers, ids }: Question<Answer>,
  options?: DialogOptions,
): Promise<Answer | undefined> {
  const buttons = Object.entries(answers) as [Answer, string][];
  return showCustomDialog<Answer>(
    (close) => (
      <div className={styles.question}>
        {title && <h2 className={styles.title}>{title}</h2>}
        <p className={`${styles.text} ${text.includes('\n') ? styles.long : ''}`}>{text}</p>
        <ReadFirst>
          {buttons.map(([answer, label], index) => (
            <AppButton
              key={answer}
              {...(ids?.[answer] && { id: ids[answer] })}
              text={label}
              look={index === 0 ? 'primary' : 'ghostAccent'}
              onPressed={() => close(answer)}
            />
          ))}
        </ReadFirst>
      </div>
    ),
    options,
  );
}
