import { featured } from '../../core/features';
import type { UIBase } from '../../ui/UIBase';

declare module '../../core/features' {
  interface Contributions {
    /** Pages of activities by their kind, the `showType` of an activity. */
    activityPages: Record<number, new () => UIBase>;
  }
}

/** Which page draws an activity. A kind without a page is no mistake: its tab stays empty. */
export const ActivityPages = { pages: featured('activityPages') };
