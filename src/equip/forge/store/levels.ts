import { rowsOf, type Table } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { present } from '../../../core/present';
import type { In } from '../../../net/records';
import { type ForgeData, type RefineMsg, type ShenqiRow, type SlotLevel, slotLevel } from '../../ForgeData';

declare module '../../../config/cm' {
  interface Cm {
    strengthenshenqi: Table<ShenqiRow>;
  }
}

const ROLE = 1;
/** What the windows read in `result` of a refine change. */
const Refined = { up: 1, failed: 0 } as const;

const byType = (list: readonly (SlotLevel | null)[]) => Object.fromEntries(present(list).map(one => [one.type, one]));
const byIndex = <T extends { index: number }>(list: readonly (T | null)[]): Record<number, T> =>
  Object.fromEntries(present(list).map(one => [one.index, one]));

/** The levels as the zone reports them: all at login, one after each attempt. */
export const levels = {
  setReinForceInfo(record: In<12002>): void {
    const entries = present(record.strengthenList).map(({ index, configId, blessingValue }) => slotLevel(index, configId, blessingValue));
    this.mineStrength = { lid: gd.player.uid, fightValue: record.fightValue, list: byIndex(entries) };
  },

  /** The outcome of strengthening one slot: `result` 1 is a success, 2 a failure. */
  setReinForceChange({ fightValue, strengthenBean, result, type, heroId }: In<12004>): void {
    this.mineStrength ??= { lid: gd.player.uid, fightValue, list: {} };
    this.mineStrength.fightValue = fightValue;
    if (!strengthenBean) return;
    const { index, configId, blessingValue } = strengthenBean;
    const vo = (this.mineStrength.list[index] ??= slotLevel(index));
    vo.level = configId;
    vo.luck = blessingValue;
    this.tell('strengthened', { vo, result, type, heroId });
  },

  /** All refine levels of the role or of its hero; those of the other one stay. */
  setRefineInfo(record: In<55001>): void {
    const refine = this.refineState();
    refine.fightValue = record.fightValue;
    const entries = present(record.refineInfoList).map(one => slotLevel(one.equipSlot, one.refileLevel, 0, record.roleType));
    refine[record.roleType === ROLE ? 'list' : 'herolist'] = byIndex(entries);
    this.tell('refining', record);
  },

  changeRefine({ roleType, fightValue, refineInfo }: In<55003>): void {
    const refine = this.refineState();
    refine.fightValue = fightValue;
    if (!refineInfo) return;
    const { equipSlot, refileLevel } = refineInfo;
    const vo = (refine[roleType === ROLE ? 'list' : 'herolist'][equipSlot] ??= slotLevel(equipSlot, 0, 0, roleType));
    const result = refileLevel > vo.level ? Refined.up : Refined.failed;
    vo.level = refileLevel;
    this.tell('refined', { result, vo });
  },
  refineState(): RefineMsg {
    this.mineRefine ??= { fightValue: 0, list: {}, herolist: {} };
    this.mineRefine.lid = gd.player.uid;
    return this.mineRefine;
  },

  setZhuHunData(list: In<181003>): void {
    Object.assign(this.zhuHunData, byType(list));
    this.tell('souls');
  },
  updateZhuHunData(entry: In<181002>): void {
    this.zhuHunData[entry.type] = entry;
    gd.angler.checkZhuHunHint();
    this.tell('souls');
  },
  setShenZhuData(list: In<185003>): void {
    Object.assign(this.shenZhuData, byType(list));
  },
  updateShenZhuData(entry: In<185002>): void {
    if (entry) this.shenZhuData[entry.type] = entry;
    this.tell('castings');
  },

  /** Divine artefacts: every slot of the table has a level, 0 until the zone names it. */
  dealShenQiData(list: In<12009>): void {
    const rows: Record<number, ShenqiRow[]> = {};
    for (const row of rowsOf(cm.strengthenshenqi)) (rows[row.equipSlot] ??= []).push(row);
    this.shenQiData = rows;
    this.shenQiAllLevel = Object.fromEntries(Object.keys(rows).map(slot => [slot, 0]));
    this.shenQiTotalLv = 0;
    for (const { index, level } of present(list)) {
      this.shenQiAllLevel[index] = level;
      this.shenQiTotalLv += level;
    }
    this.tell('hints');
    this.tell('artifacts');
  },

  dealGuanZhuData(list: In<12011>): void {
    this.guanZhuData = byIndex(list);
    this.tell('hints');
    this.tell('infusions');
  },

  updateJinglianData(list: In<12013>): void {
    this.jinglianData = Object.fromEntries(present(list).map(({ index, level }) => [index, level]));
    gd.angler.checkjinglianEquipHint();
    this.tell('refinements');
  },

  // What another player has
  setOtherRefineInfo(list: readonly ({ index: number } | null)[], roleType = ROLE): void {
    this[roleType === ROLE ? 'OtherForgeDic' : 'OtherHeroForgeDic'] = byIndex(list);
  },
  setOtherZhuhunData(list: readonly (SlotLevel | null)[], roleType = ROLE): void {
    this[roleType === ROLE ? 'otherzhuhunData' : 'otherzhuhunDataHero'] = byType(list);
  },
  setotherShenzhuData(list: readonly (SlotLevel | null)[], roleType = ROLE): void {
    this[roleType === ROLE ? 'othershenzhuData' : 'othershenzhuDataHero'] = byType(list);
  },
  dealOtherGuanZhuData(list: readonly ({ index: number; level: number } | null)[]): void {
    this.otherGuanZhuData = byIndex(list);
  },
} satisfies ThisType<ForgeData>;
