import type { ItemEntry } from '../../bag/BagData';
import { type Cell, entriesOf } from '../../config/cm';
import type { LeishenRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { covered } from '../../ui/hints/steps';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Logic } from '../../util/Logic';

declare module '../../data/gd' {
  interface Gd {
    thor: ThorEquipData;
  }
}

declare module '../../config/rows' {
  interface LeishenRow {
    name: string;
    cost?: Cell;
    /** The piece that gives this rank by itself; on the first rank it stands in for the cost. */
    costup?: Cell;
    condition?: Cell;
    baseaddtext?: string;
    effects?: number;
    /** Place in the series that devours. */
    position?: number;
  }
  interface LeishenzengfuRow {
    cost?: Cell;
    /** That of the hero. */
    cost2?: Cell;
    attribute?: Cell;
    txt?: string;
  }
}
const ROLE = 1;

/** A part of the thunder-god equipment. */
export interface ThorPart {
  index: number;
  level: number;
}

/** What one body wears of a group. */
export interface ThorRole {
  leiShenIndexInfo: ThorPart[];
  fightPower: number;
}

/** Pieces by their item: the part and the rank that each stands for. */
type ReplaceMap = Readonly<Record<number, { level: number; group: number; type: number } | undefined>>;

/** The thunder-god equipment by group. */
export class ThorEquipData extends DataBase {
  override readonly news = ['risen', 'active', 'boost'] as const;

  thorEquip?: Record<number, ThorRole[]>; // group -> entry of the role
  /** Red dots ask for them again and again, so they stay with their table. */
  private readonly pieces = new WeakMap<object, ReplaceMap>();
  thorPuInfo: Record<number, { group: number; level: number; fightPower: number }> = {}; // by group

  setInfo({ group, leiShenInfoList }: In<93001>): void {
    this.thorEquip ??= {};
    this.thorEquip[group] = present(leiShenInfoList).map(role => ({ ...role, leiShenIndexInfo: present(role.leiShenIndexInfo) }));
  }
  updateThorEquipData(record: In<93003>): void {
    const { index, group, level, fightPower } = record;
    this.thorEquip ??= {};
    const roles = (this.thorEquip[group] ??= []);
    const role = (roles[0] ??= { leiShenIndexInfo: [], fightPower });
    role.fightPower = fightPower;
    const part = role.leiShenIndexInfo.find(one => one.index === index);
    const wasActive = !!part?.level;
    if (part) part.level = level;
    else role.leiShenIndexInfo.push({ index, level });
    if (wasActive) this.tell('risen', record);
    else this.tell('active');
    gd.angler.checkShengShouEquipHint();
  }
  setThorPuInfo(list: In<93008>): void {
    for (const boost of present(list)) this.thorPuInfo[boost.group] = boost;
  }
  updateThorPuInfo({ level, fightPower, group }: In<93010>): void {
    this.thorPuInfo[group] = { group, level, fightPower };
    this.tell('boost');
  }

  getThorLevel(roleType: number, group: number, part: number): number {
    return this.getThorEquipByPart(roleType, group, part)?.level ?? 0;
  }
  getCfgByPartLevel(group: number, part: number, level: number): LeishenRow | undefined {
    return cm.leishen[group]?.[part]?.[level];
  }
  /** Whether a part can be activated, raised or replaced now. */
  checkCanUpByPart(roleType: number, group: number, part: number): boolean {
    const level = this.getThorLevel(roleType, group, part);
    const next = this.getCfgByPartLevel(group, part, level + 1);
    if (!next || !Logic.checkCondition(next.condition)) return false;
    return covered((level === 0 && next.costup) || next.cost, true) || !!this.getBetterPart(group, part, level);
  }

  /** The pieces that stand for a rank of a part by themselves. */
  getReplaceMap(group: number): ReplaceMap {
    const parts = cm.leishen[group];
    if (!parts) return {};
    let known = this.pieces.get(parts);
    if (!known) {
      const pieces = entriesOf(parts).flatMap(([part, ranks]) =>
        entriesOf(ranks).flatMap(([rank, { costup }]) => {
          const [itemId] = splitNum(costup);
          return itemId ? [[itemId, { level: Number(rank), group, type: Number(part) }] as const] : [];
        }),
      );
      this.pieces.set(parts, (known = Object.fromEntries(pieces)));
    }
    return known;
  }
  /** The best piece of the bag that would lift a part above its rank, and the rank it gives. */
  getBetterPart(group: number, part: number, level: number): [piece: ItemEntry, rank: number] | undefined {
    const pieces = this.getReplaceMap(group);
    const better = gd.bag.itemList.flatMap((entry): [ItemEntry, number][] => {
      const piece = pieces[entry.itemId];
      return piece?.type === part && piece.level > level ? [[entry, piece.level]] : [];
    });
    return better.sort((a, b) => b[1] - a[1])[0];
  }
  /** Whether the bag holds pieces that improve nothing. */
  haveDissolveHint(roleType: number, group: number): boolean {
    return this.dissolvable(roleType, group).length > 0;
  }
  dissolvable(roleType: number, group: number): ItemEntry[] {
    const pieces = this.getReplaceMap(group);
    return gd.bag.itemList.filter(({ itemId }) => {
      const piece = pieces[itemId];
      return !!piece && piece.level <= this.getThorLevel(roleType, group, piece.type);
    });
  }
  /** The role's boost of a group; the hero has none. */
  getThorPuInfo(roleType: number, group: number): ThorEquipData['thorPuInfo'][number] | undefined {
    return roleType === ROLE ? this.thorPuInfo[group] : undefined;
  }
  checkThorPuUp(roleType: number, group: number): boolean {
    const next = cm.leishenzengfu[group]?.[(this.getThorPuInfo(roleType, group)?.level ?? 0) + 1];
    return roleType === ROLE && !!next && Logic.checkCondition(next.condition) && covered(next.cost, true);
  }

  /** The part of a group that the role (1) or the hero (2) wears, none while it isn't active. */
  getThorEquipByPart(roleType: number, group: number, part: number): ThorPart | undefined {
    return this.thorEquip?.[group]?.[roleType - 1]?.leiShenIndexInfo.find(one => one.index === part && one.level > 0);
  }

  /** What a part is called. */
  getPosName(part: number): string {
    return GlobelUtil.getPosName(part);
  }

  /** The same in the series that devours, where rings and bracelets count once; the blanks keep the names in columns. */
  getTunShiPosName(part: number): string {
    return { 2: '戒指  ', 3: '手镯  ' }[part] ?? (part >= 1 && part <= 8 ? this.getPosName(part) : '');
  }
}
