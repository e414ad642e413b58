import { type Tab, TabbedPop } from '../../ui/TabbedPop';

/** Where the dragon's order leads: its card, the holy sword and the divine seal. */
export class ShengLongMiLingPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: {
      name: '秘令',
      title: '神龙秘令',
      page: 'ActivityNvShenBoXiangCar',
      hint: a => a.shengJianShiLianHint || a.newMonthCardHint || a.isOoneOpen || a.shenlongHint || a.shenlongOneOpen === 1,
    },
    1: { name: '圣剑', page: 'ShengJianPanel' },
    3: { name: '神印', page: 'ShenYinPanel' },
  };
}

/** The trials in a window of their own. */
export class ShengJianShiLianPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '秘宝', title: '神龙秘宝', page: 'ShengJianShiLianPanel' },
  };
}
