import { gd } from '../../core/live';
import { RoleModel } from '../../net/modules/RoleModel';
import { range, slotWindow } from './SlotWindow';

const slayer = slotWindow('ShiShenAlert', {
  ...{ title: '弑神', icon: 'linked-rings', slots: range(408, 413) },
  seen: () => gd.player.otherPlayer?.killGodEquipList,
  ...{ latest: true, takes: true },
});
const zodiac = slotWindow('ZodiacAlert', {
  ...{ title: '黄道', icon: 'polar-star', slots: range(666, 671) },
  seen: () => gd.player.otherPlayer?.shengxiaoList,
  ...{ latest: true, takes: true },
});
const breaker = slotWindow('RolePomoPop', {
  ...{ title: '破魔', icon: 'daemon-skull', slots: range(441, 448) },
  seen: () => Object.values(gd.player.otherPomoData),
});
const beasts = slotWindow('RoleShengXiaoPop', { title: '生肖', icon: 'rabbit', slots: range(3001, 3012) });
const artefacts = slotWindow('RoleShenQi1Pop', { title: '神器', icon: 'ancient-sword', slots: range(666, 677) });

/** Windows of series that need nothing of their own, by type. Some have a second type for the view of another player. */
export const slotWindows = {
  ...{ 7940: slayer, 618: slayer, 755: slayer },
  ...{ 7970: zodiac, 612: zodiac },
  ...{ 632: breaker, 328: breaker },
  ...{ 642: beasts, 643: beasts },
  ...{ 3006: artefacts, 3007: artefacts },
  626: slotWindow('RoleLiuDaoPop', { title: '六道', icon: 'cycle', slots: [606, 607, 608, 609, 614, 615], tells: true }),
  627: slotWindow('OtherRolePop_sq', {
    ...{ title: '神器', icon: 'shining-sword', slots: range(461, 466) },
    seen: () => gd.player.otherPlayer?.shenQiEquipList,
  }),
  667: slotWindow('RoleMoHunPop', { title: '魔魂', icon: 'soul', slots: range(521, 526) }),
  768: slotWindow('RoleJianZhenPop', { title: '剑阵', icon: 'sword-array', slots: range(820, 827) }),
  769: slotWindow('RoleShenShouPop', { title: '神兽', icon: 'dragon-head', slots: range(810, 819) }),
  3002: slotWindow('RolePopBaGua', { title: '八卦', icon: 'yin-yang', slots: range(311, 316) }),
  3008: slotWindow('RoleZhanHunPop', { title: '战魂', icon: 'flying-flag', slots: range(571, 575) }),
  3011: slotWindow('RoleGenQiPop', { title: '根器', icon: 'plant-roots', slots: range(591, 598) }),
  3015: slotWindow('RoleShouHuPop', { title: '守护', icon: 'healing-shield', slots: range(490, 496) }),
  3033: slotWindow('QiLongZhuAlert', { title: '七龙珠', icon: 'dragon-orb', slots: range(5061, 5067) }),
  3043: slotWindow('RolePopWenZhang', {
    ...{ title: '纹章', icon: 'rune-stone', slots: [...range(601, 604), ...range(610, 613)] },
    groundOf: slot => (slot <= 604 ? 'role_icon' : undefined),
  }),
  3044: slotWindow('RolePopZhenYan', {
    ...{ title: '阵眼', icon: 'sheikah-eye', slots: range(159, 167) },
    seen: () => gd.player.otherPlayer?.artifactList,
  }),
  3053: slotWindow('RoleJianHunPop', { title: '剑魂', icon: 'spinning-sword', slots: range(3030, 3035) }),
  3065: slotWindow('RoleTianShuPop', { title: '天书', icon: 'open-book', slots: range(3301, 3306) }),
  3071: slotWindow('RoleBaoWuPop', {
    ...{ title: '宝物', icon: 'gems', slots: range(3351, 3358) },
    opened: () => RoleModel.ins().send104(),
  }),
};
