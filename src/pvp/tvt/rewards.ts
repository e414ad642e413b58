import type { Table } from '../../config/cm';

declare module '../../config/cm' {
  interface Cm {
    /** What so many matches pay. */
    newpvpladdernumberreward: Table<{ id: number; num: number; item: string }>;
    /** What the places of a round pay, in odd and in even months. */
    newpvpladderrankreward: Table<Table<{ item: string; item1: string }>>;
  }
}
