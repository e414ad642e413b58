import { bagWindow, furnace, itemHandling } from '../core/doors';
import { feature } from '../core/features';
import { BagData } from './BagData';
import { BagItemHandldeDialog } from './BagItemHandldeDialog';
import { BagPop } from './BagPop';
import { CangBaoTuData } from './CangBaoTuData';
import { warehouse } from './doors';
import './hints';
import { buttons } from './buttons';
import * as controls from './controls';
import { NoticeUseItemView } from './notices/NoticeUseItemView';
import { NoticeWearEquipView } from './notices/NoticeWearEquipView';
import { StoragePop } from './StoragePop';
import { notices } from './store/offers';

feature({
  buttons,
  controls,
  stage: 'forge',
  windows: {
    [bagWindow.type]: BagPop,
    [warehouse.type]: StoragePop,
    [itemHandling.type]: BagItemHandldeDialog,
  },
  standing: {
    [bagWindow.type]: { aside: true, behind: true },
    [warehouse.type]: { aside: true, withBag: { at: [-578, -232], bag: [0, -232] }, behind: true },
  },
  stores: {
    bag: BagData,
    cangbaotu: CangBaoTuData,
  },
  tabs: { CloudTraderPanel: { window: furnace.type, tab: 4, name: '熔炉' } },
});

notices.use = (entry, gain) => new NoticeUseItemView().open(entry, gain);
notices.wear = (entry, gain, owner) => new NoticeWearEquipView().open(entry, gain, owner);
