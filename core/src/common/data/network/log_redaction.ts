/** Whether a field with this name holds a secret. For some, that depends on the name of the object around them. */
export type IsSecret = (name: string, holder?: string) => boolean;

const names: ReadonlySet<string> = new Set([
  'codeword',
  'cookie',
  'jwt',
  'pin',
  'pincode',
  'setcookie',
  'verificationcode',
]);
const parts = ['apikey', 'authorization', 'confirmationcode', 'otp', 'password', 'token'];

/** Makes "Api-Key", "api_key" and "apiKey" the same. */
export function plainName(name: string): string {
  return name.toLowerCase().replace(/[_-]/g, '');
}

export const isSecretName: IsSecret = (name) => {
  const plain = plainName(name);
  return (
    names.has(plain) || parts.some((part) => plain.includes(part)) || (plain.includes('sms') && plain.includes('code'))
  );
};

function looksLikeJwt(text: string): boolean {
  const segments = text.split('.');
  // An address may have three parts as well.
  return text.length > 40 && segments.length === 3 && !segments.includes('') && !text.includes('/');
}

function redactText(text: string): string {
  if (text.startsWith('Bearer ')) return 'Bearer ***';
  return looksLikeJwt(text) ? '***' : text;
}

function redactForm(form: FormData, isSecret: IsSecret) {
  const entries = [...form];
  return {
    fields: entries
      .filter((entry): entry is [string, string] => typeof entry[1] === 'string')
      .map(([key, value]) => ({ key, value: isSecret(key) ? '***' : redactText(value) })),
    files: entries.filter(([, value]) => typeof value !== 'string').map(([key]) => key),
  };
}

/** A copy without secrets, and without the content of files. */
export function redact(value: unknown, isSecret: IsSecret = isSecretName, holder = ''): unknown {
  if (typeof value === 'string') return redactText(value);
  if (value instanceof FormData) return redactForm(value, isSecret);
  if (value instanceof Uint8Array) return `${value.length} bytes`;
  if (Array.isArray(value)) return value.map((item) => redact(item, isSecret, holder));
  if (typeof value !== 'object' || value === null) return value;
  const redacted = ([name, item]: [string, unknown]) => [
    name,
    isSecret(name, holder) ? '***' : redact(item, isSecret, name),
  ];
  return Object.fromEntries(Object.entries(value).map(redacted));
}

/** With `login`, since connections to the partner broker have its refresh token there. */
const secrets = 'apiKey|api_key|authorization|jwt|login|[^"]*(?:token|password)';
const SECRET_MEMBER = new RegExp(`("(?:${secrets})"\\s*:\\s*)"[^"\\\\]*(?:\\\\.[^"\\\\]*)*"?`, 'gi');
const JWT = /\beyJ[\w-]+\.[\w-]+\.[\w-]+/g;

/** Hides the secrets of a message, which may be no JSON at all or break off. */
export function maskMessage(message: string): string {
  const masked = message.replace(SECRET_MEMBER, '$1"***"').replace(JWT, '***');
  return masked.startsWith('Bearer ') ? 'Bearer ***' : masked;
}

/** Hides the secret parameters of an address, which may be a path alone. */
export function redactUrl(url: string, isSecret: IsSecret = isSecretName): string {
  const [, address, query, fragment] = /^([^?#]*)\?([^#]*)(.*)$/s.exec(url) ?? [];
  const params = new URLSearchParams(query);
  const secrets = [...params.keys()].filter((name) => isSecret(name));
  for (const name of secrets) params.set(name, '***');
  return secrets.length === 0 ? url : `${address}?${params}${fragment}`;
}
