import { rowsOf } from '../../src/config/cm';
import { cm, gd, mStage, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { page } from '../../src/ui/PopCommon';
import { DateUtil } from '../../src/util/DateUtil';
import { addRows, samples, scenes } from '../game';
import { item } from './items';

const now = (): number => Math.floor(DateUtil.serverNow() / 1000);
const idsOf = (table: object | undefined, of: (row: never) => boolean): number[] =>
  Object.values(table ?? {})
    .filter(row => of(row as never))
    .map(row => (row as { id: number }).id);

/** Groups of bosses whose floors the sample content has. */
const GROUPS = [10, 47, 61, 62, 63, 64];

/** The clocks of the stores would run on after the window has closed. */
function stopClocks(): void {
  const { boss } = gd;
  for (const id of [boss.timeId, boss.timerId, boss.grTimerId]) clock.cancel(id);
  Object.assign(boss, { timeId: 0, timerId: 0, grTimerId: 0 });
}

/** Some bosses live, others are on their way back. */
function fight(): void {
  const personal = idsOf(cm.duplicate, ({ duplicateType }: { duplicateType: number }) => duplicateType === 43);
  gd.boss.setDuplicateCount({
    beans: personal.map((duplicateId, at) => ({
      ...{ duplicateId, count: 3 - (at % 4), totalCount: 5 },
      ...{ time: at % 3 === 1 ? now() + 700 * at : 0, nextAddTime: now() + 3200 },
    })),
    doubleDuplicate: false,
  });
  gd.boss.updateBossFirstKillInfo(personal.slice(0, 2));
  for (const mapType of [35, 39, 16, 12]) {
    const maps = idsOf(cm.mapPlay, (row: { mapType: number }) => row.mapType === mapType);
    const none = {
      num: 0,
      forgeryId: 0,
      isActive: 0,
      addCount: 0,
      isDoubleChallenge: 0,
      ownerDropNextAddTime: 0,
      leftOwnerDropBuyCount: 0,
    };
    const drops = { ownerDropCount: 2, totalOwnerDropCount: 5, helperDropCount: 1, totalHelperDropCount: 5, helperDropNextAddTime: 0 };
    gd.boss.updateARPGBoss({
      mapType,
      stateList: maps.map((mapId, at) => ({
        ...{ ...none, ...drops, mapId, enterCount: 2, totalCount: 5, leftEnterBuyCount: 5, selectState: at % 2, nextAddTime: now() + 900 },
        ...{ reliveTime: Long.createLongFromNumber(at === 1 ? (now() + 754) * 1000 : 0), reliveFixTime: Long.Zero },
        ...{ hp: Long.createLongFromNumber(at === 1 ? 0 : 64_000), totalHp: Long.createLongFromNumber(100_000) },
        ...{ ownerName: at ? '' : '一剑霜寒', lastOwnerName: '月下听蝉' },
      })),
    });
  }
  stopClocks();
}

/** What lives on the maps, and who was pinned. */
function challenge(): void {
  fight();
  const rows = Object.values(cm.bossTiaoZhan) as { type: number; mapid: unknown }[];
  gd.xuanShang.setAllCsNumData(
    rows.map(({ type }, at) => ({ type, liveCount: at % 3 ? 2 : 0, totalCount: 3, reliveTime: at % 3 ? 0 : now() + 500 + 60 * at })),
  );
  const maps = new Set(rows.flatMap(({ mapid }) => String(mapid).split(/[#|]/).map(Number)));
  gd.xuanShang.setMapMonsterNumber([...maps].map((mapId, at) => ({ mapId, count: (at * 3) % 7 })));
  gd.xuanShang.setshoulingtop({ sortTypeList: [702], mapPlaySortTypeList: [2102] });
  const beans = [...maps].map(mapId => ({ mapId, name: '月下听蝉' }));
  gd.boss.setWorldBossInfo({ count: 1, beans });
}

const opened =
  (...args: unknown[]) =>
  (): UIData => {
    fight();
    return new UIData(null, ...args);
  };
samples[549] = opened(10);
samples[314] = opened(1);

/** The pages of the boss window. */
const PAGES: Record<string, unknown[]> = {
  supreme: [0],
  elite: [1],
  'of all servers': [7, 7],
  'of shared maps': [10, 2],
  temple: [16, 1],
  'of the world': [17],
};
for (const [name, args] of Object.entries(PAGES))
  scenes[`bosses ${name}`] = () => {
    challenge();
    uim.show(549, new UIData(null, ...args));
    return () => uim.hide(549);
  };
samples[3064] = () => {
  challenge();
  return new UIData();
};

/** Rows of the features whose places the sample content hasn't built. */
const LORDS = [2601, 2602, 2603, 2604, 2605, 2606, 2607];
const lordsFrom = (at: number, count: number): string => Array.from({ length: count }, (_, i) => LORDS[(at + i) % LORDS.length]).join('#');
const rows = (...list: { id: number }[]) => Object.fromEntries(list.map(row => [row.id, row]));
const prizes = `${item('强化石')}#5&${item('赤晶')}#2&${item('灵羽')}#8&${item('金锤')}#1&${item('经验丹')}#3&${item('龙骨')}#1&${item('狼牙')}#30`;
const ALWAYS = 83_000;
const LATER = 83_006;

/** Floors of the dark gate. */
const gates = [1, 2, 3, 4, 5].map(floor => ({
  ...{ id: 4900 + floor, name: `黑暗之门 ${floor}层`, mapType: 49, monsterId: lordsFrom(floor, 5), deliver1: '1001#1001#1001#1001#1001' },
  ...{ condition: floor < 4 ? ALWAYS : LATER, groupId: 7 },
}));
/** Bosses of the hunt. */
const hunts = [1, 2].map(rank => ({
  ...{ id: 7300 + rank, duplicateType: 73, mapId: 1003, tips: `${rank}阶`, showText: '40级' },
  ...{ monsterId: LORDS[rank], showRewards: prizes, param: `${item('灵符')}#2` },
}));
/** Maps of the five elements. */
const elements = ['金', '木', '水', '火', '土'].map((name, at) => ({
  ...{ id: 4101 + at, name: `${name}之塔`, mapType: 41, param: 10, monsterId: lordsFrom(at, 3), deliver1: 1001, showRewards: 7200 + at },
  ...{ condition: at < 3 ? ALWAYS : LATER, attribute: '4#5000', param1: '3#50', groupId: 41, sweepCondition2: LATER },
}));
/** Bosses on floors: of the boundless sea, the trial between servers, the war spirits and the ascension. */
const garden = (first: number, groupId: number, param: number, count: number) =>
  Array.from({ length: count }, (_, at) => ({
    ...{ id: first + at, groupId, param: param + Math.floor(at / 3), map: 2101 + at, monsterId: LORDS[at % LORDS.length], deliver1: 1001 },
    ...{ showText1: `${['东', '南', '西', '北'][Math.floor(at / 3)]}境`, showText: '80级', showRewards: 7200 + (at % 5) },
    ...{
      condition: at < 9 ? ALWAYS : LATER,
      sweepCondition2: ALWAYS,
      xscondition: ALWAYS,
      param1: '3#50',
      Add2Time: 7200,
      belongingAdd2: 1,
      ownerDropCount: 5,
    },
  }));
const gardens = [
  ...garden(101, 60, 1, 12),
  ...garden(201, 9, 7, 12),
  ...garden(301, 596, 10, 12),
  ...garden(401, 46, 1, 12),
  ...garden(501, 11, 1, 12),
];

/** Realms of the dragon that sleeps, and those that are taken alone. */
const realm = (id: number, type1: number, type2: number, at: number) => ({
  ...{
    id,
    type: id,
    type1,
    type2,
    typeName: `${['幽', '寒', '炎', '雷'][type2 - 1]}龙之境`,
    showid: LORDS[at % 7],
    showReward: 7200 + (at % 7),
  },
  ...{ deliver: 2101 + 2 * type2, mapid: 2101 + 2 * type2, txt: '境中首领会掉落龙纹材料，击杀消耗神龙元力。' },
});
const dragons = [1, 2, 3].flatMap(type2 =>
  [0, 1, 2].flatMap(at => [realm(1400 + 10 * type2 + at, 14, type2, type2 + at), realm(2400 + 10 * type2 + at, 101, type2, at)]),
);
const alone = [0, 1, 2, 3].map(at => ({
  ...{
    id: 7401 + at,
    duplicateType: 74,
    groupId: 9,
    mapId: 1003,
    tips: `${['青', '赤', '玄', '白'][at]}龙秘境`,
    showText: `${40 + 20 * at}级`,
    limitTimes: '1#3',
  },
  ...{ monsterId: LORDS[at + 2], showRewards: 7202 + at, param: `${item('灵符')}#1`, condition: at < 2 ? ALWAYS : LATER },
}));
/** Areas of the forbidden land, and relics. */
const areas = [0, 1, 2, 3].map(at => ({
  ...{
    id: 901 + at,
    type: 901 + at,
    type1: 9,
    typeName: `${['玄', '赤', '幽', '寂'][at]}冥禁地`,
    showid: lordsFrom(at, 3 - (at % 3)),
    deliver: 1001,
  },
  ...{ openCondition: at < 3 ? ALWAYS : LATER, param: `3#${item('龙骨')}#${item('狼牙')}#${item('灵羽')}` },
  showReward: [`${7200 + at}`, `${item('赤晶')}#${item('龙骨')}`, `${item('金锤')}`].join('|'),
}));
const relics = [0, 1, 2].map(at => ({
  ...{
    id: 1001 + at,
    type: 1001 + at,
    type1: 10,
    typeName: `${['青石', '落日', '沉沙'][at]}遗迹`,
    showid: lordsFrom(at, 4),
    deliver: 1001,
  },
  showReward: `${7201 + at}|${7204 + at}`,
}));
/** Halls of the villa. */
const halls = [410, 411, 412].map(id => ({
  ...{ id, type: id, type1: 98, typeName: ['车迟斗法', '宝库', '沙城'][id - 410], deliver: 1001, txt: '战场内可掠夺他人宝物' },
  showReward: ['龙骨', '赤晶', '灵羽', '金锤'].map(name => `${item(name)}#1`).join('&'),
}));
const carts = [1, 2].flatMap(type =>
  [1, 2].map(biaolv => ({
    ...{ id: 10 * type + biaolv, type, group: 1, biaolv, cost: biaolv === 1 ? `${item('灵符')}#2` : '' },
    ...{ reward: prizes, renounceReward: `${item('赤晶')}#1`, failreward: `${item('赤晶')}#1` },
  })),
);
const sealed = [0, 1, 2, 3].map(at => ({
  ...{ id: 7801 + at, duplicateType: 78, mapId: 1003, tips: `封魔${['一', '二', '三', '四'][at]}层`, showText: '击杀首领消耗体力。' },
  ...{ monsterId: LORDS[at + 1], showRewards: 7201 + at, condition: at < 2 ? ALWAYS : LATER, sweepCondition2: ALWAYS },
}));
const ofDay = (value: string): { value: string } => ({ value: `0=${value}` });
addRows({
  lang: {
    1600: '多服玩家齐聚战场，争夺首领归属。首领倒下后，归属者与协助者均可获得奖励。',
    1011: '护送镖车至终点即可获得奖励，途中可能被其他玩家劫镖。',
    1601: '一、战场全天开放。\n二、首领每两小时复活一次。\n三、每日荣誉值有上限。',
  },
  worldBossReward: {
    1003: Object.fromEntries([1, 2, 3, 4, 5, 101, 201].map(rank => [rank, { id: rank, rank, item: 7200 + (rank % 6) }])),
  },
  xingdou: rows(...gardens),
  mapPlay: rows(...gates, ...elements),
  dailymission: {
    1: rows(
      ...[5, 20, 50, 100, 200].map((kills, at) => ({
        ...{
          id: 9201 + at,
          type: 1,
          name: `击杀首领${kills}只`,
          goal: 9201 + at,
          count: at + 1,
          reward: `${item('赤晶')}#${at + 1}&${item('灵羽')}#2`,
        },
      })),
    ),
  },
  hongbaoturntable: rows(
    ...['赤晶', '灵羽', '金锤', '龙骨', '狼牙', '强化石', '经验丹', '灵符'].map((name, at) => ({
      id: at + 1,
      num: at + 1,
      reward: `${item(name)}#${at + 1}`,
    })),
  ),
  biaoche: rows(...carts),
  yushoupu: { 1: { id: 1, cost: '' } },
  duplicate: rows(...hunts, ...alone, ...sealed),
  goalsgroup: { 1: { id: 1, map: 4904, goals: '9101#9102#9103' } },
  goals: {
    9101: { id: 9101, count: 20, goInfo: '击杀20只二层守门首领' },
    9102: { id: 9102, count: 3, goInfo: '击杀3只二层首领' },
    ...Object.fromEntries([5, 20, 50, 100, 200].map((count, at) => [9201 + at, { id: 9201 + at, count }])),
    9103: { id: 9103, count: 1, goInfo: '达到60级' },
  },
  dupmultiple: {
    73: rows(
      ...[1, 2, 3, 5].map(multiple => {
        const cost = { item: `${item('灵符')}#${multiple}`, condition: multiple < 5 ? ALWAYS : LATER, goalsid: 9101 };
        return { id: multiple, multiple, duplicatetype: 73, ...(multiple > 1 && cost) };
      }),
    ),
    49: rows(...[1, 2, 3].map(multiple => ({ id: 10 + multiple, multiple, mapplaygroup: 7 }))),
  },
  bossTiaoZhan: {
    ...rows(...dragons, ...areas, ...relics, ...halls),
    14001: { id: 14001, type: 14001, type1: 99, showid: lordsFrom(2, 4), mapid: 2102 },
  },
  global: {
    422012: { value: '100#300' },
    430001: { value: ALWAYS },
    135630: { value: '' },
    431018: { value: ALWAYS },
    370001: { value: `14#${ALWAYS}&101#${ALWAYS}` },
    370002: { value: '14#神龙&101#剑灵' },
    370003: { value: '9' },
    220011: { value: ALWAYS },
    220012: { value: '6#20&30#50' },
    222001: { value: 100 },
    222003: { value: 120 },
    431015: { value: 800 },
    44307: { value: '1#1001' },
    44306: ofDay(String(item('龙骨'))),
    44301: ofDay([1, 2, 3, 4, 5].map(() => [item('龙骨'), item('赤晶'), item('灵羽')].join('#')).join('|')),
    44305: ofDay('第一名|第二名|第三名|四至十名|参与奖'),
    44311: ofDay('acti_rank1|acti_rank2|acti_rank3|acti_rank4|acti_rank5'),
    135201: { value: String(item('龙骨')) },
    9604: { value: '1#3' },
    42701: { value: '4#500&5#900&100-4#200&5#400&1000' },
  },
});

/** What the zone tells of them. */
export function descend(): void {
  challenge();
  const back = (at: number): number => (at % 2 ? now() + 3000 * at : 0);
  gd.boss.updateMapPlayBoss({
    mapType: 49,
    bossList: gates.map(({ id, monsterId }) => ({
      ...{ mapId: id, ownerDropCount: 2, totalOwnerDropCount: 3, ownerDropNextAddTime: 0 },
      bossStateList: monsterId.split('#').map((monster, at) => ({ monsterId: Number(monster), reliveTime: back(at) })),
    })),
  });
  gd.boss.updateMapPlayBoss({
    mapType: 41,
    bossList: elements.map(({ id, monsterId }) => ({
      ...{ mapId: id, ownerDropCount: 2, totalOwnerDropCount: 5, ownerDropNextAddTime: now() + 1800 },
      bossStateList: monsterId.split('#').map((monster, at) => ({ monsterId: Number(monster), reliveTime: back(at) })),
    })),
  });
  gd.boss.setShendianBoss();
  gd.boss.updateWorldGardenBossNum(
    [60, 9, 596, 46, 11, 12, 13, ...GROUPS].map(groupId => ({
      groupId,
      count: 3,
      buyCount: 1,
      isActive: 1,
      add2Time: now() + 900,
      countLimit: 5,
    })),
  );
  gd.boss.setWorldGardenBossInfo(
    LORDS.map((configId, at) => ({
      configId,
      mapId: 1,
      reliveTime: Long.createLongFromNumber(back(at) * 1000),
      hp: Long.Zero,
      maxHp: Long.Zero,
    })),
  );
  gd.arpgInst.updateVOTBServersInfo(
    NAMES.map((firstAttackRoleName, at) => ({ serverId: at + 12, firstAttackRoleName, pointX: 0, pointY: 0 })),
  );
  gd.miBao.mibaoDate = [{ suitId: 3, itemIds: [item('龙骨')], level: 1, count: 1, maxLevel: 1 }];
  gd.xuanShang.setMapMonsterTime({
    monsters: LORDS.map((monsterId, at) => ({ monsterId, reliveTime: back(at) })),
    maps: [],
  });
  Object.assign(gd.yabiao, { emsNum: 1, emsMaxNum: 3, emsNumKf: 1, emsMaxNumKf: 3 });
  gd.lilian.updateQnbzInfo({
    goalList: [2, 1, 0, 0, 0].map((status, at) => ({ id: 9201 + at, status, progress: 26 })),
    ...{ count: 3, useCount: 1, hasTurn: [2, 5] },
  });
  gd.player.honorCount = 260;
  gd.player.sealValue = 60;
  gd.player.SYFYInfo[2] = 80;
  for (const { id } of alone) gd.boss.updateDuplicateCount({ duplicateId: id, count: 2 });
  const rankBean = NAMES.map((roleName, at) => ({
    ...{ roleName, rank: at + 1, sid: at + 12, serverName: `青岚${at + 1}服` },
    hurt: Long.createLongFromNumber(386_000_000 / (at + 1)),
  }));
  for (const panelType of [1, 2])
    gd.arpgInst.setworldBossRank({ panelType, selfHurt: rankBean[5]!.hurt, selfRank: 6, dupId: 1003, rankBean });
  gd.arpgInst.setworldBossInfo({
    ...{ monsterId: LORDS[6]!, duplicateId: 1003, historyMaxHurt: rankBean[5]!.hurt, group: Long.createLongFromNumber(300) },
    ...{ duplicateLeftCount: 2, duplicateLeftBuyCount: 3, remainingTime: now() + 5400, career: 2, lastOpenServerDay: 60 },
    tokenExpirationTime: now() + 900,
  });
  const goals: [number, number, boolean][] = [
    [9101, 12, false],
    [9102, 3, true],
    [9103, 0, false],
  ];
  gd.boss.changeGoalDic([
    { cfgId: 1, goalBeans: goals.map(([goalId, curCount, isDone]) => ({ goalId, curCount: Long.createLongFromNumber(curCount), isDone })) },
  ]);
  gd.arpgInst.mojieBossTZCfgDic = undefined;
  gd.arpgInst.devildomPoint = 64;
  gd.player.tuiJianMJValue = 250;
  const demons = rowsOf(cm.bossTiaoZhan).filter(({ type1 }) => type1 === 13);
  gd.arpgInst.updateDevildomRelics(
    demons.map(({ mapid, showid }) => ({
      mapId: Number(mapid),
      monsterList: String(showid)
        .split('#')
        .map((monsterId, at) => ({
          ...{ monsterId: Number(monsterId), isDie: at === 0, sweepCount: 0, addTime: 0, nextDoubleTime: [] },
          reliveTime: Long.createLongFromNumber(back(at) * 1000),
        })),
    })),
  );
  const realms = idsOf(cm.duplicate, ({ duplicateType }: { duplicateType: number }) => duplicateType === 127);
  for (const duplicateId of realms) gd.boss.updateDuplicateCount({ duplicateId, count: 3 });
  gd.boss.updateMiJingNowDupId({ duplicateId: realms[0]!, frees: realms });
  const drops = NAMES.map((rName, at) => ({
    top: 0,
    time: Long.createLongFromNumber(Date.UTC(2026, 0, 5, 12 - at, 7 * at)),
    mapId: 2101 + at,
    monsterId: LORDS[at]!,
    itemId: item(GOODS[at]!),
    rName,
  }));
  gd.dropData.updateMsg(drops);
  stopClocks();
}
const NAMES = ['山中人', '一剑霜寒', '月下听蝉', '南山南', '不系舟', '青衫不改'];
const GOODS = ['龙骨', '流火战甲', '灵羽', '寒玉戒指', '赤晶', '沧浪阔刀'];

for (const [name, tab] of Object.entries({ 'of the demon world': 3, 'of the secret realm': 11, 'of demon gods': 15, 'drop log': 20 })) {
  scenes[`bosses ${name}`] = () => {
    descend();
    uim.show(549, new UIData(null, tab));
    return () => uim.hide(549);
  };
}
const prepared = (make: () => UIData) => (): UIData => {
  descend();
  return make();
};
Object.assign(samples, {
  404: prepared(() => {
    gd.kuafu.iskuafu = true;
    gd.serv.openDay = 30;
    return new UIData(null, 3);
  }),
  422: prepared(() => new UIData()),
  430: prepared(() => new UIData()),
  534: prepared(() => new UIData()),
  561: prepared(() => new UIData()),
  583: prepared(() => new UIData()),
  600: prepared(() => new UIData()),
  665: prepared(() => new UIData({ result: 1, isDouble: 0, emsId: 11, isInsure: 0 })),
  715: prepared(() => new UIData()),
  750: prepared(() => new UIData()),
  766: prepared(() => new UIData()),
  775: () =>
    new UIData({ hurt: Long.createLongFromNumber(86_400_000), itemBean: GOODS.map((name, at) => ({ itemId: item(name), count: at + 1 })) }),
  472: prepared(() => new UIData()),
  473: prepared(() => new UIData({ type: 2, cfg: cm.xingdou[402] })),
  795: prepared(() => new UIData()),
  468: prepared(() => new UIData(4, LORDS[4], 4901, 1001, true)),
  747: () => new UIData(GOODS.map((name, at) => ({ itemId: item(name), count: 3 * at + 1 }))),
  809: () =>
    new UIData(
      GOODS.slice(0, 4).map(name => ({ itemId: item(name), count: 2, config: cm.item[item(name)] })),
      '首领额外奖励',
    ),
  851: prepared(() => new UIData(83_002)),
  854: prepared(() => new UIData({ mapId: 2102, mid: LORDS[1] }, 2)),
  857: prepared(() => new UIData({ mapId: 2103, monsterId: LORDS[2] }, 2)),
  3014: prepared(() => new UIData({ dupCfg: cm.duplicate[7301] })),
  3057: prepared(() => new UIData()),
  867: () => {
    Object.assign(gd.arpgInst, { shenmostate: 2, shenmosytime: now() + 300 });
    return new UIData();
  },
  3066: prepared(() => new UIData()),
  3070: prepared(() => new UIData()),
});
/** Pages of windows that other features bring. */
for (const [title, name] of Object.entries({
  sea: 'WuJiangHaiYuPanel',
  'cross trial': 'XdslBossPop',
  'spirit trial': 'ZhanLingShiLianPanel',
  'kill goals': 'QnbzPage',
  'kill wheel': 'QnbzPage1',
})) {
  scenes[`bosses of the ${title}`] = () => {
    descend();
    const shown = mStage.addChild(page(name)!).setPosition(266, 78);
    shown.show(new UIData());
    return () => {
      shown.hide();
      shown.dispose();
    };
  };
}
scenes['relics of the forbidden land'] = () => {
  descend();
  uim.show(561, new UIData(null, 1));
  return () => uim.hide(561);
};
scenes['treasure hall of the villa'] = () => {
  descend();
  uim.show(583, new UIData(null, 11));
  return () => uim.hide(583);
};
scenes['escorts between servers'] = () => {
  descend();
  uim.show(766, new UIData(null, 1));
  return () => uim.hide(766);
};
scenes['own realms of the dragon'] = () => {
  descend();
  uim.show(422, new UIData(null, 1));
  return () => uim.hide(422);
};
scenes['goals of the dark gate'] = () => {
  descend();
  gates[3]!.condition = ALWAYS;
  uim.show(3066, new UIData());
  return () => {
    gates[3]!.condition = LATER;
    uim.hide(3066);
  };
};
