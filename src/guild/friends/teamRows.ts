import { askFirst } from '../../core/Answer';
import { gd } from '../../core/live';
import type { GroupMember, Invitation, NearGroup } from '../../data/GroupData';
import { GroupModel } from '../../net/modules/GroupModel';
import type { In } from '../../net/records';
import { DIALOG_ROW } from '../../ui/people/PeopleDialog';
import { type Act, type Person, PersonRow } from '../../ui/people/PersonRow';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

const about = ({ name, career, sex, level }: Omit<GroupMember, 'roleId'>): Person => ({
  name,
  career,
  sex,
  note: `${level}级  ${Logic.getCareerName(career)}`,
});

/** The leader is the first of a group. */
export const leadsTeam = (member = gd.player.uid): boolean => !!member && !!gd.group.teamMember?.[0]?.roleId.equals(member);

/** Somebody of the own group; its leader can send others away or hand the lead over. */
export class TeamMemberRender extends PersonRow<GroupMember> {
  protected facts(member: GroupMember): Person {
    const { roleId, name } = member;
    const who = Html.esc(name);
    const isOwn = !!gd.player.uid?.equals(roleId);
    const acts: Act[] = [
      { text: '请离', run: () => askFirst(`确定请${who}离开队伍吗？`, () => GroupModel.ins().send2(roleId)) },
      { text: '升队长', look: 'next', run: () => askFirst(`确定把队长之位让给${who}吗？`, () => GroupModel.ins().send3(roleId)) },
    ];
    return { ...about(member), state: leadsTeam(roleId) ? '队长' : '', here: true, acts: leadsTeam() && !isOwn ? acts : [] };
  }
}

/** A group that the player can ask to join. */
export class TeamsRender extends PersonRow<NearGroup> {
  protected facts({ groupId, leaderName, level, count }: NearGroup): Person {
    const join = { text: '申请', look: 'next', run: () => GroupModel.ins().send6(groupId) } as const;
    return {
      name: `${leaderName}的队伍`,
      note: `队长${level}级`,
      state: `${count}/${gd.group.maxNumber}`,
      here: count < gd.group.maxNumber,
      acts: count < gd.group.maxNumber ? [join] : [],
    };
  }
}

/** Somebody who can be invited. */
export class TeamCandidateRender extends PersonRow<GroupMember> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts(member: GroupMember): Person {
    return { ...about(member), acts: [{ text: '邀请', look: 'next', run: () => GroupModel.ins().send4(member.roleId) }] };
  }
}

/** Somebody who wants the player in his group. */
export class TeamInvitationRender extends PersonRow<Invitation> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts({ groupId, roleId, name }: Invitation): Person {
    return {
      name,
      id: roleId,
      note: '邀请你加入队伍',
      acts: [
        { text: '同意', look: 'main', run: () => GroupModel.ins().send14(groupId) },
        { text: '拒绝', run: () => GroupModel.ins().send9(groupId) },
      ],
    };
  }
}

/** Somebody who asks to join the own group. */
export class TeamApplicantRender extends PersonRow<In<101011>> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts(applicant: In<101011>): Person {
    const answer = (yes: boolean) => () => {
      GroupModel.ins().send5(applicant.roleId, yes);
      gd.group.applicationAnswered(applicant.roleId);
    };
    return {
      ...about({ ...applicant, sex: 1 }),
      acts: [
        { text: '同意', look: 'main', run: answer(true) },
        { text: '拒绝', run: answer(false) },
      ],
    };
  }
}
