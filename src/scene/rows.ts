import type { Cell, Table } from '../config/cm';

declare module '../config/rows' {
  interface MonsterRow {
    isBoss?: number;
    /** Which summon slot of its master a summoned beast fills. */
    zhaohuanType?: number;
    numberHide?: number;
    /** Drawn size in percent. */
    modelSize?: number;
  }
  interface MapRow {
    /** Mode in which the own character starts: see `setsetAutoFight`. */
    automatic?: number;
    playerAI?: Cell;
    team?: number;
    clickPb?: number;
  }
}

declare module '../config/cm' {
  interface Cm {
    npc: Table<NpcRow>;
    feisheng: Table<object>;
  }
}

export interface NpcRow {
  id: number;
  name: string;
  /** Names and models of review builds and mini-game hosts. */
  name1?: string;
  model?: Cell;
  model1?: Cell;
  model2?: Cell;
  /** Which dialog the NPC opens: a kind, or a window type. Ours. */
  dialog?: number;
  kind?: number;
}
