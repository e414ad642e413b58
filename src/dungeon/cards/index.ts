import { heroCatalogue, heroStorage } from '../../core/doors';
import { feature } from '../../core/features';
import { heroCards } from '../doors';
import { QunXiongChouKaResult } from './QunXiongChouKaResult';
import { QunXiongMiBaoPanel } from './QunXiongMiBaoPanel';
import { QunXiongStoragePop } from './QunXiongStoragePop';
import { QunXiongTuLuPop } from './QunXiongTuLuPop';

feature({
  windows: { [heroCards.type]: QunXiongChouKaResult, [heroStorage.type]: QunXiongStoragePop, [heroCatalogue.type]: QunXiongTuLuPop },
  pages: { QunXiongMiBaoPanel },
  stage: 'crystal',
});
