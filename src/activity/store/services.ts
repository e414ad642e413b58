import { rowsOf } from '../../config/cm';
import type { ActivityRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { question } from '../../core/Answer';
import { activities } from '../../core/doors';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { activityTimes, cm, gd, ncm, platform } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars, zara } from '../../core/settings';
import { HOUR } from '../../core/time';
import type { SupervipRow } from '../../data/player/level';
import { RoleModel } from '../../net/modules/RoleModel';
import { UserModel } from '../../net/modules/UserModel';
import type { In } from '../../net/records';
import { channelRows } from '../../util/channelRows';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { ActivityData } from '../ActivityData';
import { ActivityTimeUtil } from '../ActivityTimeUtil';

declare module '../../config/rows' {
  interface StoreRow {
    /** The row never reminds of itself. */
    red?: number;
  }
}

declare module '../ActivityData' {
  interface ActivityData {
    recycleGifts?: Record<number, number[]>;
    aiAssist?: Record<number, { rechargeId: number; time: number }[]>;
    offline?: In<4174>;
    off_hour?: number;
    all_off_time?: number;
    off_recharge?: number;
    off_condition?: string;
    operButton?: number;
    lastFirstGetMsg?: In<4078>;
    activityJumpSet?: Record<number, true>;
    mergeRedEquipShow?: number;
  }
}

const ASSISTANT = 4618;
const ANTIQUES = 550_205;
const OFFLINE = 160_002;
const GIFT_STORE = 324_069;
const PRIVILEGE_BUTTON = 81;
const MERGED_HUNT = 155;
/** Whether to see the hunt that begins on merged zones. */
const inviteToHunt = question(239);
/** Whether to see the activity for red equipment that begins on merged zones. */
const inviteToEquipment = question(112);
const NONE = -1;
/** The zone keeps under this number until when the super members are offered. */
const HIDE_TIME = 1;
/** A reward of the host that was taken for good, and how often coming back is rewarded. */
const FINAL = -1;
const RETURNS = 7;

export const isShown = (row: ActivityRow | undefined): row is ActivityRow =>
  !!row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions);

