import { Item } from '../../config/item';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { Group } from '../../engine/Group';
import { Rect } from '../../engine/Shape';
import { skin, withSkin } from '../../engine/skin';
import { tween } from '../../engine/tween';
import type { In } from '../../net/records';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../ui/item/CellRecord';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import type { ItemEntry } from '../BagData';
import { blindBox } from '../doors';

/** Distance of the cells, and what is seen of them: the middle of the window is where the won item stops. */
const PACE = 72;
const SEEN = { x: 20, y: 66, w: 5 * PACE, h: 76 };

const BlindBoxSkin = skin('BlindBoxDialogSkin', {
  frame: 'dialog',
  title: '盲盒',
  w: SEEN.w + 40,
  h: 208,
  parts: {
    img_well: { source: 'ui:inset', at: [SEEN.x, SEEN.y], w: SEEN.w, h: SEEN.h, touch: false },
    img_open: { source: 'ui:select', at: [SEEN.x + 2 * PACE + 1, SEEN.y + 3], w: 70, h: 70, touch: false },
    img_groove: { source: 'ui:bar', at: [SEEN.x, 160], w: SEEN.w, h: 10 },
    img_pro: { source: 'ui:bar.fill:F4C566', at: [SEEN.x, 160], w: 0, h: 10 },
    txt_state: { style: 'dim', at: [SEEN.x, 176], w: SEEN.w, align: 'center' },
  },
});

const MIDDLE = 2 * PACE + 6;
const APPLIED = 44;
/** The place of the won item in the row. */
const WON = 3;
const UNIT = 20;

/** Opens a blind box: its possible contents run past, and what was won is given when it has arrived. */
export class BlindBoxDialog extends withSkin(PopUpBase, BlindBoxSkin) {
  /** The change of the bag that waits for the end of the play. */
  private bagMsg: In<10003> | null = null;
  private readonly strip = new Group();
  /** From its opening until the won item has arrived: it isn't closed by a tap on another box. */
  acting = true;

  protected override myCreated(): void {
    this.hear(gd.bag, {
      boxOpened: (data: In<10003>) => {
        this.give();
        this.bagMsg = data;
        this.play();
      },
    });
  }

  override refr(): void {
    if (this.strip.parent) return;
    const ground = this.addChild(new Rect(SEEN.w, SEEN.h));
    ground.setPosition(SEEN.x, SEEN.y);
    this.addChild(this.strip).setPosition(SEEN.x, SEEN.y + 8);
    this.strip.mask = ground;
    const { itemId, count, lid } = this.box;
    this.txt_state.text = '开启中…';
    const closed = this.strip.addChild(new BagEquipRender());
    closed.data = cellRecord(itemId);
    closed.x = MIDDLE;
    gd.bag.sendReqUseItem(count, itemId, 0, lid);
  }

  private get box(): ItemEntry {
    return blindBox.neededBy(this);
  }

  /** What can be in the box, shuffled, with what was in it at its place. */
  private row(): { cells: CellRecord[]; won: number } {
    const [gained] = present(this.bagMsg!.itemList);
    if (!gained) return { cells: [], won: 0 };
    const before = gd.bag.bagDic[gained.lid.toString()]?.count ?? 0;
    const [, contents = 0] = blindBox.toldTo(this);
    const others = BoxUtil.getBoxList(contents).filter(({ itemId }) => itemId !== gained.itemId);
    const cells: CellRecord[] = others
      .map(cell => ({ cell, order: Math.random() }))
      .sort((a, b) => a.order - b.order)
      .map(({ cell }) => cell);
    const won = Math.min(WON, cells.length);
    cells.splice(won, 0, cellRecord(gained.itemId, gained.count - before));
    return { cells, won };
  }

  /** The cells run out on the left and come in again from the right, until the won one stands in the middle. */
  private play(): void {
    const { cells, won } = this.row();
    for (const cell of [...this.strip.children]) cell.dispose();
    if (cells.length === 0) {
      this.acting = false;
      return this.give();
    }
    const { length } = cells;
    this.img_open.visible = true;
    tween(this.img_pro).to({ width: SEEN.w }, UNIT * length * 2);
    cells.forEach((data, i) => {
      const cell = this.strip.addChild(new BagEquipRender());
      cell.data = data;
      cell.x = PACE * i;
      const run = tween(cell)
        .to({ x: -PACE }, UNIT * (i + 1))
        .set({ x: SEEN.w + PACE * i })
        .to({ x: MIDDLE + PACE * (i - won) }, UNIT * length);
      if (i === won) run.call(() => this.arrived(cell));
    });
  }

  private arrived(cell: BagEquipRender): void {
    this.acting = false;
    cell.addCircleEff();
    this.txt_state.text = cm.item[cell.data?.itemId ?? 0]?.[Item.name];
    this.img_open.visible = false;
    this.give();
  }

  /** The bag takes over what the box held. */
  private give(): void {
    const { bagMsg } = this;
    this.bagMsg = null;
    if (bagMsg) gd.bag.change({ ...bagMsg, action: APPLIED });
  }

  override dispose(): void {
    this.give();
    super.dispose();
  }
}
