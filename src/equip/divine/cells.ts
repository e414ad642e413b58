import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import type { ShenbingRow } from '../../util/conditions/growth';
import { Html } from '../../util/Html';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { type PartRecord, weaponIcon } from './pieces';

/** A weapon in a list. */
export interface WeaponRecord {
  config: ShenbingRow;
  showHinter: boolean;
  /** It is deployed. */
  zhanBol: boolean;
}

const WEAPON = { w: 77, h: 76 };

const SBItemSkin = skin('SBItemSkin', {
  frame: 'row',
  ...WEAPON,
  parts: {
    bit_icon: { at: [14, 9], w: 49, h: 49 },
    img_chuzhan: { at: [17, 56], source: 'ui:tag', w: 44, h: 17, touch: false },
    txt_chuzhan: { at: [17, 56], w: 44, h: 17, align: 'center', valign: 'middle', size: 12, color: '#FFF0C4', stroke: 1, text: '出战' },
    bit_select: { source: 'ui:select', ...WEAPON, visible: false, touch: false },
    bit_hint: { at: [WEAPON.w - 13, 1], source: 'h_hint', w: 12, h: 12 },
  },
});

/** A divine weapon: in colour while it is deployed. */
export class LilianSBItem extends withSkin(ItemRenderer<WeaponRecord>, SBItemSkin) {
  protected override dataChanged(): void {
    const { config, showHinter = false, zhanBol = false } = this.data ?? {};
    this.bit_icon.source = config ? weaponIcon(config.id) : null;
    this.bit_hint.visible = showHinter;
    this.img_chuzhan.visible = this.txt_chuzhan.visible = zhanBol;
    this.doZhan(zhanBol);
  }
  protected override selectedChanged(): void {
    this.doSelect(this.selected);
  }
  doSelect(on: boolean): void {
    this.bit_select.visible = on;
  }
  doZhan(on: boolean): void {
    this.bit_icon.filter = on ? null : 'grey';
  }
}

const PART = { w: 92, h: 98 };
const CELL = { at: [16, 0], w: 60, h: 60 } as const;

const SBEquipItemSkin = skin('SBEquipItemSkin', {
  ...PART,
  parts: {
    bit_ground: CELL,
    item: { kind: 'item', at: CELL.at },
    selectGp: { kind: 'group', ...CELL, touch: false, visible: false },
    img_select: { in: 'selectGp', source: 'ui:select', w: 60, h: 60, touch: false },
    tipGp: { kind: 'group', ...CELL, touch: false, visible: false },
    bit_other: { in: 'tipGp', at: [2, 2], w: 24, h: 24 },
    txt_other: { in: 'tipGp', at: [-10, 42], w: 80, align: 'center', size: 12, stroke: 1.5, color: '#62E06A' },
    img_words: { at: [6, 61], source: 'ui:inset', w: PART.w - 12, h: 21, touch: false },
    txt_name: { at: [0, 61], w: PART.w, align: 'center', size: 14, stroke: 1.5 },
    txt_desc: { at: [0, 80], w: PART.w, align: 'center', size: 13, stroke: 1, color: '#9AA7A3' },
    bit_hint: { at: [66, -3], source: 'h_hint', w: 12, h: 12, touch: false },
  },
});

const BEST = 31;
const GREEN = 0x00ff00;
const WHITE = 0xffffff;
/** Longer levels are written smaller. */
const SHORT = 3;
const LIGHT = 'thorEquip/thorTable';

/** A slot of a divine weapon: the piece in it, or what would fit. */
export class SBEquipItem extends withSkin(ItemRenderer<PartRecord>, SBEquipItemSkin) {
  protected override createChildren(): void {
    if (!NameMovieClipResManager.Instance.hasFile(LIGHT)) return;
    const light = Object.assign(this.selectGp.addChild(new NameMovieClip()), { x: -57, y: -60, scale: 0.8, additive: true });
    NameMovieClipResManager.Instance.getMcByRes(LIGHT, light);
    light.play(-1);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { pos, bean, beanCopy, desc, showHinter } = data;
    const row = bean?.config ?? beanCopy;
    const quality = row?.[Item.quality] ?? 0;
    this.bit_ground.source = `sb_${pos}`;
    this.bit_hint.visible = showHinter;
    this.item.data = row && { ...bean, itemId: row[Item.id], config: row, notip: true, showGray: !bean };
    this.item.alpha = bean ? 1 : 0.5;
    this.item.touchChildren = !!bean;
    this.txt_name.text = row ? gd.shenbing.getSBName(pos, row[Item.step] ?? 0) : '';
    this.txt_name.color = !bean ? WHITE : quality === BEST ? GREEN : Html.getItemColor(quality);
    this.txt_desc.html = bean ? '' : desc;
    this.img_words.visible = !!row;
    this.img_words.height = bean || !desc ? 21 : 40;
    this.showLevel(data);
    this.showOther(data);
  }
  protected override selectedChanged(): void {
    this.selectGp.visible = this.selected;
  }

  private showLevel({ bean, showLv }: PartRecord): void {
    const level = bean ? (showLv ?? bean.lv) : 0;
    const text = level > 0 ? `+${level}` : '';
    this.item.text('starLv', text, 4, 43, '#62E06A', text.length > SHORT ? 11 : 13);
  }

  /** A piece like this one is in use already: a deployed weapon before this one has it. */
  private showOther({ sbid, pos, bean, beanCopy }: PartRecord): void {
    const other = !bean && beanCopy ? gd.shenbing.getWearHighEquip(sbid, beanCopy[Item.slot] ?? pos, beanCopy[Item.step] ?? 0) : 0;
    this.tipGp.visible = other > 0;
    if (!other) return;
    this.bit_other.source = weaponIcon(other);
    this.txt_other.text = `${cm.shenbing[other]?.group ?? ''}穿戴中`;
  }
}
