import { Item } from '../../config/item';
import { lists, named, setting, texts } from '../../config/setting';
import { cm, gd, ncm } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import { places, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { GossipModel } from '../../net/modules/GossipModel';
import { DoubleTap, IN_BAG, TIP } from '../../ui/DoubleTap';
import { chosenIn, costLine } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import type { CellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { trigramResolving } from '../doors';
import { BaGuaPos, type PositionRecord, TrigramCell } from './BaGuaPos';
import { type BaguaPiece, type BaguaPosition, POSITIONS } from './GossipData';

const RADIUS = 118;
const ring = POSITIONS.map((_, i) => {
  const turn = (i / POSITIONS.length) * 2 * Math.PI - Math.PI / 2;
  return [Math.round(134 + RADIUS * Math.cos(turn)), Math.round(150 + RADIUS * Math.sin(turn) * 1.12)] as const;
});
const X = 340;
const chosen = chosenIn(14, 16, 236, 380);

const BaGuaSkin = skin('BaGuaPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 328, h: 404, touch: false },
    img_sign: { at: [119, 135], source: 'ui:icon:yin-yang:F4EAD3', w: 90, h: 90, touch: false },
    btn_question: { ...helpKey, at: [284, 4] },
    list_positions: { cell: BaGuaPos, layout: places(ring) },
    img_side: { at: [X, 0], source: 'ui:inset', w: 264, h: 404 },
    grp_bag: { at: [X, 0], w: 264, h: 404 },
    txt_bag: { in: 'grp_bag', at: [14, 10], style: 'heading', text: '八卦背包' },
    txt_how: { in: 'grp_bag', at: [112, 14], style: 'small', text: '双击穿戴或取下' },
    list_bag: {
      in: 'grp_bag',
      at: [10, 42],
      w: 244,
      h: 352,
      scroll: 'down',
      cell: TrigramCell,
      layout: tile({ columns: 4, gap: 1, rowGap: 4 }),
    },
    grp_up: { at: [X, 0], w: 264, h: 404, visible: false },
    item: { ...chosen.item, in: 'grp_up' },
    txt_name: { ...chosen.name, in: 'grp_up' },
    txt_now: { ...chosen.heading, in: 'grp_up' },
    txt_next: { ...chosen.note, in: 'grp_up' },
    txt_cur: { ...chosen.rows, in: 'grp_up' },
    img_rule: { at: [0, 414], source: 'ui:rule', w: 604, h: 2 },
    btn_resolve: { at: [X, 436], look: 'quiet', text: '分解', w: 110, h: 36 },
    btn_bag: { at: [X, 436], look: 'quiet', text: '背包', w: 110, h: 36, visible: false },
    btn_up: { at: [484, 432], look: 'main', text: '升 级', w: 120 },
  },
});

/** What a closed position of the trigrams says that it needs. The zone opens it. */
const needs = setting(210021, lists('|', named('position#condition', texts())));
const CALM = 46;
const GAIN = 50;

/** The eight trigrams: pieces are worn from their bag; in the second view worn ones rise. */
export class BaGuaPanel extends withSkin(UIBase, BaGuaSkin) {
  private readonly taps = new DoubleTap(this);
  private needs: Record<number, string> = {};
  private isRaising = false;

  protected override myCreated(): void {
    this.item.scale = 1.5;
    this.txt_cur.note = this.txt_next;
    this.list_positions.selectable = this.list_bag.selectable = false;
    this.listen(this.list_positions, 'itemTap', ({ item, cell }) => this.tapPosition(item as PositionRecord, cell));
    this.listen(this.list_bag, 'itemTap', ({ item, cell }) => this.tapPiece(item, cell));
    this.addAutoEventListener(() => (this.isRaising ? this.raise() : this.openView(true)), this.btn_up);
    this.addAutoEventListener(() => this.openView(false), this.btn_bag);
    this.addAutoEventListener(() => trigramResolving.open(), this.btn_resolve);
    offerHelp(this, this.btn_question, 50_019);

    this.hear(gd.gossip, {
      items: () => {
        this.showBag();
        this.showPositions();
      },
      worn: this.showPositions,
    });
    this.hear(gd.bag, { items: this.showPositions });
  }

