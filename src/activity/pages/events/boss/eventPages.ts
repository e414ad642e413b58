import type { MonsterRow } from '../../../../config/rows';
import { splitNum } from '../../../../config/split';
import { activities } from '../../../../core/doors';
import { cm } from '../../../../core/live';
import { ResUrl } from '../../../../core/ResUrl';
import { skin, withSkin } from '../../../../engine/skin';
import { DuplicateModel } from '../../../../net/modules/DuplicateModel';
import { UIEffect } from '../../../../ui/marks';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import { ActivityTimeUtil } from '../../../ActivityTimeUtil';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { headParts, PAGE } from '../../head';
import { offerParts } from '../../packs/OfferPage';

/** What the button says before, during and after the event. */
const STATES = { 1: '未开启', 2: '前往击杀', 3: '已结束' } as const;
const OPEN = 2;
const RULES = 6063;
const PICTURE = 35;

const welfareParts = { ...offerParts, img_stage: { ...offerParts.img_stage, source: 'ui:home:火凤' } } as const;

/** A boss that falls for everybody, at a fixed time of the day. */
export class ActivityRedWelfare extends withSkin(ActivityPage, skin('ActivityRedWelfareSkin', { ...PAGE, parts: welfareParts })) {
  protected override readonly timeLook = ALWAYS;

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      this.go(splitNum(this.actMsg.param)[0] ?? 0);
      activities.close();
    }, this.btn_get);
    this.eachSecond(() => this.showState());
  }

  /** Who is seen on the stage; without one it shows some boss. */
  protected bossOf(instance: number): MonsterRow | undefined {
    return cm.monster[String(cm.duplicate[instance]?.monsterId ?? '')];
  }

  protected go(instance: number): void {
    DuplicateModel.ins().send2(instance);
  }

  protected override showPage(): void {
    this.item_list.data = BoxUtil.getItemOrBox(this.actMsg.param3);
    const boss = this.bossOf(splitNum(this.actMsg.param)[0] ?? 0);
    if (boss) this.img_stage.source = `ui:home:${boss.name}:${boss.model}`;
  }

  protected override updateInfo(): void {
    this.showState();
  }

  private showState(): void {
    const state = ActivityTimeUtil.mergeRedEquipTime(this.actMsg);
    if (this.btn_get.label === STATES[state]) return;
    this.btn_get.label = STATES[state];
    this.btn_get.enabled = state === OPEN;
    this.updateUIEff(this.btn_get, state === OPEN ? UIEffect.BUTTON_EFF_RED : null);
  }
}

/** The same for a boss to which the player travels. */
export class ActivityRedWelfare2 extends withSkin(ActivityRedWelfare, skin('ActivityRedWelfareSkin2', { ...PAGE, parts: welfareParts })) {
  protected override readonly rules = () => RULES;
  protected override readonly opening = '活动开启时间：';

  protected override bossOf(): undefined {}

  protected override go(place: number): void {
    Logic.deliverToFindNpc(place);
  }
}

const ActivityShowSkin = skin('ActivityShowSkin', {
  ...PAGE,
  parts: { ...headParts, img_stage: { source: 'ui:stage:lantern', at: [0, 100], w: 604, h: 384, touch: false } },
});

/** A picture of an event, and how long it lasts. */
export class ActivityShow extends withSkin(ActivityPage, ActivityShowSkin) {
  protected override readonly timeLook = { ...ALWAYS, rule: 'remainder' } as const;

  protected override showPage(): void {
    const { picture } = this.actMsg;
    if (picture) this.img_stage.source = ResUrl.url(picture, PICTURE, null, ResUrl.JPGExt);
  }
}
