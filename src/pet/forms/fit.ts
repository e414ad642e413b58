import type { Cell, Table } from '../../config/cm';
import { cm } from '../../core/live';
import type { Touch } from '../../engine/events';
import { tellOnTap } from '../../ui/tellOnTap';
import { gainLines } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';

declare module '../../config/cm' {
  interface Cm {
    /** What a mount gives that fits its rider well: by mount, or 0 for the level of all; then by percent. */
    qihesuit: Table<Table<{ attribute?: Cell; percentage?: Cell }>>;
  }
}

const FIT_TIP = 9;
const PINK = 0xff00ff;

/** Tells what a mount (0: the level of all) gives from a percent of fit on. `index` is the place of its icon. */
export function tellFit(touch: Touch, mount: number, { percent, index }: { percent: number; index: number }, fit: number): void {
  const row = cm.qihesuit[mount]?.[percent];
  if (!row) return;
  const need = fit < percent ? `${Html.str(`契合度达到${percent}%激活`, ink.good)}\n` : '';
  tellOnTap(touch, { attr: need + gainLines(row.attribute, row.percentage, PINK), index }, FIT_TIP);
}
