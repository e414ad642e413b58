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
    // Hundreds of windows load in each file: isolation between files would cost minutes. A test puts back what it changes.
    isolate: false,
    restoreMocks: true,
    setupFiles: ['test/setup.ts'],
    pool: 'threads',
  },
});
