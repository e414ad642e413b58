import { Item } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { Reward } from '../../core/Reward';
import { TaskState } from '../../core/tasks';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { NewfakevipModel } from '../../net/modules/NewfakevipModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { ExtraEffBagEquipRender } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { KillSBRow } from '../../util/logic/links';
import { onSale } from '../sponsor/GoalVipData';

declare module '../../config/rows' {
  interface StoreRow {
    /** Tenths of the price that are left. */
    announces?: number;
  }
}

/** A reward can be taken only after the one before it. */
const isNext = (level: number): boolean => level === 1 || !gd.newFakeVipData.checkHintByLv(level - 1);

const FakeVipRadioItemSkin = skin('GoalVipRadioItemSkin', {
  w: 152,
  h: 56,
  parts: {
    img_ground: { w: 152, h: 56 },
    img_select: { w: 152, h: 56 },
    img_icon: { at: [10, 8], w: 40, h: 40 },
    txt_name: { at: [54, 0], w: 90, h: 56, valign: 'middle', font: 'title', size: 17 },
    img_dot: { source: 'h_hint', at: [136, 2], w: 12, h: 12 },
  },
});

/** The tab of a level. */
export class FakeVipRadioItem extends withSkin(ItemRenderer<KillSBRow>, FakeVipRadioItemSkin) {
  protected override dataChanged(): void {
    const row = this.data;
    if (!row) return;
    const { lv = 0, storelv } = gd.newFakeVipData;
    this.name = String(row.level);
    this.txt_name.text = row.name;
    const look = row.level === 1 ? 1 : 2;
    this.img_ground.source = `gVip_vipBtn${look}`;
    this.img_select.source = `gVip_select${look}`;
    this.img_icon.source = `gVip_b${row.level}`;
    this.img_icon.caption = String(row.level);
    this.img_icon.filter = row.level > lv ? 'grey' : null;
    this.img_dot.visible = row.level <= lv && ((gd.newFakeVipData.checkHintByLv(row.level) && isNext(row.level)) || row.level === storelv);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
    this.txt_name.color = rowInk(this.selected);
  }
}

const GoalItemSkin = skin('NewFakeVipGoalItemSkin', {
  frame: 'row',
  w: 440,
  h: 58,
  parts: {
    txt_goal: { at: [18, 0], w: 270, h: 58, valign: 'middle', size: 15 },
    txt_count: { at: [292, 0], w: 60, h: 58, valign: 'middle', align: 'right' },
    btn_go: { text: '前往', look: 'next', at: [362, 11], w: 68, h: 36 },
    img_done: { source: 'goal_ydc', at: [366, 16], w: 64, h: 26, text: '已达成' },
  },
});

export interface GoalEntry {
  lv: number;
  goalId: number;
}

/** A goal on the way to a level, how far it has come, and the way there. */
export class NewFakeVipGoalItem extends withSkin(ItemRenderer<GoalEntry>, GoalItemSkin) {
  protected override createChildren(): void {
    this.btn_go.on('tap', () => this.go(this.data!.goalId));
  }
  protected go(goalId: number): void {
    Logic.checkLinkOpen2(cm.goals[goalId]?.link);
  }
  protected override dataChanged(): void {
    const { lv, goalId } = this.data ?? { lv: 0, goalId: 0 };
    const row = cm.goals[goalId];
    const { curCount = 0, isDone = 0 } = gd.newFakeVipData.goalData[lv]?.[goalId] ?? {};
    const count = row?.count ?? 0;
    this.shining = !!isDone;
    this.txt_goal.html = row?.goInfo;
    this.txt_count.text = `${Math.min(curCount, count)}/${count}`;
    this.txt_count.color = isDone ? ink.good : ink.bad;
    this.btn_go.visible = !isDone && Boolean(row?.link);
    this.img_done.visible = Boolean(isDone);
  }
}

