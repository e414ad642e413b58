import { question } from '../../core/Answer';
import { careerCard } from '../../core/doors';
import { gd } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { HeroModel } from '../../net/modules/HeroModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { PopUpBase } from '../PopUpBase';

const TurnJobCardSkin = skin('TurnJobCardDialogSkin', {
  frame: 'dialog',
  w: 460,
  parts: {
    txt_title: {},
    txt_des: { w: 420, wrap: true, align: 'center', size: 15, pitch: 22 },
    img_job1: { w: 150, h: 170, touch: false },
    img_job2: { w: 150, h: 170, touch: false },
    btn_fun: { w: 150, look: 'next' },
    btn_fun2: { w: 150, look: 'next' },
  },
  rows: `txt_des
         ~ img_job1 ~ img_job2 ~
         ~ btn_fun ~ btn_fun2 ~`,
});

const CAREERS = [1, 2, 3];
const OWN = 1;
/** Before the character or the hero changes the career. */
const askToChange = question<[present: string, chosen: string]>(178);

/** Lets the player change the career of the own character or of the hero. */
export class TurnJobCardDialog extends withSkin(PopUpBase, TurnJobCardSkin) {
  private herotype = OWN;

  protected override myCreated(): void {
    this.addAutoEventListener(this.onTouch, this.btn_fun, this.btn_fun2);
  }

  override refr(): void {
    this.herotype = careerCard.toldTo(this)[0] ?? OWN;
    const own = this.herotype === OWN;
    this.txt_title.text = own ? '转职' : '英雄转职';
    this.txt_des.html = Lang.getId(own ? 1307 : 1328);
    this.setinfo();
  }

  /** The two careers that the player doesn't have. */
  private setinfo(): void {
    const { career, sex } = gd.player;
    const others = CAREERS.filter(one => one !== career);
    [this.btn_fun, this.btn_fun2].forEach((button, i) => {
      button.name = String(others[i]);
      button.label = `成为${Logic.getCareerName(others[i]!)}`;
    });
    this.img_job1.source = `ui:person:${others[0]}:${sex}`;
    this.img_job2.source = `ui:person:${others[1]}:${sex}`;
  }

  private onTouch({ currentTarget }: Touch): void {
    const nowcareer = Number(currentTarget.name);
    const change = (): void => {
      if (this.herotype === OWN) {
        gd.player.isfirstHandyKey = true;
        RoleModel.ins().send48(nowcareer);
      } else HeroModel.ins().send5(nowcareer);
      this.closeUI();
    };
    askToChange(change, Logic.getCareerName(gd.player.career), Logic.getCareerName(nowcareer));
  }
}
