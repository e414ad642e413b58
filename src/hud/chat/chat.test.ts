import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { Group } from '../../engine/Group';
import type { Label } from '../../engine/Label';
import '../../game/features';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { testWindows } from '../../ui/testWindows';
import type { ChatMessage } from '../../util/chat/ChatMessageParser';
import { ChatMaxCtrl } from './ChatMaxCtrl';
import { ChatMinCtrl } from './ChatMinCtrl';
import { Channel } from './channels';
import { H5ChatmaxCtrl } from './H5ChatmaxCtrl';
import { KuafuChatAlert } from './KuafuChatAlert';

const NOW = 1_700_000_000;
const BOX = 302;
const OTHER = Long.fromString('2');

let world: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  world = testWindows({
    quickChat: {
      1: { id: 1, txt: '你好', type: '1#5' },
      2: { id: 2, txt: '走', type: 5 },
      3: { id: 3, txt: '别处', type: 1, platform: '9' },
    },
    global: { 350005: { value: 20 } },
    emoji: { '#001': { old: '#001', new: '[笑脸]' } },
  });
  world.live({ platform: { msgCheck: (text: string, send: () => void) => text.includes('脏') || send() } as never });
  Object.assign(gd.serv, { servertime: NOW * 1000 });
  Object.assign(gd.player, { level: 60, uid: Long.fromString('1') });
  Object.assign(gd.bag, { getCount: () => 1 });
  gd.union.haveUnion = true;
  gd.group.teamMember = [];
  sent = requests(ChatModel.ins(), 'send3', 'send21');
});
afterEach(() => {
  const box = world.uim.getUI(BOX) as H5ChatmaxCtrl | undefined;
  if (box) box.txt_input.text = ''; // the next test begins without a draft
  world.close();
  for (const key of ['chatCommands', 'debug', 'serverid', 'WXGS', 'banshu'] as const) delete js_gameVars[key];
});

/** All that is written in a part. */
const words = (part: { parent?: unknown; children?: readonly unknown[]; text?: string }): string[] => [
  ...(part.text ? [part.text] : []),
  ...((part.children ?? []) as (typeof part)[]).flatMap(words),
];

const open = (...args: unknown[]) => world.open(H5ChatmaxCtrl, args.length ? new UIData(null, ...args) : null, BOX);
const say = (box: H5ChatmaxCtrl, text: string) => {
  box.txt_input.text = text;
  world.tap(box.btn_send);
};
/** So much time passes, and who counts seconds hears of one. */
const pass = (ms: number) => {
  world.pass(ms);
  world.second();
};
const line = (type: number, content: string, more = {}) =>
  gd.chat.onRecivedMsg({ type, content, otherMsgBean: { sendUid: OTHER, sendName: '小明', ...more } } as ChatMessage);

test('what is typed on a phone ends before the arrow in the field', () => {
  const { txt_input, btn_history } = open();
  const { textDisplay } = txt_input;
  expect(txt_input.x + textDisplay.x + textDisplay.width).toBeLessThanOrEqual(btn_history.x);
});

describe('sending', () => {
  test.each<[string, unknown[], string, unknown[][], unknown[][]]>([
    ['goes to the chosen channel', [3, Channel.guild], '嗨', [['send3', Long.Zero, 2, '嗨', [], []]], []],
    ['on the mixed list goes to the world', [3, Channel.mixed], '嗨', [['send3', Long.Zero, 1, '嗨', [], []]], []],
    ['to a partner names him', [2, OTHER, '小明'], '嗨', [['send3', OTHER, 100, '嗨', [], []]], []],
    ['needs words', [3, Channel.guild], '  ', [], [['err2', '发言内容不能为空']]],
    ['to the world passes the check of the platform', [3, Channel.world], '脏', [], []],
    ['to others passes none', [3, Channel.team], '脏', [['send3', Long.Zero, 5, '脏', [], []]], []],
    ['with a space before a command is no command', [3, Channel.guild], ' @gm', [['send3', Long.Zero, 2, ' @gm', [], []]], []],
    ['the word of developers is ordinary to others', [3, Channel.guild], '@gm', [['send3', Long.Zero, 2, '@gm', [], []]], []],
  ])('%s', (_, args, text, requested, notices) => {
    say(open(...args), text);
    expect([sent, world.notices.filter(([name]) => name !== 'setNoticeVisible')]).toEqual([requested, notices]);
  });

  test.each([
    [Channel.guild, '请先加入行会！'],
    [Channel.team, '请先加入队伍！'],
    [Channel.alliance, '请先加入同盟！'],
    [Channel.league, '请先加入战盟！'],
    [Channel.private, '请先选择私聊的玩家'],
  ])('in channel %i keeps the words of whom nobody hears', (channel, why) => {
    gd.union.haveUnion = false;
    gd.group.teamMember = null;
    gd.chat.talkToId = undefined;
    const box = open(3, Channel.world);
    box.curSendType = channel;
    say(box, '嗨');
    expect([sent, world.notices.at(-1), box.txt_input.text]).toEqual([[], ['err2', why], '嗨']);
  });

  it('rests until the zone lets the player speak again', () => {
    const box = open(3, Channel.guild);
    say(box, '嗨');
    const after = box.btn_send.label;
    fromZone(6008, NOW + 4.2);
    const told = box.btn_send.label;
    say(box, '嗨嗨');
    pass(5000);
    expect([after, told, box.btn_send.label, sent.length]).toEqual(['10', '5', '发送', 1]);
  });
});

