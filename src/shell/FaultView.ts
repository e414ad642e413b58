import { reloadPage } from '../core/host';
import type { Button } from '../engine/Button';
import { Component } from '../engine/Component';
import { skin, withSkin } from '../engine/skin';
import { shell } from './namespace';
import { SceneManager } from './SceneManager';
import { shadeBehind } from './shade';

const FaultSkin = skin('FaultViewSkin', {
  frame: 'dialog',
  title: '提示',
  w: 440,
  h: 220,
  parts: {
    btn_close: { visible: false },
    txt_text: { at: [32, 66], w: 376, h: 76, wrap: true, size: 17, align: 'center', valign: 'middle', color: '#F4EAD3' },
    btn_other: { horizontalCenter: -90, bottom: 22, w: 150, look: 'quiet', visible: false },
    btn_retry: { horizontalCenter: 0, bottom: 22, w: 150, look: 'main' },
  },
});

/** A way on besides trying again. */
interface Way {
  text: string;
  go(): void;
}

/** Says why the start does not go on, and lets the player try again. */
export class FaultView extends withSkin(Component, FaultSkin) {
  static shown: FaultView | null = null;

  constructor(text: string, button: string, retry: () => void, other?: Way) {
    super();
    this.create();
    this.txt_text.text = text;
    this.btn_retry.label = button;
    this.answer(this.btn_retry, retry);
    if (other) {
      this.btn_retry.horizontalCenter = 90;
      this.btn_other.visible = true;
      this.btn_other.label = other.text;
      this.answer(this.btn_other, other.go);
    }
    Object.assign(this, { horizontalCenter: 0, verticalCenter: 0 });
    shadeBehind(this);
  }

  private answer(button: Button, run: () => void): void {
    button.on('tap', () => {
      this.dispose();
      run();
    });
  }

  override dispose(): void {
    if (FaultView.shown === this) FaultView.shown = null;
    super.dispose();
  }
}

/**
 * A file of the operator didn't come. To ask again may not be enough: the settings of the page may have been lost with the line, or a newer
 * build has taken the place of what it asks for.
 */
export const fileLost = (retry: () => void): void =>
  faultView(shell.commonTips0, retry, '重试', { text: '刷新游戏', go: () => reloadPage() });

/** Shows a plain sentence over the shell, in place of an earlier one. */
export function faultView(text: string, retry: () => void, button = '重试', other?: Way): void {
  FaultView.shown?.dispose();
  FaultView.shown = SceneManager.Instance._stage.addChild(new FaultView(text, button, retry, other));
}
