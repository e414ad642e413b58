import { js_gameVars, Vars } from '../../core/settings';
import { channelRows } from '../../util/channelRows';
import { DateUtil } from '../../util/DateUtil';
import { lowBytes, md5 } from '../../util/md5';
import { StringUtil } from '../../util/StringUtil';

declare module '../../core/settings' {
  interface StartSettings {
    /** Agreed with the channel that wants its links signed. */
    bindPhoneKey?: string;
  }
}

const SIGNED = 164;

/** The page on which the channel binds a phone; none where it has no such page. */
export function phoneLink(): string | undefined {
  const channel = Number(Vars.$channel);
  const page = channelRows().find(row => row.phone)?.phone;
  if (!page) return undefined;
  const { serverid, username, roleid } = Vars;
  if (channel !== SIGNED) return StringUtil.substitute(String(page), serverid, username, roleid);
  const time = Math.round(DateUtil.serverNow() / 1000);
  const sign = md5(lowBytes(`${serverid}${username}${time}${js_gameVars.bindPhoneKey ?? ''}`));
  return `${page}&game_id=1076&sid=${serverid}&user_id=${encodeURIComponent(username)}&actor=&time=${time}&sign=${sign}`;
}
