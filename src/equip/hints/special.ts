import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { ItemdanyaoRow, LeishenRow, LeishenzengfuRow } from '../../config/rows';
import { thunderParts } from '../../config/sharedSettings';
import { splitText } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, someKey } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { canPayDevouring } from '../thor/devour';

declare module '../../config/rows' {
  interface ItemdanyaoRow {
    num: number;
    attribute?: Cell;
  }
  interface LeishenRow {
    type: number;
    tunshiLimit: number;
  }
  interface LeishenzengfuRow {
    condition?: Cell;
  }
}

declare module '../../config/cm' {
  interface Cm {
    itemdanyao: Table<ItemdanyaoRow>;
    /** Thunder-god parts by series, part and level. */
    leishen: Table<Table<Table<LeishenRow>>>;
    leishenzengfu: Table<Table<LeishenzengfuRow>>;
  }
}

declare module '../../config/ConfigManager' {
  interface ShenghunRow {
    conditions?: Cell;
  }
  interface ShenghunStrengthenRow {
    cost?: Cell;
    /** A condition for each slot, in their order. */
    condition?: Cell;
  }
}

/** Awakening pills, of which each can be used a number of times. */
const AWAKENING_PILLS = [113, 114];

const FIRST_SOUL_SLOT = 6000;
const LAST_SOUL_SLOT = 6099;
const SOUL_BAG = 2001;
const SOUL_RECIPES = 530;

/** Whether the holy-soul piece of a slot can be strengthened. Ten slots make a position, which opens as a whole. */
function soulRises(slot: number): boolean {
  const place = slot - FIRST_SOUL_SLOT;
  if (!gd.player.equipInfo[slot] || !Logic.checkCondition(cm.shenghun[Math.floor(place / 10) + 1]?.conditions)) return false;
  const next = cm.getShengHunStrength(slot, (gd.player.shengHunUpList[slot] ?? 0) + 1);
  return covered(next?.cost) && Logic.checkCondition(splitText(next?.condition)[place]);
}
function soulsRise(): boolean {
  for (let slot = FIRST_SOUL_SLOT; slot <= LAST_SOUL_SLOT; slot++) if (soulRises(slot)) return true;
  return false;
}

const BEAST_SERIES = [7, 8, 9, 10];
const DEVOURING_SERIES = 11;

/** Whether a worn part can devour more. */
const canDevour = (part: number): boolean => {
  const level = gd.thor.getThorEquipByPart(1, DEVOURING_SERIES, part)?.level;
  const row = level ? cm.leishen[DEVOURING_SERIES]?.[part]?.[level] : undefined;
  return !!row && gd.player.getTunShiLvBySub(row.type) < row.tunshiLimit;
};

const rows = hints({
  checkAwakeEquipHint: {
    flag: 'awakeEquipHint',
    on: ['AwakeEquipPanel', 560],
    gates: [reset, open(560, 17)],
    when: () => gd.bag.checkJueXingHint(),
    raise: 'always',
  },
  checkAwakeUpHint: {
    flag: 'awakeUpHint',
    full: true,
    on: [708],
    gates: [open(708, 15)],
    when: () =>
      AWAKENING_PILLS.some(pill => gd.bag.getCount(pill) >= 1 && (gd.bag.attrItemList[pill] ?? 0) < (cm.itemdanyao[pill]?.num ?? 0)),
    raise: 'always',
  },
  checkShengHunQiangHuaHint: {
    flag: 'shengHunQiangHuaHint',
    on: ['DivineDragonPanel', 3072],
    gates: [reset, open(307204, 2)],
    when: soulsRise,
    raise: 'always',
  },
  checkShengHunHint: {
    flag: 'shengHunHint',
    full: true,
    on: ['DivineDragonPanel', 3072],
    gates: [reset, open(307204, 2), () => gd.bag.SpecBagDic?.[SOUL_BAG]],
    when: () =>
      gd.bag.checkCompound(cm.compound[SOUL_RECIPES]) ||
      rowsOf(gd.bag.SpecBagDic?.[SOUL_BAG]).some(({ itemId }) => CommonUtils.compareShengHunRank(itemId)),
    raise: 'always',
  },
  checkBaGuaHit: {
    flag: 'baguaHint',
    full: true,
    on: ['BaGuaPanel', 535],
    gates: [reset, entered, open(535, 1)],
    when: () => gd.gossip.checkBaGuaRed(),
  },
  checkShengShouEquipHint: {
    flag: 'shengShouEquipHint',
    on: ['ShengShouEquip'],
    gates: [open(3040, 3), reset],
    when: (): boolean => BEAST_SERIES.some(series => gd.angler.checkOneLeishenHint(1, series)),
    raise: 'always',
  },
  checkTunShiHint: {
    flag: 'tunshiHint',
    on: [577, 'ThorEquipTunShi'],
    gates: [reset, entered, open(577, 4)],
    when: () => canPayDevouring() && someKey(cm.leishen[DEVOURING_SERIES] ?? {}, canDevour),
    raise: 'always',
  },
});

const checks = {
  /** Whether a part of a thunder-god series can rise, or else the boost of the whole series. */
  checkOneLeishenHint(heroType: number, series: number): boolean {
    if (thunderParts().some(part => gd.thor.checkCanUpByPart(heroType, series, part))) return true;
    const boost = cm.leishenzengfu[series]?.[1];
    return !!boost && Logic.checkCondition(boost.condition) && !!gd.thor.checkThorPuUp(heroType, series);
  },
  /** Are asked by buttons, but have no dot of their own. */
  checkLeishenHint(_notify = true): boolean {
    return false;
  },
  checkLeishenHeroHint(_notify = true): boolean {
    return false;
  },
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
