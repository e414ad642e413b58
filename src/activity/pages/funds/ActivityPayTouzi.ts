import { splitText } from '../../../config/split';
import { gd } from '../../../core/live';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { TouziitemRender } from '../../../ui/item/cells';
import { RewardRow } from '../../../ui/RewardRow';
import { showClosed } from '../../../ui/yuanButton';
import { BoxUtil } from '../../../util/BoxUtil';
import type { CountdownLook } from '../Countdown';
import { headParts, PAGE } from '../head';
import { payFor } from '../purchase';
import { FundPage } from './FundPage';
import { chosen, daysOf, duringFirstTime, type FundKind, isBought, placed, priceOf, showActivation, tabled } from './fund';

const ActivityFuTouziSkin = skin('ActivityFuTouziSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_total: { source: 'ui:inset', at: [0, 98], w: 604, h: 80 },
    txt_total: { text: '总\n收\n益', at: [12, 98], h: 80, font: 'title', size: 16, color: '#FFF0C4', valign: 'middle', pitch: 20 },
    list_0: { at: [44, 108], w: 410, h: 60, scroll: 'sideways', cell: TouziitemRender, layout: horizontal({ gap: 10 }) },
    btn_1: { at: [466, 116], w: 126, h: 44, look: 'main' },
    scroller: { kind: 'scroller', at: [0, 184], w: 604, h: 300 },
    list_1: { in: 'scroller', cell: RewardRow, layout: vertical({ gap: 6 }) },
  },
});

/** One fund: all that it pays, its days, and the button that buys it. */
export class ActivityPayTouzi extends withSkin(FundPage, ActivityFuTouziSkin) {
  protected override readonly timeLook: CountdownLook = { caption: '倒计时：', rule: 'clock' };
  protected override readonly rules = () => 1235;
  protected readonly kind: FundKind = tabled;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => payFor(priceOf(this.actMsg.id)), this.btn_1);
  }

  protected override showPage(): void {
    const [words = '', more = ''] = splitText(this.actMsg.description, '&');
    this.txt_desc.html = more ? `${words}\n${more}` : words;
  }

  protected total(): readonly CellRecord[] {
    const { param, param2 } = this.actMsg;
    const [, ...rewards] = splitText(duringFirstTime(param2, param), '&');
    return rewards.flatMap(reward => BoxUtil.getItemOrBox(reward).slice(0, 1));
  }

  protected override updateInfo(): void {
    this.list_0.data = this.total();
    this.list_1.data = daysOf(this.actMsg.id, this.kind);
    if (isBought(this.actMsg.id)) showClosed(this.btn_1, '已激活');
    else showActivation(this.btn_1, this.actMsg.id);
  }
}

/** These stand behind all others. */
const LAST = { 63: 999, 2380: 99 };

/** The same with rewards that the server chose. */
export class ActivityPayTouzi3 extends ActivityPayTouzi {
  protected override readonly kind = chosen(LAST);

  protected override markSeen(): void {
    (gd.activity.payTZHintList ??= {})[this.actMsg.id] = true;
  }

  protected override total(): readonly CellRecord[] {
    return placed(gd.activity.touziTotalRewardList?.[this.actMsg.id], LAST);
  }
}
