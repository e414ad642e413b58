import { featured } from '../../core/features';
import { gd } from '../../core/live';
import type { RadioButton } from '../../engine/Button';
import { PopCommon, page } from '../../ui/PopCommon';

/** The tabs by their value, with the pages behind them. */
const TABS: readonly (readonly [title: string, page: string])[] = [
  ['四象', 'SiXiangPanel'],
  ['星宿', 'XingXiuPanel'],
  ['坐骑', 'ZhanGuPanel'],
];
const SiXiangPopRadio = { sx: 0, xx: 1, zq: 2 } as const;

/** The four symbols and what belongs to them. */
export class RoleSiXiangPop extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    // A page of another feature: without it there is no tab.
    this.radioName = TABS.map(([title, name]) => (name in featured('pages') ? title : ''));
  }
  protected override onRadioSelected(value: number): void {
    const [title, name] = TABS[value] ?? [];
    this.changePage(name ? page(name) : null, title);
    super.onRadioSelected(value);
  }

  protected override showBtnHint(radio: RadioButton): void {
    const { xx, zq } = SiXiangPopRadio;
    this.updateHint(radio, (radio.value === xx && gd.angler.xingXiuHint) || (radio.value === zq && gd.angler.zhanguHint));
  }
}
