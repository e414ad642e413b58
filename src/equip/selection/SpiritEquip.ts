import { gd } from '../../core/live';
import { WidePop } from '../../ui/TabbedPop';

/** The relics: their bosses, and what is inherited from them. */
export class SpiritEquip extends WidePop {
  protected override readonly tabs = {
    0: { name: '遗迹', title: '诸神遗迹', page: 'DragonShenXuanBoss', hint: () => gd.player.xinggongFirstHint },
    1: { name: '传承', page: 'XingZhuangPanel2' },
  };
  /** What the window was opened with is meant for its first page. */
  protected override onRadioSelected(value: number): void {
    super.onRadioSelected(value);
    this._openData = null;
  }
}
