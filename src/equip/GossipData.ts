import { DataBase } from '../data/DataBase';
import type { RoleSetting } from '../data/player/settings';
import type { Long } from '../net/Long';

declare module '../data/gd' {
  interface Gd {
    gossip: GossipData;
  }
}

/** One of the eight positions. */
export interface BaguaPosition {
  subtype: number;
  isLock: boolean;
  lid: Long;
  itemId: number;
  intensifySize: number;
}

/** A piece in the piece bag. */
export interface BaguaPiece {
  gridIndex: number;
  lid: Long;
  itemId: number;
  intensifySize: number;
}

/** The eight-trigram pieces: worn ones, their bag and what is resolved by itself. */
export class GossipData extends DataBase {
  baguaInfo: BaguaPosition[] = [];
  wearDic: Record<number, BaguaPosition> = {};
  itemList: BaguaPiece[] = [];
  bagDic: Record<string, BaguaPiece> = {};
  emptyItemGridCount = 0;
  maxItemGridCount = 0;
  setlist: Record<number, boolean> = {}; // role setting 3007 to 3011 -> on
  recycleListArr: Record<string, object> = {};

  /** Takes over one of the settings of what is resolved by itself. */
  setFenJieInfo(setting: RoleSetting): void {
    this.setlist[setting.key] = setting.state;
  }
}
