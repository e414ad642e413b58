import { js_gameVars, Vars } from '../core/settings';

/** Settings that the game reads from `Vars`, under the same name. */
const SAME = ['platform', 'qudao', 'username', 'token', 'serverid', 'roleid', 'cdnServer', 'banshu', 'debug'] as const;
/** Fields of `Vars` that only some hosts give. */
const FURTHER = [
  'appid',
  'client',
  'payType',
  'modelScale',
  'middleVersion',
  'newmap',
  'is_adult',
  'is_BindMobile',
  'otherneedmsg',
  'erweiurl',
  'erweicode',
] as const;

/** Rules compare these with the numbers of the tables. */
const number = (value: string | number | undefined) => (value === undefined || value === '' ? undefined : Number(value) || 0);

/** Brings `Vars` in line with what the page and the login have told. A field that nobody set keeps its default. */
export function mirrorSettings(): void {
  const given = js_gameVars as Record<string, unknown>;
  const { ip, channel, serverid } = js_gameVars;
  const values = Object.fromEntries([...SAME, ...FURTHER].map(name => [name, given[name]]));
  const all = { ...values, userIp: ip, serverid: number(serverid), $channel: number(channel) };
  for (const [name, value] of Object.entries(all)) if (value !== undefined && value !== '') Object.assign(Vars, { [name]: value });
}
