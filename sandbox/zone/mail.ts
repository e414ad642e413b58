import type { Cell } from '../../src/config/cm';
import { splitCosts } from '../../src/config/split';
import { FULL, fits, gain, gainAsIs, summed } from './bag';
import type { Character, Letter, Stack } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import type { Handlers } from './Session';
import type { Zone } from './Zone';

const UNREAD = 0;
const READ = 1;
const TAKEN = 2;
const MOST = 50;

interface Entry {
  id: number;
  title: string;
  desc: string;
  /** From this level on the reward can be taken. */
  level: number;
  items: string;
}

const entriesOf = ({ zone }: Player) => Object.values(zone.content.tables.handbook ?? {}) as Entry[];

const holds = ({ items, state }: Letter): boolean => items !== '' && state !== TAKEN;

/** What lies in a box of the content, as letters have it. */
export function enclosed({ content }: Zone, box: Cell): string {
  const { items = '' } = (content.tables.box![Number(box)] ?? {}) as { items?: string };
  return items.replaceAll('-', '#').replaceAll(';', '&');
}

/** Puts a letter into a role's box. */
export const write = ({ zone, character }: Player, title: string, desc: string, items = '', piece?: Stack): void =>
  post(zone, character, title, desc, items, piece);

/** The same for somebody who may not be here. In a full box the oldest letter that holds nothing makes room. */
export function post(zone: Zone, character: Character, title: string, desc: string, items = '', piece?: Stack): void {
  const letter = { id: zone.characters.number(), state: UNREAD, time: Math.floor(zone.now / 1000), title, desc, items, piece };
  const letters = [letter, ...(character.letters ?? [])];
  const oldest = letters.length > MOST ? letters.findLastIndex(one => !holds(one)) : -1;
  character.letters = letters.filter((_, at) => at !== oldest);
  zone.online.find(({ lid }) => lid === character.id)?.send(348001, character.letters);
}

/** What comes again and again waits in one letter for who doesn't read it. */
export function postMore(zone: Zone, character: Character, title: string, desc: string, items: string): void {
  const before = character.letters?.find(one => one.title === title && one.state === UNREAD);
  if (before) character.letters = character.letters!.filter(one => one !== before);
  const goods = summed(splitCosts([before?.items, items].filter(Boolean).join('&')));
  post(zone, character, title, desc, goods.map(held => held.join('#')).join('&'));
}

function sendHandbook(player: Player): void {
  const { level, handbook = {} } = player.character;
  player.send(
    348005,
    entriesOf(player)
      .filter(({ id }) => handbook[id] !== -1)
      .map(({ id, title, desc, items, level: needed }) => ({ id, title, desc, items, state: handbook[id] ?? (level >= needed ? 1 : 0) })),
  );
}

/** Letters and handbook, as a role finds them when it logs in. A new role is welcomed. */
function sendLetters(player: Player): void {
  const { character, zone } = player;
  if (!character.letters) {
    const thing = (name: string) => zone.content.id('item', name);
    const gifts = `1#2000&2#100&${thing('强化石')}#10&${thing('金创药')}#20`;
    write(
      player,
      '青岚镇欢迎你',
      '引路人阿灯备下一份薄礼，收好了再上路。<br/>出镇往南便是野地，<font color="#F4C566">量力而行</font>。<br/>设置里的礼包码填 LAMP，还有一份。',
      gifts,
    );
  } else player.send(348001, character.letters);
  sendHandbook(player);
}

function take(player: Player, items: string, piece?: Stack): boolean {
  const hasRoom = fits(player, items);
  if (!hasRoom) refuse(player, FULL);
  else if (piece) gainAsIs(player, piece);
  else for (const [itemId, count] of splitCosts(items)) gain(player, itemId, count);
  return hasRoom;
}

const setState = (player: Player, letter: Letter, state: number): void => {
  letter.state = state;
  player.send(348002, { id: letter.id, state });
};

export const letterHandlers: Handlers = {
  /** Reads, empties or deletes one letter, or all (0). What holds items stays. */
  348003(player, [act, id]: [number, number]) {
    const letters = player.character.letters ?? [];
    const meant = letters.filter(letter => !id || letter.id === id);
    if (act === 0) for (const letter of meant) if (letter.state === UNREAD) setState(player, letter, READ);
    if (act === 1) {
      const full = meant.filter(holds);
      if (!full.length) refuse(player, '没有可以领取的附件');
      for (const letter of full) if (take(player, letter.items, letter.piece)) setState(player, letter, TAKEN);
    }
    if (act !== 2) return;
    const gone = meant.filter(letter => !holds(letter) && letter.state !== UNREAD);
    if (!gone.length) refuse(player, '没有可以删除的邮件');
    player.character.letters = letters.filter(letter => !gone.includes(letter));
    player.send(
      348004,
      gone.map(letter => letter.id),
    );
  },
  /** Takes the reward of an entry of the handbook, or puts the entry away. */
  348004(player, [act, id]: [number, number]) {
    const handbook = (player.character.handbook ??= {});
    const entry = entriesOf(player).find(one => one.id === id);
    if (!entry || player.character.level < entry.level) return;
    if (act === 1 && handbook[id] === undefined && take(player, entry.items)) handbook[id] = TAKEN;
    if (act === 2 && handbook[id] === TAKEN) handbook[id] = -1;
    sendHandbook(player);
  },
};

export const mailMoments: Moments = { isIn: sendLetters, rises: sendHandbook };
