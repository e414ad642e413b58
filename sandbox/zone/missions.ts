import { splitCosts } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

type Missions = Record<number, { goals: number; boxid: string }>;

const missionsOf = (player: Player, type: number): Missions => (player.zone.content.tables.mission as Record<number, Missions>)[type] ?? {};
const targetOf = (player: Player, goal: number): number =>
  (player.zone.content.tables.goals as Record<number, { count: number }>)[goal]!.count;

function sendMissions(player: Player, type: number): void {
  const { kills, missions = [] } = deedsOf(player);
  const goalList = Object.entries(missionsOf(player, type)).map(([id, { goals }]) => {
    const target = targetOf(player, goals);
    return { id: Number(id), progress: Math.min(kills, target), status: missions.includes(goals) ? 2 : Number(kills >= target) };
  });
  player.send(56009, { type, goalList });
}

export const missionHandlers: Handlers = {
  56008: (player, [type]: [number]) => sendMissions(player, type),
  /** Claims the reward of a mission. */
  56010(player, [type, goal]: [number, number]) {
    const mission = Object.values(missionsOf(player, type)).find(one => one.goals === goal);
    const deeds = deedsOf(player);
    const taken = (deeds.missions ??= []);
    if (!mission || taken.includes(goal) || deeds.kills < targetOf(player, goal)) return;
    taken.push(goal);
    for (const [itemId, count] of splitCosts(mission.boxid)) gain(player, itemId, count);
    sendMissions(player, type);
  },
};

/** A dot tells of a mission that is done. */
export const missionMoments: Moments = {
  slays(player) {
    for (const type of Object.keys(player.zone.content.tables.mission!)) sendMissions(player, Number(type));
  },
};
