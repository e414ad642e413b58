import { defineControl } from '../../control/defineControl';
import { feature } from '../../core/features';
import { gd } from '../../core/live';
import { FishData, fishPondWindow } from './FishData';
import { FishPondPanel, FishPondPop } from './FishPondPanel';
import { PondButton } from './PondButton';

feature({
  stage: 'crystal',
  stores: { fish: FishData },
  controls: { FishControl: defineControl('FishControl', { 324002: r => gd.fish.setInfo(r), 324006: r => gd.fish.newFishes(r) }) },
  windows: { [fishPondWindow.type]: FishPondPop },
  pages: { FishPondPanel },
  barParts: { PondButton },
});
