import { hubPage } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { FeiJianPinTuPanel } from '../../src/growth/sword/FeiJianPinTuPanel';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { pageScene } from '../props';

const REALM = 48;
const pieces = (group: number, ...levels: number[]) => levels.map((lv, at) => ({ group, type: at + 1, lv }));

/** Two puzzles are whole, one is begun; the intent opens the second floor. */
function forge(): void {
  gd.pintu.setInfo([...pieces(1, 3, 3, 4, 2, 3, 10), ...pieces(2, 1, 0, 2, 0, 0, 5), ...pieces(5, 2, 2, 1, 2, 1, 1)]);
  gd.fashen.updateFsData({ type: 15, rank: 1, star: 12, huanhuaId: 0 });
}

samples[436] = () => {
  forge();
  const none = { buyCount: 0, isActive: 0, add2Time: 0, countLimit: 5 };
  gd.boss.updateWorldGardenBossNum([{ groupId: REALM, count: 3, ...none }]);
  const now = DateUtil.serverNow();
  const rows = Object.values(cm.xingdou).filter(row => row?.groupId === REALM);
  gd.boss.setWorldGardenBossInfo(
    rows.map((row, at) => ({
      configId: Number(row?.monsterId),
      mapId: row?.map ?? 0,
      hp: Long.Zero,
      maxHp: Long.Zero,
      reliveTime: Long.createLongFromNumber(at % 2 ? now + 754_000 * at : 0),
    })),
  );
  // The clock of the store would run on after the window has closed.
  clock.cancel(gd.boss.timerId);
  gd.boss.timerId = 0;
};
scenes['sword puzzle'] = pageScene(FeiJianPinTuPanel, hubPage.tell(undefined, 1, 1), forge);
scenes['sword puzzle by grades'] = pageScene(FeiJianPinTuPanel, hubPage.tell(undefined, 1, 5), forge);
/** The panel of a piece that is active, and of one that isn't. */
for (const [name, piece] of [
  ['active', 3],
  ['missing', 5],
] as const) {
  const Page = class extends FeiJianPinTuPanel {
    override refr(): void {
      super.refr();
      this.openPiece(piece);
    }
  };
  scenes[`puzzle piece ${name}`] = pageScene(Page, hubPage.tell(undefined, 1, 2), forge);
}
