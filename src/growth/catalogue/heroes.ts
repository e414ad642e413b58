import type { Cell } from '../../config/cm';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { TuluRow } from '../../dungeon/cards/cards';
import { ItemRenderer } from '../../engine/List';
import type { Scroller } from '../../engine/Scroller';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { wordPicture } from '../../ui/wordPicture';

declare module '../../dungeon/cards/cards' {
  interface TuluRow {
    condition?: Cell;
    /** Opens its equipment. */
    zwcondition?: Cell;
    sort?: number;
    /** Its picture, and the last part of the name of its flag. */
    isShow?: Cell;
    gooditem?: Cell;
  }
}

const CATALOGUE_PICTURES = 75;
export const pictureOf = (hero: TuluRow | undefined): string | null =>
  hero ? ResUrl.url(String(hero.isShow || hero.id), CATALOGUE_PICTURES) : null;
export const HERO = { w: 92, h: 124 };

const HeroSkin = skin('QunXiongTuLuItemRenderSkin', {
  frame: 'row',
  ...HERO,
  parts: {
    img_icon: { at: [14, 14], w: 64, h: 64 },
    img_flag: { at: [4, 4], w: 30, h: 30 },
    txt_name: { at: [4, 90], w: HERO.w - 8, align: 'center', size: 15 },
    img_red: { at: [HERO.w - 16, 3], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A hero: grey until he was called. */
export class QunXiongTuLuItemRender extends withSkin(ItemRenderer<TuluRow>, HeroSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const entry = gd.tuluData.tuluData[data?.id ?? 0];
    this.img_icon.source = pictureOf(data);
    this.img_icon.filter = entry ? null : 'grey';
    wordPicture(this.img_flag, null, `tulu_icon_${data?.gooditem}`);
    this.txt_name.text = `${data?.name ?? ''}${entry?.level ? `Lv.${entry.level}` : ''}`;
    this.img_red.visible = !!data && this.calls(data.id);
  }
  /** Whether something can be done for the hero. */
  protected calls(id: number): boolean {
    return gd.tuluData.checkTuLuLevelHint(id);
  }
}

const TAB = { w: 62, h: 42 };
const TypeSkin = skin('QunXiongTuLuTypeRenderSkin', {
  ...TAB,
  parts: {
    img_ground: { ...TAB },
    img_type: { ...TAB },
    txt_name: { ...TAB, align: 'center', valign: 'middle', font: 'title', size: 17 },
    img_red: { at: [TAB.w - 14, 1], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** The kinds of heroes, with the effect behind them. */
export const KINDS: Readonly<Record<number, readonly [name: string, ground?: string]>> = {
  1: ['火', 'eff_bgFire'],
  2: ['光', 'eff_bgLight'],
  3: ['毒', 'eff_bgPoison'],
  4: ['冰', 'eff_bgIce'],
  5: ['石', 'eff_bgStone'],
  6: ['圣'],
};

/** A kind of heroes. */
export class QunXiongTuLuTypeRender extends withSkin(ItemRenderer<number>, TypeSkin) {
  protected override dataChanged(): void {
    const type = this.data ?? 0;
    this.txt_name.text = KINDS[type]?.[0];
    wordPicture(this.img_type, this.txt_name, `tulu_type_${type}`);
    this.img_red.visible = this.calls(type);
    this.selectedChanged();
  }
  protected calls(type: number): boolean {
    return gd.tuluData.checkTuLuLevelHintByType(type);
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(this.selected);
  }
}

export const ROW = 130;

const rank = ({ id }: TuluRow): number => gd.tuluData.tuluData[id]?.level ?? -1;
/** Called heroes first, the highest of them in front. */
export const byRank = (a: TuluRow, b: TuluRow): number => rank(b) - rank(a) || (a.sort ?? 0) - (b.sort ?? 0);
/** Scrolls a list of so many heroes, two in a row, to one of them. */
export function seeHero(scroller: Scroller, at: number, count: number): void {
  scroller.scrollV = Math.max(0, Math.min(ROW * Math.floor(at / 2), ROW * Math.ceil(count / 2) - 435));
}
