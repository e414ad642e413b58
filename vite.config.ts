import { defineConfig } from 'vitest/config';

process.env.TZ ??= 'Asia/Shanghai';

export default defineConfig({
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 4000,
    rollupOptions: { input: ['index.html', 'android.html'] },
  },
  test: {
    include: ['{src,sandbox,scripts}/**/*.test.ts'],
    // Each file loads the game anew: it costs ten seconds, and no test lives or dies by what another file left.
    restoreMocks: true,
    pool: 'threads',
  },
});
