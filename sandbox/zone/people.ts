import { splitNum, splitText } from '../../src/config/split';
import { Fire, TRAINING } from '../content/features/people';
import { distance } from './Body';
import { pay } from './bag';
import { showLife } from './fight';
import { Monster } from './Monster';
import type { Moments } from './moments';
import type { Player } from './Player';
import { Cleaning } from './rules';
import type { Handlers } from './Session';
import type { World } from './World';

declare module './Character' {
  interface Character {
    /** When the red name was cleaned last, in seconds. */
    cleaned?: number;
  }
}

/** How near one sits to a fire, and what wood on it teaches. */
const CIRCLE = 8;
const EXPERIENCE = 500;

const seconds = ({ zone }: Player): number => Math.floor(zone.now / 1000);
const sendCleaned = (player: Player): void => player.send(28071, player.character.cleaned ?? 0);

function feed(player: Player): void {
  if (!pay(player, `${player.zone.content.id('item', '灯油')}#1`)) return;
  for (const one of player.world.players) if (distance(player, one) <= CIRCLE) one.learn(EXPERIENCE);
}
function warm(player: Player): void {
  player.hp = player.attributes[1]!;
  player.character.mp = player.attributes[36]!;
  showLife(player);
}

/** A monster comes to whoever calls it; the one that was called before goes. */
function call(player: Player, monster: number): void {
  const { world, zone, x, y } = player;
  if (!zone.content.monsters.has(monster)) return;
  for (const one of world.monsters) if (one.monsterId === monster) world.remove(one);
  world.put(new Monster(world, world.number(), { monster, x, y, radius: 2, count: 1 }));
  world.look(player);
}

/** How often a training room teaches, and when it did so last. */
const LESSON = 10_000;
const lessons = new WeakMap<World, number>();
/** Everybody who stands there learns what his level is worth, "level#…#experience|…". */
function teach(world: World, now: number): void {
  const room = 1 + TRAINING.indexOf(world.id);
  if (!room || now - (lessons.get(world) ?? 0) < LESSON) return;
  lessons.set(world, now);
  const { pointXp } = world.content.tables.liangongfang![room] as { pointXp: string };
  const steps = splitText(pointXp, '|').map(step => splitNum(step));
  for (const player of world.players.filter(({ alive }) => alive)) {
    const [, , experience = 0] = steps.findLast(([level = 0]) => level <= player.character.level) ?? [];
    if (experience) player.learn(experience);
  }
}

export const peopleMoments: Moments = { passes: teach };

export const peopleHandlers: Handlers = {
  /** Something that a person was asked for: a deed at a fire, else a monster. */
  352001(player, [id]: [number]) {
    if (id === Fire.wood) feed(player);
    else if (id === Fire.warmth) warm(player);
    else call(player, id);
  },
  28070: sendCleaned,
  28072(player) {
    const now = seconds(player);
    if (now - (player.character.cleaned ?? 0) >= Cleaning.pause) player.character.cleaned = now;
    sendCleaned(player);
  },
};
