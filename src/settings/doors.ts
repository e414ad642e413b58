import { Door } from '../core/door';

export const pickupTips = new Door<[kind: number | undefined]>(605);
export const platformKey = new Door(725);
