import { Item } from '../config/item';
import { cm, gd, ncm, tips } from '../core/live';
import { present } from '../core/present';
import { EquipGridData } from '../data/EquipGridData';
import type { In } from '../net/records';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { ink } from '../util/logic/colours';
import { defineControl, ignored, queueHint } from './defineControl';

const power = (record: { fightPower: number }): void => gd.player.setEquipPower(record);

/** Says what was put on, and flies the last good piece of a suit to the character's button. */
function tellNewItems({ equipChange }: In<13005>): void {
  const worn = present(equipChange).filter(one => one.changeEquip);
  const rowOf = (one: (typeof worn)[number]) => cm.item[one.changeEquip!.itemId];
  if (worn.length === 0) return;
  ncm.show(worn.filter(rowOf).map(one => `${Html.str('主角穿戴 ', ink.good)}${rowOf(one)![Item.name]}`));
  const good = worn.findLast(one => Logic.isShowEquipSuit(one.equipIndex) && (rowOf(one)?.[Item.step] ?? 0) >= 9);
  if (good) gd.player.equipFlyToUI(good.changeEquip!.itemId);
}

function showItem({ itemId }: In<13015>): void {
  const cell = new EquipGridData();
  cell.itemId = itemId;
  cell.config = cm.item[itemId];
  tips.showTips(0, cell, 3);
}

/** What the character wears, series by series. */
export const EquipControl = defineControl('EquipControl', {
  13001: [power, r => gd.player.setMainEquip(r.equipList), queueHint('checkForgeNirvanaAngler')],
  13005: [tellNewItems, power, r => gd.player.changeEquip(r.equipChange), queueHint('checkForgeNirvanaAngler')],
  13038: r => gd.player.setShenQiEquip(r),
  13037: r => gd.player.changeShenQiEquip(r),
  13041: r => gd.player.setPomoEquip(r),
  13040: r => gd.player.changePomoEquip(r),
  13015: showItem,
  13019: r => gd.player.setMhActState(r),
  13020: r => gd.zhuxainpeishi.setZhuxianPeishiEquip(r),
  13021: r => gd.zhuxainpeishi.updateZhuxianPeishiEquip(r),
  13024: [power, r => gd.player.setGodXuanEquipInfo(r.equipList)],
  13023: r => gd.player.changeGodXuanEquip(r),
  13030: r => gd.player.updateMxsHpMp(r),
  181003: r => gd.forge.setZhuHunData(r),
  181002: r => gd.forge.updateZhuHunData(r),
  185003: r => gd.forge.setShenZhuData(r),
  185002: r => gd.forge.updateShenZhuData(r),
  13043: r => gd.hunqi.setInfo(r),
  13045: r => gd.zhuling.setInfo(r),
  13046: r => gd.zhuling.changInfo(r),
  13047: r => gd.player.changeEquip(r.equipChange),
  13048: r => gd.player.setEquipInfo(r.equipList),
  13053: r => gd.player.setTuJIanData(r),
  13055: r => gd.player.updateTejieJuexing(r),
  13059: r => gd.player.updateAllTejieJuexing(r),
  13057: r => gd.player.setBeautyEquip(r),
  13056: r => gd.player.changeBeautyEquip(r),
  13061: r => gd.player.setGuJianEquip(r),
  13060: r => gd.player.changeGuJianEquip(r),
  325003: r => gd.player.updateGuJianFuWen(r),
  325005: r => gd.player.updateFuWenSuitLv(r),
  13067: r => gd.player.setXingGongEquip(r),
  13066: r => gd.player.changeXingGongEquip(r),
  13065: r => gd.player.setXingGongActiveGroup(r),
  13100: r => gd.player.setShenZhuInfo(r),
  13069: r => gd.player.changeShengHunEquip(r),
  13070: r => gd.player.setShengHunEquipInfo(r.equipList),
  13072: r => gd.player.setShengHunUpList(r),
  ...ignored(13026, 13032, 13034, 13036),
});
