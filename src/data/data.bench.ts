import { gd } from '../core/live';
import type { IObserver } from '../core/Subject';
import { DataManager } from './DataManager';
import './index';

/** Stands for an open window that watches a store. */
class Watcher implements IObserver {
  seen = 0;
  update(): void {
    this.seen++;
  }
}

/** Controls stand on the stores, so they are loaded after them. */
const { defineControl } = await import('../control/defineControl');

const record: never[] = [];
const MESSAGE = 114002;
const TimesControl = defineControl('TimesControl', { 114002: list => gd.dropData.updateMsg(list) });

/** The same calls, as one would write them for a single message. */
class HandMade implements IObserver {
  update(id: number, list: never[]): void {
    switch (id) {
      case MESSAGE:
        gd.dropData.updateMsg(list);
        break;
    }
  }
}

function watched(count: number): void {
  DataManager.Instance.init();
  for (let at = 0; at < count; at++) gd.dropData.addObserver(new Watcher());
}

/** From a message's record to the window that watches its store: `run` may take `limit` times as long as `byHand`. */
export function routing(): { run(): void; byHand(): void; limit: number } {
  watched(1);
  const control = new TimesControl();
  const handMade = new HandMade();
  return { run: () => control.update(MESSAGE, record), byHand: () => handMade.update(MESSAGE, record), limit: 1.5 };
}

/** A notification to 30 windows: `run` must not allocate. */
export function notifying(): { run(): void } {
  watched(30);
  return { run: () => gd.dropData.sendNotif('records', record) };
}
