import { platformInfo, superVipWindow } from '../core/doors';
import { gd, platform } from '../core/live';
import { js_gameVars, Vars, zara } from '../core/settings';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { type DotRule, flags, hiddenIf, lit, type Verdict } from '../hud/activity/buttonRules';
import { host } from '../hud/activity/host';
import { channelRows } from '../util/channelRows';
import { Logic } from '../util/Logic';
import {
  bigPlayers,
  loginRewards,
  ownClient,
  phoneBinding,
  phoneCodes,
  platformHall,
  platformPicture,
  returnReward,
  seniorMembers,
  sharingRewards,
  sidebarReward,
} from './doors';

const superVipDot: DotRule = (_first, button) => {
  const platform = String(js_gameVars.platform);
  if (platform === '112' && js_gameVars.isWX) {
    const kind = host().ss_ControlData?.vip_user_remind_type ?? 0;
    button?.showSuperVipSpecial?.(kind === 2 && !gd.player.ss_hasShowVipSpecial && !gd.player.ss_hasShowSuperVip);
    return kind === 1 && !gd.player.ss_hasShowSuperVip;
  }
  return ['100', '12', '34'].includes(platform) ? gd.player.tw_supervip_hint : undefined;
};

const loginGift = (state: 'zmState' | 'zcState', days: 'zmLoginBean' | 'zcLoginBean') => (): boolean =>
  gd.player[state] === 1 || Object.values(gd.player[days] ?? {}).includes(1);

const LOGIN_GIFTS = [loginGift('zmState', 'zmLoginBean'), loginGift('zcState', 'zcLoginBean')];

function superVip(): Verdict {
  const { money1, QRCode, beautyCode } = zara.superVipSetting ?? {};
  if (money1 && QRCode && beautyCode) return gd.activity.checkShowSuperVip() === true;
  const [row] = channelRows();
  if (!(row?.money && row.number && row.picture && Logic.checkCondition(row.conditions))) return false;
  return hiddenIf(js_gameVars.WXGS && js_gameVars.isIOS);
}

/** The super-VIP service of the operator: its icons by button. */
const serviceIcons = (): Record<string, unknown> | undefined => gd.operData.getSuperVipCfg() as Record<string, unknown> | undefined;

function bindPhone(): Verdict {
  if (!channelRows().some(row => row.phone)) return false;
  const { bindMobileState, bindMobileStateTwo } = gd.player;
  const mode = js_gameVars.bindState ?? ([140, 151, 164].includes(Number(Vars.$channel)) ? 1 : 2);
  return hiddenIf((mode === 1 && bindMobileStateTwo === 2) || (mode === 2 && bindMobileState === 1));
}

/** Platforms that lead players back: shown while the platform says so, which is reported. */
const leadBack = (state: number, event: number): Verdict => {
  if (state <= 0) return false;
  platform.reportCustomEvent(event);
  return true;
};

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [platformPicture.type]: {
    shown(_row, tab) {
      const icon = serviceIcons()?.icon1;
      return hiddenIf(tab !== 0 || !icon || !String(icon).includes('602'));
    },
  },
  [bigPlayers.type]: { dot: flags('operWankaHint') },
  [sharingRewards.type]: { shown: () => hiddenIf(!js_gameVars.isWX || js_gameVars.WXGS) },
  [ownClient.type]: { dot: () => Vars.client !== 1 && gd.player.wdState === 0 },
  [phoneCodes.type]: {
    dot: () => gd.player.sdState === 1,
    shown() {
      const [row] = channelRows();
      return hiddenIf(!row?.add && !row?.ios);
    },
  },
  [superVipWindow.type]: { dot: superVipDot, shown: superVip },
  [phoneBinding.type]: { shown: bindPhone },
  [returnReward.type]: {
    dot: () => [gd.activity.zfb_blackFlowState, gd.activity.zfb_homePageState].includes(2),
    shown(_row, panel) {
      if (panel === 427_003) return leadBack(gd.activity.zfb_homePageState, 0);
      return panel === 427_004 ? leadBack(gd.activity.zfb_blackFlowState, 10) : undefined;
    },
  },
  [platformHall.type]: {
    dot: tab => lit((['operTingHint', 'operTeQuanHint'] as const)[tab!] ?? 'operSpecHint'),
    shown(_row, tab) {
      if (zara.notices?.some(notice => Number(notice.is_show) === 1)) return true;
      const icon = serviceIcons()?.[`icon${tab! + 1}`];
      return hiddenIf(!icon || (String(icon) === '101' && gd.fcm.bindIdentityState === 1));
    },
  },
  [seniorMembers.type]: {
    shown() {
      const [row] = channelRows();
      return hiddenIf(!(row?.money1 && row.number1 && row.picture1));
    },
  },
  [platformInfo.type]: { dot: () => host().selvanInfo?.icon_type === 2 && !gd.player.selvanShown },
  [sidebarReward.type]: { dot: () => gd.player.ttGRwardSate === 0 },
  [loginRewards.type]: { dot: kind => LOGIN_GIFTS[kind!]?.() ?? false },
} satisfies HomeButtons;
