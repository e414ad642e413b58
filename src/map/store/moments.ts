import { emIns } from '../../core/live';
import type { Entity } from '../../scene/Entity';
import { ownInstance } from '../../ui/HudPage';
import type { ArpgInstanceData } from '../ArpgInstanceData';

/** What the bar of something that takes its time shows. */
export interface Progress {
  totalTime: number;
  limitTime: number;
  typeStr: string;
  digType: number;
  callback?: () => void;
}
/** What maps with a boss of their own say of it. */
export type BossSign = 'view' | 'bossView' | 'bossCame' | 'bossGone' | 'dragonCame' | 'dragonGone';

/** What happens to the own character and around it, as map and scene see it: the home screen and windows answer. */
export const moments = {
  /** The player stands on another map. */
  onMap(this: ArpgInstanceData): void {
    this.tell('map');
  },
  entered(this: ArpgInstanceData): void {
    this.tell('entered');
  },
  /** The zone has told about the instance of a map on which the player stands already. */
  begun(this: ArpgInstanceData): void {
    if (ownInstance()) this.tell('begun');
  },
  lifeChanged(this: ArpgInstanceData): void {
    this.tell('life');
  },
  manaChanged(this: ArpgInstanceData): void {
    this.tell('mana');
  },
  /** Others stand around the character than before. */
  viewChanged(this: ArpgInstanceData): void {
    this.tell('view');
  },

  /** The player has chosen a fighter, or nobody any more. */
  choose(this: ArpgInstanceData, fighter?: Entity): void {
    if (fighter) this.tell('target', fighter);
    else this.tell('targetGone');
  },
  setMount(this: ArpgInstanceData, horseType: number, horseState: number): void {
    Object.assign(this, { horseType, horseState });
    this.tell('mount');
  },

  buffCame(this: ArpgInstanceData, entity: Entity, id: number): void {
    this.tell('buff', { entity, id });
  },
  buffWent(this: ArpgInstanceData, entity: Entity, id: number): void {
    this.tell('buffGone', { entity, id });
  },
  /** A buff that only the home screen shows. */
  buffShown(this: ArpgInstanceData, entity: Entity, id: number): void {
    this.tell('shownBuff', { entity, id });
  },

  /** A bar shows how far the character has come with something. */
  beginProgress(this: ArpgInstanceData, progress: Progress): void {
    this.tell('begin', progress);
  },
  stopProgress(this: ArpgInstanceData): void {
    this.tell('stopped');
  },
  gathered(this: ArpgInstanceData): void {
    // The zone may tell the end once more.
    if (this.miningTargetUid) this.harvested = emIns.getEntity(this.miningTargetUid.toString());
    this.stopMinig();
    this.tell('ended');
  },
  chestDug(this: ArpgInstanceData): void {
    this.tell('chestEnd');
  },

  /** The character stands in a warm spring, or has left it. */
  nearSpring(this: ArpgInstanceData, point?: string): void {
    if (point) this.tell('springNear', point);
    else this.tell('noSpring');
  },
  bossSign(this: ArpgInstanceData, sign: BossSign, boss?: object): void {
    this.tell(sign, boss);
  },
  cartCame(this: ArpgInstanceData): void {
    this.tell('monsterCame');
  },
  /** Preparations are over. */
  fightBegins(this: ArpgInstanceData): void {
    this.tell('fightBegins');
  },
  /** A page takes the place of the tasks beside the map, or gives it back. */
  replaceTasks(this: ArpgInstanceData, on: boolean): void {
    this.tell(on ? 'comes' : 'goes');
  },
  leaveBattlefield(this: ArpgInstanceData): void {
    this.tell('leftMap');
  },
};
