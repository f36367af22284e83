import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { OptionsList } from './widgets/options_list';

/** What the home screens offer behind their "more" button. */
export const OptionsMixin = {
  /** Ends when the sheet is closed. */
  showOptions: (): Promise<void> => showCustomBottomSheet((close) => <OptionsList onClosed={close} />),
};
