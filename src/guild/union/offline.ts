import { DAY, HOUR, MINUTE } from '../../core/time';
import { DateUtil } from '../../util/DateUtil';

const MOST_DAYS = 29;

/** For how long a member has been away, by the second at which it left; 0 while it is there. */
export function absence(offlineTime: number): string {
  if (!offlineTime) return '在线';
  const seconds = Math.floor(DateUtil.serverNow() / 1000) - offlineTime;
  const days = Math.floor(seconds / DAY);
  if (seconds < MINUTE) return '离线：1分钟';
  if (days > MOST_DAYS) return '离线：超过1个月';
  if (days >= 1) return `离线：${days}天`;
  if (seconds >= HOUR) return `离线：${Math.floor(seconds / HOUR)}小时`;
  return `离线：${Math.floor(seconds / MINUTE)}分钟`;
}
