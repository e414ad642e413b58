import { Item } from '../../config/item';
import { setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { HatchingModel } from '../../net/modules/HatchingModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { iconOf } from '../../ui/item/itemTip';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { moreEggs } from '../doors';
import { Countdown } from './Countdown';
import { minutesOf } from './LayEggsData';

/** The embryos that can be hatched. */
const embryos = setting(51001, {
  words: 'items with `;` between them',
  read: cell => splitNum(String(cell ?? '').replaceAll(';', '#')),
});

/** An embryo or a place, and the platform that it is about. */
interface OnPlatform {
  id: number;
  platform: number;
}

/** The button of a platform. */
class LayEggsBtnRender extends withSkin(
  ItemRenderer<number>,
  skin('LayEggsBtnSkin', {
    w: 96,
    h: 38,
    parts: {
      img_ground: { source: 'ui:row.off', w: 96, h: 38 },
      txt_name: { size: 16, font: 'title', align: 'center', at: [0, 9], w: 96 },
      img_hint: { source: 'ui:dot', at: [86, -2], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = `${(this.data ?? 0) + 1}号台`;
    this.img_hint.visible = !!gd.layeggs.allEggs[this.data ?? 0]?.reward.length;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(this.selected);
  }
}

/** An embryo that can be put onto the platform. */
export class LayEggsAddRender extends withSkin(
  ItemRenderer<OnPlatform>,
  skin('LayEggsAddRenderSkin', {
    frame: 'row',
    w: 340,
    h: 84,
    parts: {
      list_item: { at: [8, 18], cell: BagEquipRender48 },
      txt_name: { size: 15, at: [66, 8], w: 180 },
      txt_count: { size: 13, at: [66, 33], w: 180 },
      txt_time: { style: 'small', at: [66, 56], w: 180 },
      btn_add: { text: '放入', look: 'next', at: [252, 22], w: 78, h: 40 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_add.on('tap', () => this.data && HatchingModel.ins().send4(this.data.id, this.data.platform));
  }
  protected override dataChanged(): void {
    const { id } = this.data;
    const row = cm.item[id];
    const count = gd.bag.getCount(id, true);
    const minutes = minutesOf(id);
    this.list_item.data = [cellRecord(id)];
    this.txt_name.text = row?.[Item.name];
    this.txt_name.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_count.text = `数量：${count}`;
    this.txt_count.color = count > 0 ? ink.good : ink.bad;
    this.txt_time.text = `解封时间：${minutes >= 60 ? `${minutes / 60}小时` : `${minutes}分钟`}`;
  }
}

/** A place in the queue of the platform. */
export class LayEggsAdd2Render extends withSkin(
  ItemRenderer<OnPlatform>,
  skin('LayEggsAdd2RenderSkin', {
    w: 84,
    h: 112,
    parts: {
      img_ground: { source: 'ui:cell.0', at: [12, 0], w: 60, h: 60 },
      img_egg: { at: [20, 8], w: 44, h: 44 },
      txt_ing: { size: 12, color: '#F4C566', text: '解封中', align: 'center', at: [0, 62], w: 84 },
      txt_time: { size: 13, align: 'center', at: [0, 80], w: 84 },
      btn_out: { text: '取出', look: 'quiet', at: [12, 66], w: 60, h: 30 },
    },
  }),
) {
  private readonly countdown = new Countdown(this, left => {
    this.txt_time.text = DateUtil.getTimeStrHMS(left);
  });

  protected override createChildren(): void {
    this.btn_out.on('tap', () => this.data && HatchingModel.ins().send5(this.data.id, this.data.platform));
  }
  protected override dataChanged(): void {
    const { id: place, platform } = this.data ?? { id: 0, platform: 0 };
    const row = cm.item[gd.layeggs.allEggs[platform]?.queue[place] ?? 0];
    const isFirst = !!row && place === 0;
    this.img_egg.source = row ? iconOf(row) : place + 1 > gd.layeggs.openNum ? 'icon_tyzys_01' : null;
    this.btn_out.visible = !!row && place > 0;
    this.txt_ing.visible = this.txt_time.visible = isFirst;
    if (isFirst) this.countdown.from(gd.layeggs.getAllTime(platform, true));
    else this.countdown.stop();
  }
}

/** What lies on a platform, what it has brought, and what can be put there. */
export class LayEggsAddAlert extends withSkin(
  PopUpBase,
  skin('LayEggsAddAlertSkin', {
    frame: 'dialog',
    title: '解封石台',
    w: 740,
    h: 510,
    parts: {
      btn_list: { kind: 'list', at: [20, 64], cell: LayEggsBtnRender, layout: horizontal({ gap: 6 }) },
      txt_queue: { style: 'heading', text: '解封队列', at: [20, 114] },
      list_queue: { at: [12, 142], cell: LayEggsAdd2Render, layout: horizontal({ gap: 2 }) },
      txt_rewards: { style: 'heading', text: '解封所得', at: [540, 114] },
      img_rewards: { source: 'ui:inset', at: [536, 142], w: 184, h: 72 },
      list_rewards: { at: [542, 148], w: 172, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 4 }) },
      btn_get: { text: '领取', look: 'main', at: [600, 220], w: 120, h: 38 },
      img_hint: { source: 'ui:dot', at: [710, 216], w: 12, h: 12 },
      txt_embryos: { style: 'heading', text: '玉胚', at: [20, 262] },
      list_embryos: {
        at: [20, 290],
        w: 700,
        h: 202,
        scroll: 'down',
        cell: LayEggsAddRender,
        layout: tile({ columns: 2, gap: 8, rowGap: 6 }),
      },
    },
  }),
) {
  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.btn_list, 'change', () => this.showPlatform());
    this.addAutoEventListener(() => HatchingModel.ins().send3(this.platform), this.btn_get);

    this.hear(gd.layeggs, { eggs: () => this.showButtons(this.platform) });
    this.hear(gd.bag, { items: this.showEmbryos });
  }
  override refr(): void {
    this.showButtons(moreEggs.toldTo(this)[0] ?? 0);
  }

  private get platform(): number {
    return this.btn_list.selectedItem ?? 0;
  }
  private showButtons(chosen: number): void {
    const open = Object.keys(gd.layeggs.allEggs).map(Number);
    this.btn_list.data = open;
    this.btn_list.selectedIndex = Math.max(0, open.indexOf(chosen));
    this.showPlatform();
  }
  private showPlatform(): void {
    const { platform } = this;
    const reward = present(gd.layeggs.allEggs[platform]?.reward);
    this.list_queue.data = Array.from({ length: gd.layeggs.max }, (_, id): OnPlatform => ({ id, platform }));
    this.list_rewards.data = reward.map(({ itemId, count }) => cellRecord(itemId, count));
    this.img_hint.visible = this.btn_get.enabled = reward.length > 0;
    this.showEmbryos();
  }
  private showEmbryos(): void {
    const { platform } = this;
    this.list_embryos.data = embryos().map((id): OnPlatform => ({ id, platform }));
  }
}
