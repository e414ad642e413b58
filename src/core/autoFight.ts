/** Who leads the own character, as `gd.arpgInst.autoFightType` says. */
export const FIGHTS = 1; // it fights by itself
export const WALKS_THEN_FIGHTS = 2; // it is on its way to where it will
export const MANUAL = 3; // the player
export const FOLLOWS_CART = 4;