describe('a line that is lost', () => {
  const lose = () => {
    gd.serv.stopHeartBeats();
    gd.chat.lineLost();
    world.second();
  };
  const echo = (content: string) =>
    gd.chat.onRecivedMsg({ type: 2, content, otherMsgBean: { sendUid: gd.player.uid, sendName: '我' } } as ChatMessage);

  it('gives back what nobody has heard, and nothing else', () => {
    const box = open(3, Channel.guild);
    say(box, '嗨');
    echo('嗨');
    lose();
    const heard = box.txt_input.text;
    gd.serv.isLost = false;
    fromZone(6008, 0);
    say(box, '在吗');
    const left = box.txt_input.text;
    lose();
    const back = box.txt_input.text;
    say(box, back);
    expect([heard, left, back, box.txt_input.text, sent.length]).toEqual(['', '', '在吗', '在吗', 2]);
  });

  it('gives it back where it was said: to the same partner, on the same channel, or for a horn', () => {
    const box = open(2, OTHER, '小明');
    say(box, '悄悄');
    lose();
    box.txt_input.text = '';
    gd.serv.isLost = false;
    fromZone(6008, 0);
    say(box, '悄悄');
    box.changeSelectSendType(Channel.world);
    lose();
    const inWorld = box.txt_input.text;
    world.uim.hide(BOX);
    const whisper = open(2, OTHER, '小明');
    const again = whisper.txt_input.text;
    gd.serv.isLost = false;
    fromZone(6008, 0);
    const asked = sent.length;
    whisper.changeSelectSendType(Channel.world);
    world.tap(whisper.btn_send);
    const toAll = [sent.length - asked, whisper.txt_input.text];
    whisper.changeSelectSendType(Channel.private);
    world.second();
    const kept = whisper.txt_input.text;
    const horn = world.open(KuafuChatAlert, null, 841);
    horn.txt_input.text = '喂';
    world.tap(horn.btn_enter);
    lose();
    const forHorn = world.open(KuafuChatAlert, null, 841).txt_input.text;
    expect([inWorld, again, toAll, kept, forHorn]).toEqual(['', '悄悄', [0, ''], '悄悄', '喂']);
  });
});

describe('commands', () => {
  const opened = (): number[] => {
    const types: number[] = [];
    world.live({ uim: { show: (type: number) => void types.push(type), getUI: () => undefined } as never });
    return types;
  };
  it('unlock the window of developers with the phrase of the settings, and are never sent', () => {
    js_gameVars.chatCommands = { gmPhrase: '芝麻开门' };
    const box = open(3, Channel.guild);
    const types = opened();
    for (const text of ['芝麻开门', '@gm']) say(box, text);
    expect([types, sent]).toEqual([[901], []]);
  });

  it('need no phrase on the test zone', () => {
    js_gameVars.serverid = '61947';
    const box = open(3, Channel.guild);
    const types = opened();
    say(box, '@gm');
    expect([types, sent]).toEqual([[901], []]);
  });

  it('end the review build only there', () => {
    js_gameVars.banshu = true;
    const box = open(3, Channel.guild);
    say(box, '@gm qtzre');
    expect([js_gameVars.banshu, sent.length]).toEqual([true, 1]);
    js_gameVars.WXGS = true;
    fromZone(6008, 0);
    const types = opened();
    say(box, '@gm qtzre');
    expect([js_gameVars.banshu, types, sent.length]).toEqual([false, [520], 1]);
  });
});

