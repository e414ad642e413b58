import { contestHub } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { ink } from '../../util/logic/colours';
import { contestSchedule, peakRaceCall, peakRaceResult } from '../doors';

const SECONDS = 20;
const row = { w: 392, at: [24, 0], align: 'center' } as const;

const KuafuReadyAlertSkin = skin('KuafuReadyAlertSkin', {
  frame: 'dialog',
  title: '即将开战',
  w: 440,
  h: 300,
  parts: {
    img_group: { at: [90, 66], w: 120, h: 36 },
    img_stage: { at: [230, 66], w: 120, h: 36 },
    cap_foe: { kind: 'label', ...row, at: [24, 122], text: '你的对手', style: 'dim' },
    txt_name: { ...row, at: [24, 146], size: 22, font: 'title' },
    cap_time: { kind: 'label', ...row, at: [24, 196], text: '比赛倒计时', style: 'dim' },
    txt_time: { ...row, at: [24, 218], size: 36, font: 'title', color: '#F4C566' },
  },
});

/** Calls the player to his next match: whom he meets, and how soon. */
export class KuafuReadyAlert extends withSkin(PopUpBase, KuafuReadyAlertSkin) {
  /** When the match begins, in seconds of server time. */
  private readonly start = DateUtil.serverNow() / 1000 + SECONDS;

  protected override myCreated(): void {
    contestHub.close();
    contestSchedule.close();
    this.every(1000, () => this.showTime());
  }
  override refr(): void {
    const [{ name, group, winCount } = { name: '', group: 1, winCount: 0 }] = peakRaceCall.toldTo(this);
    this.txt_name.style({ color: ink.good }).text = name;
    this.img_group.caption = gd.peakRace.groupNames[group - 1] ?? '';
    this.img_group.source = `cd_txts_${group}`;
    this.img_stage.caption = gd.peakRace.stageNames[winCount + 1] ?? '';
    this.img_stage.source = `cd_img_${winCount + 1}`;
    this.showTime();
  }

  private showTime(): void {
    const left = DateUtil.leftServerTime(this.start);
    if (left <= 0) return this.closeUI();
    this.txt_time.text = DateUtil.getTimeStr2(left).replace(':', '：');
  }
}

const VICTORY = 1;
const DianfengResultAlertSkin = skin('DianfengResultAlertSkin', {
  frame: 'dialog',
  title: '比赛结果',
  w: 440,
  h: 290,
  parts: {
    img_glow: { source: 'ui:lampGlow', at: [30, 84], w: 380, h: 98 },
    img_result: { at: [70, 104], w: 300, h: 64 },
    btn_exit: { text: '退出', look: 'main', at: [145, 220], w: 150 },
  },
});

/** How the player's match in the race has ended. */
export class DianfengResultAlert extends withSkin(PopUpBase, DianfengResultAlertSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_exit);
  }
  override refr(): void {
    const hasWon = peakRaceResult.toldTo(this)[0] === VICTORY;
    this.img_result.source = hasWon ? 'word_zjzdp_6' : 'word_zjzdp_7';
    this.img_glow.visible = hasWon;
  }
}
