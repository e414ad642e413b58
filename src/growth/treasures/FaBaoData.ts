import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';
import { suitText } from './suitText';

declare module '../../data/gd' {
  interface Gd {
    fabao: FaBaoData;
  }
}

/** Magic treasures by type; every treasure is there once the zone has told of some. */
export class FaBaoData extends DataBase {
  override readonly news = ['treasures'] as const;

  fabaoData: Record<number, { type: number; exp: number; lv: number }> = {}; // by type

  updateFabaoData(list: In<57004>): void {
    const types = rowsOf(cm.faBao_new).flatMap(group => Object.keys(group).map(Number));
    const none = types.map(type => ({ type, exp: 0, lv: 0 }));
    this.fabaoData = Object.fromEntries([...none, ...present(list)].map(treasure => [treasure.type, treasure]));
    gd.angler.updateFaBaoHint();
    this.tell('treasures');
  }

  /** What the treasures of a group give together. */
  suitText(group: number): string {
    return suitText(group);
  }
}
