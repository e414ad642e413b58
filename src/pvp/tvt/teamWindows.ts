import { Answer, agreed, question } from '../../core/Answer';
import { choiceList } from '../../core/doors';
import { gd } from '../../core/live';
import type { Friend } from '../../data/FriendData';
import type { Touch } from '../../engine/events';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { FriendModel } from '../../net/modules/FriendModel';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import { AlertDialog } from '../../ui/AlertDialog';
import { PopUpBase } from '../../ui/PopUpBase';
import { DIALOG_ROW, type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow } from '../../ui/people/PersonRow';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { friendsToInvite } from '../doors';
import { invitationList } from '../parts/invitations';
import { Season, signUpDays } from './calendar';
import type { TeamMember } from './TvTData';

/** What the list of actions is asked to do. */
const Does = { invite: 2, remove: 3 } as const;
const LEADER = 1;
const MEMBER = 2;
/** Before a member leaves his 3v3 team. Who ticks the box and agrees isn't asked again. */
const askToLeave = question(1010);
const REMEMBERED = 0;

/** Offers what can be done with somebody, where he was touched. */
function offer(text: string, pagetype: number, at: Touch, who: { uid: Long; friendName: string; isOnline: boolean }): void {
  choiceList.open({ btnNames: [text], pagetype, p: { x: at.stageX, y: at.stageY }, ...who });
}

/** One of the team; its leader may send the others away. */
class TvtTeamRender extends PersonRow<TeamMember> {
  protected facts(member: TeamMember): Person {
    const { memberId, name, level, attack, online } = member;
    const isOther = !gd.player.uid?.equals(memberId);
    const menu = { text: '操作', run: (touch: Touch) => gd.tvt.touchMember(touch, member) };
    return {
      name,
      id: memberId,
      note: `${level}级  战力 ${Html.numToWan(attack.toNumber())}`,
      state: gd.tvt.leaderId?.equals(memberId) ? '队长' : online ? '在线' : '离线',
      here: online,
      acts: isOther && gd.tvt.getTeamPos() === LEADER ? [menu] : [],
    };
  }
}

const TvtTeamDialogSkin = skin('TvtTeamDialogSkin', {
  frame: 'dialog',
  title: '战队',
  w: DIALOG_ROW + 32,
  h: 350,
  parts: {
    list: {
      kind: 'list',
      at: [16, 62],
      w: DIALOG_ROW,
      cell: TvtTeamRender,
      layout: vertical({ gap: 6 }),
      empty: '还没有战队，先邀请一位好友',
    },
    txt_tip: { style: 'dim', align: 'center', at: [16, 256], w: DIALOG_ROW },
    btn_second: { look: 'quiet', at: [106, 290], w: 136 },
    btn_bm: { look: 'main', at: [258, 290], w: 136 },
  },
});

/** The team: who belongs to it, and whether it takes part. */
export class TvtTeamDialog extends withSkin(PopUpBase, TvtTeamDialogSkin) {
  protected override myCreated(): void {
    this.list.selectable = false;
    this.addAutoEventListener(() => this.signUp(), this.btn_bm);
    this.addAutoEventListener(() => (gd.tvt.getTeamPos() === MEMBER ? this.leave() : friendsToInvite.open()), this.btn_second);

    this.hear(gd.tvt, {
      team: this.showTeam,
      touched: (data: unknown) => {
        const { touch, member } = data as { touch: Touch; member: TeamMember };
        offer('踢出战队', Does.remove, touch, { uid: member.memberId, friendName: member.name, isOnline: member.online });
      },
    });
  }
  override refr(): void {
    ThreevsthreeModel.ins().send9();
    this.showTeam();
  }

  private showTeam(): void {
    const { tvt } = gd;
    const members = Object.values(tvt.teamArr);
    const lastDay = signUpDays()[tvt.getTrueBmRound() - 1]?.[1];
    this.list.data = members;
    this.txt_tip.text = lastDay ? `${lastDay}日23：50后不可退出` : '';
    this.btn_bm.label = tvt.signUp ? '已报名' : '报名';
    this.btn_bm.enabled = tvt.curContestState() === Season.signUp && tvt.getTeamPos() === LEADER;
    this.btn_second.label = tvt.getTeamPos() === MEMBER ? '退出战队' : '邀请队友';
  }

  private signUp(): void {
    if (gd.tvt.signUp) ThreevsthreeModel.ins().send8();
    else ThreevsthreeModel.ins().send7();
  }
  /** Leaves after a question, unless the player has once ticked that he needs none. */
  private leave(): void {
    const go = () => ThreevsthreeModel.ins().send10();
    if (AlertDialog.checkAgreeSelect(REMEMBERED)) return go();
    const answered = (answer: number): void => {
      if (answer === Answer.AGREE_SELECT) AlertDialog.agreeSelectArr[REMEMBERED] = 1;
      if (answer === Answer.CANCEL_SELECT) AlertDialog.agreeSelectArr[REMEMBERED] = 0;
      if (agreed(answer)) go();
    };
    askToLeave.answered(answered);
  }
}

/** A friend who may be asked into the team. */
class TvtInviteFriendRender extends PersonRow<Friend> {
  protected facts({ uid, name, sex, career, level, unionName, offline }: Friend): Person {
    const away = DateUtil.getLeftTimeStr5(DateUtil.serverNow() / 1000 - offline);
    const invite = (touch: Touch) => offer('邀请入队', Does.invite, touch, { uid, friendName: name, isOnline: !offline });
    return {
      name,
      sex,
      career,
      here: !offline,
      note: `${level}级  ${Logic.getCareerName(career) || '未知'}  ${unionName || '无'}`,
      state: offline ? `离线${away}` : '在线',
      acts: [{ text: '邀请', look: 'next', run: invite }],
    };
  }
}

/** Friends, to find company for the team. */
export class TvtInviteFriend extends PeopleDialog {
  protected override get people(): People {
    const rows = () => gd.friend.friendList.sort(gd.friend.sortHandler);
    return { title: '邀请队友', none: '还没有好友', Row: TvtInviteFriendRender, store: gd.friend, rows };
  }
  override refr(): void {
    super.refr();
    FriendModel.ins().send2(1);
  }
}

export const TvtInviteList = invitationList({
  store: () => gd.tvt,
  answer: (leader, yes) => ThreevsthreeModel.ins().send5(leader, yes),
});
