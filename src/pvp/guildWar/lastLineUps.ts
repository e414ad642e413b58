import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import type { LastMaster } from './ServerWarData';

const LEADER = 99;
/** How masters and leaders of guilds are called in pictures. */
export const masterTitle = (rank: number): string => (rank === LEADER ? 'fz_boss' : `fz_r${rank}`);

const CELL = { w: 124, h: 88 } as const;
const TeamSkin = (name: string, color: string) =>
  skin(name, {
    ...CELL,
    parts: {
      img_head: { at: [34, 0], w: 56, h: 56 },
      img_title: { at: [66, 36], w: 38, h: 20 },
      txt_name: { at: [0, 62], w: CELL.w, size: 16, align: 'center', color },
    },
  });

/** A master of the opponent in the battle before. */
export class FuzhanTeamRender extends withSkin(ItemRenderer<LastMaster>, TeamSkin('FuzhanTeamRenderSkin', '#FF7A66')) {
  protected override dataChanged(): void {
    const { data } = this;
    const isThere = !!data && !data.roleId.isZero();
    this.txt_name.text = isThere ? data.roleName : '轮空';
    this.img_title.source = isThere ? masterTitle(data.rank) : null;
    this.img_head.source = isThere ? `fz_${data.sex}${data.career}` : null;
  }
}
/** A master of the own guild. */
export class FuzhanTeamRender1 extends withSkin(FuzhanTeamRender, TeamSkin('FuzhanTeamRenderSkin1', '#74D6F5')) {}
