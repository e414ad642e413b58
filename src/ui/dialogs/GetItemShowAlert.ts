import { gained } from '../../core/doors';
import { present } from '../../core/present';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Layout } from '../../engine/layouts';
import { horizontal, tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { CommonUtils } from '../../util/CommonUtils';
import { BagEquipRender } from '../item/BagEquipRender';
import { type CellRecord, cellRecord } from '../item/CellRecord';
import { PopUpBase } from '../PopUpBase';

type Counts = Readonly<Record<number, number>>;
/** What was gained: counts by item id, with what the button does then, or the records of a list. */
export type Gains = Counts | (Counts & { btnCall: () => void }) | readonly ({ itemId: number; count: number } | null)[];

/** Gains of this kind come as a list and stand in one row. */
const LISTED = 891;
const GAP = 10;
/** More rows than this are scrolled. */
const ROWS = 3;

const isList = (gains: Gains): gains is Extract<Gains, readonly unknown[]> => Array.isArray(gains);

function cellsOf(gains: Gains): CellRecord[] {
  if (isList(gains)) return present(gains).map(({ itemId, count }) => cellRecord(itemId, count));
  const counts = Object.entries(gains as Counts).filter(([itemId]) => Number(itemId));
  return counts.map(([itemId, count]) => cellRecord(Number(itemId), count));
}

const parts = {
  img_light: { source: 'ui:lampGlow', horizontalCenter: 0, top: 40, w: 420, h: 150, touch: false },
  scro_item: {},
  list_item: { kind: 'list', in: 'scro_item', cell: BagEquipRender },
  btn_goon: { text: '确定', look: 'main', horizontalCenter: 0, bottom: 20, w: 150 },
} as const;

const GetItemShowSkin = skin('GetItemShowSkin', { frame: 'dialog', title: '恭喜获得', w: 440, h: 240, parts });
const GetItemShow2Skin = skin('GetItemShow2Skin', { frame: 'dialog', title: '恭喜获得', w: 560, h: 240, parts });

/** Shows the items that the player has just got. A tap anywhere closes it. */
export class GetItemShowAlert extends withSkin(PopUpBase, GetItemShowSkin) {
  protected override myCreated(): void {
    wireGains(this);
  }

  override refr(): void {
    const [gains = {}, way] = gained.toldTo(this);
    const cells = cellsOf(gains);
    const columns = cells.length > 2 ? 5 : cells.length;
    showGains(this, cells, way === LISTED ? horizontal({ gap: GAP }) : tile({ columns, gap: GAP }));
    const effect = (way as { showEffectUrl?: string } | undefined)?.showEffectUrl;
    if (effect) CommonUtils.showonceEffect(effect, this, this.width / 2, this.height / 2);
  }
}

/** Shows the items that the player has just got in a wide frame, with as many columns as there are items. */
export class GetItemShowAlert2 extends withSkin(PopUpBase, GetItemShow2Skin) {
  protected override myCreated(): void {
    wireGains(this);
  }

  override refr(): void {
    const [gains = {}] = gained.toldTo(this);
    const cells = cellsOf(gains);
    showGains(this, cells, tile({ columns: Math.min(7, cells.length), gap: GAP }));
  }
}

type Dialog = GetItemShowAlert | GetItemShowAlert2;

/** The button goes on as the caller wants; it and a tap on the panel close otherwise. */
function wireGains(dialog: Dialog): void {
  dialog.list_item.selectable = false;
  const goOn = (): void => {
    const [gains = {}] = gained.toldTo(dialog);
    if ('btnCall' in gains) gains.btnCall();
    else dialog.closeUI();
  };
  dialog.addAutoEventListener(goOn, dialog.btn_goon);
  dialog.listen(dialog, 'tap', ({ target }) => target !== dialog.btn_goon && isGround(target, dialog) && dialog.closeUI());
}

const isGround = (target: DisplayObject, dialog: Dialog): boolean => target === dialog || target.parent === dialog;

function showGains(dialog: Dialog, cells: readonly CellRecord[], layout: Layout): void {
  const { list_item: list, scro_item: scroller } = dialog;
  list.layout = layout;
  list.data = cells;
  const all = list.fullSize;
  const width = Math.min(all.width, dialog.width - 60);
  const height = Math.min(all.height, ROWS * (60 + GAP) - GAP);
  scroller.horizontal = all.width > width;
  scroller.vertical = all.height > height;
  scroller.setSize(width, height).setPosition((dialog.width - width) / 2, 76);
  dialog.height = 76 + height + 24 + 44 + 20;
}
