import { Subject } from '../core/Subject';

/** Base of the data stores: windows observe a store and hear what it notifies. */
export class DataBase extends Subject {}
