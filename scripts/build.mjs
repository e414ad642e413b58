/** `npm run build`: makes the files that an operator ships, in dist/. His own settings in there stay. */
import { copyFileSync, existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';
import { needPackages, root } from './tools.mjs';

await needPackages();
const dist = join(root, 'dist');
const settings = join(dist, 'settings.js');
const own = existsSync(settings);

// Emptied here, around his settings: they outlive a build that fails or is stopped.
if (own) for (const name of readdirSync(dist)) if (name !== 'settings.js') rmSync(join(dist, name), { recursive: true });
const { build } = await import('vite');
await build({ root, logLevel: 'warn', build: { emptyOutDir: !own } });

// Fonts are packed already, and the operator edits his settings: a packed copy would hide what he writes.
for (const name of readdirSync(dist, { recursive: true })) {
  if (!/\.(html|js|css|json|svg)$/.test(name) || name === 'settings.js') continue;
  const file = join(dist, name);
  const bytes = readFileSync(file);
  writeFileSync(`${file}.gz`, gzipSync(bytes, { level: 9 }));
  writeFileSync(`${file}.br`, brotliCompressSync(bytes, { params: { [constants.BROTLI_PARAM_SIZE_HINT]: bytes.length } }));
}
if (!own) copyFileSync(join(root, 'scripts/settings.js'), settings);
console.log(
  `The game is in dist/; ${own ? 'your dist/settings.js stays as it was' : 'dist/settings.js waits for your settings'}. docs/operate.md tells how to serve it.`,
);
