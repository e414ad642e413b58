import { feature } from '../../core/features';
import { NpcActDialog } from './NpcActDialog';
import { NpcCallBossDialog } from './NpcCallBossDialog';
import { NpcCleanRedNameDialog } from './NpcCleanRedNameDialog';
import { NpcCommonDialog } from './NpcCommonDialog';
import { NpcDeliver } from './NpcDeliver';
import { NpcDeliverAndWaygetDialog } from './NpcDeliverAndWaygetDialog';
import { NpcDialog } from './NpcDialog';
import { NpcDialog2 } from './NpcDialog2';
import { NpcDuplicateDialog1 } from './NpcDuplicateDialog1';
import { NpcELeWaygetDialog } from './NpcELeWaygetDialog';
import { NpcJewelForgeDialog } from './NpcJewelForgeDialog';
import { NpcLostLandDialog } from './NpcLostLandDialog';
import { NpcMemberDialog } from './NpcMemberDialog';
import { NpcNewCommonDialogPop } from './NpcNewCommonDialogPop';
import { NpcNewFunction } from './NpcNewFunction';
import { NpcRankDialog } from './NpcRankDialog';
import { NpcTrainRoomDialog } from './NpcTrainRoomDialog';

/** Kinds whose NPCs have no service of their own: they speak, and lead to the places of their rows. */
const PLAIN = [3, 6, 7, 12, 13, 14, 17, 27];

feature({
  stage: 'market',
  windows: { 460: NpcNewCommonDialogPop, 617: NpcDialog, 698: NpcDeliver, 861: NpcNewFunction },
  npcDialogs: {
    ...Object.fromEntries(PLAIN.map(kind => [kind, NpcCommonDialog])),
    1: NpcDuplicateDialog1,
    2: NpcDialog2,
    4: NpcDeliverAndWaygetDialog,
    5: NpcCleanRedNameDialog,
    9: NpcJewelForgeDialog,
    10: NpcActDialog,
    11: NpcRankDialog,
    15: NpcLostLandDialog,
    16: NpcMemberDialog,
    18: NpcCommonDialog,
    19: NpcTrainRoomDialog,
    20: NpcCallBossDialog,
    21: NpcELeWaygetDialog,
  },
});
