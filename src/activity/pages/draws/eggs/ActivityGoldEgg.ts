import { gd } from '../../../../core/live';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { goldenEggs } from '../../../doors';
import { PAGE } from '../../head';
import { boardParts, fillCell, oval } from '../board';
import { foot, stageParts } from '../DrawPage';
import { BagEquipRenderEgg, type EggPrize } from './BagEquipRenderEgg';
import { EggPage } from './EggPage';
import { smashed } from './eggs';

const RULES = 9701;
const MOST = 12;

/** One button smashes: the server opens the next egg that is whole. */
export function smashNext(activity: number): void {
  const opened = smashed(activity);
  const next = (gd.activity.allReward?.[activity] ?? []).findIndex((_, at) => !(at in opened));
  ActivityModel.ins().send132(activity, Math.max(0, next));
}

const ActivityGoldEggSkin = skin('ActivityGoldEggSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_bg: { ...stageParts.img_bg, source: 'ui:stage:big-egg' },
    ...boardParts(oval(MOST, 302, 204, 222, 118), { cell: BagEquipRenderEgg }),
    img_words: { source: 'ui:glass', at: [8, 372], w: 450, h: 104, touch: false },
    label_desc: { kind: 'label', at: [18, 424], w: 430, h: 44, wrap: true, stroke: 1.2 },
    btn_go: { ...foot(), look: 'main', text: '砸蛋' },
  },
});

/** One great egg, and its prizes around it. */
export class ActivityGoldEgg extends withSkin(EggPage, ActivityGoldEggSkin) {
  protected override readonly rules = () => RULES;
  protected override readonly price = [18, 382] as const;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => smashNext(this.actMsg.id), this.btn_go);

    this.hear(gd.activity, {
      eggs: () => {
        this.updateInfo();
        goldenEggs.open();
      },
    });
  }

  protected override showPage(): void {
    this.label_desc.html = String(this.actMsg.param2 ?? '');
  }

  protected override showPrizes(prizes: readonly EggPrize[]): void {
    for (let at = 0; at < MOST; at++) fillCell(this, at, prizes[at]);
  }
}
