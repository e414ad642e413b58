import { gd, goLive } from '../../core/live';
import { DataManager } from '../../data/DataManager';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { openStage } from '../../engine/page';
import { Long } from '../../net/Long';

/** Players, monsters and drops of a busy place. */
const FIGURES = 60 + 100 + 50;

/** Rows by the numbers from 1 on. */
const rows = <Row>(count: number, row: (id: number) => Row): Record<number, Row> =>
  Object.fromEntries(Array.from({ length: count }, (_, at) => [at + 1, row(at + 1)]));
/** Growth levels that ask for two items, of which the second is always short. */
const levels = (count: number) =>
  rows(count, level => ({ id: level, level, type: 1, fashiontype: 11, condition: '1&2', cost: `${level}#1&99999#5` }));

/** Each check comes up a few times before the clock runs. */
const WARM = 200;

const ITEMS = 4000;
const HELD = 200;

/** Tables as large as a game has them after some years. */
function tables(): Record<string, unknown> {
  const growth = { of: () => levels(60) };
  const byLevel = 'junxian jx_rank dujie shenyin shenbao feijian zuji huashen killVip2'.split(' ');
  const byKey =
    'fashenlv fashengm fabao_jl reinxianling skillwake zhanchong strengthengujian equipguanzhu chanshi ringlv strengthen zhanhun newhuashen';
  return {
    ...Object.fromEntries(byLevel.map(name => [name, growth.of()])),
    ...Object.fromEntries(byKey.split(' ').map(name => [name, rows(30, growth.of)])),
    conditions: rows(2, () => ({ conditionType: 1, conditionParam: 1 })),
    item: rows(ITEMS, id => Object.assign([], { 0: id, 1: 2, 4: id % 20, 8: id % 40, 21: id % 250, 22: '3', 23: id % 400, 39: id })),
    title: rows(400, id => ({ id, type: id % 25 })),
    fashionlevel: rows(400, growth.of),
    zhanhunqihe: rows(400, growth.of),
    zhanhuntupo: rows(400, growth.of),
    duplicate: rows(1500, id => ({ id, duplicateType: id % 130, groupId: id % 300 })),
    xingdou: rows(300, id => ({ id, groupId: id % 60, param: id % 9, mapType: id % 50, condition: '1' })),
    compound: rows(900, () => rows(2, () => rows(3, id => ({ id, itemid1: `${id}#3` })))),
    star: rows(600, id => ({ itemid: id, cost: '99999#1' })),
    tujian1id: { 1: rows(500, id => ({ id, condition: '1' })) },
    advancetow: rows(60, id => ({ id, conditions: '1', txtconditions: '2' })),
  };
}

/** A player in the middle of the game: a full bag, worn equipment, titles. */
async function play(): Promise<void> {
  await import('../../game/features');
  DataManager.Instance.init();
  const own = tables();
  goLive({ cm: new Proxy(own, { get: (_, table: string) => own[table] ?? {} }) as never });
  const held = Array.from({ length: HELD }, (_, at) => ({
    lid: Long.createLongFromNumber(at),
    itemId: at * 7 + 1,
    count: 2,
    gridIndex: at,
  }));
  Object.assign(gd.bag, {
    itemList: held,
    equipList: held.slice(0, HELD / 2),
    bagDic: Object.fromEntries(held.map(item => [item.lid.toString(), item])),
    itemCount: Object.fromEntries(held.map(item => [item.itemId, item.count])),
  });
  gd.player.equipInfo = rows(60, index => ({ index, itemId: index }) as never);
  gd.fame.titleDic = rows(60, titleId => ({ titleId, level: 1, timeout: 0 }));
  Object.assign(gd.player, { level: 80 });
  gd.serv.enterComp = true;
}

/** Figures of four layers with a name that all walk; each call draws a picture. */
async function crowd(): Promise<() => void> {
  const stage = await openStage(document.getElementById('player')!);
  const figures = Array.from({ length: FIGURES }, (_, at) => {
    const figure = stage.addChild(new Group());
    for (const layer of ['shadow', 'body', 'weapon', 'hat']) figure.addChild(new Image(`${layer}_png`, 60, 90));
    figure.addChild(new Label()).text = `player ${at}`;
    return figure;
  });
  let step = 0;
  return () => {
    step++;
    figures.forEach((figure, at) => figure.setPosition((step + at * 5) % 1136, (step + at * 3) % 640));
    stage.frame();
  };
}

/** A logic tick and its picture in a crowd, while the bag changes all the time, so that each tick has checks to run. */
export async function logicTick(): Promise<{ run(): void; byHand(): void; limit: number }> {
  const draw = await crowd();
  await play();
  const run = (): void => {
    if (gd.angler.checkFuncQueue.length === 0) gd.angler.prepareCheckAll();
    gd.angler.updateLogic();
    draw();
  };
  for (let tick = 0; tick < WARM; tick++) run();
  return { run, byHand: draw, limit: 1.1 };
}
