/** Fixed numbers of the world: sizes of the map in pixels, speeds, and a few caches. */
export const GameDefine = {
  /** One picture of the ground. */
  MAP_TILE_WIDTH: 512,
  MAP_TILE_HEIGHT: 256,
  /** One cell; its middle is at column * 48 + 24, row * 32 + 16. */
  MAP_GRID_WIDTH: 48,
  MAP_GRID_HEIGHT: 32,
  /** Nodes of the path search that are kept for the next one. */
  MAP_NODE_CACHE: 1000,
  /** Ground pictures that are kept. */
  MAX_MAP_CACHE: 40,
  /** The plain blow: nobody has to learn it, and it needs no row. */
  PLAIN_SKILL: 10101,
  /** Skills start so high above the feet of who casts them. */
  SKILL_HitTestY: 60,
  /** The band at the bottom that the camera leaves out when it looks for the middle. */
  BottomBorder: 125,
  SCALE_EFFECT: 1,
  SCALE_MONSTER: 1,
  SCALE_WING: 1,
  POS_SCALE_MONSTER: 1,
  RUN_SPEED: 3.7,
  Walk_SPEED: 3.4,
  /** Monsters; twice as fast when they run. */
  MWalk_SPEED: 1.48,
  Minion_SPEED: 2.7,
  /** An NPC speaks to whoever is within so many cells. */
  NPC_PANEL_DIR: 3,
  Effect_Wait_Time: 500,
  AttackDelay: 200,
  AttackDelay2: 250,
  AttributeScales: {} as Record<number, number>,
  HatArr: [] as number[],
  /** Models whose picture failed to load, each once. */
  logstr: [] as string[],
};
