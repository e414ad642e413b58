import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import type { ClientFiles } from '../../sandbox/buildClient';
import { arrive } from '../enter';
import { browserTest } from '../runner';
import { fightOne, onDrop, see, tap, tapPoint, tapUntil } from '../stage';

const FOLDER = '.cache/example';
/** The example has no more content than it takes to play: the console names the rest. */
const SPARE = /status of 404|what they rule is off|配置不对|has no question/;
const HOST = 41;
const MERCHANT = 42;
const KEEPER = 43;
const SOUP = 602;
const onNpc = (id: number): string => `Object.values(emIns.getAllNpc())
  .filter(({ npcObject }) => npcObject.npcid === ${id}).map(({ x, y }) => sceneManager.root.localToGlobal(x, y - 30))[0]`;
/** The left part of a button of the home screen, by its row. */
const onButton = (id: number): string => `uim.getUI(217)?._btnsDic.get(${id})?.localToGlobal(35, 30)`;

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
    allow(SPARE);
    const example = await startExample(client);
    try {
      const other = await another();
      for (const one of [page, other]) {
        await arrive(one, example.address);
        await one.waitForFunction('gd.task.prey'); // the first task has led it to the wolf, and the fight begins by itself
        await one.evaluate('gd.arpgInst.setAutoFight(3)');
      }
      await page.waitForFunction('Object.keys(emIns.getAllPlayer()).length === 2');
      await tapUntil(other, '({ x: 350, y: 570 })', '!!uim.getUI(302)?.isInit()'); // the strip of the chat
      await tap(other, 'txt_input');
      await other.keyboard.type('有狼');
      await other.keyboard.press('Enter');
      await page.waitForFunction(`gd.chat.chatMsgDic[1]?.some(({ content }) => content === '有狼')`);
      await fightOne(page);
      // Where the machine is slow, the character has meanwhile worn the blade and seen the host by itself.
      const [isWorn, isOver] = ['!!gd.player.equipInfo[1]', '!gd.task.currentMainTask'];
      const isLeft = async (done: string) => !(await page.evaluate(done));
      await tapUntil(page, onDrop('狼牙刀'), `${isWorn} || Object.values(gd.bag.bagDic).length > 0`);
      if (await isLeft(isWorn)) await tap(page, 'btn_sure'); // the offer to wear it
      await page.waitForFunction(isWorn);
      await shot('operators-example');
      await tapUntil(page, onNpc(HOST), `${isOver} || !!uim.getUI(800)?.isInit()`);
      if (await isLeft(isOver)) await tap(page, 'btn_fun');
      await page.waitForFunction(`${isOver} && gd.bag.getCount(${SOUP}) === 2`);
    } finally {
      example.stop();
    }
  },
  240,
);

browserTest(
  'in the zone of the documents a player buys, claims a letter and the reward of an activity, and leaves the boss that he has slain',
  async ({ page, client, shot, allow }) => {
    allow(SPARE);
    const example = await startExample(client);
    const holds = (count: number) => page.waitForFunction(`gd.bag.getCount(${SOUP}) === ${count}`);
    try {
      await arrive(page, example.address);
      await page.waitForFunction('gd.task.currentMainTask?.state === 2', null, { timeout: 90_000 }); // it has slain the wolf by itself
      await tap(page, 'btn_fun');
      await holds(2);

      await tapUntil(page, onNpc(MERCHANT), '!!uim.getUI(779)?.isInit()');
      await tapPoint(page, 'uim.getUI(779)?.page?.storeList.cells[0]?.localToGlobal(70, 20)');
      await tap(page, 'btn_cz');
      await tap(page, 'buyBtn');
      await holds(3);
      await page.waitForFunction('gd.bag.getCount(2) === 95');
      await page.evaluate('uim.hide(779)');

      await tapPoint(page, onButton(501));
      await tap(page, 'btn_deleteAll'); // what it holds stays
      await tap(page, 'btn_agree');
      await tap(page, 'btn_claim');
      await holds(6);
      await tap(page, 'btn_delete');
      await page.waitForFunction('gd.email.emails.length === 0');
      await page.evaluate('uim.hide(530)');

      await tapPoint(page, onButton(502));
      await tap(page, 'btn_get');
      await holds(11);
      await shot('operators-activity');
      await page.evaluate('uim.hide(825)');

      await tapUntil(page, onNpc(KEEPER), '!!uim.getUI(621)?.isInit()');
      await tap(page, 'btn_go');
      await page.waitForFunction('gd.map.curMapId === 2 && Object.keys(emIns.getAllMonster()).length');
      await tap(page, 'btn_auto');
      await see(page, 'img_verdict');
      await shot('operators-instance');
      await tap(page, 'btn_go');
      await tap(page, 'btn_exit');
      await page.waitForFunction('gd.map.curMapId === 1 && Object.keys(emIns.getAllNpc()).length === 3');
    } finally {
      example.stop();
    }
  },
  300,
);
