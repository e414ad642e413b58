import { gd } from '../../core/live';
import { WidePop } from '../../ui/TabbedPop';

const AntiquePopRadio = { jb: 0, gd: 1 } as const;

/** Antiques: appraised, and worn. */
export class AntiquePop extends WidePop {
  protected override readonly tabs = {
    [AntiquePopRadio.jb]: { name: '鉴宝', page: 'AntiqueVerifyPanel', hint: () => gd.angler.antiqueItemHit },
    [AntiquePopRadio.gd]: { name: '古董', page: 'AntiqueItemsPanel', hint: () => gd.angler.antiqueBagHit },
  };
}
