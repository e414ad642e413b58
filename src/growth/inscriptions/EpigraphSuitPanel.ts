import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { plain } from '../../ui/words';
import { gainLines } from '../../util/gains';
import { Html } from '../../util/Html';
import { getCol, ink } from '../../util/logic/colours';
import type { MingwensuitRow } from './rows';

const half = { w: 244, h: 268 };
const words = { w: 216, size: 14, wrap: true, color: '#E59BFF' } as const;

const EpigraphSuitSkin = skin('EpigraphSuitSkin', {
  frame: 'dialog',
  title: '铭文套装',
  w: 540,
  h: 390,
  parts: {
    txt_level: { at: [24, 62], style: 'strong' },
    img_now: { at: [20, 98], source: 'ui:inset', ...half },
    img_next: { at: [276, 98], source: 'ui:inset', ...half },
    txt_name1: { at: [34, 110], style: 'heading' },
    txt_name2: { at: [290, 110], style: 'heading' },
    cur_attr: { kind: 'longText', at: [34, 140], w: 216, h: 158, pitch: 22 },
    next_attr: { kind: 'longText', at: [290, 140], w: 216, h: 158, pitch: 22 },
    txt_skill1: { at: [34, 306], h: 52, ...words },
    txt_skill2: { at: [290, 306], h: 52, ...words },
    txt_min: { at: [34, 112], style: 'dim', text: '尚未激活套装' },
    txt_max: { at: [290, 112], style: 'strong', color: '#F4C566', text: '已达最高套装' },
  },
});

const CALM = 46;
const GAIN = 50;

/** What all active inscriptions give together, now and at the next tier. */
export class EpigraphSuitPanel extends withSkin(PopUpBase, EpigraphSuitSkin) {
  override refr(): void {
    const level = gd.mingwen.getAllMingwenLevel();
    const tiers = rowsOf(cm.mingwensuit);
    const end = tiers.findIndex(tier => tier.level > level);
    const reached = (end < 0 ? tiers.length : end) - 1;
    const [now, next] = [tiers[reached], tiers[reached + 1]];
    const gains = (tier: MingwensuitRow | undefined, color: number) =>
      tier ? gainLines(tier.attribute, tier.percentage, ink.plain, getCol(color)) : '';
    this.txt_level.html = plain('当前套装等级：') + Html.str(level, ink.good);
    this.txt_min.visible = !now;
    this.txt_max.visible = !next;
    this.txt_name1.text = now?.name;
    this.txt_name2.text = next?.name;
    this.cur_attr.html = gains(now, CALM);
    this.next_attr.html = gains(next, GAIN);
    this.txt_skill1.html = now?.txt;
    this.txt_skill2.html = next?.txt;
  }
}
