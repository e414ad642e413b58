import { Item } from '../../config/item';
import { lists, named, setting, texts } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { Capability } from '../../core/Capability';
import { cm, tips } from '../../core/live';
import { present } from '../../core/present';
import { ResUrl } from '../../core/ResUrl';
import type { Touch } from '../../engine/events';
import type { CellClass } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { rowAt } from '../../ui/item/wornPieces';
import { SideTab, type SideTabRecord } from '../../ui/SideTab';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { range, ringParts, SlotWindow } from './SlotWindow';

/** A set of mind arts: its slots, and the suit that is shown while nothing is worn. */
interface MindSet extends SideTabRecord {
  slots: number[];
  suit: number;
}

/** The sets of mind arts: who sees them, their slots, and the suit (`equipsuit2`) that the window tells of before one is worn. */
const sets = setting(370007, lists(';', named('name&condition&first slot&last slot&suit', texts('&'))));
const openSets = (): MindSet[] =>
  sets()
    .filter(([, condition]) => Logic.checkCondition(condition))
    .map(([title = '', , first, last, suit]) => ({ title, slots: range(Number(first), Number(last)), suit: Number(suit) }));

const { parts: ring, ...size } = ringParts('secret-book', 8, { w: 0, h: 60 });
const STAGE = ring.img_stage;
const bottom = STAGE.at[1] + STAGE.h + 10;

const RoleXinFaPopSkin = skin('RoleXinFaPopSkin', {
  frame: 'dialog',
  title: '心法',
  ...size,
  parts: {
    ...ring,
    grp_eff: { at: [STAGE.at[0] + STAGE.w / 2, STAGE.at[1] + ring.list_equip.h / 2], touch: false },
    s1: { kind: 'scroller', at: [STAGE.at[0], bottom], w: STAGE.w - 64, h: 50, sideways: true },
    list_radio: { in: 's1', cell: SideTab as unknown as CellClass<MindSet>, layout: horizontal({ gap: 4 }) },
    buffIcon: { kind: 'image', at: [STAGE.at[0] + STAGE.w - 48, bottom + 1], w: 48, h: 48 },
  },
});

/** The mind arts, one set at a time, and what the set does when it is complete. */
export class RoleXinFaPop extends withSkin(SlotWindow, RoleXinFaPopSkin) {
  private effect: UISceneEffectAnimation | null = null;
  private effectId = 0;
  private suit = 0;

  constructor() {
    super({ slots: [] });
  }
  protected override get slots(): readonly number[] {
    return this.list_radio.selectedItem?.slots ?? [];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.list_radio, 'change', () => this.fill());
    this.buffIcon.touchEnabled = true;
    this.addAutoEventListener(this.showSuit, this.buffIcon);
  }

  override refr(): void {
    const sets = openSets();
    this.list_radio.data = sets;
    this.list_radio.selectedIndex = Math.max(0, this.list_radio.selectedIndex);
    this.s1.visible = sets.length > 1;
    super.refr();
  }

  protected override fill(): void {
    super.fill();
    const worn = present(this.slots.map(slot => rowAt(slot, this.wearer)));
    const lowest = worn.sort((a, b) => (a[Item.step] ?? 0) - (b[Item.step] ?? 0))[0];
    this.suit = splitNum(lowest?.[Item.suits])[0] || this.list_radio.selectedItem?.suit || 0;
    this.showEffect();
  }

  /** The effect of the suit is grey until enough of its pieces are worn. */
  private showEffect(): void {
    const row = cm.equipsuit2[this.suit];
    const family: number[] = [];
    CommonUtils.getRoundID(this.suit, family);
    const belongs = (slot: number) =>
      splitNum(rowAt(slot, this.wearer)?.[Item.suits])
        .slice(0, 2)
        .some(id => family.includes(id));
    this.grp_eff.filter = splitNum(row?.subType).filter(belongs).length === row?.num ? null : 'grey';
    const icon = cm.buff[Number(row?.buffid)]?.icon;
    this.buffIcon.source = icon ? ResUrl.url(String(icon), 9) : null;
    if (row?.effects === this.effectId) return;
    this.effectId = Number(row?.effects) || 0;
    this.effect?.die();
    this.effect = this.effectId ? new UISceneEffectAnimation() : null;
    this.effect?.init(this.grp_eff, this.effectId);
  }

  /** Tells of the pieces of the suit and what they do together. */
  private showSuit(touch: Touch): void {
    const row = cm.equipsuit2[this.suit];
    if (!row) return;
    const slots = splitNum(row.subType);
    const names = splitText(row.name);
    const worn = slots.map(slot => Boolean(rowAt(slot, this.wearer)));
    const count = worn.filter(Boolean).length;
    const isFull = count === slots.length;
    const pieces = slots.map((_, i) => Html.str(`${names[i] ?? ''}   `, worn[i] ? Html.New101 : Html.New111)).join('');
    const text = [
      Html.str('当前套装效果', Html.New105),
      pieces,
      Html.str(`(${count}/${slots.length})`, isFull ? Html.New101 : Html.New106) + Html.str(row.desc1 ?? '', Html.New105),
      Html.str(row.desc2 ?? '', isFull ? Html.New101 : Html.New111),
    ].join('\n');
    tips.showTips(8, text, undefined, touch.stageX, touch.stageY);
    if (Capability.mobileUI) touch.stop();
  }
}
