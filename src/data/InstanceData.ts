import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    inst: InstanceData;
  }
}

/** Entering maps and instances, and how often items were used there. */
export class InstanceData extends DataBase {
  itemUseMark: Record<number, number> = {};
  operateBool = 0; // 2 keeps the boss prompt away
  sbkScore?: unknown;
  isShield = false;
}
