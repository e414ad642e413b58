import { rowsOf } from '../../../../config/cm';
import { splitCosts } from '../../../../config/split';
import { cm, gd } from '../../../../core/live';
import { horizontal, tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import type { In } from '../../../../net/records';
import { UISceneEffectAnimation } from '../../../../scene/preview/UISceneEffectAnimation';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../../../ui/item/CellRecord';
import { ink } from '../../../../util/logic/colours';
import { boxPrizes } from '../../../doors';
import { PAGE } from '../../head';
import { DrawPage, foot, footDot, stageParts } from '../DrawPage';
import { BagEquipRenderEgg, type EggPrize } from '../eggs/BagEquipRenderEgg';
import { lit, prizeCell } from '../prizes';

const RULES = 1372;
const MACHINE = 16_232;
/** The place in the series that holds the great prize. */
const GREAT = 1;
const LEFT = 50;
const GONE = 49;

interface Candidate extends CellRecord {
  niuDanRemainCnt: number;
  niuDanMaxCnt: number;
}

/** How many of a great prize are left for all players. */
const stock = (left: number, most: number): string => lit(`${left}/${most}`, left === 0 ? GONE : LEFT);

/** A great prize that can be chosen. */
class NiuDanBigRewardItem extends BagEquipRender {
  protected override createChildren(): void {
    super.createChildren();
    this.setSize(60, 84);
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { niuDanRemainCnt: left, niuDanMaxCnt: most } = this.data as Candidate;
    this.text('stock', `${left}/${most}`, 18, 62, left === 0 ? ink.bad : ink.good, 15);
    this.selectedChanged();
  }

  protected override selectedChanged(): void {
    this.mark('chosen', this.selected ? 'ui:select' : null, 0, 0, 60, 60);
  }
}

const ActivityNiuDanSkin = skin('ActivityNiuDanSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    img_bg: { ...stageParts.img_bg, source: 'ui:stage:dragon-balls', w: 288 },
    effGroup: { at: [144, 300], touch: false },
    img_slot: { source: 'ui:cell.0', at: [114, 334], w: 60, h: 60, touch: false },
    bigReward: { kind: 'item', cell: BagEquipRenderEgg, at: [114, 334] },
    img_add: { source: 'ui:plus', at: [126, 346], w: 36, h: 36 },
    img_change: { source: 'ui:key.off:cycle', at: [184, 346], w: 36, h: 36 },
    lab_great: { at: [64, 300], w: 160, h: 26, text: '自选大奖', style: 'heading', align: 'center', stroke: 1.2 },
    lab_rewardCnt: { at: [94, 400], w: 100, h: 22, align: 'center', size: 15, stroke: 1.2 },
    lab_pool: { at: [304, 14], h: 24, text: '奖池', style: 'heading' },
    img_pool: { source: 'ui:inset', at: [298, 60], w: 306, h: 300 },
    rewardList: {
      kind: 'list',
      at: [310, 72],
      w: 286,
      h: 276,
      scroll: 'down',
      cell: BagEquipRenderEgg,
      layout: tile({ columns: 4, gap: 14, rowGap: 10 }),
    },
    grp_cost: { at: [304, 376], w: 290, h: 34 },
    btn_go: { ...foot(), look: 'main', text: '扭一次' },
    hint: footDot,
    bigRewardPanel: { at: [52, 120], w: 500, h: 220, visible: false },
    img_panel: { in: 'bigRewardPanel', source: 'ui:frame.plain', w: 500, h: 220 },
    lab_choose: { in: 'bigRewardPanel', at: [0, 16], w: 500, h: 26, text: '选择一份大奖', style: 'heading', align: 'center' },
    bigRewardList: {
      kind: 'list',
      in: 'bigRewardPanel',
      at: [24, 54],
      w: 452,
      h: 88,
      scroll: 'sideways',
      cell: NiuDanBigRewardItem,
      layout: horizontal({ gap: 14 }),
    },
    btn_sel: { in: 'bigRewardPanel', at: [180, 158], w: 140, h: 44, look: 'main', text: '确定' },
  },
});

