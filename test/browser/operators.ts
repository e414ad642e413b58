import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import type { ClientFiles } from '../../sandbox/buildClient';
import { arrive } from '../enter';
import { browserTest } from '../runner';
import { fightOne, onDrop, tap, tapUntil } from '../stage';

const FOLDER = '.cache/example';
const HOST = 'Object.values(emIns.getAllNpc()).map(({ x, y }) => sceneManager.root.localToGlobal(x, y - 30))[0]';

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
  'two players meet and talk in the zone of the documents, kill a wolf, wear what it leaves and hand in the task',
  async ({ page, client, shot, another, allow }) => {
    // The example has no more content than it takes to play: the console names the rest.
    allow(/status of 404|what they rule is off|配置不对|nothing was asked/);
    const example = await startExample(client);
    try {
      const other = await another();
      for (const one of [page, other]) {
        await arrive(one, example.address);
        await one.waitForFunction('gd.task.ingkill'); // the first task has led it to the wolf, and the fight begins by itself
        await one.evaluate('gd.arpgInst.setAutoFight(3)');
      }
      await page.waitForFunction('Object.keys(emIns.getAllPlayer()).length === 2');
      await tapUntil(other, '({ x: 350, y: 570 })', '!!uim.getUI(302)?.isInit()'); // the strip of the chat
      await tap(other, 'txt_input');
      await other.keyboard.type('有狼');
      await other.keyboard.press('Enter');
      await page.waitForFunction(`gd.chat.chatMsgDic[1]?.some(({ content }) => content === '有狼')`);
      await fightOne(page);
      await tapUntil(page, onDrop('狼牙刀'), 'Object.values(gd.bag.bagDic).length > 0');
      await tap(page, 'btn_sure'); // the offer to wear it
      await page.waitForFunction('gd.player.equipInfo[1]');
      await shot('operators-example');
      await tapUntil(page, HOST, '!!uim.getUI(800)?.isInit()');
      await tap(page, 'btn_fun');
      await page.waitForFunction('!gd.task.currentMainTask && gd.bag.getCount(602) === 2');
    } finally {
      example.stop();
    }
  },
  240,
);
