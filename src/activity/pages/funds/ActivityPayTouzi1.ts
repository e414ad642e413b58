import { cm, ncm } from '../../../core/live';
import type { Button } from '../../../engine/Button';
import { vertical } from '../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../engine/skin';
import { HALF, halfRowParts, RewardRow } from '../../../ui/RewardRow';
import { showWords } from '../../../ui/yuanButton';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import type { CountdownLook } from '../Countdown';
import { headParts, PAGE } from '../head';
import { payFor } from '../purchase';
import { FundPage } from './FundPage';
import { chosen, daysOf, type FundKind, isBought, priceOf, showActivation, tabled } from './fund';

/** A day on half of a page. */
class PayTZItem1 extends withSkin(RewardRow, skin('PayTZItem1Skin', { frame: 'row', w: HALF, h: 64, parts: halfRowParts })) {}

/** A fund on the left (0) or right half. */
const half = (at: 0 | 1) => {
  const left = at * (PAGE.w - HALF);
  return {
    ground: { kind: 'image', source: 'ui:inset', at: [left, 98], w: HALF, h: 56 },
    name: { kind: 'label', at: [left + 14, 98], w: 134, h: 56, style: 'heading', valign: 'middle' },
    button: { kind: 'button', at: [left + 156, 106], w: 130, h: 40, look: 'main' },
    scroller: { kind: 'scroller', at: [left, 160], w: HALF, h: 324 },
  } as const satisfies Record<string, Part>;
};
const [first, second] = [half(0), half(1)];
const days = { kind: 'list', cell: PayTZItem1, layout: vertical({ gap: 6 }) } as const;

const ActivityNewFuTouziSkin = skin('ActivityNewFuTouziSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_wz: first.ground,
    txt_wz: first.name,
    btn_wz: first.button,
    scro_wz: first.scroller,
    list_wz: { ...days, in: 'scro_wz' },
    img_jl: second.ground,
    txt_jl: second.name,
    btn_jl: second.button,
    scro_jl: second.scroller,
    list_jl: { ...days, in: 'scro_jl' },
  },
});

/** Two funds side by side; each is bought on its own. */
export class ActivityPayTouzi1 extends withSkin(FundPage, ActivityNewFuTouziSkin) {
  protected override readonly timeLook: CountdownLook = { caption: '活动剩余倒计时：', rule: 'long' };
  protected override readonly rules = () => 9602;
  protected readonly kind: FundKind = tabled;
  private isOffered = false;

  /** The page's own activity and its partner, the smaller number first. */
  protected override get funds(): readonly [number, number] {
    const { id, param3 } = this.actMsg;
    const partner = Number(param3);
    return partner < id ? [partner, id] : [id, partner];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.buy(this.funds[0]), this.btn_wz);
    this.addAutoEventListener(() => this.buy(this.funds[1]), this.btn_jl);
  }

  protected override ask(): void {
    super.ask();
    this.isOffered = ActivityTimeUtil.checkActivityLastTime(this.actMsg) !== undefined;
  }

  protected override updateInfo(): void {
    const [wz, jl] = this.funds;
    this.txt_wz.text = cm.activitys[wz]?.name ?? '';
    this.txt_jl.text = cm.activitys[jl]?.name ?? '';
    this.list_wz.data = daysOf(wz, this.kind);
    this.list_jl.data = daysOf(jl, this.kind);
    this.showButton(this.btn_wz, wz);
    this.showButton(this.btn_jl, jl);
  }

  private showButton(button: Button, fund: number): void {
    button.visible = this.isOffered;
    // What was bought isn't greyed: it pays. But only what can be pressed is lit.
    button.setLook(isBought(fund) ? 'quiet' : 'main');
    if (isBought(fund)) showWords(button, '已投资');
    else showActivation(button, fund);
  }

  protected override offerEnded(): void {
    super.offerEnded();
    this.isOffered = this.btn_wz.visible = this.btn_jl.visible = false;
  }

  private buy(fund: number): void {
    if (isBought(fund)) return;
    if (ActivityTimeUtil.checkActivityState(cm.activitys[fund])) payFor(priceOf(fund));
    else ncm.err('活动已结束');
  }
}

/** The same with rewards that the server chose: some items stand before all others. */
export class ActivityPayTouzi2 extends ActivityPayTouzi1 {
  protected override readonly kind = chosen({ 2152: -1, 2153: -1, 2: 0, 6: 0 });
}
