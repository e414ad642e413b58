import type { Cell, Table } from '../../config/cm';
import type { FashengmRow, FashenlvRow } from '../../config/rows';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, nextOpen, paidHere, type Step, someKey } from '../../ui/hints/steps';
import { Logic } from '../../util/Logic';
import { drumRewardOpen, rewardWaits } from '../mounts/rewardTiers';

declare module '../../config/rows' {
  interface FashenlvRow extends Step {
    group?: number;
  }
  interface FashengmRow extends Step {}
}

/** A slot of a weapon soul; the condition of the first one opens the soul. */
export interface BinghunRow {
  type: number;
  /** Its number. */
  itemtype: number;
  cost?: Cell;
  attribute?: Cell;
  condition?: Cell;
}

declare module '../../config/cm' {
  interface Cm {
    /** Growth tracks by type and star. */
    fashenlv: Table<Table<FashenlvRow>>;
    fashengm: Table<Table<FashengmRow>>;
    /** Slots of weapon souls, by soul. */
    binghun: Table<Table<BinghunRow>>;
  }
}

/** Whether the next star of a growth track can be paid. */
const starPaid = (type: number, star: number, withBound = false): boolean => paidHere(cm.fashenlv[type], star, withBound);
/** The same for tracks whose last star has no cost. */
const starCovered = (type: number, star: number): boolean => covered(cm.fashenlv[type]?.[star]?.cost);

const STAR_PATH = [9, 10, 11];
const BEAST_BLOOD = [16, 17, 18, 19];

const holyDragon = (): boolean => gd.recharge.shenlongOpen;

const tracks = hints({
  checkGuardHint: {
    flag: 'guardhint',
    on: ['GuardPanel', 3005],
    gates: [entered, reset, open(3005, 2)],
    when: () => starPaid(2, gd.fashen.guardstar, true),
  },
  checkShengJianHint: {
    flag: 'shengJianHint',
    on: ['ShengJianPanel', 3021],
    gates: [entered, reset, holyDragon, open(3021, 1)],
    when: () => starPaid(13, gd.fashen.sjstar, true),
  },
  checkWangGuanHint: {
    flag: 'wangguanHint',
    full: true,
    on: ['WangGuanPanel'],
    gates: [entered, reset, open(650, 2)],
    when: () => starPaid(5, gd.fashen.wgstar, true),
  },
  checkZhanWenHint: {
    flag: 'zhanwenHint',
    on: ['ZhanWenPanel', 507],
    gates: [entered, reset, open(507), open(507, 1)],
    when: () => starPaid(6, gd.fashen.zwstar, true),
  },
  checkZhanGuHint: {
    flag: 'zhanguHint',
    full: true,
    on: [502],
    gates: [entered, reset, open(502, 2)],
    when: () => starPaid(4, gd.fashen.zgstar, true) || (rewardWaits() && Logic.checkCondition(drumRewardOpen())),
  },
  checkShengJianGMHint: {
    flag: 'shengJianGMHint',
    full: true,
    on: ['ShengJianPanel', 3021],
    gates: [entered, reset, holyDragon, open(3021, 1)],
    when: () => nextOpen(cm.fashengm[13], gd.fashen.fsRankList[13] ?? 0),
  },

  checkChiBangHint: {
    flag: 'chiBangHint',
    on: ['ChiBangPanel', 560],
    gates: [reset, open(560, 14)],
    when: () => starPaid(7, gd.fashen.cbstar),
    raise: 'always',
  },
  checkJingMaiHint: {
    flag: 'jingMaiHint',
    on: ['JingMaiPanel', 507],
    gates: [reset, open(507, 9)],
    when: () => starPaid(8, gd.fashen.jmstar),
    raise: 'always',
  },
  checkXingChengHint: {
    flag: 'xingChengHint',
    on: ['XingChengPanel', 560],
    gates: [reset, entered, open(560, 18)],
    when: () => STAR_PATH.some(type => starPaid(type, gd.fashen.xingChengList[type]?.star ?? 0)),
    raise: 'always',
  },
  checkJianZhenHint: {
    flag: 'jianZhenHint',
    on: ['JianZhenPanel', 465],
    gates: [reset, open(465, 3)],
    when: () => starPaid(12, gd.fashen.jzstar),
    raise: 'always',
  },
  checkXiuLuoXueMaiHint: {
    flag: 'xiuLuoXueMaiHint',
    on: ['XiuLuoXueMaiPanel', 435],
    gates: [reset],
    when: () => starPaid(14, gd.fashen.xlstar),
    raise: 'always',
  },
  checkJianZhongHint: {
    flag: 'jianZhongHint',
    on: [436, 'JianZhongPanel'],
    gates: [open(436, 2), reset],
    when: () => starCovered(15, gd.fashen.jianZhongstar),
    raise: 'always',
  },
  checkShengShouXueMaiHint: {
    flag: 'shengShouXueMaiHint',
    on: ['ShengShouXueMaiPanel'],
    gates: [open(3040, 2), reset],
    when: () => BEAST_BLOOD.some(type => starCovered(type, gd.fashen.shengShouList[type]?.star ?? 0)),
    raise: 'always',
  },
  checkWuhunHint: {
    flag: 'wuhunHint',
    on: ['WuhunPanel', 3061],
    gates: [reset, entered, open(3061)],
    when: () => starPaid(20, gd.fashen.whstar),
    raise: 'always',
  },

  checkBingHunHint: {
    flag: 'binghunHint',
    on: ['BingHunPanel', 492],
    gates: [reset, open(470)],
    when: () => someKey(cm.binghun, key => gd.fashen.checkBHHintByType(key)),
    raise: 'always',
  },
});

type Tracks = typeof tracks;
declare module '../../ui/AnglerData' {
  interface Hints extends Tracks {}
}

feature({ hints: tracks });
