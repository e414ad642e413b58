import { tableNames } from '../../config/tables';
import { gd, goLive } from '../../core/live';
import { DataManager } from '../../data/DataManager';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { pictureOf } from '../../engine/pictures';
import { Stage } from '../../engine/Stage';
import { Long } from '../../net/Long';

/** Players in view at a siege. */
const FIGURES = 500;
const LAYERS = 6;
const INFO_PARTS = 7;
const CLIP = 8;
const FRAMES_A_TICK = 6;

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
    compound: rows(60, () => rows(10, () => [1, 2, 3, 4].map(id => ({ id, itemid1: `${id}#3` })))),
    star: rows(600, id => ({ itemid: id, cost: '99999#1' })),
    tujian1id: { 1: rows(500, id => ({ id, condition: '1' })) },
    advancetow: rows(60, id => ({ id, conditions: '1', txtconditions: '2' })),
  };
}

/** A player in the middle of the game: a full bag, worn equipment, titles. */
async function play(): Promise<void> {
  await import('../../game/features');
  DataManager.Instance.init();
  goLive({
    cm: { ...Object.fromEntries(tableNames.map(name => [name, {}])), ...tables() } as never,
    uim: { getUI: () => undefined, show: () => undefined, checkHasPopUI: () => false } as never,
  });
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

/** Figures with clips and, above them, names and bars: they walk in every frame, and in every tick the clips go on and the nearest come to the front. */
function crowd(): () => void {
  const stage = new Stage();
  const clip = Array.from({ length: CLIP }, (_, at) => pictureOf({ key: `step ${at}`, w: 60, h: 90, paint() {} }));
  const figures = Array.from({ length: FIGURES }, (_, at) => {
    const [figure, info] = [stage.addChild(new Group()), stage.addChild(new Group())];
    const layers = Array.from({ length: LAYERS }, () => figure.addChild(new Image(clip[0])));
    for (let part = 0; part < INFO_PARTS; part++) info.addChild(new Image(clip[0]));
    info.addChild(new Label()).text = `player ${at}`;
    return { figure, info, layers };
  });
  let step = 0;
  return () => {
    for (const { layers } of figures) for (const layer of layers) layer.source = clip[step % CLIP]!;
    stage.sortChildren((a, b) => a.y - b.y);
    for (let frame = 0; frame < FRAMES_A_TICK; frame++) {
      step++;
      figures.forEach((one, at) => {
        one.figure.setPosition((step + at * 5) % 1136, (step + at * 3) % 640);
        one.info.setPosition(one.figure.x, one.figure.y - 80);
      });
      stage.settle();
    }
  };
}

/** What a tick and its frames cost in a crowd that isn't drawn, while the bag changes all the time, so that each tick has checks to run. */
export async function undrawnTick(): Promise<{ run(): void; byHand(): void; limit: number }> {
  await play();
  const walk = crowd();
  const run = (): void => {
    if (gd.angler.checkFuncQueue.length === 0) gd.angler.prepareCheckAll();
    gd.angler.updateLogic();
    walk();
  };
  for (let tick = 0; tick < WARM; tick++) run();
  return { run, byHand: walk, limit: 1.2 };
}
