import { heroCatalogue, nestWar, robberyResult } from '../../core/doors';
import { cm } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { skin, withSkin } from '../../engine/skin';
import { QunxingModel } from '../../net/modules/QunxingModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { wonBuff } from '../doors';
import { ResultPop, resultButton, resultParts, resultText, resultTitle } from './ResultPop';

const size = { w: 1000, h: 600 } as const;

const FightQunXingFailPopSkin = skin('FightQunXingFailPopSkin', {
  ...size,
  parts: {
    ...resultParts,
    txt_why: { ...resultText(330), text: '差一点就过去了。再战一次，或先去变强。' },
    img_jump: { kind: 'button', look: 'main', text: '抽取星灵', at: [410, 384], w: 180, h: 46 },
    btn_go: resultButton('离开', 'left', 'quiet'),
    img_again: resultButton('再战一次', 'right', 'quiet'),
  },
});

/** A floor of the star trial was lost. */
export class FightQunXingFailPop extends withSkin(ResultPop, FightQunXingFailPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.showVerdict(false);
    this.addAutoEventListener(() => this.closeUI(), this.btn_go);
    this.addAutoEventListener(() => {
      QunxingModel.ins().send3();
      this.closeUI();
    }, this.img_again);
    this.addAutoEventListener(() => {
      heroCatalogue.open(null, 0);
      this.closeUI();
    }, this.img_jump);
  }
}

const FightMoChaoResultPopSkin = skin('FightMoChaoResultPopSkin', {
  ...size,
  parts: {
    ...resultParts,
    img_title: resultTitle,
    txt_desc: { ...resultText(356, 17), wrap: true },
    btn_ok: resultButton('确定', 'middle'),
  },
});

/** A raid on another player's nest has ended. */
export class FightMoChaoResultPop extends withSkin(ResultPop, FightMoChaoResultPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => {
      this.closeUI();
      nestWar.openWayBack();
    }, this.btn_ok);
  }

  override refr(): void {
    super.refr();
    const [result = 1] = robberyResult.toldTo(this);
    const won = result === 1;
    this.showVerdict(won);
    this.img_title.source = won ? 'word_fubentg_1' : 'word_fubentg_2';
    this.txt_desc.text = won
      ? '恭喜您，成功抢夺了该炼器！\n取胜乃轻而易举，勇士该一往无前！'
      : '很遗憾，您发起的抢夺失败了！\n胜败乃兵家常事，勇士请重头再来！';
  }
}

const FightBuffPopSkin = skin('FightBuffPopSkin', {
  frame: 'dialog',
  title: '获得增益',
  w: 300,
  h: 240,
  parts: {
    img_ground: { source: 'ui:light:F4C566', at: [80, 50], w: 140, h: 140 },
    img_buff: { at: [118, 82], w: 64, h: 64 },
    btn_go: { text: '确定', look: 'main', at: [90, 176], w: 120 },
  },
});

/** A buff of the star trial, before it flies to its place. */
export class FightBuffPop extends withSkin(PopUpBase, FightBuffPopSkin) {
  protected override myCreated(): void {
    this.useHomeUIDownClose = false;
    this.addAutoEventListener(() => this.closeUI(), this.btn_go);
  }
  override refr(): void {
    const icon = cm.buff[wonBuff.toldTo(this)[0] ?? 0]?.icon;
    this.img_buff.source = icon ? ResUrl.url(String(icon), 9) : null;
  }
}
