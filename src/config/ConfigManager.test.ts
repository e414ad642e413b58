import { zlibSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Answer } from '../core/Answer';
import { alerts, cm, goLive, sceneManager, uim } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { clock } from '../engine/clock';
import type { Loaded } from '../engine/resources';
import { ConfigManager } from './ConfigManager';
import { afterLoading } from './cm';
import shapes from './shapes.txt?raw';

const before = { alerts, cm, sceneManager, uim };
let log: ReturnType<typeof vi.spyOn>;

beforeEach(() => {
  clock.freeze();
  Object.assign(js_gameVars, { resVersion: '7.1', resver: '?v=1' });
  log = vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  clock.release();
  goLive(before);
  log.mockRestore();
  for (const field of ['resVersion', 'resver', 'noCache', 'WXGS', 'isWX'] as const) delete js_gameVars[field];
  Vars.userIp = '192.168.1.1';
  Vars.$channel = 0;
});

/** Lets promises go on, with some time passing between them. */
async function pass(ms = 0): Promise<void> {
  for (let i = 0; i < 60; i++) {
    await Promise.resolve();
    if (ms) clock.advance(ms / 60, ms / 60);
  }
}

const buffer = (bytes: Uint8Array): ArrayBuffer => bytes.slice().buffer as ArrayBuffer;

/** A map pack as the server keeps it. `cut` leaves bytes away at its end. */
function mapPack(maps: [id: number, data: number[]][], cut = 0): ArrayBuffer {
  const view = new DataView(new ArrayBuffer(2 + maps.reduce((size, [, data]) => size + 8 + data.length, 0)));
  view.setInt16(0, maps.length);
  let at = 2;
  for (const [id, data] of maps) {
    view.setInt32(at, id);
    view.setInt32(at + 4, data.length);
    new Uint8Array(view.buffer).set(data, at + 8);
    at += 8 + data.length;
  }
  return buffer(zlibSync(new Uint8Array(view.buffer, 0, view.byteLength - cut)));
}

type Files = Record<string, unknown>;

/** A manager over files by the end of their address. Each request is noted; answers wait for `release` when asked to. */
function manager(files: Files) {
  const asked: string[] = [];
  ConfigManager.init(async address => {
    const name = address.slice(address.lastIndexOf('/') + 1);
    asked.push(name);
    const file = files[name] ?? {};
    const data = typeof file === 'function' ? await file() : file;
    return (data instanceof Error ? { ok: false, error: data.message } : { ok: true, data: structuredClone(data) }) as Loaded<unknown>;
  });
  return asked;
}

const MAP = 'map7.1.dat';
const pack = (n: number, resver = '?v=1'): string => `${n}config7.1.json${resver}`;

test('with the log on it names the tables that are looked at in vain, by the names that operators know', async () => {
  manager({ [MAP]: mapPack([[5, [1]]]), [pack(0)]: { qiandao: { 1: { day: 1 } } } });
  js_gameVars.mylog = true;
  await cm.initConfigItems(() => {});
  clock.advance(50, 50);
  const told = vi.spyOn(console, 'log').mockImplementation(() => {});
  expect([Object.keys(cm.qiandao), cm.mapDatas[5], cm.qiandaoLeiji, cm.compound]).toEqual([['1'], new Uint8Array([1]), {}, {}]);
  clock.advance(50, 50);
  js_gameVars.mylog = undefined;
  expect(told.mock.calls).toEqual([['the content has none of these tables: qiandaoLeiji, compound_id']]);
  told.mockRestore();
});

