import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import { bounded } from '../../core/bounded';
import { cm, gd } from '../../core/live';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { BagEquipRender } from '../../ui/item/BagEquipRender';

declare module '../../config/rows' {
  /** A level of a demon piece. */
  interface StrengthengujianRow {
    attribute?: Cell;
    percentage?: Cell;
    /** Sockets beyond those of the piece. */
    fushi?: number;
    txt?: string;
  }
}

/** The slots of the demon pieces. */
export const SWORD_SLOTS = Array.from({ length: 12 }, (_, i) => 3331 + i);

/** A socket of a worn piece. */
export interface SocketRecord {
  index: number;
  info: { place: number; itemId?: number };
  /** Can be chosen. */
  bClick?: boolean;
  /** Came with a level of the piece. */
  bSpecBg?: boolean;
  isChosen?: boolean;
}

/** A page has no room for more. */
const MOST = 50;

/** The sockets of what is worn in a slot. */
export function socketsOf(slot: number, more: Partial<SocketRecord> = {}): SocketRecord[] {
  const piece = gd.player.equipInfo[slot];
  const own = Number(piece?.config?.[Item.useParam]) || 0;
  const extra = (piece && cm.strengthengujian[slot]?.[piece.zhuLingLevel ?? 0]?.fushi) || 0;
  return Array.from({ length: bounded(own + extra, MOST) }, (_, i) => {
    const place = i + 1;
    return { index: slot, info: gd.player.getEquipFuwenByPos(slot, place), bSpecBg: place > own, ...more };
  });
}

const SIZE = 42;

/** A socket with its rune. */
export class FuWenPosRender extends ItemRenderer<SocketRecord> {
  private readonly ground = this.addChild(new Image(null, SIZE, SIZE));
  private readonly rune = this.addChild(new BagEquipRender());
  private readonly frame = this.addChild(new Image('ui:select', SIZE + 4, SIZE + 4)).setPosition(-2, -2);

  constructor() {
    super();
    this.setSize(SIZE, SIZE);
    this.rune.scale = 0.6;
    this.rune.setPosition(3, 3);
    this.rune.touchChildren = false;
    this.on('tap', () => {
      const { bClick, index, info } = this.data ?? {};
      if (bClick) gd.bag.chooseSocket(info?.place, index);
    });
  }
  protected override dataChanged(): void {
    const { info, bSpecBg = false, isChosen = false } = this.data ?? {};
    this.ground.source = bSpecBg ? 'item_fuwen3' : 'item_fuwen';
    const { itemId } = info ?? {};
    this.rune.data = itemId ? { itemId, config: cm.item[itemId], hidebg: true, hideGridEff: true, notip: true } : undefined;
    this.frame.visible = isChosen;
  }
}
