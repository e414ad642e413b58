import type { Content } from '../Content';
import { homeButton } from '../homeButton';

/** Lists ways to an item. */
const WAYS_WINDOW = 792;
const FIRST = 5301;
/** An activity with packs. */
const PACKS = 580_001;
/** A page for players who come back. */
const BACK = 427_003;
/** The button that tells its window which packs it stands for. */
const AWAKENING = 100_046;

/** What lies aside from the great windows: each list has a button in the box of gifts. */
const GUIDES: [name: string, icon: string, places: [window: number, name: string, icon: string, told?: number][]][] = [
  [
    '修行指南',
    'meditation',
    [
      [423, '法宝', 'magic-lamp'],
      [462, '权杖袈裟', 'crescent-staff'],
      [469, '法器', 'incense'],
      [515, '法阵', 'yin-yang'],
      [557, '威望', 'trophy'],
      [581, '绝学合成', 'scroll-quill'],
      [635, '转职', 'cycle'],
      [644, '材料商铺', 'shop'],
      [646, '宝石镶嵌', 'gems'],
      [667, '魔魂', 'paper-lantern'],
      [788, '技能觉醒', 'sword-clash'],
      [812, '天赋', 'laurel-crown'],
      [903, '伙伴', 'shaking-hands'],
    ],
  ],
  [
    '征战指南',
    'swordman',
    [
      [685, '群雄逐鹿', 'trophy'],
      [756, '匹配对手', 'sword-clash'],
      [3064, '巨龙之地', 'spiked-dragon-head'],
      [3067, '飞升商铺', 'shop'],
      [3069, '飞升打造', 'gold-bar'],
    ],
  ],
  [
    '福利指南',
    'pouch-with-beads',
    [
      [425, '平台特权', 'laurel-crown'],
      [452, '超值限购', 'chest'],
      [489, '降魔礼包', 'present', PACKS],
      [511, '邀请有礼', 'shaking-hands'],
      [551, '赞助特权', 'receive-money'],
      [555, '首充好礼', 'gold-bar'],
      [571, '寄售', 'shop'],
      [726, '回收记录', 'scroll-quill'],
      [3019, '神龙秘令', 'spiked-dragon-head'],
    ],
  ],
  [
    '平台指南',
    'three-friends',
    [
      [477, '玩咖特权', 'laurel-crown'],
      [513, '特惠福利', 'receive-money'],
      [565, '微端下载', 'lantern'],
      [567, '超级会员', 'medal'],
      [568, '绑定手机', 'key'],
      [573, '回归有礼', 'present', BACK],
      [580, '平台礼包', 'present'],
      [649, '游戏圈', 'shaking-hands'],
      [821, '至尊会员', 'trophy'],
      [645, '邀请码', 'ticket'],
      [849, '分享有礼', 'present'],
      [850, '专属客服', 'public-speaker'],
      [3000, '侧栏有礼', 'present'],
      [3038, '桌面登录', 'chest'],
      [3076, '云手机', 'card-random'],
      [5520, '特权大厅', 'laurel-crown'],
    ],
  ],
];

export function write(c: Content): void {
  homeButton(c, { id: AWAKENING, name: '麻痹觉醒', icon: 'dragon-balls', data: '3004#0', from: 30, move2: 1, param: PACKS });
  for (const [at, [name, icon, places]] of GUIDES.entries()) {
    const id = FIRST + at;
    for (const [window, txt, picture, told] of places)
      c.row('iconLinker', window, { id: window, icon: picture, link: told ? `1#${window}#${told}` : `1#${window}`, txt });
    c.row('wayGeter', id, { name, iconLink: places.map(([window]) => window).join('&'), bset: 0 });
    const item = c.item({ name, icon, quality: 3, stack: 1, wayGeter: id, description: '江湖之大，总有还没走到的地方。' });
    homeButton(c, { id: FIRST + at, name, icon, data: `${WAYS_WINDOW}#${item}`, from: 30, move2: 1 });
  }
  c.row('global', 21_001, { value: '15' }); // the level at which the guide of the home screen begins
}
