import {
  blades,
  campWarResult,
  dailyMoney,
  fightResult,
  flagProgress,
  guildFightResult,
  huntOver,
  invincibility,
  meleeOver,
  springPayout,
} from '../core/doors';
import { feature } from '../core/features';
import {
  campRanks,
  campRewards,
  flagHolders,
  flagRewards,
  guildFightRanks,
  guildFightRewards,
  inspiration,
  siegeKills,
  siegeRanks,
  springRewards,
  topCountdown,
} from './doors';
import { hudPages, hudWindows } from './hud';
import { results } from './results';
import './hints';
import { buttons } from './buttons';

const endings = [campWarResult, guildFightResult, huntOver, meleeOver];
/** Boards of what is fought on one map. */
const boards = [siegeRanks, campRanks, campRewards, flagHolders, flagRewards, springRewards, guildFightRanks, guildFightRewards];

feature({
  buttons,
  stage: 'crystal',
  windows: {
    ...results,
    ...hudWindows,
  },
  standing: {
    ...Object.fromEntries([...Object.keys(results), ...endings.map(({ type }) => type)].map(type => [type, { leadsOut: true }])),
    [springPayout.type]: { layer: 'mainLayer' },
    [flagProgress.type]: { layer: 'mainLayer' },
    [topCountdown.type]: { layer: 'mainLayer' },
    [dailyMoney.type]: { layer: 'mainLayer' },
    [blades.type]: { layer: 'mainLayer' },
    [invincibility.type]: { layer: 'commonLayer' },
    [siegeKills.type]: { layer: 'commonLayer' },
    [fightResult.type]: { leadsOut: true, endsWithMap: true },
    [inspiration.type]: { endsWithMap: true },
    ...Object.fromEntries(boards.map(({ type }) => [type, { endsWithMap: true }])),
  },
  pages: {
    ...hudPages,
  },
});
