import type { BiometricType } from '~/platform/biometrics';
import { secretText, value } from '~/platform/fields';
import { record } from '~/platform/record';

/** What the client is doing: choosing a PIN, confirming it, or unlocking the app with it. */
export type PinCodeType = 'create' | 'repeat' | 'enter';

/**
 * Keys count only while it is `initial`. Both `success` and `requiredBrisolLogin` let the client in. After the second,
 * the client has to link the accounts anew.
 */
export type PinCodeStatus =
  | { readonly kind: 'initial' | 'loading' | 'requiredBrisolLogin' | 'logout' | 'success' }
  | { readonly kind: 'error'; readonly message: string };

/** What the screen shows: the keypad, or what came up after a right PIN. */
type PinCodeBuilder =
  | { readonly kind: 'initial' | 'technical' | 'noInternet' }
  | { readonly kind: 'needUpdate'; readonly isRequired: boolean };

export class PinCodeState extends record('PinCodeState', {
  pinCodeType: value<PinCodeType>('enter'),
  /** The digits typed so far. */
  tempPin: secretText().or(''),
  /** The PIN to match. */
  pin: secretText().or(''),
  wrongAttempts: value(0),
  status: value<PinCodeStatus>({ kind: 'initial' }),
  builder: value<PinCodeBuilder>({ kind: 'initial' }),
  biometricTypes: value<readonly BiometricType[]>([]),
}) {
  get hasBiometrics(): boolean {
    return this.biometricTypes.length > 0;
  }
}

/** The keypad, ready for the first digit. */
export const atRest = { tempPin: '', status: { kind: 'initial' }, builder: { kind: 'initial' } } as const;