/** A machine with a fixed series of draws. One of its prizes is the player's choice. */
export class ActivityNiuDan extends withSkin(DrawPage, ActivityNiuDanSkin) {
  protected override readonly rules = () => RULES;
  protected override readonly timeLook = {
    rule: 'longRemainder' as const,
    days: Number.POSITIVE_INFINITY,
    color: ink.good,
    endColor: ink.bad,
  };
  private readonly machine = new UISceneEffectAnimation();

  protected override myCreated(): void {
    this.machine.init(this.effGroup, MACHINE);
    this.addAutoEventListener(() => ActivityModel.ins().send210(this.actMsg.id), this.btn_go);
    this.addAutoEventListener(() => this.showCandidates(this.data?.selectItem), this.img_add, this.img_change);
    this.listen(this.bigRewardList, 'itemTap', ({ item }) => this.showCandidates(item.itemId));
    this.addAutoEventListener(this.choose, this.btn_sel);

    this.hear(gd.bag, { items: this.showHint });
    this.hear(gd.activity, { capsules: this.updateInfo, capsulePrizes: (data: In<4212>) => boxPrizes.open(data, true) });
  }

  /** One record for all machines. */
  private get data() {
    return gd.activity.niuDanData;
  }
  /** The great prizes by item, and how many there were. */
  private get candidates(): Record<number, number> {
    return Object.fromEntries(splitCosts(this.actMsg.param));
  }
  private leftOf(itemId: number): number {
    return gd.activity.niuDanCntData?.[itemId] ?? 0;
  }

  protected override updateInfo(): void {
    this.showPool();
    this.showGreat();
  }

  private showPool(): void {
    const { data } = this;
    const rows = cm.fuliwheel[this.actMsg.id];
    if (!data || !rows) return;
    const listed = rowsOf(rows).filter(row => row.item);
    this.rewardList.data = listed.map(row => ({ ...prizeCell(row), isOPenEgg: data.rewards.includes(row.index ?? 0) }));
    this.showCost(rows[data.rewards.length + 1]?.cost, 0, 0, { owned: true, parent: this.grp_cost });
    this.showHint();
  }
  private showHint(): void {
    this.hint.visible = gd.angler.checkNiuDanHint(this.actMsg);
  }

  private showGreat(): void {
    const chosen = this.data?.selectItem ?? 0;
    const [left, most] = [this.leftOf(chosen), this.candidates[chosen] ?? 0];
    const great: EggPrize = { ...cellRecord(chosen), isOPenEgg: this.data?.rewards.includes(GREAT) };
    this.bigReward.data = chosen ? great : undefined;
    this.bigReward.touchChildren = chosen !== 0;
    this.img_add.visible = chosen === 0;
    this.img_change.visible = chosen !== 0 && left >= most;
    this.lab_rewardCnt.html = chosen ? stock(left, most) : '';
  }

  private showCandidates(chosen: number | undefined): void {
    const cells = Object.entries(this.candidates).map(
      ([id, niuDanMaxCnt]): Candidate => ({
        ...cellRecord(Number(id)),
        notip: true,
        niuDanMaxCnt,
        niuDanRemainCnt: this.leftOf(Number(id)),
      }),
    );
    this.bigRewardPanel.visible = true;
    this.bigRewardList.data = cells;
    this.bigRewardList.selectedIndex = cells.findIndex(({ itemId }) => itemId === chosen);
    this.btn_sel.enabled = this.bigRewardList.selectedIndex >= 0;
  }

  private choose(): void {
    this.bigRewardPanel.visible = false;
    ActivityModel.ins().send211(this.actMsg.id, (this.bigRewardList.selectedItem as Candidate).itemId!);
  }
}
