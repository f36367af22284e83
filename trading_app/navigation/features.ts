let areRegistered = false;

/** Registers what all screens but the first ones need. It has the shape of a route, so that `preload` takes it. */
export const features = {
  page: {
    async load(): Promise<void> {
      // Importing the module again takes a moment, which would delay the PIN lock.
      if (areRegistered) return;
      const { registerFeatures } = await import('~/trading_app/di/feature_module');
      if (!areRegistered) registerFeatures();
      areRegistered = true;
    },
  },
};
