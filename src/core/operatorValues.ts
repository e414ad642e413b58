/** Numbers of the game that the config tables bring. The config manager fills them once the tables are there. */
export const operatorValues = {
  /** Potions that are drunk by themselves, and the seconds between two of them. */
  chiyaoItem: [] as number[][],
  chiyaoCD: [] as number[],
  /** Packs of potions that are never offered for use. */
  yaobao: [] as number[][],
  /** Body models without weapon, hat and their effects. */
  UnShowModelArr: [] as string[],
  /** The three training rooms, and the currencies they ask for. */
  TrainRooms: [] as number[],
  TrainRoomCoin: [] as number[],
  /** By career, from 0: the plain body, and the common cooldown in milliseconds. */
  JJ_SHOWMODELARR: [] as number[],
  CarrerCommonCd: [] as number[],
  /** Clothes that replace the body; clothes whose wearer uses no buff skill. */
  fashioModels: [] as number[],
  gxfashioModels: [] as number[],
  MiniGameShowDropItemEff: {} as Record<number, 1>,
  /** Level and rebirth level from which items show their effect on mini-game hosts. */
  MiniGameShowItemEffReinLv: [] as number[],
  /** Who stands still in the safe zone is sent away: highest level, seconds, map. */
  inSafeKickData: [] as number[],
  /** Items whose extra attribute has this index count as this quality. */
  extraQuality: [] as number[],
  /** Skills that may be used on restricted maps. */
  map_skill: {} as Record<number, 1>,
  operHintPlatform: [] as string[],
  dyrShowPlatform: [] as string[],
};
