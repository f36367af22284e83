import type { ChangeEvent, KeyboardEvent } from 'react';
import type { InputFormatter, TextEdit } from '~/core/src/common/presentation/formatters/input_formatter';

type TextControl = HTMLInputElement | HTMLTextAreaElement;

interface TextEditing {
  value: string;
  onChanged?: ((text: string) => void) | undefined;
  /** Applied in order to every edit. */
  inputFormatters?: readonly InputFormatter[];
  /** What the keyboard's done key does. By default it goes to the form's next field. */
  onEditingComplete?: (() => void) | undefined;
}

/** Where the selection begins that is being replaced: afterwards, a control only knows its new text. */
let selectedFrom: number | undefined;
addEventListener(
  'beforeinput',
  ({ target }) => {
    selectedFrom = (target as TextControl).selectionStart ?? undefined;
  },
  true,
);
// Phones can delete a character without `beforeinput`: a stale selection would make a paste of that.
addEventListener('input', () => {
  selectedFrom = undefined;
});

/** Writes into a control without waiting for the next render, since that would lose the caret. */
function write(control: TextControl, { text, caret }: TextEdit): void {
  const placeCaret = () => control.setSelectionRange(caret, caret);
  control.value = text;
  placeCaret();
  // Android's keyboards move the caret back after the event, and the next character would land in the wrong place.
  setTimeout(() => control.value === text && document.activeElement === control && placeCaret());
}

export function closeKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}

function focusNext(control: TextControl): void {
  const controls = [...(control.form?.elements ?? [])].filter(
    (element) => element.matches('input:not([type=checkbox], [type=radio]), textarea') && element.matches(':enabled'),
  );
  const next = controls[controls.indexOf(control) + 1];
  if (next instanceof HTMLElement) next.focus();
  else control.blur();
}

/** The properties by which an input or a text area shows `value` and hands on what is typed, formatted. */
export function textEditing({ value, onChanged, inputFormatters = [], onEditingComplete }: TextEditing) {
  return {
    value,
    onChange({ currentTarget: control, nativeEvent }: ChangeEvent<TextControl>) {
      const typed = { text: control.value, caret: control.selectionEnd ?? control.value.length };
      const old = {
        text: value,
        caret: Math.max(0, typed.caret - typed.text.length + value.length),
        // What a password manager fills in takes the place of the whole text.
        selectedFrom: nativeEvent instanceof InputEvent ? selectedFrom : 0,
        isDeletingForward: nativeEvent instanceof InputEvent && /Forward$/.test(nativeEvent.inputType),
      };
      const shown = inputFormatters.reduce((edit, formatter) => formatter.formatEditUpdate(old, edit), typed);
      if (shown.text !== typed.text || shown.caret !== typed.caret) write(control, shown);
      if (shown.text !== value) onChanged?.(shown.text);
    },
    onKeyDown(event: KeyboardEvent<TextControl>) {
      const isDone = event.key === 'Enter' && !event.nativeEvent.isComposing;
      if (!isDone || event.currentTarget instanceof HTMLTextAreaElement) return;
      event.preventDefault();
      if (onEditingComplete === undefined) focusNext(event.currentTarget);
      else onEditingComplete();
    },
  };
}
