import { Door } from '../core/door';

export const newImmortal = new Door<[data: number]>(490);

export const artefacts = new Door(3006);
