import { feature } from '../../core/features';
import { ChiBangPanel } from './ChiBangPanel';
import { JianZhenPanel } from './JianZhenPanel';
import { JianZhongPanel } from './JianZhongPanel';
import { JingMaiPanel } from './JingMaiPanel';
import { WangGuanPanel, ZhanWenPanel } from './plainTracks';
import { GuardPanel, ShengJianPanel } from './slotTracks';

feature({
  pages: { ChiBangPanel, GuardPanel, JianZhenPanel, JianZhongPanel, JingMaiPanel, ShengJianPanel, WangGuanPanel, ZhanWenPanel },
});
