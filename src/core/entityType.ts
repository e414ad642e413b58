/** What stands on a map, as its `entityType` says. */
export const DROP = 3;
export const MONSTER = 4;
export const NPC = 5;
export const PLAYER = 6;
export const BEAST = 7; // summoned by a player
export const HERO = 8; // the companion of a player
export const PET = 9;
