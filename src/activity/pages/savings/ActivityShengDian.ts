import { type Cell, rowsOf } from '../../../config/cm';
import type { ActivitymilinRow } from '../../../config/rows';
import { cm, gd, ncm } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { showClosed, showPrice } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { getCol } from '../../../util/logic/colours';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { headParts, PAGE } from '../head';
import { payFor } from '../purchase';

declare module '../../../config/rows' {
  interface ActivitymilinRow {
    id: number;
    /** Ends the name of its badge. */
    name?: string;
    rewards: Cell;
    /** The last floor that is shown while the player stands on this one. */
    goals2?: number;
  }
}
const STEP = 166;
const H = 326;
const GLIDE = 400;
const Color = { caption: 15_856_113, time: 129_025, floor: 50 } as const;

interface Floor {
  cfg: ActivitymilinRow;
  floor: number;
  txt: string;
}

const stateNow = () => gd.activity.shengDianData ?? { level: 0, hasReward: [] };

/** The floors that are shown: all up to the one that the present floor names. */
export function floorsOf(activity: number, level: number): ActivitymilinRow[] {
  const rows = rowsOf(cm.activitymilin[activity]);
  const last = rows[level - 1]?.goals2 ?? 0;
  return last >= level && last > 0 ? rows.slice(0, last) : rows;
}

/** Small cells stand in a row of three; two have room for their full size. */
const PLACES = { two: { at: [18, 88], scale: 1 }, three: { at: [9, 62, 115], scale: 0.7 } } as const;

const FloorSkin = skin('ActivityShengDianItemSkin', {
  w: STEP,
  h: H,
  parts: {
    img_ground: { source: 'ui:plate', at: [4, 0], w: STEP - 8, h: H },
    img_badge: { at: [53, 12], w: 60, h: 60, touch: false },
    txt_floor: { at: [4, 78], w: STEP - 8, h: 26, align: 'center', valign: 'middle', font: 'title', size: 17, color: '#FFF0C4' },
    item_0: { kind: 'item', at: [53, 112] },
    item_1: { kind: 'item', at: [18, 190] },
    item_2: { kind: 'item', at: [88, 190] },
    item_3: { kind: 'item', at: [115, 190] },
    btn_get: { at: [23, 270], w: 120, h: 42, look: 'main' },
    hint: { kind: 'image', source: 'h_hint', at: [134, 266], w: 12, h: 12, touch: false },
  },
});

/** A floor: its reward is free or paid for, and comes only after that of the floor below. */
export class ActivityShengDianItemRender extends withSkin(ItemRenderer<Floor>, FloorSkin) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data && this.claim(this.data));
  }

  protected override dataChanged(): void {
    const { cfg, floor, txt } = this.data;
    const { level, hasReward } = stateNow();
    const isOpen = floor <= level && !hasReward.includes(cfg.id);
    this.img_badge.source = `act_shendian_${cfg.name}`;
    this.img_ground.source = isOpen ? 'ui:plate.lit' : 'ui:plate';
    this.txt_floor.text = `${floor}${txt}`;
    const words = cfg.rechargeid ? `${cm.recharge[cfg.rechargeid]?.rmb}元` : '免费领取';
    (isOpen ? showPrice : showClosed)(this.btn_get, words);
    this.hint.visible = isOpen && !cfg.rechargeid;
    this.showRewards(cfg.rewards);
  }

  private showRewards(rewards: Cell): void {
    const [first, ...others] = BoxUtil.getItemOrBox(rewards);
    this.item_0.data = first;
    const { at, scale } = others.length === 2 ? PLACES.two : PLACES.three;
    for (const [index, cell] of [this.item_1, this.item_2, this.item_3].entries()) {
      cell.data = others[index];
      cell.visible = index < others.length;
      cell.scale = scale;
      cell.x = at[index] ?? 0;
    }
  }

  private claim({ cfg, floor }: Floor): void {
    if (floor > stateNow().hasReward.length + 1) ncm.err('请先领取上一级');
    else if (cfg.rechargeid) payFor(cfg.rechargeid);
    else ActivityModel.ins().send325(cfg.id);
  }
}

const ActivityShengDianSkin = skin('ActivityShengDianSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    lab_floor: { at: [4, 98], w: 160, h: 26, valign: 'middle' },
    img_pro: { kind: 'progress', at: [0, 130], w: 604, h: 12 },
    scroll: { kind: 'scroller', at: [0, 152], w: 604, h: H, sideways: true },
    itemList: { kind: 'list', in: 'scroll', cell: ActivityShengDianItemRender, layout: horizontal({ gap: 0 }), empty: '盛典还未开启' },
  },
});

/** A ladder of floors, each with its reward. */
export class ActivityShengDian extends withSkin(ActivityPage, ActivityShengDianSkin) {
  protected override readonly rules = () => Number(this.actMsg.param2) || undefined;
  protected override readonly timeLook: CountdownLook = {
    captionColor: Color.caption,
    color: Color.time,
    endColor: Color.caption,
    ...ALWAYS,
  };

  protected override myCreated(): void {
    this.listen(this.scroll, 'scroll', () => this.showProgress());

    this.hear(gd.activity, { celebration: this.updateInfo });
  }

  protected override updateInfo(): void {
    const { level, hasReward } = stateNow();
    const txt = String(this.actMsg.param3 || '层');
    this.itemList.data = floorsOf(this.actMsg.id, level).map((cfg, at): Floor => ({ cfg, floor: at + 1, txt }));
    this.lab_floor.html = `当前${txt}数：${Html.str(level, getCol(Color.floor))}`;
    this.scroll.glideTo({ h: (hasReward.length + 1) * STEP - (this.scroll.width + STEP) / 2 }, GLIDE);
    this.showProgress();
  }

  /** The bar ends above the floor on which the player stands. */
  private showProgress(): void {
    const { level } = stateNow();
    this.img_pro.value = level > 0 ? (STEP * (level - 0.5) - this.scroll.scrollH) / this.scroll.width : 0;
  }
}
