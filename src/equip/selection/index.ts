import { divineSelection, spiritStones, starPalace } from '../../core/doors';
import { feature } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import * as controls from './controls';
import { EquipTaskData } from './EquipTaskData';
import { RolePop_shenxuan } from './RolePop_shenxuan';
import { ShenXuanData } from './ShenXuanData';
import { SpiritEquip } from './SpiritEquip';
import { shenxuan_soul } from './shenxuan_soul';
import { XingGongAlert } from './XingGongAlert';
import { XingZhuangPanel } from './XingZhuangPanel';
import { XingZhuangPanel2 } from './XingZhuangPanel2';

/** The divine selection, and the souls that its pieces hold. */
class SelectionPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '神选', page: 'RolePop_shenxuan' },
    1: { name: '神魂', page: 'shenxuan_soul' },
  };
}

import { buttons } from './buttons';

feature({
  stores: { equiptask: EquipTaskData, shenxuan: ShenXuanData },
  controls,
  buttons,
  stage: 'stars',
  windows: { [starPalace.type]: XingGongAlert, [spiritStones.type]: SpiritEquip, [divineSelection.type]: SelectionPop },
  pages: { RolePop_shenxuan, shenxuan_soul, XingZhuangPanel, XingZhuangPanel2 },
});
