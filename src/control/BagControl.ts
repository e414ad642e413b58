import { Item } from '../config/item';
import { cm, gd, uim } from '../core/live';
import { present } from '../core/present';
import { toStore } from '../core/toStore';
import { UIData } from '../core/UIData';
import type { In } from '../net/records';
import { defineControl, hint, ignored, notifWith, set, to } from './defineControl';

/** Reasons of a change after which nothing is announced, with exceptions below. */
const QUIET = [141, 142, 27];
const QUIET_BUT_BETTER = 481;

/** Hands a change on: whether the gain lines show, and the prompt for a better piece, depends on its reason. */
function bagChanged(record: In<10003>): void {
  const { action, itemList } = record;
  const [first] = itemList ?? [];
  const slot = cm.item[first?.itemId ?? 0]?.[Item.slot] ?? 0;
  if (QUIET.includes(action) && !first) toStore('bag', 'change', record, false, false);
  else if (QUIET.includes(action) && (slot < 159 || slot > 170)) toStore('bag', 'change', record, false);
  else if (action === QUIET_BUT_BETTER) toStore('bag', 'change', record, false, true);
  else toStore('bag', 'change', record);
}

function keepItemUse(list: In<10012>): void {
  for (const { globalId, useNum } of present(list)) gd.inst.itemUseMark[globalId] = useNum;
}

/** The bag and what is counted beside it. */
export const BagControl = defineControl('BagControl', {
  10002: [to('bag', 'setBagInfo'), hint('checkAllAngler')],
  10015: (reward: In<10015>) => void (gd.bag.boxReward[reward.itemId] = reward),
  10003: [bagChanged, hint('checkAllAngler')],
  10005: [notifWith('bag', 683), (itemId: In<10005>) => cm.item[itemId]?.[Item.useType] === 216 && gd.bag.sendNotif(684, itemId)],
  10008: [to('bag', 'changeAddCount'), hint('checkAllAngler')],
  10012: [keepItemUse, notifWith('inst', 323)],
  10037: to('bag', 'updateRecycleLog'),
  10038: to('bag', 'updateRecycleInfo'),
  10022: to('bag', 'storageInfo'),
  10023: to('bag', 'updateStorage'),
  10027: to('bag', 'updateStorageGridCount'),
  10030: to('bag', 'tradeItemChange'),
  10031: to('bag', 'showLack'),
  10018: notifWith('bag', 663),
  10040: to('bag', 'updateExchange'),
  10041: (record: In<10041>) => (uim.getUI(832) ? gd.bag.sendNotif(834, record) : uim.show(832, new UIData(record))),
  10042: to('bag', 'changeKillmonster'),
  72002: to('bag', 'checkLuoyangDeliver'),
  10045: to('player', 'destroyMxs'),
  10047: set('bag', 'playGold'),
  10049: set('bag', 'autoCollectCount'),
  10050: set('bag', 'autoRecycleCard'),
  10051: ({ lid, extraExp }: In<10051>) => void (gd.bag.itemPro[lid.toString()] = extraExp),
  10011: to('bag', 'setMingweninfo'),
  10010: to('bag', 'changeMingweninfo'),
  10065: to('bag', 'setRedBag'),
  10067: to('bag', 'updateWelfareCard'),
  10068: to('bag', 'updateFuWenDataChange'),
  10069: to('bag', 'updateFuWenData'),
  10070: to('bag', 'getItemUseNumLid', true),
  10072: to('bag', 'updateConsumeItemCount'),
  10074: to('bag', 'updateAttrItemCount'),
  10076: to('bag', 'setQunXiongBagInfo'),
  10075: to('bag', 'updateQunXiongBagInfo'),
  10078: to('bag', 'setEquipBagInfo'),
  10200: to('bag', 'setZhenYanInfo'),
  10202: notifWith('bag', 1241),
  10203: to('bag', 'setGuaGuaLeTotal'),
  10084: to('bag', 'changeSpecBag'),
  10085: to('bag', 'setSpecBag'),
  ...ignored(10032, 10060, 10059, 10063, 10062),
});
