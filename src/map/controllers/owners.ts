import { emIns, gd } from '../../core/live';
import type { Long } from '../../net/Long';
import type { Entity } from '../../scene/Entity';
import type { MonsterObject } from '../../scene/GameObject';
import type { Player } from '../../scene/Player';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import { findPlayer } from '../find';

/** The one whom everybody hunts is glad to be seen: a mark on the ground leads to him. */
const RING = { cells: 2, color: 0xffc850 } as const;

/** A map with one owner: a ring lies around whoever it is, also when he comes into view later. */
abstract class OwnerMap extends ARPGInstanceBase {
  private marked: Player | undefined;

  protected abstract isOwner(player: Player): boolean;

  /** The owner may have changed. */
  override updateOwner(): void {
    const owner = Object.values(emIns.getAllPlayer()).find(player => this.isOwner(player));
    if (owner === this.marked) return;
    this.marked?._entityInfo?.removeEclipse();
    this.marked = owner;
    owner?._entityInfo?.addEclipse(RING.cells, RING.color);
  }

  override decorate(player: Player): void {
    if (player === this.marked) this.marked = undefined;
    this.updateOwner();
  }
}

/** The hunt for the undead: whoever holds the reward wears the ring, and beasts bear their bare names. */
export class ARPGZombieHunterMap extends OwnerMap {
  protected isOwner({ realUid }: Player): boolean {
    return gd.arpgInst.zombieHunterInfo?.rewardPlayerId.equals(realUid) ?? false;
  }

  override addMinion(object: MonsterObject | null): Entity | undefined {
    if (object) object.name = object.name.split('（')[0]!;
    return super.addMinion(object);
  }
}

/** The fall of the crown: its owner is known by name. */
export class ARPGCrownFallMap extends OwnerMap {
  protected isOwner({ playerObject }: Player): boolean {
    return gd.arpgInst.crownFallInfo?.name === playerObject.name;
  }
}

/** The guild fight: whoever holds the effect shows it. */
export class ARPGGangFightingWNFCMap extends ARPGInstanceBase {
  override init(): void {
    super.init();
    this.hear(gd.arpgInst, { guildFightOwner: this.changeOwner });
  }

  private changeOwner(owner: Long | undefined): void {
    const { arpgInst } = gd;
    const before = arpgInst.gangFightingWNFCOwner;
    arpgInst.gangFightingWNFCOwner = owner;
    this.doCheckDuplicateEntityEff(before);
    this.doCheckDuplicateEntityEff(arpgInst.gangFightingWNFCOwner);
  }

  doCheckDuplicateEntityEff(id: Long | undefined): void {
    findPlayer(id)?.checkDuplicateEntityEff();
  }

  override dispose(): void {
    super.dispose();
    Object.assign(gd.arpgInst, { gangFightingWNFCOwner: undefined, gangFightingWNFCPosUIFlag: false, guildFightPlace: undefined });
  }
}
