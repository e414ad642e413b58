/** Settings of the role that say what is seen of players. */
export const SEEN = {
  digits: 1149,
  hidePlayers: 1153,
  hideFriends: 1154,
  rank: 1158,
  titles: 1159,
  full: 1171,
  names: 1192,
  bars: 1195,
  career: 1198,
  hideRing: 1201,
  defaultHat: 2008,
  ownTitles: 2012,
} as const;
