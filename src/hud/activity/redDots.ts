import { rowsOf } from '../../config/cm';
import type { ActiveButtonRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { activityTimes, cm, gd } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { ActivityModel } from '../../net/modules/ActivityModel';
import type { AnglerData } from '../../ui/AnglerData';
import { DateUtil } from '../../util/DateUtil';
import type { ButtonFace } from './ButtonFace';
import { checkAcitvityAngler } from './groupDots';
import { host } from './host';
import { giftsBoxOpen } from './showRules';

/** A button that wears the marks. */
export type Marked = ButtonFace & { showSuperVipSpecial?(on: boolean): void };

/** Whether a button has something to do behind it; undefined leaves its dot as it is. */
type Rule = (first: number | undefined, button: Marked | undefined) => unknown;

/** Flags of the red-dot store. */
type Flag = { [Name in keyof AnglerData]: AnglerData[Name] extends number | boolean ? Name : never }[keyof AnglerData];
const lit = (...flags: Flag[]): boolean => flags.some(flag => !!gd.angler[flag]);
const flags =
  (...names: Flag[]): Rule =>
  () =>
    lit(...names);

const never = (activity: number | undefined): boolean => !gd.activity.isFirstOpenLim[activity ?? 0];
const goalWaits: Rule = activity => gd.activity.checkYhRewardBean(activity ?? 0);
const box = (id: number): boolean => !!gd.angler.baiBaoxiang[id];

/** Kinds of pages on which treasures are hunted. */
const HUNTS = [167, 169, 172, 173, 174, 1671];
/** Groups that the first hub stands for: the setting's entries begin with them. */
const HUB_GROUPS = 370_106;

const hub: Rule = (group, button) => {
  if (group !== 1) return checkAcitvityAngler(group ?? 0, button);
  return String(cm.global[HUB_GROUPS]?.value ?? '1')
    .split('&')
    .map(entry => Number.parseInt(entry, 10))
    .some(one => checkAcitvityAngler(one, button, one === 1));
};

const loginGift = (state: 'zmState' | 'zcState', days: 'zmLoginBean' | 'zcLoginBean') => (): boolean =>
  gd.player[state] === 1 || Object.values(gd.player[days] ?? {}).includes(1);
const LOGIN_GIFTS = [loginGift('zmState', 'zmLoginBean'), loginGift('zcState', 'zcLoginBean')];

const superVip: Rule = (_first, button) => {
  const platform = String(js_gameVars.platform);
  if (platform === '112' && js_gameVars.isWX) {
    const kind = host().ss_ControlData?.vip_user_remind_type ?? 0;
    button?.showSuperVipSpecial?.(kind === 2 && !gd.player.ss_hasShowVipSpecial);
    return kind === 1 && !gd.player.ss_hasShowSuperVip;
  }
  return ['100', '12', '34'].includes(platform) ? gd.player.tw_supervip_hint : undefined;
};

/** By the window that a button opens; the number is the first argument of its link. */
const BY_WINDOW: Readonly<Record<number, Rule>> = {
  318: () => gd.activity.zblibaoHint() || gd.angler.checkLeishenHint(false) || gd.angler.checkLeishenHeroHint(false),
  339: hub,
  402: flags('vipTiredHint', 'vipTurnHint'),
  404: () =>
    lit('wjhyBossHint', 'tianti_times', 'wuxingHint', 'dailyOrWeekPointRewardHint', 'zqBossHint', 'ruqinHint', 'qunxiongHint') ||
    Number(gd.xuanShang.checkJDBossHint()) > 0 ||
    gd.nest.isSingleRewardHint ||
    gd.peakRace.isActivityTime(),
  408: flags('aiAssistHint'),
  413() {
    const group = cm.activitys[3101]?.group;
    return group !== undefined && gd.angler.activity_groups[group]?.[3101] === 1;
  },
  422: () =>
    gd.angler.zhuanShuMiJingHint(1) ||
    lit('isShenJian', 'isSJZS', 'fmmjHint') ||
    box(500424) ||
    gd.angler.baiBaoxiangHint[500424] === 1 ||
    gd.player.sealValue > 0,
  435: () => lit('xiuluoBossHint', 'xiuLuoXueMaiHint', 'xiuLuoRewardHint', 'xiuLuoHunhuaHint2') || gd.angler.tianfuClsHint[2],
  436: flags('feijianBossHint', 'jianZhongHint', 'pintuHint'),
  477: flags('operWankaHint'),
  491: never,
  508: () =>
    rowsOf(cm.activitys).some(
      row => HUNTS.includes(row.showType) && activityTimes.checkActivityState(row, false) && gd.xunbao.checkXunBaoHint(row.id),
    ),
  510: checkFirstzhigou,
  511: flags('invitationHint'),
  512: () => gd.activity.checkMasterHint(),
  513: () => lit('fuli_qiandao') || gd.activity.checkSpecChargeReward(607001),
  526: () => gd.email.emails.some(({ state }) => state === 0),
  528: () => gd.nest.isSingleRewardHint,
  534: flags('worldBossHint'),
  536: hub,
  544: flags('activitySingleArmHint', 'forgeCompound998'),
  546: () => gd.goalVipData.checkTQHint() || gd.angler.checkVipWageHint() || lit('lifelongCardHint'),
  549: () => gd.arpgInst.checkDevildomRelicsHint() || lit('tianguanHint', 'personBossHint', 'bossshendianHint', 'zhizunHint'),
  565: () => Vars.client !== 1 && gd.player.wdState === 0,
  566: () => gd.player.sdState === 1,
  567: superVip,
  570() {
    const rows = gd.player.iconList.map(({ iconId }) => cm.activebuttons[iconId]).filter(row => row !== undefined);
    return rows.map(row => redDots.specialOper(row)).includes(true);
  },
  572: flags('zhiGouGiftHint'),
  573: () => [gd.activity.zfb_blackFlowState, gd.activity.zfb_homePageState].includes(2),
  576: () => lit('newFakeVipHint', 'sbGiftHint') || gd.newFakeVipData.firstVipHint,
  577: () =>
    lit('newFakeVipHint2', 'tianMingHint', 'storyHint', 'tunshiHint', 'feishengHit', 'feishengTaskHit') ||
    gd.angler.checkOneLeishenHint(1, 11),
  580: tab => lit((['operTingHint', 'operTeQuanHint'] as const)[tab!] ?? 'operSpecHint'),
  583: () => lit('ysValleyHint') && never(583),
  590: () => lit('tianti_times') || (gd.peakRace.peakWorshipNum > 0 && !!gd.peakRace.worshipRoleInfo?.name),
  595: () => gd.xuanShang.checkHint(),
  604: () => gd.lilian.checkZnHint() || lit('retrieve', 'underline', 'advanceHint'),
  614: () => lit('sponsorVipHint', 'sponsorVipHint2') || gd.angler.checkVipWageHint(),
  629: flags('dabaobkred', 'red_qnbzHint', 'jubaoHint', 'jubaoUp', 'tuJianHint'),
  641: activity => !!cm.activitys[activity ?? 0] && gd.activity.checkDailyRecharge(activity!),
  664: () => gd.tvt.checkMatchRewardHint() || gd.tvt.checkTvTBmHint(),
  679: never,
  734: () => gd.player.xinggongFirstHint,
  766: () => lit('zhBossHint', 'twoBoxHint', 'tianzaiHint', 'moJiangHint', 'guildTaskHint', 'shiLianHint') || gd.angler.checkShangGuHint(),
  783: goalWaits,
  825: hub,
  850: () => host().selvanInfo?.icon_type === 2 && !gd.player.selvanShown,
  3000: () => gd.player.ttGRwardSate === 0,
  3001: () => gd.angler.checkKuaFuJumpHint() || lit('actWeeklyHint'),
  3010: goalWaits,
  3025: flags('duelHint'),
  3026: () => gd.angler.checkBigWorldJumpHint(),
  3038: kind => LOGIN_GIFTS[kind!]?.() ?? false,
  3045: flags('first_charge'),
  3050: flags('isXSGoalsFinish'),
  3056: goalWaits,
  3059: () =>
    lit('jiangmoHint', 'sjbossHint', 'sealValueHint', 'dailyTaskHint', 'dailyTaskShopHint', 'jxRankHint') ||
    gd.angler.zhuanShuMiJingHint(1) ||
    box(500424) ||
    gd.arpgInst.dreamlandTime > 0 ||
    [901007, 901008].some(id => gd.activity.checkKaoshangHint(id, true)) ||
    gd.activity.checkYhRewardBean(501125),
  3060: () =>
    giftsBoxOpen()
      .map(row => redDots.specialOper(row))
      .includes(true),
  3063: never,
  3072: () => lit('zhanMengHint', 'dragoncCallHint', 'shengHunHint', 'shengHunQiangHuaHint') || box(501124),
  3077: never,
  3079: flags('fjlpFeiJianHint', 'fjlpTaskHint', 'fjlpLiuPaiHint'),
  3081: never,
};

/** A pack of the first direct purchase waits to be drawn. */
function checkFirstzhigou(): boolean {
  return Number(gd.angler.first_zhigou) === 1;
}

const GIFTS_BOX = 3060;
const HALO = 3063;
const DAY = 86_400;

/** Whether today is the day on which a row counts as new. */
function isNewToday(cell: ActiveButtonRow['new']): boolean {
  const [day = 0, time = 0] = splitNum(cell);
  const { openDay } = gd.serv;
  const since = DateUtil.serverNow() / 1000 - time;
  return openDay === day || (openDay > day && time > 0 && since >= 0 && since < DAY);
}

declare module '../../data/player/PlayerData' {
  interface PlayerData {
    /** The page of the platform's information was opened in this run. */
    selvanShown?: boolean;
  }
}

/** The marks of activity buttons. */
export const redDots = {
  /** Some button has had a red dot since this was lowered. */
  rightBtnsHint: false,

  /** Brings the marks of a button up to date, and tells whether it has a red dot; also for a row without a button. */
  specialOper(row: ActiveButtonRow, button?: Marked): boolean {
    const [window = 0, first] = splitNum(row.data);
    const answer = BY_WINDOW[window]?.(first, button);
    if (answer !== undefined && button && !button.disposed) button.showAnglerVisible(!!answer);
    this.checkNewBtns(row, button);
    this.rightBtnsHint ||= !!answer;
    return !!answer;
  },

  /** The mark "new". */
  checkNewBtns(row: ActiveButtonRow, button?: Marked): boolean {
    const [window, activity] = splitNum(row.data);
    if (window !== GIFTS_BOX && !(window === HALO && row.new && isNewToday(row.new))) return false;
    const isNew = window === GIFTS_BOX ? giftsBoxOpen().some(one => this.checkNewBtns(one)) : never(activity);
    button?.showNewVisible(isNew);
    return isNew;
  },

  /** Asks the server for the goals behind the buttons. */
  requestActivityDate(rows: readonly ActiveButtonRow[]): void {
    for (const { data } of rows) {
      const [window, group] = splitNum(data);
      if (group && BY_WINDOW[window!] === hub) ActivityModel.ins().send3(group);
    }
  },
};
