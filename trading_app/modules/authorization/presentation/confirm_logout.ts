import { CoreL10n } from '~/core/generated/l10n';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';

/** Asks whether to reset the PIN, which signs the client out. `isOnTop`, since the PIN lock asks this, too. */
export async function confirmLogout(): Promise<boolean> {
  const { attention, codeReset, cancel, confirm } = CoreL10n.current;
  const question = { title: attention, text: codeReset, answers: { cancel, confirm } };
  return (await askQuestion(question, { showIcon: false, isOnTop: true })) === 'confirm';
}
