import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { samples } from '../game';

const NAMES = ['一剑霜寒', '月下听蝉', '山中人', '不系舟', '陆听澜', '南山南', '小满'];

/** The player climbs the ladder, and others stand above him. */
function ladder(): void {
  const { serv, tianti } = gd;
  Object.assign(serv, {
    openDay: 4,
    curWeekDay: 3,
    curZeroTime: serv.servertime - 15 * 3_600_000,
    openTime: serv.servertime - 3 * 86_400_000,
  });
  tianti.setTiantiInfo({
    rankStage: 4,
    point: 340,
    star: 2,
    attendCount: 31,
    sucCount: 19,
    leftCount: 6,
    hasBuyCount: 1,
    recoverCountDown: 1725,
  });
  tianti.setRweardInfo({
    thisWeekRankInfoList: NAMES.map((name, at) => ({
      rank: at + 1,
      serverName: `青岚${at + 3}服`,
      name,
      sucCount: 60 - at,
      rankStage: 8 - at,
      star: 3,
    })),
    thisWeekInfo: { rankStage: 4, sucCount: 19, rank: 26 },
  });
}
const opened =
  (prepare: () => void, ...args: unknown[]) =>
  (): UIData => {
    prepare();
    return new UIData(null, ...args);
  };

Object.assign(samples, {
  590: opened(ladder),
  607: opened(ladder),
  756: opened(ladder),
  759: opened(ladder),
  837: opened(ladder),
});
