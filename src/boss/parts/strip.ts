import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { type Part, skin, withSkin } from '../../engine/skin';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { helpKey } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { DateUtil } from '../../util/DateUtil';
import './Revival';

/** What is told of a floor or an area. */
export interface AreaFacts {
  name: string;
  /** A rich text below the name. */
  condition?: string;
  isLocked?: boolean;
  /** It can't be chosen. */
  isClosed?: boolean;
  hasDot?: boolean;
  /** Words on its corner. */
  tag?: string;
  /** A picture of the operator behind the words. */
  picture?: string;
}
export const AREA = { w: 146, h: 54 } as const;

/** Makes the cells of the areas. Where an area can ask for several things, they are higher. */
export const areaCell = <Row>(
  skinName: string,
  factsOf: (row: Row, index: number, isChosen: boolean) => AreaFacts,
  h: number = AREA.h,
): (new () => ItemRenderer<Row>) =>
  class extends withSkin(
    ItemRenderer<Row>,
    skin(skinName, {
      frame: 'row',
      w: AREA.w,
      h,
      parts: {
        img_picture: { at: [3, 3], w: AREA.w - 6, h: h - 6 },
        lab_name: { style: 'strong', at: [10, 6], w: 110 },
        lab_condition: { kind: 'marquee', size: 12, at: [10, 30], w: AREA.w - 20, h: 18 },
        lab_conditions: { size: 12, pitch: 18, at: [10, 31], w: AREA.w - 20, h: h - 34 },
        img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [122, 7], w: 18, h: 18 },
        img_tag: { source: 'ui:tag', at: [110, 2], w: 34, h: 16 },
        img_hint: { source: 'ui:dot', at: [AREA.w - 14, 2], w: 12, h: 12 },
      },
    }),
  ) {
    protected override selectedChanged(): void {
      super.selectedChanged();
      if (this.data) this.showCondition(factsOf(this.data, this.itemIndex, this.selected).condition);
    }
    /** One condition may run through its line; several stand below each other. */
    private showCondition(condition = ''): void {
      const isOne = h === AREA.h;
      this.lab_condition.html = isOne ? condition : '';
      this.lab_conditions.html = isOne ? '' : condition;
    }
    protected override dataChanged(): void {
      if (!this.data) return;
      const {
        name,
        condition = '',
        isLocked = false,
        isClosed = false,
        hasDot = false,
        tag = '',
        picture = '',
      } = factsOf(this.data, this.itemIndex, this.selected);
      this.img_picture.source = addresses.of(picture);
      this.lab_name.text = name;
      this.lab_name.y = condition ? 8 : (h - 18) / 2;
      this.showCondition(condition);
      this.img_lock.visible = isLocked;
      this.touchEnabled = this.touchChildren = !isClosed;
      this.img_hint.visible = hasDot;
      this.img_tag.caption = tag;
      this.img_tag.visible = tag !== '';
    }
  };

/** What is told of a boss in the strip. */
export interface StripFacts {
  monsterId: number;
  name?: string;
  /** The second of the server's time at which it is back, and the words once it is. None: nobody knows. */
  backAt?: number;
  ready?: string;
  /** The time until then is told in words, since it may be long. */
  inWords?: boolean;
  /** A rich text in place of all this. */
  state?: string;
  /** A picture of words on its corner. */
  tag?: string;
  /** Words over the lower edge of its head. */
  level?: string;
  /** The player has what the boss gives. */
  isOwned?: boolean;
  hasDot?: boolean;
}
const BOSS = { w: 144, h: 66 } as const;

