import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import { cm } from '../../../core/live';
import { Reward } from '../../../core/Reward';
import { ItemRenderer } from '../../../engine/List';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { loop } from '../../../hud/loop';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import type { NameMovieClip } from '../../../util/NameMovieClip';
import { NameMovieClipResManager } from '../../../util/NameMovieClip';
import { showOpening } from '../Countdown';
import { headParts, PAGE } from '../head';
import { LoginPage, stateOf } from './LoginPage';

/** Runs around a card that can be claimed. */
const LIGHT = 'f_signEff';
/** The day with a card of its own look. */
const GREAT = 10;
const CARD = { w: 92, h: 300 } as const;
/** Where the cards hang. */
const TOP = 142;
const PITCH = 100;
/** Every other card hangs lower. */
const LOWER = 21;
/** Up to here the strip needn't be moved. */
const IN_SIGHT = 4;

interface Day {
  config: ActivityGoalRow;
  msg: ActivityRow;
  lowered?: boolean;
}

/** A day of the festival: a touch claims its rewards. */
class ActivityFestivalSignItem extends withSkin(
  ItemRenderer<Day>,
  skin('ActivityFestivalSignItmeSkin', {
    ...CARD,
    parts: {
      grp_item: { w: CARD.w, h: CARD.h - LOWER },
      img_bg: { in: 'grp_item', w: CARD.w, h: CARD.h - LOWER, touch: false },
      txt_day: { in: 'grp_item', at: [4, 18], w: CARD.w - 8, h: 28, style: 'heading', align: 'center', valign: 'middle' },
      list_item: { in: 'grp_item', at: [16, 60], cell: BagEquipRender, layout: vertical({ gap: 10 }) },
      img_get: { kind: 'image', in: 'grp_item', source: 'ui:seal', at: [8, 76], w: 76, h: 40, text: '已领取', touch: false },
      img_hint: { in: 'grp_item', source: 'h_hint', at: [76, 5], w: 12, h: 12, touch: false },
    },
  }),
) {
  private light: NameMovieClip | null = null;

  protected override createChildren(): void {
    this.on('tap', this.claim, this);
  }

  protected override dataChanged(): void {
    this.light?.dispose();
    this.light = null;
    this.visible = this.data !== undefined;
    if (!this.data) return;
    const { config, lowered } = this.data;
    const state = stateOf(config);
    this.txt_day.text = `第${config.index}天`;
    const rewards = BoxUtil.getItemOrBox(config.showReward);
    this.list_item.data = rewards;
    this.list_item.y = 30 + (CARD.h - LOWER - 70 * rewards.length) / 2;
    this.img_get.y = this.list_item.y + 10;
    this.grp_item.y = lowered ? LOWER : 0;
    this.img_bg.source = state === Reward.ready || config.index === GREAT ? 'ui:plate.lit' : 'ui:plate';
    this.img_get.visible = state === Reward.taken;
    this.img_hint.visible = state === Reward.ready;
    this.list_item.alpha = state === Reward.taken ? 0.5 : 1;
    // While the day can be claimed all of it is one button; else its items explain themselves.
    this.list_item.touchChildren = state !== Reward.ready;
    // The lit ground is light enough where the operator has no animation around the card.
    if (state === Reward.ready && NameMovieClipResManager.Instance.hasFile(LIGHT)) this.light = loop(this.grp_item, LIGHT, [-39, -60]);
  }

  private claim(): void {
    if (!this.data || stateOf(this.data.config) !== 1) return;
    const { config, msg } = this.data;
    ActivityModel.ins().send1(msg.id, config.type, config.goal, 1);
  }
}

/** A strip of days, and the last one apart. */
export class ActivityFestivalSign extends withSkin(
  LoginPage,
  skin('ActivityFestivalSignSkin', {
    ...PAGE,
    parts: {
      ...headParts,
      scroll: { kind: 'scroller', at: [0, TOP], w: 484, h: CARD.h + 8, sideways: true },
      itemList: { kind: 'list', in: 'scroll', cell: ActivityFestivalSignItem, layout: horizontal({ gap: PITCH - CARD.w }) },
    },
  }),
) {
  private readonly great = new ActivityFestivalSignItem();

  protected override myCreated(): void {
    super.myCreated();
    this.addChild(this.great).setPosition(500, TOP);
  }

  protected override updateInfo(): void {
    const days = (cm.activitygoals[this.actMsg.id] ?? []).filter(({ showcondition }) => Logic.checkCondition(showcondition));
    const strip = days.slice(0, -1);
    this.itemList.data = strip.map((config, at): Day => ({ config, msg: this.actMsg, lowered: at % 2 === 0 && config.index !== GREAT }));
    const last = days.at(-1);
    this.great.data = last && { config: last, msg: this.actMsg };
    const next = strip.findIndex(day => (stateOf(day) ?? 2) !== 2);
    if (next > 0) this.scroll.glideTo({ h: next < IN_SIGHT ? 0 : next * PITCH });
  }

  protected override showTime(): void {
    showOpening(this, this.actMsg);
  }
}
