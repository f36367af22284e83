import react from '@vitejs/plugin-react';
import { defineConfig } from 'vite';

export default defineConfig({ plugins: [react()], resolve: { tsconfigPaths: true }, cacheDir: '/tmp/kit/cache', build: { target: 'chrome111', assetsInlineLimit: 0, outDir: '/tmp/kit/dist', emptyOutDir: true, rolldownOptions: { input: 'gallery_kit.html' } } });
