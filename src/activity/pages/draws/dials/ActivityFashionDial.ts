import { type Cell, rowsOf } from '../../../../config/cm';
import type { FuliwheelRow } from '../../../../config/rows';
import { cm, gd } from '../../../../core/live';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { covered } from '../../../../ui/hints/steps';
import { PAGE } from '../../head';
import { LookPreview } from '../../LookPreview';
import { DrawPage, foot, footDot, LONGEST, stageParts, timeLook } from '../DrawPage';
import { BagEquipRenderEgg, type EggPrize } from '../eggs/BagEquipRenderEgg';
import { prizeCell, showGained } from '../prizes';

const ActivityFashionDialSkin = skin('ActivityFashionDialSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_bg: { ...stageParts.img_bg, source: 'ui:stage', w: 240 },
    model_grp: { at: [18, 130], w: 204, h: 284, touch: false },
    lab_tip: { at: [262, 14], w: 282, h: 50, wrap: true },
    img_prizes: { source: 'ui:inset', at: [250, 68], w: 354, h: 284 },
    list_item: { at: [260, 78], w: 336, h: 264, scroll: 'down', cell: BagEquipRenderEgg, layout: tile({ columns: 5, gap: 8 }) },
    img_txt: { source: 'ui:title', at: [256, 436], w: 88, h: 28, text: '剩余奖品', touch: false },
    left_time: { kind: 'label', at: [348, 436], w: 60, h: 28, valign: 'middle', size: 20, font: 'title', color: '#F4C566' },
    btn_go: { ...foot(), look: 'main' },
    btn_hint: { ...footDot, kind: 'image' },
  },
});

/** Prizes that make up a look: the first draw of a day is free, the others cost more and more. */
export class ActivityFashionDial extends withSkin(DrawPage, ActivityFashionDialSkin) {
  protected override readonly timeLook = timeLook('standard', LONGEST);
  private look: LookPreview | null = null;

  protected override myCreated(): void {
    this.addAutoEventListener(() => ActivityModel.ins().send353(this.actMsg.id), this.btn_go);

    this.hear(gd.activity, { freeDial: this.updateInfo, dailyDialResult: (data: In<4352>) => showGained(data) });
    this.hear(gd.bag, {
      items: () => {
        if (this.btn_go.visible) this.updateCost();
      },
    });
  }

  protected override showPage(): void {
    this.lab_tip.html = this.actMsg.description;
    if (this.actMsg.param2) this.look ??= new LookPreview(this.model_grp, this.actMsg.param2);
  }

  private get drawn(): Record<number, true> {
    return gd.activity.freeDialGet?.[this.actMsg.id] ?? {};
  }

  protected override updateInfo(): void {
    const rows = rowsOf(cm.fuliwheel[this.actMsg.id]);
    if (rows.length === 0) return;
    const { drawn } = this;
    const place = ({ number = 0 }: FuliwheelRow) => number;
    const listed = rows.filter(row => place(row) >= 0).sort((one, other) => place(one) - place(other));
    this.list_item.data = listed.map(
      (row): EggPrize => ({ ...prizeCell(row), iconBg: 'sz_grid_bg', isOPenEgg: drawn[row.index ?? 0] === true }),
    );
    const left = rows.length - Object.keys(drawn).length;
    this.left_time.text = String(left);
    for (const part of [this.left_time, this.btn_go, this.btn_hint, this.img_txt]) part.visible = left > 0;
    if (left > 0) this.updateCost();
    else this.showPrice(undefined);
  }

  private updateCost(): void {
    const isFree = !gd.activity.dayDialCount;
    const cost = cm.fuliwheel[this.actMsg.id]?.[Object.keys(this.drawn).length + 1]?.cost;
    this.btn_go.label = isFree ? '免费抽奖' : '抽 奖';
    this.btn_hint.visible = isFree || covered(cost);
    this.showPrice(isFree ? undefined : cost);
  }

  private showPrice(cost: Cell): void {
    this.showCost(cost, 328, 359);
  }
}
