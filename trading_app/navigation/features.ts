let areRegistered = false;

/** What the screens after the first ones are made of. It can be preloaded like a route. */
export const features = {
  page: {
    async load(): Promise<void> {
      // Importing it once more would take longer than the PIN lock may take to appear.
      if (areRegistered) return;
      const { registerFeatures } = await import('~/trading_app/di/feature_module');
      if (!areRegistered) registerFeatures();
      areRegistered = true;
    },
  },
};
