import { cm, gd, uim } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

const now = (): number => Math.floor(DateUtil.serverNow() / 1000);
const idsOf = (table: object | undefined, of: (row: never) => boolean): number[] =>
  Object.values(table ?? {})
    .filter(row => of(row as never))
    .map(row => (row as { id: number }).id);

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
  for (const mapType of [35, 39]) {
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
