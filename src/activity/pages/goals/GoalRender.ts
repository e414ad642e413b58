import type { ActivityGoalRow, ActivityRow } from '../../../config/rows';
import type { GridData } from '../../../core/GridData';
import { cm, uim } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { horizontal } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { UIEffect } from '../../../ui/marks';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { Lang } from '../../../util/Lang';
import { Logic } from '../../../util/Logic';
import { HUB } from '../../hub/homeButton';
import { type GoalFace, type GoalStatus, goalFace, goalRecord } from '../goalRows';

/** A goal as the lists of a page hold it. */
export interface GoalItem {
  config: ActivityGoalRow;
  msg: ActivityRow;
}

const SHORT = 49;
const REACHED = 50;
const CELL = 66;
/** From this many rewards on they scroll. */
const MANY = 5;
const STRIP = 281;

export const goalRowParts = {
  img_ground: { source: 'ui:plate', w: 604, h: 78 },
  txt_limit: { at: [16, 14], w: 176, h: 26, style: 'strong', valign: 'middle', fit: true },
  bar_jindu: { at: [16, 48], w: 108, h: 10 },
  txt_jindu: { at: [132, 43], w: 62, h: 20, valign: 'middle', fit: true },
  scro_item: { at: [202, 9], w: STRIP, h: 60, sideways: true },
  list_item: { in: 'scro_item', cell: BagEquipRender, layout: horizontal({ gap: CELL - 60 }) },
  btn_get: { at: [488, 19], w: 104, h: 40, look: 'main' },
  txt_ylq: { at: [488, 19], w: 104, h: 40, align: 'center', valign: 'middle' },
  img_ylq: { source: 'ui:seal', at: [498, 18], w: 84, h: 42, touch: false },
} as const satisfies Record<string, Part>;

const ActivityGoalRenderSkin = skin('ActivityGoalRenderSkin', { w: 604, h: 78, parts: goalRowParts });

/** A goal: what to do, how far the player is, what it brings, and a button that claims it. */
export class GoalRender extends withSkin(ItemRenderer<GoalItem>, ActivityGoalRenderSkin) {
  status: GoalStatus = 0;
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    super.createChildren();
    this.img_ylq.caption = '已领取';
    this.btn_get.on('tap', this.onClickHandler, this);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { config, msg } = this.data;
    this.txt_limit.runs = Html.toEle(this.goalText(config, msg));
    this.showRewards(BoxUtil.getItemOrBox(config.showReward));
    this.showProgress(config);
    this.showFace(this.faceOf(config, msg));
  }

  protected showRewards(rewards: readonly GridData[]): void {
    this.list_item.data = rewards;
    this.scro_item.width = rewards.length < MANY ? CELL * rewards.length : STRIP;
  }

  protected goalText({ goalShow = '' }: ActivityGoalRow, _activity: ActivityRow): string {
    return goalShow;
  }

  protected faceOf(goal: ActivityGoalRow, activity: ActivityRow): GoalFace {
    return goalFace(goal, activity);
  }

  protected showProgress(goal: ActivityGoalRow): void {
    this.showCount(goalRecord(goal)?.now.toNumber() ?? 0, cm.goals[goal.goal]?.count ?? 0);
  }

  protected showCount(now: number, target: number): void {
    this.bar_jindu.value = now / Math.max(1, target);
    this.bar_jindu.color = now < target ? 'F4C566' : '5FBF6A';
    this.txt_jindu.text = `${Html.numToWan3(now)}/${Html.numToWan3(target)}`;
    this.txt_jindu.color = Logic.getCol(target > now ? SHORT : REACHED);
  }

  protected showFace({ status, button, side = '', color = REACHED }: GoalFace): void {
    this.status = status;
    this.img_ground.source = status === 1 ? 'ui:plate.lit' : 'ui:plate';
    this.img_ylq.visible = status === 2;
    this.txt_ylq.visible = button === undefined && status !== 2;
    this.txt_ylq.text = Lang.get(side);
    this.txt_ylq.color = Logic.getCol(color);
    this.btn_get.visible = button !== undefined;
    this.btn_get.label = Lang.get(button ?? '');
    this.btn_get.enabled = status !== 4;
    this.btn_get.setLook(status === 99 ? 'next' : 'main');
    for (const part of [this.txt_limit, this.bar_jindu, this.txt_jindu, this.list_item]) part.alpha = status === 2 ? 0.6 : 1;
    this.effect.setEff(this.btn_get, status === 1 ? UIEffect.BUTTON_EFF_RED : null);
  }

  /** Claims the reward, or leads to where the goal is reached. */
  protected onClickHandler(): void {
    if (!this.data) return;
    const { config, msg } = this.data;
    if (this.status === 1) ActivityModel.ins().send1(msg.id, config.type, config.goal, 1);
    if (this.status !== 99) return;
    Logic.checkLinkOpen2(config.link ?? cm.goals[config.goal]?.link);
    uim.hide(HUB);
  }

  override dispose(): void {
    this.effect.dispose();
    super.dispose();
  }
}
