import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { BossTiaoZhanRow, GameactiveRow, HunshouRuqinRow } from '../../config/rows';
import { trialFund } from '../../config/sharedSettings';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset, waitsForPlayer } from '../../ui/hints/hint';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { Mapplayinfo } from '../BossData';
import { reminded } from './floors';

declare module '../../config/rows' {
  interface BossTiaoZhanRow {
    type1: number;
    condition?: Cell;
  }
  interface GameactiveRow {
    activityid?: number;
  }
  interface HunshouRuqinRow {
    id: number;
    xingdou: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    /** Bosses to challenge by kind. */
    bossTiaoZhan: Table<BossTiaoZhanRow>;
    gameactive: Table<GameactiveRow>;
    /** Beasts of the invasion and their rows of `xingdou`. */
    hunshou_ruqin: Table<HunshouRuqinRow>;
  }
}

declare module '../../config/rows' {
  interface MapPlayRow {
    /** The boss isn't shown any more once this holds. */
    toLast?: Cell;
  }
  interface DuplicateRow {
    /** The power that the instance asks for. */
    recommand?: number;
  }
}

declare module '../../util/conditions/events' {
  interface TianguanRow {
    condition?: Cell;
    duplicate?: number;
  }
}

const ELEMENTS = 41;
const HOLY_SWORD = 49;
const TEMPLE = 35;
const INVASION = 711;
const BEAST_GOD = 101;
const BEAST_KINDS = [120, 121];
const BEAST_POINTS = 100;
const LAST_GROUP = { group: 10, storey: 7 };
const DEMON_HUNT_HOUR = 11;

/** The listed bosses of a kind of map. The first one holds the attempts of all. */
const listed = (mapType: number): Mapplayinfo[] => gd.boss.getBossListByType1(mapType, gd.boss.Play_Arpg) ?? [];

/** The instance of the tower of trials that comes next, when it is open. */
function nextStorey() {
  const data = gd.boss.tianGuanData;
  if (!data) return undefined;
  const { group, storey } = data.group > LAST_GROUP.group ? LAST_GROUP : data;
  const row = cm.tianguan[group]?.[storey];
  return row && Logic.checkCondition(row.condition) ? cm.duplicate[row.duplicate ?? 0] : undefined;
}

/** Whether the invasion goes on now. */
function isInvasion(): boolean {
  const minute = (DateUtil.serverNow() - gd.serv.curZeroTime) / 60_000;
  return rowsOf(cm.gameactive).some(({ activityid }) => {
    const row = cm.dailyActivityTime[activityid ?? 0];
    if (row?.activityType !== INVASION || !DateUtil.checkActivityOpen(row) || !Logic.checkCondition(row.condition)) return false;
    return minute >= row.startTime && minute < row.overTime;
  });
}

/** Whether a beast of the invasion lives: on the player's map of it, else on any. */
function beastLives(): boolean {
  const beasts = rowsOf(cm.hunshou_ruqin)
    .filter(row => row.id !== BEAST_GOD)
    .map(row => cm.xingdou[row.xingdou]);
  const here = gd.arpgInst.hunShouMapID;
  return beasts.some(
    beast =>
      beast &&
      Logic.checkCondition(beast.xscondition) &&
      (!here || beast.map === here) &&
      gd.xuanShang.mapMonster1Time[Number(beast.monsterId)]?.reliveTime === 0,
  );
}

const rows = hints({
  checkWuXing: {
    flag: 'wuxingHint',
    on: [404],
    gates: [reset, open(795), () => listed(ELEMENTS)[0]],
    when: () => listed(ELEMENTS)[0]!.ownerDropCount > 0,
    raise: 'always',
  },
  checkJiangMoHint: {
    flag: 'jiangmoHint',
    on: ['KuaFuJumpTip3', 3059],
    gates: [reset, entered, () => DateUtil.ofZone().getUTCHours() >= DEMON_HUNT_HOUR, open(3057)],
    when: () => gd.boss.getJMWorldHint(),
  },
  checkShenJianBoss: {
    flag: 'sjbossHint',
    on: [3059],
    gates: [reset, open(3066), () => listed(HOLY_SWORD)[0]],
    when() {
      const bosses = listed(HOLY_SWORD);
      const wanted = ({ mapcfg }: Mapplayinfo): boolean => Logic.checkCondition(mapcfg.condition) && reminded(mapcfg.monsterId);
      return bosses[0]!.ownerDropCount > 0 && bosses.some(wanted);
    },
    raise: 'always',
  },
  checkPersonalBossHint: { flag: 'personalBossHint', gates: [reset, entered, open(549, 8)], when: () => gd.boss.checkPersonalBossHint() },
  checkWorldBoss: {
    flag: 'worldBossHint',
    on: [534],
    gates: [entered, open(534), reset],
    when: () => (gd.arpgInst.WorldBossCountInfo ?? 0) > 0,
  },
  checkMojieHint: { flag: 'mojieHint', gates: [entered, open(549, 3)], when: () => gd.arpgInst.checkDevildomRelicsHint() },
  checkTianGuanHint: {
    flag: 'tianguanHint',
    on: [549],
    gates: [reset, open(549, 18), nextStorey],
    when: () => gd.player.tuiJianMJValue >= (nextStorey()?.recommand ?? 0),
    raise: 'always',
  },
  checkHJZTAngler: {
    flag: 'red_hjztFund',
    gates: [() => Logic.checkCondition(trialFund())],
    when: (): unknown => gd.angler.red_hjztFundFirst || gd.boss.getHjztFundHint(),
  },
  checkRuQinHint: {
    flag: 'ruqinHint',
    full: true,
    on: [404],
    gates: [reset, entered, open(76601, 5)],
    when: () => isInvasion() && beastLives(),
  },
  xsGoalsRedCheck: { flag: 'isXSGoalsFinish', on: [3050], gates: [], when: () => gd.xuanShang.isFinishReward() },
});

const checks = {
  /** The map of the temple boss to show. */
  bossshendianHint: 0,
  checkbossshendianHint(): void {
    this.bossshendianHint = 0;
    if (!Logic.checkOpenLevel(549, 16)) return;
    const shown = ({ mapcfg: { xscondition, condition, toLast } }: Mapplayinfo): boolean =>
      Logic.checkCondition(xscondition) && Logic.checkCondition(condition) && !(toLast && Logic.checkCondition(toLast));
    const first = listed(TEMPLE).find(shown);
    if (!first) return;
    if (first.dieState !== 1 && first.surplusNum > 0) this.bossshendianHint = first.mapcfg.id;
    this.tell('hints');
  },

  shengShouBKHint: false,
  jifenHint: false,
  /** The holy beasts: a boss that can be challenged, and rewards for points. */
  checkShengShouBKHint(): void {
    if (waitsForPlayer(this, 'checkShengShouBKHint') || !Logic.checkOpenLevel(3040, 1)) return;
    const { SYFYInfo, jifenList } = gd.player;
    this.shengShouBKHint = rowsOf(cm.bossTiaoZhan).some(row => BEAST_KINDS.includes(row.type1) && Logic.checkCondition(row.condition));
    this.jifenHint = gd.player.getJiFenConfig().some(({ point }) => point <= (SYFYInfo[BEAST_POINTS] ?? 0) && !jifenList[point]);
    this.tell('hints');
  },

  /** The fund page of the trial hasn't been seen yet. */
  red_hjztFundFirst: true,
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
