import type { Cell, Table } from '../config/cm';
import type { FeishengRow, HuashenRow, JunxianRow, JxRankRow, ShenbaoRow, ShenyinRow } from '../config/rows';

declare module '../config/rows' {
  interface MonsterRow {
    isBoss?: number;
    /** Which summon slot of its master a summoned beast fills. */
    zhaohuanType?: number;
    /** Set when numbers of plain hits don't fly over it. */
    numberHide?: number;
    /** Drawn size in percent. */
    scale?: number;
    /** How high its head is: numbers begin to fly above it. */
    bloodY?: number;
    /** Effect on the ground below it, and its size in percent. */
    circle?: number;
    circleScale?: number;
    /** Cells around it that belong to it. */
    radius?: number;
    /** 2 hides the life bar and the name. */
    fixHurt?: number;
    name3?: string;
    name3Sh?: string;
    /** The first number hides: 1 the life in digits, 2 and 3 the bar too. The second is how many bars the life of a boss has. */
    hpType?: Cell;
    /** 1 when it is drawn from all eight sides. */
    truedir?: number;
    /** Place and size of the shadow: x, y and the two scales. */
    shadow?: string;
    dieaudio?: number;
    attackaudio?: number;
    walkaudio?: number;
    /** Item and count that its return costs. */
    summonCost?: Cell;
  }
  interface MapRow {
    /** How the own character starts: 1 it fights by itself, 2 it walks and then fights, 3 the player leads it. */
    automatic?: number;
    playerAI?: Cell;
    /** 1 where groups are made by themselves. */
    team?: number;
    /** 1 where players that may not be attacked can't be chosen. */
    clickPb?: number;
    /** Who walks through whom: 1 players, 2 monsters, 3 both. */
    cancross?: number;
    /** What auto-fight hunts first: 1 monsters, 2 players. */
    zdfight?: number;
    /** What the dead are offered: 0 the way back, 1 also to stand up here for a price, 2 nothing. */
    canBuyRelive?: number;
    /** "#": the fifth number is the time until the character stands up by itself. */
    autoRelive?: Cell;
    /** "#": the first price, how much each death adds, the highest price. */
    hereReliveCost?: Cell;
  }
  interface SkillRow {
    /** 0 an attack, 1 a cast. */
    action?: number;
    /** 1 when it plays at the point, not on the target. */
    notargeteff?: number;
    releaseType?: number;
  }
  interface BuffRow {
    /** What the buff does to the figure: 3005 turns it to stone, 1010 freezes it, 3011 roots it, 30 slows it, 7003 blinds it. */
    buffeffect?: number;
    bufferEffectType?: number;
    bufferType?: number;
    parameter?: Cell;
    /** The buff is shown on the bar with its cooldown. */
    cdShow?: number;
    /** A word that flies up when it comes. */
    piaozi?: number;
  }
  interface TitleRow {
    /** An animated title, or what a guardian shows. */
    specially?: number;
    /** How high a flying appearance lifts its rider; negative is up. */
    offsety?: number;
    /** "x#y#scale x#scale y" */
    shadow?: string;
  }
  interface JunxianRow {
    lv?: number;
    name?: string;
    color?: number;
    effect?: Cell;
  }
  interface JxRankRow {
    title?: string;
  }
  interface FeishengRow {
    /** Text and colour of the line over the head. */
    headshow?: string;
  }
  interface ShenyinRow {
    effect?: number;
  }
  interface ShenbaoRow {
    effect2?: number;
  }
  interface HuashenRow {
    title?: number;
  }
}

declare module '../config/cm' {
  interface Cm {
    npc: Table<NpcRow>;
    /** The marked points by their map. */
    minimap: Table<MinimapRow[]>;
    /** By model, then by action. */
    modelInfo: Table<Table<ModelRow>>;
    effect: Table<EffectRow>;
    skillEffects: Table<SkillEffectRow[]>;
    monsterSkillEffects: Table<SkillEffectRow[]>;
    bufferEffects: Table<{ effect: number; x?: number; y?: number; delaytime?: number }[]>;
    damage: Table<DamageRow>;
    monstersay: Table<{ content?: string; rate?: number }>;
    junxian: Table<JunxianRow>;
    shenyin: Table<ShenyinRow>;
    jx_rank: Table<JxRankRow>;
    feisheng: Table<FeishengRow>;
    shenbao: Table<ShenbaoRow>;
    huashen: Table<HuashenRow>;
  }
}

/** A marked point of a map, in cells; type 1 is a monster's place. */
export interface MinimapRow {
  type: number;
  x: number;
  y: number;
  mid?: number;
}

export interface NpcRow {
  id: number;
  name: string;
  /** Names and models of review builds and mini-game hosts. */
  name1?: string;
  model?: Cell;
  model1?: Cell;
  model2?: Cell;
  /** What it opens: up to 99 a dialog of NPCs, from 100 on a window; without one its words, `depiction`. */
  dialog?: number;
  kind?: number;
  /** The rank list whose first the NPC stands for. Ours. */
  rankType?: number;
  title?: string;
  little?: string;
  little1?: string;
  depiction?: string;
  deliver?: Cell;
  button?: Cell;
  /** What its dialog needs: of a merchant the `sellId` of his goods. */
  param?: Cell;
  wayGet?: Cell;
  /** The instances to which a keeper lets in. */
  duplicateId?: Cell;
  sound?: number;
}

/** How the files of one action are shown. */
export interface ModelRow {
  /** Milliseconds of one frame. */
  intval?: number;
  /** The point of a frame that stands on the ground. */
  standx?: number;
  standy?: number;
  /** Size in windows and effects, in percent. */
  modelSize?: number;
  /** How much smaller the files for weak devices are. */
  mScale?: number;
  /** 1 when the body hides the hat. */
  show2?: number;
}

export interface EffectRow {
  model: number;
  action?: number;
  dir?: number;
  x?: number;
  y?: number;
  blendmode?: string;
  /** Actions that it plays first, "#". */
  enteraction?: Cell;
  /** A condition without which a drop shows no beam. */
  beamCondition?: Cell;
  /** What a drawn effect looks like. Ours. */
  name?: string;
}

/** One effect of a skill: 0 on the caster, 1 on the target, 2 flies there. */
export interface SkillEffectRow {
  type: number;
  effect: number;
  /** 1 above the figures, else below. */
  pos?: number;
  delaytime?: number;
  sound?: number;
  scale?: number;
  x?: number;
  y?: number;
  rotation?: number;
  /** 1 leaves it out when the skill hits. */
  param?: number;
  /** Only for casters of this career. */
  fromcareer?: number;
}

/** x, y and milliseconds of one lane. */
export type Lane = readonly [x: number, y: number, ms: number];

/** How the number or word of a hit looks and flies. */
export interface DamageRow {
  performance: number;
  /** 1 lies above all others. */
  hierarchy?: number;
  offsetX?: number;
  offsetY?: number;
  startarr?: readonly Lane[];
  stoparr?: readonly Lane[];
  endarr?: readonly Lane[];
  random_x_max?: number;
  random_y_max?: number;
  random_x_min?: number;
  random_y_min?: number;
  /** Sizes in percent. */
  enlarge: number;
  scaling: number;
  width?: number;
  delay?: number;
  /** The row that counts for the own side. */
  side?: number;
  /** The word in front, and the font of the digits. */
  title?: number;
  number?: number;
  effectid?: number;
}