test('the start loads the maps and six packs in order, indexes them and calls back once', async () => {
  const asked = manager({
    [MAP]: mapPack([
      [5, [1, 2]],
      [9, [3]],
      [5, [4]],
    ]),
    [pack(0)]: {
      notDeclared: { 1: 'x' },
      rein: { 1: { id: 1, reinLevel: 3, pointLevel: 0 }, 2: { id: 2, reinLevel: 4 } },
      strengthen: { '': { 1: { txt: 'none' } }, '1#2': { 1: { txt: 'first' } }, '2#3': { 1: { txt: 'second' } } },
      xingdou: { 1: { groupId: 10, param: '102', map: '316000' }, 2: { groupId: 10 } },
      activityinvest: { 7: [{ type: 1, day: 1 }, { type: 2 }, { type: 1, day: 2 }], 8: [] },
    },
    [pack(5)]: {
      compound_id: { 9: { page1: 504, page2: 2, group: 1 }, 3: { page1: 504, page2: 2 }, 4: { group: 1 } },
      fashenIds: { 1: { type: 1, group: 2, lv: 0 }, 2: { type: 1, lv: 5 }, 3: { lv: 5 } },
      tujianIds: { 1: { type: 1, id: 8, page1: 1, page2: 1, page3: 1 } },
      textstyle: { 1: { textColor: '00ff00' }, 2: { textColor: 'ffffff' } },
    },
  });
  const started = vi.fn();
  const derived = vi.fn();
  afterLoading.add(derived);
  await cm.initConfigItems(started);
  afterLoading.delete(derived);

  expect(asked).toEqual([MAP, ...[0, 1, 2, 3, 4, 5].map(n => pack(n))]);
  expect(started).toHaveBeenCalledOnce();
  expect(derived).toHaveBeenCalledBefore(started);
  const tables = cm as unknown as Record<string, unknown>;
  expect(cm.mapDatas).toEqual({ 5: new Uint8Array([4]), 9: new Uint8Array([3]) });
  expect(tables).toMatchObject({
    notDeclared: { 1: 'x' },
    title: {},
    reinLv: { 3: { 0: { id: 1 } }, 4: {} },
    activityinvest1: { 7: { 1: [{ day: 1 }, { day: 2 }], 2: [{}] }, 8: {} },
    compound_group: { 1: [{ group: 1 }, { page1: 504 }] },
    fashen: { 1: { 2: { 0: {} } } },
    fashenlv: { 1: { 0: {}, 5: {} } },
    tujian1id: { 1: { 8: {} } },
    textstyle: { 1: { textColor: '00ff01' }, 2: { textColor: 'ffffff' } },
  });
  expect(tables.strengthen).toMatchObject({ 1: { 1: { txt: 'first' } }, 2: { 1: { txt: 'second' } }, 3: { 1: { txt: 'second' } } });
  expect(tables.xingdou).toMatchObject({ 1: { groupId: 10, param: 102, map: 316000 }, 2: { groupId: 10 } });
  expect(tables.compound).toEqual({ 504: { 2: [expect.anything(), expect.anything()] } });
  expect('fashenIds' in cm || 'tujianIds' in cm).toBe(false);
});

test.each([
  ['is lost', new Error('status 500')],
  ['is no pack', 'half a fi'],
])('a pack that %s is asked for again, and after three tries the player decides, or loads the page anew', async (_what, broken) => {
  let sound = false;
  const answers: { exec(answer: number): void }[] = [];
  const reloaded = vi.fn();
  vi.stubGlobal('apiReloadGame2', reloaded);
  goLive({ alerts: { ...alerts, showAlert: (_text, _title, _buttons, answer) => void answers.push(answer!) } });
  const asked = manager({ [MAP]: mapPack([]), [pack(2)]: () => (sound ? {} : broken) });
  const started = vi.fn();
  void cm.initConfigItems(started);
  await pass(10_000);
  expect(asked.filter(name => name === pack(2))).toHaveLength(3);
  expect(answers).toHaveLength(1);
  expect(started).not.toHaveBeenCalled();
  answers[0]!.exec(Answer.CANCEL);
  await pass(10_000);
  sound = true;
  answers[1]!.exec(Answer.AGREE);
  await pass();
  vi.unstubAllGlobals();
  expect([started.mock.calls.length, reloaded.mock.calls.length]).toEqual([1, 1]);
});

test('a damaged map pack counts as a failed load', async () => {
  let cut = 1;
  const asked = manager({ [MAP]: () => mapPack([[5, [1, 2]]], cut--) });
  void cm.initConfigItems(() => {});
  await pass(5000);
  expect(asked.filter(name => name === MAP)).toHaveLength(2);
  expect(cm.mapDatas[5]).toEqual(new Uint8Array([1, 2]));
});

test('a newer reload ends an older one', async () => {
  let release = () => {};
  const slow = new Promise<object>(done => {
    release = () => done({ title: { 1: { id: 'old' } } });
  });
  const asked = manager({ [pack(1, '?v=2')]: () => slow, [pack(1, '?v=3')]: { title: { 1: { id: 'new' } } } });
  void cm.onloadCfgAgain('2');
  await pass();
  void cm.onloadCfgAgain('3');
  await pass();
  release();
  await pass();
  expect(cm.title[1]!.id).toBe('new');
  expect(asked.filter(name => name.endsWith('?v=3'))).toHaveLength(6);
  expect(asked.filter(name => name.endsWith('?v=2'))).toHaveLength(2);
});

