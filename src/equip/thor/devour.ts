import type { Cell } from '../../config/cm';
import { attributes, lists, numbers, setting, texts } from '../../config/setting';
import { splitText } from '../../config/split';
import { gd } from '../../core/live';
import { covered } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';

/** What one devouring of a thunder-god part costs: two items (`id#count&id#count`); what stands behind a `|` is ignored. */
const cost = setting(431009, texts('|'));
/** What a part gains with each devouring. */
const base = setting(431010, attributes);
/** What the further attributes of a part, which the zone draws and tells, gain with each of their levels. */
const extra = setting(431013, lists(';', attributes));
/** Whether the first, second … of these further attributes is plain (1) or a percentage (2). */
const extraKinds = setting(431024, numbers());
/** How many devourings the stages of a part take, in their order. */
const stages = setting(431026, numbers());
const PERCENT = 2;

export const devourCost = (): string => cost()[0] ?? '';
export const canPayDevouring = (): boolean => covered(devourCost(), true);

export interface DevourStage {
  /** Stages that were passed. */
  passed: number;
  progress: number;
  size: number;
}

/** In which stage a devour level lies. A level that fills a stage is still in it. */
export function stageAt(level: number): DevourStage {
  let rest = level;
  for (const [passed, size] of stages().entries()) {
    if (rest <= size) return { passed, progress: rest, size };
    rest -= size;
  }
  return { passed: 0, progress: rest, size: 0 };
}

/** What a part has devoured: plain attributes, and bonuses in percent. */
export function devoured(part: number): { attribute: Cell; percentage: Cell } {
  const grown = (template: Cell, level: number) => CommonUtils.getNewAttrMap(splitText(template, '|'), level);
  let attribute = grown(base(), gd.player.getTunShiLvBySub(part));
  let percentage = '';
  for (const [at, { index, level }] of (gd.player.getTunShiAttrsBySub(part) as { index: number; level: number }[]).entries()) {
    if (level <= 0) continue;
    const more = grown(extra()[index], level);
    if (extraKinds()[at] === PERCENT) percentage = CommonUtils.mergeAttrObj1(percentage, more);
    else attribute = CommonUtils.mergeAttrObj1(attribute, more);
  }
  return { attribute, percentage };
}