describe('the channels', () => {
  it('open where the player left them, but never on that of the nation', () => {
    gd.chat.lastEnterChannel = Channel.nation;
    expect([open().curShowType, gd.chat.lastEnterChannel]).toEqual([1, 1]);
  });

  it('name a horn as such, and send it between servers', () => {
    const box = open(3, Channel.world);
    box.changeSelectSendType(Channel.horn);
    expect([box.btn_sendChannel.label, box.curSendType, gd.chat.lastSendMsgChannel, box.txt_input.visible]).toEqual(['喇叭', 8, 8, false]);
  });

  it('send nothing that a horn hides, and keep the phrases beside its link', () => {
    cm.quickChat[1]!.type = 8;
    const box = open(3, Channel.cross);
    box.txt_input.text = '嗨';
    box.changeSelectSendType(Channel.horn);
    world.pass();
    for (const button of [box.btn_send, box.btn_pos]) world.tap(button);
    world.tap(box.btn_kjie);
    expect([sent, box.grp_quick.visible, box.txt_kuafu.x > box.btn_kjie.x + box.btn_kjie.width]).toEqual([[], true, true]);
  });

  it('between servers keep horns apart from talk, and show nothing else', () => {
    line(8, '喇叭来了', { costHorn: 1 });
    line(8, '闲聊');
    gd.chat.chatMsgDic[8]!.push({ type: 1, content: '世界' });
    const box = open(3, Channel.cross);
    const [news, talk] = [box.grp_sys, box.grp_msg].map(group => words(group).join());
    expect([news!.includes('喇叭来了'), news!.includes('闲聊'), talk!.includes('闲聊'), /喇叭来了|世界/.test(talk!)]).toEqual([
      true,
      false,
      true,
      false,
    ]);
  });

  it('lose their mark when the player writes there', () => {
    line(2, '嗨');
    line(5, '嗨');
    open(3, Channel.guild);
    line(2, '还在吗');
    expect([gd.chat.isUnread(2), gd.chat.isUnread(5)]).toEqual([false, true]);
  });

  it('count new lines while the player reads older ones', () => {
    for (let i = 0; i < 40; i++) line(1, `第${i}句`);
    const box = open(3, Channel.world);
    const scroller = box.grp_msg.children[0] as unknown as { scrollV: number; maxV: number };
    scroller.scrollV = 0;
    for (const text of ['一', '二']) line(1, text);
    world.pass();
    const away = [box.btn_newTips.visible, box.btn_newTips.label, scroller.scrollV];
    world.tap(box.btn_newTips);
    world.pass();
    expect([away, scroller.scrollV === scroller.maxV]).toEqual([[true, '2 条新消息', 0], true]);
  });
});

describe('phrases', () => {
  it('are offered on their channels, sent by number, and then rest', () => {
    const box = open(3, Channel.guild);
    const without = [box.btn_kjie.visible, box.txt_input.width];
    box.changeSelectSendType(Channel.team);
    const withButton = [box.btn_kjie.visible, box.txt_input.width];
    world.tap(box.btn_kjie);
    world.pass();
    const { x, y } = box.list_quick.localToGlobal(100, 60);
    world.stage.touches.tap(x, y);
    pass(1000);
    expect([without, withButton, sent, box.btn_kjie.label, box.btn_kjie.enabled]).toEqual([
      [false, 272],
      [true, 212],
      [['send21', Long.Zero, 5, 2]],
      '19',
      false,
    ]);
    world.uim.hide(BOX);
    world.pass(9000);
    expect(open(3, Channel.team).btn_kjie.label).toBe('10');
  });
});

it('gives the strip of news the height that a finger pulls it to, within bounds', () => {
  for (let count = 0; count < 30; count++) line(Channel.system, `第${count}条公告`);
  const box = open();
  world.pass(400);
  const { x, y } = box.grip.localToGlobal(250, 15);
  const touches = box.stage!.touches;
  touches.begin(1, x, y);
  const ends = [y + 60, y + 400, 0].map(to => {
    touches.move(1, x, to);
    return [gd.chat.sysHeight, box.grp_msg.y];
  });
  touches.end(1, x, 0);
  expect(ends).toEqual([
    [160, 230],
    [240, 304],
    [40, 110],
  ]);
});

it('stays where it is when the page changes its size', () => {
  const box = open();
  world.pass(300);
  const { x } = box;
  box.onResize(1136, 600);
  expect([x, box.x, box.height]).toEqual([0, 0, 571]);
  world.pass(300);
  expect(box.x).toBe(0);
});

it('keeps what was not sent, and takes more only while there is room', () => {
  const box = open(3, Channel.guild);
  box.txt_input.text = '字'.repeat(32);
  box.setInputTxt('多');
  box.setInputTxt('更多');
  world.uim.hide(BOX);
  expect(open(3, Channel.guild).txt_input.text).toBe(`${'字'.repeat(32)}多`);
});

