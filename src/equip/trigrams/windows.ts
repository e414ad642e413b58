import { gd } from '../../core/live';
import { TabbedPop } from '../../ui/TabbedPop';

/** The five elements and the eight trigrams. */
export class BaGuaPop extends TabbedPop {
  protected override readonly tabs = {
    0: { name: '五行', page: 'RolePop_awake', hint: () => gd.awake.checkHint() },
    1: { name: '八卦', page: 'BaGuaPanel' },
  };
}

export class BaGuaResolvePop extends TabbedPop {
  protected override readonly tabs = { 0: { name: '分解', title: '八卦分解', page: 'BaGuaResolve' } };
}
