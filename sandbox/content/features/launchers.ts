import type { Content } from '../Content';
import { reward } from '../goods';
import { homeButton } from '../homeButton';

/** The tiles of each page: "window#tab#tab within" and the name. 999 promises something that is yet to come. */
const PAGES: Record<number, [link: string, name: string][]> = {
  300002: [
    ['590', '天梯争霸'],
    ['338', '无疆海域'],
    ['766#0', '跨服遗迹'],
    ['766#1#5', '魂兽入侵'],
    ['795', '五行之塔'],
    ['430', '热血战场'],
  ],
  300003: [
    ['561', '上古禁地'],
    ['472', '飞升灵境'],
    ['5280', '天关'],
    ['766#0', '跨服遗迹'],
    ['534', '魔神禁地'],
    ['413', '群雄幻境'],
    ['3022', '渡劫'],
  ],
  300004: [
    ['664', '决战云州'],
    ['3021', '圣龙秘令'],
    ['3020', '圣剑试炼'],
    ['999', '沧海'],
    ['3070', '星宿秘境'],
    ['422', '神剑挑战'],
    ['435', '修罗'],
  ],
  300005: [
    ['3057', '猎魂试炼'],
    ['3066', '黑暗之门'],
    ['3025', '秘境夺宝'],
    ['422', '神剑挑战'],
    ['3062', '无尽之海'],
    ['999', '浮空城'],
  ],
};
/** A page of a window that has a button of its own. */
const ESCORT = 7661;
/** Windows that only their buttons open: name, picture, link, and the level from which on they are there. */
const LAUNCHERS: Record<number, [name: string, icon: string, data: string, from: number]> = {
  339: ['每日签到', 'calendar', '339#8#802', 15],
  402: ['消费返利', 'coins', '402', 30],
  413: ['群星试炼', 'star-swirl', '413', 45],
  510: ['首充直购', 'two-coins', '510', 15],
  544: ['灵符兑换', 'trade', '544', 30],
  572: ['开服连礼', 'linked-rings', '572#4613', 15],
  576: ['免费会员', 'medal', '576', 20],
  583: ['跨服圣物', 'lotus', '583', 40],
  595: ['悬赏', 'scroll-unfurled', '595', 30],
  641: ['每日特权', 'lantern', '641#500641', 20],
  679: ['夜行特惠', 'moon', '679#550008', 25],
  681: ['灯下试衣', 'robe', '681#550008', 25],
  734: ['诸神遗迹', 'stone-tablet', '734', 50],
  783: ['登录豪礼', 'open-treasure-chest', '783#803', 15],
  3010: ['七日豪礼', 'chest', '3010#803', 15],
  3017: ['直购集市', 'powder-bag', '3017#500016', 25],
  3025: ['秘境夺宝', 'portal', '3025', 50],
  3056: ['天天有礼', 'peach', '3056#803', 15],
  3063: ['雪夜光环', 'snowflake-2', '3063#500501', 25],
  3077: ['贵客专礼', 'key', '3077#570001', 25],
  3081: ['二选一', 'yin-yang', '3081#500502', 25],
  5280: ['天关', 'trigram-mountain', '5280', 40],
  [ESCORT]: ['护送物资', 'turtle', '766#1#0', 40],
};
const FORCE = 222_001;
/** The beasts come every evening. */
const INVASION = { id: 711, name: '魂兽入侵', activityType: 711, startTime: 20 * 60, overTime: 21 * 60, serviceStart: 1 };
const LEVEL = 50;

/** Pages that lead on to many windows. */
export function write(c: Content): void {
  for (const [row, tiles] of Object.entries(PAGES)) c.row('global', row, { value: tiles.map(tile => tile.join('&')).join('|') });
  c.row('global', FORCE, { value: 100 });
  c.row('dailyActivityTime', INVASION.id, INVASION);
  c.row('gameactive', INVASION.id, {
    id: INVASION.id,
    activityid: INVASION.id,
    sort: INVASION.id,
    name: INVASION.name,
    icon: 'wolf-head',
    level: LEVEL,
    info1: '魂兽自关外来，守得住便有赏。',
    time: '20:00-21:00',
    items: reward(c, '灵羽 5，强化石 10'),
  });
  for (const [id, [name, icon, data, from]] of Object.entries(LAUNCHERS))
    homeButton(c, { id: Number(id), name, icon, data, from, move2: 1 });
  homeButton(c, { id: 3001, name: '群星圣域', icon: 'polar-star', data: '3001', from: 60, move2: 1 });
  homeButton(c, { id: 3026, name: '四方世界', icon: 'compass', data: '3026', from: 60, move2: 1 });
}
