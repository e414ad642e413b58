/*
 * Prepares worn gear, bags and suit parts for the equipment windows and registers them as samples
 * or scenes. Small builders turn item names into records, and the entries call them first and open
 * a window, if at all, afterwards. Everything goes through the shared gd object, so a scene built
 * with pageScene gets its data from the function handed to it. Items are named by their display
 * names, which item turns into ids.
 */
import { hubPage } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { demonExchange, demonStrengthening, thunderBoost, thunderResolving } from '../../src/equip/doors';
import { ShengHunEquipPanel } from '../../src/equip/realms/ShengHunEquipPanel';
import { StarArmBuild } from '../../src/equip/stararm/StarArmBuild';
import { StarArmDisassemble } from '../../src/equip/stararm/StarArmDisassemble';
import { ThorEquipTunShi } from '../../src/equip/thor/ThorEquipTunShi';
import { Long } from '../../src/net/Long';
import { excuses, samples, scenes } from '../game';
import { item, pageScene, wear } from '../props';

/**
 * The lid is derived from the grid index (index 3 gives 703), so it is unique within one list but
 * repeats between lists built from index 0.
 */
const stack = (name: string, gridIndex: number, count = 1) => ({ lid: new Long(gridIndex + 700, 0), itemId: item(name), count, gridIndex });

/** Fills a bag that belongs to a series. */
function fillBag(group: number, cells: number, names: readonly string[]): void {
  // The empty extra arrays mark pieces without extras, and the position in names becomes the grid
  // index. With 40 cells and 4 names, 36 cells are reported as empty.
  const list = names.map((name, i) => ({ ...stack(name, i), extraType: [], extraValue: [] }));
  gd.bag.setSpecBag({ group, maxGridCount: cells, emptyGridCount: cells - names.length, list } as never);
}

function swords(): void {
  wear([
    [3331, '魔装·弑月', { zhuLingLevel: 3 }],
    [3332, '魔装·吞日', { zhuLingLevel: 6, fuwenList: [{ place: 1, itemId: item('炎纹符石·三') }] }],
    [3334, '魔装·断潮', { zhuLingLevel: 8, fuwenList: [1, 2].map(place => ({ place, itemId: item('炎纹符石·二') })) }],
    [3338, '魔装·寒渊', { zhuLingLevel: 10 }],
    [3341, '魔装·归墟'],
  ]);
  gd.player.getFuwenSuit();
  gd.bag.itemList = ['炎纹符石·一', '潮纹符石·二', '岳纹符石·四', '魔装·弑月'].map((name, i) => stack(name, i)) as never;
  // Built from the list just stored, so both hold the same entry objects; the key is the lid in
  // text form.
  gd.bag.bagDic = Object.fromEntries(gd.bag.itemList.map(entry => [String(entry.lid), entry]));
}
/**
 * Gives the configuration row of an item, not the piece that is worn, which is what the two open
 * calls receive.
 */
const worn = (name: string) => cm.item[item(name)];

function trigrams(): void {
  const piece = (name: string, i: number) => ({ gridIndex: i, lid: new Long(i + 900, 0), itemId: item(name), intensifySize: i % 4 });
  const names = ['乾卦·三阶', '离卦·二阶', '坎卦·四阶', '', '', '', '', ''];
  // An empty name borrows a real one so that item can look something up, and the later itemId: 0
  // then overrides the id from the spread. Subtypes 6 to 8 are locked, while 4 and 5 are unlocked
  // but empty.
  gd.gossip.updateInfo(
    names.map((name, i) => ({ subtype: i + 1, isLock: i > 4, ...piece(name || '乾卦·一阶', i), itemId: name ? item(name) : 0 })),
  );
  const held = ['乾卦·一阶', '巽卦·五阶', '离卦·四阶', '坎卦·二阶', '兑卦·三阶', '坤卦·一阶'];
  // Grid indexes start at 20, giving lids 920 to 925, clear of the 900 to 907 used above. Six
  // pieces in 48 cells leave the 42 empty ones.
  gd.gossip.updateBaGuaBag({ emptyGossipCount: 42, maxGossipCount: 48, bagGossipList: held.map((name, i) => piece(name, i + 20)) });
}

