import type { Cell } from '../../config/cm';
import { featurePreview } from '../../core/doors';
import { gd, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../PopUpBase';

/** A row of `activitytraile`. */
export interface Announcement {
  picture?: Cell;
  config1?: string;
  config2?: string;
  actbtn?: Cell;
  noticetTxt?: Cell;
}

/** An announcement; `bNext`: others may follow. */
export interface Notice {
  bNext?: boolean;
  cfg: Announcement;
}

/** What the button of an announcement says: whether another one follows. */
export const goOnLabel = (bNext: boolean): string => (bNext && gd.player.showCfg[gd.player.showIdx + 1] ? '下一个' : '知道了');

/** Closes an announcement and opens the next one of its chain. */
export function goOn(uiType: number, bNext: boolean): void {
  uim.hide(uiType);
  if (!bNext) return;
  const cfg = gd.player.showCfg[++gd.player.showIdx];
  if (cfg) uim.show(uiType, featurePreview.tell({ bNext: true, cfg }));
}

const AdvanceNoticeSkin = skin('AdvanceNoticeSkin', {
  frame: 'dialog',
  title: '功能预告',
  w: 560,
  parts: {
    img_bg: { w: 520, h: 240, touch: false },
    lab_condition: { style: 'heading', w: 520, align: 'center' },
    lab_tip: { w: 520, h: 44, wrap: true, align: 'center', size: 15 },
    btn_ok: { look: 'main', w: 150 },
  },
  rows: `img_bg
         lab_condition
         lab_tip
         ~ btn_ok ~`,
});

/** Announces a feature that opens soon. */
export class AdvanceNoticePop extends withSkin(PopUpBase, AdvanceNoticeSkin) {
  private bNext = false;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    super.refr();
    const [notice] = featurePreview.toldTo(this);
    if (!notice) return;
    const { bNext = false, cfg } = notice;
    this.bNext = bNext;
    this.btn_ok.label = goOnLabel(bNext);
    this.img_bg.source = `resource/jpg/advance${cfg.picture}.png`;
    this.lab_condition.text = cfg.config1;
    this.lab_tip.text = cfg.config2;
  }

  override closeUI(): void {
    goOn(this.uiType, this.bNext);
  }
}
