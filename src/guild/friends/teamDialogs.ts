import { gd } from '../../core/live';
import { present } from '../../core/present';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { GroupModel } from '../../net/modules/GroupModel';
import { type People, PeopleDialog, peopleFrame, peopleParts } from '../../ui/people/PeopleDialog';
import { TeamApplicantRender, TeamCandidateRender, TeamInvitationRender } from './teamRows';

/** Who asks to join the own group. */
export class TeamApplyDialog extends PeopleDialog {
  protected override get people(): People {
    const rows = () => gd.group.applyInfor;
    return { title: '入队申请', none: '没有新的申请', Row: TeamApplicantRender, store: gd.group, rows, ends: true };
  }
}

/** Which groups want the player. */
export class TeamInvitedDialog extends PeopleDialog {
  protected override get people(): People {
    const rows = () => gd.group.invitations;
    return { title: '组队邀请', none: '没有新的邀请', Row: TeamInvitationRender, store: gd.group, rows, ends: true };
  }
}

const tab = { kind: 'radio', look: 'topTab', w: 100, h: 38 } as const;
const From = { around: 1, friends: 2, guild: 3 } as const;

const InviteSkin = skin('TeamInviteDialogSkin', {
  ...peopleFrame,
  title: '邀请玩家',
  parts: {
    ...peopleParts(110),
    radio_near: { ...tab, at: [16, 62], text: '附近', value: From.around },
    radio_friend: { ...tab, at: [122, 62], text: '好友', value: From.friends },
    radio_union: { ...tab, at: [228, 62], text: '行会', value: From.guild },
  },
});

/** Asks others to join: who stands around, friends, and members of the guild. */
export class TeamInviteDialog extends withSkin(PeopleDialog, InviteSkin) {
  private readonly tabs = new RadioGroup();

  protected override get people(): People {
    return { title: '邀请玩家', none: '没有可以邀请的玩家', Row: TeamCandidateRender, store: gd.group, rows: () => this.candidates() };
  }

  protected override myCreated(): void {
    super.myCreated();
    for (const radio of [this.radio_near, this.radio_friend, this.radio_union]) radio.group = this.tabs;
    this.tabs.selectedValue = From.around;
    this.tabs.on('change', () => this.refr());
  }

  private candidates(): readonly object[] {
    const { nearPlayer, myFriend, unionMember } = gd.group;
    const lists: Record<number, readonly (object | null)[]> = {
      [From.around]: nearPlayer,
      [From.friends]: myFriend,
      [From.guild]: unionMember,
    };
    return present(lists[Number(this.tabs.selectedValue)]);
  }

  override refr(): void {
    super.refr();
    GroupModel.ins().send8(Number(this.tabs.selectedValue));
  }
}
