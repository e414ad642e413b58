import { cm, gd, ncm } from '../../core/live';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { met, plain } from '../../ui/words';
import { DaKuafuType } from '../cross/matchKinds';
import { type Battle, MatchPage } from '../parts/MatchPage';

const QUEUED = 1;
const Ranks = { honour: 741, stronghold: 754 } as const;
const Rules = { honour: 1178, stronghold: 1187 } as const;

/** The honour battle: two camps on an island. */
export class KuafuHonourBattlePop extends MatchPage {
  protected override readonly battle: Battle = {
    title: '决战海岛',
    rules: Rules.honour,
    ranks: Ranks.honour,
    waits: () => gd.honourbattle.panelInfo?.matchState === QUEUED,
    join: () => GamepvpModel.ins().send1(DaKuafuType.ryzc),
    facts: () => [plain('两军登岛，先得满分者胜')],
  };
}

const inInstance = (): boolean => cm.map[gd.map.curMapId]?.duplicate === 1 || !!cm.mapPlay[gd.map.curMapId];

/** The battle for the strongholds of the canyon. */
export class KuafuCaptureStrongholdPop extends MatchPage {
  protected override readonly battle: Battle = {
    title: '勇者峡谷',
    rules: Rules.stronghold,
    ranks: Ranks.stronghold,
    waits: () => gd.honourbattle.qzjdmatchState === QUEUED,
    join() {
      if (inInstance()) ncm.err('当前已在副本中,无法匹配！');
      else GamepvpModel.ins().send1(DaKuafuType.qdjd);
    },
    facts: () => [
      plain('击败对手：') + met(gd.honourbattle.nowqzjdkillnum, true),
      plain('我的积分：') + met(gd.honourbattle.qzjdMyscore ?? 0, true),
    ],
  };
}
