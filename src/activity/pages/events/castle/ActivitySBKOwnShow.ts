import { gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ShobakModel } from '../../../../net/modules/ShobakModel';
import '../../../../ui/figures/PersonFigure';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { dressOf } from '../../../../ui/people/leaders';
import { Html } from '../../../../util/Html';

const X = 268;
const W = 292;

const ActivitySBKOwnShowSkin = skin('ActivitySBKOwnShowSkin', {
  frame: 'dialog',
  title: '沙城之主',
  w: X + W + 20,
  h: 430,
  parts: {
    person: { kind: 'person', at: [20, 62], w: 236, h: 348 },
    txt_lord: { at: [20, 376], w: 236, style: 'heading', align: 'center', stroke: 1.4 },
    cap_union: { kind: 'label', at: [X, 66], style: 'dim', text: '占领行会' },
    txt_union: { at: [X + 84, 62], w: W - 84, size: 18, color: '#F4EAD3' },
    cap_history: { kind: 'label', at: [X, 104], style: 'heading', text: '攻沙战史' },
    img_history: { source: 'ui:inset', at: [X, 136], w: W, h: 274 },
    txt_history: { kind: 'longText', at: [X + 12, 146], w: W - 24, h: 254, size: 16, pitch: 26 },
  },
});

/** The guild that holds the castle, its lord, and how it has changed hands. */
export class ActivitySBKOwnShow extends withSkin(PopUpBase, ActivitySBKOwnShowSkin) {
  protected override myCreated(): void {
    this.hear(gd.union, { castle: this.showHolder, castleRanks: this.showHolder });
  }

  override refr(): void {
    ShobakModel.ins().send23();
    this.showHolder();
  }
  private showHolder(): void {
    const { sbkUniInfo, sbkHistory } = gd.union;
    const lord = sbkUniInfo?.unionName ? sbkUniInfo.ladderList[0] : undefined;
    this.txt_union.text = sbkUniInfo?.unionName || '虚位以待';
    this.txt_lord.text = lord?.name ?? '虚位以待';
    this.person.show(lord ? dressOf(lord) : undefined);
    this.txt_history.html = sbkHistory.map(Html.esc).join('<br>') || '城头还没有换过旗帜';
  }
}
