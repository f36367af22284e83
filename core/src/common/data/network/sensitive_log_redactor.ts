import { isSecretName, plainName, redact, redactUrl } from './log_redaction';

/** Private data that is no secret of the app. It is hidden only where the log is shown. */
const privateNames: ReadonlySet<string> = new Set([
  'accountnumber',
  'beneficiaryaccount',
  'cardnumber',
  'cfturnstileresponse',
  'cvc',
  'cvv',
  'enteredvalue',
  'inn',
  'parsedvalue',
  'passport',
  'passportnumber',
  'passportseries',
  'snils',
  'taxnumber',
]);

/** Hidden only inside a document: orders have a `number` too, which support needs. */
const documentNumbers: ReadonlySet<string> = new Set(['number', 'series']);

function isSensitiveName(name: string, holder = ''): boolean {
  const plain = plainName(name);
  const isOfDocument = documentNumbers.has(plain) && plainName(holder).includes('document');
  return isSecretName(name) || privateNames.has(plain) || isOfDocument || plain.includes('verificationcode');
}

/** Hides secrets and the numbers of documents and cards before someone reads the log. */
export const SensitiveLogRedactor = {
  redactValue: (value: unknown): unknown => redact(value, isSensitiveName),
  redactUrl: (url: string): string => redactUrl(url, isSensitiveName),
};
