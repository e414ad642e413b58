import type { Content } from '../Content';
import { First, LORDS } from '../lords';

const ACTIVITY = 160_002;
const FIRST_ROW = 1;
const ROBOT_CARD = 40_013;
const STEPS = 5;

/** What a character gathers while nobody plays it: the ladder of its maps, and the card of the robot. */
export function write(c: Content): void {
  const hours = { perDay: 8, most: 24, price: 100 };
  c.row('conditions', ACTIVITY, { conditionType: 1, conditionParam: 10, txt: '达到10级可购买' });
  const param = `${hours.perDay}#${hours.most}#${hours.price}&${ACTIVITY}`;
  const time = { timeType: 1, startTime: 1, overTime: 9999, showStartTime: 1, showOverTime: 9999 };
  c.row('activitys', ACTIVITY, { id: ACTIVITY, group: 0, showType: 0, name: '离线挂机', ...time, param });
  for (const [at, { lair }] of LORDS.slice(0, STEPS).entries()) {
    const id = FIRST_ROW + at;
    c.row('offline', id, { id, name: lair, nameSh: lair, boxid: First.box + at, duplicate: First.personal + at });
  }
  const price = `${c.id('item', '代金券')}#30`;
  c.row('recharge', ROBOT_CARD, { id: ROBOT_CARD, index: 0, name: '挂机月卡', rmb: 30, yuanbao: 0, cost: price, cost2: price });
}
