/*
 * Fills the player, the bag and the skills so that the home screen has something to show. Five
 * samples share home(), others add a boss timer or running buffs, and one scene puts the skill
 * panel on the page layer by hand. learnSkills() is the common base of home() and that scene.
 */
import { cm, gd, uim } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { page } from '../../src/ui/PopCommon';
import { DateUtil } from '../../src/util/DateUtil';
import { content, sampleRows, samples, scenes } from '../game';
import { item } from '../props';

/** The home screen of somebody who has all skills, a few buffs and something waiting on every side. */
const PAGE_LAYER = 504;
const SKILL_KEYS = 20;
/**
 * Server time in whole seconds, counted from the moment of the call, so it has to be called inside
 * a sample and not at load.
 */
const soon = (seconds: number): number => Math.floor(DateUtil.serverNow() / 1000) + seconds;

function learnSkills(): void {
  const skills = Object.values(cm.skill).filter(row => row?.cls === gd.player.career && row.isshow !== 3);
  for (const [at, row] of skills.entries()) {
    gd.skill.roleSkillObject.skillDic[row!.id] = { skillId: row!.id, level: 1 + at };
    // The dictionary counts from 20, while handyKeys below holds the same skills from 0.
    gd.player.mSkillHandDic[SKILL_KEYS + at] = { index: SKILL_KEYS + at, type: 1, param: row!.id };
  }
  gd.player.handyKeys = skills.map((row, index) => ({ index, type: 1, param: row!.id }));
  // Fills slots 20 to 38 that hold no skill yet. With five skills, 20 to 24 keep theirs and 25 to
  // 38 become empty entries of type 0.
  for (let slot = SKILL_KEYS; slot < SKILL_KEYS + 19; slot++) gd.player.mSkillHandDic[slot] ??= { index: slot, type: 0, param: 0 };
}

const home = () => {
  learnSkills();
  Object.assign(gd.bag, {
    emptyItemGridCount: 40,
    handItems: { 10001: { itemId: item('金创药'), count: 20 }, 10002: { itemId: item('凝神散'), count: 8 } },
  });
  Object.assign(gd.player, {
    exp: Long.createLongFromNumber(400_000),
    hp: 8200,
    hpMax: 10_000,
    mp: 3460,
    mpMax: 5800,
    attribute: { 5: 12_600 },
  });
  gd.arpgInst.horseType = gd.arpgInst.SlaveState = 1;
};
for (const type of [201, 202, 203, 206, 220]) samples[type] = home;

const BOSSES = Object.values(content.tables.monster as Record<string, { id: number }>).slice(0, 3);
// The key is the map that sample 820 enters, so both numbers must stay equal.
sampleRows.monzdxl = { 1001: BOSSES.map(({ id }) => ({ monsterId: id })) };
samples[820] = () => {
  gd.map.config = cm.map[1001];
  // Only the second boss gets a time, 31 minutes and 40 seconds ahead; the other two have none.
  gd.arpgInst.mapComMonsterTime = [{ monsterId: BOSSES[1]!.id, reliveTime: soon(1900) }];
};

samples[702] = () => {
  gd.player.spBuff = { 501: { buffId: 501, id: 501, cdTime: soon(20) } };
  gd.bag.playGold = { itemId: item('金创药'), expiredTime: soon(4000) };
};

scenes['skills on keys'] = () => {
  learnSkills();
  const panel = page('H5SkillPanel')!;
  uim.getLayerByUIType(PAGE_LAYER).addChild(panel).setPosition(258, 80);
  panel.show(null);
  // The panel was added by hand and belongs to no window, so the scene has to take it off the
  // stage and dispose of it itself.
  return () => {
    panel.removeSelf();
    panel.hide();
    panel.preDis();
  };
};
