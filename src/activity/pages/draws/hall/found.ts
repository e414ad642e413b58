import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { hallWinner } from '../../../doors';
import { cellOfGain } from '../prizes';

const ABOVE = 70;

const parts = {
  img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 50, w: 360, h: 120, touch: false },
  item: { kind: 'item', horizontalCenter: 0, top: 78 },
  lab_next: { at: [20, 148], w: 340, h: 24, align: 'center', text: '通往下一层的门打开了' },
  btn_back: { at: [40, 188], w: 140, h: 44, look: 'quiet', text: '留在本层' },
  btn_next: { at: [200, 188], w: 140, h: 44, look: 'main', text: '下一层' },
} as const;
const look = { frame: 'dialog', title: '恭喜获得', w: 380, h: 250, parts } as const;

/** The treasure that the player had chosen was found: the next layer is open. */
export class ShengdianCongratulationsAlert extends withSkin(PopUpBase, skin('ShengdianCongratulationsAlertSkin', look)) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_back);
    this.addAutoEventListener(() => {
      const [, activity] = hallWinner.toldTo(this);
      if (activity) this.goOn(activity);
      this.closeUI();
    }, this.btn_next);
  }

  protected override createBlackRect(): void {
    this.showRect();
    this.listen(this._rect!, 'tap', () => this.closeUI());
  }

  override refr(): void {
    const [, , itemId = 0, count = 0] = hallWinner.toldTo(this);
    this.item.data = cellOfGain({ itemId, count });
  }

  protected goOn(activity: number): void {
    ActivityModel.ins().send181(activity);
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.y -= ABOVE;
    if (this._rect) this._rect.y += ABOVE;
  }
}

/** The card that the player had chosen was found. */
export class ShengdianCardReward extends withSkin(ShengdianCongratulationsAlert, skin('ShengdianCardRewardSkin', look)) {
  protected override goOn(activity: number): void {
    ActivityModel.ins().send306(activity);
  }
}
