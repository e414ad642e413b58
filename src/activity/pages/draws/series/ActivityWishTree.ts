import type { Cell } from '../../../../config/cm';
import { cm, gd } from '../../../../core/live';
import { present } from '../../../../core/present';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { loop } from '../../../../hud/loop';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { cellRecord } from '../../../../ui/item/CellRecord';
import { BoxUtil } from '../../../../util/BoxUtil';
import { turnedCards } from '../../../doors';
import { PAGE } from '../../head';
import { BoardPrize } from '../board';
import { DrawPage, foot, stageParts } from '../DrawPage';

const RULES = 7901;
const TOP = 5;
/** From one prize to the next. */
const PITCH = 72;
const CAPTION = 0xf1f1f1;
const TIME = 0x01f801;

/** The lowest floor, and from one to the next. */
const FLOOR = 328;
const STEP = 76;
/** A bough passes below the prizes of its floor. */
const BOUGH = PAGE.h - FLOOR - 66;
const SIDE = 364;
/** The prizes of a floor, on their bough. */
const floor = (number: number, x: number) =>
  ({ kind: 'list', at: [x, FLOOR - STEP * (number - 1)], cell: BoardPrize, layout: horizontal({ gap: PITCH - 60 }) }) as const;

/** The tree stands left, what concerns the whole of it right. `left` is where the prizes of each floor begin. */
const treeParts = (left: readonly [number, number, number, number], [root, top]: readonly [number, number]) =>
  ({
    ...stageParts,
    img_bg: { ...stageParts.img_bg, source: 'ui:stage.valley', w: SIDE - 8 },
    img_tree: { source: `ui:tree:${root}:${top}:${BOUGH}:${STEP}`, w: SIDE - 8, h: PAGE.h, touch: false },
    img_side: { source: 'ui:inset', at: [SIDE, 88], w: PAGE.w - SIDE, h: PAGE.h - 88, touch: false },
    txt_name: { ...stageParts.txt_name, at: [SIDE + 8, 14], w: 150 },
    txt_time: { ...stageParts.txt_time, at: [SIDE + 8, 62], w: 216 },
    list4: floor(4, left[3]),
    list3: floor(3, left[2]),
    list2: floor(2, left[1]),
    list1: floor(1, left[0]),
    floor_now: { kind: 'image', source: 'ui:lamp.on', at: [34, 420], w: 44, h: 44, touch: false },
    lab_special: { at: [SIDE, 100], w: PAGE.w - SIDE, h: 26, text: '心愿大奖', style: 'heading', align: 'center', stroke: 1.2 },
    kong_img: { kind: 'image', source: 'ui:plus', at: [470, 148], w: 40, h: 40 },
    grp_item: { at: [460, 138], w: 60, h: 60 },
    item: { kind: 'item', in: 'grp_item' },
    btn_set: { at: [432, 212], w: 116, h: 36, look: 'next', text: '选择大奖' },
    btn_wish: { ...foot(), at: [429, 366], look: 'main', text: '许愿' },
    lab_turn: { at: [SIDE + 44, 428], w: 90, h: 34, text: '登树次数', style: 'heading', valign: 'middle', stroke: 1.2 },
    lab_ceng: { at: [SIDE + 140, 428], w: 60, h: 34, size: 22, font: 'title', color: '#F4C566', valign: 'middle', stroke: 1.4 },
  }) as const;

/** A tree of four floors: each wish wins something of the floor on which the player stands. */
export class ActivityWishTree extends withSkin(
  DrawPage,
  skin('ActivityWishTreeSkin', { ...PAGE, parts: treeParts([34, 34, 34, 34], [176, 142]) }),
) {
  protected override readonly timeLook = { days: Number.POSITIVE_INFINITY, captionColor: CAPTION, color: TIME };
  protected override readonly rules = () => RULES;
  /** Where the player's mark stands at the top, and how far behind the prizes of his floor. */
  protected readonly mark = { x: 120, y: 45, behind: (_row: number) => 40 };
  protected readonly costY: number = 319;

  protected override myCreated(): void {
    this.addAutoEventListener(() => turnedCards.open(null, this.actMsg.id), this.btn_set, this.kong_img);
    this.addAutoEventListener(() => ActivityModel.ins().send315(this.actMsg.id), this.btn_wish);
    this.adorn();

    this.hear(gd.activity, { wishTree: this.updateInfo });
    this.hear(gd.bag, { items: this.updateCost });
  }

  protected adorn(): void {
    loop(this.btn_wish, 'wishBtnAni', [0, 0], [this.btn_wish.width / 2, this.btn_wish.height / 2], 0);
  }

  private get floors() {
    return [this.list1, this.list2, this.list3, this.list4];
  }

  protected override showPage(): void {
    if (!gd.activity.wishTreeCfgId?.[this.actMsg.id]) turnedCards.open(null, this.actMsg.id);
  }

  protected override updateInfo(): void {
    const { id } = this.actMsg;
    const records = gd.activity.wishTreeList?.[id] ?? [];
    const counts = this.floors.map((list, at) => {
      const prizes = records.filter(({ floor }) => floor === at + 1).flatMap(record => present(record.list));
      list.data = prizes.map(({ ItemId, count, isHas, isSpecial }) => ({
        ...cellRecord(ItemId, count),
        isGone: isHas === 1,
        ...(isSpecial === 1 && { xieIcon: 'wish_xy' }),
      }));
      return prizes.length;
    });
    this.showFloor(gd.activity.wishTreeFloor?.[id] ?? 0, counts);
    this.lab_ceng.text = String(gd.activity.wishTreeTurn[id] ?? 0);
    this.updateCost();
    this.showSpecial(cm.activityfloor2[id]?.[gd.activity.wishTreeCfgId?.[id] ?? 0]?.reward);
  }

  private showFloor(floor: number, counts: readonly number[]): void {
    const { x, y, behind } = this.mark;
    const row = this.floors[floor - 1];
    if (floor === TOP) this.floor_now.setPosition(x, y);
    else if (row) this.floor_now.setPosition(PITCH * counts[floor - 1]! + behind(row.x), row.y + 9);
  }

  private showSpecial(box: Cell): void {
    const [reward] = box ? BoxUtil.getBoxList(box) : [];
    this.item.data = reward && { ...reward, xieIcon: 'wish_dj' };
    this.item.visible = reward !== undefined;
    this.kong_img.visible = !reward;
  }

  private updateCost(): void {
    this.showCost(gd.activity.getWishTreeCost(this.actMsg.id), 375, this.costY, { caption: ' ' });
  }

  protected override closed(): void {
    turnedCards.close();
  }
}

/** The same tree with branches that grow shorter towards its top. */
export class ActivityWishTree2 extends withSkin(
  ActivityWishTree,
  skin('ActivityWishTreeSkin2', { ...PAGE, parts: treeParts([12, 28, 62, 104], [130, 293]) }),
) {
  protected override readonly mark = { x: 271, y: 25, behind: (row: number) => row + 6 };
  protected override readonly costY = 298;

  protected override adorn(): void {}
}
