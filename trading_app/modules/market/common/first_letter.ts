/** As readers count letters: an emoji is one. */
export function firstLetter(text: string | null): string {
  const [first] = new Intl.Segmenter().segment(text ?? '');
  return first?.segment ?? '•';
}
