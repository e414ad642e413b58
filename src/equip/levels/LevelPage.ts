import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { DisplayObject } from '../../engine/DisplayObject';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { helpKey } from '../../ui/help';
import { EquipItemRender } from '../../ui/item/EquipItemRender';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { ROW_HEIGHT } from '../forge/SlotRow';
import { type LevelEntry, LevelRow, recordOf } from './LevelRow';
import { type Milestone, MilestoneCell } from './Milestone';

const GAP = 6;
/** Where the detail of the chosen entry begins, and how wide it is. */
export const DETAIL = { x: 216, w: 388 };

const gains = gainsIn(DETAIL.x + 16, 234, DETAIL.w - 32, 160);

/** What pages have that raise one entry of a list: rows on the left, the piece, what it gives now and on the next level, cost and button. */
const levelParts = {
  scro_list: { w: 204, h: 484 },
  equipList: { kind: 'list', in: 'scro_list', cell: LevelRow, layout: vertical({ gap: GAP }) },
  img_stage: { source: 'ui:stage', touch: false },
  btn_question: { ...helpKey, at: [DETAIL.x + DETAIL.w - 46, 6], visible: false },
  item: { kind: 'item', cell: EquipItemRender, at: [DETAIL.x + 149, 46] },
  txt_item: { kind: 'plaque', at: [DETAIL.x + 74, 143], w: 240, h: 28, size: 17, font: 'title' },
  scro_marks: { at: [DETAIL.x + 4, 142], sideways: true, w: 380, h: 70 },
  list_marks: { in: 'scro_marks', cell: MilestoneCell, layout: horizontal({ gap: 0 }) },
  lab_curlv: { at: [DETAIL.x + 16, 12], size: 27, font: 'title', stroke: 1.5, color: '#F4C566' },
  img_now: { at: [DETAIL.x, 224], source: 'ui:inset', w: DETAIL.w, h: 174 },
  txt_now: gains.heading,
  lab_nil: gains.note,
  att_cur: gains.rows,
  lab_note: { at: [DETAIL.x, 406], w: 388, color: '#FF7A66' },
  lab_empty: { at: [0, 226], w: 604, align: 'center', style: 'strong', stroke: 1, text: '请先穿戴装备', visible: false },
  btn_update: { at: [484, 432], look: 'main', text: '升 级', w: 120 },
} as const satisfies Record<string, Part>;

const LevelPageSkin = skin('LevelPageSkin', { w: 604, h: 484, parts: levelParts });

/** With nothing to raise the picture takes the page. */
const STAGE = { chosen: { x: DETAIL.x, width: DETAIL.w, height: 216 }, empty: { x: 0, width: 604, height: 484 } };
const LAST = '已满级';
/** Where the piece stands, and its name below it: higher when something unlocks. */
const PIECE = { alone: [46, 143], above: [12, 105] } as const;
const MARKS_SHOWN = { count: 5, width: 380, each: 76 };

/** What a page tells of the chosen entry. */
export interface LevelView {
  /** Gains as rich texts; an empty one gives way to its note. */
  now: string;
  next: string;
  /** There is a next level to raise to, whatever it adds. */
  hasNext: boolean;
  /** Stands in place of an empty `next`. */
  full?: string;
  /** Of the next level; the last level has none. */
  cost?: Cell;
  /** Stands above the cost. */
  note?: string;
  /** What the levels unlock. */
  milestones?: Milestone[];
  /** The next level is closed: the button is grey, and `raise` tells why. */
  isClosed?: boolean;
}

/** Raises one entry of a list at a time. */
export abstract class LevelPage extends withSkin(UIBase, LevelPageSkin) {
  protected abstract entries(): LevelEntry[];
  protected abstract tell(entry: LevelEntry): LevelView;
  protected abstract raise(entry: LevelEntry): void;
  /** At the last level the button stays and tells so. */
  protected readonly keepsButton: boolean = true;
  /** Where the cost stands. */
  protected readonly costY: number = 438;

