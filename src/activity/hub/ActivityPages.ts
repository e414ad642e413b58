import type { ActivityRow } from '../../config/rows';
import { featured } from '../../core/features';
import { gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import type { UIBase } from '../../ui/UIBase';
import messages from './messages.txt?raw';

declare module '../../core/features' {
  interface Contributions {
    /** Pages of activities by their kind, the `showType` of an activity. */
    activityPages: Record<number, new () => UIBase>;
  }
}

const pages = featured('activityPages');

/** So long the zone may take to answer what a page asks when it opens. */
const PATIENCE = 3000;
/** The goals of a group of activities. */
const GOALS = '4004';

/** The page that draws an activity. Without one its tab stays empty. */
export function pageOf(row: ActivityRow): (new () => UIBase) | undefined {
  const { id, showType } = row;
  if (!pages[showType]) logOnce(`activity ${id} has the showType ${showType}, which has no page. See docs/tables.md`);
  if (js_gameVars.mylog) clock.patience(PATIENCE, () => tellWaiting(row));
  return pages[showType];
}

/** Names what the page shows and the zone has never told. `messages.txt` has a line for each kind; of messages with "/" between them one will do. */
function tellWaiting({ id, group, showType }: ActivityRow): void {
  const needs = messages.match(new RegExp(`^${showType} (.*)$`, 'm'))?.[1]?.split(' ') ?? [];
  const come = new Set(gd.debug.messageLog.map(line => line.split(',')[0]));
  if (!gd.activity.activitygroups[group]?.[id]) come.delete(GOALS); // it has told those of others
  const missing = needs.filter(need => !need.split('/').some(message => come.has(message)));
  if (missing.length) logOnce(`the page of activity ${id} waits for what these messages tell: ${missing.join(', ')}. See docs/tables.md`);
}
