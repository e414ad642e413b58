import { guidedRoad } from '../../config/sharedSettings';
import { splitNum, splitText } from '../../config/split';
import { goalRoads } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { Component } from '../../engine/Component';
import type { DisplayObject } from '../../engine/DisplayObject';
import { horizontal, vertical } from '../../engine/layouts';
import { partKinds, skin, withSkin } from '../../engine/skin';
import { NewfakevipModel } from '../../net/modules/NewfakevipModel';
import { GuideView } from '../../ui/guide/GuideView';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { baseLayer } from '../../ui/MainLayer';
import { UIEffect } from '../../ui/marks';
import { BoxUtil } from '../../util/BoxUtil';
import { XunbaoRoadGoalItem } from './XunbaoRoadGoalItem';

declare module '../../engine/skin' {
  interface Kinds {
    /** A level of a goal road. */
    roadLevel: RoadLevel;
  }
}

/** What the player is shown to touch next: the way to a goal, or the reward. */
const Step = { goal: 73, reward: 74 } as const;

/** What a level says of itself. Where its text has several parts, the others are for other windows. */
export const roadWords = (level: number): string => splitText(cm.killSB[level]?.txt, '@')[0] ?? '';

/** Who uses it says how large it is. */
const RoadLevelSkin = skin('RoadLevelSkin', {
  parts: {
    txt_text: { kind: 'longText', w: 330, h: 67, pitch: 21 },
    list_goals: { left: 0, right: 0, top: 73, bottom: 154, scroll: 'down', cell: XunbaoRoadGoalItem, layout: vertical({ gap: 6 }) },
    txt_noGoals: { left: 0, right: 0, top: 110, align: 'center', style: 'dim' },
    txt_rewards: { left: 0, bottom: 124, style: 'heading', text: '奖励' },
    list_reward: { left: 0, right: 0, bottom: 56, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 7 }) },
    btn_reward: { right: 0, bottom: 0, w: 150, h: 44, look: 'main' },
  },
});

/** What leads to a level of a goal road, what the level brings, and the button that takes it. */
class RoadLevel extends withSkin(Component, RoadLevelSkin) {
  private level = 0;
  private guide: GuideView | null = null;
  private readonly effect = new UIEffect();

  protected override createChildren(): void {
    this.btn_reward.on('tap', this.take, this);
  }

  /** Shows a level with the words about it. The goals of a row lead to the level after it. */
  show(level: number, text: string, isOpen = true): void {
    this.create();
    this.level = level;
    const before = level - 1;
    const goals = splitNum(cm.killSB[before]?.goal || '');
    this.txt_text.html = text;
    this.txt_noGoals.text = !goals.length ? '这一级没有目标' : isOpen ? '' : '这一级尚未开启';
    this.list_goals.data = isOpen ? goals.map(goalId => ({ lv: before, goalId })) : [];
    this.list_reward.data = BoxUtil.getItemOrBox(cm.killSB[level]?.showReward);
    this.showState();
  }

  private showState(): void {
    const state = gd.newFakeVipData.getRewardState(this.level);
    const isReady = state === Reward.ready;
    this.btn_reward.label = isReady ? '领取奖励' : state === Reward.taken ? '已领取' : '无法领取';
    this.btn_reward.enabled = isReady;
    this.effect.setEff(this.btn_reward, isReady ? UIEffect.BUTTON_EFF_RED : null);
  }

  private take(): void {
    NewfakevipModel.ins().send3(this.level);
    if (cm.killSB[this.level]?.close === 1) goalRoads.close();
  }

  /** Points at what brings the player on: the first goal that is open, else the reward. */
  point(level = this.level): void {
    this.clearGuide();
    if (level > guidedRoad()) return;
    this.list_goals.draw();
    const cells = this.list_goals.cells as XunbaoRoadGoalItem[];
    const open = cells.find(({ data }) => data && gd.newFakeVipData.allGaolsData[data.goalId]?.isDone === 0);
    if (open) this.pointAt(Step.goal, open.btn_go);
    else if (gd.newFakeVipData.checkHintByLv(this.level)) this.pointAt(Step.reward, this.btn_reward);
  }
  private pointAt(stepId: number, control: DisplayObject): void {
    const step = cm.guideStepCfg[stepId];
    if (!step) return;
    this.guide = new GuideView();
    this.guide.init1({ ...step, _status: 0 }, control, false, baseLayer.getLayerByUIType(goalRoads.type));
  }
  private clearGuide(): void {
    this.guide?.dispose();
    this.guide = null;
  }

  override dispose(): void {
    this.clearGuide();
    super.dispose();
  }
}

Object.assign(partKinds, { roadLevel: () => new RoadLevel() });
