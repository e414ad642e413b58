import { rowsOf } from '../../src/config/cm';
import { cm, gd, mStage } from '../../src/core/live';
import type { Button } from '../../src/engine/Button';
import type { Group } from '../../src/engine/Group';
import { Long } from '../../src/net/Long';
import type { UIBase } from '../../src/ui/UIBase';
import { excuses, sampleRows, samples, scenes } from '../game';
import { dressUp, showPage } from '../props';

const ATTRIBUTES = { 1: 82_640, 4: 8120, 5: 12_860, 6: 2410, 7: 3650, 11: 240, 12: 118, 20: 2280, 21: 3420, 36: 3460, 51: 16_500 };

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
scenes['pieces of the tribulation'] = () => {
  dressUp();
  const hide = showPage('RolePop_zb', 250, 76);
  const shown = (mStage.children.at(-1) as Group).children[0] as UIBase & { btn_dj: Button };
  shown.btn_dj.emit('tap', undefined as never);
  return hide;
};
excuses[501] = excuses[609] = { 'show nothing': 'careers of the sample world have four skills' };
