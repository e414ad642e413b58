/** One running sandbox: the client's page, the operator's files and a zone, all on loopback. */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { createServer as createVite, type ViteDevServer } from 'vite';
import type { ClientFiles } from './buildClient';
import { sampleContent, sampleZones } from './content';
import { listen } from './listen';
import { Zone } from './zone/Zone';

export interface SandboxOptions {
  /** A built client; without it the client is served as it is being written. */
  client?: ClientFiles;
  port?: number;
  zonePort?: number;
  /** The folder where the zone keeps its characters; without it they end with the process. */
  save?: string;
}

export interface Sandbox {
  address: string;
  zone: Zone;
  close(): Promise<void>;
}

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.woff2': 'font/woff2',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.svg': 'image/svg+xml',
};

function answer(response: ServerResponse, status: number, name: string, body: string | Uint8Array): void {
  const type = TYPES[extname(name)] ?? 'application/octet-stream';
  response.writeHead(status, { 'content-type': type, 'cache-control': 'no-store' }).end(body);
}

export async function startSandbox({ client, port = 0, zonePort = 0, save }: SandboxOptions): Promise<Sandbox> {
  const files = sampleContent();
  const zone = new Zone(files.content);
  await zone.open(zonePort, save);

  let vite: ViteDevServer | undefined;
  const handle = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url ?? '/', 'http://localhost');
    const path = decodeURIComponent(url.pathname);
    if (path === '/zone' && request.method === 'POST') return answer(response, 200, '.txt', zone.command(await bodyOf(request)));
    if (path === '/operator/pelnapi/query_loginname.php' && url.searchParams.get('type') === 'lately')
      return answer(response, 200, '.json', JSON.stringify(recentZones(zone, url.searchParams.get('loginname') ?? '')));
    const file = files.file(path, zone.port);
    if (file !== undefined) return answer(response, 200, path, file);
    if (vite) return vite.middlewares(request, response, () => answer(response, 404, '.txt', `no file ${path}`));
    const page = path.endsWith('/') ? `${path}index.html` : path;
    const built = client?.get(page);
    if (built !== undefined) return answer(response, 200, page, built);
    answer(response, 404, '.txt', `no file ${path}`);
  };
  const server = createServer((request, response) => {
    handle(request, response).catch(error => answer(response, 500, '.txt', String(error)));
  });
  if (!client) {
    vite = await createVite({ appType: 'mpa', server: { middlewareMode: true, hmr: { server } } });
  }
  const address = `http://localhost:${await listen(server, port)}/`;
  return {
    address,
    zone,
    async close() {
      await vite?.close();
      server.closeAllConnections();
      server.close();
      await zone.close();
    },
  };
}

/** Where an account has played, as the operator's service tells it: the one zone that runs, once it has a role there. */
function recentZones(zone: Zone, account: string): unknown[] {
  return zone.characters.of(account).length ? [{ role: 1, server: sampleZones(zone.port)[0] }] : [];
}

async function bodyOf(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  return Buffer.concat(parts).toString('utf8');
}
