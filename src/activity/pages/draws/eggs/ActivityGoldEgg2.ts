import { splitNum } from '../../../../config/split';
import { activities } from '../../../../core/doors';
import { gd } from '../../../../core/live';
import { horizontal, tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { Html } from '../../../../util/Html';
import { ink } from '../../../../util/logic/colours';
import { PAGE } from '../../head';
import { stageParts } from '../DrawPage';
import { ActivityGoldEggRender, type Egg } from './ActivityGoldEggRender';
import { BagEquipRenderEgg, type EggPrize } from './BagEquipRenderEgg';
import { EggPage } from './EggPage';

export const eggParts = {
  ...stageParts,
  img_bg: { ...stageParts.img_bg, source: 'ui:valley' },
  scro_egg: { at: [22, 80], w: 564, h: 270 },
  list_eggItem: { in: 'scro_egg', cell: ActivityGoldEggRender, layout: tile({ columns: 5, gap: 11, rowGap: 14 }) },
  img_prizes: { source: 'ui:glass', at: [10, 354], w: 584, h: 122, touch: false },
  scro_item: { at: [22, 405], w: 560, h: 60, sideways: true },
  list_item: { in: 'scro_item', cell: BagEquipRenderEgg, layout: horizontal({ gap: 8 }) },
} as const;

/** A board of eggs, one for each prize. Each further egg costs more. */
export class ActivityGoldEgg2 extends withSkin(EggPage, skin('ActivityGoldEggSkin2', { ...PAGE, parts: eggParts })) {
  protected override myCreated(): void {
    super.myCreated();

    this.hear(gd.activity, { eggs: this.updateInfo });
  }

  protected override showPrizes(prizes: readonly EggPrize[]): void {
    this.list_item.data = prizes;
    this.list_eggItem.data = prizes.map((_, at): Egg => ({ activityid: this.actMsg.id, index: at + 1 }));
  }
}

const ActivityGoldEggNewSkin = skin('ActivityGoldEggNewSkin', {
  ...PAGE,
  parts: {
    ...eggParts,
    txt_tip: { at: [212, 364], w: 304, h: 24, align: 'right', valign: 'middle', stroke: 1.2 },
    txt_go: { at: [524, 364], w: 70, h: 24, valign: 'middle', stroke: 1.2 },
  },
});

/** The same with hammers that payments in another activity bring. */
export class ActivityGoldEggNew extends withSkin(ActivityGoldEgg2, ActivityGoldEggNewSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.txt_go.html = Html.str('前往获取', ink.good, true);
    this.addAutoEventListener(() => {
      const [, group, activity] = splitNum(this.actMsg.param2);
      activities.open(null, group, activity);
    }, this.txt_go);
  }

  protected override updateInfo(): void {
    super.updateInfo();
    const missing = gd.activity.surplusRmb?.[this.actMsg.id] ?? 0;
    this.txt_go.visible = missing !== 0;
    const more = `寻宝助力活动中再充值${Html.str(missing, Html.New161)}元即可获得幸运宝锤*1`;
    this.txt_tip.html = missing ? more : '已经获取全部幸运宝锤';
  }
}
