import { lists, named, setting, texts } from '../../config/setting';
import { platform } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { MINUTE_MS } from '../../core/time';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';

/** Channels whose hosts can send messages to a player who agrees to it, and after how many seconds he is asked again. */
const subscriptions = setting(370013, lists('&', named('channel#seconds', texts())));

/** Lets the next tap on an activity button offer the host's messages, once in a while. */
export class Subscription {
  constructor(private readonly owner: UIBase) {}

  begin(): void {
    console.log('订阅功能开启检测');
    const own = subscriptions().find(([channel]) => channel === String(js_gameVars.channel));
    platform.isOpenSubscibe = !!own;
    if (own) this.owner.every(MINUTE_MS, () => this.check(Number(own[1]) || platform.getSubscribeInterval()));
  }

  private check(interval: number): void {
    if (platform.willSubscribe || Math.ceil(DateUtil.serverNow() / 1000 - platform.lastSubscribeTime) <= interval) return;
    platform.willSubscribe = true;
    console.log('========================需要订阅了');
  }
}
