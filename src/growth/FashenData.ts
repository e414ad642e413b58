import { rowsOf } from '../config/cm';
import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { DataBase } from '../data/DataBase';
import type { In } from '../net/records';
import type { CheckName } from '../ui/AnglerData';
import { covered } from '../ui/hints/steps';

declare module '../data/gd' {
  interface Gd {
    fashen: FashenData;
  }
}

/** A growth track as the server sends it. */
export interface GrowthTrack {
  type: number;
  rank: number;
  star: number;
  huanhuaId: number;
}

/** Where the stage and the level of a track are kept, and the red dots that look again. */
const TRACKS: Readonly<Record<number, readonly [fields: string, ...checks: CheckName[]]>> = {
  1: [''],
  2: ['guard', 'checkGuardHint'],
  3: ['md'],
  4: ['zg', 'checkZhanGuHint'],
  5: ['wg'],
  6: ['zw'],
  7: ['cb', 'checkChiBangHint', 'checklhzgAngler'],
  8: ['jm', 'checkJingMaiHint'],
  12: ['jz', 'checkJianZhenHint'],
  13: ['sj', 'checkShengJianHint', 'checkShengJianShiLianHint', 'checkShengJianGMHint'],
  14: ['xl', 'checkXiuLuoXueMaiHint'],
  15: ['jianZhong', 'checkJianZhongHint'],
  20: ['wh', 'checkWuhunHint'],
};
const WINGS = 7;

/** Growth tracks: each has a stage (rank) and a level (star). */
export class FashenData extends DataBase {
  override readonly news = ['rewardGetCnt', 'levels', 'claims', 'soldierSoul', 'ranks', 'treasure'] as const;

  type = 0; // track that has risen last
  rank = 0; // of track 1; those below begin with the short name of theirs
  star = 0;
  huanhuaId = 0;
  guardrank = 0;
  guardstar = 0; // battle force
  guardId = 0;
  mdrank = 0;
  mdstar = 0;
  zgrank = 0;
  zgstar = 0; // war drum
  wgrank = 0;
  wgstar = 0; // flying sword
  zwrank = 0;
  zwstar = 0; // dragon pearl
  cbrank = 0;
  cbstar = 0; // war soul
  jmrank = 0;
  jmstar = 0; // meridians
  jzrank = 0;
  jzstar = 0; // sword soul
  sjrank = 0;
  sjstar = 0; // holy sword
  xlrank = 0;
  xlstar = 0; // blood of the Asura
  jianZhongrank = 0;
  jianZhongstar = 0; // sword intent
  whrank = 0;
  whstar = 0; // martial soul
  xingChengList: Record<number, GrowthTrack> = {}; // star path, by track
  shengShouList: Record<number, GrowthTrack> = {}; // blood of the sacred beasts, by track
  typeList: Record<number, number> = {}; // track -> level, of every track ever received
  fsRankList: Record<number, number> = {}; // track -> level of its buff
  rewardGetCnt = 0; // rewards of the war drum claimed today
  bhTypeList: Record<number, number[]> = {}; // soldier soul -> slots that work
  fabaoData: Record<number, { type: number; lv: number; group: number }> = {}; // treasures, by type

  updateFsData(record: In<207002>): void {
    if (!record) return;
    const { type, rank, star, huanhuaId } = record;
    this.type = type;
    this.typeList[type] = star;
    // Wings that rise, not those of the login.
    if (type === WINGS && this.cbstar !== 0) gd.player.checkGiftPop('longHun', star);
    const [fields, ...checks] = TRACKS[type] ?? [];
    if (fields !== undefined) Object.assign(this, { [`${fields}rank`]: rank, [`${fields}star`]: star });
    if (type === 1) this.huanhuaId = huanhuaId;
    if (type === 2) this.guardId = huanhuaId;
    if (type >= 9 && type <= 11) {
      this.xingChengList[type] = record;
      checks.push('checkXingChengHint');
    }
    if (type >= 16 && type <= 19) {
      this.shengShouList[type] = record;
      checks.push('checkShengShouXueMaiHint');
    }
    gd.angler.check(...checks, 'checkWangGuanHint');
    this.tell('levels');
  }

  /** Ranks that grant buffs. */
  updateFsRank(list: In<207009>): void {
    const ranks = present(list);
    if (ranks.length === 0) return;
    for (const { type, lv } of ranks) this.fsRankList[type] = lv;
    gd.angler.checkShengJianGMHint();
    this.tell('ranks');
  }

  // Weapon souls: sets of slots that are activated one by one

  updateBingHun(list: In<207007>): void {
    for (const { type, activeList } of present(list)) this.bhTypeList[type] = activeList;
    this.tell('soldierSoul');
  }
  checkActiveItemType(soul: number, slot: number): boolean {
    return !!this.bhTypeList[soul]?.includes(slot);
  }
  /** Whether all slots of a soul are active. */
  checkActiveType(soul: number): boolean {
    return rowsOf(cm.binghun[soul]).every(({ itemtype }) => this.checkActiveItemType(soul, itemtype));
  }
  /** Whether a slot of a soul can be activated now, or some slot. The soul before it comes first. */
  checkBHHintByType(soul: number, slot?: number): boolean {
    if (soul > 1 && !this.checkActiveType(soul - 1)) return false;
    const open = rowsOf(cm.binghun[soul]).filter(({ itemtype }) => !this.checkActiveItemType(soul, itemtype));
    return open.some(({ itemtype, cost }) => (slot === undefined || itemtype === slot) && covered(cost));
  }

  /** Levels of the magic treasures. */
  updateFabao(list: In<207012>): void {
    for (const treasure of present(list)) this.fabaoData[treasure.type] = treasure;
    gd.angler.updateFaBaoJlred();
    this.tell('treasure');
  }
}
