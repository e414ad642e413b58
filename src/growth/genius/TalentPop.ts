import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { talentSkill } from '../doors';

const TABS: Readonly<Record<number, Tab>> = { 0: { name: '天赋', page: 'Talent0Panel' } };

/** The window of the sixteen talents. */
export class TalentPop extends TabbedPop {
  protected override readonly tabs = TABS;

  /** The dot of the page calls to another window that shows it. */
  protected override showBtnHint(): void {}

  override dispose(): void {
    talentSkill.close();
    super.dispose();
  }
}
