import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { startSandbox } from './server';
import { settle } from './zone/neighbours';

/** What `npm start` runs: the client as it is being written, and a zone in which people live and that remembers its characters. */
export async function main(): Promise<void> {
  const wanted = Number(process.env.PORT) || 8080;
  const { address, zone, close } = await startSandbox({
    port: wanted,
    zonePort: 8101,
    save: join(process.cwd(), '.cache/sandbox'),
  });
  settle(zone);
  console.log(`\nThe game runs at ${address}\nType "help" to steer the zone, Ctrl+C to stop.\n`);
  process.once('SIGINT', () => close().finally(() => process.exit(0)));
  createInterface({ input: process.stdin }).on('line', line => line.trim() && console.log(zone.command(line)));
}
