import { arpgControl, gd } from '../core/live';
import { present } from '../core/present';
import type { IObserver } from '../core/Subject';
import type { MapInstance } from '../core/world';
import type { In } from '../net/records';
import type { ARPGEntityControl } from './ARPGEntityControl';
import { queuedFight } from './ARPGEntityControl';
import { type Routes, Steps } from './defineControl';

/** Buffs of the buff bar, and what they change. */
const atOnce: Routes = {
  70004: (list: In<70004>) => {
    for (const buff of present(list)) gd.arpgInst.addShowBuff(buff);
  },
  70005: r => gd.arpgInst.addShowBuff(r),
  70006: r => gd.arpgInst.removeShowBuff(r),
  69018: r => gd.player.changeBuffAtt(r),
  69019: r => gd.player.changeBuffAttShow(r),
};
const steps = new Steps(atOnce);

/** Brings the fight's messages to the map, through the queue of the scene. */
export class ARPGFightControl implements IObserver {
  static readonly routes: Routes = { ...queuedFight, ...atOnce };

  /** The same map as the scene's. */
  get curInstance(): MapInstance | null {
    return arpgControl.curInstance;
  }
  set curInstance(map: MapInstance | null) {
    arpgControl.curInstance = map;
  }

  update(id: number, record?: unknown): void {
    if (this.curInstance && id in queuedFight) (arpgControl as ARPGEntityControl).queue(id, record);
    else steps.run(id, record);
  }
}
