import { feature } from '../../core/features';
import { RolePop_shenxuan } from './RolePop_shenxuan';
import { SpiritEquip } from './SpiritEquip';
import { shenxuan_soul } from './shenxuan_soul';
import { XingGongAlert } from './XingGongAlert';
import { XingZhuangPanel } from './XingZhuangPanel';
import { XingZhuangPanel2 } from './XingZhuangPanel2';

feature({
  stage: 'stars',
  windows: { 548: XingGongAlert, 734: SpiritEquip },
  pages: { RolePop_shenxuan, shenxuan_soul, XingZhuangPanel, XingZhuangPanel2 },
});
