import type { DuplicateRow } from '../../src/config/rows';
import { splitNum, splitText } from '../../src/config/split';
import { Long } from '../../src/net/Long';
import { deedsOf } from './activity';
import { CHARMS, pay } from './bag';
import type { Character } from './Character';
import { DAY } from './calendar';
import { ATTEMPTS, attemptsLeft } from './lairs';
import type { Monster } from './Monster';
import { enclosed } from './mail';
import type { Moments } from './moments';
import type { Player } from './Player';
import { closeRound } from './rankings';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

declare module './Character' {
  interface Character {
    /** What the role has done to the world boss, by the midnight of the day: of the last two that it fought. */
    struck?: Record<number, number>;
  }
}

/** The demon god whom all servers fight together is the first one of its kind. */
export const DEMON_GODS = 127;
const ALL = 0;
const Period = { last: 2 } as const;
/** Places from here on are paid together, so many at a time. */
const BANDS: Readonly<Record<number, number>> = { 101: 200, 201: 500 };

const worldBoss = ({ content }: Zone): DuplicateRow =>
  (Object.values(content.tables.duplicate!) as DuplicateRow[]).find(row => row.duplicateType === DEMON_GODS)!;
const demonGod = (zone: Zone): Monster | undefined => zone.world(worldBoss(zone).mapId, ALL).monsters.find(one => one.isBoss);

/** Who has hurt it most on a day, which is named by its midnight. */
const ranking = ({ characters }: Zone, day: number): { character: Character; hurt: number }[] =>
  characters.everybody
    .flatMap(character => (character.struck?.[day] ? [{ character, hurt: character.struck[day] }] : []))
    .sort((one, other) => other.hurt - one.hurt);

function countHurt(player: Player, boss: Monster, hurt: number): void {
  const { character, zone } = player;
  if (boss.world !== demonGod(zone)?.world) return;
  const { midnight } = zone;
  const { [midnight]: today = 0, ...before } = character.struck ?? {};
  character.struck = { ...Object.fromEntries(Object.entries(before).slice(-1)), [midnight]: today + hurt };
}

/** Each day has its own ranking, which is paid at midnight. */
function payDay(zone: Zone): void {
  const rows = Object.values(zone.content.tables.worldBossReward![worldBoss(zone).id]!) as { rank: number; item: number }[];
  const { midnight } = zone;
  closeRound(zone, '世界首领排行奖励', midnight, day =>
    ranking(zone, day).map(({ character }, at) => {
      const place = at + 1;
      const row = rows.find(({ rank }) => rank <= place && place <= (BANDS[rank] ?? rank));
      return { character, words: `昨日对世界首领的伤害排行第 ${place} 名。`, goods: row && enclosed(zone, row.item) };
    }),
  );
}

function sendRanking(player: Player, [panelType]: [number]): void {
  const { zone, lid, character } = player;
  const day = zone.midnight - (panelType === Period.last ? DAY : 0);
  const ranked = ranking(zone, day);
  const rankBean = ranked.map(({ character: { name: roleName }, hurt }, at) => {
    return { roleName, rank: at + 1, sid: 1, hurt: Long.createLongFromNumber(hurt), serverName: '青岚' };
  });
  const selfRank = ranked.findIndex(one => one.character.id === lid) + 1;
  const selfHurt = Long.createLongFromNumber(character.struck?.[day] ?? 0);
  player.send(209002, { panelType, selfHurt, selfRank, dupId: worldBoss(zone).id, rankBean });
}

function sendWorldBoss(player: Player): void {
  const { zone, character } = player;
  const { id: duplicateId, param } = worldBoss(zone);
  const duplicateLeftBuyCount = splitText(param, '&').length - (deedsOf(player).bought?.[duplicateId] ?? 0);
  player.send(209005, {
    monsterId: demonGod(zone)?.monsterId ?? 0,
    duplicateId,
    historyMaxHurt: Long.createLongFromNumber(character.struck?.[zone.midnight] ?? 0),
    group: Long.Zero,
    duplicateLeftCount: attemptsLeft(player, duplicateId),
    duplicateLeftBuyCount,
    remainingTime: Math.ceil((zone.midnight + DAY) / 1000),
    career: character.career,
    lastOpenServerDay: zone.age - 1,
    tokenExpirationTime: 0,
  });
}

/** The demon god has fallen: everybody who fought it hears what that brought. False for other instances. */
export function tellWorldBoss(player: Player, duplicateId: number, itemBean: { itemId: number; count: number }[], hurt: number): boolean {
  if (duplicateId !== worldBoss(player.zone).id) return false;
  player.conclude(() => player.send(209004, { duplicateId, itemBean, hurt }));
  return true;
}

export const worldBossHandlers: Handlers = {
  209001: sendRanking,
  /** One more fight with the demon god: each costs more. */
  209008(player) {
    const { id, param } = worldBoss(player.zone);
    const deeds = deedsOf(player);
    const fights = deeds.bought?.[id] ?? 0;
    const price = splitText(param, '&').map(step => splitNum(step))[fights]?.[1];
    if (!price) return refuse(player, '今日购买次数已用完');
    if (attemptsLeft(player, id) === ATTEMPTS) return refuse(player, '今日的次数还没有用完');
    if (!pay(player, `${CHARMS}#${price}`)) return;
    deeds.bought = { ...deeds.bought, [id]: fights + 1 };
    deeds.bosses![id]!--;
    sendWorldBoss(player);
  },
  209006: player => player.zone.travel(player, worldBoss(player.zone).mapId, undefined, undefined, ALL),
  209007: sendWorldBoss,
};

export const worldBossMoments: Moments = {
  hurts: countHurt,
  goesOn: payDay,
  isIn: sendWorldBoss,
  slays(player, { world }) {
    if (world === demonGod(player.zone)?.world) sendWorldBoss(player);
  },
};
