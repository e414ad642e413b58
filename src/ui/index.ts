import { feature } from '../core/features';
import { AlertDialog } from './AlertDialog';
import { AlertReliveDialog } from './AlertReliveDialog';
import { AnglerData } from './AnglerData';
import { ActiveAdvancePanel } from './dialogs/ActiveAdvancePanel';
import { ActiveAdvancePop } from './dialogs/ActiveAdvancePop';
import { AdvanceNoticePop } from './dialogs/AdvanceNoticePop';
import { CureNpcDialog } from './dialogs/CureNpcDialog';
import { GameMemoryDialog } from './dialogs/GameMemoryDialog';
import { GameStartDialog } from './dialogs/GameStartDialog';
import { GetItemShowAlert, GetItemShowAlert2 } from './dialogs/GetItemShowAlert';
import { GetZhaoHuanLingDialog } from './dialogs/GetZhaoHuanLingDialog';
import { HeroDialog } from './dialogs/HeroDialog';
import { LangTipsDialog } from './dialogs/LangTipsDialog';
import { LjbzDialog } from './dialogs/LjbzDialog';
import { NoticeBuyDialog } from './dialogs/NoticeBuyDialog';
import { PowerUseDialog } from './dialogs/PowerUseDialog';
import { RechargeAlert } from './dialogs/RechargeAlert';
import { RewardShow } from './dialogs/RewardShow';
import { StoreBuyGiftAlert } from './dialogs/StoreBuyGiftAlert';
import { StoreBuyItemAlert } from './dialogs/StoreBuyItemAlert';
import { TianfuBatchAlert } from './dialogs/TianfuBatchAlert';
import { TurnJobCardDialog } from './dialogs/TurnJobCardDialog';
import { UnionBossPromptDialog } from './dialogs/UnionBossPromptDialog';
import { UnionCreateDialog } from './dialogs/UnionCreateDialog';
import { WorldBossTFLDialog } from './dialogs/WorldBossTFLDialog';
import { XiangYaoPuDialog } from './dialogs/XiangYaoPuDialog';
import { XianLingActiveDialog } from './dialogs/XianLingActiveDialog';
import { ZWayGetDialog } from './dialogs/ZWayGetDialog';
import { PayShowComponent } from './item/PayShowComponent';
import './frames';
import './parts';

feature({
  stores: { angler: AnglerData },
  windows: {
    336: LjbzDialog,
    337: GetItemShowAlert,
    340: GetItemShowAlert2,
    670: GetItemShowAlert2,
    700: GetItemShowAlert2,
    835: GetItemShowAlert2,
    490: XianLingActiveDialog,
    498: ActiveAdvancePop,
    593: GameStartDialog,
    662: XiangYaoPuDialog,
    672: TurnJobCardDialog,
    705: UnionCreateDialog,
    711: StoreBuyItemAlert,
    731: RechargeAlert,
    738: TianfuBatchAlert,
    748: RewardShow,
    749: LangTipsDialog,
    757: WorldBossTFLDialog,
    792: ZWayGetDialog,
    853: NoticeBuyDialog,
    855: GetZhaoHuanLingDialog,
    869: CureNpcDialog,
    872: PowerUseDialog,
    902: GameMemoryDialog,
    903: HeroDialog,
    992: AlertReliveDialog,
    2001: AlertDialog,
    3009: UnionBossPromptDialog,
    3013: AdvanceNoticePop,
    3051: StoreBuyGiftAlert,
  },
  standing: { 749: { layer: 'storyLayer' }, 992: { layer: 'alertLayer' } },
  pages: { ActiveAdvancePanel, PayShowComponent },
});
