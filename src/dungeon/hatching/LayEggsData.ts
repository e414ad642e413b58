import { Item } from '../../config/item';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import { clock } from '../../engine/clock';
import { HatchingModel } from '../../net/modules/HatchingModel';
import type { In } from '../../net/records';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    layeggs: LayEggsData;
  }
}

export type Platform = In<208002>[number] & object;
export type Illustration = In<76003>;

/** How many minutes an embryo needs; 0 for what isn't one. */
export const minutesOf = (itemId: number): number => Number(splitText(cm.item[itemId]?.[Item.useParam], ';')[0]) || 0;

/** Platforms that hatch embryos, one after the other. */
export class LayEggsData extends DataBase {
  override readonly news = ['monsterId', 'eggs', 'illustrations'] as const;

  allEggs: Record<number, Platform> = {}; // by platform
  /** So many platforms there can be, and so many places each has. */
  max = 6;
  openNum = 0; // platforms
  monsterId = 0;
  /** The illustrations, and their groups: the kind stands first, what the group has reached fourth. */
  tujianArr: Illustration[] = [];
  tujianGroup: number[][] = [];
  /** Asks the zone when the next embryo is done. */
  timerId = 0;

  setLayEggsInfo(list: In<208002>): void {
    clock.cancel(this.timerId);
    if (list.length > 0) this.openNum = list.length;
    const ends: number[] = [];
    for (const [at, platform] of list.entries()) {
      if (!platform) continue;
      this.allEggs[at] = platform;
      if (platform.completionTime && platform.queue.length) ends.push(platform.completionTime);
    }
    if (ends.length) {
      const wait = Math.ceil(1000 * Math.min(...ends) - DateUtil.serverNow());
      this.timerId = clock.after(Math.max(0, wait), () => HatchingModel.ins().send1());
    }
    this.tell('eggs');
    gd.angler.redraw();
  }

  /** Seconds until the first embryo of a platform is done, or until all are. */
  getAllTime(index: number, onlyCurrent = false): number {
    const { queue = [], completionTime = 0 } = this.allEggs[index] ?? {};
    if (!queue.length) return 0;
    const current = Math.floor(completionTime - DateUtil.serverNow() / 1000);
    return onlyCurrent ? current : queue.slice(1).reduce((sum, itemId) => sum + 60 * minutesOf(itemId), current);
  }

  initIllustration(list: In<76001>): void {
    this.tujianArr = present(list);
    this.tell('illustrations');
  }
  updateIllustration(card: In<76003>): void {
    this.tujianArr = this.tujianArr.map(one => (one.id === card.id ? card : one));
    this.tell('illustrations');
  }
  /** Whether the player can pay for a card of a kind, or of any. */
  checkTujianCfgHintByType(type = -1): boolean {
    return this.tujianArr.some(card => (type === -1 || card.type === type) && card.cost !== '' && Logic.checkCostItems(card.cost));
  }

  getHint = (): boolean => Object.values(this.allEggs).some(({ reward }) => reward.length > 0);
}
