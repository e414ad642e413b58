import { splitCosts } from '../../src/config/split';
import type { AssistantRow } from '../../src/settings/cruise/XunHangData';
import { gain, pay } from './bag';
import { activityOf } from './boards';
import { DAY } from './calendar';
import { happens, type Moments } from './moments';
import type { Player } from './Player';

declare module './Character' {
  interface Character {
    /** Until when each assistant helps, by the payment for it. */
    assistants?: Record<number, number>;
  }
}

interface Row extends AssistantRow {
  zsReward?: string;
}
const MONTH = 30 * DAY;

const offers = ({ zone }: Player) => Object.entries(zone.content.tables.activityai as Record<number, Record<number, Row>>);

function sendAssistants(player: Player): void {
  const own = player.character.assistants ?? {};
  for (const [activity, rows] of offers(player)) {
    const bought = Object.values(rows).filter(({ recharge }) => own[recharge]);
    const rechargeList = bought.map(({ recharge }) => ({ rechargeId: recharge, time: Math.floor(own[recharge]! / 1000) }));
    player.send(4261, { activityId: Number(activity), rechargeList });
  }
}

/** More attempts a day, as the pages of the bosses promise who has hired an assistant. */
export const Help = { personal: 66_001, sea: 66_004 } as const;
const MOST = 12;
export const dailyAttempts = ({ character, zone }: Player, assistant: number, usual: number): number =>
  (character.assistants?.[assistant] ?? 0) > zone.now ? MOST : usual;

/** Hires an assistant for a month, or all of an activity with its bundle. False when the payment stands for none, or can't be made. */
export function buyAssistant(player: Player, recharge: number, cost: string): boolean {
  const bundled = offers(player).find(
    ([id, rows]) => Object.keys(rows).length > 1 && Number(activityOf(player, Number(id))?.param) === recharge,
  );
  const rows = offers(player).flatMap(([id, all]) =>
    id === bundled?.[0] ? Object.values(all) : Object.values(all).filter(one => one.recharge === recharge),
  );
  if (!rows.length || !pay(player, cost)) return false;
  const own = (player.character.assistants ??= {});
  for (const row of rows) {
    own[row.recharge] = Math.max(player.zone.now, own[row.recharge] ?? 0) + MONTH;
    for (const [itemId, count] of splitCosts(row.zsReward)) gain(player, itemId, count);
  }
  sendAssistants(player);
  happens('hires', player);
  return true;
}

export const assistantMoments: Moments = { logsIn: sendAssistants };
