import { Item } from '../config/item';
import { defineControl, hint, ignored, keep, notifWith } from '../control/defineControl';
import { randomBox } from '../core/doors';
import { cm, gd } from '../core/live';
import { isPlay } from '../data/WayData';
import { clock } from '../engine/clock';
import { Press } from '../net/Press';
import type { In } from '../net/records';
import { turns } from '../ui/turns';
import { treasureMap } from './doors';

/** So soon after it was read a treasure map names its place. */
const SOON = 3000;

/** Who reads the map sees at once where to dig. It is told again after a lost line: then a fight comes first. */
function showTreasure(place: In<67119>): void {
  const { uses, at = 0 } = Press.last ?? {};
  const show = () => treasureMap.open(place);
  if (isPlay(gd.map.curMapId) && !(uses && clock.now - at < SOON)) turns.offer(treasureMap, show);
  else show();
}

export const CangBaoTuControl = defineControl('CangBaoTuControl', {
  71022: r => gd.cangbaotu.getReward(r),
  67119: showTreasure,
});

/** Reasons of a change after which nothing is announced, with exceptions below. */
const QUIET = [141, 142, 27];

const QUIET_BUT_BETTER = 481;

/** Hands a change on: whether the gain lines show, and the prompt for a better piece, depends on its reason. */
function bagChanged(record: In<10003>): void {
  const { action, itemList } = record;
  const [first] = itemList ?? [];
  const slot = cm.item[first?.itemId ?? 0]?.[Item.slot] ?? 0;
  if (QUIET.includes(action) && !first) gd.bag.change(record, false, false);
  else if (QUIET.includes(action) && (slot < 159 || slot > 170)) gd.bag.change(record, false);
  else if (action === QUIET_BUT_BETTER) gd.bag.change(record, false, true);
  else gd.bag.change(record);
}

/** The bag and what is counted beside it. */
export const BagControl = defineControl('BagControl', {
  10002: [r => gd.bag.setBagInfo(r), hint('checkAllAngler')],
  10015: r => gd.bag.setBoxReward(r),
  10003: [bagChanged, hint('checkAllAngler')],
  10005: [notifWith('bag', 'chosen'), (itemId: In<10005>) => cm.item[itemId]?.[Item.useType] === 216 && gd.bag.showNewItem(itemId)],
  10008: [r => gd.bag.changeAddCount(r), hint('checkAllAngler')],
  10012: r => gd.inst.markUses(r),
  10037: r => gd.bag.updateRecycleLog(r),
  10038: r => gd.bag.updateRecycleInfo(r),
  10022: r => gd.bag.storageInfo(r),
  10023: r => gd.bag.updateStorage(r),
  10027: r => gd.bag.updateStorageGridCount(r),
  10030: r => gd.bag.tradeItemChange(r),
  10031: r => gd.bag.showLack(r),
  10018: notifWith('bag', 'split'),
  10040: r => gd.bag.updateExchange(r),
  10041: (record: In<10041>) => (randomBox.window ? gd.bag.showBox(record) : randomBox.open(record)),
  10042: r => gd.bag.changeKillmonster(r),
  72002: r => gd.bag.checkLuoyangDeliver(r),
  10045: r => gd.player.destroyMxs(r),
  10047: keep('bag', 'playGold'),
  10049: keep('bag', 'autoCollectCount'),
  10050: keep('bag', 'autoRecycleCard'),
  10051: r => gd.bag.setExtraExperience(r),
  10011: r => gd.bag.setMingweninfo(r),
  10010: r => gd.bag.changeMingweninfo(r),
  10065: r => gd.bag.setRedBag(r),
  10067: r => gd.bag.updateWelfareCard(r),
  10068: r => gd.bag.updateFuWenDataChange(r),
  10069: r => gd.bag.updateFuWenData(r),
  10070: r => gd.bag.getItemUseNumLid(r, true),
  10072: r => gd.bag.updateConsumeItemCount(r),
  10074: r => gd.bag.updateAttrItemCount(r),
  10076: r => gd.bag.setQunXiongBagInfo(r),
  10075: r => gd.bag.updateQunXiongBagInfo(r),
  10078: r => gd.bag.setEquipBagInfo(r),
  10090: r => gd.player.UpdateUsedAttrItemList(r),
  10091: r => gd.player.UpdateAttrItemBySubtype(r),
  10200: r => gd.bag.setZhenYanInfo(r),
  10202: notifWith('bag', 'scratched'),
  10203: r => gd.bag.setGuaGuaLeTotal(r),
  10084: r => gd.bag.changeSpecBag(r),
  10085: r => gd.bag.setSpecBag(r),
  ...ignored(10032, 10060, 10059, 10063, 10062),
});
