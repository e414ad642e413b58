import { feature } from '../../core/features';
import { gd } from '../../core/live';
import type { AnglerData } from '../AnglerData';
import { shines } from './hint';

const TREASURE_BOX = 500424;
const ASURA_TALENTS = 2;
/** Windows whose buttons stand behind the ways into the great world. */
const [ASURA, FLYING_SWORDS] = [435, 436];

/** Buttons that lead to many features at once show the dot of any of them, as it was found last. */
const jumps = {
  checkBigWorldJumpHint(): boolean {
    return (
      !!gd.tvt.checkMatchRewardHint() ||
      !!gd.tvt.checkTvTBmHint() ||
      !!shines(FLYING_SWORDS) ||
      !!shines(ASURA) ||
      !!this.tianfuClsHint[ASURA_TALENTS] ||
      gd.player.xinggongFirstHint ||
      this.zhuanShuMiJingHint(1) ||
      this.isShenJian ||
      this.isSJZS ||
      !!this.baiBaoxiang[TREASURE_BOX] ||
      this.baiBaoxiangHint[TREASURE_BOX] === 1 ||
      this.fmmjHint ||
      gd.player.sealValue > 0 ||
      this.shengShouXueMaiHint ||
      this.shengShouEquipHint ||
      this.shengShouBKHint ||
      this.jifenHint ||
      this.shengShouSLHint
    );
  },
  checkKuaFuJumpHint(): boolean {
    return (
      this.qxmbHint ||
      this.tuluHint ||
      this.tuluEquipHint ||
      !!gd.boss.qxRewardHint() ||
      this.red_hjztFund ||
      this.worldBossHint ||
      this.dujieHint ||
      this.dujieBossHint ||
      this.mochaoJiFenHint
    );
  },
} satisfies ThisType<AnglerData>;

type Jumps = typeof jumps;
declare module '../AnglerData' {
  interface Hints extends Jumps {}
}

feature({ hints: jumps });
