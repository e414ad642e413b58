/*
 * Fills mail, friends, party, guild and rankings with one small invented circle of people, then
 * opens the windows on it. The friends function is the source of them all: members, guild roles,
 * applicants and ranking rows are derived from its records. The guild data builds on the people
 * data, so leadGuild calls knowPeople first. For the rankings, the senders of two models are
 * replaced before the window opens, so that its requests are answered at once.
 */
import { friendsHub, guildHub, rankings } from '../../src/core/doors';
import { gd, mStage, uim } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { ChatModel } from '../../src/net/modules/ChatModel';
import { RankModel } from '../../src/net/modules/RankModel';
import { page } from '../../src/ui/PopCommon';
import { DateUtil } from '../../src/util/DateUtil';
import { content, samples, scenes } from '../game';
import { item } from '../props';

const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '不系舟', '南山南', '小满', '长风渡', '听雨客'];
const HOUR = 3600;
/**
 * Whole seconds, counted back from the server clock.
 */
const ago = (hours: number): number => Math.floor(DateUtil.serverNow() / 1000) - hours * HOUR;
/**
 * A fixed time in seconds, so letters and guild logs keep the same date however often they are
 * shown.
 */
const EVENING = 1_767_000_000;

/**
 * Each call builds new records and new Longs, so changing one list leaves the others alone. The
 * remainders vary the people: those at 3 and 7 have been offline for 15 and 35 hours, and those at
 * 0, 3 and 6 have no guild.
 */
const friends = () =>
  NAMES.map((name, at) => ({
    uid: new Long(500 + at, 0),
    name,
    sex: 1 + (at % 2),
    career: 1 + (at % 3),
    level: 62 - at * 3,
    bean: at === 1 ? { level: 3, isMember: true, yearPay: true, luxury: false } : null,
    unionName: at % 3 ? '云海阁' : '',
    offline: at % 4 === 3 ? ago(at * 5) : 0,
  }));
/**
 * The same people with uid renamed to roleId, as the party data wants it.
 */
const members = () => friends().map(({ uid, ...rest }) => ({ roleId: uid, ...rest }));

/** Letters, friends, a party and the handbook of somebody who has been around. */
function knowPeople(): void {
  // Entries are parted by an ampersand, and each joins an item and its amount with a hash sign.
  const gifts = `20#680&2#300&1#50000&${item('强化石')}#20&${item('灵羽')}#5&${item('赤晶')}#3`;
  // The id also sets the age: letter 5 was sent five hours before EVENING. Without items the
  // letter has no attachment.
  const letter = (id: number, state: number, title: string, desc: string, items = '') => ({
    id,
    state,
    title,
    desc,
    items,
    time: EVENING - id * HOUR,
  });
  // The letters cover states 0, 1 and 2, with and without gifts, and the first has line breaks and
  // coloured text.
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
  // The applicants are the last three people and the found ones the first three.
  Object.assign(gd.friend, { friendList: friends(), applyList: friends().slice(5), foundList: friends().slice(0, 3) });
  // The same uid as the first friend, so the player is also one of the people listed, and the
  // guild leader below.
  gd.player.uid = new Long(500, 0);
  Object.assign(gd.group, { nearPlayer: members(), invitations: [{ groupId: new Long(1, 0), roleId: new Long(501, 0), name: NAMES[1] }] });
  // Two applicants, at positions 4 and 5, who both ask for group 1.
  gd.group.applyInfor = members()
    .slice(4, 6)
    .map(one => ({ ...one, groupId: new Long(1, 0) }));
}

