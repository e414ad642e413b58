import { Item, type ItemRow } from '../config/item';
import { splitNum } from '../config/split';
import { cm, gd, tips } from '../core/live';
import { CommonUtils } from '../util/CommonUtils';
import { GlobelUtil } from '../util/GlobelUtil';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { type ArmFacts, armSections, type Piece } from './armSections';
import { fact, itemHead } from './itemHead';
import { TipBase } from './TipBase';
import { TipPanel } from './TipPanel';

const WIDTH = 292;
const SUIT_WIDTH = 282;
const TRIGRAM = 11;
const WORN = 2;
/** Shown with these modes a piece is compared with the worn one. */
const COMPARED = [1, 20, 25];
/** Rings and bracelets: the piece is compared with the weaker one of the pair. */
const PAIRS: Readonly<Record<number, number>> = { 2: 9, 3: 10, 805: 828, 806: 829 };

/** What a piece asks of the player: its career, then its level or rebirth, in the colour of whether it is met. */
function needsOf(row: ItemRow): string {
  const { level = 0, rebirth = 0 } = { level: row[Item.level], rebirth: row[Item.rebirth] };
  const career = row[Item.career] ? `需要职业：${Logic.getCareerName(row[Item.career]!)}` : '';
  const levels = [level > 0 ? `${level}级` : '', Logic.getReinLvStr(rebirth)].filter(Boolean).join('或') || '无要求';
  const plain = rebirth === 0 && level === 1 ? '' : `需要等级：${levels}`;
  const color = Logic.itemConditon(row) ? Logic.getCol(50) : Logic.getCol(49);
  const wanted = row[Item.wearCondition] ? Logic.getConditionListShow1(row[Item.wearCondition]) : plain;
  const lines = [career && Html.str(career, career && row[Item.career] !== gd.player.career ? Logic.getCol(49) : Logic.getCol(50))];
  if (wanted) lines.push(Html.str(wanted, color));
  if (row[Item.durability]) lines.push(`持久：${row[Item.durability]}/${row[Item.durability]}`);
  return lines.filter(Boolean).join('\n');
}

/** The tooltip of a piece of equipment. A piece that could be worn has the worn one beside it. */
export class ArmTipsSimple extends TipBase {
  private readonly main = new TipPanel(WIDTH);
  private readonly suit = new TipPanel(SUIT_WIDTH);

  protected override createChildren(): void {
    super.createChildren();
    this.ground.dispose();
    this.addChild(this.main);
    this.addChild(this.suit).x = WIDTH;
  }

  protected override draw(): void {
    const record = this.data as Piece['record'];
    const row = record.config ?? cm.item[record.itemId ?? 0];
    this.main.visible = row !== undefined;
    this.suit.visible = false;
    if (!row) return;
    const piece = this.pieceOf(record, row);
    const color = Html.getItemColor(row[Item.quality] ?? 0);
    const kind = row[Item.typeName] || GlobelUtil.getPosName(row[Item.slot] ?? 0);
    const head = itemHead(record, row, {
      ...{ width: WIDTH, color, needs: needsOf(row) },
      name: (row[Item.name] ?? '') + (piece.star?.name ?? ''),
      lines: [
        [kind, row[Item.step] ? `${Logic.SectionToChinese(row[Item.step]!)}阶` : ''].filter(Boolean).join('  '),
        row[Item.power] ? fact('战力 ', row[Item.power]!, 0xffe066) : '',
        record.time ? fact('到期 ', Logic.getStrDate(record.time)) : '',
      ],
    });
    this.main.fill(
      armSections.map(section => section(piece)),
      { quality: row[Item.quality], head },
    );
    this.showSuit(row);
    this.compare(piece);
  }

  private pieceOf(record: Piece['record'], row: ItemRow): Piece {
    const star = cm.star?.[record.starArm || gd.bag.getStarArmId(record.extraType, record.extraValue)];
    const attributes = CommonUtils.getTipsAttr(row[Item.attributes], row[Item.career], star?.attribute1 ? [star.attribute1] : []);
    return { record, row, star, attributes, from: this.from ?? 0 };
  }

  private showSuit(row: ItemRow): void {
    const text = this.showsuit && row[Item.suits] ? CommonUtils.getSuitShow(splitNum(row[Item.suits])) : '';
    this.suit.visible = text !== '';
    if (text) this.suit.fill([{ title: '套装', text }], { quality: row[Item.quality] });
  }

  /** Shows the worn piece of the slot in the second panel. */
  private compare({ row, from }: Piece): void {
    const slot = row[Item.slot] ?? 0;
    if (!slot || !COMPARED.includes(from) || row[Item.bigType] === TRIGRAM) return;
    const worn = this.wornIn(slot);
    if (!worn) return;
    const { extraType, extraValue } = worn;
    const record: ArmFacts = { ...worn, starArm: gd.bag.getStarArmId(extraType, extraValue) };
    tips.showTips(0, record, WORN, 0, 0, 2);
  }

  private wornIn(slot: number) {
    const { equipInfo } = gd.player;
    const worn = equipInfo[slot];
    const pair = PAIRS[slot];
    if (!worn || pair === undefined) return worn;
    const other = equipInfo[pair];
    const power = (one: typeof worn) => one.config?.[Item.power] ?? 0;
    return other && (power(worn) > power(other) ? other : worn);
  }
}
