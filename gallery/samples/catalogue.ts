import { cm, gd, tips } from '../../src/core/live';
import { QunXiongTuLuEquip } from '../../src/growth/catalogue/QunXiongTuLuEquip';
import { QunXiongTuLuPanel } from '../../src/growth/catalogue/QunXiongTuLuPanel';
import { suitText } from '../../src/growth/catalogue/suits';
import { cataloguePiece } from '../../src/growth/doors';
import { samples, scenes } from '../game';
import { pageScene } from '../props';

scenes['star souls of heroes'] = pageScene(QunXiongTuLuPanel, undefined, () => {
  gd.tuluData.setTuluData([
    { tid: 1, level: 4 },
    { tid: 3, level: 0 },
  ]);
});

/** The pieces of the first hero: two were raised, one is missing. */
const equip = (): void => {
  gd.tuluData.setTuluData([{ tid: 1, level: 4 }]);
  const levels = [3, 5, 0].map((level, at) => ({ type: at + 1, level }));
  gd.tuluData.setTuLuEquipInfo([{ tid: 1, tuLuEquipBean: levels }]);
  gd.tuluData.updateTuLuSuitInfo({ tid: 1, size: 8 });
};
scenes['pieces of heroes'] = pageScene(QunXiongTuLuEquip, undefined, equip);
samples[499] = () => {
  equip();
  cataloguePiece.open(1, cm.tulu[1]);
};
scenes['suit of a hero'] = () => {
  gd.tuluData.setTuLuEquipInfo([{ tid: 1, tuLuEquipBean: [3, 2, 5].map((level, at) => ({ type: at + 1, level })) }]);
  gd.tuluData.updateTuLuSuitInfo({ tid: 1, size: 10 });
  tips.showTips(8, suitText(1), 3, 500, 120);
  return () => tips.closeTip();
};
