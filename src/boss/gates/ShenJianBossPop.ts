import type { MapPlayRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { packs, rules, store } from '../../core/doors';
import { activityTimes, cm, gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { DAY } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { CrossModel } from '../../net/modules/CrossModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { left, met } from '../../ui/words';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { bladeBossDetail, challengeWindow } from '../doors';
import { PAGE } from '../parts/board';
import { bossRow, ROW } from '../parts/bossRow';
import { Nobody } from '../parts/Nobody';
import { type Floor, floorsOf, GATE_MAPS, goalsOf, highestOf, LORD } from './floors';

const RULES = 6068;
/** The tab of the store with the goods of the day. */
const DAILY_STORE = 22;

const ask = (): void => PlayModel.ins().send9(GATE_MAPS);
const attemptsOf = () => gd.boss.getBossListByType1(GATE_MAPS, gd.boss.Play_Arpg)[0];

const ShenJianBossBtnItem = bossRow<Floor>('ShenJianBossItemSkin', ({ cfg, unlock }) => {
  const monsters = splitNum(cfg.monsterId);
  const isWanted = (attemptsOf()?.ownerDropCount ?? 0) > 0 && monsters.some(id => gd.setting.allChuangShiRemind[id]?.state === 1);
  const backs = monsters.map(id => gd.boss.mapPlayBossTimeDic[id] ?? 0);
  return {
    name: cfg.name,
    monsterId: monsters[LORD] ?? 0,
    state: goalsOf(cfg).length ? met('目标未完成', false) : Math.min(...backs),
    isLocked: !unlock,
    hasDot: isWanted && Logic.checkCondition(cfg.condition),
  };
});

/** Something to do before the bosses of a floor show. */
class ShenJianGoalItem extends withSkin(
  ItemRenderer<{ group: number; goal: number }>,
  skin('ShenJianGoalItemskin', {
    frame: 'row',
    w: 560,
    h: 72,
    parts: {
      txt_desc: { size: 15, at: [22, 14], w: 420 },
      bar_goal: { at: [22, 44], w: 400, h: 12 },
      txt_count: { size: 14, at: [436, 40], w: 100 },
      img_done: { source: 'ui:seal', at: [458, 18], w: 80, h: 34, text: '已完成' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { group = 0, goal = 0 } = this.data ?? {};
    const row = cm.goals[goal];
    const record = gd.boss.bossGoalDic[group]?.find(({ goalId }) => goalId === goal);
    const now = record?.curCount.toNumber() ?? 0;
    const isDone = record?.isDone ?? false;
    this.txt_desc.html = row?.goInfo ?? '';
    this.bar_goal.value = isDone ? 1 : now / (row?.count || 1);
    this.txt_count.html = isDone ? '' : met(`(${now}/${row?.count ?? 0})`, false);
    this.img_done.visible = isDone;
  }
}

const X = 212;
const gate = (x: number, y: number) => ({ kind: 'boss', in: 'grp_boss', at: [x, y], w: 172, h: 224 }) as const;
const state = (x: number, y: number, w = 172) =>
  ({ kind: 'revival', in: 'grp_boss', size: 15, align: 'center', stroke: 1.5, at: [x, y], w }) as const;

const ShenJianBossSkin = skin('ShenJianBossSkin', {
  ...PAGE,
  parts: {
    scro_floors: { at: [0, 0], w: 208, h: PAGE.h },
    list_floors: { in: 'scro_floors', cell: ShenJianBossBtnItem, layout: vertical({ gap: 6 }) },
    grp_boss: { kind: 'group', at: [X, 0], w: 612, h: 456 },
    monster0: gate(0, 0),
    monster1: gate(0, 232),
    monster2: gate(440, 0),
    monster3: gate(440, 232),
    monster4: { kind: 'boss', in: 'grp_boss', at: [180, 0], w: 252, h: 456 },
    state0: state(0, 196),
    state1: state(0, 428),
    state2: state(440, 196),
    state3: state(440, 428),
    state4: state(180, 404, 252),
    bar_lord: { in: 'grp_boss', at: [206, 432], w: 200, h: 10 },
    grp_goals: { kind: 'group', at: [X + 26, 20], w: 560, h: 430 },
    txt_goals: { style: 'heading', in: 'grp_goals', text: '完成以下目标，开启本层首领' },
    list_goals: { in: 'grp_goals', at: [0, 34], cell: ShenJianGoalItem, layout: vertical({ gap: 6 }) },
    txt_count: { size: 15, at: [X, 476], w: 300 },
    btn_add: { look: 'plus', at: [X + 230, 468], w: 32, h: 32 },
    txt_hint: { style: 'dim', text: '点击首领查看详情', at: [X + 290, 478] },
    btn_desc: { ...helpKey, at: [X + 386, 6] },
    btn_activity: { text: '特惠', look: 'next', at: [670, 466], w: 104, h: 40 },
  },
});

/** The dark gate, floor by floor: four guards and a lord on each. A tap on one tells more and leads to it. */
export class ShenJianBossPop extends withSkin(UIBase, ShenJianBossSkin) {
  private rows: MapPlayRow[] = [];
  private chosen = 0;
  private readonly nobody = new Nobody(this);

  private get monsters() {
    return [this.monster0, this.monster1, this.monster2, this.monster3, this.monster4];
  }
  private get states() {
    return [this.state0, this.state1, this.state2, this.state3, this.state4];
  }
  private get floor(): MapPlayRow | undefined {
    return this.list_floors.selectedItem?.cfg;
  }
  private get offer() {
    return cm.activitys[this.floor?.activity ?? 0];
  }

  protected override myCreated(): void {
    this.alsoCloses(challengeWindow);
    this.list_goals.selectable = false;
    this.listen(this.list_floors, 'change', floor => this.choose(floor));
    this.monsters.forEach((monster, slot) => {
      monster.touchChildren = true;
      this.listen(monster, 'tap', () => this.showDetail(slot));
    });
    this.addAutoEventListener(() => store.open(null, DAILY_STORE), this.btn_add);
    this.addAutoEventListener(() => {
      if (this.offer) packs.toggle(this.offer);
      gd.player.sgjzGiftHint = false;
      this.showOffer();
    }, this.btn_activity);
    offerHelp(this, this.btn_desc, RULES);
    this.btn_add.visible = !js_gameVars.WXGS;
    this.eachSecond(() => this.showReturn());

    this.hear(gd.boss, {
      bosses: this.showFloors,
      attempts: this.showAttempts,
      turns: kind => kind === GATE_MAPS && this.soon(ask),
    });
    this.hear(gd.recharge, { purchases: this.showOffer });
  }
  override refr(): void {
    this.rows = gd.boss.getShenJianBoss();
    this.chosen = highestOf(this.rows);
    this.showFloors();
    CrossModel.ins().send4();
    ask();
  }

  private showFloors(): void {
    const floors = floorsOf(this.rows);
    this.nobody.stand(!floors.length);
    const at = Math.max(
      0,
      floors.findIndex(({ type }) => type === this.chosen),
    );
    this.chosen = floors[at]?.type ?? 0;
    this.list_floors.data = floors;
    this.list_floors.selectedIndex = at;
    CommonUtils.showInViewport(this.scro_floors, ROW.h + 6, at);
    this.showFloor();
  }
  /** A floor waits until the goals of the one below are done. */
  private choose({ type }: Floor): void {
    if (type > 0 && goalsOf(this.rows[type - 1]).length) {
      ncm.err('请先完成上一层任务');
      this.list_floors.selectedIndex = (this.list_floors.data.items as Floor[]).findIndex(floor => floor.type === this.chosen);
      return;
    }
    this.chosen = type;
    rules.close();
    this.showFloor();
  }

  private showFloor(): void {
    const goals = goalsOf(this.floor);
    this.grp_goals.visible = goals.length > 0;
    this.grp_boss.visible = !!this.floor && !goals.length;
    this.list_goals.data = goals;
    splitNum(this.floor?.monsterId).forEach((monster, slot) => {
      this.monsters[slot]?.show(monster);
      this.states[slot]?.until(gd.boss.mapPlayBossTimeDic[monster]);
    });
    this.showReturn();
    this.showAttempts();
    this.showOffer();
  }
  /** The lord returns once a day: the bar fills until then. */
  private showReturn(): void {
    const lord = splitNum(this.floor?.monsterId)[LORD] ?? 0;
    const seconds = DateUtil.leftServerTime(gd.boss.mapPlayBossTimeDic[lord] ?? 0);
    this.bar_lord.visible = seconds > 0;
    this.bar_lord.value = (DAY - seconds) / DAY;
  }
  private showAttempts(): void {
    const { ownerDropCount = 0, totalOwnerDropCount = 0 } = attemptsOf() ?? {};
    this.txt_count.html = left('今日剩余归属次数：', ownerDropCount, totalOwnerDropCount);
  }
  private showOffer(): void {
    const { offer } = this;
    const isOpen = offer && activityTimes.checkActivityState(offer) && Logic.checkCondition(offer.conditions);
    this.btn_activity.visible = !!isOpen && !!gd.activity.checkOnePurchaseShow(offer.id);
    this.updateHint(this.btn_activity, gd.player.sgjzGiftHint);
  }

  private showDetail(slot: number): void {
    const { floor } = this;
    const monster = splitNum(floor?.monsterId)[slot];
    if (!floor || !monster) return;
    const isHighest = slot < LORD || this.chosen === highestOf(this.rows);
    bladeBossDetail.open(slot, monster, floor.id, splitNum(floor.deliver1)[slot], isHighest);
  }
}
