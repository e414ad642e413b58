import { type Cell, rowsOf, type Table } from '../../config/cm';
import { splitCosts, splitNum } from '../../config/split';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { skin, withSkin } from '../../engine/skin';
import { ShownEffect } from '../../ui/figures/ShownEffect';
import { PAGE, slots, stepLine } from '../../ui/growthSlots';
import { buffIcon, buffWords } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { type Gains, gainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import type { ZhanlingData } from '../ZhanlingData';
import { DivineSkill, divineSkill, type SkillStep, skillIcon, skillParts } from './DivineSkill';
import { type FormFace, listFaces, markFaces } from './FormCard';
import { COST_AT, costAbove, formSlots, HIGH } from './formSlots';

/** A form at one of its levels. */
export interface FormRow extends Gains {
  type: number;
  level: number;
  name: string;
  icon?: Cell;
  effect?: number;
  cost?: Cell;
  /** 1: it is listed before it is activated. */
  show?: number;
}
/** What a form gives at one of its stages. */
export interface StageRow extends Gains, SkillStep {
  cost?: Cell;
  /** "buff#…" */
  buff?: Cell;
}

/** A family of forms: where its rows and its levels are, and what acts on it. */
export interface Family {
  forms: Table<Table<FormRow>>;
  stages: Table<Table<StageRow>>;
  /** Levels by form; a key means active. */
  active: Readonly<Record<number, number>>;
  stageOf(type: number): number;
  /** The level whose row is listed. */
  levelOf(type: number): number;
  worn?: number;
  canActivate(type: number): boolean;
  canRaise(type: number): boolean;
  raise(type: number): void;
  wear(type: number): void;
  /** Its divine skills come one after the other; else only the first one counts. */
  hasLaterSkills: boolean;
}

const formParts = {
  img_stage: formSlots.stage,
  img_form: { at: [115, 120], w: 120, h: 120, touch: false },
  grp_model: formSlots.model,
  txt_name: slots.title,
  txt_empty: { at: [0, 180], w: 350, align: 'center', text: '暂无可幻化的形态', stroke: 1.5 },
  ...skillParts,
  grp_buff2: { ...skillParts.grp_buff2, at: [16, 296] },
  buff_icon2: skillIcon,
  btn_choose: formSlots.wear,
  img_side: formSlots.side,
  grp_act: { w: PAGE.w, h: HIGH },
  txt_grant: { ...slots.nowHeading, in: 'grp_act', text: '激活后' },
  txt_showAct2: { ...formSlots.gains, in: 'grp_act' },
  grp_all: { w: PAGE.w, h: HIGH },
  txt_now: { ...slots.gainsHeading, in: 'grp_all' },
  txt_steps: { ...slots.steps, in: 'grp_all' },
  txt_gains: { ...formSlots.gains, in: 'grp_all' },
  img_line: formSlots.line,
  buff_icon1: { kind: 'image', at: [376, 304], w: 48, h: 48 },
  txt_buff: { ...formSlots.words, at: [434, 300], w: 158 },
  s1: formSlots.scroller,
  itemlist: formSlots.list,
  btn_act: { ...formSlots.button, text: '激 活' },
  btn_up0: formSlots.button,
} as const;

const FormPageSkin = skin('ZhanlingHuanhuaSkin2', { ...PAGE, parts: formParts });

const ITEM_ICONS = 8;
const NO_ICON = 'zl_icon';

/** Forms of a family: each is activated with its item, rises stage by stage, and one of them is worn. */
export abstract class FormPage extends withSkin(UIBase, FormPageSkin) {
  /** The news after which everything is shown anew. */
  protected abstract readonly changes: readonly ZhanlingData['news'][number][];
  protected abstract get family(): Family;
  private effect!: ShownEffect;
  private skill!: DivineSkill;

  protected override myCreated(): void {
    for (const news of this.changes) this.hear(gd.zhanling, { [news]: this.fill });
    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.bag, {
      items: () => {
        const { canActivate, canRaise } = this.family;
        markFaces(this.itemlist, type => canActivate(type) || canRaise(type));
        this.showHints();
      },
    });
    this.effect = new ShownEffect(this.grp_model, 175, 300);
    this.skill = new DivineSkill(this, this.grp_buff2, this.buff_icon2, this.lab_tip2, 1);
    this.listen(this.itemlist, 'change', () => this.showForm());
    this.addAutoEventListener(this.activate, this.btn_act);
    this.addAutoEventListener(() => this.form && this.family.raise(this.form.type), this.btn_up0);
    this.addAutoEventListener(() => this.form && this.family.wear(this.form.type), this.btn_choose);
  }

  override refr(): void {
    this.fill();
  }

  /** Lists the forms anew; the chosen one stays. */
  protected fill(): void {
    const { forms, active, stageOf, levelOf, worn, canActivate, canRaise } = this.family;
    const rows = Object.keys(forms).map(type => forms[Number(type)]?.[levelOf(Number(type))]);
    const faces = rows
      .filter(row => row !== undefined)
      .filter(({ type, show }) => type in active || show === 1)
      .map(({ type, name, icon }): FormFace => {
        const isOwned = type in active;
        return {
          id: type,
          name,
          isOwned,
          isWorn: isOwned && worn === type,
          hint: canActivate(type) || canRaise(type),
          icon: icon ? ResUrl.url(String(icon), ITEM_ICONS) : NO_ICON,
          level: isOwned ? `LV.${stageOf(type) + 1}` : '未激活',
        };
      });
    listFaces(this.itemlist, faces);
    this.showForm();
  }

  private get form(): FormRow | undefined {
    const { id } = this.itemlist.selectedItem ?? {};
    return id === undefined ? undefined : this.family.forms[id]?.[this.family.levelOf(id)];
  }

  private showForm(): void {
    const { form, family } = this;
    const isOwned = !!form && form.type in family.active;
    this.grp_act.visible = this.btn_act.visible = !!form && !isOwned;
    this.grp_all.visible = this.btn_up0.visible = isOwned;
    this.btn_choose.visible = isOwned && family.worn !== form.type;
    this.txt_name.text = form?.name;
    this.img_form.source = form?.icon ? ResUrl.url(String(form.icon), ITEM_ICONS) : NO_ICON;
    this.img_form.visible = !this.effect.show(form?.effect ?? 0) && !!form;
    this.txt_empty.visible = !form;
    if (!form) this.img_line.visible = false;
    if (form) this.showStage(form, isOwned);
  }
  private showStage({ type, cost }: FormRow, isOwned: boolean): void {
    const { forms, stages, stageOf, hasLaterSkills } = this.family;
    const steps = stages[type] ?? {};
    const stage = isOwned ? stageOf(type) : 0;
    const now = steps[stage];
    const next = Logic.checkCondition(steps[stage + 1]?.condition) ? steps[stage + 1] : undefined;
    const [buff = 0] = splitNum(now?.buff);
    this.img_line.visible = buff > 0;
    this.buff_icon1.source = buffIcon(buff);
    this.txt_buff.html = buffWords(buff);
    this.skill.show(divineSkill(rowsOf(steps), now, hasLaterSkills));
    this.txt_showAct2.tell(gainText(forms[type]?.[0], false), '');
    this.txt_steps.text = stepLine(`${stage + 1}阶`, next && `${stage + 2}阶`);
    this.txt_gains.tellStep(gainText(now, true), next && gainText(next, false), { highest: '已满阶' });
    this.btn_up0.label = next ? '升 阶' : '已满阶';
    this.btn_up0.enabled = !!next;
    this.addUseConsumption(costAbove(isOwned ? next && now?.cost : cost), COST_AT.x, COST_AT.y);
    this.showHints();
  }
  private showHints(): void {
    const { form, family } = this;
    this.updateHint(this.btn_act, form && family.canActivate(form.type));
    this.updateHint(this.btn_up0, form && family.canRaise(form.type));
  }

  private activate(): void {
    const [item] = splitCosts(this.form?.cost);
    if (item) gd.bag.sendReqUseItem(1, item[0]);
  }
}
