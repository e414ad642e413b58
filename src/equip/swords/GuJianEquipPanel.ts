import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import type { List } from '../../engine/List';
import { horizontal, places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { chosenIn, SUBJECT } from '../../ui/growthSlots';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { gainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { lowestPiece } from '../awaken/AwakeRender';
import { demonExchange, demonStrengthening } from '../doors';
import { wornRecord } from '../wornRecord';
import { GuJianEquipRender, strengthOf } from './GuJianEquipRender';
import { FuWenPosRender, SWORD_SLOTS, socketsOf } from './sockets';

/** Ten slots on both sides of the figure, two below it. */
const SIDES = SWORD_SLOTS.slice(0, 10).map((_, i) => [i < 5 ? 0 : 270, (i % 5) * 74] as const);
const X = 376;
const chosen = chosenIn(X, 16, 214, 294);

const GuJianEquipSkin = skin('GuJianEquipSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage:far', w: 350, h: 404, touch: false },
    img_sword: { ...SUBJECT, source: 'ui:subject:ancient-sword:FFE066' },
    grp_eff: { w: 350, h: 404, touch: false },
    list_sides: { at: [10, 18], cell: GuJianEquipRender, layout: places(SIDES) },
    list_below: { at: [107, 314], cell: GuJianEquipRender, layout: horizontal({ gap: 16 }) },
    img_side: { at: [X - 14, 0], source: 'ui:inset', w: 242, h: 404 },
    item: { ...chosen.item, cell: EquipItemRender },
    txt_name: chosen.name,
    lab_gains: { ...chosen.heading, text: '属性' },
    txt_gains: chosen.rows,
    txt_sockets: { at: [X, 318], style: 'heading', text: '符石' },
    list_sockets: { at: [X, 348], cell: FuWenPosRender, layout: horizontal({ gap: 4 }) },
    txt_noSockets: { at: [X, 350], w: 214, style: 'dim', text: '这件装备没有符石孔' },
    txt_empty: { at: [X, 120], w: 214, align: 'center', wrap: true, pitch: 22, style: 'dim', text: '此处还没有魔装，可在背包中穿戴' },
    img_rule: { at: [0, 416], source: 'ui:rule', w: 604, h: 2 },
    btn_suit1: { at: [0, 436], look: 'quiet', text: '套装一', w: 100, h: 36 },
    btn_suit2: { at: [110, 436], look: 'quiet', text: '套装二', w: 100, h: 36 },
    btn_change: { at: [X - 14, 432], look: 'next', text: '更 换', w: 112 },
    btn_strengthen: { at: [484, 432], look: 'main', text: '强 化', w: 120 },
  },
});

const SUITS = [SWORD_SLOTS.slice(0, 6), SWORD_SLOTS.slice(6)];
const WOMAN = 58_140;
const MAN = 58_139;
/** Plays beside either. */
const BESIDE = 58_141;

/** The twelve demon pieces, and what the chosen one has. */
export class GuJianEquipPanel extends withSkin(UIBase, GuJianEquipSkin) {
  private slot = SWORD_SLOTS[0]!;
  private readonly suit = new TextPanel(346, 396);

  protected override myCreated(): void {
    this.item.scale = 1.5;
    this.addChild(this.suit).setPosition(2, 2);
    const figure = new ShownEffect(this.grp_eff as Group, 175, 200);
    new ShownEffect(this.grp_eff as Group, 175, 200).show(BESIDE);
    this.img_sword.visible = !figure.show(gd.player.sex === 1 ? MAN : WOMAN);
    for (const list of this.lists) this.listen(list, 'itemTap', ({ item }) => this.choose(item.index ?? 0));
    const open = (dialog: typeof demonExchange) => () => dialog.open(gd.player.equipInfo[this.slot]?.config);
    this.addAutoEventListener(open(demonStrengthening), this.btn_strengthen);
    this.addAutoEventListener(open(demonExchange), this.btn_change);
    for (const [i, button] of [this.btn_suit1, this.btn_suit2].entries()) this.addAutoEventListener(() => this.showSuit(i), button);

    this.hear(gd.forge, { strengthened: this.fill });
    this.hear(gd.player, { swords: this.fill });
    this.hear(gd.bag, { items: this.fill });
  }
  override refr(): void {
    for (const [i, button] of [this.btn_suit1, this.btn_suit2].entries())
      button.visible = SUITS[i]!.some(slot => gd.player.equipInfo[slot]?.itemId);
    this.fill();
  }

  private get lists(): readonly List<SlotRecord>[] {
    return [this.list_sides, this.list_below];
  }
  private fill(): void {
    const records = SWORD_SLOTS.map(slot => wornRecord(slot));
    this.list_sides.data = records.slice(0, SIDES.length);
    this.list_below.data = records.slice(SIDES.length);
    this.choose(this.slot);
  }

  private choose(slot: number): void {
    this.slot = slot;
    for (const list of this.lists) list.selectedIndex = list.data.items.findIndex(({ index }) => index === slot);
    const piece = gd.player.equipInfo[slot];
    const row = piece?.config;
    const { now, next } = strengthOf(slot);
    const sockets = socketsOf(slot);
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_name.text = row?.[Item.name];
    const gains = CommonUtils.getNewAttr([row?.[Item.attributes], now?.attribute]);
    this.item.data = wornRecord(slot);
    this.txt_gains.tell(row ? gainText({ attribute: gains, percentage: row[Item.percentages] }, true) : '', '');
    this.list_sockets.data = sockets;
    this.txt_empty.visible = !row;
    this.lab_gains.visible = this.txt_sockets.visible = this.btn_change.visible = this.btn_strengthen.visible = !!row;
    this.txt_noSockets.visible = !!row && sockets.length === 0;
    this.updateHint(this.btn_strengthen, row && gd.forge.checkArmQhUp(next));
    this.updateHint(this.btn_change, row && gd.player.hasBetterGuJian(row));
  }

  private showSuit(suit: number): void {
    const row = lowestPiece(SUITS[suit]!);
    if (row) this.suit.show('套装效果', CommonUtils.getSuitShow(splitNum(row[Item.suits])));
  }
}
