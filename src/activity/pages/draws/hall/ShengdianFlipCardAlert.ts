import { type Cell, rowsOf } from '../../../../config/cm';
import { cm, gd, ncm } from '../../../../core/live';
import { tile } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { PopUpBase } from '../../../../ui/PopUpBase';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Logic } from '../../../../util/Logic';
import { turnedCards } from '../../../doors';
import type { FloorRow } from '../../../store/draws';
import { lit } from '../prizes';
import { type PrizeChoice, ShengdianbaoxiaIcon } from './ChoiceCell';

/** The kind of activity that is a wish tree. */
const TREE = 35_023;
const SPECIAL = 2;
const LEFT = 50;
const GONE = 49;

const ShengdianFlipCardAlertSkin = skin('ShengdianFlipCardAlertSkin', {
  frame: 'window',
  title: '选择大奖',
  w: 520,
  h: 446,
  parts: {
    img_big: { source: 'ui:stage', at: [20, 60], w: 150, h: 296, touch: false },
    grp_item: { at: [65, 158] },
    item: { kind: 'item', in: 'grp_item' },
    img_list: { source: 'ui:inset', at: [180, 60], w: 320, h: 296 },
    list: {
      kind: 'list',
      at: [190, 70],
      w: 304,
      h: 280,
      scroll: 'down',
      cell: ShengdianbaoxiaIcon,
      layout: tile({ columns: 3, gap: 30, rowGap: 4 }),
    },
    btn_cz: { at: [120, 376], w: 130, h: 44, look: 'quiet', text: '重置' },
    btn_bc: { at: [274, 376], w: 130, h: 44, look: 'main', text: '保存' },
  },
});

/** The player chooses the great reward of a layer of cards, or of a wish tree. */
export class ShengdianFlipCardAlert extends withSkin(PopUpBase, ShengdianFlipCardAlertSkin) {
  private chosen = 0;

  protected override myCreated(): void {
    this.listen(this.list, 'itemTap', ({ item }) => this.choose(item.id));
    this.addAutoEventListener(() => this.choose(0), this.btn_cz);
    this.addAutoEventListener(this.save, this.btn_bc);
  }

  private get activity(): number {
    return turnedCards.toldTo(this)[1] ?? 0;
  }
  private get isTree(): boolean {
    return cm.activitys[this.activity]?.activityType === TREE;
  }
  private get rows() {
    return (this.isTree ? cm.activityfloor2 : cm.activityfloor)[this.activity] ?? {};
  }
  private boxOf(row: FloorRow | undefined): Cell {
    return this.isTree ? row?.reward : row?.boxid;
  }

  override refr(): void {
    const { activity } = this;
    this.choose((this.isTree ? gd.activity.wishTreeCfgId : gd.activity.specialCfgId)?.[activity] ?? 0);
  }

  private choose(id: number): void {
    this.chosen = id;
    const listed = rowsOf(this.rows).filter(row => row.type === SPECIAL && Logic.checkCondition(row.showCondition));
    this.list.data = listed.map(row => this.choiceOf(row));
    this.item.data = BoxUtil.getBoxList(this.boxOf(this.rows[id]))[0];
  }

  private choiceOf(row: FloorRow): PrizeChoice {
    const { id, num, condition, conditiontxt = '' } = row;
    const isLocked = !Logic.checkCondition(condition);
    const won = (this.isTree ? gd.activity.wishTreeSpecList : gd.activity.newCardSpecList)?.[this.activity]?.[id] ?? 0;
    const note = isLocked ? lit(conditiontxt, GONE) : num ? lit(`${won}/${num}`, won >= num ? GONE : LEFT) : '';
    return { id, reward: BoxUtil.getBoxList(this.boxOf(row))[0], isChosen: id === this.chosen, note, isLocked };
  }

  private save(): void {
    if (!this.chosen) return ncm.err('未选择奖励');
    if (this.isTree) ActivityModel.ins().send316(this.activity, this.chosen);
    else ActivityModel.ins().send307(this.activity, this.chosen);
    this.closeUI();
  }
}
