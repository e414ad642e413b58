import type { ZhanchongRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { headOf } from '../../ui/figures/BossFigure';
import { numbered } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';

export const STARS = [1, 2, 3, 4, 5] as const;

const ZhanChongItemSkin = skin('ZhanChongItemSkin', {
  frame: 'row',
  w: 132,
  h: 84,
  parts: {
    icon: { kind: 'image', at: [8, 8], w: 48, h: 48 },
    state: { kind: 'image', at: [66, 20], w: 56, h: 22 },
    ...numbered('star', STARS, star => ({ kind: 'image', at: [star * 22 - 10, 62], w: 16, h: 16 })),
    hint: { kind: 'image', source: 'h_hint', at: [117, 3], w: 12, h: 12 },
  },
});

/** A group of war pets by its first row: whose it is, how far it came, and whether it can rise. */
export class ZhanChongItem extends withSkin(ItemRenderer<ZhanchongRow>, ZhanChongItemSkin) {
  protected override dataChanged(): void {
    const { group = 0, monsters = 0 } = this.data ?? {};
    const level = gd.zhanchong.battlePets[group] ?? 0;
    this.icon.source = headOf(cm.monster[monsters]);
    this.icon.filter = level ? null : 'grey';
    this.state.source = level ? 'zc_state2' : 'zc_state1';
    this.state.visible = !level || group === gd.zhanchong.nowGroup;
    for (const star of STARS) this[`star${star}`].source = star <= level ? 'zc_star2' : 'zc_star1';
    this.hint.visible = covered(cm.zhanchong[group]?.[level + 1]?.cost);
  }
}
