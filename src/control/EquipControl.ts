import { Item } from '../config/item';
import { cm, gd, ncm, tips } from '../core/live';
import { present } from '../core/present';
import { EquipGridData } from '../data/EquipGridData';
import type { In } from '../net/records';
import { Html } from '../util/Html';
import { Logic } from '../util/Logic';
import { defineControl, ignored, part, queueHint, to } from './defineControl';

const power = ({ fightPower }: { fightPower: number }): void => void (gd.player.equipBasePower = fightPower);

/** Says what was put on, and flies the last good piece of a suit to the character's button. */
function tellNewItems({ equipChange }: In<13005>): void {
  const worn = present(equipChange).filter(one => one.changeEquip);
  const rowOf = (one: (typeof worn)[number]) => cm.item[one.changeEquip!.itemId];
  if (worn.length === 0) return;
  ncm.show(worn.map(one => `${Html.str('主角穿戴 ', Logic.getCol(50))}${rowOf(one)?.[Item.name]}`).join('<br>'));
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
  13001: [power, part('player', 'setEquipInfo', 'equipList'), queueHint('checkForgeNirvanaAngler')],
  13005: [tellNewItems, power, part('player', 'changeEquip', 'equipChange'), queueHint('checkForgeNirvanaAngler')],
  13038: to('player', 'setShenQiEquip'),
  13037: to('player', 'changeShenQiEquip'),
  13041: to('player', 'setPomoEquip'),
  13040: to('player', 'changePomoEquip'),
  13015: showItem,
  13019: to('player', 'setMhActState'),
  13020: to('zhuxainpeishi', 'setZhuxianPeishiEquip'),
  13021: to('zhuxainpeishi', 'updateZhuxianPeishiEquip'),
  13024: [power, part('player', 'setGodXuanEquipInfo', 'equipList')],
  13023: to('player', 'changeGodXuanEquip'),
  13030: to('player', 'updateMxsHpMp'),
  181003: to('forge', 'setZhuHunData'),
  181002: to('forge', 'updateZhuHunData'),
  185003: to('forge', 'setShenZhuData'),
  185002: to('forge', 'updateShenZhuData'),
  13043: to('hunqi', 'setInfo'),
  13045: to('zhuling', 'setInfo'),
  13046: to('zhuling', 'changInfo'),
  13047: part('player', 'changeEquip', 'equipChange'),
  13048: part('player', 'setEquipInfo', 'equipList'),
  13053: to('player', 'setTuJIanData'),
  13055: to('player', 'updateTejieJuexing'),
  13059: to('player', 'updateAllTejieJuexing'),
  13057: to('player', 'setBeautyEquip'),
  13056: to('player', 'changeBeautyEquip'),
  13061: to('player', 'setGuJianEquip'),
  13060: to('player', 'changeGuJianEquip'),
  325003: to('player', 'updateGuJianFuWen'),
  325005: to('player', 'updateFuWenSuitLv'),
  13067: to('player', 'setXingGongEquip'),
  13066: to('player', 'changeXingGongEquip'),
  13065: to('player', 'setXingGongActiveGroup'),
  13100: to('player', 'setShenZhuInfo'),
  13069: to('player', 'changeShengHunEquip'),
  13070: part('player', 'setShengHunEquipInfo', 'equipList'),
  13072: to('player', 'setShengHunUpList'),
  ...ignored(13026, 13032, 13034, 13036),
});
