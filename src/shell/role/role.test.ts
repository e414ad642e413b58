import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { Stage } from '../../engine/Stage';
import { fileAnswer } from '../../engine/testFile';
import { Long } from '../../net/Long';
import { CreateRoleUICtrl4 } from '../CreateRoleUICtrl4';
import { getBGUrl } from '../channelPicture';
import { shell } from '../namespace';
import type { RoleSlots } from '../settings';
import { ZaraMessageHandler } from '../ZaraMessageHandler';
import { clipPlace, stillPlace } from './placement';
import { remoteSet } from './RolePictures';

const id = (n: number) => Long.createLongFromNumber(n);
const slots = (...names: string[]): RoleSlots => ({
  uid1: id(names[0] ? 11 : 0),
  uid2: id(names[1] ? 12 : 0),
  lastLoginUid: id(12),
  roleName1: names[0] ?? '',
  roleName2: names[1] ?? '',
  level1: 5,
  level2: 6,
  career1: 1,
  career2: 2,
  sex1: 1,
  sex2: 2,
  randomRoleName: '听松',
  needActiveCode: false,
});

const settings = { ...js_gameVars };
const facts = { ...shell };
let sent: unknown[][];
let stage: Stage;

/** Opens the screen for an account with these roles, and waits until it is laid out. */
async function open(roles: RoleSlots, more = {}): Promise<CreateRoleUICtrl4> {
  Object.assign(js_gameVars, { createRoleMsg: roles, channel: '7', ...more });
  const view = stage.addChild(new CreateRoleUICtrl4());
  for (let i = 0; i < 5; i++) await Promise.resolve();
  return view;
}

