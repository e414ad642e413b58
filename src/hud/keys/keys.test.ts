import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Capability } from '../../core/Capability';
import { emIns, gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import type { Group } from '../../engine/Group';
import { Rect } from '../../engine/Shape';
import { RoleModel } from '../../net/modules/RoleModel';
import { DragManager } from '../../ui/DragManager';
import '../../game/features';
import { testWindows } from '../../ui/testWindows';
import { H5HomeUIDownCtrl } from '../bar/H5HomeUIDownCtrl';
import { HomeUIRightCtrl } from '../desktop/HomeUIRightCtrl';
import { secondsLeft } from './CooldownView';
import type { H5Shortcutkey } from './H5Shortcutkey';
import { H5SkillPanel } from './H5SkillPanel';

const SKILLS = [101, 102, 103, 104, 105, 106, 107, 108];
const skill = Object.fromEntries([...SKILLS, 58801].map(id => [id, { id, icon: id, name: `技能${id}`, commonCd: id === 102 ? 0 : 1 }]));

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ skill, jinengtupo: { 101: { id: 101, skill2: 106 } }, global: { 990108: { value: '900' } } });
  Object.assign(gd.player, { career: 1, level: 60 });
  Object.assign(gd.bag, { emptyItemGridCount: 40 });
  gd.player.sethandyKeys([
    ...SKILLS.slice(0, 5).map((param, at) => ({ index: 20 + at, type: 1, param })),
    { index: 30, type: 1, param: 108 },
  ] as never);
});
afterEach(() => {
  world.close();
});

const setWheel = (state: boolean) => gd.player.changeRoleSettingInfo({ key: 1174, state } as never);

describe('the ring of skill keys', () => {
  let bar: H5HomeUIDownCtrl;
  const keys = () => bar.grp_skills.children.filter(child => 'mid' in child) as H5Shortcutkey[];
  const place = (position: number) => {
    const key = keys().find(one => one.intIndex === position);
    return key && [key.x, key.y, key.getRotation()];
  };
  beforeEach(() => {
    bar = world.open(H5HomeUIDownCtrl, null, 220);
  });

  it('stands on two arcs, or on a wheel whose far side is turned', () => {
    expect([place(1), place(4), place(5), place(6)]).toEqual([[30, 190, 0], [192, 11, 0], [-55, 188, 0], undefined]);
    setWheel(true);
    expect([place(1), place(4), place(5), bar.btn_cskill.visible]).toEqual([[30, 190, 0], [192, 11, 0], [288, 26, 90], false]);
  });

  it('shows the other nine slots on the second page, but not on the wheel', () => {
    const shown = () => keys().map(({ mid }) => mid);
    const first = shown();
    world.tap(bar.btn_cskill);
    const second = shown();
    setWheel(true);
    expect([first, second, shown()]).toEqual([[102, 103, 104, 105, 58801], [108, 0, 0, 0, 58801], first]);
  });

  it('opens the key of the combined skill as soon as that is learned, and casts it from both pages', () => {
    const cast: number[] = [];
    Object.assign(gd.player, { usehandyKey: (slot: number) => void cast.push(slot) });
    const combo = () => keys().find(({ intIndex }) => intIndex === 5)!;
    world.tap(combo());
    gd.skill.roleSkillObject.skillDic = { 58801: { skillId: 58801, level: 1 } };
    letTell(gd.skill, 'skills');
    world.tap(combo());
    world.tap(bar.btn_cskill);
    world.tap(combo());
    expect(cast).toEqual([25, 25]);
  });

  it('takes a combined skill off a common slot when the keys are built', () => {
    const sent = requests(RoleModel.ins(), 'send31');
    gd.player.mSkillHandDic[22] = { index: 22, type: 1, param: 58801 };
    bar.refr();
    expect(sent).toEqual([['send31', 22, 1, 0]]);
  });

  it('empties the keys whose skills the map forbids, until the next map', () => {
    Object.assign(gd.skill, { mapNoSkill: (id: number) => id !== 103 });
    gd.arpgInst.entered();
    const there = keys().map(({ mid }) => mid);
    Object.assign(gd.skill, { mapNoSkill: () => true });
    gd.arpgInst.entered();
    expect([there.slice(0, 3), keys()[1]!.mid]).toEqual([[102, 0, 104], 103]);
  });

  test.each([
    ['its own pause, when that is longer', 103, 5000, false, '5.0'],
    ['the common pause, when that is longer', 103, 300, false, '0.9'],
    ['nothing, when the skill knows no common pause', 102, 0, false, ''],
    ['nothing, when only the cast skill pauses', 103, 0, true, ''],
  ])('after another skill a key shows %s', (_what, param, own, only, text) => {
    Object.assign(emIns, { firstPlayer: {} });
    gd.skill.skillCDs = { [param]: clock.now + own };
    letTell(gd.arpgInst, 'cooldownsOver');
    gd.player.skillRests(101, only);
    const key = keys().find(({ mid }) => mid === param) as unknown as { cooldown: { visible: boolean; end: number } };
    expect(key.cooldown.visible ? secondsLeft(key.cooldown.end - clock.now) : '').toBe(text);
  });
});

test.each([
  [1260, '1.3'],
  [12_000, '12.0'],
  [40, '0.0'],
])('%i ms are told as %s seconds', (ms, text) => expect(secondsLeft(ms)).toBe(text));

