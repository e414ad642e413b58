import { js_gameVars } from './settings';

/** True inside a phone maker's quick-game host. */
export function isQuickGame(): boolean {
  const { isOPPO, isHUAWEI, isXIAOMI, isVIVO, isRONGYAO } = js_gameVars;
  return !!(isOPPO || isHUAWEI || isXIAOMI || isVIVO || isRONGYAO);
}

/** True inside any mini-game host. */
export function isMiniGame(): boolean {
  return !!(js_gameVars.isWX || js_gameVars.isTT || js_gameVars.isMY) || isQuickGame();
}
