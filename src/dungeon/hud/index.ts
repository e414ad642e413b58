import { H5CrownFallCtrl, H5GSBoss, H5RuQinRight, H5ShowCount } from './guildBosses';
import { H5DuplicateCtrl } from './H5DuplicateCtrl';
import { H5LingJieZhanChang, H5XingDou } from './starBosses';
import { H5ChuanLingTaCtrl, H5Duplicate, H5GodTowerCtrl, H5KFWorldWorldCtrl, H5PigGiftCtrl, H5WeeklyBossCtrl } from './timedPages';
import { H5VOTBCtrl, H5ZhBossCtrl } from './trackedBosses';
import { H5MoShenMiJingCtrl, H5NestCtrl } from './waves';
/** What the left panel shows on special maps, by class name. */
export const hudPages = {
  H5DuplicateCtrl,
  H5Duplicate,
  H5GodTowerCtrl,
  H5ChuanLingTaCtrl,
  H5PigGiftCtrl,
  H5WeeklyBossCtrl,
  H5KFWorldWorldCtrl,
  H5NestCtrl,
  H5MoShenMiJingCtrl,
  H5VOTBCtrl,
  H5ZhBossCtrl,
  H5XingDou,
  H5LingJieZhanChang,
  H5GSBoss,
  H5RuQinRight,
  H5CrownFallCtrl,
  H5ShowCount,
};