beforeEach(() => {
  clock.freeze();
  stage = new Stage();
  vi.spyOn(Math, 'random').mockReturnValue(0); // the first career and sex
  sent = [];
  const spy = (name: 'sendReqRandomNameMessage') =>
    vi.spyOn(ZaraMessageHandler, name).mockImplementation((...args) => void sent.push([name.slice(7, -7), ...args]));
  for (const name of ['RandomName', 'CreateRole', 'TemporaryCreateRole', 'TryEnterGame'])
    spy(`sendReq${name}Message` as 'sendReqRandomNameMessage');
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

afterEach(() => {
  stage.disposeChildren();
  for (const name of Object.keys(js_gameVars)) delete (js_gameVars as Record<string, unknown>)[name];
  Object.assign(js_gameVars, settings);
  Object.assign(shell, facts);
  vi.restoreAllMocks();
  clock.release();
});

describe('the create-role screen', () => {
  it('shows all of its controls also on a tablet', async () => {
    const view = await open(slots());
    for (const [width, height] of [
      [1136, 852],
      [1422, 640],
      [1136, 640],
    ] as const) {
      view.onResize(width, height);
      const edges = [view.btn_return, view.btn_carrer1, view.btn_start, view.grp_about].flatMap(part => [
        part.localToGlobal(0, 0).x,
        part.localToGlobal(part.width, 0).x,
      ]);
      expect(Math.min(...edges)).toBeGreaterThan(0);
      expect(Math.max(...edges)).toBeLessThan(width);
    }
    expect(view.btn_return.x).toBe(34);
  });

  it('creates by itself after thirty quiet seconds, where the build wants it', async () => {
    const view = await open(slots(), { createTime: true });
    expect(view.txt_limitTime.text).toBe('(30)');
    clock.advance(27_100);
    expect(view.txt_limitTime.text).toBe('(3)');
    view.btn_carrer3.emit('tap', undefined as never);
    clock.advance(29_900);
    expect([view.txt_limitTime.text, sent]).toEqual(['(1)', []]);
    clock.advance(1200);
    expect([view.txt_limitTime.text, sent]).toEqual(['(0)', [['CreateRole', '听松', 1, 3]]]);
    clock.advance(60_000);
    expect(sent.length).toBe(1);
    view.dispose();

    await open(slots(), { createTime: false });
    clock.advance(60_000);
    expect(sent.length).toBe(1);
  });

  it('enters with the role that was used last, or with the one that is tapped', async () => {
    const view = await open(slots('one', 'two'));
    view.btn_start.emit('tap', undefined as never);
    view.btn_choose1.emit('tap', undefined as never);
    view.btn_start.emit('tap', undefined as never);
    expect(sent.map(([name, role]) => [name, String(role)])).toEqual([
      ['TryEnterGame', '12'],
      ['TryEnterGame', '11'],
    ]);
    expect([view.btn_create.visible, view.create_grp.visible]).toEqual([false, false]);
  });

  it('opens the panel for a second role and closes it again', async () => {
    const view = await open(slots('one'));
    view.btn_create.emit('tap', undefined as never);
    expect([view.create_grp.visible, view.createClip0.visible, sent[0]![0]]).toEqual([true, false, 'RandomName']);
    view.btn_close.emit('tap', undefined as never);
    expect([view.create_grp.visible, view.createClip0.visible]).toEqual([false, true]);
  });

  it.each([
    ['the first role', slots()],
    ['a second one, for which the zone names none by itself', { ...slots('one'), randomRoleName: '' }],
  ])('keeps what was chosen for %s when the line was lost', async (_, roles) => {
    const view = await open(roles);
    if (roles.roleName1) view.btn_create.emit('tap', undefined as never);
    view.btn_carrer3.emit('tap', undefined as never);
    view.btn_sex2.emit('tap', undefined as never);
    view.txt_input.text = '青衫';
    js_gameVars.createRoleMsg = { ...roles, uid1: id(roles.uid1.toNumber()) };
    view.setinfo();
    view.btn_start.emit('tap', undefined as never);
    expect(sent.at(-1)).toEqual(['TemporaryCreateRole', '青衫', 2, 3, '']);

    js_gameVars.createRoleMsg = slots('one', '青衫');
    view.setinfo();
    expect(view.create_grp.visible).toBe(false);
  });

  it('sends the code that the zone asks for, and nothing on channels without new roles', async () => {
    vi.stubGlobal('fetch', async () => fileAnswer('{"str":"see the forum"}'));
    const view = await open({ ...slots(), needActiveCode: true });
    view.txt_jhm.text = 'lamp';
    view.btn_tj.emit('tap', undefined as never);
    expect(sent).toEqual([['TemporaryCreateRole', '听松', 1, 1, 'lamp']]);
    js_gameVars.canCtRole = true;
    view.btn_tj.emit('tap', undefined as never);
    expect([sent.length, view.txt_wordtip.text]).toEqual([1, '渠道禁止创角']);
    vi.unstubAllGlobals();
  });

  it('creates the first role by itself on one channel, or says why not', async () => {
    await open(slots(), { channel: '231' });
    expect(sent).toEqual([['CreateRole', '听松', 1, 1]]);
    const { txt_wordtip, grp_tip } = await open(slots(), { channel: '231', canCtRole: true });
    expect([sent.length, txt_wordtip.text, grp_tip.visible]).toEqual([1, '渠道禁止创角', true]);
  });

  it('asks for the consent of a player who was brought here without the zone choice', async () => {
    Object.assign(shell, { curAutoSrEnter: true });
    const view = await open(slots(), { showCreateGX: true, hwShowProtect: '1' });
    view.btn_start.emit('tap', undefined as never);
    expect([view.gro_hw_not_agree.visible, sent]).toEqual([true, []]);
    view.btn_hw_check.selected = true;
    view.btn_start.emit('tap', undefined as never);
    expect(sent.length).toBe(1);
  });
});

it.each([
  ['0#7_3', '12', undefined, { id: 7, version: '3' }],
  ['12#5_14#6#2_9', '14', undefined, { version: '9' }],
  ['12#5_14#6#2_9', '14', 2, { id: 6, version: '9' }],
  ['12#5', '12', undefined, {}],
  ['', '12', undefined, {}],
])('finds the background of a channel in %s', (setting, channel, subGameID, found) => {
  Object.assign(js_gameVars, { channel, subGameID });
  expect(getBGUrl(setting)).toEqual(found);
});

it.each([
  ['3#8_0#5&v2', false, undefined, 5],
  ['3#8_0#5&v2', true, undefined, 5],
  ['7#4#2_0#5&v2', false, undefined, 4],
  ['7#4#2&v2', true, undefined, 0],
  ['7_0#5&v2', true, undefined, 5],
  ['7#4#2&v2', true, 2, 4],
  ['7#x&v2', true, undefined, 0],
])('finds the role pictures of a channel in %s (sub-games: %s)', (setting, subGames, subGameID, found) => {
  Object.assign(js_gameVars, { channel: '7', subGameID });
  expect(remoteSet(setting, subGames)).toEqual({ id: found, version: 'v2' });
});

it('places the picture sets that builds bring', () => {
  expect([clipPlace(1, 1, 1, 1), clipPlace(1, 2, 1, 1), stillPlace(1, 2, 1, 1)]).toEqual([
    { x: -660, y: -660, scale: 1.3 },
    { x: -720, y: -660, scale: 1.3 },
    { x: 616, y: -60, scale: 1.3 },
  ]);
  expect([clipPlace(2, 2, 1, 2), clipPlace(undefined, 2, 3, 1)]).toEqual([
    { x: -50, y: 5, scale: 1.2 },
    { x: -455, y: -240, scale: 1 },
  ]);
});
