export const Utils = {
  /** A phone number as the backends take it. */
  numbersOnly: (text: string): string => text.replace(/[^0-9]/g, ''),
};
