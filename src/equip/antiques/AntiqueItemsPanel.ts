import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Label } from '../../engine/Label';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { AntiqueItemModel } from '../../net/modules/AntiqueItemModel';
import { BagModel } from '../../net/modules/BagModel';
import { DoubleTap, TIP } from '../../ui/DoubleTap';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { uilayout } from '../../util/uilayout';
import { betterCell } from '../betterCell';

/** A position for antiques, and its place in the catalogue. */
export interface CurioRow {
  id: number;
  condition?: Cell;
  /** The antique that stands for it. */
  showCurio: number;
}

declare module '../../config/cm' {
  interface Cm {
    curio: Table<CurioRow>;
  }
}

export const ANTIQUES = 1200;
/** Lists whose taps the page handles. */
const FROM_ANTIQUES = 50;
const POSITIONS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

interface PositionRecord extends CellRecord {
  condition?: Cell;
}

/** A position: locked with what opens it, free, or with its antique. */
class AntiqueBagEquipRender extends BagEquipRender {
  private readonly need = new Label({ size: 12, color: '#F4EAD3', stroke: 1, align: 'center' });

  protected override createChildren(): void {
    super.createChildren();
    this.need.setPosition(-14, 62).setSize(88, 16);
    this.mainGroup.addChild(this.need);
  }
  protected override dataChanged(): void {
    super.dataChanged();
    const { condition } = (this.data ?? {}) as PositionRecord;
    const isOpen = Logic.checkCondition(condition);
    this.bgImg.source = 'sz_grid_bg';
    this.need.text = isOpen ? '' : Logic.getConditionShow(String(condition));
    this.mark('lock', isOpen ? null : 'antique_lock', 18, 16, 24, 28);
  }
}

const BagCell = betterCell(({ itemId = 0 }) => CommonUtils.compareAntiqueRank(itemId));

const X = 424;

const AntiqueItemsSkin = skin('AntiqueItemsPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    img_stage: { source: 'ui:stage', w: 412, h: 412, touch: false },
    list_positions: { at: [8, 18], cell: AntiqueBagEquipRender, layout: uilayout.AntiqueLayout() },
    txt_bag: { at: [X, 4], style: 'heading', text: '古董背包' },
    txt_how: { at: [X + 92, 8], style: 'small', text: '双击佩戴或取下' },
    img_bag: { at: [X, 34], source: 'ui:inset', w: 320, h: 378 },
    list_bag: { at: [X + 12, 46], w: 300, h: 356, scroll: 'down', cell: BagCell, layout: tile({ columns: 4, gap: 18, rowGap: 10 }) },
    img_rule: { at: [0, 422], source: 'ui:rule', w: 744, h: 2 },
    btn_attr: { at: [0, 438], look: 'quiet', text: '总属性', w: 110, h: 36 },
    btn_sort: { at: [X + 70, 438], look: 'quiet', text: '整理', w: 110, h: 36 },
    btn_recycle: { at: [624, 434], look: 'main', text: '回 收', w: 120 },
  },
});

const RECYCLE = 4;
const positionOf = ({ config }: CellRecord): number => Number(config?.[Item.useParam]) || 0;
const gradeOf = (itemId: number): number => cm.item[itemId]?.[Item.step] ?? 0;

/** Antiques: worn on ten positions, kept in a bag of their own. */
export class AntiqueItemsPanel extends withSkin(UIBase, AntiqueItemsSkin) {
  private readonly taps = new DoubleTap(this);
  private readonly total = new TextPanel(280, 250);

  protected override myCreated(): void {
    this.addChild(this.total).setPosition(66, 80);
    this.list_positions.selectable = this.list_bag.selectable = false;
    for (const list of [this.list_positions, this.list_bag])
      this.listen(list, 'itemTap', ({ item, cell }) => this.tapAntique(item, cell, list === this.list_bag));
    this.addAutoEventListener(this.showTotal, this.btn_attr);
    this.addAutoEventListener(() => BagModel.ins().send86(ANTIQUES), this.btn_sort);
    this.addAutoEventListener(() => {
      const worse = this.worse();
      if (worse.length > 0) BagModel.ins().send7(worse, RECYCLE);
    }, this.btn_recycle);

    this.hear(gd.antique, {
      worn: () => {
        this.showPositions();
        this.showBag();
      },
    });
    this.hear(gd.bag, { special: this.showBag });
  }
  override refr(): void {
    this.showPositions();
    this.showBag();
  }

  private showPositions(): void {
    this.list_positions.data = POSITIONS.map((at): PositionRecord => {
      const itemId = gd.antique.equipInfo[at];
      return { condition: cm.curio[at]?.condition, from: FROM_ANTIQUES, ...(itemId && { itemId, config: cm.item[itemId] }) };
    });
  }
  private showBag(): void {
    this.list_bag.data = Array.from({ length: gd.bag.SpecMaxCnt[ANTIQUES] ?? 0 }, (_, at): CellRecord => {
      const entry = gd.bag.SpecBagList[ANTIQUES]?.[at];
      if (!entry) return { isNull: true, showgird: true };
      const { itemId, count, lid } = entry;
      return { itemId, count, lid, config: cm.item[itemId], gridIndex: at, from: FROM_ANTIQUES };
    });
    this.updateHint(this.btn_recycle, this.worse().length > 0);
  }

  /** Antiques of the bag that are no better than what is worn on their position. */
  private worse(): Long[] {
    return rowsOf(gd.bag.SpecBagDic[ANTIQUES]).flatMap(({ itemId, lid }) => {
      const worn = gd.antique.equipInfo[positionOf({ config: cm.item[itemId] })];
      return worn && gradeOf(worn) >= gradeOf(itemId) ? [lid] : [];
    });
  }

  private tapAntique(record: CellRecord, cell: DisplayObject, isInBag: boolean): void {
    const { lid } = record;
    const at = positionOf(record);
    const act = () => {
      if (at && isInBag && lid) AntiqueItemModel.ins().send2(at, lid);
      else if (at) AntiqueItemModel.ins().send3(at);
    };
    this.taps.piece(record, cell, act, TIP.item, null);
  }

  private showTotal(): void {
    const worn = Object.values(gd.antique.equipInfo).map(itemId => cm.item[itemId]);
    const gains = CommonUtils.getNewAttr(worn.map(row => row?.[Item.attributes]));
    const shares = CommonUtils.getNewAttr(worn.map(row => row?.[Item.percentages]));
    const lines = [
      CommonUtils.attrText(gains, { nameColor: ink.plain, valueColor: ink.good }),
      ...CommonUtils.getpreceAttr(shares).map(({ name, attribute }) => name + attribute),
    ];
    this.total.show('古董总属性', lines.filter(Boolean).join('\n') || '尚未佩戴古董');
  }
}
