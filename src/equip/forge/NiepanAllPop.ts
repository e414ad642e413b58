import { refining } from '../../core/doors';
import { gd } from '../../core/live';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const STRENGTHEN = ['qhHint1', 'qhHint2', 'qhHint3', 'qhHint5', 'qhHint6', 'qhHint8', 'qhHint9', 'qhHint10', 'qhHint11'] as const;
const AWAKENING = 15;

/** The tabs by their number. */
const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '强星', page: 'NiepanPop2', hint: a => STRENGTHEN.some(flag => a[flag] === 1) },
  1: { name: '符文', page: 'FuWenEquipPanel' },
  3: { name: '融合' },
  4: { name: '拆分' },
  5: { name: '镶嵌', page: 'NewBaoshiPanel', hint: a => a.baoshiHint },
  7: { name: '注灵', page: 'ZhuLingPanel' },
  8: { name: '涅槃', page: 'NiepanPanel', hint: a => a.allforgestage === 1 },
  9: { name: '传世', page: 'ChanShiEquipPanel' },
  10: { name: '精炼', page: 'JinglianEquipPanel' },
  11: { name: '注灵', page: 'JueXingEquipPanel' },
  [AWAKENING]: { name: '龙魂', page: 'RolePop_awake', hint: a => gd.awake.checkHint() || a.awakeUpHint },
  16: { name: '神铸', page: 'ShenZhuPanel' },
  17: { name: '铭文', page: 'EpigraphPanel' },
};

/** The forge: one window for all that raises worn equipment. */
export class NiepanAllPop extends TabbedPop {
  protected override readonly tabs = TABS;
  protected override readonly ways = [['淬炼', refining]] as const;
}
