import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const TianFControl = defineControl('TianFControl', {
  323002: r => gd.tianf.updateTianFUpInfo(r),
  323004: r => gd.tianf.updateTianFInfo(r),
  323006: r => gd.tianf.updateTianFuDian(r),
  323008: r => gd.tianf.updateTianFuValidCls(r),
});

export const TianFuControl = defineControl('TianFuControl', {
  124002: r => gd.tianfuData.upgradeTianFu(r),
  124003: r => gd.tianfuData.updateTianFuData(r),
  124005: r => gd.tianfuData.updateTFDian(r),
});
