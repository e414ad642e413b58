import type { Cell } from '../../config/cm';
import type { FashenlvRow } from '../../config/rows';
import { number, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { COST, costLine, numbered, PAGE, STAGE, SUBJECT, slots } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { gainLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';
import { DRUM, drumRewardOpen, firstStage, rewardTiers, stageAt } from './rewardTiers';
import { ZhanGuItem } from './ZhanGuItem';

declare module '../../config/rows' {
  interface FashenlvRow {
    type?: number;
    attributePer?: Cell;
    showeffect?: number;
  }
}

const TEN = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const star = (i: number) => ({ kind: 'image', at: [30 + i * 29, 352], w: 26, h: 26, touch: false }) as const;

const ZhanGuSkin = skin('ZhanGuSkin', {
  ...PAGE,
  parts: {
    img_stage: slots.stage,
    img_drum: { ...SUBJECT, source: 'ui:subject:drum:FFE066' },
    grp_eff: { ...STAGE, touch: false },
    txt_stage: { ...slots.title, size: 24 },
    ...numbered('dim_', TEN, i => ({ ...star(i), source: 'fb_star_1' })),
    ...numbered('star_ex', TEN, i => ({ kind: 'group', at: star(i).at, touch: false, visible: false })),
    ...numbered('star_', TEN, i => ({ ...star(i), source: 'fb_star_0', visible: false })),
    buff_icon: { kind: 'image', at: [290, 12], w: 48, h: 48 },
    btn_reward: { at: [12, 14], text: '每日奖励', look: 'next', w: 104, h: 36, visible: false },
    txt_reward: { at: [12, 56], w: 104, align: 'center', stroke: 1, visible: false },
    img_side: slots.side,
    txt_now: slots.gainsHeading,
    txt_gains: slots.gains,
    img_rule: slots.rule,
    btn_sj: slots.button,
    grp_reward: { ...PAGE, visible: false },
    img_reward: { in: 'grp_reward', source: 'ui:tip.0', ...PAGE },
    txt_tiers: { in: 'grp_reward', at: [22, 18], style: 'heading', text: '战鼓每日奖励' },
    btn_shut: { in: 'grp_reward', at: [554, 10], look: 'close' },
    list_tiers: { in: 'grp_reward', at: [22, 56], w: 560, h: 408, scroll: 'down', cell: ZhanGuItem, layout: vertical({ gap: 6 }) },
  },
});

/** The buff of the war drum: its page shows the icon and the words. */
const drumBuff = setting(223001, number());

/** The war drum: ten stars a stage, and a reward every day that grows with the stages. */
export class ZhanGuPanel extends withSkin(UIBase, ZhanGuSkin) {
  readonly FsType = DRUM;
  private bShowReward = false;
  private picture!: ShownEffect;

  protected override myCreated(): void {
    this.picture = new ShownEffect(this.grp_eff, STAGE.w / 2, STAGE.h / 2);
    for (const i of TEN) new ShownClip(this[`star_ex${i}`], { x: -16, y: -20, scale: 1 }).show('zhanguEff');
    this.grp_reward.touchArea = true;
    this.buff_icon.touchEnabled = true;
    this.addAutoEventListener((touch: Touch) => tellOnTap(touch, buffWords(drumBuff())), this.buff_icon);
    this.addAutoEventListener(() => FashenModel.ins().send1(this.FsType), this.btn_sj);
    this.addAutoEventListener(() => this.openRewards(true), this.btn_reward);
    this.addAutoEventListener(() => this.openRewards(false), this.btn_shut);

    this.hear(gd.fashen, {
      levels: this.updateView,
      claims: () => {
        this.list_tiers.data = rewardTiers();
        this.updateRewardTxt();
      },
    });
    this.hear(gd.bag, { items: this.showCost });
  }

  override refr(): void {
    this.bShowReward = Logic.checkCondition(drumRewardOpen());
    this.btn_reward.visible = this.txt_reward.visible = this.bShowReward;
    this.buff_icon.source = buffIcon(drumBuff());
    this.updateView();
  }

  private rowAt(step: number): FashenlvRow | undefined {
    return cm.fashenlv[DRUM]?.[gd.fashen.zgstar + step];
  }
  private updateView(): void {
    const level = gd.fashen.zgstar;
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    this.txt_gains.tellStep(level ? gainsOf(now, ink.plain) : '', next && gainsOf(next, ink.good), { highest: '已满阶' });
    this.txt_stage.text = `${stageAt(level)}阶`;
    this.img_drum.visible = !this.picture.show(now?.showeffect ?? 0);
    const lit = level - 10 * stageAt(level);
    for (const i of TEN) this[`star_${i}`].visible = this[`star_ex${i}`].visible = i < lit;
    this.showCost();
    this.updateRewardTxt();
  }
  private showCost(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    this.btn_sj.visible = !!next;
    this.addUseConsumption(next ? costLine(now?.cost) : null, COST.x, COST.y);
    this.updateHint(this.btn_sj, next && covered(now?.cost, true));
  }

  // The daily reward

  private updateRewardTxt(): void {
    if (!this.bShowReward) return;
    const first = firstStage();
    const isEarly = stageAt(gd.fashen.zgstar) < first;
    const isOpen = !isEarly && gd.fashen.rewardGetCnt === 0;
    this.txt_reward.text = isEarly ? `${first}阶开始领取` : isOpen ? '今日可领取' : '今日已领取';
    this.txt_reward.color = getCol(isEarly ? 49 : isOpen ? 50 : 46);
    this.updateHint(this.btn_reward, isOpen);
  }
  private openRewards(on: boolean): void {
    this.grp_reward.visible = on;
    if (!on) return;
    this.list_tiers.data = rewardTiers();
    this.addChild(this.grp_reward); // over the cost line
  }
}

/** Everything that a level gives. */
const gainsOf = (row: FashenlvRow | undefined, color: number): string =>
  [gainLines(row?.attribute, row?.attributeAdd, ink.plain, color), gainLines(null, row?.attributePer, ink.plain, color)]
    .filter(Boolean)
    .join('\n');
