import { otherRole, rules } from '../../core/doors';
import { ncm } from '../../core/live';
import { present } from '../../core/present';
import type { In } from '../../net/records';
import { DataBase } from '../DataBase';

type Viewed = In<6007>;
type Of<Field extends keyof Viewed> = NonNullable<Viewed[Field]> extends readonly (infer One)[] ? NonNullable<One> : never;

const by = <One>(list: readonly (One | null)[] | undefined, key: (one: One) => number): Record<number, One> =>
  Object.fromEntries(present(list).map(one => [key(one), one]));

/** The player who is looked at, with tables of what the windows ask for. */
export class OtherPlayer extends DataBase {
  otherPlayShenZhuData: Record<number, Of<'godCastList'>> | null = null; // divine casting, by slot
  /** Worn items by slot. */
  otherPlayerEquip: Record<number, Of<'equipItemBeanList'>> | null = null;
  otherShowFashion: Record<number, number> | null = null; // type of look -> row of `title`
  otherPlayLeiShenData: Record<number, Of<'leiShenList'>> | null = null; // thunder gods, by group
  otherHuaShenLevel = 0; // level of the avatar
  otherPlayerAttribute: Record<number, number> | null = null;
  otherPomoData: Record<number, { index: number }> = {}; // pieces that break demons, by slot
  otherPomoDataHero: Record<number, { index: number }> = {}; // the same of the companion
  /** The levels of his array eyes by slot. */
  otherZhenYan: Record<number, number> = {};
  private otherRunes: readonly { index: number; place: number; itemId: number }[] = [];
  private viewed: Viewed | null = null;

  get otherPlayer(): Viewed | null {
    return this.viewed;
  }

  /** Each record starts its tables anew, so that nothing of the player before remains. */
  set otherPlayer(record: Viewed | null) {
    this.viewed = record;
    this.otherPlayShenZhuData = record && by(record.godCastList, one => one.type);
    this.otherPlayerEquip = record && by(record.equipItemBeanList, one => one.subtype);
    this.otherShowFashion = record && Object.fromEntries(present(record.showFashion).map(one => [one.type, one.fashionId]));
    this.otherPlayLeiShenData = record && by(record.leiShenList, one => one.group);
    this.otherHuaShenLevel = record?.TransformingGod?.toNumber() ?? 0;
    const attributes = record?.playerAttribute;
    this.otherPlayerAttribute =
      record && Object.fromEntries((attributes?.attributeType ?? []).map((id, at) => [id, attributes!.attributeValue[at]!.toNumber()]));
  }

  /** The answer to a look: opens the view of the player, or says that there is none. */
  showOther(record: Viewed): void {
    if (!record.canLook) return ncm.err('无法查看该玩家信息！');
    otherRole.close();
    this.otherPlayer = record;
    otherRole.open();
    rules.close();
  }

  /** What was set into his swords, and how far his array eyes were raised. */
  setOtherRaised({ fuwenList, zhenYanList }: Pick<In<6011>, 'fuwenList' | 'zhenYanList'>): void {
    this.otherRunes = present(fuwenList);
    this.otherZhenYan = Object.fromEntries(present(zhenYanList).map(({ pos, level }) => [pos, level]));
  }
  /** The rune at a place of one of his swords. */
  otherRuneAt(slot: number, place: number): number | undefined {
    return this.otherRunes.find(rune => rune.index === slot && rune.place === place)?.itemId;
  }

  /** The demon-breaking equipment of the player who is looked at, or of its hero. */
  setotherPomoData(list: In<6011>['pomoList'], kind = 1): void {
    const items = by(list, item => item.index);
    if (kind === 1) this.otherPomoData = items;
    else this.otherPomoDataHero = items;
  }
}
