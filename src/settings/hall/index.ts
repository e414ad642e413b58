import { feature } from '../../core/features';
import { bigPlayers, channelPrivileges, platformHall, platformPicture } from '../doors';
import { WankaPop, YyTingPop } from './bigPlayers';
import * as controls from './controls';
import { OperData } from './OperData';
import { TencentTingPop, TencentTingPop2 } from './TencentTingPop';

feature({
  windows: {
    [platformPicture.type]: TencentTingPop2,
    [bigPlayers.type]: WankaPop,
    [platformHall.type]: TencentTingPop,
    [channelPrivileges.type]: YyTingPop,
  },
  stores: { operData: OperData },
  controls,
});
