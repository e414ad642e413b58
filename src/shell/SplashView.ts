import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { skin, withSkin } from '../engine/skin';
import { tween } from '../engine/tween';
import { CreateRoleScence } from './CreateRoleScence';
import { SceneBase, SceneManager } from './SceneManager';

const FADE_IN = 500;
const HOLD = 800;

const SplashSkin = skin('SplashViewSkin', { parts: { bg: { kind: 'image', alpha: 0, horizontalCenter: 0, verticalCenter: 0 } } });

/** Shows one picture of the host, then the roles. */
export class SplashView extends withSkin(Component, SplashSkin) {
  protected override createChildren(): void {
    console.log('进入健康提示');
    this.showImg();
  }

  private showImg(): void {
    const { splashs = '', isAddSplashs, addSplashs = '', splashsTime } = js_gameVars;
    const picture = (isAddSplashs && addSplashs.split('&')[0]) || splashs.split('&')[0];
    const next = () => SceneManager.Instance.changeScene(CreateRoleScence);
    if (!picture) {
      Object.assign(js_gameVars, { splashs: '', isAddSplashs: false });
      return next();
    }
    const hold = splashsTime ? splashsTime * 1000 : HOLD;
    this.bg.source = `img/${picture}`;
    tween(this.bg).to({ alpha: 1 }, FADE_IN).wait(hold).to({ alpha: 0 }, hold).call(next);
  }
}

export class SplashScene extends SceneBase {
  override show(): void {
    this.put(new SplashView());
  }
}
