import { arr, list, opt, rec } from './schema';

/** Records that several messages share. Their layouts are ours unless a comment says otherwise. */

/** Where an item comes from; the last parameter is a time in seconds. A real zone's own layout. */
export const FromBean = rec({ type: 'v', params: arr('s') });
/** Extra attributes of one piece of equipment, and the power they give. */
export const Extra = rec({ power: 'v', attributeType: arr('v'), attributeValue: arr('v') });
const Inscription = rec({ mingWenId: 'v', IsLock: 'b', setTime: 'L' });
/** The three inscriptions in a piece of equipment. */
export const Inscriptions = rec({ mingwen1: opt(Inscription), mingwen2: opt(Inscription), mingwen3: opt(Inscription) });

/** What an item is and how it was improved: in the bag, in a store and worn alike. Extra codes and their values are parallel. */
const item = rec({ lid: 'L', itemId: 'v', time: 'v', bind: 'y', extraType: arr('y') });
const improvements = rec({
  itemStarBean: opt({ level: 'v' }),
  healStoneBean: opt({ level: 'v' }),
  jingLianLevel: 'v',
  refineSoulLevel: 'v',
  mingWenListBean: opt(Inscriptions),
});

/** One stack in the bag. */
export const Item = rec({
  ...item,
  extraValue: arr('v'),
  count: 'v',
  gridIndex: 'v',
  business: 'v',
  fromBean: opt(FromBean),
  jiPinBean: opt(Extra),
  ...improvements,
  goals: list({ current: 'v', target: 'v' }),
  extraExp: opt({ current: 'L', target: 'L' }),
  stoneLevel: 'v',
});

/** A worn item in a list of all that is worn. */
export const Worn = rec({
  index: 'v',
  ...item,
  extraValue: arr('v'),
  bestAttBean: opt(Extra),
  jiPinBean: opt(Extra),
  fromBean: opt(FromBean),
});
/** One rune of an ancient sword or a star piece. */
export const Rune = rec({ place: 'v', lid: 'L', itemId: 'v' });
export const AwakeGroup = rec({ group: 'v', level: 'v' });
/** A worn item with everything that the main set can carry. */
export const FullWorn = rec({ ...Worn, improveLevel: 'v', ...improvements, groupList: list(AwakeGroup) });
const { extraValue: _, ...worn } = FullWorn;
/** The same after a change, where the values of the extra codes have a name of their own. */
export const ChangedWorn = rec({ ...worn, extraVlaue: arr('v') });

export const ItemLongBean = rec({ itemId: 'v', count: 'L' });
/** A reward or a cost. */
export const ItemBean = rec({ itemId: 'v', count: 'v' });
/** What a map, an instance or a boss paid, and whose the boss was. */
export const Reward = rec({
  duplicateId: 'v',
  success: 'b',
  itemBean: list({ ...ItemBean, bestAttBean: opt(Extra), jiPinBean: opt(Extra) }),
  dropType: 'v',
  bossOwnerName: 's',
  bossOwnerUnionName: 's',
  isShowOwner: 'v',
  effect: 'v',
});
/** Attributes and their values, as parallel lists. */
export const Attributes = rec({ attributeType: arr('v'), attributeValue: arr('L') });
export const Pair = rec({ key: 'v', value: 'v' });

/** An appearance: its kind and its row. A real zone's own layout, as the next two. */
const Fashion = rec({ fashionType: 'v', fashionId: 'v', fashionLevel: 'v' });
export const WornLook = rec({ equipIndex: 'v', itemId: 'v' });
/** A buff that an entity brings into view; its end is in seconds. */
export const CarriedBuff = rec({ bid: 'v', cfgId: 'v', ownerId: 'L', endTime: 'v', param: 's' });
/** Membership of a platform. A real zone's own layout. */
export const PlatformVipBean = rec({ level: 'v', isMember: 'b', yearPay: 'b', luxury: 'b' });

/** What all that fights has in common. */
const fighter = rec({ lid: 'L', name: 's', x: 'v', y: 'v', dir: 'v', hp: 'L', maxHp: 'L' });

/** A player in view, or the image of one. */
export const Role = rec({
  ...fighter,
  rid: 'L',
  level: 'v',
  career: 'v',
  sex: 'v',
  mp: 'L',
  maxMp: 'L',
  inner: 'v',
  innerMax: 'v',
  mapOffset: 'v',
  hudun: 'L',
  hudunMax: 'L',
  group: 'v',
  groupId: 'L',
  camp: 'v',
  unionId: 'L',
  unionName: 's',
  unionPosition: 'v',
  allianceId: 'L',
  allianceGroup: 'v',
  performerEquipBean: list(WornLook),
  fashionList: list(Fashion),
  performerBufferBean: list(CarriedBuff),
  fashenList: list({ type: 'v', model: 'v' }),
  fashenDefModel: 'v',
  isShowFaShen: 'v',
  horseState: 'v',
  horseType: 'v',
  wing: 'v',
  zhenfa: 'v',
  shenBaoLevel: 'v',
  chuanShuoBean: opt({ id: 'v', level: 'v' }),
  bean: opt(PlatformVipBean),
  extraBean: opt(PlatformVipBean),
  assistState: 'v',
  assistTargetId: 'L',
  spiType: 'v',
  invisible: 'b',
  isCollect: 'b',
  punishmentNum: 'v',
  gray: 'b',
  canSearchCorpse: 'b',
  bigPlayerLv: 'v',
  junxian: 'v',
  junxianid: 'v',
  huaShenState: 'v',
  huaShenLevel: 'v',
  henShinModel: 'v',
  shenYinLevel: 'v',
  feishengid: 'v',
  npcBuff: 'v',
});

export const Monster = rec({
  ...fighter,
  mid: 'v',
  level: 'v',
  group: 'v',
  masterId: 'L',
  titleId: 'v',
  nameColor: 'v',
  playerModel: 'v',
  canSearchCorpse: 'b',
  performerBufferBean: list(CarriedBuff),
});

export const Pet = rec({ ...fighter, mid: 'v', masterId: 'L', modelFashion: 'v' });
/** A summoned beast. */
export const Slave = rec({ ...Pet, fashionYXWingId: 'v' });
export const Npc = rec({ lid: 'L', nid: 'v', mapNpcId: 'v', npcName: 's', x: 'v', y: 'v', dir: 'v' });

/** An item on the ground: when it fell in seconds, how long it is kept for its owner in milliseconds. */
export const Drop = rec({
  lid: 'L',
  itemId: 'v',
  count: 'v',
  x: 'v',
  y: 'v',
  dropTime: 'v',
  ownerProtectedTime: 'v',
  ownerId: 'L',
  extraType: arr('y'),
  extraValue: arr('v'),
});

export const MapEvent = rec({ lid: 'L', eventId: 'v', x: 'v', y: 'v' });
/** An effect that stays on the ground. */
export const GroundBuff = rec({ lid: 'L', bufferId: 'v', x: 'v', y: 'v' });

/** A buff that an entity gets; times are in seconds. */
export const Buff = rec({
  lid: 'L',
  bid: 'v',
  buffId: 'v',
  endTime: 'v',
  buffCdEndTime: 'v',
  param: 's',
  zlHuanHuaId: 'v',
  overLying: 'v',
});
