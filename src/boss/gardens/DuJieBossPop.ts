import { asuraHub, rules, swordHub } from '../../core/doors';
import { gd, uim } from '../../core/live';
import type { CellClass } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import type { BossFigure } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { tribulationBossDetail, tribulationBosses } from '../doors';
import type { XingdouRow } from '../hints/floors';
import { BossDetail } from '../parts/BossDetail';
import { Nobody } from '../parts/Nobody';
import { doubleBox, reminderBox, showBoxes } from '../parts/switches';
import { DuJieFloorItem } from './cells';
import { attemptsText, backAt, buyAttempt, type Floor, floorsOf, lastOpen, monsterOf } from './rules';

/** The windows with three bosses a floor. */
const HOSTS = [tribulationBosses, asuraHub, swordHub];

/** What a boss is opened with: its place on the floor. The second one is the great one. */
export interface ShownBoss {
  type: number;
  cfg: XingdouRow;
}
const GREAT = 2;

const X = 160;
const figure = (at: readonly [number, number], w: number, h: number) => ({ kind: 'boss', at, w, h }) as const;
const state = (x: number, y: number, w: number) => ({ kind: 'revival', size: 14, stroke: 1.5, align: 'center', at: [x, y], w }) as const;

export const towerParts = {
  scro_floors: { at: [0, 0], w: 152, h: 484 },
  list_Btn: { kind: 'list', in: 'scro_floors', cell: DuJieFloorItem as CellClass, layout: vertical({ gap: 6 }) },
  boss1: figure([X, 40], 132, 228),
  boss2: figure([X + 140, 0], 164, 268),
  boss3: figure([X + 312, 40], 132, 228),
  img_great: { source: 'xl_boss_flag', at: [X + 246, -8], w: 58, h: 17, touch: false },
  state1: state(X, 242, 132),
  state2: state(X + 140, 242, 164),
  state3: state(X + 312, 242, 132),
  btn_help: { ...helpKey, at: [564, 0] },
  img_rewards: { source: 'ui:inset', at: [X, 278], w: 444, h: 100 },
  cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [X + 14, 288] },
  scro_reward: { at: [X + 14, 316], w: 416, h: 52, sideways: true },
  list_reward: { in: 'scro_reward', cell: BagEquipRender50_2, layout: horizontal({ gap: 10 }) },
  img_attempts: { source: 'ui:inset', at: [X, 386], w: 444, h: 44 },
  lab_leftTimes: { size: 14, at: [X + 14, 400] },
  btn_add: { look: 'plus', at: [X + 164, 392], w: 32, h: 32 },
  btn_select: { kind: 'check', text: '复活提醒', at: [X + 324, 396] },
  lab_go: { kind: 'button', text: '立即进入', look: 'main', at: [448, 440], w: 156, h: 44 },
} as const satisfies Record<string, Part>;

/** The floors of the ascension: three bosses on each. A tap on one tells more of it. */
export class DuJieBossPanel extends withSkin(UIBase, skin('DuJieBossSkin', { w: 604, h: 484, parts: towerParts })) {
  /** The window that closes once the player sets out, the text with the rules, and how the zone calls these bosses. */
  protected readonly host: number = tribulationBosses.type;
  protected readonly rules: number = 9910;
  protected readonly family: number = 3;
  private chosen = 0;
  private readonly nobody = new Nobody(this);

  private get cells() {
    return [
      { figure: this.boss1, state: this.state1 },
      { figure: this.boss2, state: this.state2 },
      { figure: this.boss3, state: this.state3 },
    ];
  }
  protected override myCreated(): void {
    this.listen(this.list_Btn, 'change', floor => this.choose(floor));
    this.cells.forEach(({ figure: boss }, at) => {
      boss.touchChildren = true;
      this.listen(boss, 'tap', () => this.showDetail(at));
    });
    this.addAutoEventListener(() => this.addAttempts(), this.btn_add);
    this.addAutoEventListener(() => this.go(), this.lab_go);
    offerHelp(this, this.btn_help, () => this.rules);
    reminderBox(this, this.btn_select, () => this.first && monsterOf(this.first));

    this.hear(gd.boss, { garden: this.showBosses, gardenCounts: this.showBosses });
  }
  override refr(): void {
    const floors = this.floors();
    this.chosen = lastOpen(floors);
    this.nobody.stand(!floors.length);
    this.list_Btn.data = floors;
    this.list_Btn.selectedIndex = this.chosen;
    CommonUtils.showInViewport(this.scro_floors, (this.list_Btn.cells[0]?.height ?? 0) + 6, this.chosen);
    WorldGardenModel.ins().send10(this.family);
    this.showFloor();
  }

