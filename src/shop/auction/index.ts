import { auctionHouse } from '../../core/doors';
import { feature } from '../../core/features';
import {
  auctionTips,
  bidding,
  blackMarket,
  crossAuction,
  guildSaleRecords,
  putUpForSale,
  sellingSide,
  stallGoods,
  stallOffer,
  takeOffSale,
} from '../doors';
import { PaimaiBaiTanListAlert } from '../stalls/PaimaiAllBaiTanPop';
import { PaimaiBaiTanUpAlert } from '../stalls/PaimaiBaiTanUpAlert';
import { BlackMarketPanel, BlackMarketPop } from './BlackMarketPanel';
import { buttons } from './buttons';
import * as controls from './controls';
import { KFPaimaiPop } from './KFPaimaiPop';
import { PaimaiTipAlert, PaimaiXiajiaAlert } from './notices';
import { JishouPop, Paimai, PaimaiPop } from './Paimai';
import { PaimaiData } from './PaimaiData';
import { PaimaiJingPaiAlert } from './PaimaiJingPaiAlert';
import { PaimaiPutOnAlert2 } from './PaimaiPutOnAlert2';
import { UnionPaimaiRecord } from './records';

feature({
  stores: { paimai: PaimaiData },
  controls,
  buttons,
  stage: 'market',
  windows: {
    [crossAuction.type]: KFPaimaiPop,
    [sellingSide.type]: JishouPop,
    [auctionHouse.type]: PaimaiPop,
    [auctionTips.type]: PaimaiTipAlert,
    [putUpForSale.type]: PaimaiPutOnAlert2,
    [takeOffSale.type]: PaimaiXiajiaAlert,
    [bidding.type]: PaimaiJingPaiAlert,
    [guildSaleRecords.type]: UnionPaimaiRecord,
    [stallOffer.type]: PaimaiBaiTanUpAlert,
    [stallGoods.type]: PaimaiBaiTanListAlert,
    [blackMarket.type]: BlackMarketPop,
  },
  pages: { BlackMarketPanel, Paimai },
});
