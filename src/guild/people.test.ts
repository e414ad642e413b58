import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import { fromZone } from '../control/fromZone';
import { gd } from '../core/live';
import { UIData } from '../core/UIData';
import { E_LookOtherPlayer_From } from '../data/E_LookOtherPlayer_From';
import { FriendList } from '../data/FriendData';
import { requests } from '../data/testGame';
import type { Button } from '../engine/Button';
import type { Group } from '../engine/Group';
import type { List } from '../engine/List';
import '../game/features';
import { Long } from '../net/Long';
import { ChatModel } from '../net/modules/ChatModel';
import { EmailModel } from '../net/modules/EmailModel';
import { GroupModel } from '../net/modules/GroupModel';
import { RankModel } from '../net/modules/RankModel';
import { testWindows } from '../ui/testWindows';
import { ChatPagePanel } from './chat/ChatPagePanel';
import { teamApplications } from './doors';
import { FriendPop_hy } from './friends/FriendPop_hy';
import { attached } from './mail/attached';
import { Email } from './mail/Email';
import type { Mail } from './mail/EmailData';
import type { RankPanel } from './ranks/RankPanel';
import { RankPop } from './ranks/RankPop';

const id = (low: number) => new Long(low, 0);
const item = (itemId: number, name: string, slot = 0) => ({ 0: itemId, 2: name, 23: slot });

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const box = { ...item(10, '匣'), 21: 2 };
  world = testWindows({
    item: { 9: item(9, '石'), 10: box, 11: item(11, '剑', 1) },
    box: { 9: { items: '11-5' }, 10: { items: '9-3;11-1' } },
  });
  gd.player.uid = id(1);
});
afterEach(() => world.close());

describe('letters', () => {
  const letter = (id: number, state: number, time: number, items = ''): Mail => ({ id, state, time, title: `信${id}`, desc: '', items });

  it('lie unread and new ones first; the first is read at once, and no other is opened by that', () => {
    const sent = requests(EmailModel.ins(), 'send3');
    gd.email.setEmails([letter(1, 1, 900), letter(2, 0, 100), letter(3, 0, 200), letter(4, 2, 990)]);
    const page = world.open(Email);
    const order = () => (page.list_mail as List<Mail>).data.items.map(mail => mail.id);
    expect([order(), sent]).toEqual([[3, 2, 1, 4], [['send3', 0, 3]]]);
    gd.email.changeState({ id: 3, state: 1 });
    world.pass();
    expect([order(), sent.length, page.txt_num.text]).toEqual([[3, 2, 1, 4], 1, '邮件数量：4/50']);
  });

  it('add up what is attached, and show boxes by what they hold', () => {
    const { sums, cells } = attached('20#100&41#50&6#7&1#9&9#2&10#1', true);
    expect([sums, cells.map(({ itemId, count, showGray }) => [itemId, count, showGray])]).toEqual([
      [150, 7, 9],
      [
        [9, 2, true],
        [9, 3, true],
        [11, 1, true],
      ],
    ]);
  });
});

test('what the picker shows of the bag is sent at once, a worn piece by its slot; the field keeps its words', () => {
  const said: unknown[][] = [];
  const doSend = (text: string, lids: Long[], slots: number[]) => said.push([text, lids.map(Number), slots]);
  const box = { doSend, setInputTxt: (text: string) => said.push([text]) };
  gd.bag.bagDic = { 5: { itemId: 9, lid: id(5), count: 2, gridIndex: 0 } };
  gd.player.equipInfo = { 1: { itemId: 11, index: 1 } as never };
  const picker = world.open(ChatPagePanel);
  world.live({ uim: { getUI: () => box } as never });
  for (const at of [0, 1]) {
    picker.showOrHideGrpPage(2);
    world.pass();
    world.tap(picker.list_bag.cells[at]!);
  }
  expect([said, picker.grp_page.visible]).toEqual([
    [
      ['剑', [], [1]],
      ['石', [5], []],
    ],
    false,
  ]);
});

