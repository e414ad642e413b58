import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { covered } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';

const COST = 431_009;
const BASE = 431_010;
const EXTRA = 431_013;
const EXTRA_KINDS = 431_024;
const STAGES = 431_026;
const PERCENT = 2;

/** What one devouring costs: two items. */
export const devourCost = (): string => splitText(cm.global[COST]?.value, '|')[0] ?? '';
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
  for (const [passed, size] of splitNum(cm.global[STAGES]?.value).entries()) {
    if (rest <= size) return { passed, progress: rest, size };
    rest -= size;
  }
  return { passed: 0, progress: rest, size: 0 };
}

/** What a part has devoured: plain attributes, and bonuses in percent. */
export function devoured(part: number): { attribute: Cell; percentage: Cell } {
  const grown = (template: Cell, level: number) => CommonUtils.getNewAttrMap(splitText(template, '|'), level);
  const kinds = splitNum(cm.global[EXTRA_KINDS]?.value);
  const templates = splitText(cm.global[EXTRA]?.value, ';');
  let attribute = grown(cm.global[BASE]?.value, gd.player.getTunShiLvBySub(part));
  let percentage = '';
  for (const [at, { index, level }] of (gd.player.getTunShiAttrsBySub(part) as { index: number; level: number }[]).entries()) {
    if (level <= 0) continue;
    const more = grown(templates[index], level);
    if (kinds[at] === PERCENT) percentage = CommonUtils.mergeAttrObj1(percentage, more);
    else attribute = CommonUtils.mergeAttrObj1(attribute, more);
  }
  return { attribute, percentage };
}
