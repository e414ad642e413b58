import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { forgeHub } from '../../core/doors';
import { GameEvent } from '../../core/GameEventCenter';
import { cm, gd, ncm } from '../../core/live';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { AwakeModel } from '../../net/modules/AwakeModel';
import { BagModel } from '../../net/modules/BagModel';
import { EquipModel } from '../../net/modules/EquipModel';
import type { DragEventData } from '../../ui/DragManager';
import { ShownClip } from '../../ui/figures/ShownClip';
import { chosenIn, costLine } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { cellRecord } from '../../ui/item/CellRecord';
import { EquipItemRender } from '../../ui/item/EquipItemRender';
import { UIEffect } from '../../ui/marks';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { canTakePill, pillGains, pillLimit } from '../../util/pills';
import { wornRecord } from '../wornRecord';
import { AWAKENING, AwakeRender, awakeningRecord, lowestPiece } from './AwakeRender';

const SUITS = [
  [531, 532, 533, 534, 535, 536],
  [537, 538, 539, 540, 541, 542],
] as const;
const SLOTS = SUITS.flat();
/** Each suit is a block of two columns. */
const spots = SLOTS.map((_, i) => [(i % 2) * 68 + (i < 6 ? 0 : 240), (Math.floor(i / 2) % 3) * 76] as const);

const SIDE = 408;
const chosen = chosenIn(SIDE + 4, 16, 184, 380);
const quiet = { look: 'quiet', h: 36 } as const;
/** What lies over the slots. */
const OVER = { w: 368, h: 270 };

const RolepopAwakeSkin = skin('RolepopAwakeSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 392, h: 404, touch: false },
    img_soul: { at: [151, 112], source: 'ui:icon:dragon-orb:FFE066', w: 90, h: 90, touch: false },
    sceneEffGrp: { kind: 'group', w: 392, h: 404, touch: false },
    grp_tips: { ...helpKey, at: [350, 4] },
    list_slots: { at: [12, 48], cell: AwakeRender, layout: places(spots) },
    btn_suit1: { at: [32, 286], w: 96, text: '套装一', ...quiet },
    btn_suit2: { at: [272, 286], w: 96, text: '套装二', ...quiet },
    btn_attr: { at: [148, 286], w: 96, text: '龙魂属性', ...quiet },
    btn_up0: { at: [80, 348], w: 108, ...quiet },
    btn_up1: { at: [204, 348], w: 108, ...quiet },
    img_side: { at: [SIDE - 8, 0], source: 'ui:inset', w: 204, h: 404 },
    item: { ...chosen.item, cell: EquipItemRender },
    txt_name: chosen.name,
    txt_now: chosen.heading,
    txt_nextAttr: chosen.note,
    txt_curAttr: chosen.rows,
    img_rule: { at: [0, 416], source: 'ui:rule', w: 604, h: 2 },
    mainUse: { at: [0, 438] },
    btn_up: { at: [484, 432], look: 'main', text: '提升', w: 120 },
    grp_over: { at: [12, 70], ...OVER, visible: false },
    img_over: { in: 'grp_over', source: 'ui:tip.0', ...OVER },
    txt_over: { in: 'grp_over', at: [24, 18], style: 'heading' },
    btn_close: { in: 'grp_over', at: [322, 8], look: 'close' },
    up_item: { kind: 'item', in: 'grp_over', at: [24, 52] },
    up_lab_att: { kind: 'label', in: 'grp_over', at: [96, 54], w: 258, pitch: 23, size: 14, wrap: true },
    up_lab_max: { kind: 'label', in: 'grp_over', at: [24, 176], w: 200 },
    up_use: { kind: 'cost', in: 'grp_over', at: [24, 216] },
    up_btn_up: { kind: 'button', in: 'grp_over', at: [228, 208], look: 'main', text: '服用', w: 120 },
  },
});

