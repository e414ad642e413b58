import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const XianLingType = { xlUp: 0, xlRein: 1, xl: 2, ss: 3, zc: 4 } as const;
const { xlUp, xlRein, zc } = XianLingType;

/** The companions: the ranger with its levels and rebirths, and the war pets. */
export class XianLingPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    [xlUp]: { name: '游侠', page: 'XianLingNewPanel', hint: angler => angler.isblCosPlayUpHit },
    [xlRein]: { name: '转生', page: 'XianLingZSPanel' },
    [zc]: { name: '战宠', page: 'ZhanChongPanel', hint: angler => angler.ishlsCosPlayUpHit },
  };
}
