import type { Cell } from '../../../config/cm';
import type { Group } from '../../../engine/Group';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { costLine } from '../../../ui/item/UseConsumptionOb';
import { ink } from '../../../util/logic/colours';
import { ActivityPage } from '../ActivityPage';
import type { CountdownLook, DayRule } from '../Countdown';
import { headParts, PAGE } from '../head';

declare module '../../../config/rows' {
  interface ActivityRow {
    /** A configured text that explains the page. */
    timeText?: Cell;
  }
}

/** A page that is one picture: the prizes around the moon, above them what the activity is called and how long it lasts. */
export const stageParts: Record<keyof typeof headParts, Part> = {
  ...headParts,
  img_bg: { source: 'ui:stage:far', w: PAGE.w, h: PAGE.h, touch: false },
  txt_name: { ...headParts.txt_name, at: [18, 14], w: 230 },
  txt_time: { ...headParts.txt_time, at: [18, 44], w: 190, h: 24, size: 14 },
  txt_desc: { ...headParts.txt_desc, at: [18, 78], w: 150, h: 92, size: 13 },
  img_desc: { ...headParts.img_desc, at: [552, 14] },
};

/** The main button of a draw, at the foot of the picture, and what stands beside it. */
export const foot = (fromRight = 0) => ({ at: [466 - 130 * fromRight, 428], w: 122, h: 44 }) as const;
/** The red dot on a button of the foot. */
export const footDot = { kind: 'image', source: 'h_hint', at: [577, 423], w: 12, h: 12, touch: false, visible: false } as const;

interface CostLook {
  caption?: string;
  /** Tells also of money how much the player has. */
  owned?: boolean;
  parent?: Group | null;
}

/** Days of an activity that never ends for pages which tell of the end only. */
export const LONGEST = 999;
/** How a draw tells its time. Without a number of days it does for all rows. */
export const timeLook = (rule: DayRule = 'standard', days = Number.POSITIVE_INFINITY): CountdownLook => ({
  rule,
  days,
  captionColor: ink.good,
});

/** A page on which something is drawn. */
export class DrawPage extends withSkin(ActivityPage, skin('DrawPageSkin', { ...PAGE, parts: stageParts })) {
  protected override readonly timeLook: CountdownLook = timeLook();

  protected override tellHead(): void {
    this.txt_name.text = this.actMsg.name;
  }

  /** What the next draw costs; nothing when there is none. */
  protected showCost(cost: Cell, x: number, y: number, { caption, owned = false, parent = null }: CostLook = {}): void {
    this.addUseConsumption(costLine(cost, { caption, priceOnly: !owned }), x, y, true, parent);
  }
}
