import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import type { UnionContributionRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { fitting } from '../../ui/fitHeight';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { expansion } from './UnionPopList';

declare module '../../config/rows' {
  interface UnionContributionRow {
    id: number;
    /** What a donation brings to the member, and to the guild. */
    contribution: number;
    gold: number;
  }
}

const WIDTH = 480;
const MANY = 10;

const RowSkin = skin('UnionDonateRenderSkin', {
  frame: 'row',
  w: WIDTH - 32,
  h: 88,
  parts: {
    item: { kind: 'item', cell: BagEquipRender48, at: [14, 20] },
    txt_name: { at: [76, 12], w: 170, size: 16, color: '#F4EAD3' },
    txt_gain: { at: [76, 36], w: 170, style: 'small', pitch: 21 },
    btn_one: { at: [258, 26], w: 84, h: 36, text: '捐献', look: 'next' },
    btn_many: { at: [352, 26], w: 84, h: 36, text: '捐十次' },
  },
});

/** A way to donate. */
class UnionDonateRender extends withSkin(ItemRenderer<UnionContributionRow>, RowSkin) {
  protected override createChildren(): void {
    this.btn_one.on('tap', () => this.donate(1));
    this.btn_many.on('tap', () => this.donate(Math.min(MANY, gd.union.leftItemDonateCount ?? 0)));
  }

  protected override dataChanged(): void {
    const row = this.data;
    const [[itemId, count] = [0, 0]] = splitCosts(row?.cost);
    this.item.data = cellRecord(itemId, count);
    this.txt_name.text = `${cm.item[itemId]?.[Item.name] ?? ''} × ${count}`;
    this.txt_gain.text = `个人贡献 +${row?.contribution}\n行会资金 +${row?.gold}`;
    this.btn_one.enabled = this.btn_many.enabled = !!gd.union.leftItemDonateCount;
  }

  private donate(times: number): void {
    const { data } = this;
    if (!data) return;
    const [[itemId, count] = [0, 0]] = splitCosts(data.cost);
    if (gd.bag.getCount(itemId, true) < count * times) ncm.err(`${cm.item[itemId]?.[Item.name]}不足`);
    else UnionModel.ins().send18(data.id, times);
  }
}

const DonateSkin = skin('UnionDonateNewSkin', {
  frame: 'dialog',
  title: '行会捐献',
  w: WIDTH,
  h: 496,
  parts: {
    txt_left: { bottom: 24, w: WIDTH, align: 'center', style: 'dim' },
    scro_list: { at: [16, 62], w: WIDTH - 32, h: 370 },
    list: { kind: 'list', in: 'scro_list', cell: UnionDonateRender, layout: vertical({ gap: 6 }) },
  },
});

/** Gives to the guild what it rises by. */
export class UnionDonateNew extends withSkin(PopUpBase, DonateSkin) {
  protected override myCreated(): void {
    this.hear(gd.union, this.refr);
    this.list.selectable = false;
    this.listen(this.list, 'drawn', fitting(this, this.scro_list));
    this.list.data = rowsOf(cm.unionContribution);
  }
  override refr(): void {
    this.list.redraw();
    this.txt_left.text = `今日还可捐献${gd.union.leftItemDonateCount ?? 0}次`;
  }
}

const ExpandSkin = skin('UnionDonateSkin', {
  frame: 'dialog',
  title: '行会扩建',
  w: 380,
  h: 220,
  parts: {
    txt_text: { at: [0, 72], w: 380, align: 'center', size: 16, color: '#F4EAD3' },
    btn_expand: { horizontalCenter: 0, bottom: 20, w: 150, text: '扩建', look: 'main' },
  },
});

/** Makes room for more members. */
export class UnionDonate extends withSkin(PopUpBase, ExpandSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      UnionModel.ins().send19();
      this.closeUI();
    }, this.btn_expand);
  }
  override refr(): void {
    const [more = '0', cost = ''] = expansion();
    this.txt_text.text = `成员上限增加${more}人`;
    if (cost) this.addUseConsumption(costLine(cost), 110, 106);
  }
}
