import { Door } from '../core/door';

export const pickupTips = new Door<[data: undefined | number]>(605);
export const platformKey = new Door(725);
