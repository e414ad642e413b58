import type { DataBase } from '../../data/DataBase';
import type { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { fitHeight } from '../fitHeight';
import { PopUpBase } from '../PopUpBase';

const W = 500;
const H = 430;
/** The room of the sentence in place of rows. */
const NOBODY = 90;
/** Rows of these dialogs are so wide. */
export const DIALOG_ROW = W - 32;

/** The list of a dialog, and what it says when there is nobody. `top` leaves room for controls above it. */
export const peopleParts = (top = 60) =>
  ({
    txt_title: {},
    btn_close: {},
    scro_list: { left: 16, right: 16, top, bottom: 18 },
    list: { kind: 'list', in: 'scro_list', w: DIALOG_ROW, layout: vertical({ gap: 4 }) },
  }) as const satisfies Record<string, Part>;
export const peopleFrame = { frame: 'dialog', w: W, h: H } as const;

const PeopleSkin = skin('PeopleDialogSkin', { ...peopleFrame, title: ' ', parts: peopleParts() });

/** What such a dialog lists. */
export interface People {
  title: string;
  /** Said when there is nobody. */
  none: string;
  Row: new () => ItemRenderer<unknown>;
  /** Tells of changes. */
  store: DataBase;
  rows(): readonly object[];
  /** It closes once everybody has got an answer. */
  ends?: boolean;
}

/** A dialog that lists people, or groups of them. */
export class PeopleDialog extends withSkin(PopUpBase, PeopleSkin) {
  protected get people(): People {
    throw new Error('says nobody whom it lists');
  }

  protected override myCreated(): void {
    const { Row, store } = this.people;
    this.hear(store, this.fill);
    this.list.selectable = false;
    this.list.renderer = Row;
  }

  override refr(): void {
    this.fill();
  }

  protected fill(): void {
    const { title, none, rows: rowsNow, ends } = this.people;
    const rows = rowsNow();
    if (ends && !rows.length && this.list.data?.length) return this.closeUI();
    this.txt_title.text = title;
    this.list.empty = none;
    this.list.data = rows;
    fitHeight(this, this.list, (this.scro_list.top ?? 0) + (rows.length ? 18 : NOBODY), H);
  }
}
