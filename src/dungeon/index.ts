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
import { guildFightRanks, inspiration, siegeKills, topCountdown } from './doors';
import { hudPages, hudWindows } from './hud';
import { results } from './results';
import './hints';
import { buttons } from './buttons';

const endings = [campWarResult, guildFightResult, huntOver, meleeOver];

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
    [guildFightRanks.type]: { endsWithMap: true },
  },
  pages: {
    ...hudPages,
  },
});
