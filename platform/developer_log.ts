/** Writes to the console, in development only: failures hold answers of servers, which may contain secrets. */
export function developerLog(text: string, { name = '', error }: { name?: string; error?: unknown } = {}): void {
  if (!import.meta.env.DEV) return;
  const line = name === '' ? text : `[${name}] ${text}`;
  // biome-ignore lint/suspicious/noConsole: this is where the console is meant
  console.debug(line, ...(error === undefined ? [] : [error]));
}
