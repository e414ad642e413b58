import type { ActivityRow } from '../../config/rows';
import { ResUrl } from '../../core/ResUrl';
import { Image } from '../../engine/Image';
import type { Label } from '../../engine/Label';
import { addresses } from '../../engine/resources';
import type { Part } from '../../engine/skin';
import { helpKey } from '../../ui/help';
import { ActivityTimeUtil } from '../ActivityTimeUtil';

/** A page in the hub, and the head that most of them have: a banner with name, time and words. */
export const PAGE = { w: 604, h: 484 } as const;
export const headParts = {
  img_bg: { w: 604, h: 92, touch: false },
  txt_name: { at: [16, 9], w: 144, h: 34, size: 25, color: '#FFF0C4', font: 'title', stroke: 1.4, valign: 'middle' },
  txt_time: { at: [164, 11], w: 424, h: 30, size: 15, stroke: 1.4, valign: 'middle' }, // "活动开启时间：" and two dates
  txt_desc: { at: [16, 46], w: 440, h: 40, size: 14, color: '#F4EAD3', stroke: 1.2, wrap: true },
  img_desc: { ...helpKey, at: [556, 44], visible: false },
} as const satisfies Record<string, Part>;
/** What can be won stands on the banner in the place of its figure. */
export const CORNER = { source: 'ui:plate', at: [428, 0], w: 176, h: 92, touch: false } as const satisfies Part;
export const TIME_BESIDE_CORNER = { ...headParts.txt_time, w: 256 } as const satisfies Part;
/** Where the list below the head begins, and its height. */
export const LIST = { at: [0, 100], w: 604, h: 384 } as const;

/** Kinds of resources. */
const LARGE = 35;
const WORDS = 73;
const TITLE = 'title';

/** The page that counts where the figure stands in other heads. */
const COUNTING = 467;
/** Moods of the scenery behind the heads. */
const SCENES = ['dawn', 'night', 'ember'];

const JPG = (name: string | number) => `resource/jpg/${name}.png`;
/** What an activity's `picture` is, by the kind of its page: the ground of the head, or its title. The head of others has none. */
const GROUNDS: Readonly<Record<number, (name: string | number) => string>> = {
  501: name => ResUrl.url(name, LARGE, null, ResUrl.JPGExt),
  34000: JPG,
  34002: JPG,
  35023: JPG,
};
const RACES = 35_000;
const TITLED = [RACES, 34_010, 35_028];

/** The operator's picture of a name takes the place of the name. */
export function showTitle({ txt_name }: { txt_name: Label }, name: string | number): void {
  const address = addresses.of(ResUrl.url(name, WORDS)) || addresses.of(String(name));
  if (!address || !txt_name.parent) return;
  txt_name.text = '';
  const title = txt_name.parent.addChild(new Image(address));
  title.name = TITLE;
  title.setPosition(txt_name.x, txt_name.y);
}

export function showHead(page: { img_bg: Image; txt_name: Label; txt_desc: Label }, row: ActivityRow, ground?: string): void {
  const own = ground ? JPG(ground) : row.picture && GROUNDS[row.showType]?.(row.picture);
  page.img_bg.source = own || `ui:scene.${SCENES[row.id % SCENES.length]}:${row.id}${row.showType === COUNTING ? ':empty' : ''}`;
  page.txt_name.parent?.getChildByName(TITLE)?.dispose();
  page.txt_name.text = row.name;
  const title = row.picture || (row.showType === RACES && `jj_txt_${row.id}`);
  if (title && TITLED.includes(row.showType)) showTitle(page, title);
  page.txt_desc.html = ActivityTimeUtil.getActivtyDesc(row);
}
