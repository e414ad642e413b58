/*
 * Offers rewards that can be claimed in certain minutes of a day. Each activity lists its windows
 * in `param` and the reward of each window at the same place in `param2`. A claim writes the day's
 * number into the role's records; because the entry holds a day, it loses its force on the next
 * one and nothing is reset. The state is sent at login and after each claim that succeeds.
 */
import { splitNum, splitText } from '../../src/config/split';
import { unpack } from './bag';
import { DAY, MINUTE } from './calendar';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

interface Timed {
  id: number;
  showType: number;
  param: string;
  param2: string;
}
const PAGE = 993;

/** What was claimed stands among the records of the role, with the day on which it was. */
const keyOf = (activity: number, window: number): number => -900_000_000 - 10 * (activity % 1_000_000) - window;

/**
 * A local midnight needn't be a whole multiple of DAY; rounding gives one number for each day.
 */
const dayOf = ({ zone }: Player): number => Math.round(zone.midnight / DAY);
function claimedOf(player: Player, { id, param }: Timed): number[] {
  const today = dayOf(player);
  return splitText(param, '&').flatMap((_, at) => (player.character.records[keyOf(id, at)] === today ? [at] : []));
}
const timedOf = ({ zone }: Player) => (Object.values(zone.content.tables.activitys) as Timed[]).filter(({ showType }) => showType === PAGE);

/** Which rewards of the day were claimed. */
function sendTimed(player: Player): void {
  for (const row of timedOf(player)) player.send(4356, { activity: row.id, list: claimedOf(player, row) });
}

export const timedHandlers: Handlers = {
  /** Claims a reward of the day, once and at its time only. */
  4355(player, [activity, window]: [number, number]) {
    const row = timedOf(player).find(({ id }) => id === activity);
    const [from = 0, to = 0] = splitNum(splitText(row?.param, '&')[window]);
    const { now, midnight } = player.zone;
    // The end is excluded: 720 to 780 is open from 12:00 until just before 13:00.
    const isOpen = now >= midnight + from * MINUTE && now < midnight + to * MINUTE;
    if (!isOpen) return refuse(player, '还没有到领取的时间');
    if (!row || claimedOf(player, row).includes(window)) return;
    player.character.records[keyOf(activity, window)] = dayOf(player);
    unpack(player, splitNum(row.param2)[window]);
    sendTimed(player);
  },
};

export const timedEventsMoments: Moments = { logsIn: sendTimed };
