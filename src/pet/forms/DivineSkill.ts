import type { Cell } from '../../config/cm';
import { splitNum } from '../../config/split';
import type { Touch } from '../../engine/events';
import type { Group } from '../../engine/Group';
import type { Image } from '../../engine/Image';
import type { Label } from '../../engine/Label';
import type { Part } from '../../engine/skin';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import type { UIBase } from '../../ui/UIBase';
import { later } from '../../util/gains';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

export interface SkillStep {
  level: number;
  condition?: Cell;
  /** "buff#…": the divine skill that the level brings. */
  buff2?: Cell;
}

export interface SkillView {
  buff: number;
  isReached: boolean;
  /** The level that brings the first one. */
  from: number;
  /** What comes after the one that is shown. */
  next?: { buff: number; level: number };
}

const idOf = (row: SkillStep | undefined): number => splitNum(row?.buff2)[0] ?? 0;

/** The divine skill of the present level: the highest one that was reached, or the first one that comes. Some families have only that one. */
export function divineSkill(steps: readonly SkillStep[], present: SkillStep | undefined, hasLater = true): SkillView | undefined {
  const first = steps.find(step => idOf(step));
  if (!first || !present) return undefined;
  const from = first.level;
  const isReached = idOf(present) > 0;
  if (!isReached || !hasLater) return { buff: idOf(first), isReached, from };
  const buff = idOf(steps.filter(step => step.level > from && step.level <= present.level && idOf(step)).at(-1)) || idOf(first);
  const next = steps.find(step => step.level > present.level && idOf(step) && idOf(step) !== buff && Logic.checkCondition(step.condition));
  return { buff, isReached, from, ...(next && { next: { buff: idOf(next), level: next.level } }) };
}

const GREY = 0xb2b2b2;

export const skillParts = {
  grp_buff2: { w: 56, h: 70, visible: false },
  lab_tip2: { in: 'grp_buff2', at: [-12, 50], w: 80, align: 'center', size: 13, stroke: 1 },
} as const satisfies Record<string, Part>;
export const skillIcon = { kind: 'image', in: 'grp_buff2', at: [4, 0], w: 48, h: 48 } as const satisfies Part;

/** Shows the divine skill of a form and tells about it. `offset` is added to levels that the player reads. */
export class DivineSkill {
  private view: SkillView | undefined;

  constructor(
    page: UIBase,
    private readonly group: Group,
    private readonly icon: Image,
    private readonly label: Label,
    private readonly offset = 0,
  ) {
    icon.touchEnabled = true;
    page.addAutoEventListener((touch: Touch) => tellOnTap(touch, this.words), icon);
  }

  show(view: SkillView | undefined): void {
    this.view = view;
    this.group.visible = !!view;
    if (!view) return;
    this.icon.source = buffIcon(view.buff);
    this.icon.filter = view.isReached ? null : 'grey';
    this.label.text = view.isReached ? '' : `${view.from + this.offset}级激活`;
  }

  private get words(): string {
    const { buff = 0, next } = this.view ?? {};
    if (!next) return buffWords(buff);
    return `${buffWords(buff)}\n${Html.str(`${next.level + this.offset}级激活：`, GREY)}\n${later(buffWords(next.buff))}`;
  }
}
