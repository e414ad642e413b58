import type { Content } from '../Content';
import { openAt } from './upgrades';

/** Ten points make a rebirth; the step behind them is the breakthrough. */
const POINTS = 10;
const HIGHEST = 6;
/** From this rebirth on a step can be paid in another way, too. */
const SECOND_WAY = 2;

/** Rebirths, point by point. */
export function write(c: Content): void {
  const [crystal, feather, bone] = ['赤晶', '灵羽', '龙骨'].map(name => c.id('item', name));
  for (const column of ['cost', 'cost1']) c.refers('rein', column, 'item', 'cost');
  let id = 1;
  for (let reinLevel = 0; reinLevel <= HIGHEST; reinLevel++)
    for (let pointLevel = 0; pointLevel <= POINTS; pointLevel++, id++) {
      const breaksThrough = pointLevel === 0;
      const need = Math.max(1, 10 * reinLevel);
      const strength = id - 1;
      c.row('rein', id, {
        ...{ id, reinLevel, pointLevel, condition: openAt(need), txt: `达到${need}级可转生` },
        ...(id === 1 && { platforms: '0', linkshow: '点亮十点星火，即可突破一转。' }),
        ...(strength && {
          cost: breaksThrough ? `${bone}#${reinLevel}&${crystal}#${reinLevel * 5}` : `${feather}#${1 + reinLevel}`,
          attribute: `1#${strength * 60}|4#${strength * 2}|5#${strength * 4}|6#${strength}|7#${strength * 2}`,
        }),
        ...(breaksThrough && reinLevel && { desc: '可穿戴更高阶的装备' }),
        ...(reinLevel >= SECOND_WAY && !breaksThrough && { cost1: `${crystal}#${reinLevel}` }),
        ...(reinLevel < 3
          ? { fakeicon: 3 * (POINTS + 1) + 1 }
          : { icon: 'phoenix-head', txt1: '浴火：生命耗尽时原地重生一次，每日一回。' }),
      });
    }
}
