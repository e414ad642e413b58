/** Flags kept in the bits of one number. */
export const BooleanArray = {
  /** The number with the bit at `index` set or cleared. */
  setValue(index: number, bits: number, flag: boolean): number {
    return flag ? bits | (1 << index) : bits & ~(1 << index);
  },
};
