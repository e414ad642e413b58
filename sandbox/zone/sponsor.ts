import { deedsOf } from './activity';
import { pay, unpack } from './bag';
import { gainLook } from './looks';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

interface Level {
  cost: string;
  item: number;
}

/** Where the ladder of the sponsors stands, in the records of the role: the level, and the last reward that was taken. */
const LEVEL = 217_001;
const TAKEN = 217_002;

/** The state of a prize that was taken. */
const PAID_OUT = 2;

/** Rewards for what was paid in all: the record of each begins here. */
const PAID = 39_025_000;

const levelRow = (player: Player, level: number) => player.zone.content.tables.killVip2![level] as Level | undefined;

function sendSponsor(player: Player): void {
  const { [LEVEL]: level = 0, [TAKEN]: taken = 0 } = player.character.records;
  player.send(217003, { level, hasReward: taken === level });
  sendClaimed(player);
  sendTiers(player);
}

interface Tier {
  level: number;
  store: number;
}
const tiersOf = ({ zone }: Player): Tier[] => Object.values(zone.content.tables.killVip as Record<number, Tier>);

/** The only goal of a tier is to buy it. */
const goalOf = ({ store: goalId }: Tier, isDone: boolean) => ({ goalId, curCount: Number(isDone), isDone: Number(isDone) });

/** Which tiers of the sponsors were bought. */
function sendTiers(player: Player): void {
  const bought = new Set(player.character.purchases.map(([id]) => id));
  const fakeVipList = tiersOf(player).map(tier => {
    const isBought = bought.has(tier.store);
    return { level: tier.level, fakeVipGoalBean: [goalOf(tier, isBought)], isReceivePrize: isBought ? PAID_OUT : 0 };
  });
  player.send(92012, { fakeVipList, hasUseItemCount: 0 });
}

/** A row of the store was bought: one of a tier brings its prize at once, and raises the level. */
export function buyTier(player: Player, store: number): void {
  const tier = tiersOf(player).find(one => one.store === store);
  if (!tier) return;
  player.send(92015, { level: tier.level, fakeVipGoalBean: goalOf(tier, true) });
  player.send(92014, { level: tier.level, isReceivePrize: PAID_OUT });
  sendTiers(player);
}

function sendClaimed(player: Player): void {
  const rows = Object.keys(player.zone.content.tables.sponsorVip!).map(Number);
  player.send(
    39026,
    rows.filter(id => player.character.records[PAID + id]),
  );
}

export const sponsorHandlers: Handlers = {
  /** Takes a reward for what was paid in all. */
  39025(player, [id]: [number]) {
    const { records } = player.character;
    const row = player.zone.content.tables.sponsorVip![id] as { money: number; zsReward: number; title?: number } | undefined;
    if (!row || records[PAID + id] || (deedsOf(player).yuan ?? 0) < row.money) return;
    records[PAID + id] = 1;
    unpack(player, row.zsReward);
    if (row.title) gainLook(player, row.title);
    sendClaimed(player);
  },
  /** Activates the next level. */
  217001(player) {
    const { records } = player.character;
    const { [LEVEL]: level = 0, [TAKEN]: taken = 0 } = records;
    if (taken < level) return refuse(player, '请先领取当前等级的奖励');
    const next = level + 1;
    const row = levelRow(player, next);
    if (!row || !pay(player, row.cost)) return;
    records[LEVEL] = next;
    sendSponsor(player);
  },
  /** Takes the reward of the level. */
  217002(player) {
    const { records } = player.character;
    const level = records[LEVEL] ?? 0;
    const row = levelRow(player, level);
    if (!row || records[TAKEN] === level) return;
    records[TAKEN] = level;
    unpack(player, row.item);
    sendSponsor(player);
  },
};

export const sponsorMoments: Moments = { logsIn: sendSponsor };
