import { heroShown } from '../../core/doors';
import { uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { HeroModel } from '../../net/modules/HeroModel';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { PopUpBase } from '../PopUpBase';

const HeroDialogSkin = skin('HeroDialogSkin', {
  w: 520,
  h: 480,
  parts: {
    img_bg: { source: 'ui:stage', left: 0, right: 0, top: 0, bottom: 0, touch: false },
    txt_title: { at: [0, 24], w: 520, style: 'screenTitle', text: '英雄降临' },
    img_hero: { at: [130, 96], w: 260, h: 300, touch: false },
    grou_jx: { at: [260, 400], touch: false },
    show_pro: { kind: 'progress', horizontalCenter: 0, at: [0, 436], w: 360, h: 12 },
  },
});

const REVEAL = 3000;

/** Reveals the hero who will go with the player, and asks the zone for it. */
export class HeroDialog extends withSkin(PopUpBase, HeroDialogSkin) {
  sex = 1;
  career = 1;

  protected override myCreated(): void {
    this.showRect();
    this.show_pro.value = 0;
  }

  override refr(): void {
    Object.assign(this, heroShown.toldTo(this)[0]);
    this.img_hero.source = `ui:person:${this.career}:${this.sex}`;
    this.grou_jx.disposeChildren();
    const clip = this.grou_jx.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes('hero/hero_stareff', clip);
    clip.play(-1);
    this.img_hero.alpha = 0;
    tween(this.img_hero).to({ alpha: 1 }, REVEAL);
    stopTweens(this.show_pro);
    tween(this.show_pro)
      .to({ value: 1 }, REVEAL)
      .call(() => this.selhero());
  }

  private selhero(): void {
    HeroModel.ins().send2(this.career, this.sex);
    uim.hide(this.uiType);
  }
}
