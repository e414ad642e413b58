import { entriesOf, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import type { Cover1Row } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { InsureequipModel } from '../../net/modules/InsureequipModel';
import { helpKey, offerHelp } from '../../ui/help';
import { EquipItemRender } from '../../ui/item/EquipItemRender';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { GlobelUtil } from '../../util/GlobelUtil';
import { Html } from '../../util/Html';
import { type Kind, KindCell } from '../forge/KindCell';
import { type LevelEntry, LevelRow } from '../levels/LevelRow';
import { wornPiece, wornRecord } from '../wornRecord';

declare module '../../config/rows' {
  interface Cover1Row {
    /** What the group is called, on its first row. */
    name?: string;
  }
}

const X = 216;
const W = 388;

const InsureSkin = skin('InsureSkin', {
  w: 604,
  h: 484,
  parts: {
    list_groups: { cell: KindCell, layout: horizontal({ gap: 6 }) },
    scro_list: { at: [0, 48], w: 204, h: 436 },
    list_pieces: { in: 'scro_list', cell: LevelRow, layout: vertical({ gap: 6 }) },
    img_stage: { at: [X, 48], source: 'ui:stage', w: W, h: 270, touch: false },
    btn_question: { ...helpKey, at: [X + W - 46, 52] },
    item: { kind: 'item', cell: EquipItemRender, at: [X + 134, 96] },
    txt_name: { kind: 'plaque', at: [X + 74, 229], w: 240, h: 30, size: 18, font: 'title' },
    img_words: { at: [X + 144, 262], source: 'ui:seal', w: 100, h: 44, visible: false, text: '已投保' },
    txt_what: { at: [X, 330], w: W, wrap: true, pitch: 22, style: 'dim', text: '投保后，装备在战败时不会掉落，每份保险生效一次。' },
    check_auto: { at: [X, 386], look: 'switch', text: '自动投保' },
    img_rule: { at: [X, 420], source: 'ui:rule', w: W, h: 2 },
    txt_cost: { at: [X, 446], w: 250, size: 15 },
    btn_insure: { at: [484, 432], look: 'main', text: '投 保', w: 120 },
  },
});

/** Before a piece is insured. Who ticks the box isn't asked again. */
const askToInsure = question<[count: number, money: string]>(105);
/** Before a piece is insured by itself from now on. */
const askToSwitchOn = question<[what: string]>(219);
const HELP = 1343;

/** Insures worn pieces, once or again and again. */
export class InsurePanel extends withSkin(UIBase, InsureSkin) {
  private group = 1;

  protected override myCreated(): void {
    this.item.scale = 2;
    (this.item as EquipItemRender).TPShowTipsFlag = true;
    const groups = entriesOf(cm.cover1);
    this.list_groups.data = groups.map(([group, rows]): Kind => ({ type: Number(group), name: rowsOf(rows)[0]?.name ?? '' }));
    this.list_groups.selectedIndex = 0;
    for (const cell of this.list_groups.cells) this.updateHint(cell, gd.angler.checkInsureHintByGrp((cell.data as Kind).type));
    this.listen(this.list_groups, 'change', group => {
      this.group = group.type;
      this.refr();
    });
    this.listen(this.list_pieces, 'change', () => this.showPiece());
    this.listen(this.check_auto, 'change', () => this.switchAuto());
    this.addAutoEventListener(this.insure, this.btn_insure);
    offerHelp(this, this.btn_question, HELP);

    this.hear(gd.insure, { levels: this.showPieces });
    this.hear(gd.bag, { items: this.showPieces });
  }

  private get slot(): number {
    return this.list_pieces.selectedItem?.slot ?? 0;
  }
  private costOf(slot: number): readonly [itemId: number, count: number] | undefined {
    const row: Cover1Row | undefined = cm.cover1?.[this.group]?.[slot];
    return splitCosts(row?.cost)[0];
  }
  private canPay(slot: number): boolean {
    const cost = this.costOf(slot);
    return !!cost && gd.bag.getCount(cost[0]) >= cost[1];
  }

  /** The pieces of another group, from the first one on. */
  override refr(): void {
    this.list_pieces.selectedIndex = 0;
    this.scro_list.scrollV = 0;
    this.showPieces();
  }
  /** Lists the pieces anew; the player stays where he is. */
  private showPieces(): void {
    const index = Math.max(0, this.list_pieces.selectedIndex);
    const slots = Object.keys(cm.cover1?.[this.group] ?? {}).map(Number);
    this.list_pieces.data = slots
      .filter(slot => wornPiece(slot))
      .map((slot): LevelEntry => {
        const isInsured = slot in gd.insure.insureSubType;
        const caption = isInsured ? '已投保' : GlobelUtil.getNameBySubtype(slot);
        return { key: slot, slot, level: 0, name: '', caption, canRise: !isInsured && this.canPay(slot) };
      });
    this.list_pieces.selectedIndex = Math.min(index, this.list_pieces.data.length - 1);
    this.showPiece();
  }

  private showPiece(): void {
    const { slot } = this;
    const record = slot ? wornRecord(slot) : undefined;
    const isInsured = slot in gd.insure.insureSubType;
    const cost = this.costOf(slot);
    this.item.data = record;
    this.txt_name.color = Html.getItemColor(record?.config?.[Item.quality] ?? 0);
    this.txt_name.text = record?.config?.[Item.name] ?? '此类没有穿戴装备';
    this.img_words.visible = isInsured;
    this.btn_insure.visible = this.check_auto.visible = !!slot;
    this.btn_insure.enabled = !isInsured;
    this.btn_insure.label = isInsured ? '已投保' : '投 保';
    this.check_auto.selected = slot in gd.insure.insureSubTypeAuto;
    this.updateHint(this.btn_insure, slot && !isInsured && this.canPay(slot));
    this.txt_cost.text = '';
    if (cost && !isInsured)
      CommonUtils.showCostInfo0(cm.item[cost[0]]?.[Item.name] ?? '', gd.bag.getCount(cost[0]), cost[1], this.txt_cost);
  }

  private insure(): void {
    const { slot } = this;
    const cost = this.costOf(slot);
    if (!slot) return ncm.err('暂无装备');
    if (!cost) return;
    const send = () => InsureequipModel.ins().send5(slot);
    if (!gd.insure.tips) return send();
    askToInsure.untilTicked(() => (gd.insure.tips = false), send, cost[1], cm.item[cost[0]]?.[Item.name] ?? '');
  }

  /** The switch follows the zone's answer; only switching on is asked about. */
  private switchAuto(): void {
    const { slot } = this;
    const wasOn = slot in gd.insure.insureSubTypeAuto;
    this.check_auto.selected = wasOn;
    const send = () => InsureequipModel.ins().send7(slot);
    if (wasOn) send();
    else askToSwitchOn(send, '自动投保');
  }
}
