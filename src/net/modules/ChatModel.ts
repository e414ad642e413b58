import { Attributes, AwakeGroup, Item, PlatformVipBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** An item of the player who is looked at; the lists go by `subtype` or by `index`. */
const Seen = rec({
  index: 'v',
  subtype: 'v',
  itemId: 'v',
  extraType: arr('y'),
  extraValue: arr('v'),
  jewelryList: list({ index: 'v', itemId: 'v' }),
  shenZhuLevel: 'v',
  zhuLingLevel: 'v',
  groupList: list(AwakeGroup),
});
const Inscribed = rec({ equipIndex: 'v', index: 'v', itemId: 'v', time: 'L', awake: 'v' });
/** A line, who said it (nobody for the system's own) and what it shows. Of both memberships the platform decides which counts. */
const Line = rec({
  type: 'v',
  content: 's',
  textColor: 'v',
  color: 'v',
  otherMsgBean: opt({
    sendUid: 'L',
    sendName: 's',
    sendSid: 'v',
    receivedUid: 'L',
    receivedName: 's',
    sbkPos: 'v',
    costHorn: 'b',
    worldBossRank: 'v',
  }),
  bean: opt(PlatformVipBean),
  extraBean: opt(PlatformVipBean),
  itemInfoBeans: list({ ...Item, newMingWenInfos: list(Inscribed) }),
  diceNum: 'v',
});
const Partner = rec({ uid: 'L', name: 's' });

/** Chat lines, announcements and the look at another player. All layouts are ours. */
export const ChatModel = defineModel('ChatModel', 6, {
  in: {
    6001: Line,
    6002: arr('s'), // an announcement: its id, then what fills its gaps
    6004: 's', // takes back every line with this text
    6005: 'L', // takes back every line of this role
    6008: 'v', // when the player may speak again, in seconds
    6009: Partner, // whom private lines go to
    6010: list(Partner), // whom they went to before
    // comes before 6007: how far the pieces of the player who is looked at were raised, and those against demons
    6011: {
      pomoList: list(Seen),
      refineList: list({ index: 'v', level: 'v' }),
      zhuhunList: list({ type: 'v', level: 'v' }),
      shenzhuList: list({ type: 'v', level: 'v' }),
      guanzhuList: list({ index: 'v', level: 'v' }),
      fuwenList: list({ index: 'v', place: 'v', itemId: 'v' }), // runes in the ancient swords, by slot
      zhenYanList: list({ pos: 'v', level: 'v' }), // array eyes
      niepanList: list({ index: 'v', level: 'v' }), // nirvana
    },
    6007: {
      canLook: 'b',
      name: 's',
      career: 'v',
      sex: 'v',
      level: 'v',
      rein: 'v',
      unionName: 's',
      junxianid: 'v',
      fashenInfoList: list({ type: 'v', level: 'v' }),
      skillInfo: list({ skillId: 'v', level: 'v', skillState: 'v', breakthrough: 'v', skillSpecIds: arr('v'), skilledPoint: 'v' }),
      equipItemBeanList: list(Seen),
      shengxiaoList: list(Seen),
      killGodEquipList: list(Seen),
      shenQiEquipList: list(Seen),
      keYinEquipList: list(Seen),
      artifactList: list(Seen),
      strengthList: list({ index: 'v', configId: 'v' }),
      windId: 'v',
      fashionCloth: 'v',
      fashionWeapon: 'v',
      fashionWing: 'v',
      huaShenState: 'v',
      huaShen: 'v',
      shenBaoLevel: 'v',
      showFashion: list({ type: 'v', fashionId: 'v' }),
      monthCardList: list({ cardId: 'v', expiredTime: 'v' }),
      leiShenList: list({ group: 'v', index: arr('v'), ll: arr('v') }),
      TransformingGod: 'L',
      playerAttribute: Attributes,
      godCastList: list({ type: 'v', level: 'v' }),
      newMingWenInfos: list(Inscribed),
    },
  },
  out: {
    3: ['L', 'v', 's', arr('L'), arr('v')], // receiver, channel, text, lids of shown items, slots of shown equipment
    6: ['L'], // role id
    14: ['v', 'v', 'v'], // announcement id, item id, cfgId
    21: ['L', 'v', 'v'], // receiver, channel, quick phrase
  },
});
