import { Door } from '../core/door';

export const spiritEquipment = new Door<[nothing?: null, tab?: number]>(596);
export const spiritForms = new Door<[nothing?: null, tab?: number]>(3005);
export const soulPets = new Door(587);
