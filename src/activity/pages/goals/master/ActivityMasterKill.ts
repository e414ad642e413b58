import type { GridData } from '../../../../core/GridData';
import { cm, gd, ncm } from '../../../../core/live';
import { horizontal, vertical } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { RewardRow } from '../../../../ui/RewardRow';
import type { PurchaseRow } from '../../../../util/conditions/purchase';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { OpenPackCell } from '../../packs/PackCell';
import { nameRow, packRowParts, ROW } from '../../packs/PackRow';
import { realLimit } from '../../packs/packRows';
import { NODE, RewardNode } from '../../RewardNode';
import { type Tab, TabRender } from '../../TabRender';
import { dayTabs, firstDay, groupGoals, groupTabs, isStore, mastertype, pointRewards, pointsOf, storePacks } from './trial';

const DAY = { w: 81, h: 43 } as const;
/** A day of the trial. A tap on a closed one is answered, too. */
export class ActivityMasterTrialBtnRender1 extends withSkin(
  TabRender,
  skin('MonsterKillItem', {
    ...DAY,
    parts: {
      btn_tab: { look: 'row', at: [0, 3], w: DAY.w, h: 40, touch: false },
      img_words: { at: [6, 5], w: DAY.w - 12, h: 36, touch: false },
      img_suo: { source: 'ui:icon:padlock:9AA7A3', at: [DAY.w - 17, 2], w: 16, h: 16, touch: false },
      hint: { kind: 'image', source: 'h_hint', at: [DAY.w - 12, 0], w: 12, h: 12, touch: false },
    },
  }),
) {
  protected override dataChanged(): void {
    super.dataChanged();
    this.img_suo.visible = this.data?.closed === true;
    this.touchEnabled = true;
  }
}

/** A pack in one of the trial's stores. */
class ActivityMasterStoreRender extends withSkin(
  OpenPackCell,
  skin('ActivityMasterStoreRenderSkin', { frame: 'row', ...ROW, parts: packRowParts }),
) {
  protected override isSoldOut(pack: PurchaseRow): boolean {
    return super.isSoldOut(pack) || gd.activity.masterTrialGift?.[pack.id] === 1;
  }
  protected override showPack(pack: PurchaseRow, items: readonly GridData[]): void {
    super.showPack(pack, items);
    nameRow(this, pack.desc, realLimit(pack));
  }
}

const STORE = { w: 116, h: 40 } as const;
export const masterParts = {
  ...headParts,
  img_bg: { source: 'ui:inset', w: PAGE.w, h: 92, touch: false },
  txt_name: { ...headParts.txt_name, at: [16, 6], w: 196 },
  txt_time: { ...headParts.txt_time, at: [16, 62], w: 208, h: 24, size: 14 },
  txt_desc: { visible: false },
  txt_all: { at: [16, 38], w: 196, h: 24, size: 16, valign: 'middle' },
  scro_reward: { at: [234, 7], w: 364, h: NODE.h, sideways: true },
  list_reward: { kind: 'list', in: 'scro_reward', cell: RewardNode, layout: horizontal({ gap: 10 }) },
  list_first: {
    kind: 'list',
    at: [0, 96],
    w: PAGE.w,
    h: DAY.h,
    scroll: 'sideways',
    cell: ActivityMasterTrialBtnRender1,
    layout: horizontal({ gap: 6 }),
  },
  scro_second: { at: [0, 143], w: 360, h: DAY.h, sideways: true },
  list_second: { kind: 'list', in: 'scro_second', cell: TabRender, layout: horizontal({ gap: 6 }) },
  btn_gift: { at: [366, 146], ...STORE, look: 'row', text: '每日礼包' },
  btn_limitgift: { at: [488, 146], ...STORE, look: 'row', text: '限购礼包' },
  scro_items: { at: [0, 192], w: PAGE.w, h: PAGE.h - 192 },
  items: { kind: 'list', in: 'scro_items', layout: vertical({ gap: 6 }) },
} as const satisfies Record<string, Part>;

/** A trial of several days, each with groups of goals. Their points bring rewards, and two stores sell gifts. */
export class ActivityMasterKill extends withSkin(ActivityPage, skin('ActivityMasterKillSkin', { ...PAGE, parts: masterParts })) {
  protected override readonly timeLook = ALWAYS;
  /** The day that is shown, and its group or the store that stands in the place of one. */
  curday = 1;
  curgroup: number = 1;

  /** The page shows the running trial, whatever opened it. */
  protected override get activity() {
    const id = Logic.getMasterid();
    return cm.master[id] ? cm.activitys[id] : undefined;
  }
  private get hasPoints(): boolean {
    return this.actMsg.id in cm.mastershow;
  }

  protected override myCreated(): void {
    this.btn_gift.visible = this.btn_limitgift.visible = !!this.activity;
    for (const list of [this.list_reward, this.list_first, this.list_second, this.items]) list.selectable = false;
    this.items.rendererOf = (row: object) => ('status' in row ? RewardRow : ActivityMasterStoreRender);
    this.listen(this.list_first, 'itemTap', ({ item }) => this.chooseDay(item));
    this.listen(this.list_second, 'itemTap', ({ item }) => this.choose(item.value));
    this.addAutoEventListener(() => this.choose(mastertype.gift), this.btn_gift);
    this.addAutoEventListener(() => this.choose(mastertype.limitgift), this.btn_limitgift);

    this.hear(gd.activity, {
      master: this.updateInfo,
      masterGifts: this.updateInfo,
      sevenDays: this.updateInfo,
      masterGarments: this.updateInfo,
    });
    this.hear(gd.recharge, { purchases: this.updateInfo });
    this.hear(gd.bag, { money: this.updateInfo });
  }

  protected override ask(): void {
    if (this.hasPoints) ActivityModel.ins().send3(this.actMsg.group);
  }

  protected override tellHead(): void {
    this.txt_name.text = this.actMsg.name;
  }
  protected override showPage(): void {
    this.curday = firstDay(dayTabs(this.actMsg.id));
  }

  protected override showTime(): void {
    if (this.hasPoints) super.showTime();
  }

  private chooseDay({ value, closed }: Tab): void {
    if (closed) return ncm.err('不满足解锁条件');
    if (value === this.curday && !isStore(this.curgroup)) return;
    this.curday = value;
    this.choose(1);
  }

  private choose(group: number): void {
    this.curgroup = group;
    this.scro_items.scrollV = 0;
    this.updateInfo();
  }

  protected override updateInfo(): void {
    if (!this.activity) return;
    const { curday, curgroup, actMsg } = this;
    const days = dayTabs(actMsg.id);
    const groups = groupTabs(actMsg.id, curday);
    this.list_first.data = days;
    this.list_first.selectedIndex = days.findIndex(({ value }) => value === curday);
    this.list_second.data = groups;
    this.list_second.selectedIndex = groups.findIndex(({ value }) => value === curgroup);
    this.btn_gift.selected = curgroup === mastertype.gift;
    this.btn_limitgift.selected = curgroup === mastertype.limitgift;
    this.items.data = isStore(curgroup) ? storePacks(actMsg.id, curgroup) : groupGoals(actMsg.id, curday, curgroup);
    if (!this.hasPoints) return;
    this.txt_all.html = `活跃值 ${Html.str(pointsOf(actMsg.id), ink.good)}`;
    this.list_reward.data = pointRewards(actMsg.id);
  }
}
