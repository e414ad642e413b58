import { defineControl, hint, keep, queueHint } from '../control/defineControl';
import { gd } from '../core/live';

/** War spirits. */
export const ZhanlingControl = defineControl('ZhanlingControl', {
  33032: queueHint('checkZhanHunTuPoHint'),
  196002: r => gd.zhanling.updateZhanlingInfo(r),
  196003: [r => gd.zhanling.getZhanlingInfo(r), () => gd.zhanling.initConfigData()],
  196005: r => gd.zhanling.updateZhanlingTfInfo(r),
  196006: r => gd.zhanling.getZhanlingTianfuInfo(r),
  210002: [r => gd.zhanling.setZhanlingLevel(r), hint('checkZlHint')],
  210003: r => gd.zhanling.setZhanlingHuanhuaInfo(r),
  210005: [r => gd.zhanling.changeZhanlingHuanhuaInfo(r), hint('checkZhanlingHuanhuaHit')],
  210007: [keep('zhanling', 'zlHuanhuaType')],
  210009: r => gd.zhanling.getHuanhuaZLDic(r),
  210010: r => gd.zhanling.updateHuanhuaZLDic(r),
  210012: r => gd.zhanling.updateNewHuanHua(r),
  210014: r => gd.zhanling.initNewHuanHua(r),
  210016: r => gd.zhanling.setZhanlingLevel2(r),
  210020: r => gd.zhanling.updateXiuLuoHuanHua(r),
});
