import { lists, named, numbers, setting } from '../../config/setting';
import { present } from '../../core/present';
import { MapModel } from '../../net/modules/MapModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import type { ArpgInstanceData } from '../ArpgInstanceData';

/** Where the beasts of the time rift stand: a player on his way to one that dies is led on to the next. */
const beastPlaces = setting(221002, lists('&', named('monster#x#y', numbers())));
const LIVES = 1;
/** The player is warned so many seconds before the beasts come back. */
const WARNING = 120;

/** The time rift: how many beasts live, and when they come back. */
export const rift = {
  clearSKLFData(this: ArpgInstanceData): void {
    this.isSKLFMap = this.needCheckShowNextReliveLeftTime = false;
    this.SKLFBossCount = this.SKLFMonsterCount = this.SKLFNextReliveTime = 0;
    this.SKLFAllMonsterData = null;
  },

  updateSKLFAllMonsterData(this: ArpgInstanceData, { flushTime, ciyuanMonsters }: In<73047>): void {
    const beasts = present(ciyuanMonsters);
    this.SKLFNextReliveTime = flushTime;
    this.SKLFAllMonsterData = {};
    this.SKLFBossCount = this.SKLFMonsterCount = 0;
    this.SKLFLiving = {};
    for (const { monsterId, state } of beasts) this.countBeast(monsterId, state, Number(state === LIVES));
    this.needCheckShowNextReliveLeftTime = this.getSKLFNextReliveMonsterLeftTime() > 0;
    this.tell('riftMonsters');
    this.noticeEmptyRift();
  },

  updateSKLFMonsterDie(this: ArpgInstanceData, record: In<73048> | null): void {
    if (!this.SKLFAllMonsterData || !record) return;
    const { monsterId, state } = record;
    this.countBeast(monsterId, state, state === LIVES ? 1 : -1);
    this.tell('riftMonsterDied', monsterId);
    this.noticeEmptyRift();
    this.checkChangeMonster(monsterId);
  },
  /** Several beasts are of one kind: it is dead when the last of them is. */
  countBeast(this: ArpgInstanceData, monsterId: number, state: number, more: number): void {
    const before = this.SKLFLiving[monsterId] ?? 0;
    const living = Math.max(0, before + more);
    this.SKLFLiving[monsterId] = living;
    this.SKLFAllMonsterData![monsterId] = living ? LIVES : state;
    if (monsterId === this.SKLFBossId) this.SKLFBossCount += living - before;
    else this.SKLFMonsterCount += living - before;
  },
  /** No beast lives any more. */
  noticeEmptyRift(this: ArpgInstanceData): void {
    if (this.SKLFBossCount !== 0 || this.SKLFMonsterCount !== 0) return;
    this.needCheckShowNextReliveLeftTime = false;
    this.tell('emptyRift');
  },

  /** The beast to which the character was sent is dead: the zone names the next one. */
  checkChangeMonster(this: ArpgInstanceData, monsterId: number): void {
    const [, x, y] = beastPlaces().find(([id]) => id === monsterId) ?? [];
    if (x !== undefined && x === this.findX && y === this.findY) MapModel.ins().send82();
  },

  getSKLFNextReliveMonsterLeftTime(this: ArpgInstanceData): number {
    return this.SKLFNextReliveTime > 0 ? Math.ceil(this.SKLFNextReliveTime - DateUtil.serverNow() / 1000) : -1;
  },
  /** Warns once before the beasts come back; asked every second. */
  checkShowNextReliveLeftTime(this: ArpgInstanceData): void {
    const left = this.getSKLFNextReliveMonsterLeftTime();
    if (!this.needCheckShowNextReliveLeftTime || left > WARNING) return;
    this.needCheckShowNextReliveLeftTime = false;
    if (left > 0) this.tell('revivalTime');
  },
};
