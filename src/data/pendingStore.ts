import { DataBase } from './DataBase';

/** An empty store under the class name of one whose feature isn't loaded: it can be observed, and that is all. */
export function pendingStore(className: string): new () => DataBase {
  return { [className]: class extends DataBase {} }[className]!;
}
