import { present } from '../../core/present';
import { js_gameVars } from '../../core/settings';
import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    kuafu: KuafuData;
  }
}

/** The cross zone this server takes part in. */
export class KuafuData extends DataBase {
  override readonly news = ['loginState', 'zone'] as const;

  iskuafu = false; // the land between zones is open
  kuafuNum = 0; // zones that share it
  isMidKuafu = false; // this zone shares a land with one other
  MidSerList: number[] = []; // zones that share it, the own one first
  bossList: { sid: number }[] = []; // zones that take part
  loginState = false; // the player logs in at the far side of a battle between zones

  setListData(list: In<84002>): void {
    this.bossList = present(list);
  }
  /** The servers of the group, the own one first. */
  setMidListData(list: In<84007>): void {
    const own = Number(js_gameVars.serverid);
    this.MidSerList = [...list.filter(id => id === own), ...list.filter(id => id !== own)];
  }

  setZone({ state, crossCount, twoState }: In<84006>): void {
    this.iskuafu = state === 1;
    this.kuafuNum = crossCount;
    this.isMidKuafu = twoState === 1;
    this.tell('zone');
  }
}
