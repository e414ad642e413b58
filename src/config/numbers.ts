import type { Table } from './cm';

/** The columns of each table that the game compares as numbers. */
const columns = new Map(
  `
  _tencentReward group id, activebuttons group id move2, activityai ai, activitycard id type, activityfloor floor id type,
  activityfloor2 floor turn, activitygoals count goal index turn type, activityinvest type, activityline id type,
  activitymilin id rechargeid, activityranks start, activitys activityType group id index showType timeType, activityzhanling id,
  actlifetime goal, attribute_score group type, baoshiSuit id, biaoche type, binghun itemtype, biqiReward type,
  bossTiaoZhan type type1 type2, brocadedcarp goalsid id type, chanshi subtype, clean activityId type,
  compound_id id page1 probability type, conditions conditionType, dailyActivityTime activityType reminder, dailypay round show,
  dailyReward type, dajiangxunbao activityId, doublegoals id, duplicate duplicateType groupId id mapId sequence totalTime, equipbag page,
  exchange recycle, faqi probability1, fashenIds group, feijian level, feijian_genre profession, forlifeRebate id,
  fortreasures activityId type, fuliwheel index turn, fzRewardConfig rank type, gemSet groove group type, goals count, goalsgroup map,
  hjztReward id, hongbaoturntable num, huishou group type, huishouQuanFu activityId, hunqi id, hunshou_ruqin id,
  item 0 1 4 8 21 23 24 39 52 59 67, jinglian subtype, jx_rank level rank, kfbiqiReward type, kfpkpoint id, kfpkrank type,
  killSB level type, killVip2 level, lianqi id, m_spbox buy recharge, map id, mapPlay id mapType param, midautumn activityId goal,
  milin activityid, milin1 grand, mingge id tuijian, mingwen juexing level, mochaojifen type, monster id,
  mysterious activityid buytimes display, newhuashen level, newpvpladdernumberreward id, niepanopen showType, offline id, pack fId,
  packcondition type, payTZ activityId, pintu showtype, pintusuit showtype, purchase extraday id index rest rmb,
  purchaseReward purchase time, qiandao round, qiandaoLeiji round, recharge type, rein pointLevel reinLevel, rental index,
  resolve itemid, ring group, ringzengfu probability1, sbkrewardshow cross, sbtaozhang type, sevenpay day type, shenbing id,
  shenxuantask type, shouhu type, shouhuskill type, skill cls isshow, sponsorVip type, star itemid, store sellId, storeshanggu sellId,
  strengthen type, strengthenshenqi level, strengthensuit id, talentIds group, task type, taskNiuMa group, tianf cls group level,
  tianguan group storey, title id isShow paging type, titleStreng title, TowerDx id, trolley id, tujianIds id page1 page2 page3,
  tulu type, tuluEquipSuit level, union member, vipturn id, weishiReward group id, xingdou groupId map mapType param,
  xiuluohuanhua show type, xiuxian id, xsGoals type, xunbaoNum num type, yihuo compound, zhanchong group, zhanhunqihe isshow level,
  zhanlinghuanhua show type, zhanlingup title, zn type2, zuji group`
    .trim()
    .split(/,\s*/)
    .map(entry => {
      const [table, ...names] = entry.split(' ');
      return [table!, names] as const;
    }),
);
const NUMBER = /^-?\d+(\.\d+)?$/;

/** Some operators write numbers as texts: they become numbers in the rows of a table, however deep these lie. */
export function takeNumbers(name: string, table: Table<unknown>): void {
  const names = columns.get(name);
  if (names) takeFrom(table, names);
}
function takeFrom(rows: Record<string, unknown>, names: readonly string[]): void {
  for (const key in rows) {
    const inner = rows[key];
    if (typeof inner !== 'object' || inner === null) return takeCells(rows, names);
    takeFrom(inner as Record<string, unknown>, names);
  }
}
function takeCells(row: Record<string, unknown>, names: readonly string[]): void {
  for (const name of names) {
    const cell = row[name];
    if (typeof cell === 'string' && NUMBER.test(cell)) row[name] = Number(cell);
  }
}
