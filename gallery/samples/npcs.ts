import { Item } from '../../src/config/item';
import { npcWindow } from '../../src/core/doors';
import { cm, gd, uim } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import type { NpcRow } from '../../src/scene/rows';
import { NpcDialogManager } from '../../src/ui/npc/NpcDialogManager';
import { content, samples, scenes } from '../game';

/** Dialogs with smaller numbers are panels at the edge of the screen, the others are windows. */
const FIRST_WINDOW = 100;
const people = Object.values(content.tables.npc as Record<number, NpcRow>);
/** Somebody of the sample world who opens a dialog. */
const who = (dialog: number): NpcRow => people.find(npc => npc.dialog === dialog)!;

/** What people tell about: goods, flags, souls, attempts, and a red name that was cleaned a while ago. */
function getAbout(): void {
  const { player, serv, store, xdRace, lianhunEq, boss } = gd;
  Object.assign(player, { punishmentTime: serv.servertime / 1000 - 3000, attribute: { ...player.attribute, 1040: 1, 1041: 3600 } });
  for (const { param } of [who(7), who(12)]) store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: Number(param), storeInfo: [] });
  const flag = { occupyTime: new Long(0, 0), occupyUnionId: new Long(0, 0), unionId: new Long(5, 0), state: 2 };
  xdRace.setXdRaceInfo([{ ...flag, cfgId: 12, unionName: '青岚灯会' }]);
  const souls = Object.values(cm.item).filter(row => [408, 410].includes(row?.[Item.slot] ?? 0));
  const equips = souls.map(row => ({ index: row![Item.slot]!, itemId: row![Item.id]! }));
  lianhunEq.setLianHunEquip([{ fightPower: 1520, equips }]);
  const attempts = (duplicateId: number, count: number) => ({ duplicateId, count, totalCount: 5, time: 0, nextAddTime: 0 });
  boss.setDuplicateCount({ beans: [attempts(83001, 3), attempts(83002, 0), attempts(83003, 5)], doubleDuplicate: false });
}

for (const npc of people)
  if (npc.dialog! < FIRST_WINDOW)
    scenes[`npc ${npc.dialog} ${npc.name}`] = () => {
      const manager = NpcDialogManager.Instance as NpcDialogManager & { ready?: boolean };
      if (!manager.ready) manager.init();
      manager.ready = true;
      getAbout();
      manager.showTips(npc.dialog!, npc);
      return () => manager.closeTip();
    };

for (const window of [460, 617, 621, 668, 698, 861, 7870])
  samples[window] = () => {
    getAbout();
    uim.show(window, npcWindow.tell(who(window)));
  };
