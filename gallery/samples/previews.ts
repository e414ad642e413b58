/*
 * Shows the animated previews of players, monsters, effects and skills outside their usual
 * windows. Each scene builds picture areas on the stage, creates a preview for each, and returns a
 * function that disposes the previews first and the page that holds them afterwards. The skill
 * rows are set while the module loads, and the same object decides which skills the last scene
 * plays.
 */
import { DirectionType } from '../../src/core/DirectionType';
import { gd, mStage } from '../../src/core/live';
import { Group } from '../../src/engine/Group';
import { Image } from '../../src/engine/Image';
import { UIMonsterAnimation } from '../../src/scene/preview/UIMonsterAnimation';
import { UIPlayerAnimation } from '../../src/scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../../src/scene/preview/UISceneEffectAnimation';
import { UISkillAnimation } from '../../src/scene/preview/UISkillAnimation';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { sampleRows, scenes } from '../game';
import { item } from '../props';

const SHOWCASE = 99;

/** A cast at a target, at monsters, with a summoned beast, a dash, a charge, a pull, and two that companions join. */
const cast = { selfid: 1, targetid1: 2, action: '1#1#0#0#0##601|2#2#0#3#2860##602|2#3#400', x: 110, y: 10 };
/**
 * Most rows start from cast and override a few fields, so a change to cast reaches them all. A row
 * that drops the target at 0 names monsters by targetid and targetnumber instead.
 */
const SKILL_SHOWS = {
  10201: cast,
  10202: { ...cast, targetid1: 0, targetid: 2001, targetnumber: 3 },
  10203: { ...cast, selfid1: 3, action: `${cast.action}|3#1#0#0#0##384`, summon: '0#2004', start: '20#50' },
  10701: cast,
  10301: { ...cast, action: '1#1#0#2#0' },
  60001: { ...cast, targetid: 2001, targetnumber: 5 },
  50007: { ...cast, start: '0#45|-30#20|-30#70' },
  50014: { ...cast, start: '0#45|-30#20|-30#70' },
};
// The rows and the list of demonstrated skills are one object, so a skill added above appears in
// both.
sampleRows.skillsShow = SKILL_SHOWS;

/** Picture areas side by side, as windows have them. */
const areas = (count: number, width: number) => {
  // Areas stand 12 apart: with a width of 260 they begin at x 24, 296, 568 and 840. The caller
  // owns the page and has to dispose it.
  const page = mStage.addChild(new Group());
  const groups = Array.from({ length: count }, (_, i) => {
    const group = page.addChild(new Group());
    group.setPosition(24 + i * (width + 12), 60).setSize(width, 420);
    group.addChild(new Image('ui:stage', width, 420));
    return group;
  });
  return { page, groups };
};

Object.assign(scenes, {
  'dressed figures'() {
    const { page, groups } = areas(4, 260);
    // The record's own fields are copied onto an object without a prototype, so inherited names
    // such as toString are not found on it.
    gd.player.equipInfo[1] = Object.assign(Object.create(null), cellRecord(item('沧浪阔刀')));
    // Each row is read as clothes, weapon and wing, and there must be exactly as many rows as
    // areas, because a doll takes the area with its own index.
    const looks = [
      [0, 0, 0],
      [102, 201, 301],
      [0, 0, 302],
      [401, 0, 0],
    ];
    const dolls = looks.map(([clothes, weapon, wing], i) => {
      const doll = new UIPlayerAnimation(groups[i]!);
      const veil = item('流云面纱');
      // The first argument alternates between 1 and 2 from doll to doll; weapon and veil are the
      // same for all, so only the looks and that value differ.
      doll.init2(1 + (i % 2), item('沧浪阔刀'), 0, veil, 0, veil, clothes, weapon, 1, 0, 0, wing);
      doll.x = -100;
      doll.y = 90;
      return doll;
    });
    return () => {
      for (const doll of dolls) doll.dispose();
      page.dispose();
    };
  },
  'monsters and effects'() {
    const { page, groups } = areas(4, 260);
    // Three monsters fill the first three areas, which leaves the fourth for the effect below.
    const shown = [2001, 2004, 2007].map((monster, i) => {
      const animal = new UIMonsterAnimation();
      animal.init(groups[i]!, monster, SHOWCASE, DirectionType.DOWN);
      animal.x = 130;
      animal.y = 320;
      return animal;
    });
    const effect = new UISceneEffectAnimation();
    effect.init(groups[3]!, 601);
    effect.setPosition(130, 300);
    // The previews go before the page, while the groups they were given still exist.
    return () => {
      for (const each of [...shown, effect]) each.dispose();
      page.dispose();
    };
  },
  'skills demonstrated'() {
    const page = mStage.addChild(new Group());
    // Keys that are whole numbers come in rising order, not in the order written: 10301 is placed
    // before 10701, and 60001 comes last.
    const shown = Object.keys(SKILL_SHOWS).map((id, i) => {
      const group = page.addChild(new Group());
      // Four to a row: the sixth skill, at index 5, stands at x 296 and y 280.
      group.setPosition(24 + (i % 4) * 272, 50 + Math.floor(i / 4) * 230);
      group.addChild(new Image('ui:inset', 260, 200));
      const animation = new UISkillAnimation(group);
      // Keys are strings, while the preview is given the skill's id as a number.
      animation.init(Number(id));
      return animation;
    });
    return () => {
      for (const each of shown) each.dispose();
      page.dispose();
    };
  },
} satisfies typeof scenes);
