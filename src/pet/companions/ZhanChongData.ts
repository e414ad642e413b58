import { immortalPets } from '../../core/doors';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { Minion } from '../../scene/Minion';

declare module '../../data/gd' {
  interface Gd {
    zhanchong: ZhanChongData;
  }
}
const PETS_TAB = 4;

/** War pets: the level of each owned group, and the group that goes out with its master. */
export class ZhanChongData extends DataBase {
  override readonly news = ['pets'] as const;

  battlePets: Record<number, number> = {}; // group -> level
  nowGroup = 0; // the pet that is out

  setZhanChongData({ group, battlePetList }: In<103010>): void {
    const { useZhanChongItem: called } = gd.bag;
    const isOwned = called in this.battlePets;
    this.nowGroup = group;
    for (const pet of present(battlePetList)) this.battlePets[pet.group] = pet.level;
    // A pet whose item was just used shows itself.
    if (called in this.battlePets && !isOwned) immortalPets.open(null, PETS_TAB);
    else gd.bag.useZhanChongItem = 0;
    this.tell('pets');
  }

  changeBattlePet(group: number): void {
    this.nowGroup = group;
    this.tell('pets');
  }

  /** A pet on the map is another one now. */
  mapViewChange({ rid, skin, showName }: In<103013>): void {
    const pet = emIns?.getEntity(rid.toString()) as unknown;
    const row = cm.monster[skin];
    if (pet instanceof Minion && row) pet.become(row, showName);
  }
}
