import { cm, gd } from '../../core/live';
import { change, onItsWay } from '../roleSettings';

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

export const setPicked = (row: PickupRow, on: boolean): void => change.switches(row.id, on, onItsWay(row.id).state1 ?? isNamed(row));
export const setNamed = (row: PickupRow, on: boolean): void => change.switches(row.id, onItsWay(row.id).state ?? isPicked(row), on);

/** The two pictures of a check mark. */
export const checkMark = (on: boolean): string => (on ? 'hide_select' : 'hide_unselect');
