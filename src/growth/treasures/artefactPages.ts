import { gd } from '../../core/live';
import { RoleModel } from '../../net/modules/RoleModel';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { ArtefactPage } from './ArtefactPage';

/** The setting that asks for a red dot on an artefact, less its type. */
const REMINDER = 2029;
/** A value that stays as it is. */
const KEPT = -1;

/** Sceptre and robe. The player can ask to be reminded of them. */
export class FaqiPop_fq extends ArtefactPage {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(this.remind, this.check_remind);
  }
  override refr(): void {
    super.refr();
    this.check_remind.selected = !!gd.player.settingDic[REMINDER + this.type]?.state;
  }
  private remind(): void {
    const key = REMINDER + this.type;
    RoleModel.ins().send23(key, !gd.player.settingDic[key]?.state, undefined, KEPT, KEPT);
  }
}

/** Bell and cymbals. */
export class NewFaqiPop_fq extends ArtefactPage {
  protected override myCreated(): void {
    super.myCreated();
    this.btn_up1.label = this.btn_up2.label = '升级';
    this.check_remind.visible = false;
  }
}

export class FaqiPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '权杖', page: 'FaqiPop_fq', args: [1], hint: a => a.faqiHint_qz },
    1: { name: '袈裟', page: 'FaqiPop_fq', args: [2], hint: a => a.faqiHint_js },
  };
}
export class NewFaqiPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = {
    0: { name: '金铃', page: 'NewFaqiPop_fq', args: [3], hint: a => a.faqiHint_jl },
    1: { name: '金铙', page: 'NewFaqiPop_fq', args: [4], hint: a => a.faqiHint_jn },
  };
}
