import { gd } from '../../core/live';
import { WidePop } from '../../ui/TabbedPop';

/** The relics: their bosses, and what is inherited from them. */
export class SpiritEquip extends WidePop {
  protected override readonly tabs = {
    0: { name: '遗迹', title: '诸神遗迹', page: 'DragonShenXuanBoss', hint: () => gd.player.xinggongFirstHint },
    1: { name: '传承', page: 'XingZhuangPanel2' },
  };
}
