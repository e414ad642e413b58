import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { js_gameVars, Vars } from '../core/settings';
import { checkVersionZFB, type FileArea } from './deviceCache';
import { mirrorSettings } from './mirrorSettings';
import { zoneFrom } from './NServerData';
import { shell } from './namespace';
import './pageFunctions';
import { startWith } from './startSettings';

const settings = { ...js_gameVars };
const facts = { ...shell };
const page = globalThis as unknown as Record<string, (...args: unknown[]) => void>;

beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => {
  for (const name of Object.keys(js_gameVars)) delete (js_gameVars as Record<string, unknown>)[name];
  Object.assign(js_gameVars, settings);
  Object.assign(shell, facts);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('tells the app what happens as texts whose members stand in its order', () => {
  const calls: string[][] = [];
  vi.stubGlobal('nativeApp', { call: (...call: string[]) => calls.push(call) });
  js_gameVars.serverName = '青岚镇';
  page.apiSelectServer('anna', '', 1, '1', '', 0, 7, 0, 0, 0);
  page.apiCreateRole('anna', '11', 1, '1', '', 0, 7, '听松', 1, 0);
  page.apiRoleLevel('anna', '11', 20, 1, '1', '', 0, 7, '听松', 500, 1, 90);
  page.apiPay('anna', '11', '听松', 6, 1, 'goods', 'name', 'desc', 7, 1, 'sign', '1', 'order', 20, 0, 0, '', ['first', 'second']);
  page.apiCancelPrivacy();
  expect(calls).toEqual([
    ['1002', '{"sid":7,"serverName":"青岚镇","roleName":null,"roleId":"null"}'],
    ['1004', '{"sid":7,"roleId":"11","roleName":"听松","serverName":"青岚镇"}'],
    ['1005', '{"sid":7,"serverName":"青岚镇","roleName":"听松","level":20,"roleId":"11","allmoney":500,"atk":90}'],
    [
      '1007',
      '{"rmb":6,"id":"goods","name":"name","orderId":"order","roleId":"11","roleName":"听松","sid":7,"level":20,"serverName":"青岚镇","desc":"desc","game_sign":"second"}',
    ],
    ['Res_cancelPrivacy', ''],
  ]);
  expect(JSON.stringify(vi.mocked(console.log).mock.calls)).not.toContain('second'); // the signature of the payment
});

it('takes numbers that the host page writes as texts', () => {
  vi.stubGlobal('location', { href: 'http://host.test/', protocol: 'http:' });
  Object.assign(js_gameVars, { isMobile: '0', client: '2', is_adult: '' });
  startWith({});
  mirrorSettings();
  expect([js_gameVars.isMobile, Vars.client, Vars.is_adult]).toEqual([0, 2, 0]);
  Vars.client = 1;
});

it.each([
  ['at the first start', undefined, ['temp_local', 'temp_root'], '?v=2#1.1'],
  ['not when nothing changed', '?v=2#1.1', [], '?v=2#1.1'],
  ['only the packs when the query changed', '?v=1#1.1', ['temp_root'], '?v=1#1.1'],
  ['everything when the content changed', '?v=2#1.0', ['temp_local', 'temp_root'], '?v=2#1.0'],
])('clears what a mini-game host keeps: %s', async (_when, old, removed, left) => {
  const files = new Map<string, string>([
    ['temp_local', ''],
    ['temp_root', ''],
    ...(old === undefined ? [] : [['version.txt', old] as const]),
  ]);
  const gone: string[] = [];
  const area: FileArea = {
    exists: async path => files.has(path),
    readText: async path => files.get(path)!,
    writeText: async (path, text) => void files.set(path, text),
    remove: async path => void gone.push(path),
  };
  vi.stubGlobal('require', () => area);
  shell.resver = '?v=2';
  await checkVersionZFB(zoneFrom(['zone', 1, 2, 101, 1, '1.1'])!);
  expect([gone, files.get('version.txt')]).toEqual([removed, left]);
});
