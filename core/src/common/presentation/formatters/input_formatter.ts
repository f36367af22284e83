/** What a text field holds in the middle of editing. */
export interface TextEdit {
  readonly text: string;
  readonly caret: number;
  /** Where the selection begins that the next edit replaces. It ends at the caret. By default nothing is selected. */
  readonly selectedFrom?: number | undefined;
  /** Whether the next edit deletes what stands behind the caret, as the Delete key does. */
  readonly isDeletingForward?: boolean;
}

/** Shapes what is typed: told the text before an edit and after it, answers with what the field is to show. */
export interface InputFormatter {
  formatEditUpdate(old: TextEdit, typed: TextEdit): TextEdit;
}

export const atEnd = (text: string): TextEdit => ({ text, caret: text.length });

/** Formats a whole text, as if it were typed into an empty field. */
export function formatWhole(formatter: InputFormatter, text: string): string {
  return formatter.formatEditUpdate(atEnd(''), atEnd(text)).text;
}

/** What an edit took out of a text, and what it put in: one character when typed, several when pasted. */
export function changeOf(old: TextEdit, typed: TextEdit): { removed: string; inserted: string } {
  let from = Math.min(old.selectedFrom ?? old.caret, typed.caret);
  // Where the selection is not known, the texts tell how much stayed in front of it.
  while (!typed.text.startsWith(old.text.slice(0, from))) from--;
  return { removed: old.text.slice(from, old.caret), inserted: typed.text.slice(from, typed.caret) };
}

/** Lets only the characters through that match: `allowOnly(/[А-яЁё\s-]/)`. */
export function allowOnly(character: RegExp): InputFormatter {
  const allowed = (text: string) => [...text].filter((sign) => character.test(sign)).join('');
  return {
    formatEditUpdate: (_old, { text, caret }) => ({
      text: allowed(text),
      caret: allowed(text.slice(0, caret)).length,
    }),
  };
}
