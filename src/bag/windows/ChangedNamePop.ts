import { gd, ncm, platform } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { UserModel } from '../../net/modules/UserModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { Lang } from '../../util/Lang';
import { renaming } from '../doors';

const ChangeNameSkin = skin('ChangeNameSkin', {
  frame: 'dialog',
  title: '更改名称',
  w: 380,
  parts: {
    txt_desc: { style: 'dim', text: '新的名称', w: 320 },
    txt_input: { kind: 'input', maxChars: 7, align: 'center', w: 340, h: 44 },
    btn_recovery: { text: '确 定', look: 'main', w: 150 },
  },
  rows: `txt_desc
         txt_input
         ~ btn_recovery ~`,
});

const Card = { character: 2001147, guild: 2001148 } as const;

/** Gives the character or its guild a new name, by the card that was used. */
export class ChangedNamePop extends withSkin(PopUpBase, ChangeNameSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(this.rename, this.btn_recovery);
  }

  private rename(): void {
    const name = this.txt_input.text.trim();
    if (!name) return ncm.err(Lang.get('请输入名称'));
    const [, card] = renaming.toldTo(this);
    const send = () => UserModel.ins().send12(name);
    if (card === Card.character) js_gameVars.isWX ? platform.msgCheck(name, send) : send();
    else if (card === Card.guild) {
      if (gd.union.unionInfo?.unionName) UnionModel.ins().send50(name);
      else ncm.err('请先创建行会');
    }
    this.closeUI();
  }
}