  override refr(): void {
    this.needs = Object.fromEntries(needs().map(([at, condition]) => [at, Logic.getConditionShow(condition ?? '')]));
    this.openView(false);
  }

  /** Shows the bag, or the piece of a position with what raises it. */
  private openView(raising: boolean): void {
    this.isRaising = raising;
    (this.grp_bag as Group).visible = this.btn_resolve.visible = !raising;
    (this.grp_up as Group).visible = this.btn_bag.visible = raising;
    this.list_positions.selectedIndex = raising ? 0 : -1;
    this.showBag();
    this.showPositions();
  }

  private showPositions(): void {
    const { wearDic } = gd.gossip;
    this.list_positions.data = POSITIONS.map((at): PositionRecord => {
      const { itemId = 0, lid, intensifySize = 0, isLock = true } = wearDic[at] ?? {};
      const piece = itemId ? { itemId, lid, config: cm.item[itemId], baguaRank: intensifySize, hideGridEff: true } : {};
      return { ...piece, at, isLocked: isLock, need: this.needs[at] ?? '', notip: true };
    });
    this.updateHint(this.btn_bag, gd.gossip.checkWear());
    if (this.isRaising) this.showRising();
    else {
      this.btn_up.visible = true;
      this.btn_up.label = '强 化';
      this.addUseConsumption(null);
      this.updateHint(this.btn_up, gd.gossip.checkUp());
    }
  }

  private showBag(): void {
    const { itemList, maxItemGridCount } = gd.gossip;
    this.list_bag.data = Array.from({ length: maxItemGridCount }, (_, i): CellRecord => {
      const piece: BaguaPiece | undefined = itemList[i];
      if (!piece) return { isNull: true, showgird: true };
      const { itemId, lid, intensifySize } = piece;
      return { itemId, lid, config: cm.item[itemId], baguaRank: intensifySize, notip: true };
    });
  }

  private get position(): BaguaPosition | undefined {
    return gd.gossip.wearDic[this.list_positions.selectedIndex + 1];
  }
  private showRising(): void {
    const { itemId = 0, intensifySize: level = 0 } = this.position ?? {};
    const row = cm.item[itemId];
    const [now, next] = [cm.gossip[itemId]?.[level], cm.gossip[itemId]?.[level + 1]];
    const text = (gains: typeof now, color: number) => {
      const sum = CommonUtils.getNewAttr([gains?.attribute, row?.[Item.attributes]]);
      return CommonUtils.attrText(sum, { nameColor: ink.plain, valueColor: getCol(color) });
    };
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_name.text = row ? `${row[Item.name]}${level ? ` +${level}` : ''}` : '此位置没有装备';
    this.item.data = row ? { itemId, config: row, baguaRank: level, notip: true } : { isNull: true, showgird: true };
    this.txt_cur.tellStep(text(now, CALM), next && text(next, GAIN));
    this.txt_now.visible = this.txt_cur.visible = this.txt_next.visible = !!row;
    this.btn_up.label = '升 级';
    this.btn_up.visible = !!next;
    this.updateHint(this.btn_up, next && Logic.checkCostItems(next.cost));
    this.addUseConsumption(costLine(next?.cost, { priceOnly: true }), 0, 438);
  }

  private raise(): void {
    if (this.position?.itemId) GossipModel.ins().send5(this.position.lid);
  }

  private tapPosition(record: PositionRecord, cell: DisplayObject): void {
    if (this.isRaising) {
      this.list_positions.selectedIndex = record.at - 1;
      this.showRising();
    } else if (record.itemId) this.taps.piece(record, cell, () => GossipModel.ins().send4(record.at));
  }
  private tapPiece(record: CellRecord, cell: DisplayObject): void {
    if (!record.lid) return;
    const wear = () => {
      const at = gd.gossip.getNextPos();
      if (!at) ncm.err('暂无空余位置装备');
      else if (!gd.gossip.isCanWear(record.config?.[Item.slot] ?? 0)) ncm.err('已装备同类型，请先卸下');
      else GossipModel.ins().send3(at, record.lid!);
    };
    this.taps.piece(record, cell, wear, TIP.piece, IN_BAG);
  }
}