  protected floors(): Floor[] {
    return floorsOf(gd.boss.getDuJieBossArr());
  }
  private get bosses(): readonly XingdouRow[] {
    return this.list_Btn.selectedItem?.bossArr ?? [];
  }
  protected get first(): XingdouRow | undefined {
    return this.bosses[0];
  }
  private choose({ open }: Floor): void {
    if (!open) {
      this.list_Btn.selectedIndex = this.chosen;
      return;
    }
    this.chosen = this.list_Btn.selectedIndex;
    rules.close();
    this.showFloor();
  }
  private showFloor(): void {
    if (this.first) this.ask(this.first);
    this.showBosses();
  }
  protected ask({ map }: XingdouRow): void {
    WorldGardenModel.ins().send2(map);
  }
  private showBosses(): void {
    const { bosses, first } = this;
    this.cells.forEach(({ figure: boss, state: line }, at) => {
      const row = bosses[at];
      boss.visible = line.visible = !!row;
      if (!row) return;
      this.showFigure(boss, monsterOf(row), at);
      line.until(backAt(row));
    });
    this.img_great.visible = this.boss2.visible;
    for (const part of [this.lab_go, this.btn_select]) part.visible = !!first;
    this.btn_add.visible = !!first && this.canAdd;
    if (!first) return;
    this.list_reward.data = this.rewards(first);
    this.lab_leftTimes.html = attemptsText(first.groupId);
    showBoxes(this.btn_select);
  }
  protected showFigure(figure: BossFigure, monsterId: number, _at: number): void {
    figure.show(monsterId);
  }
  protected rewards({ showRewards }: XingdouRow): CellRecord[] {
    return BoxUtil.getBoxList(showRewards);
  }

  private showDetail(at: number): void {
    const cfg = this.bosses[at];
    if (cfg) tribulationBossDetail.open({ type: at + 1, cfg } satisfies ShownBoss);
  }
  /** Whether more attempts can be had, and the way to them. */
  protected get canAdd(): boolean {
    return !!this.first?.param1 && !!gd.boss.getXdCountBean(this.first.groupId);
  }
  protected addAttempts(): void {
    if (this.first) buyAttempt(this.first);
  }
  private go(): void {
    if (this.first && Logic.deliverToFindNpc(Number(this.first.deliver1), true)) uim.hide(this.host);
  }
}

/** By group: the day of the server from which its rewards can be doubled, and the privilege for it. */
const DOUBLED: Readonly<Record<number, readonly [fromDay: number, privilege: number]>> = {
  46: [134, 1081],
  47: [162, 1089],
  48: [190, 1095],
};
/** The group whose first two rewards are marked. */
const ASURA = 47;

/** A boss of the tribulation. */
export class DuJieBossDetail extends BossDetail {
  private get shown(): Partial<ShownBoss> {
    return tribulationBossDetail.toldTo(this)[0] ?? {};
  }
  private get group(): number {
    return this.shown.cfg?.groupId ?? 0;
  }
  protected override get monster(): number {
    return this.shown.cfg ? monsterOf(this.shown.cfg) : 0;
  }
  protected override get backAt(): number {
    return this.shown.cfg ? backAt(this.shown.cfg) : 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    doubleBox(
      this,
      this.img_challenge,
      () => this.group,
      () => gd.player.attribute[DOUBLED[this.group]?.[1] ?? 0],
    );
  }
  override refr(): void {
    super.refr();
    this.img_challenge.visible = gd.serv.openDay >= (DOUBLED[this.group]?.[0] ?? Number.POSITIVE_INFINITY);
    showBoxes(this.img_challenge);
  }
  protected override marked(cell: CellRecord, at: number): CellRecord {
    const isMarked = this.group === ASURA && at < 2;
    return isMarked ? { ...cell, xieIcon: this.shown.type === GREAT ? 'xl_boss_flag' : 'xl_boss_flag2' } : cell;
  }

  protected override go(): void {
    if (!this.shown.cfg || !Logic.deliverToFindNpc(Number(this.shown.cfg.deliver1), true)) return;
    for (const type of [this.uiType, ...HOSTS.map(door => door.type)]) uim.hide(type);
  }
}
