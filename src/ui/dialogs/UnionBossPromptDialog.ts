import { Capability } from '../../core/Capability';
import { guildBossPrompt } from '../../core/doors';
import { cm, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PopUpBase } from '../PopUpBase';
import { countDown } from './countDown';
import { standRight } from './standRight';

const UnionBossPromptSkin = skin('UnionBossPromptDialogSkin', {
  frame: 'dialog',
  title: '行会试炼',
  w: 380,
  parts: {
    bg: { kind: 'image', left: 0, right: 0, top: 0, bottom: 0 },
    txt_name: { w: 340, h: 46, wrap: true, align: 'center', size: 15, color: '#F4EAD3' },
    btn_qx: { text: '取消', look: 'quiet', w: 120 },
    btn_tz: { text: '挑战', look: 'main', w: 120 },
  },
  rows: `txt_name
         ~ btn_qx btn_tz ~`,
});

const CLOSE_AFTER = 20;

/** Offers to fight the boss that the guild has just called. */
export class UnionBossPromptDialog extends withSkin(PopUpBase, UnionBossPromptSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_qx);
    this.addAutoEventListener(this.doTouch, this.btn_tz);
    if (Capability.mobileUI) this.addAutoEventListener(this.doTouch, this.bg);
  }

  private get monsterId(): number {
    return guildBossPrompt.toldTo(this)[0] ?? 0;
  }

  override refr(): void {
    if (!this.monsterId) return this.closeUI();
    this.txt_name.text = `行会试炼已激活，${cm.getMonsterConfig(this.monsterId)?.name ?? ''}已被成功召出`;
    countDown(
      this,
      CLOSE_AFTER,
      left => {
        this.btn_qx.label = `取消(${left})`;
      },
      () => this.closeUI(),
    );
  }

  private doTouch(): void {
    DuplicateModel.ins().send24(this.monsterId);
    uim.hide(this.uiType);
  }

  override onResize(): void {
    standRight(this);
  }
}
