/** Repositories live as long as the process: some keep streams and lists that all screens share. */
export function registerRepositories(): void {}
