import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const ShenXuanControl = defineControl('ShenXuanControl', {
  169007: r => gd.shenxuan.setShenxuanJfInfo(r),
  169009: r => gd.shenxuan.updateShenxuanJfInfo(r),
  169011: r => gd.shenxuan.setShenxuanZfInfo(r),
});

export const EquipTaskControl = defineControl('EquipTaskControl', {
  169001: r => gd.equiptask.setTasks(r),
  169002: r => gd.equiptask.updateTask(r),
});