  protected override myCreated(): void {
    this.item.scale = 1.5;
    this.att_cur.note = this.lab_nil;
    (this.item as EquipItemRender).TPShowTipsFlag = true;
    this.listen(this.equipList, 'change', () => this.showEntry());
    this.wireButton();
  }
  protected wireButton(): void {
    this.addAutoEventListener(() => this.entry && this.raise(this.entry), this.btn_update);
  }

  protected get entry(): LevelEntry | undefined {
    return this.equipList.selectedItem;
  }

  /** What is there only while an entry is shown. */
  protected get detail(): DisplayObject[] {
    return [this.item, this.txt_item, this.img_now, this.txt_now, this.lab_nil, this.att_cur];
  }

  /** Lists all entries anew and shows one of them. */
  protected fill(index = Math.max(0, this.equipList.selectedIndex)): void {
    const entries = this.entries();
    this.equipList.data = entries;
    this.equipList.selectedIndex = Math.min(index, entries.length - 1);
    this.showEntry();
  }

  /** Scrolls so that a row is seen with two others above it. */
  protected scrollTo(index: number): void {
    this.scro_list.scrollV = Math.max(0, Math.min((ROW_HEIGHT + GAP) * (index - 2), this.scro_list.maxV));
  }

  protected showEntry(): void {
    const { entry } = this;
    for (const part of this.detail) part.visible = !!entry;
    Object.assign(this.img_stage, entry ? STAGE.chosen : STAGE.empty);
    const view: LevelView = entry ? this.tell(entry) : { now: '', next: '', hasNext: false };
    const { now, next, hasNext, full = hasNext ? '' : LAST, cost, note = '', milestones = [], isClosed = false } = view;
    const record = entry && recordOf(entry);
    const row = entry?.item ? undefined : record?.config;
    this.item.data = record;
    this.txt_item.color = Html.getItemColor(row?.[Item.quality] ?? 0);
    this.txt_item.text = row ? `${entry?.prefix ?? ''}${row[Item.name]}` : (entry?.name ?? '');
    this.lab_curlv.text = entry?.level ? `+${entry.level}` : '';
    this.att_cur.tellStep(now, next || undefined, { highest: full });
    this.lab_note.html = note;
    this.showMilestones(milestones);
    this.lab_empty.visible = !entry;
    this.btn_update.visible = !!entry && (hasNext || this.keepsButton);
    this.btn_update.enabled = hasNext;
    this.btn_update.label = hasNext ? '升 级' : LAST;
    this.btn_update.filter = isClosed ? 'grey' : null;
    this.updateHint(this.btn_update, entry?.canRise && hasNext);
    this.addUseConsumption(costLine(cost, { priceOnly: true }), DETAIL.x, this.costY);
  }

  /** Five at a time: the page of the last one that the level has passed, or the end when fewer follow. */
  private showMilestones(milestones: Milestone[]): void {
    const [pieceY, nameY] = milestones.length > 0 ? PIECE.above : PIECE.alone;
    this.item.y = pieceY;
    this.txt_item.y = nameY;
    this.list_marks.data = milestones;
    this.list_marks.draw();
    this.scro_marks.x = DETAIL.x + 4 + Math.max(0, (MARKS_SHOWN.width - milestones.length * MARKS_SHOWN.each) / 2);
    const last = Math.max(
      0,
      milestones.findLastIndex(({ isPassed }) => isPassed),
    );
    const isNearEnd = milestones.length - last < MARKS_SHOWN.count;
    const page = Math.floor(last / MARKS_SHOWN.count);
    this.scro_marks.scrollH = isNearEnd ? this.scro_marks.maxH : Math.min(this.scro_marks.maxH, page * MARKS_SHOWN.width);
  }

  /** Plays effects of success over the piece. */
  protected celebrate(...effects: string[]): void {
    for (const name of effects) CommonUtils.showonceEffect(name, this, DETAIL.x + DETAIL.w / 2, 80);
  }
}
