import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { sponsorWindow } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Reward } from '../../core/Reward';
import { type RadioButton, RadioGroup } from '../../engine/Button';
import { tile, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { flyToBag } from '../../ui/flyToBag';
import { SIZE } from '../../ui/item/BagEquipRender';
import { BEST, cellOf } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { firstRechargeSteps } from '../../util/logic/payment';
import type { RechargeData } from '../RechargeData';
import { getPreviews } from './previews';

const qualityOf = ({ itemId }: { itemId: number }): number => cm.item[itemId]?.[Item.quality] ?? 0;

/** A step of the first charge: what must be paid in all, in yuan, and the box that it brings. */
interface Step {
  id: number;
  amount: number;
  box: number;
}

const MODEL = { x: 180, y: 200 };
const CELL = 64;
const GAP = 5;

/** A reward in the moving frame of the best items. */
class BagEffEquipRender extends cellOf({ size: SIZE, ground: 'equip_grid1', effect: BEST }) {}

const dayButton = { kind: 'radio', look: 'row', in: 'grp_days', w: 150, h: 44 } as const satisfies Part;
const hint = (index: number) => ({ source: 'h_hint', at: [162, 70 + 52 * index], w: 12, h: 12, touch: false, visible: false }) as const;

const parts = {
  grp_days: { at: [18, 72], w: 150, h: 360, layout: vertical({ gap: 8 }) },
  btn_day1: dayButton,
  btn_day2: dayButton,
  btn_day3: dayButton,
  btn_day4: dayButton,
  btn_day5: dayButton,
  btn_day6: dayButton,
  btn_day7: dayButton,
  img_hint1: hint(0),
  img_hint2: hint(1),
  img_hint3: hint(2),
  img_hint4: hint(3),
  img_hint5: hint(4),
  img_hint6: hint(5),
  img_hint7: hint(6),
  img_stage: { source: 'ui:stage', at: [182, 64], w: 640, h: 372, touch: false },
  prize: { kind: 'item', at: [442, 160] },
  effGroup: { at: [300, 260], touch: false },
  img_title: { at: [600, 84], w: 204, h: 44, touch: false },
  img_txt: { at: [600, 132], w: 204, h: 30, touch: false },
  img_ground: { source: 'ui:inset', at: [182, 444], w: 640, h: 92 },
  txt_bar: { at: [18, 476], w: 152, h: 30, valign: 'middle', align: 'center' },
  item_list: { kind: 'list', at: [198, 460], h: 60, cell: BagEffEquipRender, layout: tile({ rows: 1, gap: GAP, columnWidth: CELL }) },
  btn_get: { at: [676, 468], w: 130, h: 44, text: '领 取', look: 'main' },
  btn_cz: { at: [676, 468], w: 130, h: 44, text: '去充值', look: 'main' },
  img_hint: { source: 'h_hint', at: [798, 462], w: 12, h: 12, touch: false },
  img_ylq: { source: 'ui:seal', at: [696, 466], w: 90, h: 46, text: '已领取', touch: false },
} as const satisfies Record<string, Part>;
const frame = { frame: 'window', title: '首充豪礼', w: 840, h: 552 } as const;

const FirstChargeDialogSkin = skin('FirstChargeDialogSkin', { ...frame, parts });

/** The first payments, each of which brings more. */
export class FirstChargeDialog extends withSkin(PopUpBase, FirstChargeDialogSkin) {
  radioSelect = 0;
  readonly occupation = new RadioGroup();
  /** A model for each step that was looked at. */
  private readonly previews = new Map<number, UISceneEffectAnimation>();
  protected list: Step[] = [];
  /** The state of a step that can't be claimed yet, and what tells of new states. */
  protected readonly locked: number = 0;
  protected readonly changed: RechargeData['news'][number] = 'oldFirstCharge';

  protected get states(): Record<number, number> {
    return gd.recharge.oldFirstChargeRewards;
  }
  protected get allClaimed(): boolean {
    return gd.recharge.oldFirstTotalGetBol === 1 && Logic.checkIsOldFirstCharge();
  }

  protected steps(): Step[] {
    return firstRechargeSteps().map(([id = 0, amount = 0, box = 0]) => ({ id, amount, box }));
  }

  protected stepName({ amount }: Step, _index: number): string {
    return `充值${amount}元`;
  }

  protected override myCreated(): void {
    this.hear(gd.recharge, { payments: this.showTotals, [this.changed]: this.showStates });
    this.hear(gd.angler, { hints: this.showHints });
    this.showRect();
    this.prize.scale = 2;
    this.list = this.steps();
    for (const [index, button] of this.buttons.entries()) {
      const step = this.list[index];
      button.visible = step !== undefined;
      if (!step) continue;
      button.group = this.occupation;
      button.value = step.id;
      button.label = this.stepName(step, index);
    }
    this.radioSelect = this.list[0]?.id ?? 0;
    this.listen(this.occupation, 'change', chosen => this.showStep(Number(chosen.value)));
    this.addAutoEventListener(() => RechargeModel.ins().send3(this.radioSelect), this.btn_get);
    this.addAutoEventListener(() => Logic.openPay(), this.btn_cz);
  }

  private get buttons(): RadioButton[] {
    return [this.btn_day1, this.btn_day2, this.btn_day3, this.btn_day4, this.btn_day5, this.btn_day6, this.btn_day7];
  }

  override refr(): void {
    this.showStep(this.firstStep() ?? this.radioSelect);
  }

  /** The step to begin with: the lowest that isn't claimed. */
  protected firstStep(): number | undefined {
    return this.list.map(({ id }) => id).find(id => this.states[id] !== undefined && this.states[id] !== Reward.taken);
  }

  protected showStep(id: number): void {
    this.radioSelect = this.occupation.selectedValue = id;
    const step = this.list.find(one => one.id === id);
    if (!step) return;
    const state = this.states[id] ?? this.locked;
    const mustPay = state === this.locked && gd.recharge.allChargeState < step.amount;
    this.btn_cz.visible = mustPay;
    this.img_ylq.visible = state === Reward.taken;
    this.btn_get.visible = !mustPay && state !== Reward.taken;
    this.btn_get.enabled = this.img_hint.visible = state === Reward.ready;
    this.showRewards(step);
    this.showPreview(id);
    this.showWords(id);
    this.showTotals();
    this.showHints();
  }

  private showRewards({ box }: Step): void {
    const rewards = BoxUtil.getBoxList(box);
    this.item_list.data = rewards;
    this.prize.data = rewards.toSorted((one, other) => qualityOf(other) - qualityOf(one))[0];
    this.item_list.width = CELL * rewards.length + GAP * (rewards.length - 1);
  }

  private showPreview(id: number): void {
    const effect = getPreviews()[id - 1];
    this.prize.visible = !effect;
    if (effect && !this.previews.has(id)) {
      const preview = new UISceneEffectAnimation().setPosition(MODEL.x, MODEL.y);
      preview.init(this.effGroup, effect, 100);
      this.previews.set(id, preview);
    }
    for (const [step, { animal }] of this.previews) if (animal) animal.visible = step === id;
  }

  /** The pictures that praise a step. The rewards of a claimed one fly to the bag again. */
  protected showWords(id: number): void {
    this.img_title.source = `sc_title${id}`;
    this.img_txt.source = `sc_txt${id}`;
    if (this.states[id] === Reward.taken) flyToBag(this.item_list);
  }

  protected showTotals(): void {
    const amount = this.list.find(({ id }) => id === this.radioSelect)?.amount ?? 0;
    this.writeTotal('当前充值：', `${gd.recharge.allChargeState}/${amount}元`, amount);
  }

  protected writeTotal(caption: string, total: string, amount: number): void {
    this.txt_bar.html = caption + met(total, gd.recharge.allChargeState >= amount);
  }

  protected showHints(): void {
    const dots = [this.img_hint1, this.img_hint2, this.img_hint3, this.img_hint4, this.img_hint5, this.img_hint6, this.img_hint7];
    for (const [index, dot] of dots.entries()) dot.visible = this.states[this.list[index]?.id ?? 0] === Reward.ready;
  }

  /** The states of the steps have changed. */
  protected showStates(): void {
    this.showStep(this.radioSelect);
    if (this.allClaimed) this.closeUI();
  }

  override dispose(): void {
    for (const preview of this.previews.values()) preview.dispose();
    super.dispose();
  }
}

const FirstChargeDialog1Skin = skin('FirstChargeDialog1Skin', {
  ...frame,
  parts: { ...parts, txt_link: { at: [18, 508], w: 152, h: 24, text: '赞助特权', align: 'center', valign: 'middle', color: '#F4C566' } },
});

/** The boxes of the first recharge where it brings one a day (38906), for up to seven days. Each asks for 10 yuan in all. */
const dailyBoxes = setting(32101, numbers());
const THRESHOLD = 10;

/** The first payments, with one small sum for all steps, which open day by day. */
export class FirstChargeDialog1 extends withSkin(FirstChargeDialog, FirstChargeDialog1Skin) {
  protected override readonly locked = 3;
  protected override readonly changed = 'firstChargeTaken';

  protected override get states(): Record<number, number> {
    return gd.recharge.firstChargeRewards ?? {};
  }
  protected override get allClaimed(): boolean {
    return gd.recharge.firstTotalGetBol === 1 && !Logic.checkIsOldFirstCharge();
  }

  protected override steps(): Step[] {
    return dailyBoxes().map((box, index) => ({ id: index + 1, amount: THRESHOLD, box }));
  }

  protected override stepName(_step: Step, index: number): string {
    return `第${index + 1}天`;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.txt_link.touchEnabled = true;
    this.addAutoEventListener(() => sponsorWindow.open(), this.txt_link);
  }

  protected override showStates(): void {
    if (this.states[this.radioSelect] === Reward.taken) flyToBag(this.item_list);
    super.showStates();
  }

  override refr(): void {
    super.refr();
    gd.recharge.showRechargeTips({ id: 17, type: 2 });
  }

  /** The first that can be claimed. */
  protected override firstStep(): number | undefined {
    return this.list.map(({ id }) => id).find(id => this.states[id] === Reward.ready);
  }

  protected override showWords(): void {}

  protected override showTotals(): void {
    this.writeTotal('进度：', `${gd.recharge.allChargeState}/${THRESHOLD}元`, THRESHOLD);
  }
}
