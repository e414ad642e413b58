import { cutGains, inscriptionRecycling } from '../../core/doors';
import { feature } from '../../core/features';
import {
  awakenedInscription,
  betterChance,
  betterInscription,
  epigraphs,
  inscriptionBook,
  inscriptionCutting,
  inscriptionSuits,
  pieceInscriptions,
  protection,
} from '../doors';
import { MWItemJueXing, MWItemUpgrade } from './betterInscriptions';
import * as controls from './controls';
import { EpigraphPanel, EpigraphPop } from './EpigraphPanel';
import { EpigraphSuitPanel } from './EpigraphSuitPanel';
import { MingWen, MingWenPop } from './MingWen';
import { MingWenBuyGaiLvAlert } from './MingWenBuyGaiLvAlert';
import { MingWenData } from './MingWenData';
import { MingWenQieGe } from './MingWenQieGe';
import { MingWenQieGeGetAlert } from './MingWenQieGeGetAlert';
import { MingWenRecycle } from './MingWenRecycle';
import { MingWenTuJian, MingWenTuJianPop } from './MingWenTuJian';
import { XbProtect } from './XbProtect';

feature({
  stores: { mingwen: MingWenData },
  controls,
  stage: 'library',
  windows: {
    [epigraphs.type]: EpigraphPop,
    [awakenedInscription.type]: MWItemJueXing,
    [betterInscription.type]: MWItemUpgrade,
    [inscriptionBook.type]: MingWenTuJianPop,
    [inscriptionSuits.type]: EpigraphSuitPanel,

    [pieceInscriptions.type]: MingWenPop,
    [betterChance.type]: MingWenBuyGaiLvAlert,
    [inscriptionCutting.type]: MingWenQieGe,
    [inscriptionRecycling.type]: MingWenRecycle,
    [protection.type]: XbProtect,
    [cutGains.type]: MingWenQieGeGetAlert,
  },
  standing: { [inscriptionRecycling.type]: { aside: true, withBag: { at: [0, -202.5], bag: [-575, -202.5], shows: 1, keeps: true } } },
  pages: { EpigraphPanel, MingWen, MingWenTuJian },
});
