import { chatPicker } from '../../src/core/doors';
import { gd, uim } from '../../src/core/live';
import type { ChatPagePanel } from '../../src/guild/chat/ChatPagePanel';
import { Long } from '../../src/net/Long';
import type { ChatMessage } from '../../src/util/chat/ChatMessageParser';
import { excuses, samples, scenes } from '../game';
import { item } from '../props';

const PICKER = 669;
for (const [page, name] of ['people', 'faces', 'items'].entries())
  scenes[`${PICKER} chat picker with ${name}`] = () => {
    (chatPicker.open() as ChatPagePanel).showOrHideGrpPage(page);
  };

/** A talk with everything that a line can hold. */
function talk(): void {
  gd.chat.chatMsgDic = {};
  gd.player.uid = new Long(1, 0);
  const say = (type: number, sendName: string, content: string, more: object = {}) => {
    const otherMsgBean = { sendUid: new Long(sendName.length, sendName.codePointAt(0)!), sendName, ...more };
    gd.chat.onRecivedMsg({ type, content, otherMsgBean } as ChatMessage);
  };
  gd.chat.onRecivedMsg({ type: 3, content: '欢迎来到青岚镇' });
  say(1, '山中人', '跨服战缺个法师，速来');
  say(2, '月下听蝉', '晚八点准时开团[圆笑]带好回春丹[眨吐]');
  say(8, '一剑霜寒', '谁来切磋？', { costHorn: true, sendSid: 12 });
  say(1, '不系舟', '又是第四名', { worldBossRank: 4 });
  say(4, '小满', '水蛟刷新在青岚谷，一起去的来镇口集合，人齐了就出发，晚到的自己跟上来');
  const otherMsgBean = { sendUid: new Long(7, 0), sendName: '长风渡' };
  gd.chat.onRecivedMsg({ type: 1, content: '', otherMsgBean, itemInfoBeans: [{ itemId: item('玄铁阔刀') }] } as unknown as ChatMessage);
}
samples[204] = () => {
  talk();
};
scenes['204 tall chat of desktops'] = () => {
  talk();
  gd.chat.chatHeighterBool = true;
  uim.show(204);
  return () => {
    uim.hide(204);
    gd.chat.chatHeighterBool = false;
  };
};
excuses[204] = { 'stands too near': 'desktops have a mouse' };
excuses['204 tall chat of desktops'] = { ...excuses[204], 'show nothing': 'a box to be filled by talk' };
for (const name of ['people', 'items'])
  excuses[`${PICKER} chat picker with ${name}`] = { 'show nothing': 'nobody is near, and the bag may be empty' };
