import { gd } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { RunningEffect } from '../../hud/bar/RunningEffect';
import { from, onEach, type WindowPart } from '../../hud/WindowPart';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { fishPondWindow } from './FishData';

const PondSkin = skin('FishPondButtonSkin', {
  w: 56,
  h: 70,
  parts: {
    fishAnim: { w: 56, h: 50, touch: false },
    btn_fish: { look: 'hudApp', icon: 'ui:activity:fishing:8FD9F5', iconSize: 50, text: '鱼塘', w: 56, h: 62 },
    fishPro: { kind: 'progress', w: 44, h: 5, fill: '5FBF6A', at: [6, 64] },
    fishFull: { text: '满', kind: 'label', size: 12, bold: true, color: '#FFD36A', stroke: 1.5, at: [2, -4], visible: false },
    fishHint: { kind: 'image', source: 'h_hint', w: 12, h: 12, at: [42, 2], touch: false, visible: false },
  },
});
class PondView extends withSkin(Component, PondSkin) {}

/** The fish pond on the home screen: how full it is, and the way there. */
export class PondButton implements WindowPart {
  private readonly view = new PondView();
  private readonly effect: RunningEffect;

  readonly hears = [
    from(
      gd.player,
      onEach(['experienceAndLevel', 'rebirthLevel', 'map'], () => this.refr()),
    ),
    from(gd.serv, { day: () => this.refr() }),
    from(gd.fish, { pond: () => this.showPond() }),
    from(gd.bag, { items: () => this.showPond() }),
  ];

  constructor(bar: UIBase) {
    this.view.create();
    this.effect = new RunningEffect(this.view.fishAnim, 'fishEnter', [-155, -155]);
    Object.assign(bar.addChild(this.view), { right: 8, bottom: 398, visible: false });
    bar.addAutoEventListener(() => fishPondWindow.toggle(), this.view.btn_fish);
  }

  refr(): void {
    const isOpen = !gd.map.hideFish && Logic.checkOpenLevel(fishPondWindow.type, 0, 0, false);
    this.view.visible = this.effect.on = isOpen;
    if (isOpen) this.showPond();
  }

  private showPond(): void {
    const { fishPro, fishFull, fishHint } = this.view;
    fishPro.value = gd.fish.fill;
    fishFull.visible = gd.fish.fill >= 1;
    fishHint.visible = gd.fish.checkFishHint();
  }

  dispose(): void {
    this.effect.on = false;
  }
}
