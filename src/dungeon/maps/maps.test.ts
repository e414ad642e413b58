import { afterEach, beforeEach, expect, test } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { MapGrid } from '../../data/MapGrid';
import { requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { CheatcheckModel } from '../../net/modules/CheatcheckModel';
import { DeliverModel } from '../../net/modules/DeliverModel';
import { MapModel } from '../../net/modules/MapModel';
import type { MinimapRow } from '../../scene/rows';
import { testWindows } from '../../ui/testWindows';
import { configuredMarkers, returnTimes } from './configuredMarkers';
import { MapPanel } from './MapPanel';

const MAP = 7;
const BOSS = 70;
const marks: MinimapRow[] = [
  { type: 1, x: 48, y: 64, mid: BOSS, miniicon: 4, name: '山君' },
  { type: 2, x: 10, y: 10, name: '青岚镇' },
  { type: 2, x: 20, y: 10, name: '塔底' },
];
const row = { id: MAP, img: 1, name: '谷', width: 4608, height: 4096, cls: 1, showRelive: 1 };
const COLUMNS = 96;
const ROWS = 128;

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    minimap: { [MAP]: marks },
    monster: { [BOSS]: { id: BOSS, name: '山君' } },
    global: { 19102: { value: '' } },
    item: { 407: { 2: '飞鞋' } },
  });
  const own = { gridX: 1, gridY: 1, x: 48, y: 32 };
  world.live({ emIns: { firstPlayer: own, getAllNpc: () => ({}), getAllPlayer: () => ({}), getAllMonster: () => ({}) } as never });
  const block = new Uint8Array(4 + COLUMNS * ROWS);
  block.set([0, COLUMNS, 0, ROWS]);
  Object.assign(gd.map, { curMapId: MAP, config: { ...row }, grid: new MapGrid(block), tombInfo: undefined });
});
afterEach(() => world.close());

/** Touches a point of the picture. */
const touch = (panel: MapPanel, x: number, y: number): void => {
  const point = panel.mapImg.localToGlobal(x, y);
  world.stage.touches.tap(point.x, point.y);
};

test('only items that the content has are offered', () => {
  const { btn1, btn4, btn5 } = world.open(MapPanel);
  expect([btn1.visible, btn4.visible, btn5.visible]).toEqual([false, false, true]);
});

test('an icon that is let go beside it is pressed once', () => {
  const panel = world.open(MapPanel);
  const { x, y } = panel.btnIcon5.localToGlobal(20, 20);
  world.stage.touches.begin(1, x, y);
  world.stage.touches.end(1, 0, 0);
  expect(panel.select).toBe(true);
});

test('a tap on the map leads to its cell, and to the monster that is marked near it', () => {
  const reports = requests(CheatcheckModel.ins(), 'send1');
  const panel = world.open(MapPanel);
  expect(panel.changeCellToMiniXY(48, 64)).toEqual([302, 221]);
  touch(panel, 302, 221);
  expect(gd.map.lastTouchedPoint).toEqual({ x: 48, y: 64 });
  expect(gd.way.to.monster).toBe(BOSS);
  world.pass(3000);
  touch(panel, ...panel.changeCellToMiniXY(54.5, 64.5));
  expect([gd.map.lastTouchedPoint, gd.way.to.monster]).toEqual([{ x: 54, y: 64 }, undefined]);
  expect(reports).toHaveLength(1);
  world.pass(7200);
  touch(panel, 302, 221);
  expect(reports).toHaveLength(2);
  letTell(gd.arpgInst, 'map');
  expect(panel.parent).toBeNull();
});

test('who can fly flies, unless the map forbids it; a delivery is asked for as it is', () => {
  requests(CheatcheckModel.ins(), 'send1');
  const flights = requests(MapModel.ins(), 'send84');
  const deliveries = requests(DeliverModel.ins(), 'send4');
  gd.player.attribute[1006] = 1;
  const panel = world.open(MapPanel, new UIData(true));
  touch(panel, 302, 221);
  expect(deliveries).toEqual([['send4', MAP, 48, 64]]);
  world.tap(panel.btn5);
  touch(panel, 302, 221);
  expect([flights, gd.map.lastTouchedPoint]).toEqual([[['send84', 48, 64]], null]);
  gd.map.config!.maptransmit = 1;
  touch(panel, 302, 221);
  expect([flights.length, gd.map.lastTouchedPoint]).toEqual([1, { x: 48, y: 64 }]);
});

const tomb = (x: number, seconds: number) => ({
  lid: Long.Zero,
  mid: BOSS,
  x,
  y: 64,
  nextReliveTime: Math.ceil(gd.serv.servertime / 1000) + seconds,
});
const names = (): string[] => configuredMarkers().icons.map(({ sign }) => sign.nameLabel.text);

test('a boss in its tomb has no marker, and only the wanted gate shows while one is sought', () => {
  expect(names()).toEqual(['山君', '青岚镇', '塔底']);
  gd.map.tombInfo = [tomb(58, 60)];
  expect(names()).toEqual(['青岚镇', '塔底']);
  gd.map.tombInfo = [tomb(59, 60)];
  expect(names()).toHaveLength(3);
  gd.map.mapTransmitPointData = { mapId: MAP, x: 20, y: 10 };
  expect(names()).toEqual(['山君', '塔底']);
  gd.map.mapTransmitPointData = undefined;
});

test('a boss that falls while the map is open loses its marker', () => {
  const panel = world.open(MapPanel);
  expect(panel.grp_icon.numChildren).toBe(3);
  gd.map.tombInfo = [tomb(48, 60)];
  letTell(gd.player, 'summoned');
  expect(panel.grp_icon.numChildren).toBe(2);
});

test('markers tell when a boss comes back', () => {
  const texts = (entry: Partial<MinimapRow>): string[] =>
    returnTimes({ ...marks[0]!, miniicon: 3, ...entry }).map(label => {
      world.stage.addChild(label);
      const { text } = label.children[0] as never as { text: string };
      label.dispose();
      return text;
    });
  expect(texts({})).toEqual(['已刷新']);
  gd.map.tombInfo = [tomb(50, 3700), tomb(53, 60), tomb(54, 60), tomb(48, 0)];
  expect(texts({})).toHaveLength(2);
  expect(texts({ check: 1 })).toHaveLength(3);
  expect(texts({ miniicon: 2 }).at(-1)).toBe('已刷新');
  expect(texts({ miniicon: 4 })).toEqual([]);
  expect(texts({ mapid: 31902 })).toEqual(['周末20:30复活', '周末20:30复活']);
  gd.map.config!.cls = 191;
  expect(texts({})[0]).toBe('19:00刷新');
});