/** Makes the cells of a strip of bosses. */
export const stripCell = <Row>(skinName: string, factsOf: (row: Row, index: number) => StripFacts): (new () => ItemRenderer<Row>) =>
  class extends withSkin(
    ItemRenderer<Row>,
    skin(skinName, {
      frame: 'row',
      ...BOSS,
      parts: {
        img_head: { at: [6, 12], w: 42, h: 42 },
        txt_name: { kind: 'ticker', size: 15, color: '#F4EAD3', at: [52, 10], w: 88, h: 20 },
        txt_state: { kind: 'revival', size: 13, pitch: 16, valign: 'middle', at: [52, 29], w: 90, h: 34, wrap: true },
        txt_level: { size: 12, exact: true, stroke: 1.5, align: 'center', at: [0, 42], w: 54 },
        img_tag: { at: [2, 2], w: 34, h: 16 },
        img_owned: { source: 'ui:tag', at: [2, 2], w: 44, h: 16, text: '已激活' },
        img_hint: { source: 'ui:dot', at: [BOSS.w - 12, 2], w: 12, h: 12 },
      },
    }),
  ) {
    protected override dataChanged(): void {
      if (!this.data) return;
      const {
        monsterId,
        name,
        backAt,
        ready,
        inWords,
        state,
        tag,
        level = '',
        isOwned = false,
        hasDot = false,
      } = factsOf(this.data, this.itemIndex);
      this.img_head.source = headOf(monsterId);
      this.txt_name.text = name || nameOf(monsterId);
      this.txt_name.y = backAt === undefined && !state ? 24 : 10;
      if (state || backAt === undefined) this.txt_state.say(state ?? '');
      else this.txt_state.until(backAt, { ready, time: inWords ? DateUtil.getTimeStr : undefined });
      this.txt_level.text = level;
      this.img_owned.visible = isOwned;
      this.img_tag.source = tag ?? null;
      this.img_hint.visible = hasDot;
    }
  };

const X = 160;
/** The right part of such a page: what the boss gives, and below a second heading how it can be fought. */
const SIDE = { x: 372, w: 232 } as const;
const INNER = { x: SIDE.x + 12, w: SIDE.w - 24 } as const;
const ENTRY = 234;
export const entryLine = (at: number, top = 0) =>
  ({ size: 14, at: [INNER.x, top + ENTRY + 28 + 24 * at], w: INNER.w }) as const satisfies Part;
/** The way to the rules, on the picture. */
export const stripHelp = (top = 0) => ({ ...helpKey, at: [318, top + 82] }) as const satisfies Part;
/** A tick box below the lines: the left or the right one of a row. */
export const entryBox = (place: 0 | 1, y: number) => ({ kind: 'check', at: [INNER.x + 112 * place, y] }) as const satisfies Part;
/**
 * A page with areas at the left, their bosses in a strip above, and the chosen boss with what it gives below. `top` leaves room
 * over the strip.
 */
// biome-ignore lint/suspicious/noExplicitAny: the rows are typed where the lists are filled
export const stripBoard = (area: new () => ItemRenderer<any>, boss: new () => ItemRenderer<any>, top = 0) =>
  ({
    scro_floors: { at: [0, 0], w: 152, h: 484 },
    list_Btn: { kind: 'list', in: 'scro_floors', cell: area, layout: vertical({ gap: 6 }) },
    scro_boss: { at: [X, top], w: 444, h: 68, sideways: true },
    list_boss: { in: 'scro_boss', cell: boss, layout: horizontal({ gap: 6 }) },
    grp_monster: { kind: 'boss', at: [X, top + 76], w: 204, h: 408 - top },
    img_side: { source: 'ui:inset', at: [SIDE.x, top + 76], w: SIDE.w, h: 354 - top },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [INNER.x, top + 86] },
    list_reward: {
      at: [INNER.x, top + 114],
      w: INNER.w,
      h: 112,
      scroll: 'down',
      cell: BagEquipRender50_2,
      layout: tile({ columns: 3, gap: 20, rowGap: 10 }),
    },
    cap_entry: { kind: 'label', style: 'heading', text: '归属', at: [INNER.x, top + ENTRY] },
    btn_go: { text: '前往挑战', look: 'main', at: [448, 440], w: 156, h: 44 },
  }) as const satisfies Record<string, Part>;
