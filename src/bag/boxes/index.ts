import { giftBagContents, randomBox } from '../../core/doors';
import { feature } from '../../core/features';
import { blindBox, giftBag } from '../doors';
import { BagRandomBoxDialogPop } from './BagRandomBoxDialogPop';
import { BlindBoxDialog } from './BlindBoxDialog';
import { GiftBagPop, GiftBagPop1 } from './GiftBagPop';

feature({
  windows: {
    [blindBox.type]: BlindBoxDialog,
    [giftBag.type]: GiftBagPop,
    [randomBox.type]: BagRandomBoxDialogPop,
    [giftBagContents.type]: GiftBagPop1,
  },
  stage: 'forge',
});
