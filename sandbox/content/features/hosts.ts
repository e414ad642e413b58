import type { Content } from '../Content';
import { reward } from '../goods';

/** What hosts of the game give, by the row that says it. */
const GIFTS = {
  99601: '灵羽 2，赤晶 5，经验丹 8，强化石 11',
  99906: '灵羽 2，赤晶 5',
  427003: '灵羽 2，赤晶 5，经验丹 8',
  427004: '强化石 2，灵羽 5',
  427005: '灵羽 2，赤晶 5',
  427006: '强化石 2',
  427007: '经验丹 2，龙骨 5',
};
/** The boxes of the sidebar and of the desktop, day by day. */
const BOXES = [200_801, 200_802];
const FIRST_BOX = 570_001;
const DAYS = ['灵羽', '赤晶', '经验丹', '强化石', '龙骨', '灵羽', '山君宝箱'];
/** The channels that have them. */
const CHANNELS = '0#1';
const CLOUD_PHONE = 9902;
/** What sharing the game and inviting friends brings, by the kind of goal. */
const INVITATIONS: Record<number, [text: string, count: number][]> = {
  1: [
    ['邀请1位好友进入游戏', 1],
    ['邀请3位好友进入游戏', 3],
    ['邀请10位好友进入游戏', 10],
  ],
  4: [['每日分享一次', 1]],
  6: [['累计分享五次', 5]],
};

/** Gifts of the platforms on which the game runs. */
export function write(c: Content): void {
  for (const [row, gifts] of Object.entries(GIFTS)) c.row('global', row, { value: reward(c, gifts) });
  for (const row of BOXES) c.row('global', row, { value: DAYS.map((_, at) => FIRST_BOX + at).join('#') });
  for (const [at, gift] of DAYS.entries()) c.row('box', FIRST_BOX + at, { items: `${c.id('item', gift)}-1;${c.id('item', '强化石')}-3` });
  c.row('global', CLOUD_PHONE, { value: 'https://cloud.example/play?zone=1' });
  for (const [kind, goals] of Object.entries(INVITATIONS)) {
    const rows = goals.map(([txt, param], at) => {
      const id = 10 * Number(kind) + at;
      return [id, { id, txt, param, channel: CHANNELS, order: Number(kind), reward: reward(c, '灵羽 2，赤晶 5，经验丹 8') }];
    });
    c.row('yaoQing', kind, Object.fromEntries(rows));
  }
}
