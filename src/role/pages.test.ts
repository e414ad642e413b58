import { afterEach, beforeEach, expect, test } from 'vitest';
import { emIns, gd } from '../core/live';
import { requests } from '../data/testGame';
import '../game/features';
import { Long } from '../net/Long';
import { RoleModel } from '../net/modules/RoleModel';
import { SkillModel } from '../net/modules/SkillModel';
import { testWindows } from '../ui/testWindows';
import { attributeLines } from './RolePop_role';
import { RolePop_jn } from './skills/RolePop_jn';
import { SkillAwaken, type SkillAwakenTab } from './skills/SkillAwaken';
import type { SkillInfo } from './skills/SkillData';
import type { RolePop_jnRender } from './skills/skillRows';

const attribute = (description: string, type = 1, more: object = {}) => ({ description, type, display: 1, ...more });
const wake = Object.fromEntries(Array.from({ length: 12 }, (_, i) => [i + 1, { level: i + 1, cost: '9#2', attribute: `1#${i + 1}` }]));
const tables = {
  attribute_score: {
    1: attribute('生命'),
    4: attribute('攻击'),
    5: attribute('攻击', 1, { tips: '最高攻击' }),
    6: attribute('防御'),
    7: attribute('防御'),
    15: attribute('增伤', 2),
    16: attribute('藏'),
    51: attribute('暴击', 3),
    531: attribute('爆伤'),
    99: attribute('要塞', 1, { condition: 8 }),
  },
  conditions: { 8: { conditionType: 1, conditionParam: 999 } },
  skill: {
    10101: { id: 10101, name: '妖击', isshow: 3 },
    1: { id: 1, name: '断水', autoset: 3100 },
    2: { id: 2, name: '裂地' },
    3: { id: 3, name: '怒龙吟' },
    12051: { id: 12051, name: '起手' },
  },
  skills_condition: { 1: { 2: { skilled: '300&1' }, 3: {} }, 2: { 1: { skilled: 100 }, 2: {} } },
  skillwake: { 1: wake, 2: wake },
};

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows(tables);
  world.live({ tips: { showTips() {}, closeTip() {} } as never });
  Object.assign(gd.player, { uid: Long.createLongFromNumber(1), career: 1, level: 60 });
});
afterEach(() => world.close());

test('attributes read as they are meant', () => {
  world.live({ emIns: { ...emIns, firstPlayer: { playerObject: { delayhp: 70, delayMp: 5 } } } as never });
  Object.assign(gd.player, { getLvParam: () => 400, punishmentNum: 3 });
  gd.player.attribute = { 1: 100, 4: 10, 5: 25, 6: 9, 15: 1555, 51: 8, 99: 1, 531: 0, 777: 1 };
  expect(attributeLines().map(({ name, value, tips }) => [name, value, ...(tips ? [tips] : [])])).toEqual([
    ...[
      ['生命', '70/100'],
      ['攻击', '10﹣25', '最高攻击'],
      ['防御', '0'],
      ['增伤', '15.55%'],
      ['暴击', '8(2.00%)'],
      ['爆伤', '5000'],
    ],
    ['罪恶值', '3'],
  ]);
});

test('a skill rises by its button, and casts by itself by its switch', () => {
  const sent = [...[requests(SkillModel.ins(), 'send1', 'send5'), requests(RoleModel.ins(), 'send23')]];
  const info = (skillId: number, level: number, skillPoint = 0): SkillInfo => ({ skillId, level, skillPoint });
  gd.skill.roleSkillObject.skilArr = [info(3, 0), info(1, 2, 299), info(2, 1, 100), info(10101, 1), info(12051, 0)];
  gd.player.settingDic[3100] = { key: 3100, state: true, state1: false, value: 7, value2: 8 };
  const page = world.open(RolePop_jn);
  const rows = page.skillList.cells as unknown as RolePop_jnRender[];
  expect(rows.map(row => [row.txt_name.text, row.txt_point.text, row.grp_useBtn.visible, row.img_check.visible])).toEqual([
    ['起手', '', false, false],
    ['断水', '熟练度 299/300', false, true],
    ['裂地', '熟练度 100/100', true, false],
    ['怒龙吟', '', false, false],
  ]);
  world.tap(rows[2]!.grp_useBtn);
  world.tap(rows[1]!.img_check);
  expect(sent).toEqual([[['send5', 2]], [['send23', 3100, false, undefined, 7, 8]]]);
  expect(rows[1]!.img_check.selected).toBe(true); // until the zone answers
});

test('awakening keeps its row when a new level comes, and lights what can be paid', () => {
  const sent = requests(SkillModel.ins(), 'send9');
  Object.assign(gd.bag, { getCount: () => 2 });
  gd.skill.skillAwakenList = { 1: 12, 2: 4 };
  const page = world.open(SkillAwaken);
  const tabs = page.list_tab.cells as unknown as SkillAwakenTab[];
  expect([page.txt_note.text, page.h_hint.visible, tabs.map(tab => tab.h_hint.visible)]).toEqual(['已满级', false, [false, true]]);
  world.tap(tabs[1]!);
  world.pass();
  gd.skill.setSkillAwakenList([{ skillId: 2, level: 5 }]);
  world.pass();
  world.tap(page.btn);
  expect([page.skillName.text, page.suitlist.data.items.map(one => one.jihuo), sent]).toEqual(['裂地 Lv5', [true, false], [['send9', 2]]]);
});

test.each([
  ['a blow that costs life', 9, 5, 14031],
  ['a blow without harm', 9, 0, 0],
  ['his own doing', 1, 5, 0],
])('the guarding skill is the next one after %s', (_what, attacker, hurt, next) => {
  const long = (value: number) => Long.createLongFromNumber(value);
  emIns.firstPlayer = { playerObject: { truehp: 10, delayMp: 9 } } as never;
  gd.skill.roleSkillObject.skillDic[14031] = { level: 1 } as SkillInfo;
  gd.player.settingDic[2021] = { state: true } as never;
  gd.skill.clearNextSkill();
  gd.skill.checkUseGYMZ({ attackerId: long(attacker), hurtList: [{ targetId: long(1), hurt: long(hurt) }] } as never);
  gd.skill.takeGuard();
  expect(gd.skill.arpgNextSkill).toBe(next);
});
