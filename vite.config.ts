import { defineConfig } from 'vitest/config';
import { wholeProgram } from './test/wholeProgram.ts';

process.env.TZ ??= 'Asia/Shanghai';

export default defineConfig({
  // The files work under any path.
  base: './',
  plugins: [wholeProgram()],
  build: {
    target: ['chrome90', 'safari15'],
    // "assets" is where the operator's own files lie.
    assetsDir: 'program',
    chunkSizeWarningLimit: 4000,
    rollupOptions: { input: ['index.html', 'android.html'] },
  },
  test: {
    include: ['{src,sandbox,scripts,gallery}/**/*.test.ts'],
    // Each file gets a game of its own: no test lives or dies by what another file left.
    restoreMocks: true,
    server: { deps: { external: [/\/\.cache\/unit\//] } },
    pool: 'threads',
    // A busy machine may take long; a test that hangs is still found.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
