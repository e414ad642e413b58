import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { gzipSync } from 'node:zlib';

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

/** The strictest policy that the instructions for operators give: what is tested is what they get. */
const policy = () =>
  /`(default-src [^`]+)`/.exec(readFileSync('docs/operate.md', 'utf8'))![1]!.replace('wss://*.example.com', 'ws://*.localhost');

/** Sends a text or a file that nobody may keep. */
export function answer(response: ServerResponse, status: number, name: string, body: string | Uint8Array): void {
  const type = TYPES[extname(name)] ?? 'application/octet-stream';
  response.writeHead(status, { 'content-type': type, 'cache-control': 'no-store' }).end(body);
}

const packed = new Map<string | Uint8Array, { bytes: Uint8Array; tag: string }>();
function pack(name: string, body: string | Uint8Array): { bytes: Uint8Array; tag: string } {
  let one = packed.get(body);
  if (!one) {
    const bytes = name.endsWith('.woff2') ? (body as Uint8Array) : gzipSync(body, { level: 9 });
    packed.set(body, (one = { bytes, tag: `"${createHash('sha1').update(bytes).digest('hex')}"` }));
  }
  return one;
}

/** Sends a file of the built game or of its content as an operator's web server does: packed, and kept while its name stands for it. */
export function serve(request: IncomingMessage, response: ServerResponse, name: string, body: string | Uint8Array): void {
  const { bytes, tag } = pack(name, body);
  const forever = /\/program\/|\/assets\/resource\//.test(name);
  const headers: Record<string, string> = {
    'content-type': TYPES[extname(name)] ?? 'application/octet-stream',
    'cache-control': forever ? 'max-age=31536000, immutable' : 'no-cache',
    etag: tag,
  };
  if (request.headers['if-none-match'] === tag) return void response.writeHead(304, headers).end();
  if (name.endsWith('.html')) headers['content-security-policy'] = policy();
  if (bytes !== body) headers['content-encoding'] = 'gzip';
  response.writeHead(200, headers).end(bytes);
}
