import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { skin, withSkin } from '../engine/skin';
import { tween } from '../engine/tween';
import { Background } from './Background';
import { SceneBase } from './SceneManager';
import { loginMiddle, loginScenery } from './scenery';
import { getData } from './TalkToPhp';

const LoginSkin = skin('LoginSceneSkin', {
  parts: {
    img_box: { source: 'ui:frame.plain', w: 420, h: 220, horizontalCenter: 0, verticalCenter: 0 },
    txt_login: { horizontalCenter: 0, verticalCenter: -64, style: 'windowTitle', text: '账号登录' },
    input_name: { w: 300, h: 46, horizontalCenter: 0, verticalCenter: -10, prompt: '请输入账号', maxChars: 32 },
    btn_login: { w: 160, horizontalCenter: 0, verticalCenter: 60, text: '登录', look: 'main' },
  },
});

class LoginView extends withSkin(Component, LoginSkin) {
  private readonly ground = new Background(js_gameVars.bgImg, loginScenery);

  protected override createChildren(): void {
    this.addChildAt(this.ground, 0);
    this.btn_login.on('tap', this.login, this);
    this.input_name.on('complete', this.login, this);
  }

  private login(): void {
    const name = this.input_name.text.trim();
    if (!name) return this.input_name.setFocus();
    js_gameVars.username = name;
    getData();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.ground?.fit(this.width, this.height);
  }
}

/** Builds without an account ask for its name. */
export class LoginScene extends SceneBase {
  override show(): void {
    this.put(new LoginView());
  }
}

const THREAD = 300;
const WAY = 1600;

const WaitSkin = skin('WaitLoginSceneSkin', {
  parts: {
    txt_name: { size: 92, font: 'brush', color: '#FFF7E2', stroke: 3, strokeColor: '#17333F' },
    grp_thread: { w: THREAD, h: 18, horizontalCenter: 0, verticalCenter: 180 },
    img_thread: { in: 'grp_thread', source: 'ui:rule', at: [0, 8], w: THREAD, h: 2 },
    img_lamp: { in: 'grp_thread', source: 'ui:lamp.on', w: 18, h: 18 },
    txt_wait: { horizontalCenter: 0, verticalCenter: 140, size: 20, font: 'title', color: '#FFF0C4', stroke: 1.5, text: '正在登录…' },
  },
});

class WaitView extends withSkin(Component, WaitSkin) {
  private readonly ground = new Background(js_gameVars.bgImg, loginScenery);

  protected override createChildren(): void {
    this.addChildAt(this.ground, 0);
    this.txt_name.text = globalThis.document?.title ?? '';
    tween(this.img_lamp, { loop: true })
      .to({ x: THREAD - 18 }, WAY)
      .to({ x: 0 }, WAY);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.ground?.fit(this.width, this.height);
    this.txt_name?.setPosition(loginMiddle(this.width) - this.txt_name.textWidth / 2, 14);
  }
}

/** The app around the page is logging the player in. */
export class WaitLoginScene extends SceneBase {
  override show(): void {
    this.put(new WaitView());
  }
}
