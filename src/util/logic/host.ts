import type { Cell } from '../../config/cm';
import { setting, texts } from '../../config/setting';
import { splitText } from '../../config/split';
import { isMiniGame, isQuickGame } from '../../core/host';
import { gd } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';

export { isMiniGame, isQuickGame };

declare module '../../core/settings' {
  interface StartSettings {
    /** Room that a mini-game host wants at the top. */
    adaptationBang?: number | string;
  }
}

const OPERATOR_CHANNEL = 164;

/** The player's level with the operator of the platform. */
export function getOperLv(): number {
  return Number(Vars.$channel) === OPERATOR_CHANNEL ? Number(Vars.otherneedmsg) : gd.operData.operLv;
}

/** True when a list of platform numbers, joined by "#", names the running one. */
export function platformOpen(platforms: Cell): boolean {
  return splitText(platforms).includes(String(js_gameVars.platform));
}

export function getMiniGameSafeAreaTop(): number {
  return Number(js_gameVars.adaptationBang) || 0;
}

/** Some platforms don't show all emotes. */
export function showEmoBool(emote: number): boolean {
  const platform = String(js_gameVars.platform);
  if (platform === '5' || platform === '14') return !((emote >= 1 && emote <= 4) || (emote >= 83 && emote <= 86));
  return platform !== '205' || emote !== 0;
}

/** The platforms that have texts of their own for the sponsor levels (`killVipPlatform`). */
const ownSponsorTexts = setting(41301, texts());
export const isShowKVP = (): boolean => ownSponsorTexts().includes(String(Vars.platform));

/** A full address, which is used as it stands. */
export const isRemotePath = (path: string): boolean => /^(https?:)?\/\//.test(path);
