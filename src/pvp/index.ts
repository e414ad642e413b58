import { feature } from '../core/features';
import { FightLeagueData } from './FightLeagueData';
import { HonourBattleData } from './HonourBattleData';
import { KuafuData } from './KuafuData';
import { KuafuDuelData } from './KuafuDuelData';
import { KuafuSbkData } from './KuafuSbkData';
import { MoChaoData } from './MoChaoData';
import { PaoDianData } from './PaoDianData';
import { PeakRaceData } from './PeakRaceData';
import { ServerWarData } from './ServerWarData';
import { TianTiData } from './TianTiData';
import { TvTData } from './TvTData';
import { XdRaceData } from './XdRaceData';
import './hints';

feature({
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
