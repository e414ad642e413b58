import type { TitleRow } from '../../config/rows';
import { gd } from '../../core/live';
import { DAY } from '../../core/time';
import { title_type } from '../../core/title_type';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { levelRow } from '../../ui/looks/levelRow';
import { showLook } from '../../ui/looks/lookPicture';
import { DateUtil } from '../../util/DateUtil';
import { getCol } from '../../util/logic/colours';
import { RunningName } from '../RunningName';
import { isCapped, isWear, timeLeft, titleSlots } from './lookState';

/** An appearance in a list, for the role (1) or the hero (2). */
export interface LookEntry {
  config: TitleRow;
  selectBoby: number;
}

/** The width of the window in which the name runs. */
const W = 87;
const SIZE = { w: 103, h: 117 };
const ACTIVE = 46;
const RUNS_OUT = 49;
const GONE = 47;
const TICK = 1100;
/** So many signs of a time fit behind its caption. */
const ONE_LINE = 3;
const caption = { at: [6, 92], w: 91, align: 'center', size: 15 } as const;

const FashionItemSkin = skin('FashionItemSkin', {
  ...SIZE,
  parts: {
    img_ground: { source: 'cos_bg1', ...SIZE },
    img_icon: { at: [28, 28], w: 46, h: 46 },
    txt_time: caption,
    txt_level: { at: [52, 75], w: 46, align: 'right', size: 13, stroke: 1, color: '#62E06A' },
    img_worn: { at: [3, 72], source: 'com_txt_cdz', w: 46, h: 16 },
    img_limited: { at: [2, 28], source: 'com_txt_xs', w: 32, h: 16 },
    img_slot: { at: [79, 28], w: 20, h: 20 },
    bit_sel: { source: 'bg_fashionItem_sel', ...SIZE, visible: false },
    img_dot: { at: [SIZE.w - 13, 4], source: 'h_hint', w: 12, h: 12 },
  },
});

/** An appearance in a list: its picture, and whether it is owned, worn, or runs out. */
export class FashionItem extends withSkin(ItemRenderer<LookEntry>, FashionItemSkin) {
  private readonly title = new RunningName(W);
  private timeId = 0;

  protected override createChildren(): void {
    this.addChild(this.title).setPosition((SIZE.w - W) / 2, 8);
  }
  protected override dataChanged(): void {
    this.stopCountdown();
    const row = this.data?.config;
    if (!row) return;
    const { name, model } = levelRow(row.id) ?? {};
    const ground = `bl_quality_${row.value ?? 0}`;
    const isCompanion = row.type === title_type.bingLong && !!addresses.of(ground);
    showLook(this.img_icon, row, model || row.model);
    this.img_ground.source = isCompanion ? ground : 'cos_bg1';
    this.bit_sel.source = isCompanion ? 'bg_fashionItem_sel1' : 'bg_fashionItem_sel';
    // The operator's cards of companion forms have room for the name below.
    this.title.y = isCompanion ? 94 : 8;
    this.txt_time.y = isCompanion ? 10 : 92;
    this.img_worn.y = 72;
    this.title.text = name || row.name || '';
    for (const mark of [this.img_worn, this.img_limited, this.img_slot]) mark.visible = false;
    this.txt_level.text = '';
    if (row.id in gd.fame.titleDic) this.showOwned(row);
    else this.tell('未获得', RUNS_OUT);
    this.updateRedHint();
  }
  private tell(text: string, color: number): void {
    this.txt_time.text = text;
    this.txt_time.color = getCol(color);
  }

  private showOwned(row: TitleRow): void {
    const { id, type } = row;
    const body = this.data!.selectBoby;
    this.img_worn.visible = isWear(row, body);
    if (type === title_type.title) this.showSlot(id, body);
    if (timeLeft(id) >= 0) return this.countDown(id);
    const level = gd.fame.getFashionLevel(id);
    this.tell(level > 0 ? '' : '已激活', ACTIVE);
    if (level > 0) this.txt_level.text = isCapped(id) ? '已满级' : `lv:${level}`;
  }

  /** Which slot a title stands in matters only beside others. */
  private showSlot(id: number, body: number): void {
    const slots = titleSlots(body);
    const index = slots.worn[id]?.index;
    if (!index || slots.taken(index).length === 0) return;
    this.img_slot.source = `xg_${index}`;
    this.img_slot.visible = true;
  }

  private countDown(id: number): void {
    this.timeId = this.every(TICK, () => this.showTime(timeLeft(id)));
    this.showTime(timeLeft(id));
  }
  private showTime(time: number): void {
    if (time < 0) {
      this.stopCountdown();
      return this.tell('未获得', GONE);
    }
    this.img_limited.visible = time < DAY;
    const left = time < DAY ? DateUtil.getLeftTimeStr2(time) || '1分' : DateUtil.getLeftTimeStr2(time, 1);
    // Hours and minutes have a line of their own; the mark of what is worn makes room.
    const isLong = left.length > ONE_LINE;
    this.tell(`剩余：${isLong ? '\n' : ''}${left}`, RUNS_OUT);
    this.txt_time.y = isLong ? 73 : 92;
    this.img_worn.y = isLong ? 46 : 72;
  }
  private stopCountdown(): void {
    clock.cancel(this.timeId);
    this.timeId = 0;
  }

  updateRedHint(): void {
    if (this.data) this.img_dot.visible = gd.fame.getTitleRed(this.data.config);
  }
  /** Shows the frame of the chosen one. */
  onClickBol(selected: boolean): void {
    this.bit_sel.visible = selected;
  }
  protected override selectedChanged(): void {
    this.onClickBol(this.selected);
  }
}
