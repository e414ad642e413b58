import { type Cell, rowsOf } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd, ncm, platform } from '../../core/live';
import { Vars } from '../../core/settings';
import { PlatformModel } from '../../net/modules/PlatformModel';
import { DateUtil } from '../../util/DateUtil';

declare module '../../config/cm' {
  interface Cm {
    /** What is earned by sharing and inviting: by kind, then by goal. */
    yaoQing: Table<Table<InvitationRow>>;
  }
}

export interface InvitationRow {
  id: number;
  /** Platforms and channels that have the goal. */
  oper?: Cell;
  channel?: Cell;
  order?: number;
  reward: string | number;
  txt?: string;
  limit?: number;
  param?: Cell;
  /** Shown only once it was claimed. */
  qianzhi?: number;
}

/** How far a goal is: 0 not reached, 1 to be claimed, 2 claimed. */
export interface InvitationGoal {
  yaoQingId: number;
  isReceivePrize?: number;
  curnum?: number;
}

/** Kinds of rewards from 1. */
export const KINDS = ['', '邀请豪礼', '等级奖励', '胜友如云', '每日分享', '周周分享', '分享豪礼', '邀请专礼', '高朋满座', '好友分享'];
export const DAILY_SHARE = 4;
/** Kinds whose goals are reached by sharing, once in half an hour. */
const SHARES = [DAILY_SHARE, 6, 9];
const PAUSE = 1800;

const names = (list: Cell, id: unknown): boolean => !list || String(list).includes(String(id));
export const isOffered = ({ oper, channel }: InvitationRow): boolean => names(oper, Vars.platform) && names(channel, Vars.$channel);

/** The kinds that this platform has, in the order of their tabs. */
export function offeredKinds(): number[] {
  const kinds = Object.keys(cm.yaoQing).map(Number);
  const first = (kind: number) => rowsOf(cm.yaoQing[kind]).find(row => (row.oper || row.channel) && isOffered(row));
  return kinds
    .flatMap(kind => {
      const row = first(kind);
      return row ? [{ kind, order: row.order ?? 0 }] : [];
    })
    .sort((one, other) => one.order - other.order)
    .map(({ kind }) => kind);
}

export const goalOf = (kind: number, id: number): InvitationGoal | undefined => gd.player.invitationData[kind]?.[id];
export const targetOf = ({ limit = 0, param }: InvitationRow): number => (limit > 1 ? limit : (splitNum(param)[0] ?? 1));

/** Seconds until the game can be shared again for a kind. */
export function shareWait(kind: number): number {
  const last = gd.player.lastWxShareDic[kind];
  return last ? Math.max(0, DateUtil.leftServerTime(last + PAUSE)) : 0;
}

/** Claims a goal that was reached; else shares the game, which the host confirms. */
export function claimOrShare(kind: number, id: number): void {
  const state = goalOf(kind, id)?.isReceivePrize ?? 0;
  if (state === 1) return PlatformModel.ins().send36(kind, id);
  if (state !== 0) return;
  if (SHARES.includes(kind) && shareWait(kind) > 0) return ncm.err('每三十分钟只能分享一次');
  platform.wxShareCallBack(() => PlatformModel.ins().send38(kind, gd.player.uid, 1));
  platform.invitationShare(kind);
}
