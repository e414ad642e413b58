import type { ItemEntry } from '../../bag/BagData';
import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type {
  Cover1Row,
  EquipguanzhuRow,
  ItemdanyaoRow,
  JinglianRow,
  LeishenRow,
  LeishenzengfuRow,
  StrengthengujianRow,
} from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { ask } from '../../ui/hints/ask';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, nextOpen, payable, type Step, someKey } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';

declare module '../../config/rows' {
  interface StrengthengujianRow extends Step {}
  interface JinglianRow extends Step {
    id: number;
    subtype: number;
  }
  interface EquipguanzhuRow extends Step {}
  interface ItemdanyaoRow {
    num: number;
  }
  interface Cover1Row {
    cost?: Cell;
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
    strengthengujian: Table<Table<StrengthengujianRow>>;
    zhuhun: Table<unknown>;
    /** Refining by row; a cost can have bands of levels. */
    jinglian: Table<JinglianRow>;
    equipguanzhu: Table<Table<EquipguanzhuRow>>;
    itemdanyao: Table<ItemdanyaoRow>;
    /** What insuring a slot costs, by group. */
    cover1?: Table<Table<Cover1Row>>;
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

declare module '../../util/logic/slots' {
  interface ChanshiRow extends Step {}
  interface EquipshenzhuRow {
    cost?: Cell;
  }
}

declare module '../../bag/BagData' {
  interface BagData {
    /** The rune bag. */
    fuwenDic?: Record<string, ItemEntry>;
    /** Bags of their own by group, absent until they arrive. */
    SpecBagDic?: Record<number, Record<string, ItemEntry>>;
  }
}

const RUNE = 36;
const columnOf = (itemId: number, column: typeof Item.slot | typeof Item.power): number => cm.item[itemId]?.[column] ?? 0;

/** Whether some worn ancient sword has room for a rune. */
const freeRunePlace = (): boolean =>
  gd.player.swords().some(({ index, itemId }) => {
    const places = Array.from({ length: Number(cm.item[itemId]?.[Item.useParam] ?? 0) }, (_, place) => place + 1);
    return places.some(place => !gd.player.getEquipFuwenByPos(index, place).itemId);
  });

/** Whether a bag item is a stronger ancient sword than the worn one; an empty slot doesn't count. */
function betterSword({ itemId }: ItemEntry): boolean {
  const slot = columnOf(itemId, Item.slot);
  const worn = Logic.isGuJian(slot) ? gd.player.equipInfo[slot] : undefined;
  return !!worn && columnOf(itemId, Item.power) > columnOf(worn.itemId, Item.power);
}

const soulCasting = ask('forge', 'checkZhuHunUp');
const divinePearl = ask('forge', 'checkShenZhuUp');

/** The cost of a refining step: of the first band "cost|bound" whose bound is above the level, or the one cost for all levels. */
function refiningCost(cost: Cell, level: number): Cell {
  const bands = splitText(cost, ';').map(band => band.split('|'));
  return bands.find(([, bound]) => bound === undefined || level < Number(bound))?.[0];
}
const LAST_REFINING = 10;

/** Awakening pills, of which each can be used a number of times. */
const AWAKENING_PILLS = [113, 114];
const awakens = ask('bag', 'checkJueXingHint');
const trigramHint = ask('gossip', 'checkBaGuaRed');

const FIRST_SOUL_SLOT = 6000;
const LAST_SOUL_SLOT = 6099;
const SOUL_BAG = 2001;
const SOUL_RECIPES = 530;
const canMake = ask('bag', 'checkCompound');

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
const partRises = ask('thor', 'checkCanUpByPart');
const boostRises = ask('thor', 'checkThorPuUp');

/** Whether a worn part can devour more. */
const canDevour = (part: number): boolean => {
  const level = gd.thor.getThorEquipByPart(1, DEVOURING_SERIES, part)?.level;
  const row = level ? cm.leishen[DEVOURING_SERIES]?.[part]?.[level] : undefined;
  return !!row && gd.player.getTunShiLvBySub(row.type) < row.tunshiLimit;
};

const rows = hints({
  checkFuWenHint: {
    flag: 'fuwenHint',
    gates: [reset, entered, open(465, 1)],
    when: () => freeRunePlace() && rowsOf(gd.bag.bagDic).some(({ itemId }) => cm.item[itemId]?.[Item.kind] === RUNE),
    raise: 'never',
  },
  checkFuWenEquipHint: {
    flag: 'fuWenEquipHint',
    gates: [reset, open(708, 1)],
    when: () => rowsOf(gd.bag.fuwenDic).some(rune => (CommonUtils.judgeRole(rune)[0] ?? 0) > 0),
    raise: 'always',
  },
  checkFuWenTiaoXieHint: {
    flag: 'fwTiaoXieHint',
    gates: [reset, open(465, 2)],
    when: () => someKey(cm.fuwensuit, kind => gd.player.checkFWTiaoXiaoByType(kind)),
    raise: 'always',
  },
  checkGuJianHint: {
    flag: 'gujianHint',
    gates: [reset, entered, open(465)],
    when: () => rowsOf(gd.bag.bagDic).some(betterSword),
    raise: 'always',
  },
  checkGuJianEquipUp: {
    flag: 'gujianEquipHint',
    gates: [reset, open(465, 4)],
    when: () =>
      someKey(cm.strengthengujian, slot => {
        const worn = gd.player.equipInfo[slot];
        const next = worn && nextOpen(cm.strengthengujian[slot], worn.zhuLingLevel ?? 0);
        return !!next && payable(next.cost);
      }),
    raise: 'always',
  },
  checkZhuHunHint: { flag: 'zhuHunHint', gates: [reset, entered, open(708, 11)], when: () => someKey(cm.zhuhun, soulCasting) },
  checkShenZhuHint: { flag: 'shenZhuHint', gates: [reset, entered, open(560, 3)], when: () => someKey(cm.shenZhu, divinePearl) },
  checkShenZhuEquipHint: {
    flag: 'shenZhuEquipHint',
    gates: [reset, entered, open(708, 16)],
    when: (): boolean => someKey(cm.equipshenzhu, type => gd.angler.checkShenZhuEquipHintByType(type)),
    raise: 'always',
  },
  checkjinglianEquipHint: {
    flag: 'jinalianHint',
    gates: [reset],
    when: () =>
      rowsOf(cm.jinglian).some(
        ({ id, subtype, cost, condition }) =>
          id <= LAST_REFINING && Logic.checkCondition(condition) && covered(refiningCost(cost, gd.forge.jinglianData[subtype] ?? 0)),
      ),
    raise: 'always',
  },
  checkGaunZhuHint: {
    flag: 'gaunZhuHint',
    gates: [reset, open(3012, 6), () => gd.forge.guanZhuData],
    when: () =>
      someKey(cm.equipguanzhu, slot => {
        const level = gd.forge.guanZhuData?.[slot]?.level ?? 0;
        return !!gd.player.equipInfo[slot] && covered(cm.equipguanzhu[slot]?.[level + 1]?.cost);
      }),
    raise: 'always',
  },
  checkChanShiEquipHint: {
    flag: 'chanShiEquipHint',
    gates: [reset],
    when: () => someKey(cm.chanshi, kind => covered(nextOpen(cm.chanshi[kind], gd.player.chanShiData[kind]?.level ?? 0)?.cost)),
    raise: 'always',
  },

  checkAwakeEquipHint: { flag: 'awakeEquipHint', gates: [reset, open(560, 17)], when: () => awakens(), raise: 'always' },
  checkAwakeUpHint: {
    flag: 'awakeUpHint',
    gates: [open(708, 15)],
    when: () =>
      AWAKENING_PILLS.some(pill => gd.bag.getCount(pill) >= 1 && (gd.bag.attrItemList[pill] ?? 0) < (cm.itemdanyao[pill]?.num ?? 0)),
    raise: 'always',
  },
  checkShengHunQiangHuaHint: {
    flag: 'shengHunQiangHuaHint',
    gates: [reset, open(307204, 2)],
    when: soulsRise,
    raise: 'always',
  },
  checkShengHunHint: {
    flag: 'shengHunHint',
    gates: [reset, open(307204, 2), () => gd.bag.SpecBagDic?.[SOUL_BAG]],
    when: () =>
      canMake(cm.compound[SOUL_RECIPES]) ||
      rowsOf(gd.bag.SpecBagDic?.[SOUL_BAG]).some(({ itemId }) => CommonUtils.compareShengHunRank(itemId)),
    raise: 'always',
  },
  checkBaGuaHit: { flag: 'baguaHint', gates: [reset, entered, open(535, 1)], when: () => trigramHint() },
  checkInsureHint: {
    flag: 'bInsureHint',
    gates: [reset, open(492, 3)],
    when: (): boolean => someKey(cm.cover1 ?? {}, group => gd.angler.checkInsureHintByGrp(group)),
    raise: 'always',
  },

  checkShengShouEquipHint: {
    flag: 'shengShouEquipHint',
    gates: [open(3040, 3), reset],
    when: (): boolean => BEAST_SERIES.some(series => gd.angler.checkOneLeishenHint(1, series)),
    raise: 'always',
  },
  checkTunShiHint: {
    flag: 'tunshiHint',
    gates: [reset, entered, open(577, 4)],
    when: () => covered(splitText(cm.global[431009]?.value, '|')[0], true) && someKey(cm.leishen[DEVOURING_SERIES] ?? {}, canDevour),
    raise: 'always',
  },
  checkGuanZhuUpHint: {
    flag: 'guanZhuUpHint',
    gates: [reset, entered, open(3061, 2)],
    when: () => someKey(cm.guanzhu, group => gd.player.guanZhuUpHintByGroup(group)),
    raise: 'always',
  },
});

/** The third stage of divine casting comes on this day of the server. */
const THIRD_STAGE_DAY = 30;
const BASIC_SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

const checks = {
  /** Whether some worn piece can reach a stage of divine casting: each piece passes the stages in their order. */
  checkShenZhuEquipHintByType(type: number): boolean {
    if (type === 3 && gd.serv.openDay < THIRD_STAGE_DAY) return false;
    return BASIC_SLOTS.some(slot => {
      const worn = gd.player.equipInfo[slot];
      const stage = gd.player.shenZhuInfoLid[String(worn?.lid)]?.type ?? 0;
      return !!worn && stage + 1 === type && this.checkShenZhuEquipHintByItemId(type, worn.itemId);
    });
  },
  checkShenZhuEquipHintByItemId(type: number, itemId: number): boolean {
    const key = Logic.getShenZhuEquipId(type, itemId);
    return !!key && payable(cm.equipshenzhu[type]?.[key]?.cost);
  },

  /** Whether the first slot of a group that can be insured can be paid; the others wait for it. */
  checkInsureHintByGrp(group: number): boolean {
    const rows = cm.cover1?.[group] ?? {};
    for (const place of Object.keys(rows)) {
      const worn = gd.player.getEquipByPos(Number(place));
      const slot = columnOf(worn?.itemId ?? 0, Item.slot);
      const cost = rows[slot]?.cost;
      if (worn && cost && !(slot in gd.insure.insureSubType)) return covered(cost);
    }
    return false;
  },

  /** Whether a part of a thunder-god series can rise, or else the boost of the whole series. */
  checkOneLeishenHint(heroType: number, series: number): boolean {
    if (splitNum(cm.global[15202]?.value).some(part => partRises(heroType, series, part))) return true;
    const boost = cm.leishenzengfu[series]?.[1];
    return !!boost && Logic.checkCondition(boost.condition) && !!boostRises(heroType, series);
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
