import { isSecretName, plainName, redact, redactUrl } from '~/core/src/common/data/network/log_redaction';

/** What may be seen on the phone, but not in a file that leaves it. */
const privateNames: ReadonlySet<string> = new Set([
  'accountnumber',
  'cardnumber',
  'cfturnstileresponse',
  'cvc',
  'cvv',
  'inn',
  'passport',
  'passportnumber',
  'passportseries',
  'snils',
]);

function isSensitiveName(name: string): boolean {
  const plain = plainName(name);
  return isSecretName(name) || privateNames.has(plain) || plain.includes('verificationcode');
}

/** Hides secrets and the numbers of documents and cards before something is written to a file. */
export const SensitiveLogRedactor = {
  redactValue: (value: unknown): unknown => redact(value, isSensitiveName),
  redactUrl: (url: string): string => redactUrl(url, isSensitiveName),
};