const PanelSkin = skin('NewFakeVipPanelSkin', {
  w: 828,
  h: 484,
  parts: {
    scro_levels: { w: 828, h: 58, sideways: true },
    list_levels: { in: 'scro_levels', cell: FakeVipRadioItem, layout: horizontal({ gap: 8 }) },
    txt_desc: { at: [0, 70], w: 440, h: 48, wrap: true, pitch: 23 },
    grp_goals: { at: [0, 124], w: 440, h: 360 },
    list_goals: { in: 'grp_goals', w: 440, h: 360, scroll: 'down', cell: NewFakeVipGoalItem, layout: vertical({ gap: 6 }) },
    txt_noGoals: { in: 'grp_goals', at: [0, 150], w: 440, align: 'center', style: 'dim', text: '这一级没有目标' },
    grp_store: { at: [0, 124], w: 440, h: 360 },
    img_store: { in: 'grp_store', source: 'ui:inset', w: 440, h: 360 },
    txt_store: { in: 'grp_store', at: [18, 16], style: 'heading', text: '等级礼包' },
    img_discount: { in: 'grp_store', at: [380, 14], w: 46, h: 20 },
    list_store: { in: 'grp_store', at: [18, 52], cell: ExtraEffBagEquipRender, layout: tile({ columns: 6, gap: 8 }) },
    txt_tip: { in: 'grp_store', at: [18, 306], style: 'dim', text: '请先购买前面等级的礼包' },
    grp_buy: { in: 'grp_store', at: [18, 296], w: 404, h: 46 },
    img_money: { in: 'grp_buy', at: [0, 10], w: 26, h: 26 },
    txt_price: { in: 'grp_buy', at: [32, 0], h: 46, valign: 'middle', size: 18 },
    btn_buy: { in: 'grp_buy', look: 'main', at: [214, 0], w: 190, h: 46 },
    grp_soldOut: { at: [0, 124], w: 440, h: 360 },
    img_soldOut: { in: 'grp_soldOut', source: 'ui:inset', w: 440, h: 360 },
    txt_soldOut: { in: 'grp_soldOut', at: [0, 168], w: 440, align: 'center', style: 'dim', text: '礼包已购买' },
    img_side: { source: 'ui:inset', at: [456, 70], w: 372, h: 414 },
    txt_reward: { at: [474, 86], style: 'heading', text: '升级奖励' },
    img_level: { source: 'ui:medal', at: [582, 272], w: 120, h: 120, touch: false },
    list_reward: { at: [474, 120], w: 340, h: 134, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 5, gap: 8 }) },
    btn_reward: { look: 'main', at: [562, 420], w: 160, h: 46 },
    img_taken: { source: 'goal_ylq', at: [602, 424], w: 84, h: 36 },
  },
});
/** The task of the tutorial that leads here. */
const TASK = 4;
const SCROLL_AFTER = 100;
const PITCH = 160;

/** The levels that goals bring: what is still to be done, what a level gives, and its pack. */
export class NewFakeVipPanel extends withSkin(UIBase, PanelSkin) {
  curSelectLv = 1;
  curStoreLv = 0;

  protected override myCreated(): void {
    this.listen(this.list_levels, 'change', row => {
      this.curSelectLv = row.level;
      this.showLevel();
    });
    this.addAutoEventListener(this.take, this.btn_reward);
    this.addAutoEventListener(() => gd.store.commonBuy(this.pack, 1), this.btn_buy);

    this.hear(gd.store, {
      row: () => {
        gd.newFakeVipData.checkStoreHint();
        this.initView();
      },
    });
    this.hear(gd.newFakeVipData, {
      // Whoever rises while he reads sees it at the level that he has chosen.
      all: () => this.initView(this.list_levels.wasTapped ? this.curSelectLv : 0),
      rewards: () => this.initView(),
      goals: () => {
        this.list_levels.redraw();
        this.showLevel();
      },
    });
  }

  private get row(): KillSBRow | undefined {
    return cm.killSB[this.curSelectLv];
  }
  private get pack() {
    return cm.store[this.row?.store ?? 0];
  }

  override refr(): void {
    const task = gd.task.currentMainTask;
    this.initView();
    if (task?.id === TASK && task.state === TaskState.Accepted) gd.task.pointOut(task);
    gd.newFakeVipData.firstVipHint = false;
    gd.angler.redraw();
  }

