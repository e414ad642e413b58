import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import type { Touch } from '../../engine/events';
import { withSkin } from '../../engine/skin';
import { GradBossModel } from '../../net/modules/GradBossModel';
import type { NpcRow } from '../../scene/rows';
import { Logic } from '../../util/Logic';
import { NpcDialogItem } from './NpcDialogItem';
import { NpcPanel, panelSkin } from './NpcPanel';

const GUILD_BOSS = 23;

/** An activity that one can join here: "activity#…". */
class NpcActDialogItem extends NpcDialogItem<{ actId: string }> {
  private get activity() {
    return cm.dailyActivityTime[splitText(this.row?.actId)[0] ?? 0];
  }
  protected override dataChanged(): void {
    this.say(this.activity?.name ?? '');
  }

  protected override touchevt(touch: Touch): void {
    touch.stop();
    const { activity } = this;
    if (!activity) return;
    if (activity.activityType === GUILD_BOSS) {
      if (gd.union.haveUnion) GradBossModel.ins().send1();
      else ncm.err('您还没有行会，请先加入行会');
    } else if (activity.param) {
      if (activity.condition && !Logic.checkCondition(activity.condition)) ncm.err(Logic.getConditionShow(activity.condition));
      else gd.inst.sendReqEnterArpgMapMessaged(splitNum(activity.param)[0]!);
    }
  }
}

const NpcActDialogSkin = panelSkin('NpcActDialogSkin', ['scro_acts'], {
  scro_acts: {},
  list_acts: { in: 'scro_acts', cell: NpcActDialogItem },
});

/** Lets the player into activities: those that the NPC's row lists. */
export class NpcActDialog extends withSkin(NpcPanel, NpcActDialogSkin) {
  protected override offer(npc: NpcRow): void {
    this.list_acts.data = splitText(npc.param, '&').map(actId => ({ actId }));
  }
}
