import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join, sep } from 'node:path';
import { build } from 'vite';

/** The files of a client by their path on the server. */
export type ClientFiles = ReadonlyMap<string, string | Uint8Array>;

/** Where a built client lies, as under an operator's site. */
export const FOLDER = '/sites/game/';

/**
 * Builds the client for players, or other pages whose code keeps its names, and holds it in memory, so that no other build can
 * change it while it is used.
 */
export async function buildClient(pages?: string[]): Promise<ClientFiles> {
  const files = new Map<string, string | Uint8Array>();
  for (const name of readdirSync('public', { recursive: true }) as string[]) {
    const path = join('public', name);
    if (statSync(path).isFile()) files.set(`/${name.split(sep).join('/')}`, readFileSync(path));
  }
  const built = await build({
    logLevel: 'warn',
    // Pages in folders find the fonts above them.
    ...(pages && { base: FOLDER }),
    build: { write: false, ...(pages && { minify: false, rollupOptions: { input: pages } }) },
  });
  for (const { output } of [built].flat() as { output: { fileName: string; code?: string; source?: string | Uint8Array }[] }[]) {
    for (const { fileName, code, source } of output) files.set(`/${fileName}`, code ?? source ?? '');
  }
  return files;
}
