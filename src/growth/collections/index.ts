import { rebirthHub, soulsAndInsurance } from '../../core/doors';
import { feature } from '../../core/features';
import * as controls from './controls';
import { TuJianData } from './TuJianData';
import { XiangYaoPuPanel } from './XiangYaoPuPanel';
import { XiangYaoPuPop } from './XiangYaoPuPop';

feature({
  stores: { tujian: TuJianData },
  controls,
  stage: 'library',
  windows: { [soulsAndInsurance.type]: XiangYaoPuPop },
  pages: { XiangYaoPuPanel },
  tabs: { XiangYaoPuPanel: { window: rebirthHub.type, tab: 12, name: '图鉴', hint: a => a.xiangYaoPuRedHint } },
});
