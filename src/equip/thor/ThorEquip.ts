import type { LeishenRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { thunderParts } from '../../config/sharedSettings';
import { hubPage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { places } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { chosenIn, titleLine } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { CostComponent } from '../../ui/item/CostComponent';
import { UIEffect } from '../../ui/marks';
import { TextPanel } from '../../ui/TextPanel';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { bonusLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { thunderBoost, thunderResolving } from '../doors';
import { type ShownBuff, SuitBuff } from '../SuitBuff';
import { suitBuff, wholeSuit } from '../suitTiers';
import { nextRank, type PartRecord, partRecord, stepOf, takeStep } from './steps';
import { thorSuitText } from './suit';
import { ThorEquipItem } from './ThorEquipItem';

/** Ten parts on both sides of the figure. */
const SIDES = Array.from({ length: 10 }, (_, i) => [i < 5 ? 4 : 270, (i % 5) * 79] as const);
/** Where the detail begins. */
export const X = 376;
const chosen = chosenIn(X, 16, 214, 380);
/** Colours of what a rank gives. */
const GAINS = 47;
const CYAN = 0x00ffff;

export const thorParts = {
  img_stage: { source: 'ui:stage:far', w: 350, h: 404, touch: false },
  group_eff: { w: 350, h: 404, touch: false },
  list_parts: { at: [0, 8], cell: ThorEquipItem, layout: places(SIDES) },
  btn_question: { ...helpKey, at: [156, 4], visible: false },
  btn_buff: { at: [110, 350], look: 'bare', iconSize: 36, w: 44, h: 44, visible: false },
  btn_suit: { at: [162, 354], look: 'quiet', text: '套装', w: 84, h: 36 },
  img_side: { at: [X - 14, 0], source: 'ui:inset', w: 242, h: 404 },
  txt_name: chosen.name,
  txt_now: chosen.heading,
  txt_next: chosen.note,
  txt_cur: chosen.rows,
  img_rule: { at: [0, 416], source: 'ui:rule', w: 604, h: 2 },
  btn_ls: { at: [0, 436], look: 'quiet', text: '增幅', w: 88, h: 36, visible: false },
  img_attr: { at: [4, 436], source: 'ui:icon:info:C9A25E', w: 32, h: 32, visible: false },
  txt_dissolve: { at: [98, 446], color: '#62E06A', size: 15, text: '碎片分解 ›' },
  grp_cost: { at: [206, 442], w: 270, h: 30 },
  btn_sj: { at: [484, 432], look: 'main', w: 120 },
} as const satisfies Record<string, Part>;

const ThorEquipSkin = skin('ThorEquipSkin', { w: 604, h: 484, parts: thorParts });

/** What the series are called in their suits, and the texts that explain them. */
const SERIES: Readonly<Record<number, readonly [name: string, help: number]>> = {
  1: ['无敌光明', 1160],
  2: ['末日', 9663],
  3: ['雷霆', 9664],
  4: ['海神', 9666],
  5: ['昊天', 9667],
  6: ['神罚', 1160],
};
/** What the figure wears beside each thunder-god series: rows of `title`. Series are counted from 1, so the first number stands for none. */
const seriesLooks = setting(135111, numbers());
/** Lifts the whole suit of the first series. */
const SUIT_LIFT = 1050;

/** One series of the thunder-god equipment: ten parts that are activated and raised. */
export class ThorEquip extends withSkin(UIBase, ThorEquipSkin) {
  selectRadioValue = 1;
  protected cost!: CostComponent;
  private suitBuff!: SuitBuff;
  private figure!: StandingFigure;
  /** The chosen part, larger. */
  protected readonly thorItem: ThorEquipItem = new ThorEquipItem();
  private readonly suit = new TextPanel(350, 404);

  protected readonly suitTitle: string = '套装属性';

  protected override myCreated(): void {
    this.txt_cur.note = this.txt_next;
    this.addChild(this.thorItem.enlarge()).setPosition(X + 23, 16);
    this.addChild(this.suit).setPosition(0, 0);
    this.figure = new StandingFigure(this.group_eff as Group, 175, 300, 1.2);
    this.cost = new CostComponent(this.grp_cost as Group);
    this.listen(this.list_parts, 'change', () => this.showPart());
    this.addAutoEventListener(() => this.suit.show(this.suitTitle, this.suitText()), this.btn_suit);
    this.suitBuff = new SuitBuff(this, this.btn_buff, () => this.buff());
    this.wire();
  }
  /** What only the own parts have. */
  protected wire(): void {
    const series = () => this.selectRadioValue;
    offerHelp(this, this.btn_question, () => SERIES[series()]?.[1] ?? 1160);
    this.addAutoEventListener(() => thunderBoost.toggle({ group: series(), herotype: this.heroType }), this.btn_ls);
    this.addAutoEventListener(() => thunderResolving.open(series()), this.txt_dissolve);
    this.addAutoEventListener(() => this.part && this.cost.satisfied(true) && takeStep(this.part), this.btn_sj);

    this.hear(gd.thor, {
      active: () => {
        CommonUtils.showonceEffect('jihuo_eff', this, 175, 200);
        this.setInfo();
      },
      risen: () => {
        CommonUtils.showonceEffect('upgradeSuccess', this, 175, 200);
        this.setInfo();
      },
      boost: this.setInfo,
    });
    this.hear(gd.bag, { items: this.setInfo });
  }

  override refr(): void {
    const [series] = hubPage.toldTo(this);
    this.selectRadioValue = Number(series) || this.selectRadioValue;
    this.list_parts.selectedIndex = 0;
    this.setInfo();
    this.showFigure();
  }

  protected records(): PartRecord[] {
    return thunderParts().map(part => partRecord(this.heroType, this.selectRadioValue, part));
  }
  protected get part(): PartRecord | undefined {
    return this.list_parts.selectedItem;
  }
  private get ranks(): number[] {
    return (this.list_parts.data.items as PartRecord[]).map(({ info }) => info?.level ?? 0);
  }

  /** Shows the series anew. */
  protected setInfo(): void {
    const { selectRadioValue: series, heroType } = this;
    this.list_parts.data = this.records();
    const boost = cm.leishenzengfu[series]?.[1];
    this.btn_ls.visible = !!boost && Logic.checkCondition(boost.condition);
    this.updateHint(this.btn_ls, gd.thor.checkThorPuUp(heroType, series));
    this.updateHint(this.txt_dissolve, gd.thor.haveDissolveHint(heroType, series));
    this.suitBuff.show();
    this.showPart();
  }

  protected showPart(): void {
    const { part } = this;
    if (!part) return;
    const at = (rank: number) => gd.thor.getCfgByPartLevel(part.group, part.part, rank);
    const [now, next] = [at(part.info?.level ?? 0), at(this.nextRank(part))];
    this.thorItem.data = { ...part, bshow: false };
    this.txt_name.text = titleLine((now ?? next)?.name ?? '', this.thorItem.lab_lv.text);
    this.txt_cur.tellStep(now ? this.gains(now, true) : '', next && this.gains(next, false), { none: '尚未激活' });
    this.showStep(part);
  }
  protected nextRank(part: PartRecord): number {
    return nextRank(part);
  }
  /** The attacks of all careers, and both defences, are one line each. */
  protected gains({ attribute, percentage, baseaddtext }: LeishenRow, _now: boolean): string {
    const color = getCol(GAINS);
    const lines = [CommonUtils.getAttrSimple(attribute, null, color, color), ...bonusLines(percentage, CYAN, CYAN), baseaddtext];
    return lines.filter(Boolean).join('\n');
  }
  protected showStep(part: PartRecord): void {
    const step = stepOf(part);
    const isPaid = this.cost.setCost(step ? step.cost : '空');
    this.btn_sj.label = step?.label ?? '已满级';
    this.btn_sj.enabled = !!step;
    this.updateUIEff(this.btn_sj, step && isPaid && part.bshow ? UIEffect.BUTTON_EFF_RED : null);
  }

  private showFigure(): void {
    this.figure.showLook(seriesLooks()[this.selectRadioValue] ?? 0);
  }

  private get suitLift(): number {
    return this.selectRadioValue === 1 ? this.lift() : 0;
  }
  protected lift(): number {
    return gd.player.attribute[SUIT_LIFT] ?? 0;
  }
  protected suitText(): string {
    const parts = (this.list_parts.data.items as PartRecord[]).map(
      ({ part, info }) => [gd.thor.getPosName(part), info?.level ?? 0] as const,
    );
    const name = SERIES[this.selectRadioValue]?.[0] ?? '';
    return thorSuitText({ group: this.selectRadioValue, parts, extra: this.suitLift, caption: level => `件${name}装备达到Lv.${level}` });
  }

  private buff(): ShownBuff | undefined {
    const suits = cm.leishensuit[this.selectRadioValue];
    const level = wholeSuit(suits, this.ranks);
    return suitBuff(suits, level && level + this.suitLift);
  }
}
