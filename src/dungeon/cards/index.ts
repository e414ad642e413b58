import { feature } from '../../core/features';
import { QunXiongChouKaResult } from './QunXiongChouKaResult';
import { QunXiongMiBaoPanel } from './QunXiongMiBaoPanel';
import { QunXiongStoragePop } from './QunXiongStoragePop';
import { QunXiongTuLuPop } from './QunXiongTuLuPop';

feature({
  windows: { 414: QunXiongChouKaResult, 415: QunXiongStoragePop, 419: QunXiongTuLuPop },
  pages: { QunXiongMiBaoPanel },
  stage: 'crystal',
});
