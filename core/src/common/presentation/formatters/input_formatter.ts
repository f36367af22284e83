/** What a text field holds in the middle of editing. */
export interface TextEdit {
  readonly text: string;
  readonly caret: number;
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

/** The part of the new text that an edit put in: one character when typed, several when pasted. */
export function insertedText(old: string, typed: string): string {
  const shorter = Math.min(old.length, typed.length);
  let start = 0;
  while (start < shorter && old[start] === typed[start]) start++;
  let end = 0;
  while (end < shorter - start && old.at(-1 - end) === typed.at(-1 - end)) end++;
  return typed.slice(start, typed.length - end);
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
