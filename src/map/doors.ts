import { Door } from '../core/door';
export const instanceKeeper = new Door(621);
export const gemBench = new Door(668);
export const npcFunction = new Door(861);
export const campFire = new Door(7870);
