import { Brief, Door } from '../core/door';
export const quickSlots = new Door(206);
export const dragonNotice = new Brief<[]>(222);
export const nearTargets = new Door(228);
export const joystick = new Door(231);
export const buttonBox = new Door(570);
export const taskDialog = new Door(800);
export const greatWorldWays = new Door(3026);
export const giftsBox = new Door(3060);
