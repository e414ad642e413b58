import { gd } from '../../core/live';
import type { Subject } from '../../core/Subject';
import type { Long } from '../../net/Long';
import type { Entity } from '../../scene/Entity';
import type { MonsterObject } from '../../scene/GameObject';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import { findPlayer } from '../find';

const OWNER_CHANGED = 898;

/** The one whom everybody hunts is glad to be seen: a mark on the ground leads to him. */
const RING = { cells: 2, color: 0xffc850 } as const;

/** On maps with one owner, a ring lies around whoever it is. */
class OwnerRing {
  private id?: Long;

  move(id: Long | undefined): void {
    if (this.id && id && this.id.equals(id)) return;
    findPlayer(this.id)?._entityInfo?.removeEclipse();
    this.id = id;
    findPlayer(id)?._entityInfo?.addEclipse(RING.cells, RING.color);
  }
}

/** The hunt for the undead: whoever holds the reward wears the ring, and beasts bear their bare names. */
export class ARPGZombieHunterMap extends ARPGInstanceBase {
  private readonly ring = new OwnerRing();

  override addMinion(object: MonsterObject | null): Entity | undefined {
    if (object) object.name = object.name.split('（')[0]!;
    return super.addMinion(object);
  }

  updateOwner(): void {
    this.ring.move(gd.arpgInst.zombieHunterInfo?.rewardPlayerId);
  }
}

/** The fall of the crown: the home screen names its owner. */
export class ARPGCrownFallMap extends ARPGInstanceBase {
  updateOwner(): void {
    gd.arpgInst.sendNotif(890);
  }
}

/** The guild fight: whoever holds the effect shows it. */
export class ARPGGangFightingWNFCMap extends ARPGInstanceBase {
  override update(id: number, data?: unknown, sender?: Subject): void {
    super.update(id, data, sender);
    if (id !== OWNER_CHANGED) return;
    const { arpgInst } = gd;
    const before = arpgInst.gangFightingWNFCOwner;
    arpgInst.gangFightingWNFCOwner = data as Long | undefined;
    this.doCheckDuplicateEntityEff(before);
    this.doCheckDuplicateEntityEff(arpgInst.gangFightingWNFCOwner);
  }

  doCheckDuplicateEntityEff(id: Long | undefined): void {
    findPlayer(id)?.checkDuplicateEntityEff();
  }

  override dispose(): void {
    super.dispose();
    Object.assign(gd.arpgInst, { gangFightingWNFCOwner: undefined, gangFightingWNFCPosUIFlag: false });
  }
}
