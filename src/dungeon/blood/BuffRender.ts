import { buffTip } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import type { ARpgBuffVO } from '../../scene/GameObject';
import { homePlaces } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';

declare module '../../config/rows' {
  interface BuffRow {
    /** 1: a buff that comes while the bar shows gets a cell there. */
    isshow?: number;
    /** In milliseconds. */
    totalTime?: number;
  }
}

export type BuffRecord = Partial<ARpgBuffVO> & { buffId: number };

const SIZE = 31;
export const BUFF_TIP = 856;

/** A buff of the chosen target; a touch explains it. */
export class BuffRender extends ItemRenderer<BuffRecord> {
  private readonly ground = new Image('ui:cell.0', SIZE, SIZE);
  private readonly icon = new Image(null, SIZE - 4, SIZE - 4);

  constructor() {
    super();
    this.addChild(this.ground);
    this.addChild(this.icon).setPosition(2, 2);
    this.on('tap', ({ stageX: pox, stageY: poy }) => buffTip.open({ info: this.data, pox, poy }), this);
  }

  protected override dataChanged(): void {
    const icon = cm.buff[this.data?.buffId ?? 0]?.icon;
    this.icon.source = icon ? ResUrl.url(String(icon), 9) : null;
  }
}

const COLUMNS = 5;
const PITCH = 35;

/** The buffs of the chosen target, five in a row. */
export class BuffCells extends Group {
  /** Cells by the id of their buff. */
  blists: Record<string, BuffRender> = {};
  bcount = 0;

  /** Signs come and go in a moment: numbers and names keep off their first row also while it is empty. */
  constructor() {
    super();
    this.setSize(COLUMNS * PITCH, SIZE);
    homePlaces.spare(this);
  }

  has = (id: number | string): boolean => id in this.blists;

  addCell(id: number | string, buff: BuffRecord): void {
    const cell = this.addChild(new BuffRender());
    cell.data = buff;
    this.blists[id] = cell;
    this.place(cell);
  }
  private place(cell: BuffRender): void {
    cell.setPosition((this.bcount % COLUMNS) * PITCH, Math.floor(this.bcount / COLUMNS) * PITCH);
    this.bcount++;
  }

  /** Takes a cell away, and the others close up. Gives its buff. */
  removeCell(id: number | string): BuffRecord | undefined {
    const cell = this.blists[id];
    if (!cell) return undefined;
    const buff = cell.data;
    delete this.blists[id];
    cell.dispose();
    this.bcount = 0;
    for (const other of Object.values(this.blists)) this.place(other);
    return buff;
  }

  /** Draws what the cells show anew. */
  updateBuffInfo(): void {
    for (const cell of Object.values(this.blists)) {
      const { data } = cell;
      cell.data = data;
    }
  }

  clear(): void {
    this.disposeChildren();
    this.blists = {};
    this.bcount = 0;
  }
}

interface BuffedHead extends UIBase {
  readonly headentity: { readonly uid: string } | null;
  addBuff(id: number): void;
  removeBuff(id: number): void;
}
/** A bar shows the buffs that its fighter gets and loses. */
export function hearBuffs(bar: BuffedHead): void {
  const isShown = ({ uid }: { uid: string }): boolean => uid === bar.headentity?.uid;
  bar.hear(gd.arpgInst, {
    buff: ({ entity, id }: { entity: { uid: string }; id: number }) => isShown(entity) && bar.addBuff(id),
    buffGone: ({ entity, id }: { entity: { uid: string }; id: number }) => isShown(entity) && bar.removeBuff(id),
  });
}
