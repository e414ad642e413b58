import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { wholeProgram } from './test/wholeProgram.ts';

process.env.TZ ??= 'Asia/Shanghai';

/**
 * Names the game's program in the head of the page, so that the shell can let the browser fetch it before it is run:
 * only the build knows what the file is called.
 */
const nameProgram: Plugin = {
  name: 'name-program',
  transformIndexHtml(_html, { bundle = {} }) {
    const file = Object.values(bundle).find(one => one.type === 'chunk' && one.facadeModuleId?.endsWith('/src/game/Main.ts'));
    return file && [{ tag: 'link', attrs: { rel: 'program', href: `./${file.fileName}`, crossorigin: true }, injectTo: 'head' }];
  },
};

export default defineConfig({
  // The files work under any path.
  base: './',
  plugins: [wholeProgram(), nameProgram],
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
    // A busy machine may take long; a test that hangs is still found. `vi.waitFor` knows no such setting.
    expect: { poll: { timeout: 60_000 } },
    testTimeout: 300_000,
    hookTimeout: 300_000,
  },
});
