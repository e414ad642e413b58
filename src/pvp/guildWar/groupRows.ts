import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { Html } from '../../util/Html';
import type { GroupDay, GroupPlace } from './ServerWarData';
import { moment } from './season';
import { inOrange, serverMark } from './sides';

const MEDALS = 3;
const ORANGE = '#FF9A4A';

/** Minutes of the day at which a round begins and has ended, as the list of days tells it. */
const ROUND = { from: 21 * 60, until: 21 * 60 + 57 } as const;
function dayState(date = 0, { day, minute } = moment()): string {
  if (date !== day) return date < day ? 'fz_state3' : 'fz_state1';
  return minute < ROUND.from ? 'fz_state1' : minute < ROUND.until ? 'fz_state2' : 'fz_state3';
}

/** A day of the group stage. */
export class FuzhanDayRender extends withSkin(
  ItemRenderer<GroupDay>,
  skin('FuzhanDayRenderSkin', {
    w: 132,
    h: 50,
    parts: {
      img_ground: { w: 132, h: 50 },
      txt_day: { at: [12, 0], w: 60, h: 50, size: 16, font: 'title', valign: 'middle' },
      img_state: { at: [72, 13], w: 52, h: 24 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_day.text = `第${this.itemIndex + 1}天`;
    this.img_state.source = dayState(gd.serverWar.dateInfo?.dateList[this.itemIndex]);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'com_z_btn_11' : 'com_z_btn_11_1';
    this.txt_day.color = rowInk(this.selected);
  }
}

type MatchSide = NonNullable<GroupDay['resultList'][number]>;
export type GroupMatch = readonly [MatchSide | undefined, MatchSide | undefined];
const HALF = 140;
const half = (x: number, align: 'left' | 'right') =>
  ({
    server: { kind: 'label', at: [x, 17], w: HALF - 46, size: 13, color: ORANGE, align },
    name: { kind: 'label', at: [x, 42], w: HALF - 46, size: 16, color: '#F4EAD3', align },
  }) as const;
const [one, other] = [half(10, 'left'), half(196, 'right')];

/** Two guilds that meet. */
export class FuzhanGameRender extends withSkin(
  ItemRenderer<GroupMatch>,
  skin('FuzhanGameRenderSkin', {
    frame: 'row',
    w: 300,
    h: 84,
    parts: {
      txt_server0: one.server,
      txt_name0: one.name,
      img_result0: { at: [106, 26], w: 32, h: 32 },
      txt_vs: { text: '对', style: 'small', at: [138, 33], w: 24, align: 'center' },
      img_result1: { at: [162, 26], w: 32, h: 32 },
      txt_server1: other.server,
      txt_name1: other.name,
    },
  }),
) {
  protected override dataChanged(): void {
    const sides = [
      [this.txt_server0, this.txt_name0, this.img_result0],
      [this.txt_server1, this.txt_name1, this.img_result1],
    ] as const;
    for (const [at, [server, name, result]] of sides.entries()) {
      const side = this.data?.[at];
      const isThere = !!side && !side.unionId.isZero();
      server.text = isThere ? serverMark(side) : '轮空';
      name.text = isThere ? side.unionName : '';
      result.source = side?.result ? (side.result === 1 ? 'fz_win' : 'fz_fail') : null;
    }
  }
}

/** A guild in the ranking of its group. */
export class FuzhanRankRender extends withSkin(
  ItemRenderer<GroupPlace>,
  skin('FuzhanRankRenderSkin', {
    frame: 'row',
    w: 288,
    h: 50,
    parts: {
      img_rank: { at: [9, 12], w: 26, h: 26 },
      txt_rank: { at: [6, 0], w: 32, h: 50, size: 15, font: 'title', align: 'center', valign: 'middle' },
      txt_name: { at: [46, 0], w: 136, h: 50, size: 14, color: '#F4EAD3', valign: 'middle', pitch: 21 },
      txt_count: { at: [184, 0], w: 44, h: 50, align: 'center', valign: 'middle' },
      txt_score: { at: [230, 0], w: 48, h: 50, size: 15, color: '#F4C566', align: 'right', valign: 'middle' },
    },
  }),
) {
  protected override dataChanged(): void {
    const place = this.itemIndex + 1;
    const hasMedal = place <= MEDALS;
    this.img_rank.source = hasMedal ? `fz_rank${place}` : null;
    this.txt_rank.text = hasMedal ? '' : place;
    const { unionName, winCount, loseCount, score } = this.data;
    this.txt_name.html = `${inOrange(serverMark(this.data))}\n${Html.esc(unionName)}`;
    this.txt_count.text = `${winCount}/${loseCount}`;
    this.txt_score.text = Html.amount(score);
  }
}
