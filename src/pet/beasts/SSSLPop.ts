import { featured } from '../../core/features';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const SSSLPopRadio = { boss: 0, boss2: 1, up: 2, equip: 3 } as const;

/** The four holy beasts: their trials and their vault, their blood and their equipment. */
export class SSSLPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [SSSLPopRadio.boss]: { name: '试炼', page: 'ShengShouSLPanel' },
    [SSSLPopRadio.boss2]: { name: '宝库', page: 'ShengShouBKPanel', hint: angler => angler.shengShouBKHint || angler.jifenHint },
    [SSSLPopRadio.up]: { name: '血脉', page: 'ShengShouXueMaiPanel' },
    [SSSLPopRadio.equip]: { name: '圣装', page: 'ShengShouEquip' },
  };

  protected override myCreated(): void {
    super.myCreated();
    // Trial and vault are pages of another feature: without it there is no tab.
    for (const [tab, { page = '' }] of Object.entries(this.tabs)) if (!(page in featured('pages'))) this.radioName[Number(tab)] = '';
  }
}
