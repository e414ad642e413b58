import { killGoals } from '../../../../core/doors';
import { featured } from '../../../../core/features';
import { js_gameVars } from '../../../../core/settings';
import { type Tab, TabbedPop } from '../../../../ui/TabbedPop';

const TABS: Record<number, Tab> = {
  0: { name: '打金', page: 'DaBaoBaoKuPage' },
  1: { name: '福利', page: 'QnbzPage1' },
  2: { name: '聚宝', page: 'JuBaoPanel', hint: angler => angler.jubaoHint || angler.jubaoUp },
  3: { name: '密藏', title: '上古密藏', page: 'MiZangPanel', hint: angler => angler.checkShangGuHint() },
  4: { name: '图鉴', page: 'TuJianPanel' },
};
const REVIEW: Record<number, Tab> = { 0: { name: '仙果', page: 'DaBaoBaoKuPage' } };

/** The vault: ways to earn from several features. One whose page nobody brings has no tab. */
export class DaBaoBaoKuPop extends TabbedPop {
  protected override readonly tabs = js_gameVars.WXGS
    ? REVIEW
    : Object.fromEntries(Object.entries(TABS).filter(([, tab]) => tab.page && tab.page in featured('pages')));
  protected override readonly ways = js_gameVars.WXGS ? [] : ([['击杀', killGoals]] as const);
}
