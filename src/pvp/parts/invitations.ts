import type { DataBase } from '../../data/DataBase';
import type { ItemRenderer } from '../../engine/List';
import type { Long } from '../../net/Long';
import { type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow, yesOrNo } from '../../ui/people/PersonRow';
import { Lang } from '../../util/Lang';

/** Somebody asks the player into his team. */
export interface TvtInviteTipInfo {
  leaderId: Long;
  leaderName: string;
}
/** By the id of who asks. */
export type Invitations = Record<string, TvtInviteTipInfo>;

const ARRIVED = 1;
const TEXT = 9904;

export const invitationsOf = (list: readonly TvtInviteTipInfo[]): Invitations =>
  Object.fromEntries(list.map(({ leaderId, leaderName }) => [leaderId.toString(), { leaderId, leaderName }]));

/** One has arrived, or was taken back. */
export function changeInvitation(invitations: Invitations, { type, ...one }: TvtInviteTipInfo & { type: number }): void {
  if (type === ARRIVED) Object.assign(invitations, invitationsOf([one]));
  else delete invitations[one.leaderId.toString()];
}

interface Answering {
  store: () => DataBase & { tvtInviteTipsList: Invitations };
  answer: (leader: Long, yes: boolean) => void;
}

/** Makes the window that lists invitations into one kind of team. It closes with the last of them. */
export function invitationList({ store, answer }: Answering): new () => PeopleDialog {
  class InvitationRow extends PersonRow<TvtInviteTipInfo> {
    protected facts({ leaderId, leaderName }: TvtInviteTipInfo): Person {
      const acts = yesOrNo(yes => answer(leaderId, yes));
      return { name: leaderName, id: leaderId, note: Lang.getId(TEXT, leaderName), acts };
    }
  }
  return class extends PeopleDialog {
    protected override get people(): People {
      const rows = () => Object.values(store().tvtInviteTipsList);
      const Row = InvitationRow as new () => ItemRenderer<unknown>;
      return { title: '组队邀请', none: '没有新的邀请', Row, store: store(), rows, ends: true };
    }
  };
}
