import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import type { Touch } from '../../engine/events';
import { skin, withSkin } from '../../engine/skin';
import { GradBossModel } from '../../net/modules/GradBossModel';
import { Logic } from '../../util/Logic';
import { NpcDialogItem } from './NpcDialogItem';
import { HEIGHT, NpcPanel, speaker, WIDTH } from './NpcPanel';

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

const NpcActDialogSkin = skin('NpcActDialogSkin', {
  frame: 'drawer',
  w: WIDTH + 32,
  h: HEIGHT,
  parts: { ...speaker, scro_acts: {}, list_acts: { in: 'scro_acts', cell: NpcActDialogItem } },
  rows: `grp_npc
         txt_name
         txt_desc
         scro_acts`,
});

/** Lets the player into activities: those that the NPC's row lists. */
export class NpcActDialog extends withSkin(NpcPanel, NpcActDialogSkin) {
  override refresh(): void {
    super.refresh();
    if (this.npcCfg) this.list_acts.data = splitText(this.npcCfg.param, '&').map(actId => ({ actId }));
  }
}
