import { type Cell, rowsOf, type Table } from '../../config/cm';
import { rowsWith } from '../../config/rowsWith';
import { splitCosts, splitNum } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset, waitsForPlayer } from '../../ui/hints/hint';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

/** Bosses of a floor. The attempts are counted by group, whose floors are told apart by `param`. */
export interface XingdouRow {
  id: number;
  groupId: number;
  param?: number;
  map?: number;
  mapType?: number;
  monsterId?: Cell;
  /** Lists the row, and opens it. */
  xscondition?: Cell;
  condition?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    xingdou: Table<XingdouRow>;
  }
}

declare module '../../config/rows' {
  interface MapPlayRow {
    param?: number;
    /** The least attributes that the boss asks for: "id#value&id#value". */
    attribute?: Cell;
  }
}

const HOLY_LAND = 10;
const TRIBULATION = 46;
const ASURA = 47;
const FLYING_SWORD = 48;
const DRAGONS = [101, 102];
const CREATION_MAP = 46;

/** Whether a group of bosses can still be fought today. */
export const attemptsLeft = (group: number): boolean => (gd.boss.getXdCountBean(group)?.count ?? 0) > 0;
/** The same where a floor of the group must be open. */
export const openWithAttempts = (group: number): boolean => !!gd.boss.isXDBossOpen(group) && attemptsLeft(group);

/** Whether the player wants to hear of some boss of a list "id#id". */
export const reminded = (monsters: Cell): boolean => splitNum(monsters).some(id => gd.setting.allChuangShiRemind[id]?.state === 1);
const counts = (row: XingdouRow | undefined): boolean => !!row && Logic.checkCondition(row.condition) && reminded(row.monsterId);

const creationBoss = (): XingdouRow | undefined => rowsWith(cm.xingdou, 'mapType', CREATION_MAP)[0];
const isAlive = (monster: number): boolean => {
  const boss = gd.boss.getBossInfoByMonsterID(monster);
  return !!boss && boss.reliveTime <= DateUtil.serverNow() / 1000;
};

const rows = hints({
  checkWjhyBossHint: {
    flag: 'wjhyBossHint',
    on: [404],
    gates: [reset, open(338)],
    when: () => attemptsLeft(gd.boss.wjhyGroupId),
    raise: 'always',
  },
  checkZQBossHint: {
    flag: 'zqBossHint',
    on: [404],
    gates: [reset, open(430), () => gd.boss.zqbossOpen],
    when: () => attemptsLeft(HOLY_LAND),
    raise: 'always',
  },
  checkDuJieBossHint: { flag: 'dujieBossHint', gates: [reset, open(472)], when: () => openWithAttempts(TRIBULATION), raise: 'always' },
  checkXiuLuoBossHint: {
    flag: 'xiuluoBossHint',
    on: ['XiuLuoBossPanel', 435],
    gates: [reset, open(435)],
    when: () => openWithAttempts(ASURA),
    raise: 'always',
  },
  checkFeiJianBossHint: {
    flag: 'feijianBossHint',
    on: [436, 'FeiJianBossPanel'],
    gates: [reset, open(436)],
    when: () => openWithAttempts(FLYING_SWORD),
    raise: 'always',
  },
  checkDragoncCallHint: {
    flag: 'dragoncCallHint',
    on: ['DivineDragonPanel', 3072],
    gates: [reset, open(404, 4)],
    when: () => DRAGONS.some(attemptsLeft),
    raise: 'always',
  },
  checkShiLianHint: {
    flag: 'shiLianHint',
    full: true,
    on: [766],
    gates: [reset, open(766, 7)],
    when: () =>
      rowsOf(gd.boss.getXdslBossArr()).some(
        floor => Logic.checkCondition(floor[0]?.condition) && floor.some(row => attemptsLeft(row.groupId)),
      ),
    raise: 'always',
  },
  checkQunxiongHint: {
    flag: 'qunxiongHint',
    on: [404],
    gates: [entered, open(404, 3), reset, () => gd.kuafu.iskuafu],
    when: () => attemptsLeft(gd.boss.ssBossGroupId),
  },
  checkzhBossHintAnger: {
    flag: 'zhBossHint',
    on: [766],
    gates: [entered, creationBoss, reset, open(766, 1)],
    when() {
      const { groupId, condition, monsterId } = creationBoss()!;
      const wanted = splitNum(monsterId).some(monster => isAlive(monster) && reminded(monster));
      return wanted && attemptsLeft(groupId) && Logic.checkCondition(condition);
    },
  },
});

/** The tabs of the holy land behind the first two: a floor each. */
const HOLY_FLOORS = [3, 4, 5, 6, 7] as const;

const checks = {
  /** The `param` of a temple whose boss can be fought. */
  shendianHint: 0,
  checkShendianHint(notify = true): void {
    if (waitsForPlayer(this, 'checkShendianHint')) return;
    this.shendianHint = 0;
    if (!Logic.checkOpenLevel(795)) return;
    const strongEnough = (needs: Cell): boolean => splitCosts(needs).every(([id, least]) => (gd.player.attribute[id] ?? 0) >= least);
    for (const { condition, groupId, attribute, param } of rowsOf(gd.boss.getShendianBoss()).flat())
      if (Logic.checkCondition(condition) && attemptsLeft(groupId ?? 0) && strongEnough(attribute)) this.shendianHint = param ?? 0;
    if (notify) this.tell('hints');
  },

  shengyuHint: false,
  shengyuHint1: false,
  shengyuHint2: false,
  shengyuHint3: false,
  shengyuHint4: false,
  shengyuHint5: false,
  shengyuHint6: false,
  shengyuHint7: false,
  /** The holy land: a dot for each of its tabs. */
  checkShengyuHintAnger(notify = true): void {
    if (waitsForPlayer(this, 'checkShengyuHintAnger') || !Logic.checkOpenLevel(404, 2)) return;
    this.shengyuHint = this.shengyuHint1 = this.shengyuHint2 = false;
    for (const tab of HOLY_FLOORS) this[`shengyuHint${tab}`] = false;
    if (!gd.kuafu.iskuafu || !gd.boss.worldGardenBossInfo || !attemptsLeft(HOLY_LAND)) return;
    this.shengyuHint1 = !!gd.boss.getZQBossArr()?.some(counts);
    this.shengyuHint2 = Logic.checkOpenLevel(40402, 1) && !!gd.boss.getShengyuBoss(101)?.some(counts);
    for (const tab of HOLY_FLOORS)
      this[`shengyuHint${tab}`] = Logic.checkOpenLevel(40402, tab - 1) && counts(gd.boss.getShengyuBoss(tab + 99)?.[0]);
    this.shengyuHint = this.shengyuHint1 || this.shengyuHint2 || HOLY_FLOORS.some(tab => this[`shengyuHint${tab}`]);
    if (notify) this.tell('hints');
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
