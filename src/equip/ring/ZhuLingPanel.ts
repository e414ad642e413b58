import type { Cell } from '../../config/cm';
import type { RinglvRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { EquipModel } from '../../net/modules/EquipModel';
import { GrowthPage } from '../../ui/GrowthPage';
import { covered } from '../../ui/hints/steps';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { getCol, ink } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface RinglvRow {
    /** What the page calls the level. */
    rank: number;
    attribute?: Cell;
    /** The effect that the ring shows. */
    model?: number;
    /** The ring, for the request. */
    type: number;
  }
}

const RING = 431;
const CALM = 46;
const GAIN = 50;

/** Infuses the one ring that takes it, rank by rank. */
export class ZhuLingPanel extends GrowthPage {
  protected override readonly picture = 'ui:subject:diamond-ring:FFE066';

  protected override myCreated(): void {
    super.myCreated();
    this.btn_up.label = '注灵';
    this.addAutoEventListener(this.infuse, this.btn_up);

    this.hear(gd.zhuling, { rings: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  private rowAt(step: 0 | 1): RinglvRow | undefined {
    return cm.ringlv[RING]?.[(gd.zhuling.ringLevelInfo[RING] ?? 0) + step];
  }

  /** The ring with the first need that isn't met. */
  override refr(): void {
    const [now, next] = [this.rowAt(0), this.rowAt(1)];
    const text = (row: RinglvRow | undefined, color: number) =>
      CommonUtils.attrText(row?.attribute, { nameColor: ink.plain, valueColor: getCol(color) });
    const closed = splitText(next?.condition, '&').find(condition => !Logic.checkCondition(condition));
    this.tell({
      title: '灵戒',
      rank: `${now?.rank ?? 0}阶`,
      now: text(now, CALM),
      next: text(next, GAIN),
      hasNext: !!next,
      highest: '已满阶',
      cost: next?.cost,
      note: closed && Logic.getConditionListShow(closed),
      effect: now?.model,
      canRise: !closed && covered(next?.cost, true),
    });
  }

  private infuse(): void {
    const next = this.rowAt(1);
    if (!next) return;
    if (Logic.checkCondition(next.condition)) EquipModel.ins().send44(next.type);
    else ncm.err(Logic.getConditionListShow(next.condition));
  }
}
