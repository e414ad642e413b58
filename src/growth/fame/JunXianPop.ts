import type { AnglerData } from '../../ui/AnglerData';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';

const FAME = 1;

/** What the titles of the court, fame and divine treasures give. */
export class JunXianPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '封号', hint: ({ junxian, skill_tf, skill_tf_hero }: AnglerData) => junxian || skill_tf === 1 || skill_tf_hero === 1 },
    [FAME]: { name: '威望', page: 'FamePop' },
    5: { name: '神宝' },
  };

  /** Only fame has something to show. */
  override refr(): void {
    super.refr();
    if (this.page) return;
    this.onRadioSelected(FAME);
    this.onRadioRender();
  }
}
