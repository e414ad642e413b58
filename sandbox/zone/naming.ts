import { splitNum } from '../../src/config/split';
import { deedsOf } from './activity';
import { unpack } from './bag';
import { DAY, mondayOf } from './calendar';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    /** What it has called the zone, and the Monday of that week. */
    naming?: { name: string; since: number };
  }
}

const WEEK = 7 * DAY;
/** Who paid most may name the zone; the name lasts until the week is over. */
const nameOf = ({ characters, now }: Zone): string =>
  characters.everybody.find(({ naming }) => naming?.since === mondayOf(now))?.naming?.name ?? '';
/** Sums that were claimed are kept among the records of the role. */
const keyOf = (sum: number): number => -900_000_000 - sum;
const SUMS = [100, 500];

const ranking = ({ zone }: Player) =>
  zone.characters.everybody
    .map(({ id, name, deeds }) => ({ id, name, recharge: deeds?.yuan ?? 0 }))
    .filter(({ recharge }) => recharge > 0)
    .sort((one, other) => other.recharge - one.recharge);

function sendNaming(player: Player): void {
  const serverName = nameOf(player.zone);
  const [first] = ranking(player);
  const holder = { rid: first?.id ?? 0, roleName: first?.name ?? '' };
  const isReward = SUMS.filter(sum => player.character.records[keyOf(sum)]);
  const resetTime = (mondayOf(player.zone.now) + WEEK) / 1000;
  player.send(4159, { ...holder, statue: Number(serverName !== ''), serverName, isReward, resetTime, openDayTime: 0 });
}

export const namingHandlers: Handlers = {
  4167: sendNaming,
  /** Who names the zone is known by name alone here. */
  4168: player => player.send(4169, { sid: 0, info: null, count: 0 }),
  4165(player) {
    const { yuan = 0, yuanToday = 0 } = deedsOf(player);
    player.send(4166, { dailyRecharge: yuanToday, totalRecharge: yuan });
  },
  4163(player) {
    player.send(4162, { recharge: deedsOf(player).yuan ?? 0, list: ranking(player) });
  },
  /** Takes the box of a sum. */
  4160(player, [activityId, sum]: [number, number]) {
    const { tables } = player.zone.content;
    const param = splitNum((tables.activitys![activityId] as { param?: string } | undefined)?.param);
    const box = param[param.indexOf(sum) - 1];
    const { records } = player.character;
    if (!SUMS.includes(sum) || !box || records[keyOf(sum)] || (deedsOf(player).yuan ?? 0) < sum) return;
    records[keyOf(sum)] = 1;
    unpack(player, box);
    sendNaming(player);
  },
  4158(player, [name]: [string]) {
    const { zone, character } = player;
    const isFirst = ranking(player)[0]?.id === character.id;
    if (isFirst && !nameOf(zone) && name) character.naming = { name: name.slice(0, 6), since: mondayOf(zone.now) };
    sendNaming(player);
  },
};