/** Stores of activities, helpers that are paid, and what happens while the player is away. */
export const services = {
  /** Something in a store can be bought now. */
  checkStoreHintByType(storeId: number, subtab?: number): boolean {
    const { store } = gd;
    return store.getStroeListById(storeId).some(row => {
      if ((subtab && row.subtab !== subtab) || !Logic.checkCondition(row.showCondition) || row.red) return false;
      const own = store.getLimitCount(row);
      const isSoldOut = own === NONE ? store.getAllLimitCount(row) === 0 : own <= 0;
      return !isSoldOut && store.getStoreItemPrice(row) <= gd.bag.getCount(row.moneyType) && Logic.checkCondition(row.buyCondition);
    });
  },
  /** A limited row of the store is left. */
  checkStoreSellOut({ param }: ActivityRow): boolean {
    return gd.store.getStroeListById(splitNum(param)[0] ?? 0).some(row => gd.store.getLimitCount(row) > 0);
  },
  checkExchangeStoreHint({ param }: ActivityRow): boolean {
    return splitText(param, '|').some(store => this.checkStoreHintByType(splitNum(store)[0] ?? 0));
  },
  /** The stores of an activity, named by their rows. */
  checkStoreAngler({ param }: ActivityRow): boolean {
    const rows = splitText(param, '&').map(entry => cm.store[Number.parseInt(entry, 10)]);
    return rows.some(row => row?.sellId && this.checkStoreHintByType(row.sellId));
  },
  zblibaoHint(): boolean {
    const row = cm.activitys[GIFT_STORE];
    return !this.isFirstOpenLim[GIFT_STORE] && isShown(row) && this.checkStoreAngler(row);
  },

  updateRecycleGift({ activityId, storeids }: In<4135>): void {
    (this.recycleGifts ??= {})[activityId] = storeids;
    this.tell('recycleGifts');
  },

  // Assistants
  setAIAssistInfo({ activityId, rechargeList }: In<4261>): void {
    (this.aiAssist ??= {})[activityId] = present(rechargeList);
    gd.xunhang.checkState();
    gd.angler.checkAiAssistHint();
    this.tell('assistants');
  },
  getAIBuyState(activityId: number, rechargeId: unknown): boolean {
    return !!this.aiAssist?.[activityId]?.some(one => one.rechargeId === Number(rechargeId));
  },
  getAIEndTime(activityId: number, rechargeId: number): number {
    return this.aiAssist?.[activityId]?.find(one => one.rechargeId === Number(rechargeId))?.time ?? 0;
  },
  checkAutoOpenAntique(): boolean {
    return rowsOf(cm.activityai[ANTIQUES]).some(
      ({ id, recharge, privilege3 }) => privilege3 && DateUtil.leftServerTime(this.getAIEndTime(id, recharge)) > 0,
    );
  },
  getAiAssistHint(): boolean {
    const works = (kind: number) =>
      rowsOf(cm.activityai[ASSISTANT]).some(
        ({ ai, id, recharge }) => ai === kind && DateUtil.leftServerTime(this.getAIEndTime(id, recharge)) > 0,
      );
    return !this.isFirstOpenLim[ASSISTANT] && !(works(1) && works(2));
  },

  // What the player earned while away
  updateOfflineHand(record: In<4174>): void {
    this.offline = record;
    this.tell('offline');
  },
  checkOfflineOpen(): boolean {
    const row = cm.activitys[OFFLINE];
    if (!row || !activityTimes.checkActivityState(row)) return false;
    const [numbers, off_condition] = splitText(row.param, '&');
    const [off_hour, all_off_time, off_recharge] = splitNum(numbers);
    Object.assign(this, { off_hour, all_off_time, off_recharge, off_condition });
    return true;
  },
  checkOfflineHint(): boolean {
    const { offline, off_hour = 0, all_off_time = 0 } = this;
    if (!this.isFirstOpenLim[OFFLINE]) return true;
    if (!offline) return false;
    const canAdd = offline.count === 0 && offline.vipTime.toNumber() > DateUtil.serverNow();
    const hasRoom = offline.remainTime + HOUR * off_hour < HOUR * all_off_time;
    return (canAdd && hasRoom) || present(offline.itemIds).some(({ count }) => count.toNumber() > 0);
  },

  /** Whether the super members are offered, by the rules that the login shell has learned for the zone. */
  checkShowSuperVip(): boolean {
    const { level = 0, rein_level = 0, openDay = 0, recharge = 0, condition, activity, disappear } = zara.superVipSetting ?? {};
    const { player, lilian } = gd;
    if (level > player.level || rein_level > player.reinLevel || openDay > gd.serv.openDay) return false;
    if (recharge > gd.recharge.realTatalRecharge || !Logic.checkCondition(condition)) return false;
    if (!activity || !disappear) return true;
    if (lilian.dailyPoint < Number(activity)) return false;
    const now = Math.floor(DateUtil.serverNow() / 1000);
    if (lilian.vipShowDisTime) return lilian.vipShowDisTime > now;
    RoleModel.ins().send78(HIDE_TIME, now + Number(disappear));
    return true;
  },

  /** What a channel offers its best customers. */
  getSuperDataByQuDao(channel: number): SupervipRow | undefined {
    return channelRows(channel)[0];
  },
  /** Asks for the rewards of the host that wait. */
  requestBackFlowInfo(): void {
    if (this.zfb_blackFlowState === 1) UserModel.ins().send45();
    if (this.zfb_homePageState === 1) UserModel.ins().send43();
  },
  /** Rewards of the host: for the entry on its home page, then for coming back by it, seven times at most. */
  updateZfbSate({ isSF, isSFReward, FFCount, todayFFReward }: In<1047>): void {
    if (platform.isShowHomePage()) this.setHostState('zfb_homePageState', isSFReward ? FINAL : isSF ? 2 : 1);
    else this.zfb_homePageState = 0;
    const isHomeDone = this.zfb_homePageState === 3 || this.zfb_homePageState === FINAL;
    if (!platform.isShowBackFlow() || !isHomeDone) this.setHostState('zfb_blackFlowState', 0);
    else if (FFCount >= RETURNS) this.setHostState('zfb_blackFlowState', FINAL);
    else this.setHostState('zfb_blackFlowState', todayFFReward ? 3 : platform.getBackFlowState() ? 2 : 1);
  },
  setHostState(field: 'zfb_homePageState' | 'zfb_blackFlowState', state: number): void {
    if (this[field] === state || this[field] === FINAL) return;
    this[field] = state;
    for (const news of ['hostButton', 'returning', 'hints'] as const) this.tell(news);
  },

  /** The operator shows its button for privileges. */
  showOperActiveButton(state: In<4092>): void {
    this.operButton = state;
    GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, PRIVILEGE_BUTTON);
  },
  updateSettingInfo(list: In<4367>): void {
    const jumps = present(list).filter(({ type }) => type === 1);
    if (jumps.length > 0) this.activityJumpSet = Object.fromEntries(jumps.flatMap(({ activityId }) => activityId.map(id => [id, true])));
    this.tell('settings');
  },

  changeSingleLimitInfo(record: In<4078>): void {
    if (!record) return;
    this.lastFirstGetMsg = record;
    const tells = gd.bag.equipFirstGetTips;
    if (record.status === 1 && tells) GameEventCenter.dispatch(GameEvent.CHECK_BUTTON, 15);
    this.tell('singleLimitButton', tells);
    (this.singleLimitArr ??= {})[record.recycleCfgId] = record;
    this.tell('singleLimit', record);
  },

  /** Reminds of the hunt on merged servers while it runs. */
  showTips(activityId: In<4153>): void {
    const row = cm.activitys[activityId];
    if (!isShown(row) || ActivityTimeUtil.mergeRedEquipTime(row) !== 2) return;
    this.mergeRedEquipShow = 1;
    (row.showType === MERGED_HUNT ? inviteToHunt : inviteToEquipment)(() => openHub(row));
  },
} satisfies ThisType<ActivityData>;

function openHub({ group, id }: ActivityRow): void {
  if (js_gameVars.banshu) ncm.err('暂未开放');
  else activities.open(null, group, id);
}
