/** Runs the project's TypeScript outside the browser: Node 20 can't by itself, the module runner of Vite can. */
import { createServer, createServerModuleRunner } from 'vite';
import { root } from './tools.mjs';

/** Imports a TypeScript file, given by its path from the project's folder. `close` ends what served the modules. */
export async function importTypeScript(path) {
  const server = await createServer({
    root,
    logLevel: 'warn',
    appType: 'custom',
    server: { middlewareMode: true, watch: null, ws: false },
    optimizeDeps: { noDiscovery: true },
  });
  const module = await createServerModuleRunner(server.environments.ssr, { hmr: false }).import(`/${path}`);
  return { module, close: () => server.close() };
}
