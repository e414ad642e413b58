import { splitCosts, splitNum, splitText } from '../../src/config/split';
import { deedsOf } from './activity';
import { buyAssistant } from './assistants';
import { buyRobot } from './away';
import { gain, pay } from './bag';
import { buyTurn } from './dials';
import { buyCarefree, buyLoan, buyPrivilege } from './fairs';
import { countPayment, sendPaid } from './firstCharge';
import { buyTier } from './funds';
import { buyPlatform } from './hatching';
import { buyHolding } from './holdings';
import { buyLots } from './koi';
import type { Moments } from './moments';
import type { Player } from './Player';
import { buyPack, packPaidBy, sendPacks } from './packs';
import { buyPass } from './passes';
import { buyBox } from './payGifts';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { buySaving } from './savings';
import { buyFund } from './tower';
import { buyTreasure } from './treasury';
import { buyTrialFund } from './trial';

interface Tier {
  id: number;
  rmb: number;
  yuanbao: number;
  give: string;
  cost: string;
  /** 1: a tier of the recharge window; other rows are packs of activities. */
  type?: number;
}

const PREMIUM = 2;
/** What the special offers credit. */
const TOKEN = 22;
const USUAL = 1;
const ALL_TIERS = 8;
const ALL_PAID = 350012;

/** The dragon chest: how often it was opened, in the records of a role, and the settings with its prizes and what an opening takes. */
const CHEST = { opened: 39_034, prizes: 424_002, each: 424_003 } as const;

const rowsOf = <Row>(player: Player, table: string) => player.zone.content.tables[table] as Record<number, Row | undefined>;
/** The tiers that the role has paid. */
const paidBy = ({ character }: Player): number[] => (character.paid ??= []);

function sendTiers(player: Player): void {
  const paid = paidBy(player);
  player.send(39002, { cfgId: paid, first: paid, rounds: 0 });
  player.send(39039, player.character.records[ALL_PAID] ?? 0);
}

const perChest = (player: Player): number => Number(rowsOf<{ value: string }>(player, 'global')[CHEST.each]?.value);
/** What was paid since the chest was opened last. */
const inChest = (player: Player): number => (deedsOf(player).yuan ?? 0) - perChest(player) * (player.character.records[CHEST.opened] ?? 0);
const sendChest = (player: Player): void => player.send(39035, { money: inChest(player), isOpen: 1 });

/** Tiers are paid with vouchers here: the sandbox takes no money. */
function buy(player: Player, id: number): void {
  const tier = rowsOf<Tier>(player, 'recharge')[id];
  const paid = paidBy(player);
  if (!tier) return;
  const opened = buyPlatform(player, id, tier.cost);
  if (opened) countPayment(player, tier.rmb);
  if (opened !== undefined) return;
  const pack = tier.type ? undefined : packPaidBy(player, id);
  if (pack) {
    if (buyPack(player, pack, tier.cost)) countPayment(player, tier.rmb);
    return;
  }
  if (!tier.type) {
    if (
      [
        buyTurn,
        buyLots,
        buyPass,
        buyTier,
        buyLoan,
        buyPrivilege,
        buySaving,
        buyHolding,
        buyRobot,
        buyAssistant,
        buyCarefree,
        buyTreasure,
        buyFund,
        buyTrialFund,
        buyBox,
      ].some(buy => buy(player, id, tier.cost))
    )
      countPayment(player, tier.rmb);
    return;
  }
  if (!pay(player, tier.cost)) return;
  const isUsual = tier.type === USUAL;
  gain(player, isUsual ? PREMIUM : TOKEN, tier.yuanbao);
  countPayment(player, tier.rmb);
  if (!isUsual || !paid.includes(id)) {
    if (isUsual) paid.push(id);
    const box = rowsOf<{ items: string }>(player, 'box')[splitNum(tier.give.split('|')[Number(isUsual)])[0]!];
    for (const [itemId, each] of splitText(box?.items, ';').map(part => splitNum(part, '-'))) gain(player, itemId!, each!);
  }
  sendTiers(player);
}

export const paymentHandlers: Handlers = {
  /** An order is always ready; whether it is paid is up to the app. */
  44025: (player, [rechargeId]: [number]) =>
    player.send(44026, { rechargeId, orderId: `${player.character.id}-${player.zone.now}`, sign: 'sample-sign' }),
  39001(player) {
    sendTiers(player);
    sendPaid(player);
    sendPacks(player);
  },
  /** What finds no room in the bag comes by mail: the client shows it there. */
  39024(player, [id]: [number]) {
    const [last] = player.character.letters ?? [];
    buy(player, id);
    sendChest(player);
    if (player.character.letters?.[0] !== last) player.send(39021);
  },
  39036: sendChest,
  /** Opens the dragon chest once for every so many yuan. */
  39034(player) {
    const { records } = player.character;
    if (inChest(player) < perChest(player)) return refuse(player, '充值达到要求后才能开启');
    records[CHEST.opened] = (records[CHEST.opened] ?? 0) + 1;
    const prizes = splitCosts(rowsOf<{ value: string }>(player, 'global')[CHEST.prizes]?.value);
    const [itemId, count] = prizes[Math.floor(Math.random() * prizes.length)]!;
    gain(player, itemId, count);
    player.send(39037, [{ itemId, count }]);
    sendChest(player);
  },
  /** The reward for having paid every tier once. */
  39038(player) {
    const { records } = player.character;
    if (paidBy(player).length < ALL_TIERS || records[ALL_PAID]) return;
    records[ALL_PAID] = 1;
    const [itemId, count] = splitNum(rowsOf<{ value: string }>(player, 'global')[ALL_PAID]?.value);
    gain(player, itemId!, count!);
    sendTiers(player);
  },
};

/** Buttons, dots and offers depend on what was paid. */
export const paymentMoments: Moments = { logsIn: sendTiers };
