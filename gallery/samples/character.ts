import { rowsOf } from '../../src/config/cm';
import { BigType, Item } from '../../src/config/item';
import { cm, gd, mStage } from '../../src/core/live';
import { Group } from '../../src/engine/Group';
import { Long } from '../../src/net/Long';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { page } from '../../src/ui/PopCommon';
import { excuses, sampleRows, samples, scenes } from '../game';

const ATTRIBUTES = { 1: 82_640, 4: 8120, 5: 12_860, 6: 2410, 7: 3650, 11: 240, 12: 118, 20: 2280, 21: 3420, 36: 3460, 51: 16_500 };

/** Shows a page that no window here holds; the result takes it away again. */
export function showPage(name: string, x: number, y: number): () => void {
  const host = mStage.addChild(new Group()).setPosition(x, y);
  const shown = page(name)!;
  host.addChild(shown);
  shown.show();
  return () => {
    shown.hide();
    shown.dispose();
    host.dispose();
  };
}

/** The character wears the best piece of each slot that there is. */
export function dressUp(): void {
  // Other things count places of their own, and pieces of a kind their own ones.
  const pieces = rowsOf(cm.item).filter(row => row[Item.bigType] === BigType.equipment && !row[Item.kind]);
  const best = pieces.sort((a, b) => (a[Item.quality] ?? 0) - (b[Item.quality] ?? 0));
  for (const row of best) {
    const [slot = 0, id = 0] = [row[Item.slot], row[Item.id]];
    if (!slot || (row[Item.career] && row[Item.career] !== gd.player.career)) continue;
    gd.player.equipInfo[slot] = Object.assign(Object.create(null), cellRecord(id), { index: slot, lid: Long.createLongFromNumber(slot) });
  }
  Object.assign(gd.player, { roleName: '青衫不改', fashionWing: 302 });
}

/** It has learned all skills of its career, the first ones well. */
function learn(): void {
  const own = rowsOf(cm.skill).filter(row => row.cls === gd.player.career);
  const skilArr = own.map((row, i) => ({
    skillId: row.id,
    index: i,
    level: Math.max(0, 4 - i),
    skillPoint: 100 + 100 * i,
    skillSpecIds: [],
  }));
  gd.skill.roleSkillObject = { skilArr, skillDic: Object.fromEntries(skilArr.map(info => [info.skillId, info])), power: 0 };
  gd.skill.skillAwakenList = { [own[1]!.id]: 12, [own[2]!.id]: 4 };
  for (const { autoset = 0 } of own) gd.player.settingDic[autoset] = { key: autoset, state: true, state1: false, value: 0, value2: 0 };
}

samples[501] = () => {
  dressUp();
  learn();
  Object.assign(gd.player, { uid: Long.createLongFromNumber(1), reinLevel: 2, attribute: ATTRIBUTES });
  gd.union.unionName = '青岚会';
  gd.fashen.cbstar = 24;
};
samples[504] = samples[788] = () => {
  learn();
};

/** The first skill becomes a stronger one. */
const BROKEN = 12901;
sampleRows.jinengtupo = { 12001: { id: 12001, skill2: BROKEN, cost: '1#200' } };
sampleRows.skill = { [BROKEN]: { id: BROKEN, name: '断水·绝', icon: 'sword-slice', isshow: 3 } };
sampleRows.skills_condition = { [BROKEN]: { 4: {}, 3: { show: '斩断流水，再斩断月光。' } } };
scenes['skills that break through'] = () => {
  learn();
  return showPage('SkillPop_tp', 260, 80);
};
excuses[501] = excuses[609] = { 'show nothing': 'careers of the sample world have four skills' };
