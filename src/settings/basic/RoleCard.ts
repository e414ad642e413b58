import { gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { copyText } from '../copyText';

const RoleCardSkin = skin('RoleCardSkin', {
  frame: 'dialog',
  title: '角色信息',
  w: 400,
  h: 240,
  parts: {
    btn_close: {},
    txt_info: { at: [32, 74], w: 336, pitch: 30, size: 16, wrap: true },
    btn_copyInfo: { text: '复制', look: 'main', w: 130, horizontalCenter: 0, bottom: 20 },
  },
});

/** Who the player is, for whoever helps. */
export class RoleCard extends withSkin(Component, RoleCardSkin) {
  protected override createChildren(): void {
    Object.assign(this, { visible: false, horizontalCenter: 0, verticalCenter: 0 });
    this.btn_close.on('tap', () => Object.assign(this, { visible: false }));
    this.btn_copyInfo.on('tap', () => {
      copyText(this.txt_info.text);
      ncm.err('复制成功');
    });
  }

  open(): void {
    const { roleName, uid } = gd.player;
    const zone = js_gameVars.WXGS ? '' : `服务器：${js_gameVars.serverName ?? ''}\n`;
    this.txt_info.text = `角色名：${roleName}\n${zone}角色ID：${uid}`;
    this.visible = true;
  }
}
