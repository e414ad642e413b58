import { type Cell, rowsOf, type Table } from '../config/cm';
import type { ReinRow } from '../config/rows';
import { cm, gd } from '../core/live';
import { skin, withSkin } from '../engine/skin';
import { RoleModel } from '../net/modules/RoleModel';
import { UIBase } from '../ui/UIBase';
import { CommonUtils } from '../util/CommonUtils';
import { splitCondition } from '../util/conditions/conditions';
import { getCol, ink } from '../util/logic/colours';

declare module '../config/rows' {
  interface ReinRow {
    /** What a rebirth adds, and a text about it. */
    attribute?: Cell;
    desc?: string;
  }
}
declare module '../config/cm' {
  interface Cm {
    /** Rebirths by level and star. */
    reinLv: Table<Table<ReinRow>>;
  }
}

const gains = { kind: 'longText', w: 280, h: 190, pitch: 24, size: 15 } as const;

const rolepop_zsSkin = skin('rolepop_zsSkin', {
  w: 628,
  h: 488,
  parts: {
    img_stage: { source: 'ui:stage', w: 300, h: 488, touch: false },
    txt_level: { at: [0, 168], w: 300, style: 'screenTitle', color: '#3B2006', stroke: 0, size: 54 },
    txt_caption: { at: [0, 240], w: 300, align: 'center', style: 'heading', color: '#2E1804', text: '转生' },
    txt_condition: { at: [16, 430], w: 268, align: 'center', wrap: true, stroke: 1.5, color: '#F4EAD3' },
    img_panel: { at: [312, 0], source: 'ui:inset', w: 316, h: 488 },
    txt_now: { at: [328, 20], style: 'heading', text: '当前加成' },
    txt_curProp: { at: [328, 52], ...gains },
    txt_wzs: { at: [328, 52], style: 'dim', text: '还没有转生' },
    txt_next: { at: [328, 258], style: 'heading', text: '下一转加成' },
    txt_nextProp: { at: [328, 290], ...gains },
    txt_full: { at: [328, 290], style: 'dim', text: '已到最高转' },
  },
});

/** The hint of this page is shown once only. */
const HINT = 4;

/** The rebirths of the character: what the present one adds, and what the next one asks and brings. */
export class RolePop_zs extends withSkin(UIBase, rolepop_zsSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { rebirth: this.updateRein, rebirthLevel: this.updateRein });
  }

  override refr(): void {
    gd.angler.onceRedDic[HINT] = true;
    this.updateRein();
    RoleModel.ins().send6();
  }

  private updateRein(): void {
    const level = cm.rein[gd.player.reinId]?.reinLevel ?? 0;
    const next = rowsOf(cm.rein).find(row => row.reinLevel === level + 1 && !row.pointLevel);
    const gain = (of: number, valueColor: number) => {
      const row = rowsOf(cm.reinLv[of])[0];
      return row ? `${CommonUtils.getAttr(row.attribute, true, ink.plain, getCol(valueColor))}\n${row.desc ?? ''}` : '';
    };
    this.txt_level.text = level;
    this.txt_condition.text = splitCondition(next?.condition)
      .flat()
      .flatMap(id => cm.conditions[id]?.txt || [])
      .join(' ');
    this.txt_curProp.html = level > 0 ? gain(level, 46) : '';
    this.txt_wzs.visible = level === 0;
    this.txt_nextProp.html = gain(level + 1, 50);
    this.txt_full.visible = !next;
  }
}
