import type { Content } from '../Content';
import { homeButton } from './activebuttons';

const CHANNEL = 1;
/** What the sample channel offers: its own client, which some levels are told of, and codes for phones. */
export function write(c: Content): void {
  const phones = { add: 'https://play.example/android', ios: 'https://play.example/ios' };
  c.row('supervip', CHANNEL, { channel: CHANNEL, terminal: 1, ...phones });
  homeButton(c, { id: 65, name: '扫码登录', icon: 'lantern', data: '566', from: 10, move2: 1 });
  c.row('global', 13602, { value: '20#40#60' });
}
