import { feature } from '../../core/features';
import { BagRandomBoxDialogPop } from './BagRandomBoxDialogPop';
import { BlindBoxDialog } from './BlindBoxDialog';
import { GiftBagPop, GiftBagPop1 } from './GiftBagPop';

feature({ windows: { 451: BlindBoxDialog, 559: GiftBagPop, 832: BagRandomBoxDialogPop, 3042: GiftBagPop1 }, stage: 'forge' });
