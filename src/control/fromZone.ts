import { featured } from '../core/features';
import type { In, MessageId } from '../net/records';
import { ARPGEntityControl } from './ARPGEntityControl';
import { ARPGFightControl } from './ARPGFightControl';
import type { Step } from './defineControl';

/** Tests: lets the controls hear a message of the zone, those of features where these are loaded. */
export function fromZone<Id extends MessageId>(id: Id, record: In<Id>): void {
  const controls = [ARPGEntityControl, ARPGFightControl, ...Object.values(featured('controls'))];
  const hearing = controls.filter(control => control && id in control.routes);
  if (!hearing.length) throw new Error(`no control hears of message ${id}`);
  for (const control of hearing) for (const step of [control!.routes[id] as Step<Id> | Step<Id>[]].flat()) step(record);
}
