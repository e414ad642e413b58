import { gd } from '../../core/live';
import type { Friend } from '../../data/FriendData';
import { FriendModel } from '../../net/modules/FriendModel';
import { membershipOf } from '../../scene/info/BlueVipComponent';
import { DIALOG_ROW } from '../../ui/people/PeopleDialog';
import { PAGE_ROW, type Person, PersonRow } from '../../ui/people/PersonRow';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';

const about = ({ name, career, sex, level, unionName, ...friend }: Friend): Person => ({
  name,
  career,
  sex,
  membership: membershipOf(friend),
  note: [`${level}级`, Logic.getCareerName(career), unionName].filter(Boolean).join('  '),
});

/** Since when somebody is away, or that he is there. */
const presence = ({ offline }: Friend): Pick<Person, 'state' | 'here'> => ({
  here: !offline,
  state: offline ? `${DateUtil.getLeftTimeStr5(DateUtil.serverNow() / 1000 - offline)}前` : '在线',
});

/** A friend. A touch opens the menu of what can be done. */
export class FriendItemRender extends PersonRow<Friend> {
  protected facts(friend: Friend): Person {
    const menu = { text: '操作', run: ({ stageX: x, stageY: y }: { stageX: number; stageY: number }) => this.openMenu(friend, x, y) };
    return { ...about(friend), ...presence(friend), acts: [menu] };
  }
  private openMenu(data: Friend, x: number, y: number): void {
    gd.friend.openMenu({ x, y }, data);
  }
}

/** Somebody who asks to be a friend. */
export class FriendApplyRender extends PersonRow<Friend> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts(friend: Friend): Person {
    const answer = (yes: boolean) => () => FriendModel.ins().send7(friend.uid, yes);
    return {
      ...about(friend),
      acts: [
        { text: '同意', look: 'main', run: answer(true) },
        { text: '拒绝', run: answer(false) },
      ],
    };
  }
}

/** The same on the page of friends, which is wider than a dialog. */
export class WideApplyRender extends FriendApplyRender {
  protected override get wide(): number {
    return PAGE_ROW;
  }
}

/** Somebody who was found. */
export class Friend_selectData extends PersonRow<Friend> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts(friend: Friend): Person {
    const known = gd.friend.friendList.some(({ uid }) => uid.equals(friend.uid)) || gd.player.uid?.equals(friend.uid);
    const add = { text: '添加', look: 'next', run: () => FriendModel.ins().send6(friend.uid) } as const;
    return { ...about(friend), ...presence(friend), acts: known ? [] : [add] };
  }
}
