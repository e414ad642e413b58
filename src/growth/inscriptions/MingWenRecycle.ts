import type { BagData } from '../../bag/BagData';
import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { PopCommon } from '../../ui/PopCommon';
import { tabbedParts } from '../../ui/tabbedParts';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { SPECIAL } from './MingWenData';
import { INSCRIPTION } from './rows';

type Inscription = BagData['MingwenList'][number];

const money = { w: 26, h: 26 } as const;
const amount = { w: 84, h: 26, valign: 'middle', style: 'strong' } as const;

const MingWenRecycleSkin = skin('MingWenRecycleSkin', {
  frame: 'tabbed',
  title: '铭文回收',
  w: 548,
  h: 490,
  parts: {
    ...tabbedParts({ left: 15, right: 59, top: 58, bottom: 12 }),
    list: {
      kind: 'list',
      in: 'group_page',
      at: [0, 4],
      w: 474,
      h: 272,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 7, gap: 8, columnWidth: 60, rowHeight: 60 }),
    },
    lab_empty: { in: 'group_page', at: [0, 120], w: 474, align: 'center', style: 'dim', text: '勾选品质，或点背包里的铭文' },
    cbox0: { kind: 'check', in: 'group_page', at: [0, 298], text: '铭文残片' },
    cbox1: { kind: 'check', in: 'group_page', at: [120, 298], text: '二品铭文' },
    cbox2: { kind: 'check', in: 'group_page', at: [240, 298], text: '三品铭文' },
    btn0: { kind: 'button', in: 'group_page', at: [374, 292], text: '选 择', look: 'quiet', w: 100, h: 36 },
    img_rule: { in: 'group_page', at: [0, 356], source: 'ui:rule', w: 474, h: 2 },
    itemGro: { kind: 'group', in: 'group_page', at: [0, 380], w: 330, h: 28 },
    lab_return: { in: 'itemGro', w: 60, h: 26, valign: 'middle', style: 'dim', text: '可获得' },
    img_icon: { in: 'itemGro', at: [56, 0], ...money },
    txt_num: { in: 'itemGro', at: [86, 0], ...amount },
    getGro: { kind: 'group', in: 'itemGro', at: [180, 0] },
    img_icon0: { in: 'getGro', ...money },
    txt_num0: { in: 'getGro', at: [30, 0], ...amount },
    btn1: { kind: 'button', in: 'group_page', at: [334, 370], text: '回 收', look: 'main', w: 140 },
  },
});

const INSCRIPTIONS = 2;

/** Recycles inscriptions: the player ticks qualities, or taps single ones in the bag beside it. */
export class MingWenRecycle extends withSkin(PopCommon, MingWenRecycleSkin) {
  private ticked: readonly boolean[] = [];

  protected override myCreated(): void {
    super.myCreated();
    this.list.selectable = false;
    this.listen(this.list, 'itemTap', ({ item }) => gd.mingwen.recycleOut(item));
    this.addAutoEventListener(() => this.choose(true), this.btn0);
    this.addAutoEventListener(() => {
      const lids = gd.mingwen.toRecycle().map(({ lid }) => lid);
      if (lids.length > 0) BagModel.ins().send7(lids, INSCRIPTIONS);
    }, this.btn1);

    this.hear(gd.mingwen, {
      recycling: (data: unknown) => {
        if (data) this.showChosen();
      },
    });
    this.hear(gd.bag, { inscriptions: () => this.choose() });
  }
  override refr(): void {
    super.refr();
    this.choose(true);
  }

  private isWanted({ mingWenId }: Inscription): boolean {
    const [special, second, third] = this.ticked;
    if (mingWenId === SPECIAL) return !!special;
    const quality = cm.item[mingWenId]?.[Item.useType] === INSCRIPTION ? cm.mingwen[mingWenId]?.quality : undefined;
    return (quality === 2 && !!second) || (quality === 3 && !!third);
  }
  /** Chooses by the qualities that were ticked when the player last asked for it. */
  private choose(anew = false): void {
    if (anew) this.ticked = [this.cbox0, this.cbox1, this.cbox2].map(({ selected }) => selected);
    const wanted = gd.bag.MingwenList.filter(entry => this.isWanted(entry));
    gd.mingwen.recycleAll(wanted, anew);
    this.showChosen();
  }

  private showChosen(): void {
    const chosen = gd.mingwen.toRecycle();
    const returned: Record<number, number> = {};
    for (const { mingWenId } of chosen) {
      const [coin, value = 0] = splitNum(cm.item[mingWenId]?.[Item.recycle]);
      if (coin) returned[coin] = (returned[coin] ?? 0) + value;
    }
    this.list.data = chosen.map(({ lid, mingWenId }): CellRecord => ({ ...cellRecord(mingWenId), lid, notip: true }));
    this.lab_empty.visible = chosen.length === 0;
    const [first, ...others] = Object.entries(returned);
    const last = others.at(-1);
    this.itemGro.visible = !!first;
    this.getGro.visible = !!last;
    this.img_icon.source = first ? CommonUtils.getMoneyIcon(Number(first[0])) : null;
    this.txt_num.text = first ? Html.numToWan(first[1]) : '';
    this.img_icon0.source = last ? CommonUtils.getMoneyIcon(Number(last[0])) : null;
    this.txt_num0.text = last ? Html.numToWan(last[1]) : '';
  }

  /** The bag drops its marks. */
  protected override closed(): void {
    super.closed();
    gd.mingwen.recycled.clear();
    gd.bag.inscriptionsChanged();
  }
}
