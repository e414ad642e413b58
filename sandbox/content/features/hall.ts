import { TencentTingPage as Page } from '../../../src/settings/hall/pages';
import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

const CHANNEL = 1;
/** The pages of the hall and their gifts: name, the level that each takes, and what it holds. */
const HALL: readonly (readonly [page: number, gifts: readonly (readonly [name: string, level: number, holds: string])[]])[] = [
  [Page.dt_xslb, [['新手礼包', 1, '金创药 20，强化石 10']]],
  [
    Page.dt_czlb,
    [
      ['初入江湖', 10, '强化石 10，灵羽 2'],
      ['小有名气', 20, '强化石 20，灵羽 5'],
      ['名动一方', 40, '赤晶 5，灵羽 10'],
      ['一代宗师', 60, '赤晶 10，龙骨 1'],
    ],
  ],
];
/** The ranks of the platform's big players, and what each is granted. */
const RANKS = [Page.qwk_tslb, Page.zwk_tslb, Page.wk_tslb, Page.dwk_tslb];
const PRIVILEGES = { 充值加赠: '灵羽 2', 专属周礼: '赤晶 5，经验丹 1', 绝版专属: '龙骨 1', 高阶玩咖: '灵羽 5' };
/** Only the platform raises a rank: no level is enough for what it grants. */
const GRANTED = 9999;
const SERVICE = 90_177;
/** What streamers give away. */
const STREAMED = 90_178;

/** What the sample channel offers: its own client, codes for phones, a hall of gifts, and a service for who has paid. */
export function write(c: Content): void {
  const gifts = [
    ...HALL.flatMap(([group, list]) => list.map(([name, level, holds]) => ({ group, name, level, holds }))),
    ...RANKS.flatMap(group => Object.entries(PRIVILEGES).map(([name, holds]) => ({ group, name, level: GRANTED, holds }))),
  ];
  for (const [at, { holds, ...gift }] of gifts.entries())
    c.row('_tencentReward', at + 1, { id: at + 1, channel: CHANNEL, ...gift, reward: reward(c, holds) });
  c.row('box', SERVICE, { id: SERVICE, items: `${c.id('item', '灵羽')}-5;${c.id('item', '经验丹')}-1` });
  c.row('box', STREAMED, {
    id: STREAMED,
    items: ['新手礼包', '强化石', '龙骨', '灵羽', '赤晶', '经验丹', '山君宝箱', '金锤'].map(name => `${c.id('item', name)}-1`).join(';'),
  });
  c.row('platform', 0, { zhuLiShow: STREAMED });
  c.row('supervip', CHANNEL, {
    channel: CHANNEL,
    terminal: 1,
    collection: 1,
    add: 'https://play.example/android',
    ios: 'https://play.example/ios',
    icon1: [...HALL.map(([page]) => page), Page.suggest, Page.zhapian, Page.kefu].join('#'),
    icon4: RANKS.join('&'),
    money: 500,
    number: '2#88002626',
    picture: 'person',
    vipReward: reward(c, '灵羽 10，赤晶 5，经验丹 2'),
    money1: 100_000,
    number1: '2#88002627',
    picture1: 'person',
    highvip: `${SERVICE}#service`,
  });
  homeButton(c, { id: 65, name: '扫码登录', icon: 'smartphone', data: '566', from: 10, move2: 1 });
  homeButton(c, { id: 111, name: '收藏有礼', icon: 'hearts', data: '', from: 10, move2: 1 });
  c.row('global', 135_626, { value: '2#50' });
  c.row('global', 13602, { value: '20#40#60' });
}
