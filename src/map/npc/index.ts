import { npcDialog, npcPlaces, npcTransfers } from '../../core/doors';
import { feature } from '../../core/features';
import { campFire, gemBench, instanceKeeper, npcFunction } from '../doors';
import { NpcActDialog } from './NpcActDialog';
import { NpcCallBossDialog } from './NpcCallBossDialog';
import { NpcCleanRedNameDialog } from './NpcCleanRedNameDialog';
import { NpcCommonDialog } from './NpcCommonDialog';
import { NpcDeliver } from './NpcDeliver';
import { NpcDeliverAndWaygetDialog } from './NpcDeliverAndWaygetDialog';
import { NpcDialog } from './NpcDialog';
import { NpcDialog2 } from './NpcDialog2';
import { NpcDragonEmpireDialog } from './NpcDragonEmpireDialog';
import { NpcDuplicateDialog } from './NpcDuplicateDialog';
import { NpcDuplicateDialog1 } from './NpcDuplicateDialog1';
import { NpcELeWaygetDialog } from './NpcELeWaygetDialog';
import { NpcFmRewardDialog } from './NpcFmRewardDialog';
import { NpcGouhuoDialog } from './NpcGouhuoDialog';
import { NpcJewelForgeDialog } from './NpcJewelForgeDialog';
import { NpcJewelForgePanel } from './NpcJewelForgePanel';
import { NpcLianhunDialog } from './NpcLianhunDialog';
import { NpcLostLandDialog } from './NpcLostLandDialog';
import { NpcMemberDialog } from './NpcMemberDialog';
import { NpcMingWenDialog } from './NpcMingWenDialog';
import { NpcMultiPage } from './NpcMultiPage';
import { NpcNewCommonDialogPop } from './NpcNewCommonDialogPop';
import { NpcNewFunction } from './NpcNewFunction';
import { NpcRankDialog } from './NpcRankDialog';
import { NpcStoreDialog } from './NpcStoreDialog';
import { NpcTrainRoomDialog } from './NpcTrainRoomDialog';
import { NpcUnionOccupationDialog } from './NpcUnionOccupationDialog';
import { NpcZombieHunter } from './NpcZombieHunter';

feature({
  stage: 'market',
  windows: {
    [npcPlaces.type]: NpcNewCommonDialogPop,
    [npcDialog.type]: NpcDialog,
    [instanceKeeper.type]: NpcDuplicateDialog,
    [gemBench.type]: NpcJewelForgePanel,
    [npcTransfers.type]: NpcDeliver,
    [npcFunction.type]: NpcNewFunction,
    [campFire.type]: NpcGouhuoDialog,
  },
  standing: {
    [npcTransfers.type]: { ofNpc: true },
    [npcDialog.type]: { ofNpc: true },
    [npcFunction.type]: { ofNpc: true },
    [instanceKeeper.type]: { ofNpc: true },
  },
  npcDialogs: {
    1: NpcDuplicateDialog1,
    2: NpcDialog2,
    3: NpcMultiPage,
    4: NpcDeliverAndWaygetDialog,
    5: NpcCleanRedNameDialog,
    6: NpcUnionOccupationDialog,
    7: NpcStoreDialog,
    9: NpcJewelForgeDialog,
    10: NpcActDialog,
    11: NpcRankDialog,
    12: NpcFmRewardDialog,
    13: NpcZombieHunter,
    14: NpcDragonEmpireDialog,
    15: NpcLostLandDialog,
    16: NpcMemberDialog,
    17: NpcMingWenDialog,
    18: NpcCommonDialog,
    19: NpcTrainRoomDialog,
    20: NpcCallBossDialog,
    21: NpcELeWaygetDialog,
    27: NpcLianhunDialog,
  },
});
