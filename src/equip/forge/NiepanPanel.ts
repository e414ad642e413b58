import { type Cell, entriesOf, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import type { EquipGridData } from '../../data/EquipGridData';
import type { NiepanRow } from '../../data/player/equipment';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { NiepanModel } from '../../net/modules/NiepanModel';
import { plain } from '../../ui/words';
import { gainText } from '../../util/gains';
import { Logic } from '../../util/Logic';
import type { Kind } from './KindCell';
import { DETAIL, type Rising, SlotPage, slotParts } from './SlotPage';
import { NiePanRender } from './SlotRow';

declare module '../../data/player/equipment' {
  interface NiepanRow {
    attribute?: Cell;
    percentage?: Cell;
    /** Its text belongs to what the level gives. */
    add?: number;
  }
  interface NiepanopenRow {
    /** Slots without any aren't offered. */
    condition?: Cell;
    showTypeName?: string;
  }
}

/** A mark of the level track. */
interface Mark {
  level: number;
  isReached: boolean;
}
const MARK = 28;
const MARK_GAP = 10;
const MARKS = 9;

/** A mark, joined to the one before it. */
class LevelMark extends ItemRenderer<Mark> {
  private readonly thread = this.addChild(new Image('ui:thread.on', MARK_GAP + 4, 4).setPosition(-MARK_GAP - 2, MARK / 2 - 2));
  private readonly picture = this.addChild(new Image(null, MARK, MARK));
  protected override dataChanged(): void {
    this.picture.source = this.data ? `np_level${this.data.level}` : null;
    this.thread.visible = !!this.data && this.data.level % MARKS !== 1;
    this.picture.filter = this.thread.filter = this.data?.isReached ? null : 'grey';
  }
}

/** Nine levels at a time: the page on which the present one lies. */
export function levelTrack(level: number): Mark[] {
  const first = Math.max(1, MARKS * (Math.ceil(level / MARKS) - 1) + 1);
  return Array.from({ length: MARKS }, (_, i) => ({ level: first + i, isReached: first + i <= level }));
}

const ForgePop_NiePanSkin = skin('ForgePop_NiePanSkin', {
  w: 604,
  h: 484,
  parts: {
    ...slotParts,
    list_marks: { at: [DETAIL.x + 28, 186], cell: LevelMark, layout: horizontal({ gap: MARK_GAP }), touch: false },
    txt_chance: { at: [DETAIL.x, 440], w: 260, h: 24, style: 'normal', color: '#FF7A66' },
    upBtn: { ...slotParts.upBtn, text: '涅槃' },
  },
});

const FIRST_KIND = 6;
/** Weapon and clothes come first. */
const LEADING = [1, 5];
const slotOf = ({ itemId }: EquipGridData): number => cm.item[itemId]?.[Item.slot] ?? 0;
const place = (piece: EquipGridData): number => slotOf(piece) + (LEADING.includes(slotOf(piece)) ? 0 : 1e6);

const nirvana: Rising<NiepanRow> = {
  kinds() {
    const kinds = new Map<number, Kind>();
    for (const [, { condition, showType, showTypeName = '' }] of entriesOf(cm.niepanopen))
      if (condition && Logic.checkCondition(condition) && !kinds.has(showType)) kinds.set(showType, { type: showType, name: showTypeName });
    return [...kinds.values()];
  },
  pieces: kind =>
    rowsOf(gd.player.equipInfo)
      .filter(({ itemId, index }) => itemId > 0 && cm.niepanopen[index]?.showType === kind)
      .sort((a, b) => place(a) - place(b)),
  steps: slot => cm.niepan[slot],
  level: slot => gd.niepan.NiePanDic[slot]?.level ?? 0,
  cost: row => row.itemid,
  help: 2579,
};

const levelText = (row: NiepanRow | undefined, now: boolean): string => gainText(row, now, row?.add ? row.text : '');

/** Raises worn pieces in nirvana: a track of levels, and what still closes the next one. */
export class NiepanPanel extends withSkin(SlotPage<NiepanRow>, ForgePop_NiePanSkin) {
  protected override readonly rising = nirvana;

  protected override myCreated(): void {
    this.hear(gd.niepan, { changed: this.goOn });
    this.hear(gd.bag, { items: this.refreshCosts });
    this.hear(gd.angler, { hints: this.showHints });
    this.lists.renderer = NiePanRender;
    super.myCreated();
    this.addAutoEventListener(this.raise, this.upBtn);
  }

  override refr(): void {
    this.choose(FIRST_KIND);
  }

  private raise(): void {
    if (!this.piece) return;
    if (this.nextStarCfg) NiepanModel.ins().send1(this.piece.index);
    else ncm.show([plain('当前涅槃已达上限')]);
  }

  private showHints(): void {
    this.updateHint(this.upBtn, this.piece && gd.player.checkArmNiepanUp(this.piece));
    (this.list_btns.data.items as Kind[]).forEach(({ type }, i) => {
      this.updateHint(this.list_btns.cells[i]!, gd.player.checkNiePanType(type));
    });
  }

  protected override get detail() {
    return [...super.detail, this.list_marks];
  }
  protected override showPiece(): void {
    super.showPiece();
    const { nextStarCfg: next } = this;
    this.upBtn.visible = !!next;
    this.img_stage.source = this.curLv > MARKS ? 'ui:stage:far' : 'ui:stage';
    this.list_marks.data = levelTrack(this.curLv);
    this.txt_attr0.tellStep(levelText(this.curStarCfg, true), next && levelText(next, false), { highest: '当前已提升至最大等级' });
    this.txt_chance.text = next && !this.isOpen ? Logic.getConditionListShow(next.condition) : '';
    this.showCost();
    this.showHints();
  }

  private get isOpen(): boolean {
    const condition = this.nextStarCfg?.condition;
    return !!condition && Logic.checkCondition(condition);
  }
  /** A level that is still closed shows why instead of its cost. */
  protected override showCost(): void {
    if (this.isOpen) super.showCost();
    else this.addUseConsumption(null);
  }
}
