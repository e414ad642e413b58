import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { change } from '../roleSettings';

/** A thing that the pick-up filter knows; its id is the key of the setting. */
export interface PickupRow {
  id: number;
  itemid: number;
  type: number;
  typeName: string;
}

declare module '../../config/cm' {
  interface Cm {
    /** The things of the filter by kind, then by setting. */
    pickup: Table<Table<PickupRow>>;
  }
}

export const rowsOfType = (type: number | undefined): PickupRow[] => Object.values(cm.pickup[type ?? 0] ?? {}) as PickupRow[];

/** Things of which the zone has told nothing are picked up and named. */
export const isPicked = ({ itemid }: PickupRow): boolean => gd.player.checkPinkuUp(itemid);
export const isNamed = ({ itemid }: PickupRow): boolean => gd.player.checkShowDropName(itemid);

/** What was asked for a moment ago, by setting: the zone may not have answered yet. */
const asked = new Map<number, { picked: boolean; named: boolean; until: number }>();
function set(row: PickupRow, wish: { picked?: boolean; named?: boolean }): void {
  const last = asked.get(row.id);
  const now = last && clock.now < last.until ? last : { picked: isPicked(row), named: isNamed(row) };
  const { picked, named } = { ...now, ...wish };
  asked.set(row.id, { picked, named, until: clock.now + 1000 });
  change.switches(row.id, picked, named);
}
export const setPicked = (row: PickupRow, picked: boolean): void => set(row, { picked });
export const setNamed = (row: PickupRow, named: boolean): void => set(row, { named });

/** The two pictures of a check mark. */
export const checkMark = (on: boolean): string => (on ? 'hide_select' : 'hide_unselect');
