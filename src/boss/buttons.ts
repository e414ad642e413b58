import { gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { box, lit, never } from '../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  422: {
    dot: () =>
      gd.angler.zhuanShuMiJingHint(1) ||
      lit('isShenJian', 'isSJZS', 'fmmjHint') ||
      box(500424) ||
      gd.angler.baiBaoxiangHint[500424] === 1 ||
      gd.player.sealValue > 0,
  },
  549: { dot: () => gd.arpgInst.checkDevildomRelicsHint() || lit('tianguanHint', 'personBossHint', 'bossshendianHint', 'zhizunHint') },
  583: { dot: () => lit('ysValleyHint') && never(583) },
  766: {
    dot: () =>
      lit('zhBossHint', 'twoBoxHint', 'tianzaiHint', 'moJiangHint', 'guildTaskHint', 'shiLianHint') || gd.angler.checkShangGuHint(),
  },
} satisfies HomeButtons;
