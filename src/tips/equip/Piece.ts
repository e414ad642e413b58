import type { ItemEntry } from '../../bag/BagData';
import type { Cell } from '../../config/cm';
import { BigType, Item, type ItemRow } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { CellRecord } from '../../ui/item/CellRecord';
import type { StarRow } from '../../util/conditions/equipment';
import { Logic } from '../../util/Logic';

/** Where a piece is, as who opens the tooltip says. */
export const From = { bag: 1, worn: 2, shown: 3, otherPlayer: 4, auction: 20, stays: 25, infusion: 28 } as const;

export interface Inscription {
  itemId: number;
  index: number;
  time?: number | { toNumber(): number };
  awake?: number;
}

/** What the records of equipment know beyond those of other items. Each may be absent. */
export interface ArmRecord extends CellRecord {
  /** The slot of a piece that another player wears. */
  subtype?: number;
  starArm?: number;
  mohun?: number;
  /** Seconds since 1970. */
  time?: number;
  itemStarBean?: { level?: number } | null;
  jiPinBean?: ItemEntry['jiPinBean'];
  /** 1 in `type`: dropped by a monster. The last parameter is the time. */
  fromBean?: { type?: number; params?: readonly string[] } | null;
  strengthLv?: number;
  awakeQh?: number;
  nextXingcheng?: number;
  /** A god-cast that a window previews. */
  shenZhuAdd?: { attribute?: Cell; equip_add?: number; type: number };
  bGuanZhu?: boolean;
  guanZhuAtt?: Cell;
  guanZhuPer?: Cell;
  bGuanZhuNextLevel?: boolean;
  newMingWenInfos?: readonly Inscription[];
  jewelryList?: readonly ({ itemId: number } | null)[];
}

type Levels = Readonly<Record<number, { level: number } | undefined>> | null | undefined;

/** A piece of equipment as its tooltip sees it: what it is, where it is, and whose stores tell of it. */
export class Piece {
  readonly slot: number;
  /** The very slot that it is worn in; rings have two. */
  readonly key: number;
  /** It belongs to the player who is looked at. */
  readonly others: boolean;
  /** The career that its texts are for. */
  readonly career: number;
  /** The star-arm that is fused into it. */
  readonly star: StarRow | undefined;

  constructor(
    readonly record: ArmRecord,
    readonly row: ItemRow,
    readonly from: number,
  ) {
    // Trigrams have kinds of their own in that column, which are no slots of equipment.
    const isTrigram = row[Item.bigType] === BigType.trigram;
    this.slot = isTrigram ? 0 : (row[Item.slot] ?? 0);
    this.key = isTrigram ? 0 : record.index || record.subtype || this.slot;
    this.others = from === From.otherPlayer;
    this.career = (this.others && gd.player.otherPlayer?.career) || gd.player.career;
    this.star = cm.star[this.extra(1, record.starArm)];
  }

  get worn(): boolean {
    return this.from === From.worn;
  }

  get lid(): string {
    return this.record.lid && !this.record.lid.isZero() ? this.record.lid.toString() : '';
  }

  /** The value of an extra code of this very piece; callers may have looked it up already. */
  extra(code: number, known?: number): number {
    return known || Logic.getExtraValue(code, this.record.extraType, this.record.extraValue);
  }

  /** What is worn in a slot, by whoever has the piece. */
  wornIn(slot: number) {
    return this.others ? gd.player.otherPlayerEquip?.[slot] : gd.player.equipInfo[slot];
  }

  /** The level of a slot in the own table or that of the player who is looked at; pieces that nobody wears have none. */
  levelIn(own: Levels, other: Levels, slot = this.slot): number {
    const levels = this.others ? other : this.worn ? own : null;
    return levels?.[slot]?.level ?? 0;
  }

  get nirvana(): number {
    const { NiePanDic, otherNiePanDic } = gd.niepan;
    return this.record.nextXingcheng || this.levelIn(NiePanDic, otherNiePanDic, this.key);
  }

  /** How far a ring or an ancient sword is infused. */
  get infused(): number {
    return (this.worn || this.others) && this.key ? (this.wornIn(this.key)?.zhuLingLevel ?? 0) : 0;
  }

  /** The strengthen level of its slot; windows can preview one. */
  get strengthened(): { slot: number; level: number } | null {
    const { strengthLv = 0, subtype = 0, index = 0 } = this.record;
    if (strengthLv > 0) return { slot: subtype, level: strengthLv };
    const own = this.others ? undefined : gd.forge.mineStrength?.list?.[index];
    return own ? { slot: index, level: own.level } : null;
  }
}
