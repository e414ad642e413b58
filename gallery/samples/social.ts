import { gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { ChatModel } from '../../src/net/modules/ChatModel';
import { RankModel } from '../../src/net/modules/RankModel';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { item } from './items';

const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '不系舟', '南山南', '小满', '长风渡', '听雨客'];
const HOUR = 3600;
const ago = (hours: number): number => Math.floor(DateUtil.serverNow() / 1000) - hours * HOUR;
const EVENING = 1_767_000_000;

const friends = () =>
  NAMES.map((name, at) => ({
    ...{ uid: new Long(500 + at, 0), name, sex: 1 + (at % 2), career: 1 + (at % 3), level: 62 - at * 3 },
    ...{ unionName: at % 3 ? '云海阁' : '', offline: at % 4 === 3 ? ago(at * 5) : 0 },
  }));
const members = () => friends().map(({ uid, ...rest }) => ({ roleId: uid, ...rest }));

/** Letters, friends, a party and the handbook of somebody who has been around. */
function knowPeople(): void {
  const gifts = `20#680&2#300&1#50000&${item('强化石')}#20&${item('灵羽')}#5&${item('赤晶')}#3`;
  const letter = (id: number, state: number, title: string, desc: string, items = '') => ({
    id,
    state,
    title,
    desc,
    items,
    time: EVENING - id * HOUR,
  });
  gd.email.setEmails([
    letter(
      1,
      0,
      '首领参与奖励',
      '你在昨夜的讨伐中出力甚多，这是应得的一份。<br/><br/>山君已退回深山，<font color="#F4C566">三日之后</font>或会再来。',
      gifts,
    ),
    letter(2, 0, '青岚镇欢迎你', '引路人阿灯在镇口等你。'),
    letter(5, 1, '维护补偿', '昨夜停服维护，让各位久等了。', gifts),
    letter(9, 2, '排行奖励', '本周战力排行第 26 名。', gifts),
  ]);
  const entry = (id: number, state: number, title: string, desc: string) => ({
    id,
    state,
    title,
    desc,
    items: `${item('强化石')}#5&${item('经验丹')}#1`,
  });
  gd.email.setBaodians([
    entry(1, 2, '初入江湖', '跟着任务走，等级升得最快。'),
    entry(2, 1, '强化装备', '穿在身上的装备都能强化。强化石由首领与任务产出，越高的等级所需越多。'),
    entry(3, 0, '加入行会', '行会里有人照应，也有只属于会众的首领。'),
  ]);
  Object.assign(gd.friend, { friendList: friends(), applyList: friends().slice(5), foundList: friends().slice(0, 3) });
  gd.player.uid = new Long(500, 0);
  Object.assign(gd.group, { nearPlayer: members(), invitations: [{ groupId: new Long(1, 0), roleId: new Long(501, 0), name: NAMES[1] }] });
  gd.group.applyInfor = { ...members()[4]!, groupId: new Long(1, 0) };
}

for (const [tab, name] of ['mail', 'friends', 'party', 'handbook'].entries())
  scenes[`526 people, ${name}`.replace(',', ' and')] = () => {
    knowPeople();
    gd.group.teamMember = members().slice(0, 4);
    uim.show(526, new UIData(null, tab));
    return () => uim.hide(526);
  };
/** Answers at once what a zone would. */
function ranks(): UIData {
  knowPeople();
  const hear = (id: number, record: object) => void (id === 6007 ? ChatModel.ins() : RankModel.ins()).sendNotif(id, record);
  RankModel.ins().send1 = rankType => hear(26002, { rankType, rankDataBean: friends() });
  ChatModel.ins().send6 = uid => {
    const { sex, name, level } = friends().find(one => one.uid === uid || one.uid.equals(uid as Long))!;
    const worn = [
      [1, '玄铁阔刀'],
      [5, '玄铁战甲'],
    ] as const;
    hear(6007, { canLook: true, name, sex, level, equipItemBeanList: worn.map(([subtype, piece]) => ({ subtype, itemId: item(piece) })) });
  };
  return new UIData(null, 1);
}
samples[529] = ranks;

const known = () => {
  knowPeople();
  return new UIData();
};
for (const type of [530, 655, 657, 658, 659, 660]) samples[type] = known;
