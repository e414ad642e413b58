/*
 * Registers the windows for equipment slots, suits and player views. Many need nothing but a
 * dressed player and share dressUp itself as their sample. Others dress the player first, add
 * their own data and then open a window. The view of another player is built from what the own
 * character wears, so dressUp has to run before it is read.
 */
import { rowsOf } from '../../src/config/cm';
import { indexes } from '../../src/config/indexes';
import { fourSymbols, otherRole, personMenu, suitShown } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { slotWindows } from '../../src/role/slots/slotWindows';
import { Logic } from '../../src/util/Logic';
import { content, excuses, sampleRows, samples, scenes } from '../game';
import { dressUp, showPage } from '../props';

// The numbers come from the keys of slotWindows, which are text, so a new slot window gets its
// sample by itself. A later assignment under the same number replaces it.
for (const type of Object.keys(slotWindows)) samples[Number(type)] = dressUp;

/** A new piece of the suit comes flying. */
samples[873] = () => {
  dressUp();
  Logic.isShowEquipSuit(1);
  suitShown.open(4);
};

for (const type of [494, 495, 630, 7690]) samples[type] = dressUp;

samples[502] = () => {
  dressUp();
  gd.player.xingXiuData = { 1: { 1: 3, 2: 3, 3: 2, 4: 5, 5: 2 }, 2: { 1: 1 } };
  fourSymbols.open();
};
samples[764] = () => {
  dressUp();
  // Levels fall from 6 to 2 along the list, and 705 is left out.
  gd.forge.dealShenQiData([701, 702, 703, 704, 706].map((index, i) => ({ index, level: 6 - i })));
};
/** Eight pieces of the second star level. */
samples[3018] = () => {
  dressUp();
  // An empty slot is passed over: the values then land on a throwaway object instead of making
  // Object.assign throw.
  for (const slot of [1, 2, 3, 4, 5, 6, 7, 8]) Object.assign(gd.player.equipInfo[slot] ?? {}, { extraType: [1], extraValue: [902] });
};

// Derived with the game's own index function from the raw table.
sampleRows.reinLv = indexes.rein!.reinLv!(content.tables.rein as never) as never;

/** The menu of a chosen player. */
samples[796] = () => personMenu.open({ gameObject: { id: Long.createLongFromNumber(7), name: '陆听澜' } });

/** Parts of a whole thunder-god suit. */
const THUNDER = Array.from({ length: 10 }, (_, i) => i + 1);

/** Somebody who wears as much as the own character. */
samples[609] = () => {
  dressUp();
  // Each slot number serves as both index and subtype. The same array is used for five lists
  // below, so changing it through one changes all of them.
  const pieces = Object.entries(gd.player.equipInfo).map(([slot, { itemId }]) => ({ index: Number(slot), subtype: Number(slot), itemId }));
  const skillInfo = rowsOf(cm.skill).filter(row => row.cls === 2);
  gd.player.otherPlayer = {
    canLook: true,
    name: '陆听澜',
    career: 2,
    sex: 2,
    level: 186,
    rein: 2,
    unionName: '云海阁',
    junxianid: 1,
    windId: 0,
    equipItemBeanList: pieces,
    shengxiaoList: pieces,
    killGodEquipList: pieces,
    shenQiEquipList: pieces,
    keYinEquipList: pieces,
    fashionCloth: 0,
    fashionWeapon: 0,
    fashionWing: 301,
    huaShenState: 0,
    huaShen: 0,
    shenBaoLevel: 0,
    fashenInfoList: [
      { type: 7, level: 24 },
      { type: 2, level: 3 },
    ],
    skillInfo: skillInfo.map(({ id }, i) => ({
      skillId: id,
      level: Math.max(0, 4 - i),
      skilledPoint: 60 * i,
      breakthrough: 0,
      skillSpecIds: [],
    })),
    strengthList: [{ index: 1, configId: 12 }],
    leiShenList: [1, 2, 4].map(group => ({ group, index: THUNDER, ll: THUNDER.map(() => 2) })),
  } as never;
  otherRole.open();
};

scenes['rebirths of the character'] = () => {
  gd.player.reinId = 2;
  // What showPage returns is passed on to the caller of the scene.
  return showPage('RolePop_zs', 250, 76);
};

// Records, for sample 502, why a finding about its list is expected.
excuses[502] = { 'list_equip lies under': 'each of its slots is there once' };