/** A guild that is led by the player. */
function leadGuild(): void {
  knowPeople();
  const [own, ...others] = friends();
  const unionId = new Long(9001, 0);
  const about = { unionId, unionName: '云海阁', unionLevel: 2, leaderName: own!.name, unionNum: 8 };
  // The first five get positions 5, 4, 4, 3 and 2, and everyone after them falls back to 1. Inside
  // this function the name hides the outer members function.
  const members = [own!, ...others].map(({ uid: id, name: memberName, level: memberLevel, career, offline }, at) => ({
    id,
    memberName,
    memberLevel,
    career,
    offlineTime: Long.createLongFromNumber(offline),
    position: [5, 4, 4, 3, 2][at] ?? 1,
  }));
  const log = (announceId: number, operate: string, target = '', newPosition = '') => ({
    announceId,
    operate,
    target,
    newPosition,
    recordTime: EVENING,
  });
  gd.union.updateUnionInfo({
    unionInfo: { ...about, unionGold: 3400, announcement: '每晚八点一起讨伐山君，带好回春丹。\n新来的先看宝典。', assistCompetence: 1 },
    memberList: members,
    logList: [log(122, '听雨客'), log(125, '', '月下听蝉', '副会长'), log(123, '过客'), log(122, '长风渡')],
    settingList: [{ key: 1, value: 1, extraParam: 200_000 }],
    contribution: 320,
    contributionHistory: Long.createLongFromNumber(4860),
    leftItemDonateCount: 7,
  });
  // Size and entry level follow from the level: a guild of level 4 has 26 members and asks for
  // level 40. One that lets people in by itself has applyState 1, the others 2.
  const union = (name: string, level: number, autoEnter: number, leaderName: string) => ({
    unionId: new Long(9100 + level * 7 + name.length, 0),
    unionName: name,
    unionLevel: level,
    leaderName,
    unionNum: 6 + level * 5,
    augmentCount: 1,
    enterLevel: level * 10,
    autoEnter,
    applyState: autoEnter ? 1 : 2,
    bean: null,
    extraBean: null,
  });
  // The player's guild takes over the unionId from above in place of the computed one, so it can
  // be recognised as the own guild.
  const unionInfo = [
    union('听雨楼', 4, 0, '南山南'),
    union('长风盟', 3, 1, '不系舟'),
    { ...union('云海阁', 2, 1, own!.name), unionId },
    union('小镇居民', 1, 1, ''),
    union('寒潭帮', 3, 0, '陆听澜'),
    union('断桥残雪堂', 1, 1, '小满'),
  ];
  gd.union.updateUnionList({ type: 1, unionInfo });
  // The id picks the sender and the number of records: packet 1 is from the second person and
  // lists three receivers, with 1200, 1027 and 854.
  const packet = (id: number, isGet: boolean, isNull: boolean) => ({
    id: new Long(id, 0),
    name: NAMES[id]!,
    message: '恭喜发财',
    money: 8888,
    isGet,
    isNull,
    records: members.slice(0, id + 2).map(({ memberName: name }, at) => ({ name, money: 1200 - at * 173 })),
  });
  gd.union.setRedPackInfo({
    unionRedPackList: [packet(1, false, false), packet(2, true, false), packet(3, false, true), packet(4, false, false)],
    todayCount: 2,
    todayMoney: 1486,
  });
  // The table is nested two levels deep, and both are flattened into one list of rows.
  const beasts = Object.values(content.tables.duplicatehh as Record<string, Record<string, { monsters: number }>>).flatMap(rows =>
    Object.values(rows),
  );
  gd.union.changeUnionBossList(beasts.map(({ monsters: monsterId }, at) => ({ monsterId, state: 0, process: 20 + at * 40 })));
  // The applicants are taken from the others, so the player is never among them.
  gd.union.changeUnionApplyList(
    others.slice(2, 5).map(({ uid: id, name, level, career }) => ({ id, name, level, career, power: Long.Zero })),
  );
}

// The position in this list is the tab number, so the order of the names matters.
for (const [tab, name] of ['info', 'members', 'packets', 'list', 'beasts'].entries())
  scenes[`506 guild and ${name}`] = () => {
    leadGuild();
    guildHub.open(null, tab);
  };
scenes['506 guild and none'] = () => {
  leadGuild();
  // Cleared after everything was filled, so the people and the list of guilds remain while the own
  // guild is gone.
  gd.union.clearUnionInfo();
  guildHub.open();
};
for (const type of [675, 676, 813, 814]) samples[type] = leadGuild;

for (const [tab, name] of ['mail', 'friends', 'party', 'handbook'].entries())
  scenes[`526 people and ${name}`] = () => {
    knowPeople();
    // The first four people, which includes the player, make up the party.
    gd.group.teamMember = members().slice(0, 4);
    friendsHub.open(null, tab);
  };
/** Answers at once what a zone would. */
function ranks(): void {
  knowPeople();
  // Notice 6007 goes to the chat model and any other to the rank model, as if it had come from the
  // zone.
  const hear = (id: number, record: object) => void (id === 6007 ? ChatModel.ins() : RankModel.ins()).sendNotif(id, record);
  RankModel.ins().send1 = rankType => hear(26002, { rankType, rankDataBean: friends() });
  ChatModel.ins().send6 = uid => {
    // The uid comes from an earlier friends call, so it is a different Long, and equals finds the
    // match. An unknown uid gets the first friend.
    const { sex, name, level } = friends().find(one => one.uid === uid || one.uid.equals(uid as Long)) ?? friends()[0]!;
    const worn = [
      [1, '玄铁阔刀'],
      [5, '玄铁战甲'],
    ] as const;
    hear(6007, { canLook: true, name, sex, level, equipItemBeanList: worn.map(([subtype, piece]) => ({ subtype, itemId: item(piece) })) });
  };
  // Opened last, because the replaced senders have to be in place when the window asks for its
  // rows.
  rankings.open(null, 1);
}
samples[529] = ranks;

const known = () => {
  knowPeople();
};
for (const type of [530, 655, 657, 658, 659, 660]) samples[type] = known;

scenes['party at the left edge'] = () => {
  knowPeople();
  gd.group.teamMember = members().slice(0, 4);
  const party = page('H5TeamPopZd')!;
  // Placed in the layer that window 526 uses.
  uim.getLayerByUIType(526).addChild(party).setPosition(4, 190);
  party.show(null);
  return () => {
    // Taken off the layer first, then hidden and torn down.
    party.removeSelf();
    party.hide();
    party.preDis();
  };
};

/** Missions that wait, are done and were paid. */
scenes.missions = () => {
  // Both types get the same three goals, with status 2, 1 and 0.
  for (const type of [1, 2])
    gd.lilian.updateMissionTaskData({
      type,
      goalList: [2, 1, 0].map((status, at) => ({ id: at + 1, status, progress: [20, 100, 340][at]! })),
    });
  const shown = mStage.addChild(page('GuildTaskPanelTab')!).setPosition(266, 78);
  shown.show();
  // The page was added to the stage by hand, so the cleanup has to dispose it as well as hide it.
  return () => {
    shown.hide();
    shown.dispose();
  };
};
