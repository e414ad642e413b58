import { bridge } from '../core/bridge';
import { js_gameVars } from '../core/settings';
import { Component } from '../engine/Component';
import { skin, withSkin } from '../engine/skin';
import { Html } from '../util/Html';
import { AgreeType } from './agreements';
import { operatorFile, readObject, textOf } from './operator';
import { shadeBehind } from './shade';

const AgreementSkin = skin('AgreementPanelSkin', {
  frame: 'dialog',
  w: 640,
  h: 460,
  parts: {
    btn_close: {},
    txt_title: {},
    s1: { kind: 'scroller', at: [28, 66], w: 584, h: 366 },
    grp_text: { in: 's1' },
    txt_protect: { in: 'grp_text', w: 576, wrap: true, size: 15, pitch: 25 },
  },
});

/** The texts by their kind: title, start setting, and whether the setting holds rich text. */
export const TEXTS = {
  [AgreeType.USER]: { title: '用户协议', setting: 'userProtect', rich: false },
  [AgreeType.PRIVACY]: { title: '隐私政策', setting: 'privacyProtect', rich: true },
  [AgreeType.CHILD]: { title: '儿童隐私政策', setting: 'childPrivacyProtect', rich: false },
  [AgreeType.THREE]: { title: '第三方共享与账号注销', setting: 'logoutTxt', rich: false },
} as const;
export type TextKind = keyof typeof TEXTS;

/** The operator's agreement record for the build; none when it can't be had. */
export async function getAgreementContent(): Promise<Record<string, unknown> | null> {
  const { platform, qudao, subPackId, channelDrumlin } = js_gameVars;
  const file = await operatorFile(`subcontractingAgreement/agreement_${platform}_${qudao}_${subPackId}.txt`);
  const record = file.ok ? readObject(file.data) : null;
  if (record && channelDrumlin) for (const { setting } of Object.values(TEXTS)) js_gameVars[setting] = textOf(record[setting]);
  return record;
}

/** Shows the agreements; a second tap on any of their links closes it. */
export class AgreementPanel extends withSkin(Component, AgreementSkin) {
  protected override createChildren(): void {
    this.visible = false;
    Object.assign(this, { horizontalCenter: 0, verticalCenter: 0 });
    shadeBehind(this);
    this.btn_close.on('tap', this.close, this);
    this.txt_protect.on('link', this.linkProtect, this);
  }

  close(): void {
    this.visible = false;
  }

  /** Opens a text: from the operator's record when the build has one, else from the start settings. */
  async showPro(kind: TextKind): Promise<void> {
    if (this.visible) return this.close();
    const { subPackId, canShowProtectBtn, channelDrumlin } = js_gameVars;
    const { setting, rich } = TEXTS[kind];
    if (kind === AgreeType.USER && canShowProtectBtn) return bridge.call('1026');
    if (!subPackId) {
      if (js_gameVars[setting]) this.open(kind, js_gameVars[setting], rich);
      return;
    }
    const record = await getAgreementContent();
    if (record && !this.disposed) this.open(kind, textOf(record[setting]), kind !== AgreeType.PRIVACY || !!channelDrumlin);
  }

  protected open(kind: TextKind, text: string, rich: boolean): void {
    this.txt_title.text = TEXTS[kind].title;
    this.fill(text, rich);
    this.visible = true;
  }

  protected fill(text: string, rich: boolean): void {
    if (rich) this.txt_protect.runs = Html.toEle(text);
    else this.txt_protect.text = text;
    this.s1.stopAnimation();
    this.s1.scrollV = 0;
  }

  /** Links in the privacy policy lead to the text on sharing and on the end of an account. */
  protected linkProtect(): void {
    if (js_gameVars.channelDrumlin) this.fill(js_gameVars.logoutTxt ?? '', true);
  }
}
