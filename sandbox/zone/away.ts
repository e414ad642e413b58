import { splitNum, splitText } from '../../src/config/split';
import { gain, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    robot?: Robot;
    gathering?: Gathering;
  }
}

/** The robot of a role. Times are in seconds, but for instants, which are in milliseconds. */
interface Robot {
  until: number;
  left: number;
  claimedAt: number;
  /** When it was switched on; 0 while it is off. */
  since: number;
  recycles: number;
  map: number;
  hunted: number;
}

/** What a role gathers between two visits. */
interface Gathering {
  until: number;
  left: number;
  claimedAt: number;
  /** The map where it gathers, and the first one that it hasn't won. */
  map: number;
  next: number;
  found: Record<number, number>;
  last: number;
}

interface Step {
  id: number;
  boxid: number;
  duplicate: number;
}

const ACTIVITY = 160_002;
const ROBOT_CARD = 40_013;
const SWITCH = { recycle: 2, map: 3, robot: 5 };
const HOUR = 3600;
const DAY = 24 * HOUR;
const MONTH = 30 * DAY * 1000;
const CHARM = 2;
/** A beast falls every so many seconds, and a box is found. */
const PACE = { beast: 20, box: 1800 };

const robotOf = ({ character }: Player): Robot =>
  (character.robot ??= { until: 0, left: 0, claimedAt: 0, since: 0, recycles: 1, map: 0, hunted: 0 });
const gatheringOf = ({ character }: Player): Gathering =>
  (character.gathering ??= { until: 0, left: 2 * HOUR, claimedAt: 0, map: 1, next: 2, found: {}, last: 0 });
const stepsOf = ({ zone }: Player): Step[] => Object.values(zone.content.tables.offline!) as Step[];

/** Counts the time that the robot has hunted since it was looked at last. */
function advance(player: Player): Robot {
  const robot = robotOf(player);
  const { now } = player.zone;
  if (!robot.since) return robot;
  const spent = Math.min(robot.left, Math.floor((now - robot.since) / 1000));
  robot.left -= spent;
  robot.hunted += spent;
  robot.since = robot.left > 0 ? robot.since + spent * 1000 : 0;
  return robot;
}

function sendRobot(player: Player): void {
  const robot = advance(player);
  player.send(318002, {
    needBack: 1,
    needRecycle: robot.recycles,
    mapCfgId: robot.map,
    needBuyPotion: 1,
    needOnHook: Number(robot.since > 0),
    todayCanGetTime: robot.claimedAt === player.zone.midnight ? 0 : 8 * HOUR,
    totalLeftTime: robot.left,
    endTime: Math.max(0, robot.until - player.zone.now),
  });
}

/** Buys the robot's card, when that is what a payment stands for. */
export function buyRobot(player: Player, recharge: number, cost: string): boolean {
  if (recharge !== ROBOT_CARD || !pay(player, cost)) return false;
  const robot = robotOf(player);
  robot.until = Math.max(robot.until, player.zone.now) + MONTH;
  sendRobot(player);
  return true;
}

/** The hours a day of the privilege, the most that can be kept, and its price. */
const termsOf = ({ zone }: Player): number[] =>
  splitNum(splitText((zone.content.tables.activitys![ACTIVITY] as { param: string }).param, '&')[0]);

function sendGathering(player: Player): void {
  const own = gatheringOf(player);
  player.send(4174, {
    remainTime: own.left,
    vipTime: own.until,
    count: Number(own.claimedAt === player.zone.midnight),
    itemIds: Object.entries(own.found).map(([itemId, count]) => ({ itemId: Number(itemId), count })),
    hangId: own.map,
    nowId: own.next,
    offTime: own.last,
  });
}

/** The role is back: it has found a box for every half hour of its absence. */
function comeBack(player: Player): void {
  const own = gatheringOf(player);
  const { left = 0 } = player.character;
  const away = left ? Math.min(own.left, Math.floor((player.zone.now - left) / 1000)) : 0;
  if (away >= PACE.box) {
    own.left -= away;
    own.last = away;
    const box = player.zone.content.tables.box![stepsOf(player).find(({ id }) => id === own.map)!.boxid] as { items: string };
    for (const [itemId, count] of splitText(box.items, ';').map(part => splitNum(part, '-')))
      own.found[itemId!] = (own.found[itemId!] ?? 0) + count! * Math.floor(away / PACE.box);
  }
  sendGathering(player);
}

/** An instance was won: perhaps it opens the next map of the ladder. */
export function climbOn(player: Player, instance: number): void {
  const own = gatheringOf(player);
  if (stepsOf(player).find(({ id }) => id === own.next)?.duplicate !== instance) return;
  own.next++;
  sendGathering(player);
}

export const awayHandlers: Handlers = {
  318001: sendRobot,
  318003(player, [what, value]: [number, number]) {
    const robot = advance(player);
    if (what === SWITCH.recycle) robot.recycles = value;
    if (what === SWITCH.map && player.zone.content.places.has(value)) robot.map = value;
    if (what === SWITCH.robot && robot.until > player.zone.now) robot.since = value && robot.left > 0 ? player.zone.now : 0;
    sendRobot(player);
  },
  /** Claims the robot's time of the day. */
  318005(player) {
    const robot = advance(player);
    const { now, midnight } = player.zone;
    if (robot.until <= now) return refuse(player, '请先激活挂机月卡');
    if (robot.claimedAt === midnight) return refuse(player, '今日已经领取');
    robot.claimedAt = midnight;
    robot.left += 8 * HOUR;
    sendRobot(player);
  },
  318006(player) {
    const { hunted, left } = advance(player);
    const counts = { dieCount: 0, beFightCount: 0, recycleCount: 0, pickUpItemCount: 0 };
    const killMonsterCount = Math.floor(hunted / PACE.beast);
    player.send(318004, { logData: [], OnHookTotalTime: hunted, leftOnHookTime: left, killMonsterCount, ...counts });
  },
  /** Claims what was found (1), or the time of the day (0). */
  4172(player, [what]: [number]) {
    const own = gatheringOf(player);
    const { now, midnight } = player.zone;
    const [hours = 0, most = 0] = termsOf(player);
    if (what) {
      for (const [itemId, count] of Object.entries(own.found)) gain(player, Number(itemId), count);
      own.found = {};
    } else if (own.until > now && own.claimedAt !== midnight && own.left + hours * HOUR <= most * HOUR) {
      own.claimedAt = midnight;
      own.left += hours * HOUR;
    }
    sendGathering(player);
  },
  4173(player, [map]: [number]) {
    const own = gatheringOf(player);
    if (map < own.next && stepsOf(player).some(({ id }) => id === map)) own.map = map;
    sendGathering(player);
  },
  /** Buys a month of the privilege. */
  4175(player) {
    if (!pay(player, `${CHARM}#${termsOf(player)[2]}`)) return;
    const own = gatheringOf(player);
    own.until = Math.max(own.until, player.zone.now) + MONTH;
    sendGathering(player);
  },
};

export const awayMoments: Moments = { logsIn: sendGathering, enters: comeBack };
