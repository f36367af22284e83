/** Ends when everything has happened that waits neither for time nor for the test. */
export function settle(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve));
}
