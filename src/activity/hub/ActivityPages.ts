import type { ActivityRow } from '../../config/rows';
import { featured } from '../../core/features';
import { logOnce } from '../../core/logOnce';
import type { UIBase } from '../../ui/UIBase';

declare module '../../core/features' {
  interface Contributions {
    /** Pages of activities by their kind, the `showType` of an activity. */
    activityPages: Record<number, new () => UIBase>;
  }
}

const pages = featured('activityPages');

/** The page that draws an activity. Without one its tab stays empty. */
export function pageOf({ id, showType }: ActivityRow): (new () => UIBase) | undefined {
  if (!pages[showType]) logOnce(`activity ${id} has the showType ${showType}, which has no page. See docs/tables.md`);
  return pages[showType];
}
