import { feature } from '../core/features';
import { HomeSmallMapCtrl } from './HomeSmallMapCtrl';
import { HomeUIVirtual } from './HomeUIVirtual';
import { MainUICtrlB } from './MainUICtrlB';

feature({
  windows: {
    202: MainUICtrlB,
    213: HomeSmallMapCtrl,
    231: HomeUIVirtual,
  },
});
