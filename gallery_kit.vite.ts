import { mergeConfig } from 'vite';
import config from './vite.config.ts';

export default mergeConfig(config, { cacheDir: '/tmp/kit_vite_cache' });
