import { feature } from '../../core/features';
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
  windows: { 3072: FightLeaguePop, 3073: FightLeagueAlert, 3082: DragonLogPanel },
  pages: { DivineDragonPanel, DragonCallPanel, FightLeagueMapPanel, FightLeaguePanel, FightLeagueSBKRewardPanel, H5FightLeagueCtrl },
  stores: { fightLeague: FightLeagueData },
  controls,
  stage: 'arena',
});
