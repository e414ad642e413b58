import { feature } from '../../core/features';

/** Flags without a check. */
const marks = {
  // A page hasn't been seen yet; it clears its mark when it shows.
  isShenJian: true,
  isSJZS: true,
  lfdhHint: true,
  yhzgHint: true,
  firstOpenBaoJiGift: true,
  firstBlackHint: false,

  // Pages set them for each other.
  isTipOpen: false,
  sbOpend: false,
  baoJiGiftBtnHint: false,

  // Windows ask for them, but nothing changes them any more.
  zhizunHint: true,
  andianHint: false,
  awakeUpHint0: false,
  bagHCnumber2: 0,
  footHeroLvUp: false,
  god_bkHint: 0,
  herostarArmBuild: false,
  lianChongHint: false,
  red_godLevel: false,
  red_godRoad: false,
  sbGiftHint: false,
  skill_tf: 0,
  skill_tf_hero: 0,
  ysValleyHint: false,
};

type Marks = typeof marks;
declare module '../AnglerData' {
  interface Hints extends Marks {}
}

feature({ hints: marks });
