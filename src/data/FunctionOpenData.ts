import type { Long } from '../net/Long';
import type { In } from '../net/records';
import { DataBase } from './DataBase';

declare module './gd' {
  interface Gd {
    funcopen: FunctionOpenData;
  }
}

/** Values that the server reports for single functions: parallel lists of types and values. */
export class FunctionOpenData extends DataBase {
  typeList: number[] = [];
  valueList: Long[] = []; // value of the type at the same place

  setTypeList({ typeList, valueList }: In<17005>): void {
    this.typeList = typeList;
    this.valueList = valueList;
  }

  /** Changed values, and those of functions that had none. A type may stand there more than once: its first entry with a value counts. */
  changeTypelist({ type, value }: In<17006>): void {
    for (const [at, one] of type.entries()) {
      const known = this.typeList.findIndex((other, place) => other === one && this.valueList[place] !== undefined);
      if (known < 0) {
        this.typeList.push(one);
        this.valueList[this.typeList.length - 1] = value[at]!;
      } else if (value[at] !== undefined) this.valueList[known] = value[at];
    }
  }
}
