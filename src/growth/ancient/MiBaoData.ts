import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { MibaoUpgradeRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    miBao: MiBaoData;
  }
}

declare module '../../config/rows' {
  interface MibaoUpgradeRow {
    condition?: Cell;
    typename?: string;
    /** The bosses of the pieces, in their order. */
    monsterId?: Cell;
    /** The appearance that the set brings, and its effect. */
    title?: number;
    effect?: number;
  }
}

interface MibaoSuitRow {
  id: number;
  /** So many active pieces make it count. */
  param: number;
  attribute?: Cell;
  txt?: string;
  txt2?: string;
  /** The most layers, before the zone has told them. */
  times?: number;
  grow?: number;
}

declare module '../../config/cm' {
  interface Cm {
    mibaoSuit: Table<MibaoSuitRow>;
    /** What a layer adds, by how many there are. */
    mibaoAttr: Table<Table<{ level: Cell; attribute: Cell }>>;
  }
}

/** One set: the pieces that are active and its layers. */
export type MiBaoSuit = Omit<In<222001>[number] & object, 'percentage'>;

/** The layers of a set are kept with its second suit. */
export const recordId = (row: MibaoUpgradeRow | undefined): number => splitNum(row?.suitid)[1] ?? 0;

/** Sets of ancient treasures. */
export class MiBaoData extends DataBase {
  override readonly news = ['changed'] as const;

  mibaoDate?: MiBaoSuit[]; // sets with the pieces that are active

  updateDate(list: In<222001>): void {
    this.mibaoDate = present(list);
    this.changed();
  }
  updateSingleDate(suit: In<222002>): void {
    if (!suit) return;
    const suits = this.mibaoDate ?? [];
    const isKnown = suits.some(one => one.suitId === suit.suitId);
    this.mibaoDate = isKnown ? suits.map(one => (one.suitId === suit.suitId ? suit : one)) : [...suits, suit];
    this.changed();
  }
  private changed(): void {
    this.tell('changed');
    gd.angler.checkMiBaoAnger();
  }

  suitOf(row: MibaoUpgradeRow | undefined): MiBaoSuit | undefined {
    return this.mibaoDate?.find(({ suitId }) => suitId === recordId(row));
  }

  /** What so many layers of a suit add. The last row that fits counts; the first one fits always. */
  layerGains(suitId: number, layers: number, times = layers): string {
    const rows = rowsOf(cm.mibaoAttr[cm.mibaoSuit[suitId]?.grow ?? 0]);
    const row = rows.findLast(({ level }) => {
      const [above = 0, most = 0] = splitNum(level);
      return above === 0 || (above < layers && layers <= most);
    });
    return String(row?.attribute ?? '').replace(/#(\d+)/g, (_, value) => `#${Number(value) * times}`);
  }
}
