import type { ActivityRow } from '../../config/rows';
import type { Image } from '../../engine/Image';
import type { Label } from '../../engine/Label';
import type { Part } from '../../engine/skin';
import { Html } from '../../util/Html';
import { ActivityTimeUtil } from '../ActivityTimeUtil';

/** A page in the hub, and the head that most of them have: a banner with name, time and words. */
export const PAGE = { w: 604, h: 484 } as const;
export const headParts = {
  img_bg: { w: 604, h: 92, touch: false },
  txt_name: { at: [16, 9], w: 152, h: 34, size: 25, color: '#FFF0C4', font: 'title', stroke: 1.4, fit: true, valign: 'middle' },
  txt_time: { at: [176, 11], w: 284, h: 30, size: 15, stroke: 1.4, fit: true, valign: 'middle' },
  txt_desc: { at: [16, 46], w: 440, h: 40, size: 14, color: '#F4EAD3', stroke: 1.2, wrap: true },
  img_desc: { source: 'ui:key.off:help', at: [556, 46], w: 36, h: 36, visible: false },
} as const satisfies Record<string, Part>;
/** Where the list below the head begins, and its height. */
export const LIST = { at: [0, 100], w: 604, h: 384 } as const;

/** Moods of the scenery behind the heads. */
const SCENES = ['dawn', 'night', 'ember'];

export function showHead(page: { img_bg: Image; txt_name: Label; txt_desc: Label }, row: ActivityRow, picture = row.picture): void {
  page.img_bg.source = picture ? `resource/jpg/${picture}.png` : `ui:scene.${SCENES[row.id % SCENES.length]}:${row.id}`;
  page.txt_name.text = row.name;
  page.txt_desc.runs = Html.toEle(ActivityTimeUtil.getActivtyDesc(row));
}
