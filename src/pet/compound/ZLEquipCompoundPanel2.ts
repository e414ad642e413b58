import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { Touch } from '../../engine/events';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { PAGE } from '../../ui/growthSlots';
import { tellOnTap } from '../../ui/tellOnTap';
import { getAttr } from '../../util/common/attrText';
import { Html } from '../../util/Html';
import type { FormFace } from '../forms/FormCard';
import { formSlots } from '../forms/formSlots';
import { CompoundPage, compoundParts, type Series } from './CompoundPage';

declare module '../../config/rows' {
  interface ZhanlingtwoRow {
    icon?: Cell;
    name?: string;
  }
}

const ZLEquipCompoundPanelSkin2 = skin('ZLEquipCompoundPanelSkin2', {
  ...PAGE,
  parts: {
    ...compoundParts,
    img_stage: { ...formSlots.stage, source: 'ui:stage.camp' },
    img_form: { at: [115, 96], w: 120, h: 120, touch: false },
    img_line: formSlots.line,
    img_suit: { source: 'ui:icon:gem-necklace:FFE066', at: [376, 304], w: 48, h: 48 },
    lab_suit: { ...formSlots.words, at: [434, 300], w: 158 },
  },
});

const SLOTS = [3101, 3102, 3103, 3104];
const ARC = [
  [20, 236],
  [104, 296],
  [186, 296],
  [270, 236],
] as const;
const ITEM_ICONS = 8;
const SPIRIT = 0;
const MOST_STEPS = 20;
const GREY = 0xb2b2b2;
const Color = { heading: 0x51e8ff, reached: 0xffe400 } as const;
const trimmed = (text = ''): string => text.replace(/(\n|<br>)$/, '');

/** The ornaments of the war spirit and of its forms, and what four of them do together. */
export class ZLEquipCompoundPanel2 extends withSkin(CompoundPage, ZLEquipCompoundPanelSkin2) {
  protected override readonly places = places(ARC);
  private effect!: ShownEffect;

  protected override myCreated(): void {
    super.myCreated();
    this.effect = new ShownEffect(this.grp_model, 175, 230);
    this.img_suit.touchEnabled = true;
    this.addAutoEventListener((touch: Touch) => tellOnTap(touch, this.suitWords()), this.img_suit);
  }
  protected override get series(): Series {
    return {
      recipes: gd.zhanling.upgrade1,
      slots: SLOTS,
      table: gd.player.zhSSD1,
      makesFirst: false,
      isOwned: form => form === SPIRIT || form in gd.zhanling.huanhuaDic,
      hint: (form, place, slot) => gd.angler.checkZLCompoundBySubtype2(form, place, slot),
      owners: listed,
    };
  }
  protected override showOwner({ id, name, icon }: FormFace): void {
    const { huanhuaDic, zlLevel2 } = gd.zhanling;
    const effect = id === SPIRIT ? cm.zhanlingtwo[zlLevel2]?.model : cm.zhanlinghuanhua[id]?.[huanhuaDic[id] ?? 0]?.effect;
    this.txt_level.text = name;
    this.img_form.source = icon;
    this.img_form.visible = !this.effect.show(effect ?? 0);
  }

  protected override showPiece(): void {
    super.showPiece();
    const { row, next, count } = this.suit;
    this.img_suit.filter = row && count >= (row.param ?? 0) ? null : 'grey';
    const words = next?.txt1 && (count < SLOTS.length ? row?.txt1 : next.txt1);
    this.lab_suit.html = words ? Html.str(trimmed(words), GREY) : '';
  }
  /** All four count by the lowest of them. */
  private get suit() {
    const worn = SLOTS.map((_, place) => gd.player.equipInfo[this.slotAt(place)]?.itemId).filter(Boolean);
    const lowest = Math.min(MOST_STEPS, ...worn.map(itemId => cm.item[itemId!]?.[Item.step] ?? MOST_STEPS));
    const tier = worn.length < SLOTS.length ? 1 : lowest;
    return { row: cm.zhanlingSuit1[tier]?.[tier], next: cm.zhanlingSuit1[tier + 1]?.[tier + 1], count: worn.length };
  }
  private suitWords(): string {
    const { row, count } = this.suit;
    if (!row) return '';
    const color = count >= (row.param ?? 0) ? Color.reached : GREY;
    return [Html.str(`${row.param}件套`, Color.heading), getAttr(row.attribute1, true, color, color)].filter(Boolean).join('\n');
  }
}

const picture = (icon: Cell): string => (icon ? ResUrl.url(String(icon), ITEM_ICONS) : 'zl_icon');

function listed(): FormFace[] {
  const { huanhuaDic, zlLevel2 } = gd.zhanling;
  const { icon, name } = cm.zhanlingtwo[zlLevel2] ?? {};
  const forms = Object.keys(cm.zhanlinghuanhua).filter(type => type in huanhuaDic);
  const rows = forms.map(type => cm.zhanlinghuanhua[Number(type)]?.[huanhuaDic[Number(type)]!]).filter(row => row !== undefined);
  return [{ type: SPIRIT, icon, name: name || '战灵' }, ...rows].map(row => ({
    id: row.type,
    name: row.name,
    icon: picture(row.icon),
    isOwned: true,
    hint: gd.angler.checkZLCompoundByType2(row.type),
  }));
}
