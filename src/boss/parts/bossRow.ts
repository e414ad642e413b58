import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { headOf } from '../../ui/figures/BossFigure';
import './Revival';
import { met } from '../../ui/words';

/** What a row of a boss list tells. */
export interface BossFacts {
  name: string;
  /** Whose head stands beside the name. */
  monsterId: number;
  /** The line below: a rich text, or the second of the server's time at which the boss is back. */
  state: string | number;
  /** Words once it is back. */
  ready?: string;
  isLocked?: boolean;
  /** Words on its corner. */
  tag?: string;
  hasDot?: boolean;
}

export const ROW = { w: 200, h: 64 } as const;

/** Makes the rows of a boss list: a head, a name and how the boss is. */
export function bossRow<Row>(skinName: string, factsOf: (row: Row) => BossFacts): new () => ItemRenderer<Row> {
  const RowSkin = skin(skinName, {
    frame: 'row',
    ...ROW,
    parts: {
      img_head: { at: [8, 8], w: 48, h: 48 },
      txt_name: { size: 15, color: '#F4EAD3', at: [64, 11], w: 122 },
      txt_state: { kind: 'revival', size: 13, at: [64, 35], w: 128 },
      img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [36, 36], w: 20, h: 20 },
      img_tag: { source: 'ui:tag', at: [2, 2], w: 34, h: 16 },
      img_hint: { source: 'ui:dot', at: [190, -2], w: 12, h: 12 },
    },
  });
  return class extends withSkin(ItemRenderer<Row>, RowSkin) {
    protected override dataChanged(): void {
      if (!this.data) return;
      const { name, monsterId, state, ready, isLocked = false, tag = '', hasDot = false } = factsOf(this.data);
      this.txt_name.html = name;
      this.img_head.source = headOf(monsterId);
      if (typeof state === 'string') this.txt_state.say(state);
      else this.txt_state.until(state, { before: met('未刷新 ', false), ready });
      this.img_head.filter = isLocked ? 'grey' : null;
      this.img_lock.visible = isLocked;
      this.img_tag.caption = tag;
      this.img_tag.visible = tag !== '';
      this.img_hint.visible = hasDot;
    }
  };
}
