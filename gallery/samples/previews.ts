import { DirectionType } from '../../src/core/DirectionType';
import { gd, mStage } from '../../src/core/live';
import { Group } from '../../src/engine/Group';
import { Image } from '../../src/engine/Image';
import { UIMonsterAnimation } from '../../src/scene/preview/UIMonsterAnimation';
import { UIPlayerAnimation } from '../../src/scene/preview/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../../src/scene/preview/UISceneEffectAnimation';
import { cellRecord } from '../../src/ui/item/CellRecord';
import { scenes } from '../game';
import { item } from './items';

const SHOWCASE = 99;

/** Picture areas side by side, as windows have them. */
const areas = (count: number, width: number) => {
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
    gd.player.equipInfo[1] = Object.assign(Object.create(null), cellRecord(item('沧浪阔刀')));
    const looks = [
      [0, 0, 0],
      [102, 201, 301],
      [0, 0, 302],
      [401, 0, 0],
    ];
    const dolls = looks.map(([clothes, weapon, wing], i) => {
      const doll = new UIPlayerAnimation(groups[i]!);
      doll.init2(1 + (i % 2), item('沧浪阔刀'), 0, 0, 0, 0, clothes, weapon, 1, 0, 0, wing);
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
    return () => {
      for (const each of [...shown, effect]) each.dispose();
      page.dispose();
    };
  },
} satisfies typeof scenes);
