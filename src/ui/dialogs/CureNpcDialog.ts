import type { Table } from '../../config/cm';
import { cm, gd, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../PopUpBase';
import { countDown } from './countDown';
import { standRight } from './standRight';

declare module '../../config/cm' {
  interface Cm {
    /** Where NPCs stand, in cells. Tasks name the row, and so does message 67004. */
    mapnpc: Table<{ x: number; y: number; mapid: number }>;
  }
}

const CureNpcSkin = skin('CureNpcDialogSkin', {
  frame: 'dialog',
  title: '生命垂危',
  w: 260,
  parts: {
    txt_tip: { w: 220, wrap: true, align: 'center', size: 15, text: '前往药师处恢复生命' },
    btn_go: { text: '前往', look: 'main', w: 130 },
    txt_time: { style: 'dim' },
  },
  rows: `txt_tip
         ~ btn_go txt_time ~`,
});

const HEALER = 2103;
const GO_AFTER = 5;

/** Sends the player to the healer after a few seconds. */
export class CureNpcDialog extends withSkin(PopUpBase, CureNpcSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(this.doTouch, this.btn_go);
  }

  override refr(): void {
    countDown(
      this,
      GO_AFTER,
      left => {
        this.txt_time.text = `(${left})`;
      },
      () => this.doTouch(),
    );
  }

  private doTouch(): void {
    uim.hide(this.uiType);
    const place = cm.mapnpc[HEALER];
    if (place) gd.map.gotoStagePoint(place.x, place.y, place.mapid, { npc: HEALER });
  }

  override onResize(): void {
    standRight(this);
  }
}
