import { js_gameVars, Vars } from '../core/settings';

/** Settings that the game reads from `Vars`, under the same name. */
const SAME = ['platform', 'qudao', 'username', 'token', 'roleid', 'cdnServer', 'banshu', 'debug'] as const;
/** Fields of `Vars` that only some hosts give. */
const FURTHER = ['appid', 'modelScale', 'newmap', 'otherneedmsg', 'erweiurl', 'erweicode'] as const;
/** Numbers that hosts also write as texts. */
const NUMBERS = ['client', 'payType', 'middleVersion', 'is_adult', 'is_BindMobile', 'serverid'] as const;

/** Rules compare these with the numbers of the tables. */
const number = (value: string | number | undefined) => (value === undefined || value === '' ? undefined : Number(value) || 0);

/** Brings `Vars` in line with what the page and the login have told. A field that nobody set keeps its default. */
export function mirrorSettings(): void {
  const given = js_gameVars as Record<string, unknown>;
  const { ip, channel } = js_gameVars;
  const values = Object.fromEntries([...SAME, ...FURTHER].map(name => [name, given[name]]));
  const numbers = Object.fromEntries(NUMBERS.map(name => [name, number(given[name] as string | number | undefined)]));
  const all = { ...values, ...numbers, userIp: ip, $channel: number(channel) };
  for (const [name, value] of Object.entries(all)) if (value !== undefined && value !== '') Object.assign(Vars, { [name]: value });
}
