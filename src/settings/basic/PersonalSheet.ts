import { js_gameVars } from '../../core/settings';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';

declare module '../../core/settings' {
  interface StartSettings {
    /** The channel recommends by what it knows of the player, who may say no. */
    showPersonBtn?: boolean;
    perState?: boolean;
  }
}

const PersonalSkin = skin('PersonalSheetSkin', {
  frame: 'dialog',
  title: '个性化推荐',
  w: 420,
  h: 210,
  parts: {
    btn_close: {},
    txt_about: {
      at: [32, 72],
      w: 356,
      wrap: true,
      pitch: 24,
      text: '开启后，会根据你的游戏偏好推荐内容；关闭后，推荐内容与你的偏好无关。',
    },
    txt_state: { at: [32, 146], w: 240, size: 16, text: '允许个性化推荐' },
    grp_useBtn: { at: [324, 142], w: 64, h: 30, touch: true },
    img_ground: { in: 'grp_useBtn', w: 58, h: 28 },
    img_knob: { in: 'grp_useBtn', w: 28, h: 28 },
  },
});

const KNOB_ON = 30;

/** Whether the channel may recommend by the player's taste. */
export class PersonalSheet extends withSkin(Component, PersonalSkin) {
  protected override createChildren(): void {
    Object.assign(this, { visible: false, horizontalCenter: 0, verticalCenter: 0 });
    this.btn_close.on('tap', () => Object.assign(this, { visible: false }));
    this.grp_useBtn.on('tap', () => {
      js_gameVars.perState = !js_gameVars.perState;
      this.show();
    });
  }

  open(): void {
    this.visible = true;
    this.show();
  }

  private show(): void {
    const on = js_gameVars.perState;
    this.img_ground.source = on ? 'bg_jnkan_02' : 'bg_jnkan_01';
    this.img_knob.source = on ? 'btn_jnkan_02' : 'btn_jnkan_01';
    this.img_knob.x = on ? KNOB_ON : 0;
  }
}
