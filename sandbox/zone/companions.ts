import type { Content } from '../content/Content';
import { type Body, distance, facing, stepFrom } from './Body';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

declare module './Character' {
  interface Character {
    /** The group of war pets that goes out with the role. */
    pet?: number;
  }
}

const STEP = 240;
/** How far behind its master it stays, and from where on it runs no more but is simply there. */
const NEAR = 2;
const LOST = 10;

/** A war pet: it runs after its master and is gone with him. */
export class Pet implements Body {
  readonly kind = 'pet';
  dir = 4;
  x: number;
  y: number;
  private nextStep = 0;

  constructor(
    readonly lid: number,
    readonly master: Player,
    public monsterId: number,
  ) {
    [this.x, this.y] = master.world.place.ground.nearestFree(master.x - 1, master.y + 1);
  }

  follow(world: World, now: number): void {
    const { master } = this;
    const far = distance(this, master);
    if (master.world !== world || !master.present || far > LOST) {
      world.remove(this);
      return void (master.present && callPet(master));
    }
    if (far <= NEAR || now < this.nextStep) return;
    this.nextStep = now + STEP;
    const dir = facing(this, master);
    for (const turn of [0, 1, -1, 2, -2]) {
      const [x, y] = stepFrom(this, (dir + turn + 8) % 8);
      if (!world.place.ground.free(x, y)) continue;
      [this.x, this.y, this.dir] = [x, y, (dir + turn + 8) % 8];
      return world.tell(this, 68004, { lid: this.lid, x, y });
    }
  }
}

export const petRecord = ({ lid, master, monsterId, x, y, dir }: Pet) => ({
  lid,
  mid: monsterId,
  masterId: master.lid,
  x,
  y,
  dir,
  hp: 1,
  maxHp: 1,
  name: `${master.character.name}的战宠`,
});

const monsterOf = ({ tables }: Content, group: number): number =>
  (tables.zhanchong as Record<number, Record<number, { monsters: number }>>)[group]?.[1]?.monsters ?? 0;
const petOf = ({ world, lid }: Player): Pet | undefined =>
  [...world.bodies.values()].find(body => body.kind === 'pet' && (body as Pet).master.lid === lid) as Pet | undefined;

/** The pet that is out comes to its master. */
export function callPet(player: Player): void {
  const monsterId = monsterOf(player.zone.content, player.character.pet ?? 0);
  if (monsterId && !petOf(player)) player.world.put(new Pet(player.zone.characters.number(), player, monsterId));
}

export const companionHandlers: Handlers = {
  /** Sends out another pet. */
  103011(player, [group]: [number]) {
    const { character, zone, world } = player;
    if (!character.raised?.pets?.[group]) return;
    character.pet = group;
    player.send(103012, group);
    const pet = petOf(player);
    if (!pet) return callPet(player);
    pet.monsterId = monsterOf(zone.content, group);
    world.tell(pet, 103013, { rid: pet.lid, skin: pet.monsterId, showName: petRecord(pet).name });
  },
};
