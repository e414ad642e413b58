import { Item, type ItemRow } from '../../config/item';
import { splitNum, splitText } from '../../config/split';
import { cm, mStage } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import { List } from '../../engine/List';
import { Scroller } from '../../engine/Scroller';
import { UISceneEffectAnimation } from '../../scene/preview/UISceneEffectAnimation';
import { gameHeight } from '../../ui/gameHeight';
import { cellRecord } from '../../ui/item/CellRecord';
import { baseLayer } from '../../ui/MainLayer';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { lines } from '../lines';
import { PanelTip } from '../PanelTip';
import { demoPanel } from '../previews';
import { besideItem } from '../suits/itemSuits';
import { fusionSuit } from '../suits/seriesSuits';
import { suitSections } from '../suits/suit';
import type { Panel, Section } from '../TipPanel';
import { fact, itemHead } from './itemHead';
import { itemSections, itemSkill, WORDS_ONLY } from './itemSections';
import { type ItemRecord, Kind, Thing, Use } from './Thing';

const WIDTH = 260;
const SIDE_WIDTH = 282;
/** Fuses with the piece of a slot. */
const FUSION = 412;

/** What an item asks of the player, in the colour of whether it is met. Level 1 is no need. */
export function itemNeeds(row: ItemRow): string {
  const level = (row[Item.level] ?? 0) > 1 ? `${row[Item.level]}级` : '';
  const levels = [level, Logic.getReinLvStr(row[Item.rebirth] ?? 0)].filter(Boolean).join('或');
  if (!levels) return '';
  const hero = row[Item.role] === 2 ? '英雄' : '';
  return lines(
    row[Item.career] && fact(`需要${hero}职业：`, Logic.getCareerName(row[Item.career] ?? 0)),
    fact(`需要${hero}等级：`, levels, Logic.itemConditon(row) ? ink.plain : ink.bad),
  );
}

/** The tooltip of every item that isn't worn. Boxes show what they hold beside it. */
export class ToolTipsSimple extends PanelTip {
  override scrolls(group: DisplayObject | null): boolean {
    return super.scrolls(group) || group?.parent instanceof Scroller || group?.parent instanceof List;
  }

  protected override panels(): (Panel | null)[] {
    const record = this.data as ItemRecord;
    const row = record.config ?? cm.item[record.itemId ?? 0];
    if (!row) return [];
    const thing = new Thing(record, row);
    const quality = row[Item.quality] ?? 0;
    const head = itemHead(record, row, {
      width: WIDTH,
      name: (thing.awakening?.name ?? '') + (row[Item.name] ?? ''),
      color: row[Item.kind] === Kind.rune ? Html.getFuWenItemColor(row[Item.step] ?? 1) : Html.getItemColor(quality),
      lines: [row[Item.typeName] ?? '', (record.count ?? 0) > 1 ? fact('数量 ', Html.numToWan(record.count!)) : ''],
      needs: itemNeeds(row),
    });
    const beside = (sections: readonly (Section | null)[]): Panel => ({ width: SIDE_WIDTH, quality, sections });
    const demo = Number(row[Item.skillPreview]) || 0;
    return [
      { width: WIDTH, quality, head, sections: itemSections(thing), effect: Number(row[Item.tipEffect]) },
      thing.useType === Use.box ? beside([{ cells: boxContents(row) }]) : null,
      beside([...this.besides(thing, demo)]),
      demo === WORDS_ONLY ? null : demoPanel(demo),
    ];
  }

  protected override draw(): void {
    super.draw();
    const row = this.record.config ?? cm.item[this.record.itemId ?? 0];
    const effect = Number(row?.[Item.effectModel]) || 0;
    if (effect)
      new UISceneEffectAnimation()
        .setPosition(mStage.stageWidth / 2, gameHeight() / 2)
        .init(baseLayer.get('alertLayer'), effect, 100, -1, 1);
  }

  private besides(thing: Thing, demo: number): (Section | null)[] {
    const sections = besideItem(thing.row, this.showsuit);
    const fused = thing.useType === FUSION ? fusionSuit(thing.params[0] ?? 0) : null;
    const told = sections.some(section => section?.text) || demo !== WORDS_ONLY ? sections : [itemSkill(thing)].flat();
    return [...told, ...(fused ? suitSections(fused) : [])];
  }
}

/** What a box holds: "id#count;id#count". */
const boxContents = (row: ItemRow) =>
  splitText(row[Item.useParam], ';').map(entry => {
    const [itemId = 0, count] = splitNum(entry);
    return cellRecord(itemId, count);
  });
