import { type Cell, rowsOf, type Table } from '../../../config/cm';
import { splitText } from '../../../config/split';
import { cm } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { PopUpBase } from '../../../ui/PopUpBase';
import { BoxUtil } from '../../../util/BoxUtil';
import { drawOdds } from '../../doors';

declare module '../../../config/cm' {
  interface Cm {
    /** How likely the prizes of an activity are, in three groups. The chance is told as two numbers around a point. */
    activitychance: Table<Table<{ sort: string | number; item: Cell; chance: string }>>;
  }
}

/** So many prizes stand in the middle; more scroll. */
const CENTRED = 6;
const WIDTH = 472;

const group = (y: number, title: string, suffix: string) =>
  ({
    ground: { kind: 'image', source: 'ui:inset', at: [20, y], w: 500, h: 104 },
    title: { kind: 'label', at: [34, y + 6], h: 24, text: title, style: 'heading' },
    chance: { kind: 'label', at: [360, y + 6], w: 146, h: 24, align: 'right', valign: 'middle', text: suffix },
    scroller: { kind: 'scroller', at: [34, y + 36], w: WIDTH, h: 60, sideways: true },
    list: { kind: 'list', w: WIDTH, cell: BagEquipRender, layout: horizontal({ gap: 10, align: 'center' }) },
  }) as const;
const [plain, lucky, great] = [group(60, '普通奖励', ''), group(172, '稀有奖励', ''), group(284, '极品奖励', '')];

const ActivityDragonBallGlgsSkin = skin('ActivityDragonBallGlgsSkin', {
  frame: 'window',
  title: '概率公示',
  w: 540,
  h: 404,
  parts: {
    img_ground0: plain.ground,
    lab_title0: plain.title,
    im_price: plain.chance,
    scro_pt: plain.scroller,
    list_pt: { ...plain.list, in: 'scro_pt' },
    img_ground1: lucky.ground,
    lab_title1: lucky.title,
    im_price1: lucky.chance,
    scro_xy: lucky.scroller,
    list_xy: { ...lucky.list, in: 'scro_xy' },
    img_ground2: great.ground,
    lab_title2: great.title,
    im_price0: great.chance,
    scro_jp: great.scroller,
    list_jp: { ...great.list, in: 'scro_jp' },
  },
});

/** How likely the prizes of an activity are. */
export class ActivityDragonBallGlgs extends withSkin(PopUpBase, ActivityDragonBallGlgsSkin) {
  override refr(): void {
    const groups = [
      [this.list_pt, this.im_price],
      [this.list_xy, this.im_price1],
      [this.list_jp, this.im_price0],
    ] as const;
    for (const [list] of groups) list.data = [];
    for (const { sort, item, chance } of rowsOf(cm.activitychance[drawOdds.toldTo(this)[0] ?? 0])) {
      const [list, label] = groups[Number(sort) - 1] ?? [];
      if (!list || !label) continue;
      const prizes = BoxUtil.getItemOrBox(item);
      list.width = prizes.length > CENTRED ? Number.NaN : WIDTH;
      list.data = prizes;
      label.text = `概率 ${splitText(chance).join('.')}%`;
    }
  }
}
