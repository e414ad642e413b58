import { TIERS } from '../content/items';
import { stepFrom } from './Body';
import { newCharacter, randomName } from './login';
import { dressUp } from './looks';
import { Player } from './Player';
import { attributesOf } from './rules';
import type { World } from './World';
import type { Zone } from './Zone';

const WEAPONS = ['阔刀', '月杖', '长剑'];
const CLOTHES = ['战甲', '法袍', '道衣'];
/** Kinds of appearances that every few of them wear: titles, wings, mounts. */
const LOOKS = [[3], [21], [], [13], [3, 21], []];
const PACE = 480;

/** People without a browser who stroll about, to see a map as full as it can get. */
export class Crowd {
  private readonly people: { player: Player; next: number }[] = [];

  constructor(private readonly zone: Zone) {}

  /** Lets so many come to a map, around a cell. */
  come(world: World, count: number, x: number, y: number): void {
    const { zone } = this;
    for (let i = 0; i < count; i++) {
      const career = (i % 3) + 1;
      const [prefix, , level] = TIERS[Math.floor(Math.random() * TIERS.length)];
      const character = newCharacter(zone, '', randomName(zone), (i % 2) + 1, career);
      character.level = level;
      const piece = (name: string) => ({ lid: zone.characters.number(), itemId: zone.content.id('item', prefix + name), count: 1 });
      character.worn = { 1: piece(WEAPONS[career - 1]), 5: piece(CLOTHES[career - 1]) };
      character.hp = attributesOf(zone.content, character)[1];
      const spread = () => Math.round((Math.random() * 2 - 1) * Math.min(14, 3 + Math.sqrt(count)));
      [character.x, character.y] = world.place.ground.nearestFree(x + spread(), y + spread());
      const player = new Player(zone, character, world);
      dressUp(player, ...(LOOKS[i % LOOKS.length] ?? []));
      player.present = true;
      this.people.push({ player: world.put(player), next: 0 });
    }
  }

  leave(): void {
    for (const { player } of this.people.splice(0)) player.world.remove(player);
  }

  tick(now: number): void {
    for (const one of this.people) {
      const { player } = one;
      if (now < one.next || !player.alive) continue;
      one.next = now + PACE + (Math.random() < 0.3 ? Math.random() * 4000 : 0);
      if (Math.random() < 0.3) player.dir = Math.floor(Math.random() * 8);
      const [x, y] = stepFrom(player, player.dir);
      if (!player.world.place.ground.free(x, y)) {
        player.dir = (player.dir + 3) % 8;
        continue;
      }
      [player.x, player.y] = [x, y];
      player.world.tell(player, 68004, { lid: player.lid, x, y });
    }
  }
}
