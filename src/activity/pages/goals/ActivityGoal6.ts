import { vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { rewardRowParts } from '../../../ui/RewardRow';
import { PAGE } from '../head';
import { LookPreview } from '../LookPreview';
import { ActivityGoal5, goalPageParts } from './ActivityGoal';
import { GoalRender } from './GoalRender';

const ActivityGoal6RenderSkin = skin('ActivityGoal6RenderSkin', {
  frame: 'row',
  w: 392,
  h: 112,
  parts: {
    ...rewardRowParts,
    txt_limit: { ...rewardRowParts.txt_limit, at: [14, 8], w: 200 },
    bar_jindu: { ...rewardRowParts.bar_jindu, at: [222, 16] },
    txt_jindu: { ...rewardRowParts.txt_jindu, at: [336, 11], w: 52 },
    scro_item: { ...rewardRowParts.scro_item, at: [14, 43] },
    btn_get: { ...rewardRowParts.btn_get, at: [284, 54], w: 98 },
    txt_ylq: { ...rewardRowParts.txt_ylq, at: [284, 54], w: 98 },
    img_ylq: { ...rewardRowParts.img_ylq, at: [290, 52] },
  },
});
class Goal6Render extends withSkin(GoalRender, ActivityGoal6RenderSkin) {}

const ActivityGoal6Skin = skin('ActivityGoal6Skin', {
  ...PAGE,
  parts: {
    ...goalPageParts,
    img_stage: { source: 'ui:stage', at: [0, 100], w: 204, h: 384, touch: false },
    model_grp: { at: [0, 200], w: 204, h: 284, touch: false },
    scro_list: { ...goalPageParts.scro_list, at: [212, 100], w: 392 },
    list: { ...goalPageParts.list, cell: Goal6Render, layout: vertical({ gap: 6 }) },
  },
});

/** Goals that lead to a look, which stands beside them on the player's own figure. */
export class ActivityGoal6 extends withSkin(ActivityGoal5, ActivityGoal6Skin) {
  private look: LookPreview | null = null;

  override refr(): void {
    super.refr();
    this.look ??= new LookPreview(this.model_grp, this.actMsg.param);
  }
}
