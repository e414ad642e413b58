import { talentBatch } from '../../core/doors';
import { gd, mStage, ncm, tips, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { gameHeight } from '../gameHeight';
import { PopUpBase } from '../PopUpBase';
import { CountPicker } from './CountPicker';

const TianfuBatchSkin = skin('TianfuBatchAlertSkin', {
  frame: 'dialog',
  title: '批量升级',
  w: 320,
  parts: {
    txt_free: { style: 'dim' },
    jianBtn: { kind: 'button', look: 'minus' },
    upgradeNum: { kind: 'input', digits: true, maxChars: 4, align: 'center', w: 90 },
    jiaBtn: { kind: 'button', look: 'plus' },
    upgradeBtn: { kind: 'button', text: '升级', look: 'main', w: 150 },
  },
  rows: `~ txt_free ~
         ~ jianBtn upgradeNum jiaBtn ~
         ~ upgradeBtn ~`,
});
/** The window of ranks, beside which this one stands. */
const RANK_WINDOW = 557;

/** Asks by how many levels a talent rises. */
export class TianfuBatchAlert extends withSkin(PopUpBase, TianfuBatchSkin) {
  /** Levels that the talent still has. */
  maxUpgrade = 0;
  targetLv = 0;
  private _count!: CountPicker;

  protected override myCreated(): void {
    tips.closeTip();
    const { upgradeNum: input, jianBtn: less, jiaBtn: more } = this;
    this._count = new CountPicker({ input, less, more }, () => {});
    this._count.tooMany = () => {
      const free = gd.tianfuData.tfCount;
      ncm.err(free <= this.maxUpgrade ? `只有${free}点天赋可支配` : `该天赋只能再升级${this.maxUpgrade}点`);
    };
    this.addAutoEventListener(this.batchUpgrade, this.upgradeBtn);

    this.hear(gd.tianfuData, { upgraded: this.batchUpgrade });
  }

  override refr(): void {
    const free = gd.tianfuData.tfCount;
    this.txt_free.text = `可用天赋点：${free}`;
    this.maxUpgrade = talentBatch.toldTo(this)[4] ?? free;
    this._count.maxNum = Math.min(free, this.maxUpgrade);
    this._count.set(Math.min(1, free));
  }

  private batchUpgrade(): void {
    const [, , , level = 0] = talentBatch.toldTo(this);
    this.targetLv = level + this._count.value;
    this.closeUI();
  }

  override onResize(width: number, height: number): void {
    const { x, y } = uim.uiPoint[RANK_WINDOW] ?? { x: mStage.stageWidth / 2 + 100, y: Math.trunc((gameHeight() - this.height) / 2) };
    super.onResize(width, height);
    this.setPosition(x, y);
  }
}