  /** Opens on the first reward that waits, else on the first pack that is on sale, unless the player has chosen a level. */
  private initView(chosen = 0): void {
    const { newFakeVipData } = gd;
    const levels = newFakeVipData.levels(1);
    const ready = levels.findIndex(({ level }) => newFakeVipData.checkHintByLv(level));
    const seen = ready < 0 ? levels : levels.slice(0, ready + 1);
    this.curStoreLv = seen.find(({ store }) => onSale(cm.store[store ?? 0]))?.level ?? 0;
    this.curSelectLv = chosen || (levels[ready]?.level ?? 1);
    if (!chosen && this.curSelectLv === 1) this.curSelectLv = this.curStoreLv || 1;
    this.list_levels.data = levels;
    this.list_levels.selectedIndex = levels.findIndex(({ level }) => level === this.curSelectLv);
    this.after(SCROLL_AFTER, () => {
      const place = this.curSelectLv <= 4 ? 0 : PITCH * (this.curSelectLv - 2) - 100;
      this.scro_levels.scrollH = Math.min(place, this.scro_levels.maxH);
    });
    this.showLevel();
  }

  private showLevel(): void {
    const { curSelectLv: level, row } = this;
    const { goalData } = gd.newFakeVipData;
    this.img_level.caption = String(level);
    this.txt_desc.html = splitText(row?.txt, '@')[0];
    this.list_reward.data = BoxUtil.getItemOrBox(row?.showReward);
    const goals = goalData[level - 1] && splitNum(cm.killSB[level - 1]?.goal || '').map(goalId => ({ lv: level - 1, goalId }));
    this.list_goals.data = goals ?? [];
    this.txt_noGoals.visible = !goals?.length;
    this.showState();
  }

  private showState(): void {
    const { curSelectLv: level, btn_reward: button } = this;
    const state = gd.newFakeVipData.getRewardState(level);
    const waitsForOther = level !== 1 && !isNext(level);
    const isReady = state === Reward.ready;
    button.visible = state !== Reward.taken;
    this.img_taken.visible = state === Reward.taken;
    button.enabled = isReady;
    button.label = !isReady ? '无法领取' : waitsForOther ? '先领上一档' : '领取奖励';
    this.updateUIEff(button, isReady && !waitsForOther ? UIEffect.BUTTON_EFF_RED : null);
    this.showPack(state === Reward.taken || (isReady && !waitsForOther));
  }

  /** The pack of a level takes the place of its goals once they are reached. */
  private showPack(reached: boolean): void {
    const { pack } = this;
    const sells = reached && onSale(pack);
    this.grp_store.visible = sells;
    this.grp_soldOut.visible = reached && pack !== undefined && !sells;
    this.grp_goals.visible = !this.grp_store.visible && !this.grp_soldOut.visible;
    if (!sells || !pack) return;
    const price = Number.parseInt(String(pack.price), 10);
    const isFirst = this.curStoreLv >= this.curSelectLv;
    this.list_store.data = BoxUtil.getItemOrBox(pack.itemId).map(goods => ({ ...goods, extraEff: true }));
    this.img_discount.source = pack.announces ? `discount_${pack.announces}` : null;
    this.grp_buy.visible = isFirst;
    this.txt_tip.visible = !isFirst;
    this.img_money.source = CommonUtils.getMoneyIcon(pack.moneyType);
    this.txt_price.text = Html.costToWan(price);
    const isCovered = gd.bag.getCount(pack.moneyType, true) >= price;
    this.txt_price.color = isCovered ? ink.good : ink.bad;
    this.btn_buy.label = `${Html.costToWan(price)}${cm.item[pack.moneyType]?.[Item.name] ?? ''}`;
    this.updateUIEff(this.btn_buy, isFirst && isCovered ? UIEffect.BUTTON_EFF_RED : null);
  }

  private take(): void {
    if (this.curSelectLv !== 1 && !isNext(this.curSelectLv)) ncm.err('请先领取上一档奖励！');
    else NewfakevipModel.ins().send3(this.curSelectLv);
  }
}
