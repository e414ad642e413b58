import { splitNum, splitText } from '../../../../config/split';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../../util/BoxUtil';
import { ENDLESS } from '../../../../util/DateUtil';
import { Logic } from '../../../../util/Logic';
import { ActivityPage } from '../../ActivityPage';
import { Countdown, limitedTime } from '../../Countdown';
import { headParts, PAGE } from '../../head';

const DAY_MINUTES = 1440;
const STREAK = 'icon_lianzhan';

const ActivityAdvanceNoticeSkin = skin('ActivityAdvanceNoticeSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    txt_time: { ...headParts.txt_time, at: [0, 106], w: 604, size: 21, align: 'center' },
    img_stage: { source: 'ui:stage.camp:pagoda', at: [0, 100], w: 604, h: 286, touch: false },
    img_plate: { source: 'ui:inset', at: [0, 394], w: 604, h: 90 },
    item_list: { kind: 'list', cell: BagEquipRender, layout: horizontal({ gap: 8 }), at: [16, 409], w: 420, h: 60, scroll: 'sideways' },
    btn_go: { text: '前往攻沙', look: 'main', at: [448, 417], w: 140, h: 44 },
  },
});

/** Counts down to the siege of the castle, and leads there once it is open. */
export class ActivityAdvanceNotice extends withSkin(ActivityPage, ActivityAdvanceNoticeSkin) {
  protected override myCreated(): void {
    this.addChild(this.txt_time);
    this.addAutoEventListener(() => Logic.checkLinkOpen2(this.actMsg.link), this.btn_go);
  }
  protected override showPage(): void {
    const rewards = BoxUtil.getItemOrBox(splitText(this.actMsg.param, '&')[1]);
    const last = rewards.at(-1);
    if (last) Object.assign(last, { xieIcon: STREAK });
    this.item_list.data = rewards;
  }

  /** The siege opens at a minute of the last day. */
  protected override showTime(): void {
    const [opens = DAY_MINUTES] = splitNum(this.actMsg.param2);
    const early = 60 * (DAY_MINUTES - opens);
    const time = limitedTime(this.actMsg, Number.POSITIVE_INFINITY);
    const left = (time?.timedis ?? 0) - early;
    const counts = !!time && left < ENDLESS;
    this.open(!counts);
    if (!counts) return;
    const look = { caption: '攻沙开启倒计时：', ended: () => this.open(true) };
    new Countdown(this, this.txt_time, this.actMsg, look).start({ timedis: left, endtime: time.endtime - early });
  }
  private open(isOpen: boolean): void {
    this.txt_time.visible = !isOpen;
    this.btn_go.visible = isOpen;
  }
}
