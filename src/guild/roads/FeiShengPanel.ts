import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { goalRoads } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { AscensionTask } from '../../growth/FeiShengData';
import { FeishengtaskModel } from '../../net/modules/FeishengtaskModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { BagEquipRender48 } from '../../ui/item/cells';
import { costLine } from '../../ui/item/UseConsumptionOb';
import { type RewardItem, RewardRow, rewardRowParts } from '../../ui/RewardRow';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { goalText } from '../../util/common/goalText';
import { bonusLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { ascension } from '../doors';

declare module '../../config/rows' {
  interface FeishengRow {
    /** Picture of its name. */
    title?: string;
    attribute?: Cell;
    percentage?: Cell;
    buffs?: Cell;
    /** When its tasks are offered. */
    condition?: Cell;
    /** Four goals, and what each brings, joined by "|". */
    goals?: Cell;
    reward?: Cell;
    /** Orbs that are lit, of three. */
    small?: number;
  }
}
const TASKS = 4;
const RECEIVED = 1;
const W = 392;

interface TaskEntry {
  id: number;
  reward: Cell;
}

const FeiShengItemSkin = skin('FeiShengItemSkin', {
  frame: 'row',
  w: W,
  h: 80,
  parts: {
    ...rewardRowParts,
    txt_limit: { at: [12, 0], w: 168, h: 80, size: 14, color: '#F4EAD3', valign: 'middle', wrap: true, pitch: 20 },
    scro_item: { ...rewardRowParts.scro_item, at: [184, 16], w: 104, h: 48 },
    list_item: { ...rewardRowParts.list_item, cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    btn_get: { ...rewardRowParts.btn_get, at: [296, 22], w: 86, h: 36 },
    img_ylq: { ...rewardRowParts.img_ylq, at: [300, 20], w: 80, h: 40 },
  },
});

/** A task of the ascension: what it asks for, what it brings, and the way there. */
class FeiShengTaskItem extends withSkin(RewardRow, FeiShengItemSkin) {
  protected override get item(): RewardItem | undefined {
    const task = this.data as TaskEntry | undefined;
    if (!task) return undefined;
    const record: AscensionTask | undefined = gd.feisheng.beans.find(({ goalId }) => goalId === task.id);
    const [now, total] = [record?.now.toNumber() ?? 0, record?.total.toNumber() ?? 0];
    const isDone = record !== undefined && now >= total;
    const shown = { text: goalText(task.id, now, total, isDone), rewards: BoxUtil.getItemOrBox(task.reward) };
    if (isDone && record.state === RECEIVED) return { ...shown, status: 2 };
    if (isDone) return { ...shown, status: 1, button: '领 取', tap: () => FeishengtaskModel.ins().send4(gd.feisheng.feishengId, task.id) };
    return { ...shown, status: 99, button: '前 往', tap: () => this.go() };
  }

  private go(): void {
    for (const door of [ascension, goalRoads]) door.close();
    Logic.checkLinkOpen2(cm.goals[(this.data as TaskEntry).id]?.link);
  }
}

const orb = (at: number) => ({ source: 'ui:orb:F4C566:100', in: 'group_stage', at: [34 + at * 50, 184], w: 32, h: 32 }) as const;

const FeiShengPanelSkin = skin('FeiShengPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    group_stage: { w: 200, h: 226 },
    img_stage: { in: 'group_stage', source: 'ui:stage', w: 200, h: 226 },
    group_figure: { in: 'group_stage', w: 200, h: 226, touch: false },
    group_effect: { in: 'group_stage', at: [100, 120] },
    img_title: { in: 'group_stage', at: [20, 12], w: 160, h: 34 },
    img_0: orb(0),
    img_1: orb(1),
    img_2: orb(2),
    img_attrs: { source: 'ui:inset', at: [0, 234], w: 200, h: 250 },
    img_attrTitle: { at: [14, 244], w: 172, h: 24 },
    txt_attrs: { kind: 'longText', at: [14, 274], w: 176, h: 202, pitch: 23 },
    list_tasks: { at: [212, 0], cell: FeiShengTaskItem, layout: vertical({ gap: 6 }) },
    img_closed: { source: 'ui:inset', at: [212, 0], w: W, h: 338 },
    txt_closed: { at: [232, 140], w: W - 40, align: 'center', style: 'dim', wrap: true },
    txt_top: { at: [212, 400], w: W, align: 'center', style: 'heading', text: '已达最高境界' },
    btn_up: { at: [464, 424], w: 140, h: 44, look: 'main', text: '飞 升' },
  },
});

/** What a stage gives: attributes, shares of them, and buffs. */
export function gainsOf({ attribute, percentage, buffs }: { attribute?: Cell; percentage?: Cell; buffs?: Cell } = {}): string {
  if (!attribute) return '';
  const words = splitNum(buffs).map(buff => cm.buff[buff]?.tipstxt ?? '');
  const parts = [CommonUtils.getAttr(attribute), bonusLines(percentage).join('\n'), words.join('\n')];
  return parts.filter(Boolean).join('\n\n');
}

/** The ascension: the stage that was reached, its tasks, and the step to the next one. */
export class FeiShengPanel extends withSkin(UIBase, FeiShengPanelSkin) {
  private effect!: ShownClip;

  protected override myCreated(): void {
    this.effect = new ShownClip(this.group_effect);
    this.effect.show('feisheng');
    new StandingFigure(this.group_figure, 100, 172, 0.6).showWorn();
    this.addAutoEventListener(() => FeishengtaskModel.ins().send1(), this.btn_up);

    this.hear(gd.feisheng, { stage: this.refr });
    this.hear(gd.angler, { hints: () => this.updateHint(this.btn_up, gd.angler.feishengHit) });
  }

  override refr(): void {
    const { feishengId } = gd.feisheng;
    const [stage, next] = [cm.feisheng[feishengId], cm.feisheng[feishengId + 1]];
    this.btn_up.visible = next !== undefined;
    this.txt_top.visible = !next;
    for (const [at, image] of [this.img_0, this.img_1, this.img_2].entries()) image.visible = (stage?.small ?? 0) > at;
    this.showTasks(stage?.condition, stage?.goals, stage?.reward);
    this.img_attrTitle.source = next ? 'fs_nextAttr' : 'fs_curAttr';
    this.txt_attrs.html = gainsOf(next ?? stage);
    this.addUseConsumption(next ? costLine(stage?.cost, { caption: '', priceOnly: true }) : null, 438, 365);
    this.img_title.caption = splitText(stage?.headshow)[0] ?? '';
    this.img_title.source = stage?.title ?? null;
    this.updateHint(this.btn_up, gd.angler.feishengHit);
  }

  private showTasks(condition: Cell, goals: Cell, reward: Cell): void {
    const isOpen = Logic.checkCondition(condition);
    const rewards = splitText(reward, '|');
    const ids = splitNum(goals, '|').slice(0, TASKS);
    this.list_tasks.data = isOpen ? ids.map((id, at): TaskEntry => ({ id, reward: rewards[at] })) : [];
    const why = isOpen ? '飞升到下一境界，便有新的修行任务' : Logic.getConditionListShow(condition) || '尚未开启';
    this.txt_closed.text = isOpen && ids.length ? '' : why;
    this.img_closed.visible = this.txt_closed.text !== '';
  }
}
