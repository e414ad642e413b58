import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { fitHeight } from '../../ui/fitHeight';
import { helpKey, offerHelp } from '../../ui/help';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { Logic } from '../../util/Logic';
import { challengeWindow } from '../doors';
import { mapDoubleBox, showBoxes } from '../parts/switches';

interface MultipleRow {
  id: number;
  multiple: number;
  /** What a challenge costs: "id#count". */
  item?: Cell;
  condition?: Cell;
  /** The goal that opens the row. */
  goalsid?: number;
  duplicatetype?: number;
  mapplaygroup?: number;
}
declare module '../../config/cm' {
  interface Cm {
    /** By how much rewards are multiplied, by the type of the instance. Players choose a row before they enter: a single one will do, none won't. */
    dupmultiple: Table<Table<MultipleRow>>;
  }
}

/** What the panel is opened with: an instance, or a monster of the dark gate and the way to it. */
export interface Challenge {
  dupCfg?: DuplicateRow;
  mapPlayData?: { mapPlayId: number; ismax: boolean; deliver: number };
}

const RULES = 7751;
/** Before a player fights a boss of the dark gate though a higher floor is open to him, where they pay more. */
export const askBelow = question(1209);
const DOUBLE = { privilege: 1066, fromDay: 75 } as const;

const groupOf = ({ mapPlayData }: Challenge): number => cm.mapPlay[mapPlayData?.mapPlayId ?? 0]?.groupId ?? 0;
/** The multiples that a challenge offers. */
export const multiplesOf = (challenge: Challenge): MultipleRow[] =>
  challenge.dupCfg
    ? rowsOf(cm.dupmultiple[challenge.dupCfg.duplicateType])
    : rowsOf(cm.dupmultiple).flatMap(rows =>
        rowsOf(rows).filter(({ mapplaygroup }) => mapplaygroup && mapplaygroup === groupOf(challenge)),
      );

const isUnlocked = ({ condition }: MultipleRow): boolean => Logic.checkCondition(condition);
const isPaid = ({ item }: MultipleRow): boolean => splitCosts(item).every(([id, count]) => gd.bag.getCount(id, true) >= count);
export const canChoose = (row: MultipleRow): boolean => !row.item || (isPaid(row) && isUnlocked(row));

/** What still opens a row. */
function needOf(row: MultipleRow): string {
  const goal = cm.goals[row.goalsid ?? 0];
  if (!goal) return Logic.getConditionShow(String(row.condition ?? ''));
  const records = Object.values(gd.boss.bossGoalDic).flat();
  const now = records.find(({ goalId, curCount }) => goalId === goal.id && curCount.toNumber() > 0)?.curCount.toNumber() ?? 0;
  const missing = goal.count - now;
  return row.duplicatetype ? `再累计通关${missing}次` : `再击杀${missing}次黑暗BOSS`;
}

/** One multiple, with its cost or with what it still needs. */
class MultipleChallengeItemRender extends withSkin(
  ItemRenderer<MultipleRow>,
  skin('MultipleChallengeItemSkin', {
    frame: 'row',
    w: 400,
    h: 56,
    parts: {
      img_select: { source: 'ui:check.off', at: [14, 16], w: 24, h: 24 },
      txt_title: { style: 'strong', at: [50, 18], w: 150 },
      cost_item: { kind: 'cost', at: [206, 14] },
      txt_need: { size: 14, color: '#FF7A66', at: [206, 19], w: 182 },
    },
  }),
) {
  protected override dataChanged(): void {
    const row = this.data;
    const hasCost = !!row.item && isUnlocked(row);
    this.txt_title.text = `${row.multiple}倍奖励挑战`;
    this.cost_item.visible = hasCost;
    if (hasCost) this.cost_item.data = new UseConsumptionOb(String(row.item));
    this.txt_need.text = hasCost || (!row.item && isUnlocked(row)) ? '' : needOf(row);
  }
  protected override selectedChanged(): void {
    super.selectedChanged();
    this.img_select.source = this.selected ? 'ui:check.on' : 'ui:check.off';
  }
}

const HIGHEST = 420;
const MultipleChallengeSkin = skin('MultipleChallengeSkin', {
  frame: 'dialog',
  title: '多倍挑战',
  w: 440,
  h: HIGHEST,
  parts: {
    scro_list: { left: 20, right: 20, top: 66, bottom: 82 },
    list_rows: { in: 'scro_list', cell: MultipleChallengeItemRender, layout: vertical({ gap: 6 }), empty: '此处没有多倍奖励' },
    check_double: { text: '双倍奖励', left: 24, bottom: 26 },
    btn_desc: { ...helpKey, left: 146, bottom: 22 },
    btn_go: { text: '前往挑战', look: 'main', right: 24, bottom: 22, w: 156, h: 44 },
  },
});

/** Lets the player choose how many times a challenge pays. Once the zone has taken the choice, he goes there. */
export class MultipleChallengePanel extends withSkin(PopUpBase, MultipleChallengeSkin) {
  private chosen = 0;

  private get challenge(): Challenge {
    return challengeWindow.toldTo(this)[0] ?? {};
  }

  protected override myCreated(): void {
    this.listen(this.list_rows, 'change', row => this.choose(row));
    this.addAutoEventListener(() => this.go(), this.btn_go);
    offerHelp(this, this.btn_desc, RULES);
    mapDoubleBox(this, this.check_double, () => groupOf(this.challenge), DOUBLE.privilege);

    this.hear(gd.arpgInst, { accepted: this.enter });
  }
  override refr(): void {
    const rows = multiplesOf(this.challenge);
    this.chosen = Math.max(0, rows.findLastIndex(canChoose));
    this.list_rows.data = rows;
    this.list_rows.selectedIndex = this.chosen;
    this.check_double.visible = this.btn_desc.visible = !!this.challenge.mapPlayData && gd.serv.openDay >= DOUBLE.fromDay;
    fitHeight(this, this.list_rows, 148, HIGHEST);
    this.scro_list.glideTo({ v: (this.chosen - 1) * 62 }, 400);
    showBoxes(this.check_double);
  }

  private choose(row: MultipleRow): void {
    if (canChoose(row)) {
      this.chosen = this.list_rows.selectedIndex;
      return;
    }
    this.list_rows.selectedIndex = this.chosen;
    ncm.err(isUnlocked(row) ? '道具不足' : needOf(row));
  }

  private go(): void {
    const row = this.list_rows.selectedItem;
    const { dupCfg, mapPlayData } = this.challenge;
    if (!row) return;
    const ask = (): void => DuplicateModel.ins().send83(row.id, dupCfg?.id ?? 0);
    if (dupCfg || mapPlayData?.ismax) ask();
    else askBelow(ask);
  }
  private enter(): void {
    const { dupCfg, mapPlayData } = this.challenge;
    if (dupCfg) DuplicateModel.ins().send2(dupCfg.id);
    else if (mapPlayData) Logic.deliverToFindNpc(mapPlayData.deliver, true);
  }
}
