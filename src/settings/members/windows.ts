import { PlainPop } from '../../ui/PlainPop';
import type { UIBase } from '../../ui/UIBase';
import { FuliPopNewSuperMember, FuliPopSuperMember } from './ContactPage';

/** A window of one page. */
const windowOf = (title: string, Page: new () => UIBase) =>
  class extends PlainPop {
    protected override onRadioSelected(value: number): void {
      this.changePage(new Page(), title);
      super.onRadioSelected(value);
    }
  };

/** The super members, and those of the highest tier. */
export class SuperVipPop extends windowOf('超级会员', FuliPopSuperMember) {}
export class SuperVipSeniorPop extends windowOf('至尊会员', FuliPopNewSuperMember) {}