function gods(): void {
  // A level of 0 leaves the part out but keeps the numbering of the rest: [3, 2, 0, 1, 4] gives
  // parts 1, 2, 4 and 5.
  const parts = (levels: number[]) => levels.flatMap((level, i) => (level ? { index: i + 1, level } : []));
  // Only group 1 gets its tenth part; in the other five groups the 0 drops it, so they stay at
  // nine.
  for (const group of [1, 2, 3, 4, 5, 6])
    gd.thor.setInfo({
      group,
      leiShenInfoList: [{ fightPower: 1, leiShenIndexInfo: parts([5, 5, 6, 5, 7, 5, 5, 5, 6, group === 1 ? 5 : 0]) }],
    });
  gd.thor.setInfo({ group: 11, leiShenInfoList: [{ fightPower: 1, leiShenIndexInfo: parts([3, 2, 0, 1, 4]) }] });
  gd.player.tunshiLv = { 1: 17, 2: 4 };
}
export const mains: [number, string][] = [
  [1, '沧浪阔刀'],
  [5, '沧浪战甲'],
  [4, '流火头冠'],
  [8, '流火项链'],
  [3, '寒玉护腕'],
  [2, '寒玉戒指'],
  [7, '青岚腰带'],
];

Object.assign(samples, {
  465: swords,
  466: () => {
    swords();
    demonStrengthening.open(worn('魔装·吞日'));
  },
  467: () => {
    swords();
    demonExchange.open(worn('魔装·弑月'));
  },
  475: swords,
  535: trigrams,
  588: trigrams,
  690: gods,
  3012() {
    gods();
    wear(mains);
    gd.forge.dealGuanZhuData([1, 4, 5].map(index => ({ index, level: index })));
  },
  746: () => {
    gods();
    thunderBoost.open({ group: 1, herotype: 1 });
  },
  6880() {
    gods();
    thunderResolving.open(1);
  },
  3075() {
    gd.antique.setInfo([1, 3, 4].map(key => ({ key, value: cm.curio[key]!.showCurio })));
    gd.activity.updateActivityAntique({ activityId: 501_201, dropCount: 0, count: 2, countLimit: 5, itemList: [] });
    fillBag(1200, 40, ['蒙尘古物', '错金壶', '虎符', '素琴']);
  },
  3078() {
    wear([
      [6000, '凡尘刃'],
      [6004, '凡尘甲·改'],
      [6011, '灵台戒'],
    ]);
    gd.player.shengHunUpList = { 6000: 3, 6004: 10, 6011: 1 };
  },
});

scenes['realm equipment'] = pageScene(ShengHunEquipPanel, undefined, () => {
  wear([
    [6000, '凡尘刃'],
    [6004, '凡尘甲·改'],
    [6011, '灵台戒'],
  ]);
  fillBag(2001, 45, ['凡尘刃·改', '灵台甲', '凡尘履', '紫府冠']);
});
const arms = () => {
  wear(mains);
  gd.bag.equipList = ['天狼星装·刃', '天狼星装·甲', '流火头冠'].map((name, i) => stack(name, i)) as never;
};
scenes['fusing star-arms'] = pageScene(StarArmBuild, undefined, arms);
scenes['splitting star-arms'] = pageScene(StarArmDisassemble, undefined, () => {
  arms();
  // Adds the extras to the piece in slot 1, in place. It has to follow arms, since Object.assign
  // throws when that slot is undefined.
  Object.assign(gd.player.equipInfo[1]!, { extraType: [1], extraValue: [1] });
});
// The 11 matches the group that gods fills with an incomplete set of parts.
scenes['devouring parts'] = pageScene(ThorEquipTunShi, hubPage.tell(11), gods);
excuses[588] = { 'show nothing': 'the sample player holds few pieces to resolve' };
