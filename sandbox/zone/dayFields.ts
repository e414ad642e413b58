import type { DailyActivityRow } from '../../src/config/rows';
import { splitCosts, splitNum } from '../../src/config/split';
import { DAY_FIELDS, type DayField, MORNING_TRAINING } from '../content/features/dayFields';
import { deedsOf } from './activity';
import { gain } from './bag';
import { DAY, MINUTE, midnightOf, weekdayOf } from './calendar';
import { guildOf } from './guild';
import type { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { World } from './World';
import type { Zone } from './Zone';

declare module './activity' {
  interface Deeds {
    /** What was done today for each activity with hours of its own. */
    fields?: Record<string, number>;
    /** The midnight of the day on which each has paid last. */
    paid?: Record<string, number>;
  }
}

/** Who follows the notice may wait for the beginning. */
const EARLY = 6;

const timesOf = ({ content }: Zone, name: string): DailyActivityRow =>
  (Object.values(content.tables.dailyActivityTime) as DailyActivityRow[]).find(row => row.name === name)!;
function isOn(zone: Zone, name: string, day: number): boolean {
  const days = splitNum(timesOf(zone, name).weekday || null);
  return !days.length || days.includes(weekdayOf(day));
}
/** Whether an activity runs now, or begins in so many minutes. */
function runs(zone: Zone, name: string, early = 0): boolean {
  const { startTime, overTime } = timesOf(zone, name);
  const minute = (zone.now - zone.midnight) / MINUTE;
  return minute >= startTime - early && minute < overTime && isOn(zone, name, zone.now);
}
/** Whether an activity has paid a role nothing on one of its days, from a moment until the last midnight. */
export function hasMissed({ zone, character }: Player, name: string, since: number): boolean {
  for (let day = midnightOf(since); day < zone.midnight; day += DAY)
    if (isOn(zone, name, day) && character.deeds?.paid?.[name] !== day) return true;
  return false;
}
/** What the calendar tells of it. */
const entryOf = ({ content }: Zone, name: string) =>
  (Object.values(content.tables.gameactive) as { name: string; level: number; items: string }[]).find(row => row.name === name)!;
const isGrown = ({ zone, character }: Player, name: string): boolean => character.level >= entryOf(zone, name).level;

export function trainsTimes(player: Player): number {
  const { name, times } = MORNING_TRAINING;
  return runs(player.zone, name) && isGrown(player, name) ? times : 1;
}

/** Who was told that he learns faster just now. */
const trainees = new WeakSet<Player>();
function train({ players }: World): void {
  for (const player of players) {
    const trains = trainsTimes(player) > 1;
    if (trains === trainees.has(player)) continue;
    if (trains) trainees.add(player);
    else trainees.delete(player);
    player.send(7001, `${MORNING_TRAINING.name}${trains ? '时间，经验加倍' : '结束，经验如常'}`);
  }
}

const doneOf = (player: Player, { name }: DayField): number => deedsOf(player).fields?.[name] ?? 0;
const fieldOn = ({ id }: World): DayField | undefined => DAY_FIELDS.find(({ map }) => map === id);

function leave(player: Player, why: string): void {
  refuse(player, why);
  player.zone.travel(player, player.zone.home);
}
/** Somebody has come to such a field: he hears what is to be done, or has to go again. */
function arrive(player: Player): void {
  const { zone, world, lid } = player;
  const field = fieldOn(world);
  if (!field) return;
  const { name, deed, needed, ofGuild } = field;
  if (!runs(zone, name, EARLY)) return leave(player, `${name}还没有开始`);
  if (!isGrown(player, name)) return leave(player, `达到${entryOf(zone, name).level}级后才能参加`);
  if (ofGuild && !guildOf(zone, lid)) return leave(player, '加入行会后才能参加');
  const done = doneOf(player, field);
  player.send(7001, done < needed ? `${deed}（${done}/${needed}），即可获得奖励` : '今日的奖励已经领取');
}

/** It counts for all who have fought; the reward comes once a day. */
function count(player: Player, field: DayField): void {
  const { name, deed, needed } = field;
  const done = doneOf(player, field) + 1;
  if (done > needed || !isGrown(player, name)) return;
  const deeds = deedsOf(player);
  deeds.fields = { ...deeds.fields, [name]: done };
  if (done < needed) return field.map ? player.send(7001, `${deed}（${done}/${needed}）`) : undefined;
  deeds.paid = { ...deeds.paid, [name]: player.zone.midnight };
  for (const [itemId, held] of splitCosts(entryOf(player.zone, name).items)) gain(player, itemId, held);
  player.send(7001, `${name}完成，奖励已放入背包`);
}
function slay(player: Player, monster: Monster): void {
  const { world } = monster;
  for (const field of DAY_FIELDS) {
    if ((field.map && field.map !== world.id) || !runs(player.zone, field.name)) continue;
    if (field.prey && field.prey !== monster.name) continue;
    for (const one of new Set([player, ...monster.hurts.keys()])) if (one.world === world) count(one, field);
  }
}

/** When its time is over, all go home. */
function close(world: World): void {
  const field = fieldOn(world);
  const [first] = world.players;
  if (!field || !first || runs(first.zone, field.name, EARLY)) return;
  for (const player of [...world.players]) leave(player, `${field.name}已经结束`);
}

export const dayFieldMoments: Moments = {
  arrives: arrive,
  slays: slay,
  passes(world) {
    train(world);
    close(world);
  },
};
