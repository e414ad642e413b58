/** The layers of a figure. A layer's movie carries the number as its name. */
export const AnimationType = {
  Monster: 0,
  Body: 1,
  Weapon: 2,
  FWeapon: 3,
  Miansha: 4,
  Hat: 5,
  Wing: 6,
  Effect: 7,
  WEAPON_EFFECT: 8,
  Zhenfa: 9,
  PetFashion: 10,
  FlyFashion: 11,
  Cloak: 12,
  shouhu: 13,
  TQEffect: 14,
  FSBody: 15,
} as const;

/** What a figure does. The showcase actions have one side only. */
export const Action = { IDLE: 1, WALK: 2, RUN: 3, ATTACK: 4, CAST: 5, DIE: 10, SHOW2: 97, SHOW: 99 } as const;
