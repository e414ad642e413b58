import { bossHub, crossServerHub, worldGarden } from '../core/doors';
import { gd } from '../core/live';
import type { HomeButtons } from '../hud/activity/buttonRules';
import { box, lit, never } from '../hud/activity/buttonRules';
import { dragonSleep } from './doors';

/** When the home screen shows the buttons of these windows, and when they have a red dot. */
export const buttons = {
  [dragonSleep.type]: {
    dot: () =>
      lit('isShenJian', 'isSJZS') ||
      gd.angler.zhuanShuMiJingHint(1) ||
      box(500424) ||
      gd.angler.baiBaoxiangHint[500424] === 1 ||
      gd.player.sealValue > 0,
  },
  [bossHub.type]: { dot: () => lit('bossshendianHint', 'zhizunHint') || gd.arpgInst.checkDevildomRelicsHint() },
  [worldGarden.type]: { dot: () => lit('ysValleyHint') && never(583) },
  [crossServerHub.type]: {
    dot: () => lit('moJiangHint', 'guildTaskHint') || gd.angler.checkShangGuHint(),
  },
} satisfies HomeButtons;
