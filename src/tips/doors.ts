import { Door } from '../core/door';
export const plainBuffTip = new Door(806);
