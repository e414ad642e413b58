import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { FIGHTS } from '../../core/autoFight';
import { sponsors } from '../../core/doors';
import { arpgControl, cm, gd, ncm } from '../../core/live';
import type { Part, PartsOf } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { BagModel } from '../../net/modules/BagModel';
import { MapModel } from '../../net/modules/MapModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { cellRecord } from '../../ui/item/CellRecord';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { from, onEach, type WindowPart } from '../WindowPart';

declare module '../../config/rows' {
  interface MonsterRow {
    /** How often a day the boss can be called to its tomb. */
    summonCostLimit?: number;
  }
}

export const summonParts = {
  grp_summon: { w: 236, h: 76, horizontalCenter: 0, bottom: 190, visible: false },
  summonGround: { kind: 'image', source: 'ui:glass', w: 236, h: 76, in: 'grp_summon' },
  summon_item: { kind: 'item', at: [8, 8], in: 'grp_summon' },
  summon_num: { kind: 'label', size: 14, color: '#F4EAD3', at: [76, 12], in: 'grp_summon' },
  autoCall: { kind: 'check', text: '自动', at: [76, 40], in: 'grp_summon' },
  btn_summon: { text: '召唤', look: 'main', h: 44, w: 90, at: [138, 16], in: 'grp_summon' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof summonParts>;

/** Attribute of the privilege, the role setting that uses it, and the condition that offers it. */
const PRIVILEGE = 2109;
const AUTO_SUMMON = 2514;
const OFFERS_AUTO = 480002;
/** Items whose use is the summoning. */
const SUMMONS = 78;

/** Near the tomb of a boss: calls the boss back. */
export class SummonGroup implements WindowPart {
  readonly hears = [
    from(gd.bag, { items: () => this.bar.grp_summon.visible && this.checkShowSummon() }),
    from(gd.player, {
      summoned: () => this.checkTomb(),
      ...onEach(['tombNear', 'tombLeft'], () => this.checkShowSummon()),
    }),
  ];

  constructor(private readonly bar: Bar) {
    bar.addAutoEventListener(() => this.summon(), bar.btn_summon);
    bar.listen(bar.autoCall, 'change', () => this.chooseAuto());
  }

  /** The tomb beside the character, with its boss. */
  private get tomb(): { mid: number; lid: Long } | undefined {
    return gd.boss.showBossSummon ? gd.boss.bossSummonData : undefined;
  }

  private checkShowSummon(): void {
    const { bar, tomb } = this;
    const row = tomb && cm.getMonsterConfig(tomb.mid);
    if (!row || (gd.player.monsterSummonCount[tomb.mid] ?? 0) >= (row.summonCostLimit ?? 0)) return this.hide();
    const auto = gd.player.getSetState(AUTO_SUMMON);
    const byPrivilege = !!gd.player.attribute[PRIVILEGE] && !!auto;
    const goal = gd.xuanShang.monsterGoals?.[tomb.mid];
    if (byPrivilege && !gd.xuanShang.isGoalFinish(goal)) return MapModel.ins().send89(tomb.lid);
    if (!byPrivilege && gd.arpgInst.autoSummonBoss) {
      MapModel.ins().send89(tomb.lid);
      gd.arpgInst.autoSummonBoss = false;
      return;
    }
    const [itemId = 0] = splitNum(row.summonCost);
    bar.grp_summon.visible = true;
    bar.summon_item.data = cellRecord(itemId, 1);
    bar.summon_num.text = `${gd.bag.getCount(itemId)}/1`;
    bar.autoCall.visible = Logic.checkCondition(OFFERS_AUTO);
    bar.autoCall.selected = !!auto;
  }

  /** Who was calling bosses by itself fights on. */
  private hide(): void {
    this.bar.grp_summon.visible = false;
    if (!gd.arpgInst.autoSummonBoss) return;
    gd.arpgInst.setAutoFight(FIGHTS);
    gd.arpgInst.autoSummonBoss = false;
  }

  private checkTomb(): void {
    const tombs = arpgControl.curInstance?.tombDic as Record<string, unknown> | undefined;
    const near = gd.boss.showBossSummon;
    if (near && !tombs?.[near.toString()]) this.bar.grp_summon.visible = false;
  }

  /** Some bosses come by an item of the bag, the others by a request. */
  private summon(): void {
    const { tomb } = this;
    if (!tomb) return;
    const [itemId = 0] = splitNum(cm.getMonsterConfig(tomb.mid)?.summonCost);
    if (cm.item[itemId]?.[Item.useType] !== SUMMONS) return MapModel.ins().send89(tomb.lid);
    const held = Object.values(gd.bag.bagDic).find(item => item.itemId === itemId);
    if (held) BagModel.ins().send4(1, itemId, held.lid, 0);
  }

  private chooseAuto(): void {
    const { autoCall } = this.bar;
    if (gd.player.attribute[PRIVILEGE]) return RoleModel.ins().send23(AUTO_SUMMON, autoCall.selected, undefined, -1, -1);
    ncm.err('激活王者赞助解锁特权');
    sponsors.open();
    autoCall.selected = false;
  }
}
