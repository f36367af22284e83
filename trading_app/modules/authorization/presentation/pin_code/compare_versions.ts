/**
 * 1 when the remote version is later, -1 when it is earlier, 0 when they agree as far as the remote one goes. Null when
 * they cannot be compared.
 */
export function compareVersions(remote: string, installed: string): -1 | 0 | 1 | null {
  const [wanted, present] = [remote, installed].map((version) => version.split('.'));
  ...
}
