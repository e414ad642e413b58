import { dragonBalls } from '../../core/doors';
import { gd } from '../../core/live';
import { RoleModel } from '../../net/modules/RoleModel';
import {
  arrayEyes,
  artefacts,
  birthBeasts,
  breakerPieces,
  demonSouls,
  divineBeasts,
  emblems,
  guardianPieces,
  heavenlyBook,
  othersArtefacts,
  othersBirthBeasts,
  othersBreakerPieces,
  othersDivineArtefacts,
  othersSlayerPieces,
  othersZodiac,
  preciousPieces,
  rootPieces,
  sixPaths,
  slayerPieces,
  slayerSeries,
  swordArray,
  swordSouls,
  trigramPieces,
  warSouls,
  zodiac,
} from '../doors';
import { range, type SlotWindow, slotWindow } from './SlotWindow';

const Slayer = slotWindow('ShiShenAlert', {
  title: '弑神',
  icon: 'linked-rings',
  slots: range(408, 413),
  seen: () => gd.player.otherPlayer?.killGodEquipList,
  latest: true,
  takes: true,
});
const Zodiac = slotWindow('ZodiacAlert', {
  title: '黄道',
  icon: 'polar-star',
  slots: range(666, 671),
  seen: () => gd.player.otherPlayer?.shengxiaoList,
  latest: true,
  takes: true,
});
const Breaker = slotWindow('RolePomoPop', {
  title: '破魔',
  icon: 'daemon-skull',
  slots: range(441, 448),
  seen: () => Object.values(gd.player.otherPomoData),
});
const Beasts = slotWindow('RoleShengXiaoPop', { title: '生肖', icon: 'rabbit', slots: range(3001, 3012) });
const Artefacts = slotWindow('RoleShenQi1Pop', { title: '神器', icon: 'ancient-sword', slots: range(666, 677) });

/** Windows of series that need nothing of their own, by type. Some have a second type for the view of another player. */
export const slotWindows: Readonly<Record<number, new () => SlotWindow>> = {
  [slayerPieces.type]: Slayer,
  [othersSlayerPieces.type]: Slayer,
  [slayerSeries.type]: Slayer,
  [zodiac.type]: Zodiac,
  [othersZodiac.type]: Zodiac,
  [breakerPieces.type]: Breaker,
  [othersBreakerPieces.type]: Breaker,
  [birthBeasts.type]: Beasts,
  [othersBirthBeasts.type]: Beasts,
  [artefacts.type]: Artefacts,
  [othersArtefacts.type]: Artefacts,
  [sixPaths.type]: slotWindow('RoleLiuDaoPop', { title: '六道', icon: 'cycle', slots: [606, 607, 608, 609, 614, 615], tells: true }),
  [othersDivineArtefacts.type]: slotWindow('OtherRolePop_sq', {
    title: '神器',
    icon: 'shining-sword',
    slots: range(461, 466),
    seen: () => gd.player.otherPlayer?.shenQiEquipList,
  }),
  [demonSouls.type]: slotWindow('RoleMoHunPop', { title: '魔魂', icon: 'soul', slots: range(521, 526) }),
  [swordArray.type]: slotWindow('RoleJianZhenPop', { title: '剑阵', icon: 'sword-array', slots: range(820, 827) }),
  [divineBeasts.type]: slotWindow('RoleShenShouPop', { title: '神兽', icon: 'dragon-head', slots: range(810, 819) }),
  [trigramPieces.type]: slotWindow('RolePopBaGua', { title: '八卦', icon: 'yin-yang', slots: range(311, 316) }),
  [warSouls.type]: slotWindow('RoleZhanHunPop', { title: '战魂', icon: 'flying-flag', slots: range(571, 575) }),
  [rootPieces.type]: slotWindow('RoleGenQiPop', { title: '根器', icon: 'plant-roots', slots: range(591, 598) }),
  [guardianPieces.type]: slotWindow('RoleShouHuPop', { title: '守护', icon: 'healing-shield', slots: range(490, 496) }),
  [dragonBalls.type]: slotWindow('QiLongZhuAlert', { title: '七龙珠', icon: 'dragon-orb', slots: range(5061, 5067) }),
  [emblems.type]: slotWindow('RolePopWenZhang', {
    title: '纹章',
    icon: 'rune-stone',
    slots: [...range(601, 604), ...range(610, 613)],
    groundOf: slot => (slot <= 604 ? 'role_icon' : undefined),
  }),
  [arrayEyes.type]: slotWindow('RolePopZhenYan', {
    title: '阵眼',
    icon: 'sheikah-eye',
    slots: range(159, 167),
    seen: () => gd.player.otherPlayer?.artifactList,
  }),
  [swordSouls.type]: slotWindow('RoleJianHunPop', { title: '剑魂', icon: 'spinning-sword', slots: range(3030, 3035) }),
  [heavenlyBook.type]: slotWindow('RoleTianShuPop', { title: '天书', icon: 'open-book', slots: range(3301, 3306) }),
  [preciousPieces.type]: slotWindow('RoleBaoWuPop', {
    title: '宝物',
    icon: 'gems',
    slots: range(3351, 3358),
    opened: () => RoleModel.ins().send104(),
  }),
};
