import { feature } from '../core/features';
import { AnglerData } from './AnglerData';
import { GetItemShowAlert, GetItemShowAlert2 } from './dialogs/GetItemShowAlert';
import { GetZhaoHuanLingDialog } from './dialogs/GetZhaoHuanLingDialog';
import { NoticeBuyDialog } from './dialogs/NoticeBuyDialog';
import { RechargeAlert } from './dialogs/RechargeAlert';
import { RewardShow } from './dialogs/RewardShow';
import { StoreBuyGiftAlert } from './dialogs/StoreBuyGiftAlert';
import { StoreBuyItemAlert } from './dialogs/StoreBuyItemAlert';
import { ZWayGetDialog } from './dialogs/ZWayGetDialog';
import './frames';
import './hints/jumps';
import './hints/marks';
import { PayShowComponent } from './item/PayShowComponent';
import './parts';

feature({
  stores: { angler: AnglerData },
  windows: {
    337: GetItemShowAlert,
    340: GetItemShowAlert2,
    711: StoreBuyItemAlert,
    731: RechargeAlert,
    748: RewardShow,
    792: ZWayGetDialog,
    853: NoticeBuyDialog,
    855: GetZhaoHuanLingDialog,
    3051: StoreBuyGiftAlert,
  },
  pages: { PayShowComponent },
});
