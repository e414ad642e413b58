import { rowsOf } from '../../config/cm';
import type { DuplicateRow } from '../../config/rows';
import { question } from '../../core/Answer';
import { assistantTasks } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { HOUR } from '../../core/time';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { left, met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { assistantLink } from '../parts/assistant';
import { board, box, help, LOWER, line, mainButton } from '../parts/board';
import { bossRow, ROW } from '../parts/bossRow';
import { firstOf } from '../parts/words';

const PERSONAL = 43;
const SWEEP = 3023;
const DOUBLE_PRIVILEGE = 1017;
const DOUBLE_FROM_DAY = 3;
/** Before a player fights a personal boss that asks for much more power than he has. */
const askWeak = question(243);
const RULES = 1297;
const Ai = { window: 403, activity: 550205, row: 66001, button: 100042 } as const;

const isOpen = ({ condition }: DuplicateRow): boolean => Logic.checkCondition(condition);
const isSwept = ({ id }: DuplicateRow): boolean => !!gd.player.settingDic2[`${SWEEP}-${id}`]?.state;
const isStrongEnough = ({ recommand = 0 }: DuplicateRow): boolean => gd.player.tuiJianValue >= recommand;
/** The last instance that the player may enter. */
const highest = (rows: readonly DuplicateRow[]): DuplicateRow | undefined => rows.findLast(isOpen);
const listed = (): DuplicateRow[] =>
  rowsOf(cm.duplicate).filter(
    ({ duplicateType, showCondition, showText }) =>
      duplicateType === PERSONAL && Logic.checkCondition(showCondition) && !(js_gameVars.banshu && showText?.includes('充值')),
  );

/** The boss to show first: one that is swept, that the player came for, that he is strong enough for, or the first one he hasn't beaten. */
export function choose(rows: readonly DuplicateRow[], before: number, asked = gd.boss.selPersonBossDupId): number {
  const top = highest(rows);
  const swept = rows.findLastIndex(isSwept);
  if (swept >= 0) return swept;
  const wanted = rows.findIndex(({ id }) => id === (asked || (top && isStrongEnough(top) && top.id)));
  if (wanted >= 0) return wanted;
  const unbeaten = rows.findIndex(({ id }) => !gd.boss.fistKillArr[id]);
  if (unbeaten < 0) return before === 0 && top ? rows.length - 1 : before;
  const candidate = isOpen(rows[unbeaten]!) ? unbeaten : unbeaten - 1;
  return candidate > 0 ? candidate - 1 : before;
}

const BossAnDianRenderPersonSkin = bossRow<DuplicateRow>('BossAnDianRenderPersonSkin', row => {
  const relives = gd.boss.dupTimeData[row.id] ?? 0;
  return {
    name: row.tips ?? '',
    monsterId: firstOf(row.monsterId),
    state: isOpen(row) ? relives : met(row.showText ?? '', false),
    isLocked: !isOpen(row),
    tag: gd.boss.fistKillArr[row.id] ? '首杀' : '',
    hasDot: row === highest(listed()) && isStrongEnough(row),
  };
});

const { h } = LOWER;
const PersonalBossSkin = skin('PersonalBossSkin', {
  ...LOWER,
  parts: {
    ...board(h, BossAnDianRenderPersonSkin),
    img_desc: help,
    txt_num: line(0),
    txt_time: line(1),
    txt_cond: line(2),
    txt_cd: { kind: 'revival', ...line(3) },
    txt_ai: line(5),
    check_double: { text: '双倍奖励', ...box(h) },
    check_sweep: { text: '扫荡', ...box(h, 1) },
    btn_tz: { text: '前往挑战', ...mainButton(h) },
  },
});

/** Bosses that the player fights alone: each comes back some time after its fall, and the rewards are counted. */
export class PersonalBossPop extends withSkin(UIBase, PersonalBossSkin) {
  private rows: DuplicateRow[] = [];
  /** The boss that the player came for. */
  private asked = 0;
  /** The one that he has chosen here: it stays, whatever the zone tells meanwhile. */
  private picked = 0;

  protected override myCreated(): void {
    this.listen(this.list_boss, 'change', row => {
      this.picked = row.id;
      this.showBoss();
    });
    this.listen(this.check_sweep, 'change', on => this.switchSweep(Boolean(on)));
    this.listen(this.check_double, 'change', on => this.switchDouble(Boolean(on)));
    this.addAutoEventListener(() => this.challenge(), this.btn_tz);
    offerHelp(this, this.img_desc, RULES);
    this.listen(this.txt_ai, 'tap', () => assistantTasks.open());
    this.eachSecond(() => this.showRefill() || DuplicateModel.ins().send42());

    this.hear(gd.boss, { personal: this.showList, entries: this.showList });
    this.hear(gd.bag, { items: this.showBoss });
    this.hear(gd.player, {
      setting: this.showSweep,
      sweepAnswer: (data: unknown) => {
        if (data !== undefined) this.keepSweep(Number(data) > 0);
      },
    });
  }
  override refr(): void {
    this.asked = gd.boss.selPersonBossDupId || this.asked;
    gd.boss.selPersonBossDupId = this.picked = 0;
    DuplicateModel.ins().send42();
    this.check_double.visible = gd.serv.openDay >= DOUBLE_FROM_DAY;
    this.showList();
  }

  private showList(): void {
    this.check_double.selected = gd.boss.dupDoubleState === 1;
    this.rows = listed();
    const picked = this.rows.findIndex(({ id }) => id === this.picked);
    const at = picked >= 0 ? picked : choose(this.rows, Math.max(0, this.list_boss.selectedIndex), this.asked);
    this.list_boss.data = this.rows;
    this.list_boss.selectedIndex = at;
    CommonUtils.showInViewport(this.scro_list, ROW.h + 6, at);
    this.showBoss();
  }

  private get boss(): DuplicateRow | undefined {
    return this.list_boss.selectedItem;
  }
  private showBoss(): void {
    const { boss } = this;
    if (!boss) return;
    this.model_grp.show(firstOf(boss.monsterId));
    this.reward_list.data = BoxUtil.getBoxList(boss.showRewards);
    this.txt_cond.html = `进入条件：${met(boss.showText ?? '', isOpen(boss))}`;
    this.txt_num.html = left('剩余奖励次数：', gd.boss.dupCountData[boss.id] ?? 0, gd.boss.dupTolCountData[boss.id] ?? 0);
    this.txt_cd.until(gd.boss.dupTimeData[boss.id], { before: '怪物复活倒计时：', ready: '' });
    this.txt_ai.html = assistantLink(Ai);
    this.updateHint(this.btn_tz, boss === highest(this.rows) && isStrongEnough(boss));
    this.showSweep();
    this.showRefill();
  }

  /** How attempts are given back, or when the next one comes; false when it is due. */
  private showRefill(): boolean {
    const { boss } = this;
    if (!boss) return true;
    const { dupCountData, dupTolCountData, dupAddTime } = gd.boss;
    const isFull = (dupCountData[boss.id] ?? 0) >= (dupTolCountData[boss.id] ?? 0);
    const seconds = DateUtil.leftServerTime(dupAddTime[boss.id] ?? 0);
    if (isFull) this.txt_time.text = `每${(boss.enterCountAddTime ?? 0) / HOUR}小时恢复${boss.eachAddCount ?? 0}次`;
    else this.txt_time.text = seconds > 0 ? `${DateUtil.getLeftTimeStr6(seconds)}后恢复1次` : '';
    return isFull || seconds > 0;
  }

  private showSweep(): void {
    const { boss } = this;
    if (!boss) return;
    this.check_sweep.visible = Logic.checkCondition(boss.sweepCondition2);
    this.check_sweep.selected = isSwept(boss);
    this.btn_tz.label = this.sweeps ? '扫荡' : '前往挑战';
  }
  private get sweeps(): boolean {
    return this.check_sweep.visible && this.check_sweep.selected;
  }
  /** Whether a boss may be swept is the zone's to say. */
  private switchSweep(on: boolean): void {
    if (!on) return this.keepSweep(false);
    this.check_sweep.selected = false;
    if (this.boss) DuplicateModel.ins().send85(this.boss.id);
  }
  private keepSweep(on: boolean): void {
    this.check_sweep.selected = on;
    if (this.boss) RoleModel.ins().send23(SWEEP, on, null, this.boss.id, -1);
  }
  private switchDouble(on: boolean): void {
    if ((gd.player.attribute[DOUBLE_PRIVILEGE] ?? 0) > 0) return DuplicateModel.ins().send81(Number(on));
    ncm.err('请先激活特权');
    this.check_double.selected = false;
  }

  private challenge(): void {
    const { boss } = this;
    if (!boss) return;
    const enter = (): void => DuplicateModel.ins().send2(boss.id);
    if (this.sweeps) DuplicateModel.ins().send73(boss.id);
    else if (DateUtil.leftServerTime(gd.boss.dupTimeData[boss.id] ?? 0) > 0) ncm.err('怪物未复活');
    else if (0.8 * (boss.recommand ?? 0) > gd.player.tuiJianValue) askWeak(enter);
    else enter();
  }
}
