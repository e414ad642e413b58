import { splitNum, splitText } from '../../src/config/split';
import { countDeed, deedsOf } from './activity';
import { gain } from './bag';
import { DAY } from './calendar';
import { sendDraws } from './draws';
import type { Moments } from './moments';
import type { Player } from './Player';
import { sendRebate } from './rebates';
import type { Handlers } from './Session';
import { sendAppraisals } from './sideBags';
import { sendTreasury } from './treasury';
import { sendVault } from './vault';
import { sendDiscounts } from './welfare';

const BOXES = 32_101;
/** Yuan that open the steps, of which one more can be claimed each day. */
const THRESHOLD = 10;
const State = { open: 1, claimed: 2, locked: 3 };

const boxesOf = ({ zone }: Player): number[] => splitNum((zone.content.tables.global[BOXES] as { value: string }).value);

function stateOf(player: Player, step: number): number {
  const { firstPaidAt = Number.POSITIVE_INFINITY, firstSteps = [] } = deedsOf(player);
  if (firstSteps.includes(step)) return State.claimed;
  return firstPaidAt + (step - 1) * DAY <= player.zone.midnight ? State.open : State.locked;
}

/** What the role has paid, and the steps of the first charge. */
export function sendPaid(player: Player): void {
  const { yuan = 0, yuanToday = 0, dayGifts = [] } = deedsOf(player);
  const sums = { lifeTotalRecharge: yuan, realLifeTotalRecharge: yuan, dayTotalRecharge: yuanToday * 100, dayRealTotalRecharge: yuanToday };
  const gifts = Object.values(player.zone.content.tables.dailypay as Record<number, { id: number; sequence: number; show: number }>);
  const infos = gifts.map(({ id, sequence, show }) => ({ sequence, state: dayGifts.includes(id) ? 2 : Number(yuanToday >= show) }));
  player.send(39006, { infos, rechargeGold: 0, turn: 1, ...sums });
  player.send(
    39019,
    boxesOf(player).map((_, at) => ({ curPos: at + 1, rewardType: stateOf(player, at + 1) })),
  );
}

export function countPayment(player: Player, rmb: number): void {
  const deeds = deedsOf(player);
  deeds.yuan = (deeds.yuan ?? 0) + rmb;
  deeds.yuanToday = (deeds.yuanToday ?? 0) + rmb;
  (deeds.payments ??= []).push({ rmb, day: player.zone.midnight });
  if (deeds.yuan >= THRESHOLD) deeds.firstPaidAt ??= player.zone.midnight;
  sendPaid(player);
  sendVault(player);
  countDeed(player, 5, 6, 8, 9, 14, 17);
  sendDraws(player);
  sendTreasury(player);
  sendDiscounts(player);
  sendRebate(player);
  sendAppraisals(player);
}

export const firstChargeHandlers: Handlers = {
  /** Takes a step's reward. */
  39003(player, [step]: [number]) {
    const box = player.zone.content.tables.box[boxesOf(player)[step - 1] ?? 0] as { items: string } | undefined;
    if (!box || stateOf(player, step) !== State.open) return;
    for (const [itemId, count] of splitText(box.items, ';').map(part => splitNum(part, '-'))) gain(player, itemId!, count!);
    (deedsOf(player).firstSteps ??= []).push(step);
    sendPaid(player);
  },
};

export const firstChargeMoments: Moments = { logsIn: sendPaid };
