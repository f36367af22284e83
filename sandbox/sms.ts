/** The code in every SMS, with five or six digits, as the screen asks. */
const codes = ['12345', '123456'];

export function isSmsCode(text: string | undefined): boolean {
  return text !== undefined && codes.includes(text);
}
