import { rowsOf } from '../../config/cm';
import type { BossTiaoZhanRow } from '../../config/rows';
import { named, numbers, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { BossGuide } from '../../core/BossGuide';
import { bossHub, hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { MINUTE_MS } from '../../core/time';
import { RadioGroup } from '../../engine/Button';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { PAGE, TABS } from '../parts/board';
import { bossRow, ROW } from '../parts/bossRow';
import { type Group, names, openGroups, whenOpen } from '../parts/groups';
import { Nobody } from '../parts/Nobody';
import { askedBox, showBoxes } from '../parts/switches';
import { tabCell } from '../parts/tabCell';
import { firstOf, reviveTime } from '../parts/words';
import './BossWays';
import { fromPinned, lastReachable } from './order';
import { challengesOf, isPinned, mapsOf, recommendedMap, type Way } from './rules';

/** The kind of challenges that a page lists, its groups, and the group it opens with. */
export interface Family {
  readonly kind: number;
  readonly groups: () => Group[];
  readonly first: number;
}
/** The groups on the page of the supreme bosses (`type2` of `bossTiaoZhan`), and when each can be chosen. */
const groups = setting(37102, whenOpen);
/** What these groups are called, in the order of 37102. */
const groupNames = setting(37101, names);
const SUPREME: Family = { kind: 7, groups: () => openGroups(groups(), groupNames()), first: 1 };
/** The group with two parts of its own. */
const DIVIDED = 5;
/** When the two parts of group 5 of the supreme bosses can be looked at. Without it only the first can. */
const partConditions = setting(19901, named('condition#condition', numbers()));
const PIN = 1;

/** The button of a group. */
const BossRadioButton = tabCell<Group>('BossRadioButtonSkin', { look: 'topTabWide', w: 110, h: 38 }, ({ name }) => ({
  label: name,
}));

/** The level of a kind of boss, and how many of it live. */
function livingOf({ type, showid }: BossTiaoZhanRow): string {
  const level = `${cm.getMonsterConfig(firstOf(showid))?.showLevel ?? 0}级`;
  const counts = gd.xuanShang.allCsNumData[type];
  if (!counts) return level;
  return `${level}  ${met(`${counts.liveCount}/${counts.totalCount}`, counts.liveCount > 0)}`;
}

/** The last listed boss on the map that fits the player. */
function recommended(): BossTiaoZhanRow | undefined {
  const map = recommendedMap();
  const listed = challengesOf(SUPREME.kind).filter(({ type2 }) => type2 === SUPREME.first);
  return map === undefined ? undefined : fromPinned(listed).findLast(row => mapsOf(row).includes(map));
}

const BossChuangshiRender = bossRow<BossTiaoZhanRow>('BossChuangshiMonRenderSkin', boss => {
  return {
    name: nameOf(firstOf(boss.showid)),
    monsterId: firstOf(boss.showid),
    state: livingOf(boss),
    tag: isPinned(boss) ? '顶' : boss === recommended() ? '推荐' : '',
  };
});

const MIDDLE = { x: 212, w: 250 } as const;
const RIGHT = { x: 474, w: 350 } as const;
const H = PAGE.h - TABS;

const BossZhizunPopSkin = skin('BossZhizunPopSkin', {
  ...PAGE,
  parts: {
    list_btns: { cell: BossRadioButton, layout: horizontal({ gap: 6 }) },
    grp_BtnBoss: { kind: 'group', at: [0, TABS], w: 200, h: 38 },
    btn_Boss1: { kind: 'radio', look: 'topTab', in: 'grp_BtnBoss', text: '上阶', value: 1, w: 97 },
    btn_Boss2: { kind: 'radio', look: 'topTab', in: 'grp_BtnBoss', text: '下阶', value: 2, at: [103, 0], w: 97 },
    scroll: { kind: 'scroller', at: [0, TABS], w: 208, h: H },
    level_list: { kind: 'list', in: 'scroll', cell: BossChuangshiRender, layout: vertical({ gap: 6 }) },
    model_grp: { kind: 'boss', at: [MIDDLE.x, TABS], w: MIDDLE.w, h: H },
    txt_time: { size: 14, align: 'center', at: [MIDDLE.x, PAGE.h - 28], w: MIDDLE.w, stroke: 1.5 },
    img_side: { source: 'ui:inset', at: [RIGHT.x, TABS], w: RIGHT.w, h: 104 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [RIGHT.x + 14, TABS + 10] },
    cbox: { kind: 'check', text: '置顶', at: [RIGHT.x + 272, TABS + 8] },
    reward_list: {
      kind: 'list',
      at: [RIGHT.x + 14, TABS + 42],
      w: RIGHT.w - 28,
      h: 52,
      scroll: 'sideways',
      cell: BagEquipRender50_2,
      layout: horizontal({ gap: 10 }),
    },
    ways: { kind: 'ways', at: [RIGHT.x, TABS + 112], w: RIGHT.w, h: H - 112 },
  },
});

/** The greatest bosses by group: how many live, what they give, and the ways to them. */
export class BossZhizunPop extends withSkin(UIBase, BossZhizunPopSkin) {
  protected readonly family: Family = SUPREME;
  private group = 0;
  private half = 1;
  /** The place of the chosen boss in its group: it stays chosen when the order or the group changes. */
  protected place: number | undefined;
  private readonly halves = new RadioGroup();
  private readonly nobody = new Nobody(this, () => [this.list_btns, this.grp_BtnBoss]);
  /** The boss about whom the zone was asked. */
  private asked: BossTiaoZhanRow | undefined;

  protected override myCreated(): void {
    this.list_btns.selectable = false;
    this.list_btns.data = this.family.groups();
    for (const button of [this.btn_Boss1, this.btn_Boss2]) button.group = this.halves;
    this.listen(this.list_btns, 'itemTap', ({ item }) => this.changeGroup(item.type));
    this.listen(this.halves, 'change', button => this.changeHalf(Number(button.value)));
    this.listen(this.level_list, 'change', row => this.choose(row));
    this.listen(this.ways, 'itemTap', ({ item }) => this.travel(item as Way));
    const showPin = askedBox(
      this,
      this.cbox,
      on => this.boss && this.pin(this.boss.type, on),
      () => this.boss && isPinned(this.boss),
    );
    this.hear(gd.xuanShang, { pins: showPin });
    this.hear(gd.xuanShang, { numbers: this.showWays, counts: () => this.level_list.redraw(), pins: () => this.showList() });
  }

  override refr(): void {
    const [group, challenge] = this.opening();
    this.place = this.asked = undefined;
    XuanshangModel.ins().send6();
    this.showGroup(group || this.family.first);
    this.showList(challenge);
    if (gd.player.bossGuideType) this.guide();
  }

  /** The group and the boss to open with: those that were asked for, that the player is guided to, or that his bounty names. */
  protected opening(): [group: number, challenge: number] {
    const [, , group, wanted] = hubPage.toldTo(this);
    const ofFirst = challengesOf(this.family.kind).filter(({ type2 }) => type2 === this.family.first);
    const map = gd.player.bossGuideType === BossGuide.recommended ? recommendedMap() : undefined;
    const fitting = map === undefined ? undefined : ofFirst.findLast(row => mapsOf(row).includes(map));
    if (fitting) return [this.family.first, fitting.type];
    const { curGoalId } = gd.xuanShang;
    if (group || !curGoalId || ofFirst.some(isPinned)) return [group ?? 0, wanted ?? 0];
    const stage = rowsOf(cm.xsGoals).find(({ goal }) => splitNum(goal).includes(curGoalId));
    const named = splitNum(stage?.bosstiaozhan)[splitNum(stage?.goal).indexOf(curGoalId)] ?? 0;
    return [cm.bossTiaoZhan[named]?.type2 ?? 0, named];
  }

  private get boss(): BossTiaoZhanRow | undefined {
    return this.level_list.selectedItem;
  }
  /** The zone tells how many live on the maps of the chosen boss. */
  private ask(): void {
    const { boss } = this;
    if (boss && boss !== this.asked) XuanshangModel.ins().send3(boss.type);
    this.asked = boss;
  }

  private changeGroup(group: number): void {
    if (group === this.group) return;
    if (group === DIVIDED) this.place = undefined;
    this.showGroup(group);
    this.showList();
  }
  private showGroup(group: number): void {
    this.group = group;
    this.half = 1;
    this.halves.selectedValue = 1;
    const isDivided = group === DIVIDED;
    this.grp_BtnBoss.visible = isDivided;
    this.scroll.y = isDivided ? 2 * TABS : TABS;
    this.scroll.height = PAGE.h - this.scroll.y;
    this.list_btns.selectedIndex = (this.list_btns.data.items as Group[]).findIndex(({ type }) => type === group);
    this.ways.pointAt(0);
    this.ways.scrollTo(0);
  }
  private changeHalf(half: number): void {
    const condition = partConditions()[half - 1];
    if (condition === undefined) return;
    if (Logic.checkCondition(condition)) {
      this.half = half;
      this.place = undefined;
      return this.showList();
    }
    this.halves.selectedValue = 1;
    ncm.err(Logic.getConditionShow(condition));
  }

  protected order(rows: readonly BossTiaoZhanRow[]): BossTiaoZhanRow[] {
    return fromPinned(rows);
  }
  /** The boss that is shown when nobody asked for another one. */
  protected first(rows: readonly BossTiaoZhanRow[]): number {
    return rows[0] && isPinned(rows[0]) ? 0 : lastReachable(rows);
  }

  protected showList(wanted = 0): void {
    const isListed = ({ type2, group }: BossTiaoZhanRow): boolean => type2 === this.group && (type2 !== DIVIDED || group === this.half);
    const bosses = this.order(challengesOf(this.family.kind).filter(isListed));
    const known = bosses.findIndex(({ type, sort }) => (wanted ? type === wanted : this.place !== undefined && sort === this.place));
    const at = known >= 0 ? known : wanted || this.group === DIVIDED ? 0 : this.first(bosses);
    this.level_list.data = bosses;
    this.level_list.selectedIndex = at;
    this.place = bosses[at]?.sort;
    CommonUtils.showInViewport(this.scroll, ROW.h + 6, at);
    this.showBoss();
    this.showWays();
    this.ask();
  }
  private choose(row: BossTiaoZhanRow): void {
    this.place = row.sort;
    this.ways.pointAt(0);
    this.showBoss();
    this.showWays();
    this.ask();
  }

  private showBoss(): void {
    const { boss } = this;
    this.nobody.stand(!boss);
    this.cbox.visible = !!boss;
    if (!boss) return;
    const monsterId = firstOf(boss.showid);
    this.model_grp.show(monsterId);
    this.txt_time.html = plain(`复活时间：${Math.ceil(reviveTime(monsterId) / MINUTE_MS)}分钟`);
    this.reward_list.data = this.rewardsOf(boss);
    showBoxes(this.cbox);
  }
  protected rewardsOf({ showReward }: BossTiaoZhanRow): object[] {
    return BoxUtil.getItemOrBox(showReward);
  }
  private showWays(): void {
    if (this.boss) this.ways.show(this.boss);
  }

  /** One boss at a time stands at the top: the last one leaves it first, since the list would go to that one while there are two. */
  protected pin(challenge: number, on: boolean): void {
    if (on) gd.xuanShang.changeshoulingtop(challenge);
    XuanshangModel.ins().send8(PIN, challenge, on);
  }

  /** Shows a player who was sent here where to tap. */
  protected guide(): void {
    if (gd.player.bossGuideType === BossGuide.column) {
      const column = this.ways.open.indexOf(true, 1);
      if (column > 0) this.ways.pointAt(column + 1);
    } else this.ways.scrollTo(recommendedMap() ?? 0);
    gd.player.bossGuideType = BossGuide.none;
  }

  /** In the narrower columns the player is led on to the boss itself. */
  private travel({ deliver, challenge }: Way): void {
    const sets = Logic.deliverToFindNpc(deliver);
    const isNarrow = splitText(challenge.deliver, '|').findIndex(column => splitNum(column).includes(deliver)) > 0;
    if (sets && isNarrow) this.leadTo(firstOf(challenge.showid));
    bossHub.close();
  }
  protected leadTo(monsterId: number): void {
    gd.way.leadOn(monsterId, true);
  }
}
