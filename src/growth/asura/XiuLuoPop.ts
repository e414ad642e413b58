import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  0: { name: '魔域', title: '修罗魔域', page: 'XiuLuoBossPanel' },
  1: { name: '魔装', title: '修罗魔装', page: 'XiuLuoEquipPanel' },
  2: { name: '血脉', title: '修罗血脉', page: 'XiuLuoXueMaiPanel' },
  3: { name: '天赋', title: '觉醒天赋', page: 'XLTianFuPanel', hint: a => a.tianfuClsHint[2] },
  4: { name: '幻化', title: '修罗幻化', page: 'XiuLuoHuanhuaPanel' },
};

/** Everything of the asura: its realm, its armour, its blood, what awakens, and its forms. */
export class XiuLuoPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
