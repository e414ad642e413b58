import type { Content } from '../Content';
import { FIRST_LINE, type HomeButton, homeButton, SECOND_LINE } from '../homeButton';

/** The box that keeps the middle of the screen free. */
const GIFTS: HomeButton = { id: 100_201, name: '礼包', icon: 'swap-bag', data: '3060', from: 14 };

/** id, line, name, silhouette, link of the tap, level from which on it is there, whether it lies in the box */
const BUTTONS: [number, number, string, string, string, number, 1?][] = [
  [10, FIRST_LINE, '福利大厅', 'present', '536#8', 1],
  [214, FIRST_LINE, '赞助', 'laurel-crown', '546', 10],
  [69, FIRST_LINE, '限时寻宝', 'treasure-map', '536#69', 12],
  [90, FIRST_LINE, '开服活动', 'trophy', '536#1', 1],
  [17, FIRST_LINE, '首充豪礼', 'gold-bar', '3045', 1],
  [92, SECOND_LINE, '幸运转盘', 'rolling-dices', '536#52', 20, 1],
  [48, FIRST_LINE, '限时礼包', 'hourglass', '536#9', 15, 1],
  [210, SECOND_LINE, '超值基金', 'receive-money', '536#210', 25, 1],
  [211, SECOND_LINE, '节庆活动', 'paper-lantern', '536#211', 10, 1],
  [99, SECOND_LINE, '特惠礼包', 'price-tag', '536#99', 20, 1],
  [212, SECOND_LINE, '战令投资', 'scroll-quill', '536#212', 25, 1],
  [34, SECOND_LINE, '今日活动', 'sunrise', '604', 1],
  [31, SECOND_LINE, '首领挑战', 'spiked-dragon-head', '549', 1],
  [32, SECOND_LINE, '跨服争霸', 'sword-clash', '318', 40],
  [314, SECOND_LINE, '跨服首领', 'dragon-head', '314', 40, 1],
  [97, SECOND_LINE, '决战云州', 'tattered-banner', '664', 55],
  [95, SECOND_LINE, '王者争霸', 'imperial-crown', '590', 50],
  [33, SECOND_LINE, '封神塔', 'pagoda', '528', 8],
  [100, SECOND_LINE, '收纳篮', 'basket', '570', 20],
  [577, SECOND_LINE, '目标之路', 'direction-signs', '577', 18, 1],
  [3059, SECOND_LINE, '大世界', 'mountains', '3059', 60, 1],
];

/** The lines about the character above the tasks, and the level from which on they are there. */
const STATUS = { window: 401, level: 80 };

export function write(c: Content): void {
  c.row('conditions', 40_101, { conditionType: 1, conditionParam: STATUS.level, txt: `达到${STATUS.level}级` });
  c.row('open_level', STATUS.window, { 0: { openCondition: 40_101 } });
  for (const [index, [id, group, name, icon, data, from, move2]] of BUTTONS.entries())
    homeButton(c, { id, group, index, name, icon, data, from, move2 });
  homeButton(c, GIFTS);
}