const PILLS = [113, 114];
/** Attributes of the dragon soul, with their colours. */
const SPECIAL: readonly (readonly [id: number, color: number])[] = [
  [63, 0xffe400],
  [64, 0x00ffff],
  [65, 0x00ff00],
  [66, 0xff0000],
  [393, 0xff00ff],
];
const SOUL = '龙魂属性';
const NOTHING_WORN = '暂未穿戴装备';

/** Awakens the pieces of two suits. The page stays on the lowest one that can rise, so a held button raises them evenly. */
export class RolePop_awake extends withSkin(UIBase, RolepopAwakeSkin) {
  selectSubType = 0;
  private curItemId = 0;
  /** The open text tells of the dragon soul. */
  private showsSoul = false;
  private readonly text = new TextPanel(OVER.w, OVER.h);

  protected override myCreated(): void {
    this.grp_over.touchArea = true;
    this.item.scale = 1.5;
    this.txt_curAttr.note = this.txt_nextAttr;
    this.addChild(this.text).setPosition(12, 70);
    new ShownClip(this.sceneEffGrp, { x: -170, y: -100, scale: 1.5 }).show('long_hun_ani_bg');
    this.img_soul.visible = !new ShownClip(this.sceneEffGrp, { x: -95, y: -110, scale: 0.8 }).show('long_hun_ani');
    const raise = () => {
      const slot = this.wornSlot();
      if (slot !== undefined) AwakeModel.ins().send4(slot);
    };
    const answered = repeatWhileHeld(this, this.btn_up, { act: raise });
    this.listen(this.list_slots, 'itemTap', ({ item }) => this.select(item.index ?? 0));
    offerHelp(this, this.grp_tips, 393);
    this.addAutoEventListener(() => this.showText(SOUL, this.soulText()), this.btn_attr);
    this.addAutoEventListener(() => this.closeOver(), this.btn_close);
    this.addAutoEventListener(() => BagModel.ins().send73(this.curItemId, 1), this.up_btn_up);
    for (const [i, button] of [this.btn_up0, this.btn_up1].entries()) {
      button.label = cm.item[PILLS[i]!]?.[Item.name] ?? '丹药';
      this.addAutoEventListener(() => this.showPill(PILLS[i]!), button);
    }
    for (const [i, button] of [this.btn_suit1, this.btn_suit2].entries()) this.addAutoEventListener(() => this.showSuit(i), button);
    this.hearEvent(GameEvent.DRAG_END, this.takeOff);

    const changed = () => {
      this.fill();
      this.onceTold(() => this.fill());
      if (this.showsSoul) this.text.tell(SOUL, this.soulText());
      answered();
    };
    this.hear(gd.awake, { changed: changed });
    this.hear(gd.niepan, { changed: changed });
    this.hear(gd.bag, {
      pills: () => {
        if (this.grp_over.visible) this.showPill(this.curItemId);
        this.showPillHints();
      },
      items: () => {
        this.showPillHints();
        this.showLight();
      },
    });
    this.followBag(this.list_slots);
  }

  override refr(): void {
    this.closeOver();
    const [pill] = forgeHub.toldTo(this);
    if (pill) this.showPill(pill);
    this.fill();
    this.showPillHints();
    const isWorn = (suit: readonly number[]) => suit.some(slot => gd.player.equipInfo[slot]?.itemId);
    this.btn_suit1.visible = isWorn(SUITS[0]);
    this.btn_suit2.visible = isWorn(SUITS[1]);
  }

  /** A piece that is dragged out of the page is taken off. */
  private takeOff({ from, stopP, targetData }: DragEventData): void {
    if (!Capability.mobileUI) return;
    const slot = cm.item[targetData.id]?.[Item.slot];
    if (from === AWAKENING && slot && stopP && !this.contains(stopP.x, stopP.y)) EquipModel.ins().send3(slot);
  }

