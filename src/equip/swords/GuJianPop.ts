import { gd } from '../../core/live';
import { TabbedPop } from '../../ui/TabbedPop';

/** The demon pieces: worn, set with runes, and raised. */
export class GuJianPop extends TabbedPop {
  protected override readonly tabs = {
    0: { name: '魔装', page: 'GuJianEquipPanel', hint: () => gd.angler.qhHint7 === 1 || gd.angler.gujianHint },
    1: { name: '符石', page: 'GuJianFuWenPanel', hint: () => gd.angler.fuwenHint },
    2: { name: '觉醒', page: 'FuWenTiaoXiePanel', hint: () => gd.angler.fwTiaoXieHint },
    3: { name: '剑魂', page: 'JianZhenPanel', hint: () => gd.angler.jianZhenHint },
    4: { name: '铸灵', title: '魔装铸灵', page: 'GuJianEquipUpPanel', hint: () => gd.angler.gujianEquipHint },
  };
}
