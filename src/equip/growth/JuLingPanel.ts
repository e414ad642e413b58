import type { Cell, Table } from '../../config/cm';
import { cm, gd, sounds } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { JulingModel } from '../../net/modules/JulingModel';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { pictureCell } from '../../ui/pictureCell';
import { CommonUtils } from '../../util/CommonUtils';
import { bonusLines } from '../../util/gains';

/** A level of spirit gathering. */
export interface HunzhuRow {
  /** The stage, and the level over all stages: ten levels make a stage. */
  group: number;
  lv: number;
  attribute?: Cell;
  attribute1?: Cell;
  percentage?: Cell;
  cost?: Cell;
  showeffect?: number;
}

declare module '../../config/cm' {
  interface Cm {
    hunzhu: Table<HunzhuRow>;
  }
}

const PIPS = 10;
const SUCCESS_SOUND = 2001;

const JuLingSkin = skin('JuLingSkin', {
  w: 604,
  h: 484,
  parts: { ...growthParts, list_pips: { at: [52, 356], cell: pictureCell(20), layout: horizontal({ gap: 5 }), touch: false } },
});

function levelText(row: HunzhuRow | undefined, now: boolean): string {
  if (!row?.attribute) return '';
  const lists = [row.attribute, row.attribute1].map(list => CommonUtils.getUIShowAttr(list, now));
  return [...lists, ...bonusLines(row.percentage)].filter(Boolean).join('\n');
}

/** Spirit gathering: one track, ten levels a stage. */
export class JuLingPanel extends withSkin(GrowthPage, JuLingSkin) {
  protected override readonly picture = 'ui:subject:soul:7FDCC0';

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.juling, { level: this.showRise });
    this.hear(gd.angler, { hints: this.showLevel });
    this.addAutoEventListener(() => JulingModel.ins().send3(), this.btn_up);
  }
  override refr(): void {
    this.showLevel();
    JulingModel.ins().send1();
  }
  private showRise(result: unknown): void {
    this.showLevel();
    if (result !== 1) return;
    this.celebrate('qhSuccessEff', 'succEff3');
    sounds.playSound(SUCCESS_SOUND, 1);
  }

  private showLevel(): void {
    const { cfgId } = gd.juling;
    if (cfgId === undefined) return;
    const [now, next] = [cm.hunzhu[cfgId], cm.hunzhu[cfgId + 1]];
    const reached = now ? now.lv - PIPS * now.group : 0;
    this.list_pips.data = Array.from({ length: PIPS }, (_, pip) => (pip < reached ? 'ui:lamp.on' : 'ui:lamp.off'));
    this.tell({
      title: '聚灵',
      rank: `${now?.group ?? 0}阶`,
      now: levelText(now, true),
      next: levelText(next, false),
      hasNext: !!next,
      cost: next?.cost,
      effect: now?.showeffect,
      canRise: gd.angler.julingUp === 1,
    });
  }
}
