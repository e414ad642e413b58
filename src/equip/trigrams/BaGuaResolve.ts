import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { Choice } from '../../core/Choice';
import { cm, gd, ncm } from '../../core/live';
import { CheckBox } from '../../engine/Button';
import type { Group } from '../../engine/Group';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { GossipModel } from '../../net/modules/GossipModel';
import { RoleModel } from '../../net/modules/RoleModel';
import type { CellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { TrigramCell } from './BaGuaPos';

const GRADES = ['一阶', '二阶', '三阶', '四阶', '五阶'];
/** The setting of the first grade. */
const FIRST_SETTING = 3007;

const ResolveSkin = skin('BaGuaResolveSkin', {
  w: 604,
  h: 484,
  parts: {
    txt_auto: { at: [0, 4], style: 'dim', text: '自动选中' },
    grp_grades: { at: [80, 2], w: 520, h: 26 },
    img_bag: { at: [0, 38], source: 'ui:inset', w: 604, h: 366 },
    txt_empty: { at: [0, 200], w: 604, align: 'center', style: 'dim', text: '没有可以分解的八卦' },
    list_bag: { at: [12, 50], w: 582, h: 342, scroll: 'down', cell: TrigramCell, layout: tile({ columns: 8, gap: 13, rowGap: 10 }) },
    img_rule: { at: [0, 414], source: 'ui:rule', w: 604, h: 2 },
    grp_yield: { at: [0, 436], w: 300, h: 36, visible: false },
    txt_yield: { in: 'grp_yield', at: [0, 8], style: 'dim', text: '可获得' },
    img_money: { in: 'grp_yield', at: [60, 3], w: 30, h: 30 },
    txt_money: { in: 'grp_yield', at: [98, 6], style: 'strong' },
    btn_resolve: { at: [484, 432], look: 'main', text: '分 解', w: 120 },
  },
});

const gradeOf = ({ config }: CellRecord): number => config?.[Item.step] ?? 0;

/** Turns pieces that nobody needs into money. Switches choose whole grades; better pieces only go by hand. */
export class BaGuaResolve extends withSkin(UIBase, ResolveSkin) {
  private readonly switches: CheckBox[] = [];
  private readonly choice = new Choice();

  protected override myCreated(): void {
    this.list_bag.selectable = false;
    for (const [i, text] of GRADES.entries()) {
      const check = (this.grp_grades as Group).addChild(new CheckBox({ text })).setPosition(i * 96, 0) as CheckBox;
      this.switches.push(check);
      this.listen(check, 'change', () => this.toggleGrade(i + 1, check.selected));
    }
    this.listen(this.list_bag, 'itemTap', ({ item }) => {
      this.choice.toggle(item);
      this.list_bag.data.itemUpdated(item);
      this.showYield();
    });
    this.addAutoEventListener(this.resolve, this.btn_resolve);

    this.hear(gd.gossip, { items: () => this.fill(), worn: () => this.fill() });
  }
  override refr(): void {
    for (const [i, check] of this.switches.entries()) check.selected = !!gd.gossip.setlist[FIRST_SETTING + i];
    this.fill();
  }

  private get pieces(): readonly CellRecord[] {
    return this.list_bag.data.items as readonly CellRecord[];
  }
  private fill(switched = false): void {
    const pieces = gd.gossip.itemList.map(({ itemId, lid, intensifySize }) => {
      return { itemId, lid, config: cm.item[itemId], baguaRank: intensifySize, notip: true };
    });
    const isGiven = (record: CellRecord) => !!this.switches[gradeOf(record) - 1]?.selected && !gd.gossip.judgePower(record);
    this.choice.follow(pieces.filter(isGiven), switched);
    this.list_bag.data = pieces.map((record): CellRecord => ({ ...record, selected: this.choice.has(record.lid) }));
    this.txt_empty.visible = pieces.length === 0;
    this.showYield();
  }

  private toggleGrade(grade: number, on: boolean): void {
    RoleModel.ins().send23(FIRST_SETTING + grade - 1, on, undefined, -1, -1);
    this.fill(true);
  }

  private get chosen(): CellRecord[] {
    return this.pieces.filter(({ selected }) => selected);
  }
  /** What the chosen pieces are worth, and what was put into them. */
  private showYield(): void {
    let money = 0;
    let [sum, more] = [0, 0];
    for (const { config, itemId = 0, baguaRank = 0 } of this.chosen) {
      const [currency = 0, amount = 0] = splitNum(config?.[Item.recycle]);
      money = currency;
      sum += amount;
      more += splitNum(cm.gossip[itemId]?.[baguaRank]?.showhuishou)[1] ?? 0;
    }
    (this.grp_yield as Group).visible = this.chosen.length > 0;
    this.img_money.source = CommonUtils.getMoneyIcon(money);
    this.txt_money.text = more ? `${sum} +${more}` : String(sum);
  }

  private resolve(): void {
    const lids = this.chosen.flatMap(({ lid }): Long[] => (lid ? [lid] : []));
    if (lids.length > 0) GossipModel.ins().send7(lids);
    else ncm.err('请先选择要分解的装备');
  }
}
