import { allianceWar, dragonLog } from '../../core/doors';
import { feature } from '../../core/features';
import { allianceBoss } from '../doors';
import * as controls from './controls';
import { DivineDragonPanel } from './DivineDragonPanel';
import { DragonCallPanel } from './DragonCallPanel';
import { DragonLogPanel } from './DragonLogPanel';
import { FightLeagueAlert } from './FightLeagueAlert';
import { FightLeagueData } from './FightLeagueData';
import { FightLeagueMapPanel } from './FightLeagueMapPanel';
import { FightLeaguePanel } from './FightLeaguePanel';
import { FightLeaguePop } from './FightLeaguePop';
import { FightLeagueSBKRewardPanel } from './FightLeagueSBKRewardPanel';
import { H5FightLeagueCtrl } from './H5FightLeagueCtrl';

feature({
  windows: { [allianceWar.type]: FightLeaguePop, [allianceBoss.type]: FightLeagueAlert, [dragonLog.type]: DragonLogPanel },
  standing: {
    [allianceWar.type]: { endsWithMap: true },
    [allianceBoss.type]: { endsWithMap: true },
  },
  pages: { DivineDragonPanel, DragonCallPanel, FightLeagueMapPanel, FightLeaguePanel, FightLeagueSBKRewardPanel, H5FightLeagueCtrl },
  stores: { fightLeague: FightLeagueData },
  controls,
  stage: 'arena',
});
