import { setting, texts } from '../../config/setting';
import { sidebarBoxes } from '../../config/sharedSettings';
import { hubPage } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { Reward } from '../../core/Reward';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlatformModel } from '../../net/modules/PlatformModel';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { host } from '../host';

const DESKTOP_BUTTON = 100_205;

/** The two places of the host from which a player comes: its rewards, what the zone knows, and how they are asked for. */
/** What players get that come from an icon on their desktop: a box for the first time, then one for each day on which they do so. */
const desktopBoxes = setting(200802, texts());
const PLACES = [
  {
    title: '桌面登录奖励',
    boxes: desktopBoxes,
    first: ['首次添加', '桌面'],
    begin: () => host().onActiveBtnBeClick?.(DESKTOP_BUTTON),
    states: () => ({ isSet: gd.player.zmSetState, first: gd.player.zmState, days: gd.player.zmLoginBean }),
    claim: (entry: number) => PlatformModel.ins().send56(entry),
    tell: () => PlatformModel.ins().send55(),
  },
  {
    title: '侧边栏登录奖励',
    boxes: sidebarBoxes,
    first: ['首次进入', '侧边栏'],
    begin: () => host().showTTSlider?.(),
    states: () => ({ isSet: gd.player.zcSetState, first: gd.player.zcState, days: gd.player.zcLoginBean }),
    claim: (entry: number) => PlatformModel.ins().send59(entry),
    tell: () => PlatformModel.ins().send58(),
  },
] as const;

/** An entry: 0 is the first time, the others count days. Its state: 0 not yet, 1 to be taken, 2 taken. */
interface Entry {
  boxId: string;
  type: number;
  index: number;
  state: number;
}

const TTLoginRewardItemSkin = skin('TTLoginRewardItemSkin', {
  frame: 'row',
  w: 396,
  h: 66,
  parts: {
    txt_name: { at: [12, 0], w: 138, h: 66, valign: 'middle', size: 15, wrap: true, pitch: 20 },
    list_items: { at: [154, 9], w: 130, h: 50, scroll: 'sideways', cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
    btn_get: { look: 'main', at: [290, 14], w: 96, h: 38 },
    img_hint: { source: 'ui:dot', at: [378, 10], w: 12, h: 12 },
  },
});

class TTLoginRewardItemRender extends withSkin(ItemRenderer<Entry>, TTLoginRewardItemSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', this.claim, this);
  }

  protected override dataChanged(): void {
    const { boxId, type, index, state } = this.data;
    const green = (text: string | number) => Html.str(text, ink.good);
    const [first, place] = PLACES[type]!.first;
    this.txt_name.html = index ? `第${green(index)}天登录可领取` : green(first) + place;
    this.list_items.data = BoxUtil.getBoxList(boxId);
    this.shining = state === Reward.ready;
    this.img_hint.visible = state === Reward.ready;
    this.btn_get.label = ['前往', '立即领取', '已领取'][state] ?? '';
    this.btn_get.setLook(state === Reward.none ? 'next' : 'main');
    this.btn_get.enabled = state !== Reward.taken;
  }

  private claim(): void {
    const { type, index, state } = this.data!;
    const place = PLACES[type]!;
    if (state === Reward.ready) place.claim(index);
    else if (place.states().isSet !== 0) ncm.err('未满足条件');
    else {
      place.tell();
      place.begin();
    }
  }
}

const BAR = 238;
const TTLoginRewardsSkin = skin('TTLoginRewardsSkin', {
  frame: 'dialog',
  w: 660,
  h: 460,
  parts: {
    txt_title: {},
    img_scene: { source: 'ui:scene.dawn:3038', at: [22, 62], w: 200, h: 376 },
    grp_best: { at: [92, 150], w: 60, h: 60 },
    item_best: { kind: 'item', in: 'grp_best' },
    txt_best: { kind: 'plaque', at: [22, 222], w: 200, h: 32, size: 18, font: 'title', color: '#FFF0C4', text: '累计登录大奖' },
    txt_progress: { at: [236, 66], w: 110, h: 20, valign: 'middle' },
    bar_progress: { at: [390, 70], w: BAR, h: 12 },
    list: { kind: 'list', at: [236, 96], w: 402, h: 342, scroll: 'down', cell: TTLoginRewardItemRender, layout: vertical({ gap: 6 }) },
  },
});
/** What can be taken comes first, what was taken last. */
const ORDER = [1, 0, 2];

/** Rewards for every day on which the player came from the desktop, or from the sidebar of the host. */
export class TTLoginRewardsPanel extends withSkin(PopUpBase, TTLoginRewardsSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { loginGifts: this.refr });
  }

  override refr(): void {
    const [, type = 0] = hubPage.toldTo(this);
    const { title, boxes, states } = PLACES[type]!;
    const { first, days } = states();
    const entries = boxes().map((boxId, index) => {
      return { boxId, type, index, state: index ? (days[index] ?? 0) : first };
    });
    this.txt_title.text = title;
    this.item_best.data = BoxUtil.getBoxList(entries.at(-1)?.boxId)[0];
    this.list.data = entries.toSorted((one, other) => ORDER.indexOf(one.state) - ORDER.indexOf(other.state) || one.index - other.index);
    const taken = Number(first === 2) + Object.values(days).filter(state => state === Reward.taken).length;
    this.txt_progress.text = `已领取 ${taken}/${entries.length}`;
    this.bar_progress.value = taken / Math.max(1, entries.length);
  }
}
