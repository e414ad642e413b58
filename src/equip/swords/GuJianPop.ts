import { gd } from '../../core/live';
import { TabbedPop } from '../../ui/TabbedPop';

/** The demon pieces: worn, set with runes, and raised. */
export class GuJianPop extends TabbedPop {
  protected override readonly tabs = {
    0: { name: '魔装', page: 'GuJianEquipPanel', hint: () => gd.angler.qhHint7 === 1 },
    1: { name: '符石', page: 'GuJianFuWenPanel' },
    2: { name: '觉醒', page: 'FuWenTiaoXiePanel' },
    3: { name: '剑魂', page: 'JianZhenPanel' },
    4: { name: '铸灵', title: '魔装铸灵', page: 'GuJianEquipUpPanel' },
  };
}