  /** Shows all slots and goes to the lowest that can rise. */
  private fill(): void {
    this.list_slots.data = SLOTS.map(slot => awakeningRecord(slot, this.heroType));
    const rising = SLOTS.filter(slot => gd.player.equipInfo[slot]?.itemId && gd.awake.checkQh(slot));
    const level = (slot: number) => gd.awake.awakeLevels[slot] ?? 0;
    this.select(rising.sort((a, b) => level(a) - level(b))[0] ?? this.selectSubType);
  }
  private select(slot: number): void {
    this.selectSubType = slot;
    this.list_slots.selectedIndex = SLOTS.indexOf(slot as (typeof SLOTS)[number]);
    this.showSlot();
  }
  private wornSlot(): number | undefined {
    if (gd.player.equipInfo[this.selectSubType]?.itemId) return this.selectSubType;
    ncm.err(NOTHING_WORN);
    return undefined;
  }

  private showSlot(): void {
    const worn = gd.player.equipInfo[this.selectSubType];
    const level = gd.awake.awakeLevels[this.selectSubType] ?? 0;
    const [now, next] = worn?.itemId ? [cm.awakeStrong[level], cm.awakeStrong[level + 1]] : [];
    const sum = (row: typeof now) => row && CommonUtils.getNewAttr([row.attribute, worn?.config?.[Item.attributes]]);
    const isLast = !!worn?.itemId && !next;
    const gains = CommonUtils.getUIShowAttr(sum(now), true);
    this.item.data = wornRecord(this.selectSubType);
    this.txt_name.color = Html.getItemColor(worn?.config?.[Item.quality] ?? 0);
    this.txt_name.text = worn?.itemId ? `${worn.config?.[Item.name]}${level ? ` +${level}` : ''}` : '';
    this.txt_now.visible = !!worn?.itemId;
    this.txt_curAttr.tellStep(gains, isLast ? undefined : CommonUtils.getUIShowAttr(sum(next), false), worn?.itemId ? {} : { none: '' });
    this.btn_up.label = isLast ? '已满级' : '提升';
    this.btn_up.enabled = !isLast;
    this.addUseConsumption(costLine(next?.cost, { priceOnly: true }), 0, 0, true, this.mainUse);
    this.showLight();
  }
  private showLight(): void {
    const isWorn = gd.player.equipInfo[this.selectSubType]?.itemId;
    const next = cm.awakeStrong[(gd.awake.awakeLevels[this.selectSubType] ?? 0) + 1];
    this.updateUIEff(this.btn_up, isWorn && next?.cost && gd.awake.checkQh(this.selectSubType) ? UIEffect.BUTTON_EFF_RED : null);
  }

  // What lies over the slots: one text, or a pill

  private showText(title: string, text: string): void {
    this.closeOver();
    this.showsSoul = title === SOUL;
    this.text.show(title, text);
  }
  private closeOver(): void {
    this.grp_over.visible = this.text.visible = false;
  }
  private soulText(): string {
    const line = ([id, color]: (typeof SPECIAL)[number]) =>
      Html.str(`${cm.attribute_score[id]?.description ?? ''}：${gd.player.attribute[id] ?? 0}`, color);
    return SPECIAL.filter(([id]) => cm.attribute_score[id])
      .map(line)
      .join('\n');
  }
  private showSuit(suit: number): void {
    const row = lowestPiece(SUITS[suit]!);
    if (row) this.showText('套装效果', CommonUtils.getSuitShow(splitNum(row[Item.suits])));
  }

  private showPill(pill: number): void {
    this.curItemId = pill;
    this.closeOver();
    this.grp_over.visible = true;
    this.txt_over.text = cm.item[pill]?.[Item.name];
    this.up_item.data = cellRecord(pill);
    this.up_lab_att.html = pillGains(pill);
    this.up_lab_max.html = pillLimit(pill);
    this.up_use.data = costLine(`${pill}#1`, { priceOnly: true });
    this.updateHint(this.up_btn_up, canTakePill(pill));
  }
  private showPillHints(): void {
    this.updateHint(this.btn_up0, canTakePill(PILLS[0]!));
    this.updateHint(this.btn_up1, canTakePill(PILLS[1]!));
  }
}
