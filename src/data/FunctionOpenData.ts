import type { Long } from '../net/Long';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    funcopen: FunctionOpenData;
  }
}

/** Values that the server reports for single functions: parallel lists of types and values. */
export class FunctionOpenData extends DataBase {
  typeList: number[] = [];
  valueList: Long[] = [];
}
