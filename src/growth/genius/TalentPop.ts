import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { talentSkill } from '../doors';

const TABS: Readonly<Record<number, Tab>> = { 0: { name: '天赋', page: 'Talent0Panel' } };

/** The window of the sixteen talents. */
export class TalentPop extends TabbedPop {
  protected override readonly tabs = TABS;

  override dispose(): void {
    talentSkill.close();
    super.dispose();
  }
}
