import { gd } from '../../core/live';
import { E_LookOtherPlayer_From } from '../../data/E_LookOtherPlayer_From';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { ink } from '../../util/logic/colours';
import type { Seat } from './bracket';

const NAMED = 0xf4ead3;
export const PLACE_H = 34;

/** Makes the place of a player in the bracket, so wide. A tap shows who he is. */
export function placeOf(w: number) {
  const size = { w, h: PLACE_H } as const;
  return class KuaFuScheduleRender extends withSkin(
    ItemRenderer<Seat>,
    skin(`KuaFuScheduleRender${w}Skin`, {
      ...size,
      parts: {
        img_ground: { ...size },
        txt_name: { at: [4, 0], w: w - 8, h: PLACE_H, size: 14, align: 'center', valign: 'middle', wrap: true },
      },
    }),
  ) {
    protected override createChildren(): void {
      this.on('tap', () => this.data && !this.data.rid.isZero() && gd.chat.sendGetPlayerInfo(this.data.rid, E_LookOtherPlayer_From.dfs));
    }
    protected override dataChanged(): void {
      const { name, rid } = this.data ?? {};
      const isOwn = !!name && !!rid && (gd.player.uid?.equals(rid) ?? false);
      this.img_ground.source = name ? 'df_img_13' : 'df_img_12';
      this.txt_name.text = name || '虚位以待';
      this.txt_name.alpha = name ? 1 : 0.55;
      this.txt_name.color = isOwn ? ink.good : name ? NAMED : ink.plain;
    }
  };
}
