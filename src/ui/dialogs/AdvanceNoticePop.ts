import type { Cell } from '../../config/cm';
import { featurePreview } from '../../core/doors';
import { gd, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../PopUpBase';
import { turns } from '../turns';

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

/** Announces a feature that opens soon. Closing it opens the next one of its chain. */
export class AnnouncementPop extends withSkin(PopUpBase, skin('AnnouncementSkin', { parts: { btn_ok: {} } })) {
  private bNext = false;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    const [notice] = featurePreview.toldTo(this);
    if (!notice) return;
    this.bNext = !!notice.bNext;
    this.btn_ok.label = this.bNext && gd.player.showCfg[gd.player.showIdx + 1] ? '下一个' : '知道了';
    this.announce(notice.cfg);
  }
  protected announce(_feature: Announcement): void {}

  override closeUI(): void {
    super.closeUI();
    const { player } = gd;
    const at = player.showIdx + 1;
    const cfg = this.bNext && player.showCfg[at];
    if (!cfg) return;
    turns.offer(featurePreview, () => {
      player.showIdx = at;
      return uim.show(this.uiType, featurePreview.tell({ bNext: true, cfg }));
    });
  }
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

/** With a picture of the feature, and what opens it. */
export class AdvanceNoticePop extends withSkin(AnnouncementPop, AdvanceNoticeSkin) {
  protected override announce({ picture, config1, config2 }: Announcement): void {
    this.img_bg.source = `resource/jpg/advance${picture}.png`;
    this.lab_condition.text = config1;
    this.lab_tip.text = config2;
  }
}
