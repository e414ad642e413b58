/** One running sandbox: the client's page, the operator's files and a zone, all on loopback. */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { createServer as createVite, type ViteDevServer } from 'vite';
import { answer, serve } from './answer';
import { type ClientFiles, FOLDER } from './buildClient';
import { sampleContent, sampleZones } from './content';
import { operatorSettings } from './content/operator';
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

export async function startSandbox({ client, port = 0, zonePort = 0, save }: SandboxOptions): Promise<Sandbox> {
  const files = sampleContent();
  const zone = new Zone(files.content);
  await zone.open(zonePort, save);

  const root = client ? FOLDER : '/';
  let vite: ViteDevServer | undefined;
  const handle = async (request: IncomingMessage, response: ServerResponse) => {
    const url = new URL(request.url ?? '/', 'http://localhost');
    const asked = decodeURIComponent(url.pathname);
    if (asked === '/zone' && request.method === 'POST') return answer(response, 200, '.txt', zone.command(await bodyOf(request)));
    if (!asked.startsWith(root)) {
      // Tests name pages by their path within the game.
      if (/(\/|\.html)$/.test(asked)) return void response.writeHead(302, { location: root + asked.slice(1) + url.search }).end();
      return answer(response, 404, '.txt', `no file ${asked}`);
    }
    const path = `/${asked.slice(root.length)}`;
    if (path === '/operator/pelnapi/query_loginname.php' && url.searchParams.get('type') === 'lately')
      return answer(response, 200, '.json', JSON.stringify(recentZones(zone, url.searchParams.get('loginname') ?? '')));
    const file = path === '/settings.js' ? (client ? '' : operatorSettings) : files.file(path, zone.port);
    if (vite) {
      if (file !== undefined) return answer(response, 200, path, file);
      return vite.middlewares(request, response, () => answer(response, 404, '.txt', `no file ${path}`));
    }
    const page = path.endsWith('/') ? `${path}index.html` : path;
    const found = file ?? client!.get(page);
    if (found !== undefined) return serve(request, response, page, found);
    answer(response, 404, '.txt', `no file ${path}`);
  };
  const server = createServer((request, response) => {
    handle(request, response).catch(error => answer(response, 500, '.txt', String(error)));
  });
  if (!client) {
    vite = await createVite({ appType: 'mpa', server: { middlewareMode: true, hmr: { server } } });
  }
  const address = `http://localhost:${await listen(server, port)}${root}`;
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
