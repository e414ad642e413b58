import { defineConfig } from 'vitest/config';

process.env.TZ ??= 'Asia/Shanghai';
/** Where `npm run unit` has put the tests with all that they import; vitest by itself runs them from their sources. */
const bundle = process.env.BUNDLED_TESTS;

export default defineConfig({
  // The files work under any path.
  base: './',
  build: {
    target: ['chrome90', 'safari15'],
    // "assets" is where the operator's own files lie.
    assetsDir: 'program',
    chunkSizeWarningLimit: 4000,
    rollupOptions: { input: ['index.html', 'android.html'] },
  },
  test: {
    include: bundle ? [`${bundle}/**/*.test.mjs`, 'scripts/*.test.ts'] : ['{src,sandbox,scripts,gallery}/**/*.test.ts'],
    server: { deps: { external: bundle ? [new RegExp(bundle)] : [] } },
    // Each file loads the game anew: no test lives or dies by what another file left.
    restoreMocks: true,
    pool: 'threads',
    // A busy machine may take long; a test that hangs is still found.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
