import { feature } from '../../core/features';
import { WankaPop, YyTingPop } from './bigPlayers';
import * as controls from './controls';
import { OperData } from './OperData';
import { TencentTingPop, TencentTingPop2 } from './TencentTingPop';

feature({
  windows: { 425: TencentTingPop2, 477: WankaPop, 580: TencentTingPop, 5520: YyTingPop },
  stores: { operData: OperData },
  controls,
});
