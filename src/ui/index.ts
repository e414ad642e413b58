import {
  careerCard,
  claimedGains,
  demonBookPiece,
  doubleToken,
  featureButton,
  featurePreview,
  firstScreen,
  gained,
  generalPurchase,
  guildBossPrompt,
  guildFounding,
  hammerWheel,
  healer,
  heroShown,
  ingotGains,
  memories,
  newImmortal,
  packPurchase,
  paymentChoice,
  powerItems,
  purchase,
  questionBox,
  recoveredGains,
  revival,
  rewardShow,
  rules,
  smeltedGains,
  summonTokens,
  talentBatch,
  waysToGet,
} from '../core/doors';
import { feature } from '../core/features';
import { uim } from '../core/live';
import { standingOf } from '../core/windowTypes';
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
  needsHero: {
    window: () => uim.isInUse,
    result: () => uim.open.some(({ uiType }) => standingOf(uiType).leadsOut),
  },
  windows: {
    [hammerWheel.type]: LjbzDialog,
    [gained.type]: GetItemShowAlert,
    [smeltedGains.type]: GetItemShowAlert2,
    [recoveredGains.type]: GetItemShowAlert2,
    [claimedGains.type]: GetItemShowAlert2,
    [ingotGains.type]: GetItemShowAlert2,
    [newImmortal.type]: XianLingActiveDialog,
    [featureButton.type]: ActiveAdvancePop,
    [firstScreen.type]: GameStartDialog,
    [demonBookPiece.type]: XiangYaoPuDialog,
    [careerCard.type]: TurnJobCardDialog,
    [guildFounding.type]: UnionCreateDialog,
    [purchase.type]: StoreBuyItemAlert,
    [paymentChoice.type]: RechargeAlert,
    [talentBatch.type]: TianfuBatchAlert,
    [rewardShow.type]: RewardShow,
    [rules.type]: LangTipsDialog,
    [doubleToken.type]: WorldBossTFLDialog,
    [waysToGet.type]: ZWayGetDialog,
    [generalPurchase.type]: NoticeBuyDialog,
    [summonTokens.type]: GetZhaoHuanLingDialog,
    [healer.type]: CureNpcDialog,
    [powerItems.type]: PowerUseDialog,
    [memories.type]: GameMemoryDialog,
    [heroShown.type]: HeroDialog,
    [revival.type]: AlertReliveDialog,
    [questionBox.type]: AlertDialog,
    [guildBossPrompt.type]: UnionBossPromptDialog,
    [featurePreview.type]: AdvanceNoticePop,
    [packPurchase.type]: StoreBuyGiftAlert,
  },
  standing: {
    [rules.type]: { layer: 'storyLayer' },
    [revival.type]: { layer: 'alertLayer' },
    [guildBossPrompt.type]: { endsWithMap: true, prompt: true },
    [healer.type]: { prompt: true },
    [demonBookPiece.type]: { prompt: true },
    [generalPurchase.type]: { prompt: 'asked' },
    [summonTokens.type]: { prompt: true },
  },
  pages: { ActiveAdvancePanel, PayShowComponent },
});
