import { splitCosts, splitNum } from '../../src/config/split';
import { deedsOf } from './activity';
import { gain, pay, unpack } from './bag';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** What it has taken of the offers of a day in the ancient store. */
    offersTaken?: { day: number; taken: number[] };
  }
}

/** Where the records of a role keep what it claimed and how often. */
const Kept = {
  free: 8_061_000,
  gifts: 39_030_000,
  prizes: 39_032_000,
  turns: 39_032,
  vault: 218_001,
  level: 218_002,
  until: 218_003,
  day: 218_004,
  members: 39_014_000,
  power: 218_005,
} as const;
const Rule = { step: 137003, rewards: 135311, times: 135312, power: 135314, free: 135310, refresh: 135503 } as const;
/** Seconds between two gatherings. */
const PAUSE = 300;
/** How often who has the power gathers with one tap. */
const AT_ONCE = 5;
const HOARD: [name: string, count: number][] = [
  ['强化石', 10],
  ['灵羽', 10],
  ['赤晶', 5],
  ['龙骨', 1],
  ['经验丹', 2],
  ['强化石', 20],
];

const tables = ({ zone }: Player) => zone.content.tables;
const rule = (player: Player, id: number) => String((tables(player).global[id] as { value: string }).value);
const paid = (player: Player) => deedsOf(player).yuan ?? 0;
const takenOf = ({ character: { offersTaken }, zone }: Player): number[] => (offersTaken?.day === zone.midnight ? offersTaken.taken : []);
const claimed = ({ character }: Player, from: number, ids: string[]) => ids.map(Number).filter(id => character.records[from + id]);
function give(player: Player, reward: string): void {
  for (const [itemId, count] of splitCosts(reward)) gain(player, itemId, count);
}

/** The tiers of the nobles, and their wheel. */
function sendNobles(player: Player): void {
  player.send(39029, { money: paid(player), rewardList: claimed(player, Kept.gifts, Object.keys(tables(player).viptired!)) });
  const step = Number(rule(player, Rule.step));
  const turns = Math.floor(paid(player) / step) - (player.character.records[Kept.turns] ?? 0);
  const prizes = Object.values(tables(player).vipturn![1] as object).map(({ id }) => String(id));
  const won = claimed(player, Kept.prizes, prizes);
  const isWhole = won.length === prizes.length;
  if (isWhole) for (const id of won) delete player.character.records[Kept.prizes + id]; // a new wheel
  const cfgIdList = isWhole ? [] : won;
  player.send(39031, { count: turns, turn: 1, cfgIdList, recharge: paid(player) % step });
}

/** Packs for members: 1 was paid and can be claimed, 2 was claimed. */
function sendMembers(player: Player): void {
  const { records } = player.character;
  const packs = Object.values(tables(player).vipfuli!) as { recharge: number }[];
  const stateOf = (recharge: number) => records[Kept.members + recharge] ?? 0;
  player.send(
    39015,
    packs.map(({ recharge }) => ({ cfgId: recharge, state: Number(stateOf(recharge) === 1), hasBuyTimes: Number(stateOf(recharge) > 0) })),
  );
}

/** What pays for the power of the vault, and how much more often it lets the role gather. */
const powerOf = (player: Player): number[] => splitNum(rule(player, Rule.power));

/** Pays for a pack for members, for the power of the vault, or for what the ancient store sells for money. */
export function buyTreasure(player: Player, recharge: number, cost: string): boolean {
  const { records } = player.character;
  if (recharge === powerOf(player)[0]) {
    if (records[Kept.power] || !pay(player, cost)) return false;
    Object.assign(records, { [Kept.power]: 1, [Kept.until]: 0 });
    sendVault(player);
    return true;
  }
  const isPack = Object.values(tables(player).vipfuli!).some(row => (row as { recharge: number }).recharge === recharge);
  const offers = Object.entries(tables(player).storeshanggu!) as [string, { recharge?: number }][];
  const offer = Number(offers.find(([, row]) => row.recharge === recharge)?.[0]);
  const isGone = isPack ? records[Kept.members + recharge] : !offer || takenOf(player).includes(offer);
  if (isGone || !pay(player, cost)) return false;
  if (isPack) {
    records[Kept.members + recharge] = 1;
    sendMembers(player);
  } else takeOffer(player, offer);
  return true;
}

function takeOffer(player: Player, id: number): void {
  const [name, count] = HOARD[id - 1]!;
  player.character.offersTaken = { day: player.zone.midnight, taken: [...takenOf(player), id] };
  gain(player, player.zone.content.id('item', name), count);
  sendHoard(player);
}

function sendHoard(player: Player): void {
  const { midnight, content } = player.zone;
  const beans = HOARD.map(([name, itemCount], at) => ({
    cfgId: at + 1,
    itemId: content.id('item', name),
    itemCount,
    state: Number(takenOf(player).includes(at + 1)),
  }));
  player.send(316001, { nextTime: midnight / 1000 + 86_400, beans });
}

