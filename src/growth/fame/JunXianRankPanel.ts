import { rowsOf } from '../../config/cm';
import type { JxRankRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ReputationModel } from '../../net/modules/ReputationModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { pictureCell } from '../../ui/pictureCell';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

const gains = gainsIn(16, 164, 572, 186);
const rank = { w: 130, h: 84 };

const JunXianRankPanelSkin = skin('JunXianRankPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    img_ground: { source: 'ui:stage', w: 604, h: 142, touch: false },
    img_rank: { at: [83, 14], ...rank },
    img_arrow: { at: [286, 42], source: 'ui:arrow.right', w: 32, h: 32 },
    img_nextRank: { at: [391, 14], ...rank },
    list_stars: { at: [154, 106], cell: pictureCell(26), layout: horizontal({ gap: 4 }), touch: false },
    img_now: { at: [0, 150], source: 'ui:inset', w: 604, h: 206 },
    txt_heading: gains.heading,
    txt_note: gains.note,
    txt_gains: gains.rows,
    txt_need: { at: [0, 376], w: 604, align: 'center', size: 15 },
    img_rule: { at: [0, 412], source: 'ui:rule', w: 604, h: 2 },
    btn_up: { at: [484, 432], look: 'main', w: 120 },
  },
});

const STARS = 10;
const MAGENTA = 0xff00ff;

function rankText(row: JxRankRow | undefined, now: boolean): string {
  if (!row?.attribute) return '';
  const limits = `每日获取声望上限：${row.dailyLimit ?? 0}\n每周获取声望上限：${row.weekLimit ?? 0}`;
  const gains = CommonUtils.getUIShowAttr(row.attribute, now).trimEnd();
  return [gains, Html.str(limits, MAGENTA), row.txt].filter(Boolean).join('\n');
}

/** The military ladder: ranks of ten stars, reached with items or with the reputation of a life. */
export class JunXianRankPanel extends withSkin(UIBase, JunXianRankPanelSkin) {
  protected override myCreated(): void {
    this.txt_gains.note = this.txt_note;
    this.addAutoEventListener(() => ReputationModel.ins().send5(), this.btn_up);

    this.hear(gd.reputationTask, { ranks: this.refr, tasks: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }

  override refr(): void {
    const now = cm.jx_rank[gd.reputationTask.junxianId];
    const nextRank = rowsOf(cm.jx_rank).find(row => row.rank === (now?.rank ?? 0) + 1 && row.level === 0);
    this.list_stars.data = Array.from({ length: STARS }, (_, star) => (star < (now?.level ?? 0) ? 'ui:star.on' : 'ui:star.off'));
    this.img_rank.source = now?.picture ?? null;
    this.img_nextRank.source = nextRank?.picture ?? null;
    this.img_arrow.visible = !!nextRank;
    this.txt_gains.tellStep(rankText(now, true), rankText(nextRank, false) || undefined, { highest: '已达最高军衔' });
    this.showNeed(cm.jx_rank[gd.reputationTask.junxianId + 1]);
  }

  /** What the next row asks for: items, or the reputation earned so far. */
  private showNeed(next: JxRankRow | undefined): void {
    const byReputation = !!next && !next.cost;
    const isMet = byReputation ? Logic.checkCondition(next.condition) : covered(next?.cost, true);
    const need = `累计获取声望达到${next?.swValue ?? 0}（${gd.reputationTask.prestige}/${next?.swValue ?? 0}）`;
    this.btn_up.visible = !!next;
    this.btn_up.label = byReputation ? '进阶' : '提 升';
    this.txt_need.html = byReputation ? Html.str(need, isMet ? ink.good : ink.bad) : '';
    this.addUseConsumption(costLine(next?.cost, { priceOnly: true }), 230, 368);
    this.updateHint(this.btn_up, !!next && isMet, this.btn_up.width - 8);
  }
}