it('gives back no text that was deleted, whatever channel is looked at', () => {
  open(3, Channel.guild).txt_input.text = '草稿';
  world.uim.hide(BOX);
  const box = open(3, Channel.guild);
  box.txt_input.text = '';
  world.tap(box.radio_world);
  expect(box.txt_input.text).toBe('');
});

it('keeps all lines in the order in which they were said, with their times, whatever channel comes next', () => {
  const HOUR = 3_600_000;
  for (const [at, type] of [1, 100, 1, 100].entries()) line(type, `第${at}句`);
  for (const [at, message] of gd.chat.chatMsgDic[Channel.mixed]!.entries()) message.time = NOW * 1000 + at * HOUR;
  const box = open(3, Channel.private);
  world.tap(box.radio_all);
  world.pass();
  const texts = words(box.grp_msg).join();
  expect([texts.match(/第\d句/g), texts.match(/\d+:13/g)?.length]).toEqual([['第0句', '第1句', '第2句', '第3句'], 4]);
});

it('writes the setting of a channel, with its value unchanged', () => {
  const set = requests(RoleModel.ins(), 'send23');
  Object.assign(gd.player, { settingDic: { 2025: { state: true, value: 7 } }, getSetState: (key: number) => key === 2025 });
  const box = open(3, Channel.world);
  world.tap(box.img_setting);
  world.tap(box.huntSetting1);
  expect(set).toEqual([['send23', 2025, false, undefined, 7, -1]]);
});

it('speaks through a horn, and takes no emoji into a full line', () => {
  const alert = world.open(KuafuChatAlert, null, 841);
  alert.txt_input.text = '字'.repeat(35);
  world.tap(alert.btn_emoji);
  world.pass();
  const { x, y } = alert.list_emoji.localToGlobal(10, 10);
  world.stage.touches.tap(x, y);
  world.tap(alert.btn_enter);
  expect([world.notices, sent]).toEqual([[['err', '字符已达上限！']], [['send3', Long.Zero, 101, '字'.repeat(35), [], []]]]);
});

it('shows a text that a link offers, in its channel, also where the chat stands open', () => {
  const texts = [H5ChatmaxCtrl, ChatMaxCtrl].map((Box, at) => {
    const type = [BOX, 204][at];
    world.open<H5ChatmaxCtrl | ChatMaxCtrl>(Box, null, type);
    const box = world.open<H5ChatmaxCtrl | ChatMaxCtrl>(Box, new UIData(null, 1, Channel.guild, '集合'), type);
    return [box.curSendType, box.txt_input.text];
  });
  expect(texts).toEqual(Array(2).fill([Channel.guild, '集合']));
});

it('covers what stands behind it once it is tall', () => {
  const box = world.open(ChatMaxCtrl, null, 204);
  const behind = box.parent!.addChild(new Group());
  box.changeHeight();
  expect(box.parent!.getChildIndex(box)).toBeGreaterThan(box.parent!.getChildIndex(behind));
  box.changeHeight();
});

it('leaves room to write to somebody with a long name', () => {
  gd.chat.talkToName = 'S1024.独孤求败东方不';
  const box = world.open(ChatMaxCtrl, new UIData(null, 1, Channel.private), 204);
  expect(box.txt_input.width).toBeGreaterThan(100);
});

it('lets the player speak first: the strip beside the joystick takes taps while it is empty', () => {
  const strip = world.open(ChatMinCtrl, null, 212);
  world.tap(strip.bg);
  expect(world.uim.getUI(BOX)).toBeDefined();
});

it('shows the last three lines beside the joystick, and a mark for those to the player', () => {
  for (const text of ['一', '二', '三', '四']) line(1, text);
  const strip = world.open(ChatMinCtrl, null, 212);
  const before = strip.img_hint.visible;
  line(100, '悄悄');
  expect([strip.grp_lines.children.length, before, strip.img_hint.visible]).toEqual([6, false, true]);
});

it('ends a line beside the joystick that has no room, also one that is full of breaks', () => {
  line(1, `<br>公告：${'明日维护，'.repeat(20)}<br><br>${'请早些休息。'.repeat(20)}`);
  for (const text of ['二', '三']) line(1, text);
  const strip = world.open(ChatMinCtrl, null, 212);
  expect((strip.grp_lines.children as Label[]).filter(({ wrap }) => wrap).map(({ lines }) => lines.length)).toEqual([1, 1, 1]);
});
