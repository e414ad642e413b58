import { feature } from '../../core/features';
import { blackMarket } from '../doors';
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
    540: KFPaimaiPop,
    571: JishouPop,
    591: PaimaiPop,
    611: PaimaiTipAlert,
    615: PaimaiPutOnAlert2,
    619: PaimaiXiajiaAlert,
    686: PaimaiJingPaiAlert,
    847: UnionPaimaiRecord,
    3048: PaimaiBaiTanUpAlert,
    3049: PaimaiBaiTanListAlert,
    [blackMarket.type]: BlackMarketPop,
  },
  pages: { BlackMarketPanel, Paimai },
});
