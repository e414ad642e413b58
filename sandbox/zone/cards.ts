import { CARDS, FIRST_CARD } from '../content/features/cards';
import { pay, stackRecord } from './bag';
import type { Character, Stack } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';

declare module './Character' {
  interface Character {
    /** Star cards have a bag of their own; `entries` are those of the atlas that they woke. */
    starCards?: { stacks: Stack[]; entries: number[]; draws: number; log?: number[] };
  }
}

const CELLS = 96;
/** So many of the last draws are kept. */
const LOGGED = 20;
const cardsOf = ({ character }: Player) => (character.starCards ??= { stacks: [], entries: [], draws: 0 });

function sendCards(player: Player): void {
  const { stacks } = cardsOf(player);
  player.send(10076, { maxGridCount: CELLS, emptyGridCount: CELLS - stacks.length, qunXiongList: stacks.map(stackRecord) });
}

/** The lower its grade, the sooner a card comes. */
function drawCard(): number {
  const lots = CARDS.flatMap(([, , grade], at) => Array<number>(7 - grade).fill(FIRST_CARD + at));
  return lots[Math.floor(Math.random() * lots.length)]!;
}

export const starCardHandlers: Handlers = {
  /** Draws cards for tickets. */
  11038(player, [activityId, count, kind]: [number, number, number]) {
    const cards = cardsOf(player);
    const ticket = player.zone.content.id('item', '星灯券');
    if (![1, 10].includes(count) || cards.stacks.length + count > CELLS || !pay(player, `${ticket}#${count}`)) return;
    const drawn = Array.from({ length: count }, drawCard);
    const come = drawn.map(itemId => ({ lid: player.zone.characters.number(), itemId, count: 1 }));
    const first = cards.stacks.push(...come) - count;
    cards.draws += count;
    cards.log = [...drawn, ...(cards.log ?? [])].slice(0, LOGGED);
    player.send(10075, { qunXiongList: come.map((stack, at) => stackRecord(stack, first + at)), removedIdList: [] });
    const item = drawn.map(itemId => ({ itemId, count: 1 }));
    player.send(11012, { huntCount: cards.draws, item, activityId, count: kind, otherItem: [] });
  },
  /** What was drawn, by everybody and by the role. */
  11037(player) {
    const drawnBy = ({ name, starCards }: Character) => (starCards?.log ?? []).map(itemId => ({ id: 0, itemId, name }));
    const records = player.zone.characters.everybody.flatMap(drawnBy);
    player.send(11007, { huntCount: cardsOf(player).draws, records, record: drawnBy(player.character), equipHuntExtInfo: null });
  },
  /** Sorts the cards, the best first. */
  10077(player) {
    cardsOf(player).stacks.sort((a, b) => a.itemId - b.itemId);
    sendCards(player);
  },
  /** A card wakes its entry of the atlas, and is gone. */
  234005(player, [entry]: [number]) {
    const { stacks, entries } = cardsOf(player);
    const at = stacks.findIndex(({ itemId }) => itemId === FIRST_CARD + entry - 1);
    if (at < 0) return refuse(player, '还没有此人的星卡');
    if (entries.includes(entry)) return;
    stacks.splice(at, 1);
    entries.push(entry);
    sendCards(player);
    player.send(234004, { tid: entry, level: 0 });
  },
};

export const starCardMoments: Moments = { logsIn: sendCards };
