import { gd } from '../../src/core/live';
import { QunXiongTuLuPanel } from '../../src/growth/catalogue/QunXiongTuLuPanel';
import { scenes } from '../game';
import { pageScene } from './furnace';

scenes['star souls of heroes'] = pageScene(QunXiongTuLuPanel, undefined, () => {
  gd.tuluData.setTuluData([
    { tid: 1, level: 4 },
    { tid: 3, level: 0 },
  ]);
});