test('Esc puts the picker away', () => {
  const picker = world.open(ChatPagePanel);
  picker.showOrHideGrpPage(1);
  world.stage.emit('keyDown', { key: 'Escape' } as never);
  expect(picker.grp_page.visible).toBe(false);
});

test('all who ask to join a team wait in its list, which closes with the last answer', () => {
  const answers = requests(GroupModel.ins(), 'send5');
  const person = (low: number) => ({ roleId: id(low), name: `${low}`, level: 9, career: 1, sex: 1 });
  fromZone(101008, { groupBean: { groupId: id(50), members: [person(1)] } });
  for (const low of [2, 3]) fromZone(101011, { ...person(low), groupId: id(50) });
  teamApplications.open();
  world.pass();
  for (const yes of ['同意', '拒绝']) {
    const { list } = teamApplications.window as unknown as { list: List };
    const [row] = list.cells as unknown as [Group];
    world.tap(row.children.find(part => (part as Button).label === yes)!);
    world.pass();
  }
  expect([answers.map(([, who, yes]) => [Number(who), yes]), teamApplications.window]).toEqual([
    [
      [2, true],
      [3, false],
    ],
    undefined,
  ]);
});

it('leaves the menu of a friend open over news of the list, until he is gone or somebody touches beside it', () => {
  const friend = (low: number) => ({ uid: id(low), name: `友${low}`, level: 9, career: 1, sex: 1, offline: 0 });
  const list = (...lows: number[]) => gd.friend.setList({ type: FriendList.friends, list: lows.map(friend) } as never);
  const page = world.open(FriendPop_hy);
  const open = (after: () => void) => {
    list(2, 3);
    world.pass();
    const [row] = page.list.cells as unknown as [Group];
    world.tap(row.children.find(part => (part as Button).label === '操作')!);
    world.pass(1000);
    after();
    world.pass();
    return page.grp_menu.visible && page.txt_friend.text;
  };
  const steps = [() => list(3, 2), () => list(3), () => world.tap(page.txt_count)];
  expect(steps.map(open)).toEqual(['友2', false, false]);
});

describe('ranks', () => {
  const opened = (...args: unknown[]) => {
    const sent = requests(RankModel.ins(), 'send1');
    const window = world.open(RankPop, new UIData(null, ...args));
    return { sent, page: window.group_page.children[0] as RankPanel };
  };
  test.each([
    [undefined, 1],
    [12, 12],
    [19, 1],
    [3, 1],
  ])('opened for %s ask for the list %s, once', (wanted, type) => {
    expect(opened(wanted).sent).toEqual([['send1', type]]);
  });

  it('tell the own place, and look at the first only when there is one', () => {
    const looked = requests(ChatModel.ins(), 'send6');
    const { page } = opened();
    const hear = (...uids: number[]) => {
      RankModel.ins().sendNotif(26002, { rankType: 12, rankDataBean: [{ uid: id(5), name: '第5', unionName: '', level: 9 }] }); // for somebody else
      const rankDataBean = uids.map(uid => ({ uid: id(uid), name: `第${uid}`, unionName: '', level: 9 }));
      RankModel.ins().sendNotif(26002, { rankType: 1, rankDataBean });
      world.pass();
      return page.txt_rank.text;
    };
    expect([hear(), looked, hear(7, 1), looked]).toEqual(['我的排名：未上榜', [['send6', id(7)]], '我的排名：2', [['send6', id(7)]]]);
    expect(page.txt_union.text).toBe('所属工会：无');
    gd.chat.from = E_LookOtherPlayer_From.rank;
    ChatModel.ins().sendNotif(6007, { name: '第7', canLook: false });
    const first = page.txt_first.text;
    hear();
    expect([first, page.txt_first.text, page.btn_look.visible]).toEqual(['第7', '', false]);
  });
});
