import { feature } from '../core/features';
import { KuafuData } from './cross/KuafuData';
import { KuafuSbkData } from './cross/KuafuSbkData';
import { FightLeagueData } from './FightLeagueData';
import { HonourBattleData } from './HonourBattleData';
import { KuafuDuelData } from './KuafuDuelData';
import { KuafuWzzbPipeiAlert, KuafuWzzbReportAlert } from './ladder/alerts';
import { KuafuWzzbDialog, TianTiDialog } from './ladder/rankings';
import { TianTiData } from './ladder/TianTiData';
import { TianTiPop_tt } from './ladder/TianTiPop_tt';
import { MoChaoData } from './MoChaoData';
import { PaoDianData } from './PaoDianData';
import { PeakRaceData } from './peakRace/PeakRaceData';
import { WzzbPop } from './peakRace/WzzbPop';
import { ServerWarData } from './ServerWarData';
import { TvTData } from './TvTData';
import { XdRaceData } from './XdRaceData';
import './hints';

feature({
  windows: {
    590: WzzbPop,
    607: TianTiDialog,
    756: KuafuWzzbPipeiAlert,
    759: KuafuWzzbReportAlert,
    837: KuafuWzzbDialog,
  },
  pages: {
    TianTiPop_tt,
  },
  stores: {
    fightLeague: FightLeagueData,
    honourbattle: HonourBattleData,
    kuafu: KuafuData,
    kuafuDuel: KuafuDuelData,
    kuafusbk: KuafuSbkData,
    mochao: MoChaoData,
    paodian: PaoDianData,
    peakRace: PeakRaceData,
    serverWar: ServerWarData,
    tianti: TianTiData,
    tvt: TvTData,
    xdRace: XdRaceData,
  },
});
