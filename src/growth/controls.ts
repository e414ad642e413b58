import { defineControl, ignored } from '../control/defineControl';
import { gd } from '../core/live';

export const FaqiControl = defineControl('FaqiControl', {
  123001: r => gd.faqi.setFaqiData(r),
  123003: r => gd.faqi.updateFaqiData(r),
});

export const FeiJianControl = defineControl('FeiJianControl', { 339002: r => gd.feijian.updateFjlpData(r) });

export const FeiShengControl = defineControl('FeiShengControl', { 336002: r => gd.feisheng.updateFsData(r) });

export const LiveAssistControl = defineControl('LiveAssistControl', {
  319002: r => void (gd.liveassist.isAnchor = r),
  319003: r => gd.liveassist.setLiveAssistInfo(r),
});

export const MiBaoControl = defineControl('MiBaoControl', {
  222001: r => gd.miBao.updateDate(r),
  222002: r => gd.miBao.updateSingleDate(r),
});

export const PinTuControl = defineControl('PinTuControl', {
  329002: r => gd.pintu.changeInfo(r),
  329003: r => gd.pintu.setInfo(r),
});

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

export const TreasureControl = defineControl('TreasureControl', {
  ...ignored(14002),
  14005: r => gd.trea.setTreasureInfo(r),
  14006: r => gd.trea.setroleChangeInfo(r),
  14007: r => gd.trea.setroleChangeInfo(r),
});

export const TuJianControl = defineControl('TuJianControl', {
  231002: r => gd.tujian.updateTuJianData(r),
  231004: r => gd.tujian.updateSingleTuJianData(r),
});

export const ZhanqiControl = defineControl('ZhanqiControl', { 315002: r => gd.zhanqi.setZhanqiData(r) });
