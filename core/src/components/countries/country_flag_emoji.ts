const LETTER_A = 0x1f1e6;

/** The emoji is made of the two letters of the country's code. Empty for anything else. */
export function countryFlagEmoji(code: string): string {
  const letters = code.trim().toUpperCase();
  if (!/^[A-Z]{2}$/.test(letters)) return '';
  return String.fromCodePoint(...[...letters].map((letter) => LETTER_A + letter.charCodeAt(0) - 'A'.charCodeAt(0)));
}
