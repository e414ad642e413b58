import { take } from './bag';
import type { Stack } from './Character';
import { groupMembers } from './groups';
import { guildMembers } from './guild';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import { hears } from './settings';
import type { Zone } from './Zone';

/** Channels that don't reach the whole zone. */
const GUILD = 2;
const GROUP = 5;
const NEARBY = 4;
const PRIVATE = 100;
const SYSTEM = 3;
/** A horn is heard between servers. */
const HORN = 101;
const CROSS = 8;
const HORN_ITEM = 403;

/** Seconds until the same role may speak again. */
const PAUSE = 3;

const line = (channel: number, content: string, sender?: Player, receiver?: Player) => ({
  type: channel === HORN ? CROSS : channel,
  content,
  textColor: 0,
  color: 0,
  otherMsgBean: sender && {
    sendUid: sender.lid,
    sendName: sender.character.name,
    receivedUid: receiver?.lid ?? 0,
    receivedName: receiver?.character.name ?? '',
    costHorn: channel === HORN,
  },
});

/** Who hears a line. */
function hearers(player: Player, channel: number, receiver: number): Player[] {
  const { zone, world, lid } = player;
  if (channel === GUILD) return guildMembers(player);
  if (channel === GROUP) return groupMembers(player);
  if (channel === NEARBY) return zone.online.filter(one => one.world === world);
  if (channel === PRIVATE) return zone.online.filter(one => one.lid === receiver || one.lid === lid);
  return zone.online;
}

/** What a role shows: stacks of its bag and worn pieces. */
const shownItems = ({ character: { bag, worn } }: Player, lids: readonly number[], slots: readonly number[]): Stack[] =>
  [...lids.map(lid => bag.find(stack => stack.lid === lid)), ...slots.map(slot => worn[slot])].filter(stack => stack !== undefined);

function speak(player: Player, receiver: number, channel: number, text: string, items: Stack[] = []): void {
  const partner = channel === PRIVATE ? player.zone.online.find(one => one.lid === receiver) : undefined;
  if (channel === PRIVATE && !partner) return refuse(player, '对方不在线');
  if (channel === HORN) {
    const horn = player.character.bag.find(({ itemId }) => itemId === HORN_ITEM);
    if (!horn) return;
    take(player, horn, 1);
  }
  const itemInfoBeans = items.map(({ lid, itemId, count }) => ({ lid, itemId, count }));
  for (const one of hearers(player, channel, receiver))
    if (one === player || hears(one.character, channel)) one.send(6001, { ...line(channel, text, player, partner), itemInfoBeans });
  player.send(6008, Math.floor(player.zone.now / 1000) + PAUSE);
}

export const chatHandlers: Handlers = {
  6003(player, [receiver, channel, text, lids, slots]: [number, number, string, number[], number[]]) {
    speak(player, receiver, channel, text, shownItems(player, lids, slots));
  },
  /** A phrase that the player has picked. */
  6021(player, [receiver, channel, phrase]: [number, number, number]) {
    const row = player.zone.content.tables.quickChat[phrase] as { txt: string } | undefined;
    if (row) speak(player, receiver, channel, row.txt);
  },
};

/** Lines that a role finds when it enters. */
export function greet(player: Player): void {
  player.send(6001, line(SYSTEM, `${player.character.name}，欢迎来到青岚镇`));
}

/** Lets somebody who isn't there speak to all. */
export function say(zone: Zone, name: string, channel: number, content: string): void {
  const otherMsgBean = { sendUid: 1, sendName: name, receivedUid: 0, receivedName: '' };
  for (const player of zone.online) if (hears(player.character, channel)) player.send(6001, { ...line(channel, content), otherMsgBean });
}
