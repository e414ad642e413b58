import { Door } from '../core/door';

export const artefacts = new Door(3006);
