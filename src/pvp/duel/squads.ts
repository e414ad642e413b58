import { gd } from '../../core/live';
import { present } from '../../core/present';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { DuelModel } from '../../net/modules/DuelModel';
import { FriendModel } from '../../net/modules/FriendModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { DIALOG_ROW, type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow } from '../../ui/people/PersonRow';
import { Html } from '../../util/Html';
import { duelHub, duelInvitation, duelInvitations } from '../doors';
import { invitationList } from '../parts/invitations';
import type { SquadMember } from './KuafuDuelData';

const FRIENDS = 1;

/** A window beside the duel has closed: the map behind it may have changed. */
export function refreshDuel(): void {
  if (duelHub.window) DuelModel.ins().send9();
}

/** A free place in the own squad. */
export const FREE = 'free';
/** One of a squad, or a free place in the own one. */
export class KuafuTeamItem extends PersonRow<SquadMember | typeof FREE> {
  protected facts(member: SquadMember | typeof FREE): Person {
    if (member === FREE) return { name: '虚位以待', acts: [{ text: '邀请', look: 'next', run: () => duelInvitation.toggle() }] };
    const { name, union, career, sex, level, attack, online } = member;
    const note = `${level}级  ${union || '无'}  战力 ${Html.numToWan(attack.toNumber())}`;
    return { name, career, sex, note, state: online ? '在线' : '离线', here: online };
  }
}

const KuafuTeamAlertSkin = skin('KuafuTeamAlertSkin', {
  frame: 'dialog',
  title: '我的小队',
  w: DIALOG_ROW + 32,
  h: 270,
  parts: {
    list: { kind: 'list', at: [16, 64], w: DIALOG_ROW, cell: KuafuTeamItem, layout: vertical({ gap: 6 }) },
    txt_none: { text: '两人成队，争夺秘境', style: 'dim', align: 'center', at: [16, 110], w: DIALOG_ROW },
    btn_create: { text: '创建小队', look: 'main', at: [180, 204], w: 140 },
    btn_leave: { text: '离开小队', look: 'quiet', at: [180, 204], w: 140 },
  },
});

/** The own squad. Who has none gets one as he looks. */
export class KuafuTeamAlert extends withSkin(PopUpBase, KuafuTeamAlertSkin) {
  protected override myCreated(): void {
    this.list.selectable = false;
    this.addAutoEventListener(() => DuelModel.ins().send16(), this.btn_create);
    this.addAutoEventListener(() => DuelModel.ins().send8(), this.btn_leave);

    this.hear(gd.kuafuDuel, { squad: this.showSquad });
  }
  override refr(): void {
    DuelModel.ins().send7();
    if (!gd.kuafuDuel.hasSquad) DuelModel.ins().send16();
    this.showSquad();
  }
  private showSquad(): void {
    const { squad } = gd.kuafuDuel;
    const hasSquad = squad.length > 0;
    this.list.data = squad.length === 1 && gd.kuafuDuel.getTeamPos() ? [...squad, FREE] : squad;
    this.btn_leave.visible = hasSquad;
    this.btn_create.visible = this.txt_none.visible = !hasSquad;
  }
  protected override closed(): void {
    super.closed();
    refreshDuel();
  }
}

interface Companion {
  uid: Long;
  name: string;
  unionName: string;
}

/** Friends first, then the others of the guild, whoever is there before the rest. */
function companions(): Companion[] {
  const friends = gd.friend.friendList.sort(gd.friend.sortHandler);
  const known = new Set([gd.player.uid, ...friends.map(({ uid }) => uid)].map(String));
  const others = present(gd.union.unionMemberList).filter(({ id }) => !known.has(id.toString()));
  const isOnline = ({ offlineTime }: (typeof others)[number]): boolean => Number(offlineTime) === 0;
  const sorted = [...others.filter(isOnline), ...others.filter(one => !isOnline(one))];
  return [...friends, ...sorted.map(({ id, memberName }) => ({ uid: id, name: memberName, unionName: gd.union.unionName }))];
}

class KuafuInviteItem extends PersonRow<Companion> {
  protected facts({ uid, name, unionName }: Companion): Person {
    const invite = (): void => {
      DuelModel.ins().send1(uid);
      this.btn_first.visible = false;
    };
    const isInvited = gd.kuafuDuel.myTeamInfo?.hasInviteRisList.some(one => one.equals(uid));
    return { name, id: uid, note: unionName || '无', acts: isInvited ? [] : [{ text: '邀请', look: 'next', run: invite }] };
  }
}

/** Whom the player may ask into his squad. */
export class KuafuInviteAlert extends PeopleDialog {
  protected override get people(): People {
    return { title: '邀请队友', none: '还没有好友', Row: KuafuInviteItem, store: gd.friend, rows: companions };
  }
  override refr(): void {
    super.refr();
    FriendModel.ins().send2(FRIENDS);
  }
}

export const KuafuInviteList = invitationList({
  store: () => gd.kuafuDuel,
  answer(leader, yes) {
    DuelModel.ins().send4(leader, yes);
    duelInvitations.close();
  },
});
