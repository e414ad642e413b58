/*
 * Prepares what surrounds the home screen and registers samples for it. The rows for buttons and
 * quick chat are set while the module loads; the rest of the state is written when a sample runs.
 * Some samples then open their window through a door or uim, while others only leave the state
 * behind. tasks and talk are shared by two samples each, and both must run before a window that
 * shows their data is opened.
 */
import { advanceNotice, chatBox, runningActivities } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { Vars } from '../../src/core/settings';
import { TaskState } from '../../src/core/tasks';
import { Long } from '../../src/net/Long';
import { ChatModel } from '../../src/net/modules/ChatModel';
import type { ChatMessage } from '../../src/util/chat/ChatMessageParser';
import { DateUtil } from '../../src/util/DateUtil';
import { excuses, sampleRows, samples } from '../game';
import { item } from '../props';

/** What stands around the home screen: tasks, activity buttons and the chat. */
const LEFT = 4;
const FIRST_LINE = 2;
const OFFER = { id: 100_196, group: LEFT, index: 9, name: '限时首充', icon: 'present' };
const GIFTS_BOX = { id: 100_201, group: LEFT, index: 10, name: '礼包', icon: 'swap-bag', data: '3060' };
/**
 * Gift buttons differ only in id, name and icon; the data, the line and move2 are the same for
 * each.
 */
const gift = (id: number, name: string, icon: string) => ({ id, name, icon, data: '546', group: FIRST_LINE, move2: 1 });
// The rows are keyed by their own id, so a repeated id would silently replace the earlier row. In
// the last row the spread comes first, which lets group 0 win over the FIRST_LINE that gift has
// set.
sampleRows.activebuttons = Object.fromEntries(
  [
    OFFER,
    GIFTS_BOX,
    ...[
      gift(85, '行会争霸', 'castle'),
      gift(801, '每日礼包', 'present'),
      gift(802, '周礼包', 'gold-bar'),
      gift(803, '月礼包', 'trophy'),
      gift(804, '养成礼包', 'laurel-crown'),
    ],
    { ...gift(805, '限时折扣', 'stopwatch'), text: '今日五折', group: 0 },
  ].map(row => [row.id, row]),
);
sampleRows.quickChat = {
  1: { id: 1, txt: '在附近，一起打首领吗？', type: '1#2#4#5' },
  2: { id: 2, txt: '谢谢！', type: '1#2#4#5#100' },
};

/**
 * Turns the server's milliseconds into whole seconds before adding; soon(1500) is 25 minutes
 * ahead.
 */
const soon = (seconds: number): number => Math.floor(DateUtil.serverNow() / 1000) + seconds;

function tasks(): void {
  const rows = Object.values(cm.task);
  // Takes the first two tasks of type 1. At least one must exist; if there is no second, the first
  // stands in for both.
  const [main, second] = rows.filter(row => row?.type === 1);
  const info = (id: number, type: number, state: number) => ({ id, type, state, goalDataList: [] });
  gd.task.currentMainTask = info(main!.id, 1, TaskState.Finish);
  gd.task.ingTaskid = info((second ?? main)!.id, 1, TaskState.Finish);
}

samples[226] = () => {
  gd.map.config = cm.map[1001];
  gd.recharge.firstShowTime = soon(1500);
  tasks();
  runningActivities.open();
};
samples[800] = () => {
  tasks();
};
samples[221] = () => void uim.show(advanceNotice.type, advanceNotice.tell(Object.values(cm.dailyActivityTime)[0]));
/** The war of the guilds is announced below its button. */
samples[3060] = () => {
  // Vars is shared by the whole program, so the old platform is kept and the returned function
  // puts it back. Without that, later samples would run with platform 1.
  const { platform } = Vars;
  Vars.platform = '1';
  gd.serverWar.dateInfo = { month: 12, dateList: Array.from({ length: 31 }, (_, at) => at + 1) } as never;
  return () => {
    Vars.platform = platform;
  };
};
samples[570] = () => {
  gd.player.iconList = Object.values(cm.activebuttons)
    .slice(0, 5)
    .map(row => ({ iconId: row!.id }));
};

/** Talk of all kinds: of the game, of others and of the player, with emoji and an item. */
function talk(): void {
  // A uid the player already has is kept; 500 is used only when there is none.
  const own = (gd.player.uid ??= Long.create(500, 0));
  // A message counts as the player's own when its sender has the player's current role name; then
  // it gets the own uid, otherwise 501. The name is compared at each call, so roleName must be set
  // before the first say.
  const say = (type: number, sendName: string, content: string, more = {}) =>
    gd.chat.onRecivedMsg({
      type,
      content,
      otherMsgBean: { sendUid: sendName === gd.player.roleName ? own : Long.create(501, 0), sendName, ...more },
    } as ChatMessage);
  ChatModel.ins().send3 = () => undefined;
  gd.player.roleName = '青衫不改';
  // Emptied first, so that running the sample again does not pile the same messages on top of the
  // old ones.
  gd.chat.chatMsgDic = {};
  gd.chat.onRecivedMsg({ type: 3, content: '<font color="#F4C566">山君</font>在断云岭现身，速来讨伐！' });
  say(1, '一剑霜寒', '有人一起去封神塔吗？差一个会治疗的，来的话直接点我名字私聊，十分钟后出发。');
  say(1, '青衫不改', '我来[圆笑]');
  say(2, '月下听蝉', '今晚八点行会首领，别忘了。');
  // Sent directly because say has no place for itemInfoBeans beside the message; the content is
  // empty and the item carries the message.
  gd.chat.onRecivedMsg({
    type: 1,
    content: '',
    otherMsgBean: { sendUid: Long.create(502, 0), sendName: '不系舟' },
    itemInfoBeans: [{ itemId: item('玄铁阔刀') }],
  } as never);
  say(8, '南山南', '出售灵羽，量大从优。', { sendSid: 12, sbkPos: 21, worldBossRank: 4 });
  say(100, '青衫不改', '晚点到，你们先走[眨吐]', { receivedUid: Long.create(503, 0), receivedName: '小满' });
}
samples[212] = talk;
// The messages are received before the box opens on them.
samples[302] = () => {
  talk();
  chatBox.open(null, 3, 0);
};
excuses[302] = { 'show nothing': 'a channel in which little was said' };
