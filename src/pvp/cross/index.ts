import { arenaHub, betweenServers } from '../../core/doors';
import { feature } from '../../core/features';
import * as controls from './controls';
import { DaKuafuPop, KuafuPanel } from './DaKuafuPop';
import { DragonEmpireDialog } from './DragonEmpireDialog';
import { KuafuData } from './KuafuData';
import { KuafuSbkData } from './KuafuSbkData';

feature({
  windows: { [arenaHub.type]: DaKuafuPop, [betweenServers.type]: DragonEmpireDialog },
  standing: { [arenaHub.type]: { endsWithMap: true } },
  pages: { KuafuPanel },
  stores: { kuafu: KuafuData, kuafusbk: KuafuSbkData },
  controls,
  stage: 'arena',
});
