import { Item } from '../../config/item';
import { hm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { helpKey, offerHelp } from '../../ui/help';
import { EquipItemRender, OWN_WORN, type SlotRecord } from '../../ui/item/EquipItemRender';
import { rowAt } from '../../ui/item/wornPieces';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { ringParts, SlotWindow } from './SlotWindow';

/** Around the hexagon, from the top; the slots count from left to right. */
const SLOTS = [301, 303, 305, 306, 304, 302];
const { parts: ring, ...size } = ringParts('sea-dragon', SLOTS.length, { w: 0, h: 52 });
const STAGE = ring.img_stage;
const CENTER = { x: STAGE.at[0] + STAGE.w / 2, y: STAGE.at[1] + ring.list_equip.h / 2 };
const bottom = STAGE.at[1] + STAGE.h + 12;

/** A thread of light from each stone to the next. */
const thread = { kind: 'image', source: 'ui:thread.on', at: [0, 0], w: 52, h: 4, touch: false, visible: false } as const;

/** A place for a stone, locked until it holds one. */
class LongWenRender extends EquipItemRender {
  protected override dataChanged(): void {
    super.dataChanged();
    if (!this.data?.config) this.mark('lock', 'bg_longwen_log', 18, 18, 24, 24);
  }
}

const RoleLongWenPopSkin = skin('RoleLongWenPopSkin', {
  frame: 'dialog',
  title: '龙纹',
  ...size,
  parts: {
    ...ring,
    list_equip: { ...ring.list_equip, cell: LongWenRender },
    line0: thread,
    line1: thread,
    line2: thread,
    line3: thread,
    line4: thread,
    line5: thread,
    eff_grp: { at: [CENTER.x, CENTER.y], touch: false },
    btn_shuxing: { at: [STAGE.at[0] + STAGE.w - 104, bottom], w: 104, h: 40, text: '属性', look: 'next' },
    img_desc: { ...helpKey, right: 40, top: 3 },
    tips_grp: { at: [STAGE.at[0] + 30, 150], w: STAGE.w - 60, visible: false },
    tipBg: { kind: 'image', in: 'tips_grp', source: 'ui:tip.0', w: STAGE.w - 60, h: 80 },
    title: { kind: 'label', in: 'tips_grp', at: [16, 14], style: 'heading' },
    txt_attr: { in: 'tips_grp', at: [16, 46], w: STAGE.w - 92, pitch: 23, wrap: true },
  },
});

const RULES = 2590;
const PLACE = { x: 107, y: 108 };

/** The stones of the dragon pattern. Together they light the whole pattern. */
export class LongWenAlert extends withSkin(SlotWindow, RoleLongWenPopSkin) {
  private glow: NameMovieClip | null = null;

  constructor() {
    super({ slots: SLOTS, takes: true });
  }

  protected override myCreated(): void {
    super.myCreated();
    const radius = ring.list_equip.h / 2 - 42;
    for (const [i, line] of this.lines.entries()) {
      const turn = ((i + 0.5) * Math.PI) / 3;
      const reach = radius * Math.cos(Math.PI / 6);
      line.anchorOffsetX = line.width / 2;
      line.anchorOffsetY = line.height / 2;
      line.rotation = 30 + i * 60;
      line.setPosition(CENTER.x + reach * Math.sin(turn), CENTER.y - reach * Math.cos(turn));
    }
    this.tips_grp.touchArea = true;
    offerHelp(this, this.img_desc, RULES);
    this.addAutoEventListener(this.showSum, this.btn_shuxing);
    this.addAutoEventListener(() => {
      this.tips_grp.visible = false;
    }, this.tips_grp);
  }
  private get lines() {
    return [this.line0, this.line1, this.line2, this.line3, this.line4, this.line5];
  }

  protected override fill(): void {
    super.fill();
    this.list_equip.data = (this.list_equip.data.items as SlotRecord[]).map(record => ({
      ...record,
      showHint: this.wearer === OWN_WORN && !!record.itemId && hm.checkEquipNiepan(record.index ?? 0),
    }));
    const worn = SLOTS.map(slot => Boolean(rowAt(slot, this.wearer)));
    for (const [i, line] of this.lines.entries()) line.visible = worn[i]!;
    this.showGlow(worn.every(Boolean));
  }
  private showGlow(complete: boolean): void {
    if (complete === Boolean(this.glow)) return;
    this.glow?.dispose();
    this.glow = complete ? this.eff_grp.addChild(new NameMovieClip()) : null;
    if (!this.glow) return;
    NameMovieClipResManager.Instance.getMcByRes('longwen_all_eff', this.glow);
    this.glow.gotoAndPlay(1);
  }

  /** Shows what all stones add together, or hides it. */
  private showSum(): void {
    this.tips_grp.visible = !this.tips_grp.visible;
    const attributes = SLOTS.map(slot => rowAt(slot, this.wearer)?.[Item.attributes]);
    this.title.text = '主角符石属性加成统计：';
    this.txt_attr.html = gainLines(CommonUtils.getNewAttr(attributes)) || '还没有佩戴符石';
    this.tipBg.height = this.txt_attr.y + this.txt_attr.textHeight + 20;
  }

  /** Left, so that the bag has room beside it. */
  override onResize(): void {
    this.setPosition(PLACE.x, PLACE.y);
  }
}
