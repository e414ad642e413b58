import { splitCosts, splitNum } from '../../src/config/split';
import { gain, pay } from './bag';
import { DAY, MINUTE } from './calendar';
import { hasMissed } from './dayFields';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** What was earned while its player was away, until he takes it. */
    earned?: { seconds: number; goods: [itemId: number, count: number][] };
    /** How often the rewards of past days can still be had, by their row. */
    missed?: Record<number, number>;
  }
}

/** Shorter absences aren't worth a word. */
const SHORTEST = 10 * MINUTE;
/** How many minutes bring a level's worth of money, and how many a stone. */
const EARNINGS = { money: 41, each: 20, stone: '强化石', pace: 30 } as const;
/** How rewards are paid that were missed: all at once in one of two currencies. */
const ALL: Readonly<Record<number, number>> = { 3: 41, 4: 6 };

interface Missed {
  type: number;
  subType: number;
  /** That of the activity. */
  name: string;
  items: string;
  cost: string;
}
const rowsOf = ({ zone }: Player) => zone.content.tables.retrieve as Record<number, Missed>;
const priceOf = (row: Missed): number[] => splitNum(row.cost);

function sendMissed(player: Player): void {
  const { missed = {} } = player.character;
  player.send(
    109001,
    Object.entries(missed).map(([index, leftFindCount]) => ({ index: Number(index), leftFindCount })),
  );
}
function sendEarned(player: Player): void {
  const { earned, level } = player.character;
  if (!earned) return;
  const rewardList = earned.goods.map(([itemId, count]) => ({ itemId, count }));
  player.send(8037, { offSummaryTime: earned.seconds, rewardState: 0, rewardList, recycleCount: 0, oldLevel: level, newLevel: level });
}

/** Somebody is back: the character has hunted meanwhile, and has missed the events of the days between. */
export function sendAbsence(player: Player): void {
  const { character, zone } = player;
  const { left = zone.now, level } = character;
  const away = Math.min(DAY, zone.now - left);
  if (away >= SHORTEST && !character.earned) {
    const minutes = Math.floor(away / MINUTE);
    const { money, each, stone, pace } = EARNINGS;
    const stones = Math.floor(minutes / pace);
    const goods: [number, number][] = [[money, Math.ceil((level * minutes) / each)]];
    if (stones) goods.push([zone.content.id('item', stone), stones]);
    character.earned = { seconds: 60 * minutes, goods };
  }
  if (left < zone.midnight) {
    const missed = Object.entries(rowsOf(player)).filter(([, { name }]) => hasMissed(player, name, left));
    character.missed = Object.fromEntries(missed.map(([index]) => [index, 1]));
  }
  sendMissed(player);
  sendEarned(player);
}

/** Gives one reward that was missed, for its price. */
function retrieve(player: Player, index: number): boolean {
  const { missed = {} } = player.character;
  const row = rowsOf(player)[index];
  if (!row || !missed[index] || !pay(player, priceOf(row).join('#'))) return false;
  missed[index]--;
  for (const [itemId, count] of splitCosts(row.items)) gain(player, itemId, count);
  player.send(109003, { index, leftFindCount: missed[index] });
  return true;
}

export const absenceHandlers: Handlers = {
  8038(player) {
    const { earned } = player.character;
    if (!earned) return;
    delete player.character.earned;
    for (const [itemId, count] of earned.goods) gain(player, itemId, count);
    player.send(8039);
  },
  109002(player, [type, subType]: [number, number]) {
    const index = Object.keys(rowsOf(player)).find(
      id => rowsOf(player)[Number(id)]!.type === type && rowsOf(player)[Number(id)]!.subType === subType,
    );
    if (!player.character.missed?.[Number(index)]) return refuse(player, '没有可找回的奖励');
    retrieve(player, Number(index));
  },
  /** Everything that is priced in one currency, as far as that reaches. */
  109004(player, [currency]: [number]) {
    for (const index of Object.keys(player.character.missed ?? {}).map(Number))
      if (priceOf(rowsOf(player)[index]!)[0] === ALL[currency] && !retrieve(player, index)) return;
  },
};

export const absenceMoments: Moments = { enters: sendAbsence };