test('a reload that fails half-way is done again later', async () => {
  let broken = true;
  manager({ [pack(3, '?v=2')]: () => (broken ? new Error('gone') : { title: { 1: { id: 1 } } }) });
  void cm.onloadCfgAgain('2');
  await pass(5000);
  broken = false;
  await pass(60_000);
  await pass();
  expect(cm.title[1]!.id).toBe(1);
});

test.each([
  ['10.0.0.7', 'a0a0a0', 'a0a0a2'],
  ['10.0.0.7', '00000e', '00000f'],
  ['10.0.0.7', '656565', '656567'],
  ['', '000000', '000005'],
  ['fe80::1c', '000000', '000000'],
  ['10.0.0.2', 1200, '001202'],
])('the address "%s" turns %s into %s', async (userIp, textColor, shown) => {
  Vars.userIp = userIp;
  manager({ [pack(0, '?v=2')]: { textstyle: { 1: { textColor } } } });
  await cm.onloadCfgAgain('2');
  expect(cm.textstyle[1]!.textColor).toBe(shown);
  manager({ [pack(0, '?v=2')]: {} });
  await cm.onloadCfgAgain('3');
});

test('refinement rows are found by each slot of each tier', () => {
  manager({});
  Object.assign(cm, {
    shenghun: { 1: { subtype: '6000#6001' }, 2: { subtype: '6010' } },
    shenghun_strengthen: { '1#2#9': { 1: { attribute: 'a' } }, 2: { 1: { attribute: 'b' }, 2: { attribute: 'c' } } },
  });
  expect(cm.getShengHunStrength(0, 5)).toBeNull();
  expect([6000, 6001, 6010].map(slot => cm.getShengHunStrength(slot, 1)?.attribute)).toEqual(['a', 'a', 'a']);
  expect(cm.getShengHunStrength(6010, 2)?.attribute).toBe('c');
  expect(cm.getShengHunStrength(6000, 2)).toBeNull();
});

/** A grid of 3 columns and 2 rows whose cells hold their own place. */
function gridFile(): ArrayBuffer {
  const view = new DataView(new ArrayBuffer(4 + 6 * 11 + 1));
  view.setInt16(0, 3, true);
  view.setInt16(2, 2, true);
  for (let cell = 0; cell < 6; cell++) {
    view.setInt16(4 + cell * 11, cell, true);
    view.setInt16(4 + cell * 11 + 4, -1, true);
    view.setUint8(4 + cell * 11 + 10, 200);
  }
  view.setUint8(70, 3);
  return buffer(zlibSync(new Uint8Array(view.buffer)));
}

test('a grid file becomes the ground of the map on the screen, and of no other', async () => {
  manager({ 'n0.map': gridFile(), 'n1.map': gridFile() });
  const updateMap = vi.fn();
  const renderer = { isReaded: false };
  const now = { mapConfig: { fmap: 'n0' }, updateMap };
  goLive({ sceneManager: now as unknown as typeof sceneManager });
  const late = cm.readOriginal('n0', renderer);
  now.mapConfig = { fmap: 'n1' };
  await late;
  expect([renderer.isReaded, cm.originalData]).toEqual([false, null]);
  await cm.readOriginal('n1', renderer);
  expect(renderer.isReaded).toBe(true);
  expect(updateMap).toHaveBeenCalledWith(1);
  expect(cm.newMapVersion).toBe(3);
  expect(cm.originalData!.dig(2, 1)).toEqual({
    BkImg: 5,
    MidImg: 0,
    FrImg: -1,
    TilesArea: 0,
    SmTilesArea: 0,
    Area: 0,
    AniFrame: 0,
    AniTick: 200,
  });
});

test('a ground that could not be had comes while the player stands on it, asked for once by who has come back there', async () => {
  const files: Record<string, unknown> = {};
  const asked = manager(files);
  const renderer = { isReaded: false };
  goLive({ sceneManager: { mapConfig: { fmap: 'n0' }, updateMap() {} } as unknown as typeof sceneManager });
  for (let visit = 0; visit < 2; visit++) void cm.readOriginal('n0', renderer);
  await pass(5000);
  files['n0.map'] = gridFile();
  asked.length = 0;
  await pass(40_000);
  expect([renderer.isReaded, asked]).toEqual([true, ['n0.map']]);
});

test('every table that code reads is there before its pack comes', () => {
  manager({});
  expect(shapes.match(/^\w+/gm)!.filter(name => !cm[name as never])).toEqual(['cover1', 'platform']);
});

test('mini-game hosts ignore a reload', async () => {
  js_gameVars.isWX = true;
  const asked = manager({});
  await cm.onloadCfgAgain('2');
  expect([asked, js_gameVars.resver]).toEqual([[], '?v=1']);
});
