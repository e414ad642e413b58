import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { StarequipsModel } from '../../net/modules/StarequipsModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { buildableSlots } from '../hints/worn';
import { bagTargets, Menu, StarArmPage, type Target, wornTargets } from './StarArmPage';

/** What the player does next. */
const Step = { REQ_BASIC: 1, REQ_SPECIAL: 2, REQ_BUILT: 3 } as const;
type Step = (typeof Step)[keyof typeof Step];
const WORDS = { 1: '① 选择要融合的装备', 2: '② 选择同部位的星装', 3: '③ 确认融合' } as const;

const STAR_ARM = 999;
const STAR_CODE = 1;
/** Worn pieces that can be a base although their slots aren't in the list of star slots. */
const FURTHER = [421, 406];
const BASES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 408, 409, 410, 411, 412, 413, 421];
const slotOf = ({ itemId = 0 }: { itemId?: number }): number => cm.item[itemId]?.[Item.slot] ?? 0;

/** Fuses a star-arm into a piece of its slot: first the piece, then the star-arm, then both are shown as one. */
export class StarArmBuild extends StarArmPage {
  private step: Step = Step.REQ_BASIC;
  private chosenBase?: Target;
  private chosenArm?: Target;
  /** Both as one. */
  private fused?: Target;

  protected override myCreated(): void {
    super.myCreated();
    this.btn_act.label = '融 合';
    this.addAutoEventListener(() => this.enter(Step.REQ_BASIC), this.base);
    this.addAutoEventListener(() => this.chosenBase && this.enter(Step.REQ_SPECIAL), this.special);
    this.addAutoEventListener(this.fuse, this.btn_act);

    this.hear(gd.forge, { stages: () => this.enter(Step.REQ_BASIC), hints: this.showMenuHints });
    this.hear(gd.angler, { hints: this.showMenuHints });
  }
  override refr(): void {
    this.enter(Step.REQ_BASIC);
    this.showMenuHints();
  }
  btnChangeHero(): void {
    this.enter(Step.REQ_BASIC);
  }

  /** Goes to a step; what was chosen after it is put back. */
  private enter(step: Step): void {
    this.step = step;
    if (step <= Step.REQ_SPECIAL) this.chosenArm = undefined;
    if (step === Step.REQ_BASIC) this.chosenBase = undefined;
    const star = this.chosenArm && gd.forge.getStarConfBySpec(this.chosenArm.itemId ?? 0);
    this.put('base', this.chosenBase);
    this.put('special', this.chosenArm && cellRecord(this.chosenArm.itemId ?? 0));
    this.fused = star && this.preview(star.id);
    this.put('whole', this.fused);
    this.txt_step.text = WORDS[step];
    this.btn_act.visible = this.grp_cost.visible = step === Step.REQ_BUILT;
    if (star) this.cost.setCost(star.cost);
    this.openMenu(this.menuOf(step));
  }
  private preview(star: number): Target | undefined {
    const { chosenBase: base } = this;
    const codes = { extraType: [...(base?.extraType ?? []), STAR_CODE], extraValue: [...(base?.extraValue ?? []), star] };
    return base && { ...base, ...codes, starArm: star, showRed: false, from: 0 };
  }
  private menuOf(step: Step): number {
    if (step === Step.REQ_SPECIAL) return Menu.bag;
    if (step === Step.REQ_BUILT) return this.chosenBase?.index ? Menu.worn : Menu.bag;
    const isWorn = wornTargets(BASES, piece => gd.forge.isStarBuildBase(piece)).length > 0;
    return isWorn || !gd.bag.equipList.some(piece => gd.forge.isStarBuildBase(piece)) ? Menu.worn : Menu.bag;
  }

  protected override targets(): Target[] {
    const { step, menu, chosenBase } = this;
    if (step === Step.REQ_BUILT) return this.fused && this.menuOf(step) === menu ? [this.fused] : [];
    const slots = gd.forge.getStarSubType();
    const buildable = buildableSlots();
    if (menu === Menu.worn) {
      if (step === Step.REQ_SPECIAL) return [];
      const isBase = (piece: { itemId: number }) => gd.forge.isStarBuildBase(piece);
      const listed = wornTargets(slots, isBase).map(one => ({ ...one, showRed: buildable.has(slotOf(one)) }));
      return [...listed, ...wornTargets(FURTHER, isBase)];
    }
    if (step === Step.REQ_BASIC) return bagTargets((piece, slot) => slots.includes(slot) && gd.forge.isStarBuildBase(piece));
    const isFitting = (itemId: number, slot: number) =>
      cm.item[itemId]?.[Item.kind] === STAR_ARM && slot === slotOf(chosenBase ?? {}) && !!gd.forge.getStarConfBySpec(itemId);
    return bagTargets(({ itemId }, slot) => isFitting(itemId, slot)).map(one => ({ ...one, showRed: buildable.has(slotOf(one)) }));
  }

  protected override choose(target: Target): void {
    if (this.step === Step.REQ_BUILT) return;
    if (this.step === Step.REQ_BASIC) this.chosenBase = target;
    else this.chosenArm = target;
    this.enter(this.step === Step.REQ_BASIC ? Step.REQ_SPECIAL : Step.REQ_BUILT);
  }

  private fuse(): void {
    const { chosenBase: base, chosenArm: arm } = this;
    if (base?.lid && arm?.lid && this.cost.satisfied(true)) StarequipsModel.ins().send1(base.lid, base.index ?? 0, arm.lid);
  }

  private showMenuHints(): void {
    const { starArmBuild, bagstarArmBuild } = gd.angler;
    for (const [i, on] of [starArmBuild, bagstarArmBuild].entries()) this.updateHint(this.list_menus.cells[i]!, on);
  }
}
