/** Use cases are made anew for whoever asks, but for those that keep something for all. */
export function registerUseCases(): void {}
