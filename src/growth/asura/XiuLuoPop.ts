import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = {
  1: { name: '魔装', title: '修罗魔装', page: 'XiuLuoEquipPanel' },
  2: { name: '血脉', title: '修罗血脉', page: 'XiuLuoXueMaiPanel' },
};

/** Everything of the asura: its realm, its armour, its blood, what awakens, and its forms. */
export class XiuLuoPop extends TabbedPop {
  protected override readonly tabs = TABS;
}
