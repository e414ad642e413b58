import { constants } from '../../src/core/constants';
import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { NpcDialogManager } from '../../src/ui/npc/NpcDialogManager';
import { addRows, sampleRows, samples, scenes } from '../game';
import { item } from './items';

const npc = (row: object) => ({ id: 3002, name: '引路人阿灯', title: '引路人阿灯', little: '传送', model: 4302, ...row });

/** What an NPC of each kind brings. */
const NPCS: Record<number, [what: string, row: object]> = {
  1: ['instances', { depiction: '两处试炼，一处炼血，一处炼骨。', duplicateId: '9001#9002' }],
  2: ['menu', { depiction: '要去哪里，还是先听我说说？', deliver: '1&前往山谷#1002#1003|2&回到镇上#1001' }],
  4: [
    'places and questions',
    {
      deliver: '1001#1002#1003',
      wayGet: '1#1017',
      button: '首页&灯为什么会灭&山君是谁',
      depiction: '想去哪儿？我这盏灯照得到。&油尽了，灯就灭。人也一样。&山君守着塔底，已经三百年。',
    },
  ],
  5: ['red names', { depiction: '手上的血，洗得掉。心里的，看你自己。' }],
  9: ['jewels', { depiction: '好玉，不雕可惜了。', param: '9001#9002' }],
  10: ['activities', { depiction: '今晚的灯会，你来不来？', param: '1' }],
  11: ['ranks', { depiction: '第一名 山中人\n第二名 一剑霜寒\n第三名 月下听蝉' }],
  15: ['lost land', { deliver: '0|那片土地没有灯，自己小心。#1001#1002#1003' }],
  16: ['members', { depiction: '持有特权的贵客，请随我来。', deliver: '1002#1003' }],
  18: ['places', { depiction: '想去哪儿？我这盏灯照得到。', deliver: '1002#1003' }],
  19: [
    'training rooms',
    {
      deliver: '1001#1002#1003',
      button: '初级练功房#人人可进&中级练功房#三十级以上&高级练功房#五十级以上',
      depiction: '此刻所得经验：{0} / {1} / {2}\n练功券 {3} 张，贵宾券 {4} 张。&每日可进入一次，离开即止。',
    },
  ],
  20: ['bosses', { depiction: '只要代价够，什么都能唤来。', button: '召唤赤鬃山君#召唤裂岩石傀', param: '1#2' }],
  21: ['element bosses', { depiction: '五行之主各守一方。', deliver: '1002#1003' }],
};

addRows({
  mapPlay: {
    9001: { id: 9001, name: '炼血台', mapType: 0 },
    9002: { id: 9002, name: '炼骨台', mapType: 0 },
  },
});
sampleRows.compound_id = {
  9001: { id: 9001, product: `${item('赤晶')}#1`, itemid1: `${item('强化石')}#5&${item('铜钱')}#300` },
  9002: { id: 9002, product: `${item('灵羽')}#1`, itemid1: `${item('金锤')}#2` },
};
sampleRows.liangongfang = { 1: { pointXp: '1#0#120|40#0#860' }, 2: { pointXp: '30#0#1900' }, 3: { pointXp: '70#0#5200' } };

for (const [kind, [what, row]] of Object.entries(NPCS))
  scenes[`npc with ${what}`] = () => {
    const manager = NpcDialogManager.Instance as NpcDialogManager & { ready?: boolean };
    if (!manager.ready) manager.init();
    manager.ready = true;
    Object.assign(gd.player, { punishmentTime: gd.serv.servertime / 1000 - 3000, attribute: { ...gd.player.attribute, 1041: 3600 } });
    constants.TrainRooms = [1, 2, 3];
    constants.TrainRoomCoin = [item('灵羽'), item('金锤')];
    manager.showTips(Number(kind), npc(row));
    return () => manager.closeTip();
  };

Object.assign(samples, {
  460: () => new UIData(npc({ deliver: '1001#1002#1003' }), null, 1),
  698: () => new UIData(npc({ deliver: '1001#1002#1003', depiction: '车在门口，马吃饱了。' })),
  617: () => new UIData(cm.npc[3001] ?? npc({ depiction: '灯火不灭，青岚镇就不会倒。' })),
  861: () => new UIData(npc({ id: 3004, name: '药铺三娘', title: '药铺三娘', depiction: '伤成这样还往外跑？坐下，我看看。' })),
} satisfies typeof samples);