describe('laying skills on keys', () => {
  let panel: H5SkillPanel;
  let sent: unknown[][];
  const keyAt = (slot: number) => panel.grp_skill_l.getChildByName(String(slot))!;
  beforeEach(() => {
    world.live({ tips: { closeTip() {} } as never });
    gd.skill.roleSkillObject.skillDic = { 107: { skillId: 107, level: 1 }, 106: { skillId: 106, level: 0 } };
    panel = world.open(H5SkillPanel);
    sent = requests(RoleModel.ins(), 'send31', 'send32');
  });
  /** Carries the skill of one part to another, or to a point beside all keys. */
  const carry = (from: { localToGlobal(x: number, y: number): { x: number; y: number } }, to: number | null) => {
    const start = from.localToGlobal(30, 30);
    const end = to === null ? panel.scroller1.localToGlobal(2, 330) : keyAt(to).localToGlobal(30, 30);
    const { touches } = world.stage;
    touches.begin(1, start.x, start.y);
    touches.move(1, start.x + 20, start.y);
    touches.move(1, end.x, end.y);
    touches.end(1, end.x, end.y);
    DragManager.instance.stopEvent();
  };

  it('offers only what is learned', () => expect(panel.list_skill.data.items.map(({ skillId }) => skillId)).toEqual([107]));

  it('lays a new skill onto the first free key, unless it has one of its own', () => {
    gd.skill.setSkillnfo({ fightValue: 0, skillList: [] });
    const learn = (skillId: number, level: number) => {
      const skillBean = { skillId, level, breakthrough: 0, skillState: 0, skilledPoint: 0, skillSpecIds: [] };
      gd.skill.changeSkillInfo({ fightValue: 0, skillBean });
    };
    for (const skillId of [58801, 107]) for (const level of [0, 1]) learn(skillId, level);
    expect(sent).toEqual([['send31', 26, 1, 107]]);
  });

  it('lets a skill that breaks through keep its key and its place in auto-fight', () => {
    const skillBean = { skillId: 101, level: 1, breakthrough: 0, skillState: 0, skilledPoint: 0, skillSpecIds: [] };
    gd.skill.setSkillnfo({ fightValue: 0, skillList: [skillBean] });
    gd.player.changeRoleSettingInfo({ key: 1214, state: true, value: 101 } as never);
    sent = requests(RoleModel.ins(), 'send23', 'send31');
    gd.skill.changeSkillInfo({ fightValue: 0, skillBean: { ...skillBean, skillId: 106, breakthrough: 1 } });
    expect(sent).toEqual([
      ['send31', 20, 1, 106],
      ['send23', 1214, undefined, undefined, 106, -1],
    ]);
  });

  test.each<[string, number, number | null, unknown[][]]>([
    ['onto an empty key', 21, 27, [['send31', 27, 1, 102]]],
    ['onto another skill, which changes places', 21, 23, [['send32', 21, 23]]],
    ['beside all keys', 21, null, [['send31', 21, 1, 0]]],
    ['onto the combined skill', 21, 25, []],
    ['onto itself', 21, 21, []],
  ])('moves a key %s', (_what, from, to, asked) => {
    carry(keyAt(from), to);
    expect(sent).toEqual(asked);
  });

  it('lays a skill of the list on the page that is shown', () => {
    world.tap(panel.btn_change);
    const [cell] = panel.list_skill.cells;
    carry(cell!, 23);
    carry(cell!, 25);
    carry(cell!, null);
    expect(sent).toEqual([['send31', 32, 1, 107]]);
  });
});

describe('the keys of a desktop', () => {
  const sent: unknown[] = [];
  let keys: HomeUIRightCtrl;
  beforeEach(() => {
    Capability.mobileUI = false;
    sent.length = 0;
    world.live({ tips: { closeTip() {} } as never });
    vi.spyOn(RoleModel.ins(), 'send31').mockImplementation((...fields) => void sent.push(fields));
    Object.assign(gd.player, { usehandyKey: (slot: number) => void sent.push(slot) });
    gd.player.mSkillHandKeysArr = [];
    gd.player.sethandyKeys([{ index: 2, type: 1, param: 103 }] as never);
    keys = world.open(HomeUIRightCtrl, null, 206);
  });
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['a skill of the page', 5, 1, true],
    ['a skill, by two clicks', 5, 1, false],
    ['an item of the bag', 1, 2, true],
  ])('take what is let go over them, and cast nothing: %s', (_what, from, type, isHeld) => {
    const cell = world.stage.addChild(new Rect(60, 60));
    cell.on('begin', () => DragManager.instance.on(cell, { type: type as 1, id: 101 }, from, null));
    const { touches } = world.stage;
    const { x, y } = (keys.skillbox as Group).children[2]!.localToGlobal(20, 20);
    touches.begin(1, 30, 30);
    if (isHeld) touches.move(1, x, y);
    else {
      touches.end(1, 30, 30);
      touches.begin(1, x, y);
    }
    touches.end(1, x, y);
    expect(sent).toEqual([[2, type, 101]]);
  });

  it('are given to one new skill each, also before the zone has answered', () => {
    for (const skillId of [104, 105]) gd.skill.openNewSkill({ skillId, level: 1 });
    expect(sent).toEqual([
      [0, 1, 104],
      [1, 1, 105],
    ]);
  });
});
