import { type Cell, rowsOf } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import { DataBase } from '../../data/DataBase';
import type { SupervipRow } from '../../data/player/level';
import type { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import type { Long } from '../../net/Long';
import { PlatformgiftModel } from '../../net/modules/PlatformgiftModel';
import type { In } from '../../net/records';
import { RANKED_PAGES, rankOf, TencentTingPage } from './pages';

declare module '../../data/gd' {
  interface Gd {
    operData: OperData;
  }
}

declare module '../../data/player/level' {
  interface SupervipRow {
    /** Pages of the hall by the kind with which it opens; the third list, that of the big players, and pictures with their links. */
    icon3?: Cell;
    icon4?: Cell;
    icon5?: Cell;
    /** Pages of the platform, and of its membership. */
    link?: string;
    vipLink?: string;
    weChat2?: Cell;
    /** Picture and text of the page with a code, and its items. */
    weChat3?: string;
    weChatReward?: string;
  }
}

export interface PlatformGift {
  id: number;
  /** The page it stands on. */
  group: number;
  name: string;
  channel?: Cell;
  /** Only for who plays in the platform's own client. */
  register?: number;
  goal?: number;
  type?: number;
  level?: number;
  levels?: Cell;
  extraLvs?: Cell;
  reward?: string;
}

/** A gift as the zone keeps it: 0 not earned, 1 to be taken, 2 taken. */
type Gift = In<139003>;

/** Gifts that are taken on pages of the platform. */
export const LINK_PRIVILEGES = ['充值加赠', '游劵赠送', '高阶玩咖', '生日专属', '专属服务', '充值共享'];
const { lz_tqzl, crazy_libao, dt_zxlb, tq_viplb, tq_vipmrlb, title_buff, ts_vip_mrvip, vip_boxs, vip_titles, qiandao, zhapian } =
  TencentTingPage;
const BY_LEVEL: readonly number[] = [tq_viplb, tq_vipmrlb, title_buff, ts_vip_mrvip, vip_boxs, vip_titles];

/** Groups that never have gifts here, and one whose gifts are for the platform's client. */
const CLOSED_GROUPS = [26, 27];
const CLIENT_GROUP = 32;
const SKIN_GIFT = { channel: 24, id: 350 };
/** Kinds of clients that are the platform's own; one channel has a number of its own. */
const BOXES = [2, 3, 12];
const BOX_OF_141 = [3];
const ONLINE_CLIENTS = [2, 3];
/** The channel that wants a pause between two claims. */
const SLOW_CHANNEL = 111;
const CLAIM_PAUSE = 1000;
/** On these the zone alone decides about gifts of members. */
const BY_STATE = [SLOW_CHANNEL, 6];

const channel = (): number => Number(Vars.$channel);
const isForChannel = (row: PlatformGift): boolean => splitNum(row.channel || 0).includes(channel());

/** What the platform through which the player came has granted: gifts, memberships and their levels. */
export class OperData extends DataBase {
  override readonly news = ['gifts', 'privilege', 'level', 'times', 'buff', 'result'] as const;

  operRewardInfo: Record<number, Gift[]> = {}; // by page
  /** Seconds online that gifts still wait for, as they were when the zone told them. */
  operOnlineTime: Record<number, Long> = {};
  private timesCame = 0; // moment of `clock.now` at which the times left came
  operLv = 0; // membership at the platform
  operVipExtra = 0; // second membership, 超玩会员
  operNormalLv = 0;
  wankaLv = 0; // rank as a big player, a code that `rankOf` puts in order
  wankaExp = 0; // points as a big player
  crazyState = 0; // 1 while the crazy gift can be taken
  blueInfo?: In<139004>; // membership of the blue diamond
  operBuffId = 0; // row of `buffOper`, 0 none
  skinRewardState = 0; // 1 once the gift for a look was taken
  timer = 0; // the share that is about to be reported
  timer2 = 0; // the gift that is about to be claimed

  /** Gifts without a row belong to no page. */
  getOperRewardInfo(list: In<139001>): void {
    const groups: Record<number, Gift[]> = {};
    for (const gift of present(list)) {
      const row = cm.tencentReward?.[gift.giftId];
      if (row) (groups[row.group] ??= []).push(gift);
    }
    Object.assign(this.operRewardInfo, groups);
    this.tell('gifts');
  }
  changeOperRewardInfo(gift: Gift): void {
    const gifts = this.operRewardInfo[cm.tencentReward?.[gift.giftId]?.group ?? 0];
    const at = gifts?.findIndex(({ giftId }) => giftId === gift.giftId) ?? -1;
    if (at >= 0) gifts![at] = gift;
    this.tell('gifts', gift);
  }
  getOperLv(record: In<139004>): void {
    this.blueInfo = record;
    this.tell('level', record);
  }
  getOperOnlineTime(list: In<139006>): void {
    for (const { configId, getTime } of present(list)) this.operOnlineTime[configId] = getTime;
    this.timesCame = clock.now;
    this.tell('times', list);
  }
  getOperBuff(id: In<139008>): void {
    this.operBuffId = id;
    this.tell('buff');
  }
  getCrazyReward(state: In<139014>): void {
    this.crazyState = state;
    this.tell('result');
  }

  /** What the channel offers. */
  getSuperVipCfg(): SupervipRow | undefined {
    return gd.activity.getSuperDataByQuDao(channel());
  }
  /** The gifts of a page that this channel has. */
  giftsOf(page: number): PlatformGift[] {
    return rowsOf(cm.tencentReward ?? {}).filter(row => row.group === page && isForChannel(row));
  }

  /** Seconds until a gift for time online can be taken; none for others. */
  onlineLeft(giftId: number): number | undefined {
    const time = this.operOnlineTime[giftId];
    return time && Math.max(0, Math.ceil(time.toNumber() - (clock.now - this.timesCame) / 1000));
  }

  /** The game runs in the platform's own client. */
  checkIsHeZi(): boolean {
    return (channel() === 141 ? BOX_OF_141 : BOXES).includes(Vars.client);
  }
  checkHasGetSkinReward(): boolean {
    return this.skinRewardState === 1;
  }
  /** The gift for a look of the platform is for who plays in its client, once. */
  checkCanGetSkinReward(): boolean {
    return this.checkIsHeZi() && !this.checkHasGetSkinReward();
  }

  getRewardState(group: number, giftId: number): number {
    const row = cm.tencentReward?.[giftId];
    if (!row || (row.register && !this.checkIsHeZi()) || CLOSED_GROUPS.includes(group)) return 0;
    if (channel() === SKIN_GIFT.channel && giftId === SKIN_GIFT.id) return Number(this.checkCanGetSkinReward());
    const gift = this.operRewardInfo[group]?.find(one => one.giftId === giftId);
    if (!gift || (group === CLIENT_GROUP && !this.checkIsHeZi())) return 0;
    const needed = group in RANKED_PAGES ? Number(cm.goals[row.goal ?? 0]?.param ?? 0) : 0;
    return rankOf(this.wankaLv) < needed ? 0 : gift.status;
  }

  /** Whether something on a page can be taken. */
  checkHintByGroup(page: number): boolean {
    if (page === lz_tqzl) return false;
    if (page === crazy_libao) return this.crazyState === 1;
    if (page === dt_zxlb) return ONLINE_CLIENTS.includes(Vars.client) && this.checkOperOnlineHint();
    if (BY_LEVEL.includes(page)) return this.checkOperVipHint(page);
    if (page === qiandao) return Number(gd.angler.fuli_qiandao) === 1;
    if (page === zhapian) return gd.player.isLingQuZhaPian;
    return this.hasGift(page);
  }
  checkOperOnlineHint(): boolean {
    return this.hasGift(dt_zxlb);
  }
  private hasGift(page: number): boolean {
    return (this.operRewardInfo[page] ?? []).some(({ giftId }) => {
      const row = cm.tencentReward?.[giftId];
      return !!row && isForChannel(row) && !LINK_PRIVILEGES.includes(row.name) && this.getRewardState(page, giftId) === 1;
    });
  }

  /** The first gift of a page for members that wasn't taken decides: the player's level has to be enough for it. */
  checkOperVipHint(page: number, type?: number): boolean {
    const rows = this.giftsOf(page).filter(row => type === undefined || row.type === type);
    const row = rows.find(({ group, id }) => this.getRewardState(group, id) !== 2);
    if (!row) return false;
    if (BY_STATE.includes(channel())) return this.getRewardState(row.group, row.id) === 1;
    const level = row.extraLvs ? this.operVipExtra : Number(Vars.otherneedmsg);
    if (page === title_buff) return level >= 1;
    const [least, most = least] = splitNum(row.extraLvs || row.levels || '');
    return least === undefined ? level >= (row.level ?? 0) : level >= least && level <= most!;
  }

  /** Whether the hall has something, by the kind with which it opens; 3 are the big players. */
  checkOperHint(kind: number): boolean {
    return this.pagesOf(kind).some(page => this.checkHintByGroup(page));
  }
  pagesOf(kind: number): number[] {
    const { icon1, icon2, icon3, icon4 } = this.getSuperVipCfg() ?? {};
    return splitText([icon1, icon2, icon3, icon4][kind], '&').flatMap(group => splitNum(group));
  }

  /** Nothing is left to be taken. */
  checkHideActBtn(_kind: number): boolean {
    const gifts = Object.values(this.operRewardInfo).flat();
    return gifts.length > 0 && gifts.every(({ status }) => status === 2);
  }

  /** The buttons for the platform's members: to become one, or to stay one; and to pay for a year. */
  setBlueBtnSkin(join: Button, year: Button): void {
    join.label = this.blueInfo?.isMember ? '续费蓝钻' : '开通蓝钻';
    year.label = this.blueInfo?.yearPay ? '续费年费' : '开通年费';
  }

  /** Claims a gift after the pause: of several only the last goes out. */
  sendLQ360RewardMsg(giftId: number): void {
    if (this.timer2) {
      clock.cancel(this.timer2);
      ncm.err('操作频繁！！！');
    }
    this.timer2 = clock.after(CLAIM_PAUSE, () => {
      this.timer2 = 0;
      PlatformgiftModel.ins().send11(giftId);
    });
  }
  /** Claims a gift in the way of the channel. */
  claim(giftId: number): void {
    if (channel() === SLOW_CHANNEL) this.sendLQ360RewardMsg(giftId);
    else PlatformgiftModel.ins().send2(giftId);
  }

  setPrivilege({ level, extra, normalLevel }: In<139009>): void {
    Object.assign(this, { operLv: level, operVipExtra: extra, operNormalLv: normalLevel });
  }
  /** On one channel the members' level is worn over the head. */
  setBadge({ level, extra }: In<139009>): void {
    Object.assign(this, { wankaLv: level, wankaExp: extra });
    this.tell('privilege');
  }
}
