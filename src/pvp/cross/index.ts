import { feature } from '../../core/features';
import * as controls from './controls';
import { DaKuafuPop, KuafuPanel } from './DaKuafuPop';
import { DragonEmpireDialog } from './DragonEmpireDialog';
import { KuafuData } from './KuafuData';
import { KuafuSbkData } from './KuafuSbkData';

feature({
  windows: { 318: DaKuafuPop, 601: DragonEmpireDialog },
  pages: { KuafuPanel },
  stores: { kuafu: KuafuData, kuafusbk: KuafuSbkData },
  controls,
  stage: 'arena',
});