export const vaultLevel = ({ records }: Character): number => records[Kept.level] ?? 0;
/** How often the role has gathered today. */
const gathered = ({ character: { records }, zone }: Player): number =>
  records[Kept.day] === zone.midnight ? (records[Kept.vault] ?? 0) : 0;
function sendVault(player: Player): void {
  const { [Kept.until]: juBaoTime = 0, [Kept.power]: power } = player.character.records;
  player.send(218003, { juBaoId: vaultLevel(player.character), hasJuBaoPower: !!power, count: gathered(player), juBaoTime });
}

function sendFree(player: Player): void {
  player.send(8062, claimed(player, Kept.free, rule(player, Rule.free).split('#')));
}

/** What payments add up to, what the vault yields, and what is free. */
export function sendTreasury(player: Player): void {
  for (const send of [sendFree, sendNobles, sendMembers, sendHoard, sendVault]) send(player);
}

export const treasuryHandlers: Handlers = {
  /** A free gift: everybody gets each of them once. */
  8061(player, [id]: [number]) {
    const { records } = player.character;
    if (records[Kept.free + id] || !rule(player, Rule.free).split('#').includes(String(id))) return;
    records[Kept.free + id] = 1;
    unpack(player, id);
    sendFree(player);
  },
  /** Claims a pack for members that was paid. */
  39014(player, [recharge]: [number]) {
    const { records } = player.character;
    const row = Object.values(tables(player).vipfuli!).find(one => (one as { recharge: number }).recharge === recharge);
    if (!row || records[Kept.members + recharge] !== 1) return;
    records[Kept.members + recharge] = 2;
    give(player, (row as { reward: string }).reward);
    sendMembers(player);
  },
  /** The gift of a noble tier. */
  39030(player, [tier]: [number]) {
    const row = tables(player).viptired![tier] as { money: number; reward: string } | undefined;
    const { records } = player.character;
    if (!row || records[Kept.gifts + tier] || paid(player) < row.money) return;
    records[Kept.gifts + tier] = 1;
    give(player, row.reward);
    sendNobles(player);
  },
  /** Turns the wheel: each prize comes once. */
  39032(player) {
    const { records } = player.character;
    const wheel = tables(player).vipturn![1] as Record<number, { id: number; item: string }>;
    const prizes = Object.entries(wheel).filter(([, { id }]) => !records[Kept.prizes + id]);
    const [place, prize] = prizes[Math.floor(Math.random() * prizes.length)] ?? [];
    const turns = records[Kept.turns] ?? 0;
    const step = Number(rule(player, Rule.step));
    if (!prize) return;
    if (Math.floor(paid(player) / step) <= turns) return refuse(player, `累计充值达到${step * (turns + 1)}元可再抽一次`);
    records[Kept.turns] = turns + 1;
    records[Kept.prizes + prize.id] = 1;
    give(player, prize.item);
    player.send(39033, Number(place));
    sendNobles(player);
  },
  /** Takes an offer of the ancient store. */
  316002(player, [id]: [number]) {
    const row = tables(player).storeshanggu![id] as { sellId: number; price?: string } | undefined;
    if (!row || row.sellId === 2 || takenOf(player).includes(id) || (row.price && !pay(player, row.price))) return;
    takeOffer(player, id);
  },
  /** Rolls its offers anew. */
  316003(player) {
    if (!pay(player, rule(player, Rule.refresh))) return;
    player.character.offersTaken = undefined;
    sendHoard(player);
  },
  /** Gathers treasures, with the power up to five times at once; without it only now and then. */
  218001(player, [asked]: [number]) {
    const { records, level } = player.character;
    const now = Math.floor(player.zone.now / 1000);
    const count = gathered(player);
    const [, more = 0] = records[Kept.power] ? powerOf(player) : [];
    const left = Number(rule(player, Rule.times)) + more - count;
    const times = records[Kept.power] && asked === AT_ONCE ? AT_ONCE : 1;
    if (left < times || now < (records[Kept.until] ?? 0)) return;
    Object.assign(records, {
      [Kept.day]: player.zone.midnight,
      [Kept.vault]: count + times,
      [Kept.until]: records[Kept.power] ? 0 : now + PAUSE,
    });
    const brackets = rule(player, Rule.rewards)
      .split(';')
      .map(bracket => bracket.split('|'));
    const [, reward] = brackets.findLast(([least]) => level >= Number(least))!;
    for (let time = 0; time < times; time++) give(player, reward!);
    sendVault(player);
  },
  218002(player) {
    const { records } = player.character;
    const next = vaultLevel(player.character) + 1;
    const row = tables(player).jubao![next] as { upgrade: string } | undefined;
    if (!row || !pay(player, row.upgrade)) return;
    records[Kept.level] = next;
    sendVault(player);
  },
};

export const treasuryMoments: Moments = { logsIn: sendTreasury };
