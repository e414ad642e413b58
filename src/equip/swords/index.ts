import { feature } from '../../core/features';
import { demonExchange, demonPieces, demonStrengthening, runeBook } from '../doors';
import { GuJianChangeDialog, GuJianQHDialog } from './dialogs';
import { FuWenBookDialog } from './FuWenBookDialog';
import { FuWenTiaoXiePanel } from './FuWenTiaoXiePanel';
import { GuJianEquipPanel } from './GuJianEquipPanel';
import { GuJianEquipUpPanel } from './GuJianEquipUpPanel';
import { GuJianFuWenPanel } from './GuJianFuWenPanel';
import { GuJianPop } from './GuJianPop';

feature({
  stage: 'cliff',
  windows: {
    [demonPieces.type]: GuJianPop,
    [demonStrengthening.type]: GuJianQHDialog,
    [demonExchange.type]: GuJianChangeDialog,
    [runeBook.type]: FuWenBookDialog,
  },
  pages: { GuJianEquipPanel, GuJianEquipUpPanel, GuJianFuWenPanel, FuWenTiaoXiePanel },
});
