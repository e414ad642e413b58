import { gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { box, lit, never } from '../hud/activity/buttonRules';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  422: {
    dot: () =>
      lit('isShenJian', 'isSJZS') ||
      gd.angler.zhuanShuMiJingHint(1) ||
      box(500424) ||
      gd.angler.baiBaoxiangHint[500424] === 1 ||
      gd.player.sealValue > 0,
  },
  549: { dot: () => lit('bossshendianHint', 'zhizunHint') || gd.arpgInst.checkDevildomRelicsHint() },
  583: { dot: () => lit('ysValleyHint') && never(583) },
  766: {
    dot: () => lit('moJiangHint', 'guildTaskHint') || gd.angler.checkShangGuHint(),
  },
} satisfies HomeButtons;
