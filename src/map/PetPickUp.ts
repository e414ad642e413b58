import { Item } from '../config/item';
import { petPurchase } from '../core/doors';
import { emIns, gd } from '../core/live';
import { clock } from '../engine/clock';
import { MapModel } from '../net/modules/MapModel';
import { DateUtil } from '../util/DateUtil';

/** Something that is done every second while it is needed. */
class EverySecond {
  private task = 0;

  constructor(private readonly run: () => void) {}

  get runs(): boolean {
    return this.task !== 0;
  }
  start(): void {
    if (!this.runs) this.task = clock.every(1000, this.run);
  }
  stop(): void {
    clock.cancel(this.task);
    this.task = 0;
  }
}

/** The pet brings the player's drops to the bag as long as it is hired; after that it can be hired again for a while. */
export class PetPickUp {
  private readonly gathering = new EverySecond(() => this.checkPetAttract());
  private readonly waiting = new EverySecond(() => {
    if (!gd.player.autoPet2()) this.checkPetAttractDelayTime();
  });

  /** The time of the pet has changed. */
  checkPetAttractTime(): void {
    const { player } = gd;
    if (player.autoPet()) this.gathering.start();
    else {
      if (this.gathering.runs) {
        petPurchase.open();
        this.gathering.stop();
        player.petOverTime2 = player.petOverTime;
      }
      this.checkPetAttractDelayTime();
    }
    player.petChanged();
  }

  private checkPetAttractDelayTime(): void {
    const { player } = gd;
    if (player.autoPet2()) this.waiting.start();
    else if (this.waiting.runs) {
      this.waiting.stop();
      player.petOverTime2 = 0;
    }
    player.petChanged();
  }

  private checkPetAttract(): void {
    const { player, bag } = gd;
    if (!player.autoPet()) return this.checkPetAttractTime();
    const now = DateUtil.serverNow() / 1000;
    const own = Object.values(emIns.getAllDrop()).filter(({ dropObject: { dropdata, ownerId, dropTime } }) => {
      return player.checkPinkuUp(Number(dropdata[Item.id])) && ownerId.equals(player.uid) && dropTime < now;
    });
    const fitting = own.slice(0, bag.emptyItemGridCount).map(drop => drop.realUid);
    if (fitting.length > 0) MapModel.ins().send69(fitting);
    player.petChanged();
  }

  dispose(): void {
    this.gathering.stop();
    this.waiting.stop();
  }
}
