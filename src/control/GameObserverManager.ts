import { featured } from '../core/features';
import { goLive } from '../core/live';
import type { IObserver } from '../core/Subject';
import { modulesOf } from '../net/models';
import { ARPGEntityControl } from './ARPGEntityControl';
import { ARPGFightControl } from './ARPGFightControl';
import type { Routes } from './defineControl';
import { namedRows } from './namedRows';

/** Creates the controls and lets them observe the protocol modules whose messages they name. */
export class GameObserverManager {
  private static one?: GameObserverManager;

  /** Created after the data stores and before the first connection. */
  static get Instance(): GameObserverManager {
    return (GameObserverManager.one ??= new GameObserverManager());
  }

  readonly arpgControl = new ARPGEntityControl();
  readonly arpgFightControl = new ARPGFightControl();

  private constructor() {
    goLive({ arpgControl: this.arpgControl });
    this.subscribe(this.arpgControl, ARPGEntityControl.routes);
    this.subscribe(this.arpgFightControl, ARPGFightControl.routes);
    for (const Control of Object.values(featured('controls'))) if (Control) this.subscribe(new Control(), Control.routes);
  }

  private subscribe(control: IObserver, routes: Routes): void {
    const numbers = new Set(Object.keys(routes).map(id => Math.floor(Number(id) / 1000)));
    for (const Module of [...numbers].flatMap(modulesOf)) {
      Module.ins().addObserver(namedRows);
      Module.ins().addObserver(control);
    }
  }
}
