import { CoreL10n } from '~/core/generated/l10n';
import { XString } from '~/core/src/extensions/string_extension';

export const SHORTEST_PASSWORD = 10;

/** Check what was typed: null accepts it, a text says what is wrong. */
export const AppValidators = {
  nullValidator: (value: string | null): string | null => (value ? null : CoreL10n.current.fillTheField),

  passwordValidator(value: string | null): string | null {
    const { fillTheField, passwordMinLength, passwordConstraintsLatin, passwordConstraintsSymbols } = CoreL10n.current;
    if (!value) return fillTheField;
    if (value.length < SHORTEST_PASSWORD) return passwordMinLength;
    if (!AppValidators.containsOnlyLatin(value)) return passwordConstraintsLatin;
    return AppValidators.hasUpperLowerDigitSpecial(value) ? null : passwordConstraintsSymbols;
  },

  emailValidator(value: string): string | null {
    if (value === '') return CoreL10n.current.fillTheField;
    return XString.isValidEmail(value) ? null : CoreL10n.current.invalidEmail;
  },

  emailRuValidator(value: string | null): string | null {
    if (value === null) return null;
    if (value === '') return CoreL10n.current.fillTheField;
    return XString.isValidRuEmail(value) ? null : CoreL10n.current.invalidEmail;
  },

  containsOnlyLatin: (value: string): boolean => /^[ -~\t\n\r]+$/.test(value) && /[A-Za-z]/.test(value),

  hasUpperLowerDigitSpecial: (value: string): boolean => [/[A-Z]/, /[a-z]/, /\d/].every((sign) => sign.test(value)),
};
