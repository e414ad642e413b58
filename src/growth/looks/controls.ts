import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

/** Titles, appearances and growth. */
export const FameControl = defineControl('FameControl', {
  33001: r => gd.fame.update(r),
  33005: r => gd.fame.updataTitleList(r),
  33003: r => gd.fame.addTitle(r),
  33004: r => gd.fame.removeTitle(r),
  33007: r => gd.fame.putOnTitle(r),
  33009: r => gd.fame.putOffTitle(r),
  33012: r => gd.fame.titleLevelChange(r),
  45001: r => gd.fame.putgrowup(r),
  45002: r => gd.fame.growupchange(r),
  33014: r => gd.fame.updateTitleCaoLv(r),
  33016: r => gd.fame.updateRoleOnTitle(r),
  33017: r => gd.fame.updateTitleSpecialNum(r),
  33022: r => gd.fame.updateHuijiData(r),
  33025: r => gd.fame.updateFashionInfo(r),
  320002: r => gd.fame.updateTunShiData(r),
  33027: r => gd.fame.updateSpecialData1(r),
  33030: r => gd.fame.updateSpecialData17(r),
  33031: r => gd.fame.playerAppearFashion(r),
  33032: r => gd.fame.updateFashionTuPo(r),
  338001: r => gd.fame.updateHunHuanInfo(r),
});
