import { js_gameVars } from '../core/settings';
import { shell } from './namespace';

/** Whether an entry of a channel setting, "channel#id" or "channel#id#sub-game", is for the player. */
export function channelEntry(entry: string): boolean {
  const [channel, id, subGame, ...more] = entry.split('#');
  if (channel !== String(js_gameVars.channel) || !id || more.length) return false;
  return subGame === undefined || (!!js_gameVars.subGameID && subGame === String(js_gameVars.subGameID));
}

/**
 * The operator's picture for the player's channel, from a setting such as "12#5_14#6#2_9": entries joined by "_", the version at the end.
 * A setting that begins with "0#" holds one picture for all channels. Both members are absent when nothing applies.
 */
export function getBGUrl(setting: string): { id?: number; version?: string } {
  const parts = setting.split('_');
  const version = parts.at(-1)!;
  if (parts.length < 2 || version.includes('#')) return {};
  const entry = setting.startsWith('0#') ? parts[0] : parts.slice(0, -1).find(channelEntry);
  const id = Number(entry?.split('#')[1]);
  return id > 0 ? { id, version } : { version };
}

/** The operator's background for the player's channel, else the file that the page names. */
export function channelBackground(setting: string, kind: 'enter' | 'load', otherwise: string | undefined): string | undefined {
  const { g_TargetUrl } = shell;
  const { id, version } = g_TargetUrl.length > 5 && !js_gameVars.WXGS ? getBGUrl(setting) : {};
  return id ? `${g_TargetUrl}/assets/resource/logo/${kind}${id}.jpg?v=${version}` : otherwise;
}
