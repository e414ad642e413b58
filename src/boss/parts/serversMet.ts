import { gd } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { UIBase } from '../../ui/UIBase';

/** Fills a page anew once the servers of its group have met, or gone their own ways. `closed` shows on it while they are apart. */
export const onServersMet = (page: UIBase, closed: DisplayObject): void =>
  page.hear(gd.kuafu, { zone: () => void (gd.kuafu.iskuafu === closed.visible && page.refr()) });
