import { bladeBossDetail, challengeWindow, dragonSleep, personalBossPrompt, tribulationBossDetail } from '../../src/boss/doors';
import { rowsOf } from '../../src/config/cm';
import { splitNum } from '../../src/config/split';
import {
  battlefields,
  bossHub,
  bossPrompt,
  crossHub,
  crossServerHub,
  demonResult,
  escortResult,
  extraRewards,
  forbiddenBossPrompt,
  hubPage,
  worldBossResult,
  worldGarden,
} from '../../src/core/doors';
import { cm, gd, mStage, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Long } from '../../src/net/Long';
import { page } from '../../src/ui/PopCommon';
import { DateUtil } from '../../src/util/DateUtil';
import { addRows, samples, scenes } from '../game';
import { item } from '../props';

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
  for (const id of [boss.timerId, boss.grTimerId]) clock.cancel(id);
  Object.assign(boss, { timerId: 0, grTimerId: 0 });
}

/** Some bosses live, others are on their way back. */
function fight(): void {
  const personal = idsOf(cm.duplicate, ({ duplicateType }: { duplicateType: number }) => duplicateType === 43);
  gd.boss.setDuplicateCount({
    beans: personal.map((duplicateId, at) => ({
      duplicateId,
      count: 3 - (at % 4),
      totalCount: 5,
      time: at % 3 === 1 ? now() + 700 * at : 0,
      nextAddTime: now() + 3200,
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
        ...none,
        ...drops,
        mapId,
        enterCount: 2,
        totalCount: 5,
        leftEnterBuyCount: 5,
        selectState: at % 2,
        nextAddTime: now() + 900,
        reliveTime: Long.createLongFromNumber(at === 1 ? (now() + 754) * 1000 : 0),
        reliveFixTime: Long.Zero,
        hp: Long.createLongFromNumber(at === 1 ? 0 : 64_000),
        totalHp: Long.createLongFromNumber(100_000),
        ownerName: at ? '' : '一剑霜寒',
        lastOwnerName: '月下听蝉',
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
  gd.boss.setTianGuanData({ group: 3, storey: 5, alreadyGrade: 1, leftCount: 7 });
}

samples[549] = () => {
  fight();
  bossHub.open(null, 10);
};
samples[314] = () => {
  fight();
  crossHub.open(0, 1);
};

/** The pages of the boss window. */
const PAGES: Record<string, [tab: number, ...more: number[]]> = {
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
    bossHub.open(null, ...args);
  };
samples[3064] = () => {
  challenge();
};

const LORDS = [2601, 2602, 2603, 2604, 2605, 2606, 2607];
/** Maps on which several bosses live: the dark gate, and the five elements. */
const Shared = { gate: 49, element: 41 } as const;
const GOALS = 4904;
const WORLD_BOSS = 12_701;
addRows({
  yushoupu: { 1: { id: 1, cost: '' } },
  goalsgroup: { 1: { id: 1, map: GOALS, goals: '9101#9102#9103' } },
  goals: {
    9101: { id: 9101, count: 20, goInfo: '击杀20只二层守门首领' },
    9102: { id: 9102, count: 3, goInfo: '击杀3只二层首领' },
    9103: { id: 9103, count: 1, goInfo: '达到60级' },
  },
  global: {
    135630: { value: '' },
    431018: { value: 83_000 },
    220012: { value: '6#20&30#50' },
    42701: { value: '4#500|5#900&100-4#200|5#400&1000' },
  },
});

/** What the zone tells of them. */
export function descend(): void {
  challenge();
  const back = (at: number): number => (at % 2 ? now() + (at === 3 ? 93_784 : 3000 * at) : 0);
  for (const mapType of Object.values(Shared))
    gd.boss.updateMapPlayBoss({
      mapType,
      bossList: rowsOf(cm.mapPlay)
        .filter(row => row.mapType === mapType)
        .map(({ id, monsterId }) => ({
          mapId: id,
          ownerDropCount: 2,
          totalOwnerDropCount: 5,
          ownerDropNextAddTime: now() + 1800,
          bossStateList: splitNum(monsterId).map((monster, at) => ({ monsterId: monster, reliveTime: back(at) })),
        })),
    });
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
  const [area] = gd.xuanShang.getJDBossData();
  Object.assign(area ?? {}, { param: `3#${item('龙骨')}#${item('赤晶')}` });
  gd.miBao.mibaoDate = [{ suitId: 3, itemIds: [item('龙骨')], level: 1, count: 1, maxLevel: 1 }];
  gd.xuanShang.setMapMonsterTime({
    monsters: LORDS.map((monsterId, at) => ({ monsterId, reliveTime: back(at) })),
    maps: [],
  });
  Object.assign(gd.yabiao, { emsNum: 1, emsMaxNum: 3, emsNumKf: 1, emsMaxNumKf: 3 });
  gd.lilian.updateQnbzInfo({
    goalList: [2, 1, 0, 0, 0].map((status, at) => ({ id: 9201 + at, status, progress: 26 })),
    count: 3,
    useCount: 1,
    hasTurn: [2, 5],
  });
  gd.player.honorCount = 260;
  gd.player.sealValue = 60;
  gd.player.SYFYInfo[2] = 80;
  for (const { id, duplicateType } of rowsOf(cm.duplicate))
    if (duplicateType === 74) gd.boss.updateDuplicateCount({ duplicateId: id, count: 2 });
  const rankBean = NAMES.map((roleName, at) => ({
    roleName,
    rank: at + 1,
    sid: at + 12,
    serverName: `青岚${at + 1}服`,
    hurt: Long.createLongFromNumber(386_000_000 / (at + 1)),
  }));
  for (const panelType of [1, 2])
    gd.arpgInst.setworldBossRank({ panelType, selfHurt: rankBean[5]!.hurt, selfRank: 6, dupId: WORLD_BOSS, rankBean });
  gd.arpgInst.setworldBossInfo({
    monsterId: LORDS[6]!,
    duplicateId: WORLD_BOSS,
    historyMaxHurt: rankBean[5]!.hurt,
    group: Long.createLongFromNumber(300),
    duplicateLeftCount: 2,
    duplicateLeftBuyCount: 3,
    remainingTime: now() + 5400,
    career: 2,
    lastOpenServerDay: 60,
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
          monsterId: Number(monsterId),
          isDie: at === 0,
          sweepCount: 0,
          addTime: 0,
          nextDoubleTime: [],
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
    bossHub.open(null, tab);
  };
}
const prepared = (show: () => unknown) => () => {
  descend();
  show();
};
Object.assign(samples, {
  404: prepared(() => {
    gd.kuafu.iskuafu = true;
    gd.serv.openDay = 30;
    battlefields.open(null, 3);
  }),
  338: descend,
  422: descend,
  430: descend,
  534: descend,
  561: descend,
  583: prepared(() => worldGarden.open()),
  600: descend,
  665: prepared(() => escortResult.open({ result: 1, isDouble: 0, emsId: 11, isInsure: 0 })),
  715: descend,
  750: descend,
  766: descend,
  775: () =>
    worldBossResult.open({
      hurt: Long.createLongFromNumber(86_400_000),
      itemBean: GOODS.map((name, at) => ({ itemId: item(name), count: at + 1 })),
    }),
  472: descend,
  473: prepared(() => tribulationBossDetail.open({ type: 2, cfg: rowsOf(cm.xingdou).find(({ groupId }) => groupId === 46)! })),
  795: descend,
  468: prepared(() => bladeBossDetail.open(4, LORDS[4]!, 4901, 4901, true)),
  747: () => demonResult.open(GOODS.map((name, at) => ({ itemId: item(name), count: 3 * at + 1 }))),
  809: () =>
    extraRewards.open(
      GOODS.slice(0, 4).map(name => ({ itemId: item(name), count: 2, config: cm.item[item(name)] })),
      '首领额外奖励',
    ),
  851: prepared(() => personalBossPrompt.open(83_002)),
  854: prepared(() => bossPrompt.open({ mapId: 2102, mid: LORDS[1]! }, 2)),
  857: prepared(() => forbiddenBossPrompt.open({ mapId: 2103, monsterId: LORDS[2]! }, 2)),
  3014: prepared(() => challengeWindow.open({ dupCfg: cm.duplicate[7301] })),
  3057: descend,
  867: () => {
    Object.assign(gd.arpgInst, { shenmostate: 2, shenmosytime: now() + 300 });
  },
  3066: descend,
  3070: descend,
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
    shown.show();
    return () => {
      shown.hide();
      shown.dispose();
    };
  };
}
scenes['relics of the forbidden land'] = () => {
  descend();
  uim.show(561, hubPage.tell(undefined, 1));
};
scenes['treasure hall of the villa'] = () => {
  descend();
  worldGarden.open(null, 11);
};
scenes['escorts between servers'] = () => {
  descend();
  crossServerHub.open(null, 1);
};
scenes['own realms of the dragon'] = () => {
  descend();
  dragonSleep.open(null, 1);
};
scenes['goals of the dark gate'] = () => {
  descend();
  const later = rowsOf(cm.mapPlay).filter(({ id, mapType }) => mapType === Shared.gate && id > GOALS);
  const conditions = later.map(({ condition }) => condition);
  for (const floor of later) floor.condition = 83_006;
  uim.show(3066);
  return () => {
    later.forEach((floor, at) => {
      floor.condition = conditions[at];
    });
  };
};
