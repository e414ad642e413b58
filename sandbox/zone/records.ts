import { campOf } from './arenas';
import { Camp } from './Body';
import { groupIdOf } from './groups';
import { guildRecord } from './guild';
import { lookList, mountRecord } from './looks';
import type { Monster } from './Monster';
import { outfitFor } from './outfits';
import type { Player } from './Player';
import { stageOf } from './roads';
import type { Drop, Npc } from './World';

/** What a client hears of the bodies on its map. Fields that are left out stay neutral on the wire. */

export const roleRecord = (player: Player) => ({
  ...guildRecord(player),
  lid: player.lid,
  rid: player.lid,
  name: player.character.name,
  level: player.character.level,
  career: player.character.career,
  sex: player.character.sex,
  x: player.x,
  y: player.y,
  dir: player.dir,
  hp: player.hp,
  maxHp: player.attributes[1],
  mp: player.character.mp,
  maxMp: player.attributes[36],
  group: player.world.hasSides ? Camp.own : campOf(player),
  allianceGroup: player.world.hasSides ? Camp.own : 0,
  groupId: groupIdOf(player),
  shenBaoLevel: player.character.swordSoul,
  feishengid: stageOf(player),
  junxianid: player.character.reputation?.rank,
  performerEquipBean: player.look,
  fashionList: lookList(player.character),
  ...mountRecord(player.character),
});

export const monsterRecord = (monster: Monster) => ({
  lid: monster.lid,
  mid: monster.monsterId,
  name: monster.name,
  level: monster.facts.level,
  x: monster.x,
  y: monster.y,
  dir: monster.dir,
  hp: monster.hp,
  maxHp: monster.facts.hp,
});

/** A player whom the zone plays. */
export function figureRecord({ lid, world, facts: { level, hp: maxHp }, figure, x, y, dir, hp }: Monster) {
  const { camp, ...person } = figure!;
  const worn = Object.entries(outfitFor(world.content, level, person.career));
  return {
    ...person,
    lid,
    rid: lid,
    level,
    x,
    y,
    dir,
    hp,
    maxHp,
    group: camp,
    allianceGroup: camp,
    performerEquipBean: worn.map(([slot, itemId]) => ({ equipIndex: Number(slot), itemId })),
  };
}

export const npcRecord = ({ lid, npcId, x, y, dir }: Npc) => ({ lid, nid: npcId, mapNpcId: npcId, x, y, dir });

export const dropRecord = ({ lid, itemId, count, owner, fell, x, y }: Drop, guard: number) => ({
  lid,
  itemId,
  count,
  dropTime: Math.floor(fell / 1000),
  ownerProtectedTime: guard,
  ownerId: owner,
  x,
  y,
});
