import { feature } from '../../core/features';
import { GuJianChangeDialog, GuJianQHDialog } from './dialogs';
import { FuWenBookDialog } from './FuWenBookDialog';
import { FuWenTiaoXiePanel } from './FuWenTiaoXiePanel';
import { GuJianEquipPanel } from './GuJianEquipPanel';
import { GuJianEquipUpPanel } from './GuJianEquipUpPanel';
import { GuJianFuWenPanel } from './GuJianFuWenPanel';
import { GuJianPop } from './GuJianPop';

feature({
  stage: 'cliff',
  windows: { 465: GuJianPop, 466: GuJianQHDialog, 467: GuJianChangeDialog, 475: FuWenBookDialog },
  pages: { GuJianEquipPanel, GuJianEquipUpPanel, GuJianFuWenPanel, FuWenTiaoXiePanel },
});
