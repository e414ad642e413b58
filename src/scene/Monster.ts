import { Capability } from '../core/Capability';
import { AnimalEntity } from './AnimalEntity';
import { AnimationType, DirectionType } from './AnimationType';
import type { MonsterObject } from './GameObject';

/** A monster, something that can be gathered, or a cart. */
export class Monster extends AnimalEntity {
  monsterObject!: MonsterObject;
  private lastLeft = false;

  override createComponents(object: MonsterObject): void {
    this.monsterObject = object;
    super.createComponents(object);
  }

  get nextRecoverHpTime(): number {
    return this.monsterObject.nextRecoverHpTime;
  }
  set nextRecoverHpTime(time: number) {
    this.monsterObject.nextRecoverHpTime = time;
  }

  /** Monsters are drawn from four sides on phones; which of two sides is taken depends on where they looked before. */
  protected override getRealDir(facing: number): number {
    if (!Capability.player_dir_limit || this.monsterObject.playerModel) return facing;
    if (facing !== 0 && facing !== 4) this.lastLeft = facing > 4;
    return DirectionType[this.lastLeft ? 'EIGHT_FROM_FOUR_DIRS_LEFT' : 'EIGHT_FROM_FOUR_DIRS_RIGHT'][facing] ?? facing;
  }

  override initEquipments(): void {
    const { playerModel, config, petModel } = this.monsterObject;
    if (playerModel) return super.initEquipments();
    this.animal?.setModel(AnimationType.Monster, petModel || Number(config.model) || config.id);
    const size = (config.modelSize ?? 100) / 100;
    if (this.animal) this.animal.scale = size;
    if (this.shadow) this.shadow.scale = size;
  }
}

/** A pet or a summoned beast: it walks behind its owner and takes no cell. */
export class Minion extends Monster {}
