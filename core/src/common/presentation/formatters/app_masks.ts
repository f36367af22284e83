import { CustomPhoneNumberFormatter } from './custom_phone_number_formatter';
import { allowOnly } from './input_formatter';

/** The formatters that many fields share. They remember nothing between edits. */
export const AppMasks = {
  phoneFormatter: new CustomPhoneNumberFormatter(),
  numbersOnly: allowOnly(/\d/),
};
