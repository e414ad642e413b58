import { splitCosts } from '../../src/config/split';
import { EMBRYOS, SHOP } from '../content/features/hatching';
import { gain, pay } from './bag';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** What lies on a platform: embryos in their order, the second at which the first is done, and what came out. */
interface Platform {
  queue: number[];
  end: number;
  reward: { itemId: number; count: number }[];
}
declare module './Character' {
  interface Character {
    /** Closed ones between them are null. */
    platforms?: (Platform | null)[];
    /** Levels of the illustrations. */
    illustrations?: Record<number, number>;
  }
}

const FREE = 2;
/** Two are free, the others are bought. */
const MOST_PLATFORMS = 7;
const MOST = 6;

const seconds = ({ zone }: Player): number => Math.floor(zone.now / 1000);
const embryo = (player: Player, itemId: number) => EMBRYOS.find(([name]) => player.zone.content.id('item', name) === itemId);
const secondsOf = (player: Player, itemId = 0): number => 60 * (embryo(player, itemId)?.[3] ?? 0);

const platformsOf = (player: Player): (Platform | null)[] =>
  (player.character.platforms ??= Array.from({ length: FREE }, () => ({ queue: [], end: 0, reward: [] })));

/** Opens what is done by now, one after the other. */
function ripen(player: Player, platform: Platform): void {
  while (platform.queue.length && platform.end <= seconds(player)) {
    const content = embryo(player, platform.queue.shift()!)![4];
    platform.reward.push({ itemId: player.zone.content.id('item', content), count: 3 });
    platform.end += secondsOf(player, platform.queue[0]);
  }
}

function sendEmbryos(player: Player): void {
  for (const platform of platformsOf(player)) if (platform) ripen(player, platform);
  player.send(
    208002,
    platformsOf(player).map(one => one && { queue: one.queue, reward: one.reward, completionTime: one.queue.length ? one.end : 0 }),
  );
}

/** Opens the platform that a payment stands for, or the first closed one. False when that can't be, nothing when it stands for something else. */
export function buyPlatform(player: Player, recharge: number, cost: string): boolean | undefined {
  const offers = Object.values(
    player.zone.content.tables.purchase![SHOP] as Record<number, { index: number; recharge: number; reward: string }>,
  );
  const offer = offers.find(one => one.recharge === recharge);
  if (!offer) return undefined;
  const platforms = platformsOf(player);
  const closed = [offer.index, ...Array(MOST_PLATFORMS).keys()].find(at => !platforms[at]);
  if (closed === undefined || !pay(player, cost)) return false;
  while (platforms.length < closed) platforms.push(null);
  platforms[closed] = { queue: [], end: 0, reward: [] };
  for (const [itemId, count] of splitCosts(offer.reward)) gain(player, itemId, count);
  sendEmbryos(player);
  return true;
}

/** Illustrations of beasts: name, silhouette, kind. */
const ILLUSTRATIONS: readonly (readonly [string, string, number])[] = [
  ['青岚灵狐', 'fox', 1],
  ['断崖白虎', 'tiger', 1],
  ['月下玉兔', 'rabbit', 1],
  ['松间熊猫', 'panda', 1],
  ['寒潭水蛟', 'sea-dragon', 2],
  ['双生云龙', 'double-dragon', 2],
  ['玄武神龟', 'sea-turtle', 2],
];
const HIGHEST = 10;
function illustrationOf(player: Player, id: number) {
  const [banner, show, type] = ILLUSTRATIONS[id - 1]!;
  const level = player.character.illustrations?.[id] ?? 0;
  return { id, level, type, show, banner, cost: level < HIGHEST ? `${player.zone.content.id('item', '灵羽')}#${(level + 1) * 3}` : '' };
}
const sendIllustrations = (player: Player): void =>
  player.send(
    76001,
    ILLUSTRATIONS.map((_, at) => illustrationOf(player, at + 1)),
  );

export const embryoHandlers: Handlers = {
  /** Collects an illustration, or raises it. */
  76002(player, [id]: [number]) {
    const { cost = '', level = 0 } = ILLUSTRATIONS[id - 1] ? illustrationOf(player, id) : {};
    if (!cost || !pay(player, cost)) return;
    (player.character.illustrations ??= {})[id] = level + 1;
    player.send(76003, illustrationOf(player, id));
  },
  208001: sendEmbryos,
  208003(player, [index]: [number]) {
    for (const { itemId, count } of platformsOf(player)[index]?.reward.splice(0) ?? []) gain(player, itemId, count);
    sendEmbryos(player);
  },
  208004(player, [itemId, index]: [number, number]) {
    const platform = platformsOf(player)[index];
    if (!platform || platform.queue.length >= MOST || !embryo(player, itemId) || !pay(player, `${itemId}#1`)) return;
    if (!platform.queue.length) platform.end = seconds(player) + secondsOf(player, itemId);
    platform.queue.push(itemId);
    sendEmbryos(player);
  },
  /** Takes a waiting embryo back. */
  208005(player, [place, index]: [number, number]) {
    const queue = platformsOf(player)[index]?.queue ?? [];
    if (place < 1 || place >= queue.length) return;
    gain(player, queue.splice(place, 1)[0]!, 1);
    sendEmbryos(player);
  },
};

export const hatchingMoments: Moments = { enters: sendEmbryos, logsIn: sendIllustrations };
