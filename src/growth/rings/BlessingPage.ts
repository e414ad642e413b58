import { entriesOf, rowsOf, type Table } from '../../config/cm';
import { gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { COST, costLine, PAGE, STAGE } from '../../ui/growthSlots';
import { UIEffect } from '../../ui/marks';
import { CommonUtils } from '../../util/CommonUtils';
import { bonusLines } from '../../util/gains';
import { Lang } from '../../util/Lang';
import { ink } from '../../util/logic/colours';
import { ringBoost } from '../doors';
import type { StageRow } from './stages';

const arrow = { look: 'bare', iconSize: 26, w: 44, h: 44 } as const;

/** What pages have whose thing rises by blessing: a bar for it, arrows between the stages, and a button that goes on by itself. */
export const blessingParts = {
  ...growthParts,
  grp_look: { ...STAGE, touch: false },
  grp_figure: { ...STAGE, touch: false },
  btn_left: { at: [6, 178], icon: 'ui:arrow.left', ...arrow },
  btn_right: { at: [STAGE.w - 50, 178], icon: 'ui:arrow.right', ...arrow },
  btn_hh: { at: [STAGE.w - 100, 12], look: 'quiet', text: '幻 化', w: 88, h: 36 },
  btn_cao: { at: [12, 12], look: 'next', text: '增 幅', w: 88, h: 36 },
  bar_blessing: { at: [17, 374], w: 316, h: 16 },
  autoBuy: { kind: 'check', at: [214, 442], text: '自动购买' },
  btn_yjsx: { at: [336, 432], look: 'next', text: '自动升级', w: 138 },
} as const satisfies Record<string, Part>;

const BlessingPageSkin = skin('WingLevelUpPanelSkin', { ...PAGE, parts: blessingParts });

/** What the client knows of a thing that rises. */
export interface BlessingState {
  /** The present level; 0 before the first one. */
  id: number;
  count: number;
  /** Reached stages can be shown in place of the present one. */
  canChoose: boolean;
  /** The stage that is shown. */
  group: number;
}

const [AUTO, STOP] = ['自动升级', '停止升级'];
const ROLE = 1;
const PACE = 200;
const PRICE_NOTE = 1149;

/** Raises something by blessing: each request adds some of it, and a full bar is a level. */
export class BlessingPage extends withSkin(GrowthPage, BlessingPageSkin) {
  /** The first level of the table. */
  protected readonly first: number = 1;
  /** The stage whose look the player sees. */
  protected curGroup = 0;
  private look!: ShownEffect;
  /** The effect of the look that the player sees, once looks can be chosen. */
  private lookSeen = 0;
  private timer = 0;
  private lastStage = 0;

  protected override myCreated(): void {
    super.myCreated();
    for (const store of [gd.wing, gd.foot])
      this.hear(store, {
        record: (risen: unknown) => (risen ? this.updateInfo() : this.showCost()),
        look: this.showLook,
        level: this.riseSeen,
      });
    this.hear(gd.angler, { hints: this.showCost });
    this.hear(gd.bag, { short: this.stop });
    this.look = new ShownEffect(this.grp_look, STAGE.w / 2, 316);
    this.addAutoEventListener(() => this.browse(-1), this.btn_left);
    this.addAutoEventListener(() => this.browse(1), this.btn_right);
    this.addAutoEventListener(() => this.choose(this.isChosen ? this.state.id : this.firstOf(this.curGroup)), this.btn_hh);
    this.addAutoEventListener(() => this.openBoost(), this.btn_cao);
    this.addAutoEventListener(() => this.timer || this.bless(false), this.btn_up);
    this.addAutoEventListener(() => (this.timer ? this.stop() : this.start()), this.btn_yjsx);
    this.listen(this.autoBuy, 'change', () => this.showPrice());
  }
  override refr(): void {
    this.updateInfo(false);
  }

  // What the pages differ in

  protected readonly boostWindow: typeof ringBoost = ringBoost;
  protected readonly boostKind: number = 1;
  /** The cost line has a button that leads to more of the item. */
  protected readonly leadsToItems: boolean = false;
  /** What grows with the level also tells its share of it. */
  protected readonly tellsShare: boolean = false;
  protected get table(): Table<StageRow> {
    return {};
  }
  protected get state(): BlessingState {
    return { id: 0, count: 0, canChoose: false, group: 0 };
  }
  protected get canRise(): boolean {
    return false;
  }
  protected get canBoost(): boolean {
    return false;
  }
  protected titleOf(_row: StageRow | undefined): { title: string; rank: string } {
    return { title: '', rank: '' };
  }
  protected costOf(row: StageRow | undefined) {
    return row?.cost;
  }
  /** Asks for one blessing; `buys` what is missing. */
  protected bless(_buys: boolean): void {}
  /** Asks for the look of a level. */
  protected choose(_id: number): void {}

  protected get now(): StageRow | undefined {
    return this.table[this.state.id || this.first];
  }
  protected get next(): StageRow | undefined {
    return this.table[(this.state.id || this.first) + 1];
  }
  private get isChosen(): boolean {
    return this.curGroup === this.state.group;
  }

  private gainsOf(row: StageRow | undefined, valueColor: number): string {
    const levelShare = this.tellsShare && this.heroType === ROLE;
    const attributes = CommonUtils.attrText(row?.attribute, { nameColor: ink.plain, valueColor, levelShare });
    return [attributes, ...bonusLines(row?.attributeAdd)].filter(Boolean).join('\n');
  }

  protected updateInfo(returns = true): void {
    const { now, next, state } = this;
    const needed = now?.costValue ?? 0;
    this.curGroup = (returns && state.group) || (now?.group ?? 0);
    this.tell({
      ...this.titleOf(now),
      now: this.gainsOf(now, ink.plain),
      next: this.gainsOf(next, ink.good),
      hasNext: !!next,
      canRise: false,
    });
    const isLast = !next || !needed;
    this.bar_blessing.text = isLast ? '已升满' : `${state.id ? state.count : 0}/${needed}`;
    if (isLast || !state.count) this.bar_blessing.value = isLast ? 1 : 0;
    else this.bar_blessing.glideTo(state.count / needed, 160);
    this.showCost();
    this.showLook();
  }

  /** A new level: the bar begins anew, and a new look is celebrated where looks can be chosen. */
  private riseSeen(): void {
    this.bar_blessing.value = 0;
    const look = this.lookOf(this.now?.group ?? 0);
    if (this.lookSeen && look !== this.lookSeen) this.celebrate('upgradeSuccess');
  }
  /** The first level of a stage. */
  private firstOf(stage: number): number {
    return Number(entriesOf(this.table).find(([, { group }]) => group === stage)?.[0] ?? this.state.id);
  }
  private lookOf(stage: number): number {
    return (rowsOf(this.table).find(({ group }) => group === stage) ?? this.now)?.showeffect ?? 0;
  }

  private showCost(): void {
    const cost = this.costOf(this.now);
    const stage = this.now?.group ?? 0;
    if (!cost || stage !== this.lastStage) this.stop();
    this.lastStage = stage;
    this.btn_up.visible = this.btn_yjsx.visible = this.autoBuy.visible = !!cost;
    this.showPrice();
    this.addUseConsumption(costLine(cost, { leads: this.leadsToItems }), COST.x, COST.y);
    this.btn_cao.visible = this.canOpenBoost;
    this.updateUIEff(this.btn_up, cost && this.canRise ? UIEffect.BUTTON_EFF_RED : null);
    this.updateUIEff(this.btn_cao, this.canBoost ? UIEffect.BUTTON_EFF_RED : null);
  }
  protected openBoost(): void {
    this.boostWindow.toggle({ from: this.boostKind, herotype: this.heroType });
  }
  protected get canOpenBoost(): boolean {
    return true;
  }
  private showPrice(): void {
    this.lab_condition.html = this.autoBuy.selected && this.autoBuy.visible ? Lang.getId(PRICE_NOTE) : '';
  }

  /** The look of the stage that the player sees, and the ways to others. */
  private showLook(): void {
    const { curGroup, now, next, state } = this;
    const stage = now?.group ?? 0;
    const isAhead = curGroup === stage + 1;
    const hasStage = (group: number) => rowsOf(this.table).some(row => row.group === group);
    this.lookSeen = state.canChoose ? this.lookOf(curGroup) : 0;
    this.img_picture.visible = !this.look.show(this.lookSeen || ((isAhead && next ? next : now)?.showeffect ?? 0));
    this.btn_hh.visible = state.canChoose && !isAhead;
    this.btn_hh.label = this.isChosen ? '已幻化' : '幻 化';
    this.btn_left.visible = state.canChoose ? curGroup > 1 : isAhead;
    this.btn_right.visible = state.canChoose ? !isAhead && hasStage(curGroup + 1) : !isAhead && !!next;
  }
  private browse(step: -1 | 1): void {
    const stage = this.now?.group ?? 0;
    if (this.state.canChoose) this.curGroup = Math.max(1, Math.min(stage + 1, this.curGroup + step));
    else this.curGroup = step < 0 ? stage : (this.next?.group ?? stage);
    this.showLook();
  }

  private start(): void {
    const go = () => this.bless(this.autoBuy.selected);
    go();
    this.timer = this.every(PACE, go);
    this.btn_yjsx.label = STOP;
  }
  private stop(): void {
    clock.cancel(this.timer);
    this.timer = 0;
    this.btn_yjsx.label = AUTO;
  }
}
