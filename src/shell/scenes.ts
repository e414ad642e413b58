import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { skin, withSkin } from '../engine/skin';
import { Background } from './Background';
import { SceneBase } from './SceneManager';
import { loginScenery } from './scenery';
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
    super.createChildren();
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

const WaitSkin = skin('WaitLoginSceneSkin', {
  parts: {
    txt_wait: { horizontalCenter: 0, verticalCenter: 140, size: 20, font: 'title', color: '#FFF0C4', stroke: 1.5, text: '正在登录…' },
  },
});

class WaitView extends withSkin(Component, WaitSkin) {
  private readonly ground = this.addChild(new Background(js_gameVars.bgImg, loginScenery));

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.ground?.fit(this.width, this.height);
  }
}

/** The app around the page is logging the player in. */
export class WaitLoginScene extends SceneBase {
  override show(): void {
    this.put(new WaitView());
  }
}
