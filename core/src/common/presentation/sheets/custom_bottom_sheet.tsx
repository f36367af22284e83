import { type CSSProperties, type PropsWithChildren, type ReactNode, useRef } from 'react';
import { type Close, showModal } from '~/platform/router/modals';
import styles from './custom_bottom_sheet.module.css';
import { DragHandlerWidget } from './drag_handler_widget';
import { ModalFrame } from './modal_frame';
import { useDragDown } from './use_drag_down';

/** Parts of the screen's height: `{ maxHeight: '70%' }`. */
type HeightLimits = Pick<CSSProperties, 'minHeight' | 'maxHeight'>;

interface CustomBottomSheetProps {
  isOpen: boolean;
  constraints: HeightLimits;
  onDismissed: () => void;
}

function CustomBottomSheet({ isOpen, constraints, onDismissed, children }: PropsWithChildren<CustomBottomSheetProps>) {
  const sheet = useRef<HTMLElement>(null);
  const dragging = useDragDown(sheet, onDismissed);
  return (
    <ModalFrame isOpen={isOpen} onDismissed={onDismissed}>
      <section ref={sheet} className={styles.sheet} style={constraints} {...dragging}>
        <DragHandlerWidget />
        <div className={styles.content}>{children}</div>
      </section>
    </ModalFrame>
  );
}

interface BottomSheetOptions {
  /** By default, a third to nearly all of the screen. `{}` makes the sheet as high as its content. */
  constraints?: HeightLimits;
}

/**
 * Slides a sheet in from below. Answers with what its content closes it with, and with nothing when the user does:
 *
 *     const currency = await showCustomBottomSheet<Currency>((close) => <CurrencyList onChosen={close} />);
 *
 * The sheet leaves room for the keyboard and below its content. State holders of the page are handed to the content
 * with `Provide`, or as props.
 */
export function showCustomBottomSheet<T = void>(
  content: (close: Close<T>) => ReactNode,
  { constraints = { minHeight: '33%', maxHeight: '93.5%' } }: BottomSheetOptions = {},
): Promise<T | undefined> {
  return showModal<T>((isOpen, close, dismiss) => (
    <CustomBottomSheet isOpen={isOpen} constraints={constraints} onDismissed={dismiss}>
      {content(close)}
    </CustomBottomSheet>
  ));
}
