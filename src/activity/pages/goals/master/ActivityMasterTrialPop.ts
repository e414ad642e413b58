import { rowsOf } from '../../../../config/cm';
import { cm } from '../../../../core/live';
import { horizontal, vertical } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { Logic } from '../../../../util/Logic';
import { pageWindow } from '../../pageWindow';
import { NODE } from '../../RewardNode';
import { ActivityMasterKill, ActivityMasterTrialBtnRender1, masterParts } from './ActivityMasterKill';
import { pointsOf } from './trial';

const DAY = { w: 74, h: 44 } as const;
/** The chosen day reaches out of the column. */
const OUT = 8;

/** A day in the column of the window. */
class ActivityMasterTrialBtnRender extends withSkin(
  ActivityMasterTrialBtnRender1,
  skin('TTAC1', {
    w: DAY.w + OUT,
    h: DAY.h,
    parts: {
      btn_tab: { look: 'row', at: [OUT, 0], ...DAY, touch: false },
      img_words: { at: [OUT + 6, 4], w: DAY.w - 12, h: DAY.h - 8, touch: false },
      img_suo: { source: 'ui:icon:padlock:9AA7A3', at: [68, 0], w: 14, h: 14, touch: false },
      hint: { kind: 'image', source: 'h_hint', at: [70, 0], w: 12, h: 12, touch: false },
    },
  }),
) {
  protected override selectedChanged(): void {
    super.selectedChanged();
    this.btn_tab.x = this.selected ? 0 : OUT;
    this.hint.x = this.selected ? 62 : 70;
  }
}

const SIZE = { w: 780, h: 496 } as const;
const BAR = { x: 16, w: 700 } as const;
const TOP = 138;
const ROWS = { x: 94, w: 604 } as const;
const store = (at: number) => ({ at: [706, TOP + 50 + 62 * at], w: 74, h: 54 }) as const;

/** How much of the bar the points fill. Each reward ends a segment, and all segments are equally long. */
export function filledShare(points: number, thresholds: readonly number[]): number {
  const reached = thresholds.filter(needed => points >= needed).length;
  const next = thresholds[reached];
  if (next === undefined) return 1;
  const last = thresholds[reached - 1] ?? 0;
  return (reached + (points - last) / (next - last)) / thresholds.length;
}

/** The trial with a bar that its points fill. */
class ActivityMasterTrial extends withSkin(
  ActivityMasterKill,
  skin('ActivityMasterTrialSkin', {
    ...SIZE,
    parts: {
      ...masterParts,
      img_bg: { ...masterParts.img_bg, w: SIZE.w, h: 130 },
      txt_name: { visible: false },
      txt_all: { ...masterParts.txt_all, at: [BAR.x, 6] },
      txt_time: { ...masterParts.txt_time, at: [230, 6], w: 400 },
      scro_reward: { at: [0, 28], h: NODE.h, sideways: true },
      img_bar: { kind: 'progress', at: [BAR.x, 111], w: BAR.w, h: 10 },
      list_first: {
        kind: 'list',
        at: [0, TOP],
        w: DAY.w + OUT,
        h: SIZE.h - TOP,
        scroll: 'down',
        cell: ActivityMasterTrialBtnRender,
        layout: vertical({ gap: 6 }),
      },
      scro_second: { ...masterParts.scro_second, at: [ROWS.x, TOP], w: ROWS.w },
      btn_gift: { ...masterParts.btn_gift, ...store(0) },
      btn_limitgift: { ...masterParts.btn_limitgift, ...store(1) },
      scro_items: { at: [ROWS.x, TOP + 50], w: ROWS.w, h: SIZE.h - TOP - 50 },
    },
  }),
) {
  protected override showPage(): void {
    super.showPage();
    this.curgroup = 1;
  }
  protected override updateInfo(): void {
    super.updateInfo();
    if (!this.activity) return;
    const thresholds = rowsOf(cm.mastershow[this.actMsg.id]).map(({ value1 }) => value1);
    const count = thresholds.length;
    this.img_bar.visible = this.scro_reward.visible = count > 0;
    if (!count) return;
    this.img_bar.value = filledShare(pointsOf(this.actMsg.id), thresholds);
    this.scro_reward.x = 730 / count + BAR.x - 32;
    this.scro_reward.width = SIZE.w - this.scro_reward.x;
    this.list_reward.layout = horizontal({ gap: BAR.w / count - NODE.w });
  }
}

/** The trial of several days in a window of its own, which a button of the home screen opens. */
export class ActivityMasterTrialPop extends pageWindow('ActivityMasterTrialPopSkin', ActivityMasterTrial, SIZE) {
  override refr(): void {
    super.refr();
    this.txt_title.text = cm.activitys[Logic.getMasterid()]?.name;
  }
}
