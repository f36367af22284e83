/** Every SMS says the same, in the length that the screen asks for. */
const codes = ['12345', '123456'];

export function isSmsCode(text: string | undefined): boolean {
  return text !== undefined && codes.includes(text);
}
