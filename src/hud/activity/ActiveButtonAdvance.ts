import type { Cell } from '../../config/cm';
import type { AdvancetowRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ButtonFace, GREEN } from './ButtonFace';

declare module '../../config/rows' {
  interface AdvancetowRow {
    group?: number;
    index?: number;
    /** Number of the picture. */
    button?: number;
    name?: string;
    /** Server days between which the feature is announced. */
    startTime?: number;
    overTime?: number;
    startCondition?: Cell;
    overCondition?: Cell;
    /** The highest is announced first. */
    show?: number;
    tips?: string;
  }
}

/** The row that switches the announcement on and names what it opens. */
export const PREVIEW = 100_030;
/** Their text tells how many levels are missing. */
const BY_LEVEL = [100_101, 100_102, 100_103];
const VIP_LEVEL = 120;

/** Whether a feature is announced now: between two server days, or between two conditions. */
export function announced({ startTime = 0, overTime = 0, startCondition, overCondition }: AdvancetowRow): boolean {
  const { openDay } = gd.serv;
  if (openDay >= startTime && openDay < overTime) return true;
  return !!startCondition && Logic.checkCondition(startCondition) && !Logic.checkCondition(overCondition);
}

/** When the feature opens, or what the player needs for it. */
function captionOf({ id, overTime, startCondition, tips = '', txtconditions }: AdvancetowRow): string {
  const days = overTime ? overTime - gd.serv.openDay : 0;
  if (days > 0) return days === 1 ? '明天开启' : days < 4 ? `${days}天后开启` : '即将开启';
  if (!startCondition) return '';
  const condition = cm.conditions[txtconditions ?? 0];
  if (!BY_LEVEL.includes(id) || condition?.conditionType !== VIP_LEVEL) return tips;
  return tips.replace('{0}', String(Number(condition.conditionParam) - (gd.newFakeVipData.lv ?? 0)));
}

/** Announces the next feature that opens. */
export class ActiveButtonAdvance extends ButtonFace {
  constructor(readonly btnMsg: AdvancetowRow) {
    super(`actbtn_up_${btnMsg.button}`, btnMsg.name ?? '');
    const caption = captionOf(btnMsg);
    if (caption) this.addDescTxt(Html.str(caption, GREEN));
  }

  protected override onClickHandler(touch: Touch): void {
    touch.stop();
    Logic.checkLinkOpen(cm.activebuttons[PREVIEW]?.data);
  }
}
