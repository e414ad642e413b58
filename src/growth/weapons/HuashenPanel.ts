import type { Cell } from '../../config/cm';
import type { HuashenRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { HuashenModel } from '../../net/modules/HuashenModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { type Tab, TabbedPop } from '../../ui/TabbedPop';
import { CommonUtils } from '../../util/CommonUtils';
import { bonusLines } from '../../util/gains';
import { getCol } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface HuashenRow {
    level?: number;
    attribute?: Cell;
    percentage?: Cell;
  }
}

const HuashenPanelSkin = skin('HuashenPanelSkin', {
  ...PAGE,
  parts: {
    ...growthParts,
    img_stage: { ...growthParts.img_stage, source: 'ui:stage.valley' },
    grp_figure: { ...STAGE, touch: false },
    check_aura: { at: [12, 16], text: '显示光环' },
  },
});

const SHARES = 71;
const SHOWN = 1;

const words = (row: HuashenRow | undefined, now: boolean): string =>
  [CommonUtils.getUIShowAttr(row?.attribute, now), ...bonusLines(row?.percentage, getCol(SHARES), getCol(SHARES))]
    .filter(Boolean)
    .join('\n');

/** The aura below the player: rises level by level, and can be hidden. */
export class HuashenPanel extends withSkin(GrowthPage, HuashenPanelSkin) {
  protected override readonly picture = '';
  private figure!: StandingFigure;

  protected override myCreated(): void {
    super.myCreated();
    this.figure = new StandingFigure(this.grp_figure, STAGE.w / 2, 334, 1.25);
    this.addAutoEventListener(() => this.next && HuashenModel.ins().send1(), this.btn_up);
    this.addAutoEventListener(() => HuashenModel.ins().send3(gd.huashen.huashenState === SHOWN ? 0 : SHOWN), this.check_aura);

    this.hear(gd.bag, { items: this.showLevel });
    this.hear(gd.huashen, { aura: this.refr });
  }

  private get next(): HuashenRow | undefined {
    return cm.huashen[gd.huashen.huashenId + 1];
  }
  override refr(): void {
    this.figure.showWorn({ below: cm.huashen[gd.huashen.huashenId || 1]?.title });
    this.showLevel();
  }
  private showLevel(): void {
    const { next } = this;
    const { huashenId, huashenState } = gd.huashen;
    const now = cm.huashen[huashenId];
    this.tell({
      title: '光环',
      rank: `${now?.level ?? 0}阶`,
      now: words(now, true),
      next: words(next, false),
      hasNext: !!next,
      highest: '已满阶',
      cost: next?.cost,
      canRise: covered(next?.cost, true),
    });
    this.btn_up.label = huashenId > 0 ? '升 级' : '激 活';
    this.check_aura.visible = huashenId > 0;
    this.check_aura.selected = huashenState === SHOWN;
  }
}

export class HuashenAllPop extends TabbedPop {
  protected override readonly tabs: Readonly<Record<number, Tab>> = { 0: { name: '光环', page: 'HuashenPanel' } };
}
