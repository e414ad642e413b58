import { Item, type ItemRow } from '../config/item';
import { splitNum } from '../config/split';
import { cm } from '../core/live';
import { Group } from '../engine/Group';
import { List } from '../engine/List';
import { tile } from '../engine/layouts';
import { BagEquipRender } from '../ui/item/BagEquipRender';
import type { CellRecord } from '../ui/item/CellRecord';
import { CommonUtils } from '../util/CommonUtils';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { fact, itemHead } from './itemHead';
import { awakeningOf, boxContents, itemSections, type Thing } from './itemSections';
import { TipBase } from './TipBase';
import { TipPanel } from './TipPanel';

const WIDTH = 260;
const SIDE_WIDTH = 282;
const RUNE = 36;
const BOX = 222;

/** What an item asks of the player, in the colour of whether it is met. Level 1 is no need. */
function needsOf(row: ItemRow): string {
  const level = (row[Item.level] ?? 0) > 1 ? `${row[Item.level]}级` : '';
  const levels = [level, Logic.getReinLvStr(row[Item.rebirth] ?? 0)].filter(Boolean).join('或');
  if (!levels) return '';
  const hero = row[Item.role] === 2 ? '英雄' : '';
  const career = row[Item.career] ? `需要${hero}职业：${Logic.getCareerName(row[Item.career]!)}\n` : '';
  return career + Html.str(`需要${hero}等级：${levels}`, Logic.getCol(Logic.itemConditon(row) ? 50 : 49));
}

/** The tooltip of every item that isn't worn. Boxes to choose from show what they hold beside it. */
export class ToolTipsSimple extends TipBase {
  private readonly main = new TipPanel(WIDTH);
  private readonly side = new TipPanel(SIDE_WIDTH);

  protected override createChildren(): void {
    super.createChildren();
    this.ground.dispose();
    this.addChild(this.main);
    this.addChild(this.side).x = WIDTH;
  }

  protected override draw(): void {
    const record = this.data as Thing['record'];
    const row = record.config ?? cm.item[record.itemId ?? 0];
    this.main.visible = row !== undefined;
    this.side.visible = false;
    if (!row) return;
    const quality = row[Item.quality] ?? 0;
    const thing: Thing = { record, row, useType: row[Item.useType] ?? 0 };
    const head = itemHead(record, row, {
      width: WIDTH,
      name: (awakeningOf(record)?.name ?? '') + (row[Item.name] ?? ''),
      color: row[Item.kind] === RUNE ? Html.getFuWenItemColor(row[Item.step] ?? 1) : Html.getItemColor(quality),
      lines: [row[Item.typeName] ?? '', (record.count ?? 0) > 1 ? fact('数量 ', Html.numToWan3(record.count!)) : ''],
      needs: needsOf(row),
    });
    this.main.fill(
      itemSections.map(section => section(thing)),
      { quality, head },
    );
    if (thing.useType === BOX) this.showContents(row, quality);
    else this.showSuit(row, quality);
  }

  private showSuit(row: ItemRow, quality: number): void {
    const text = this.showsuit && row[Item.suits] ? CommonUtils.getSuitShow(splitNum(row[Item.suits])) : '';
    this.side.visible = text !== '';
    if (text) this.side.fill([{ title: '套装', text }], { quality });
  }

  private showContents(row: ItemRow, quality: number): void {
    const head = new Group();
    const list = new List<CellRecord>(BagEquipRender, tile({ columns: 4, gap: 4 }));
    list.data = boxContents(row).map(([itemId, count]) => ({ itemId, count, config: cm.item[itemId] }));
    head.addChild(list).setPosition(14, 14);
    head.setSize(SIDE_WIDTH, list.height + 14);
    this.side.fill([], { quality, head });
    this.side.visible = true;
  }
}
