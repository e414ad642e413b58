import { js_gameVars, Vars } from '../core/settings';

/** Settings that the game reads from `Vars`, under the same name; some hosts give only a few. */
const SAME = 'platform qudao username roleid cdnServer banshu debug appid modelScale newmap otherneedmsg erweiurl erweicode';
/** Numbers that hosts also write as texts: rules compare them with those of the tables. */
const NUMBERS = 'client payType middleVersion is_adult is_BindMobile serverid';

/** A field that nobody set keeps its default. */
function set(name: string, value: unknown, isNumber = false): void {
  if ((value ?? '') !== '') Object.assign(Vars, { [name]: isNumber ? Number(value) || 0 : value });
}

/** Brings `Vars` in line with what the page and the login have told. */
export function mirrorSettings(): void {
  const given = js_gameVars as Record<string, unknown>;
  for (const name of SAME.split(' ')) set(name, given[name]);
  for (const name of NUMBERS.split(' ')) set(name, given[name], true);
  // An account that is told without a token has none.
  if (js_gameVars.token !== undefined) Vars.token = js_gameVars.token;
  set('userIp', given.ip);
  set('$channel', given.channel, true);
}
