import { uim } from '../../core/live';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const TABS: Readonly<Record<number, Tab>> = { 0: { name: '天赋', page: 'Talent0Panel' } };
const BOOK = 493;

/** The window of the sixteen talents. */
export class TalentPop extends TabbedPop {
  protected override readonly tabs = TABS;

  override dispose(): void {
    uim.hide(BOOK);
    super.dispose();
  }
}
