import type { ItemEntry } from '../../bag/BagData';
import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { EquipguanzhuRow, JinglianRow, StrengthengujianRow, ZhuhunRow } from '../../config/rows';
import { feature } from '../../core/features';
import { cm, gd } from '../../core/live';
import type { AnglerData } from '../../ui/AnglerData';
import { entered, hints, open, reset } from '../../ui/hints/hint';
import { covered, nextOpen, paidHere, payable, type Step, someKey } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { AWAKENING_SLOTS, CAST_SLOTS } from '../wornRecord';

declare module '../../config/rows' {
  interface StrengthengujianRow extends Step {}
  interface JinglianRow extends Step {
    id: number;
    subtype: number;
  }
  interface EquipguanzhuRow extends Step {}
  interface ZhuhunRow extends Step {
    showCondition?: Cell;
  }
}

declare module '../../config/cm' {
  interface Cm {
    strengthengujian: Table<Table<StrengthengujianRow>>;
    /** Soul casting by slot and level. */
    zhuhun: Table<Table<ZhuhunRow>>;
    /** Refining by row; a cost can have bands of levels, "cost|bound;cost|bound". */
    jinglian: Table<JinglianRow>;
    equipguanzhu: Table<Table<EquipguanzhuRow>>;
  }
}

declare module '../../util/logic/slots' {
  interface ChanshiRow extends Step {}
  interface EquipshenzhuRow {
    cost?: Cell;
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

const LAST_REFINING = 10;

const rows = hints({
  checkFuWenHint: {
    flag: 'fuwenHint',
    on: ['GuJianFuWenPanel', 465],
    gates: [reset, entered, open(465, 1)],
    when: () => freeRunePlace() && rowsOf(gd.bag.bagDic).some(({ itemId }) => cm.item[itemId]?.[Item.kind] === RUNE),
    raise: 'never',
  },
  checkFuWenEquipHint: {
    flag: 'fuWenEquipHint',
    on: ['FuWenEquipPanel', 708],
    gates: [reset, open(708, 1)],
    when: () => rowsOf(gd.bag.fuwenDic).some(rune => CommonUtils.gainNow(rune)),
    raise: 'always',
  },
  checkFuWenTiaoXieHint: {
    flag: 'fwTiaoXieHint',
    on: ['FuWenTiaoXiePanel', 465],
    gates: [reset, open(465, 2)],
    when: () => someKey(cm.fuwensuit, kind => gd.player.checkFWTiaoXiaoByType(kind)),
    raise: 'always',
  },
  checkGuJianHint: {
    flag: 'gujianHint',
    on: ['GuJianEquipPanel', 465],
    gates: [reset, entered, open(465)],
    when: () => rowsOf(gd.bag.bagDic).some(betterSword),
    raise: 'always',
  },
  checkGuJianEquipUp: {
    flag: 'gujianEquipHint',
    on: ['GuJianEquipUpPanel', 465],
    gates: [reset, open(465, 4)],
    when: () =>
      someKey(cm.strengthengujian, slot => {
        const worn = gd.player.equipInfo[slot];
        const next = worn && nextOpen(cm.strengthengujian[slot], worn.zhuLingLevel ?? 0);
        return !!next && payable(next.cost);
      }),
    raise: 'always',
  },
  checkZhuHunHint: {
    flag: 'zhuHunHint',
    on: ['ForgePop_zh', 560],
    gates: [reset, entered, open(708, 11)],
    when: () => CAST_SLOTS.some(slot => gd.forge.checkZhuHunUp(slot)),
  },
  /** Its page lists only what is worn. */
  checkAwakeSoulHint: {
    flag: 'awakeSoulHint',
    full: true,
    on: ['JueXingEquipPanel', 708],
    gates: [reset, entered, open(708, 11)],
    when: () => AWAKENING_SLOTS.some(slot => gd.player.equipInfo[slot] && gd.forge.checkZhuHunUp(slot)),
  },
  checkShenZhuHint: {
    flag: 'shenZhuHint',
    full: true,
    on: ['ForgePop_sz', 560],
    gates: [reset, entered, open(560, 3)],
    when: () => someKey(cm.shenZhu, key => gd.forge.checkShenZhuUp(key)),
  },
  checkShenZhuEquipHint: {
    flag: 'shenZhuEquipHint',
    on: ['ShenZhuPanel', 708],
    gates: [reset, entered, open(708, 16)],
    when: (): boolean => someKey(cm.equipshenzhu, type => gd.angler.checkShenZhuEquipHintByType(type)),
    raise: 'always',
  },
  checkjinglianEquipHint: {
    flag: 'jinalianHint',
    on: ['JinglianEquipPanel', 708],
    gates: [reset],
    when: () => rowsOf(cm.jinglian).some(row => row.id <= LAST_REFINING && gd.forge.checkJingLianUp(row)),
    raise: 'always',
  },
  checkGaunZhuHint: {
    flag: 'gaunZhuHint',
    on: ['EquipGuanZhu', 3012],
    gates: [reset, open(3012, 6), () => gd.forge.guanZhuData],
    when: () =>
      someKey(cm.equipguanzhu, slot => {
        const level = gd.forge.guanZhuData?.[slot]?.level ?? 0;
        return !!gd.player.equipInfo[slot] && paidHere(cm.equipguanzhu[slot], level);
      }),
    raise: 'always',
  },
  checkChanShiEquipHint: {
    flag: 'chanShiEquipHint',
    on: ['ChanShiEquipPanel', 708],
    gates: [reset],
    when: () => someKey(cm.chanshi, kind => covered(nextOpen(cm.chanshi[kind], gd.player.chanShiData[kind]?.level ?? 0)?.cost)),
    raise: 'always',
  },

  checkGuanZhuUpHint: {
    flag: 'guanZhuUpHint',
    on: ['GuanZhuUpPanel', 3061],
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
} satisfies ThisType<AnglerData>;

type Rows = typeof rows;
type Checks = typeof checks;
declare module '../../ui/AnglerData' {
  interface Hints extends Rows, Checks {}
}

for (const each of [rows, checks]) feature({ hints: each });
