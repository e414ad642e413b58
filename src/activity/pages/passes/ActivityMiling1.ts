import { activities } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { decreeLevels } from '../../doors';
import { heldFor } from '../../store/passes';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { headParts, PAGE } from '../head';
import { SIDES, SidesRow } from './SidesRow';
import { inOrder, levelItem, levelsOf, nextGreat, standing } from './tierPass';

/** The activity that sells levels of the pass. */
const LEVELS = 511_014;
const STEP = 72;
/** The first build glides to its place step by step, later ones go there at once. */
const PER_STEP = 40;
const LATER = 300;

const caption = (at: number, text: string) =>
  ({ at: [SIDES[at]!, 162], w: 152, h: 24, size: 14, color: '#9AA7A3', valign: 'middle', text }) as const;
const ActivityMiling1Skin = skin('ActivityMiling1Skin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_strip: { source: 'ui:inset', at: [0, 98], w: 604, h: 60 },
    txt_level: { at: [14, 98], w: 96, h: 60, font: 'title', size: 20, color: '#FFF0C4', valign: 'middle' },
    bar_level: { at: [116, 120], w: 236, h: 16 },
    lab_buy: { at: [362, 98], w: 96, h: 60, valign: 'middle', text: '购买战令等级', color: '#62E06A' },
    btn_active: { at: [466, 106], w: 126, h: 44, look: 'main', text: '解锁战令' },
    txt_free: caption(0, '免费'),
    txt_paid: caption(1, '高级战令'),
    txt_super: caption(2, '超级战令'),
    scroller: { kind: 'scroller', at: [0, 188], w: 604, h: 204 },
    list: { kind: 'list', in: 'scroller', cell: SidesRow, layout: vertical({ gap: 6 }), empty: '战令还未开启' },
    txt_next: { at: [4, 394], h: 22, size: 14, color: '#9AA7A3', valign: 'middle', text: '下一大奖' },
  },
});

/** A pass with three sides, of which two are unlocked with payments of their own. */
export class ActivityMiling1 extends withSkin(ActivityPage, ActivityMiling1Skin) {
  protected override readonly timeLook: CountdownLook = { ...ALWAYS, rule: 'remainder' };
  private readonly preview = new SidesRow();
  private held = -1;
  private isBuilt = false;

  protected override myCreated(): void {
    this.hear(gd.activity, { decreeBeside: this.updateInfo });
    this.hear(gd.bag, { money: () => heldFor(this.actMsg, 2) !== this.held && this.updateInfo() });
    this.addChild(this.preview).setPosition(0, 418);
    this.listen(this.scroller, 'scroll', () => this.showNext());
    this.addAutoEventListener(() => decreeLevels.open(this.actMsg), this.btn_active);
    this.addAutoEventListener(() => activities.open(null, cm.activitys[LEVELS]?.group, LEVELS), this.lab_buy);
  }

  protected override ask(): void {
    const row = cm.activitys[LEVELS];
    this.lab_buy.visible = !!row && ActivityTimeUtil.checkActivityState(row, false);
  }

  protected override updateInfo(): void {
    this.held = heldFor(this.actMsg, 2);
    const levels = levelsOf(this.actMsg.id);
    const rows = inOrder(levels).map(level => levelItem(this.actMsg.id, level, this.held));
    this.list.data = rows;
    this.showStanding();
    const target = Math.max(
      0,
      rows.findIndex(({ isLit }) => isLit),
    );
    this.scroller.glideTo({ v: target * STEP }, this.isBuilt ? LATER : target * PER_STEP);
    this.isBuilt = true;
    this.showNext();
  }

  private showStanding(): void {
    const levels = levelsOf(this.actMsg.id);
    this.txt_level.visible = this.bar_level.visible = levels.length > 0;
    const { level, now, needed } = standing(levels, this.held);
    this.txt_level.text = `${level}级`;
    this.bar_level.value = needed ? now! / needed : 1;
    this.bar_level.labelDisplay.text = needed ? `${now}/${needed}` : '已满级';
  }

  /** Points at the great level that comes after what is in sight. */
  private showNext(): void {
    const levels = levelsOf(this.actMsg.id);
    const last = Math.floor((this.scroller.scrollV + this.scroller.height - 1) / STEP);
    const seen = inOrder(levels)[Math.min(levels.length - 1, last)];
    const next = seen && nextGreat(levels, seen.id);
    this.preview.visible = this.txt_next.visible = next !== undefined;
    if (next) this.preview.data = levelItem(this.actMsg.id, next, this.held);
  }

  protected override closed(): void {
    decreeLevels.close();
  }
}
