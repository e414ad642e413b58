import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import type { ClientFiles } from '../../sandbox/buildClient';
import { arrive } from '../enter';
import { browserTest } from '../runner';
import { fightOne, onDrop, tap, tapUntil } from '../stage';

const FOLDER = '.cache/example';

/** The zone of the documents, with the built client beside it: its address, and how to end it. */
async function startExample(client: ClientFiles): Promise<{ address: string; stop(): void }> {
  for (const [path, file] of client) {
    const target = join(FOLDER, 'dist', path);
    mkdirSync(dirname(target), { recursive: true });
    writeFileSync(target, file);
  }
  const zone = spawn(process.execPath, [resolve('docs/example/zone.mjs')], {
    cwd: FOLDER,
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const [line] = await once(zone.stdout, 'data');
  return { address: String(line).trim(), stop: () => zone.kill() };
}

browserTest(
  'two players meet, talk and kill a wolf in the zone of the documents',
  async ({ page, client, shot, another, allow }) => {
    // The example has no more content than it takes to play: the console names the rest.
    allow(/status of 404|what they rule is off|配置不对|nothing was asked/);
    const example = await startExample(client);
    try {
      const other = await another();
      for (const one of [page, other]) await arrive(one, example.address);
      await page.waitForFunction('Object.keys(emIns.getAllPlayer()).length === 2');
      await tapUntil(other, '({ x: 350, y: 570 })', '!!uim.getUI(302)?.isInit()'); // the strip of the chat
      await tap(other, 'txt_input');
      await other.keyboard.type('有狼');
      await other.keyboard.press('Enter');
      await page.waitForFunction(`gd.chat.chatMsgDic[1]?.some(({ content }) => content === '有狼')`);
      await fightOne(page);
      await tapUntil(page, onDrop('狼牙'), 'Object.values(gd.bag.bagDic).length > 0');
      await shot('operators-example');
    } finally {
      example.stop();
    }
  },
  180,
);
