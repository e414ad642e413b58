import { rowsOf } from '../../config/cm';
import type { ActivityRow, DuplicateRow } from '../../config/rows';
import { splitCosts, splitNum, splitText } from '../../config/split';
import { rules, store } from '../../core/doors';
import { activityTimes, cm, gd, ncm } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIBase } from '../../ui/UIBase';
import { left, met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { rewardOfToday } from '../../util/ofToday';
import type { Mapplayinfo } from '../BossData';
import { challengeWindow } from '../doors';
import { closedMaps, PAGE, TABS } from '../parts/board';
import '../../ui/figures/BossFigure';
import '../parts/Revival';
import { giftsButton } from '../parts/gifts';
import { Nobody } from '../parts/Nobody';
import { mapDoubleBox, mapReminderBox, showBoxes } from '../parts/switches';
import { firstOf } from '../parts/words';
import { hourOf, markOf } from './hunts';
import { backAt, WORLD } from './mapBossRules';

const TRIALS = 73;
const Tab = { world: 1, trials: 2 } as const;
const Rules = { [Tab.world]: 8023, [Tab.trials]: 8024 } as const;
const DOUBLE = 1055;
const FROM_HOUR = 11;

/** A boss of a shared map, or a trial that the player takes alone. */
type Prey = Mapplayinfo | DuplicateRow;
const isTrial = (prey: Prey): prey is DuplicateRow => 'duplicateType' in prey;

const CELL = { w: 250, h: 232 } as const;
/** A large picture of a boss, with its rank and how it is. */
class BossAnDian2Render extends withSkin(
  ItemRenderer<Prey>,
  skin('BossAnDianRender2Skin', {
    frame: 'row',
    ...CELL,
    parts: {
      model_grp: { kind: 'boss', at: [4, 4], w: CELL.w - 8, h: 194 },
      txt_rank: { size: 13, color: '#F4C566', at: [12, 207], w: 64 },
      txt_state: { kind: 'revival', size: 14, align: 'right', at: [78, 206], w: CELL.w - 90 },
    },
  }),
) {
  protected override dataChanged(): void {
    const prey = this.data;
    const trial = isTrial(prey);
    this.model_grp.show(firstOf(trial ? prey.monsterId : prey.mapcfg.monsterId));
    this.txt_rank.html = trial ? prey.tips : prey.mapcfg.typeName;
    this.txt_state.until(trial ? 0 : backAt(prey), { ready: 'boss已刷新' });
  }
}

const LOW = TABS + CELL.h + 16;
const BossAnDian2Skin = skin('BossAnDian2Skin', {
  ...PAGE,
  parts: {
    btn_world: { kind: 'radio', look: 'topTabWide', text: '世界', value: Tab.world },
    btn_person: { kind: 'radio', look: 'topTabWide', text: '试炼', value: Tab.trials, at: [121, 0] },
    txt_store: { size: 14, at: [640, 10], touch: true },
    img_desc: { ...helpKey, at: [784, 0] },
    scro_list: { at: [0, TABS], w: PAGE.w, h: CELL.h + 4, sideways: true },
    list_boss: { in: 'scro_list', cell: BossAnDian2Render, layout: horizontal({ gap: 12 }) },
    img_rewards: { source: 'ui:inset', at: [0, LOW], w: 560, h: 112 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [14, LOW + 10] },
    reward_list: {
      kind: 'list',
      at: [14, LOW + 40],
      w: 532,
      h: 62,
      scroll: 'sideways',
      cell: BagEquipRender,
      layout: horizontal({ gap: 12 }),
    },
    img_show: { ...closedMaps, at: [250, 10], w: 380 },
    txt_cond: { size: 14, at: [0, LOW + 126], w: 380 },
    lab_tip: { size: 14, at: [0, LOW + 150], w: 380 },
    grp_cost: { kind: 'group', at: [0, LOW + 178] },
    txt_num: { size: 14, at: [580, LOW + 8], w: 240 },
    txt_gx: { size: 14, at: [580, LOW + 32], w: 240 },
    btn_hh: { kind: 'check', text: '复活提醒', at: [580, LOW + 70] },
    doubleCheck: { kind: 'check', text: '双倍奖励', at: [704, LOW + 70] },
    btn_act: { text: '礼包', look: 'quiet', at: [420, 462], w: 110, h: 44 },
    img_challenge: { kind: 'button', text: '多倍挑战', look: 'next', at: [540, 462], w: 120, h: 44 },
    btn_tz: { text: '前往挑战', look: 'main', at: [668, 462], w: 156, h: 44 },
  },
});

const ask = (): void => PlayModel.ins().send9(WORLD);

/** The hunt: bosses of shared maps, which pay owners and helpers, and trials that cost something. */
export class BossAnDianPop2 extends withSkin(UIBase, BossAnDian2Skin) {
  private readonly tabs = new RadioGroup();
  private readonly nobody = new Nobody(this, () => [this.btn_world, this.btn_person, this.txt_store, this.img_desc]);
  private showGifts!: () => void;

  protected override myCreated(): void {
    this.alsoCloses(challengeWindow);
    for (const button of [this.btn_world, this.btn_person]) button.group = this.tabs;
    this.tabs.selectedValue = Tab.world;
    this.listen(this.tabs, 'change', button => this.showTab(Number(button.value)));
    this.listen(this.list_boss, 'change', () => this.showPrey());
    this.addAutoEventListener(() => this.challenge(), this.btn_tz);
    this.addAutoEventListener(() => this.showMultiples(), this.img_challenge);
    offerHelp(this, this.img_desc, () => (this.isWorld ? Rules[Tab.world] : Rules[Tab.trials]));
    this.addAutoEventListener(() => store.open(13, 0), this.txt_store);
    this.showGifts = giftsButton(this, this.btn_act, () => (this.isWorld ? this.offer?.id : undefined));
    mapReminderBox(this, this.btn_hh, () => this.boss?.mapcfg.id);
    mapDoubleBox(this, this.doubleCheck, () => this.boss?.mapcfg.groupId, DOUBLE);
    this.txt_store.html = Html.str('前往商城', ink.good, true);

    const changed = (data: unknown) => {
      if (this.isWorld && (data === undefined || data === WORLD)) this.showBosses();
    };
    this.hear(gd.kuafu, { zone: this.showPrey });
    this.hear(gd.boss, { bosses: changed, attempts: changed, settings: changed });
    this.hear(gd.boss, { turns: kind => kind === WORLD && this.isWorld && this.soon(ask) });
    this.hear(gd.recharge, { purchases: this.showPrey });
    this.hear(gd.bag, { items: this.showHints });
  }
  override refr(): void {
    this.showTab(Number(this.tabs.selectedValue));
  }

  private get isWorld(): boolean {
    return this.tabs.selectedValue === Tab.world;
  }
  private get prey(): Prey | undefined {
    return this.list_boss.selectedItem;
  }
  private get boss(): Mapplayinfo | undefined {
    return this.prey && !isTrial(this.prey) ? this.prey : undefined;
  }
  private get trial(): DuplicateRow | undefined {
    return this.prey && isTrial(this.prey) ? this.prey : undefined;
  }

  private showTab(tab: number): void {
    rules.close();
    this.list_boss.data = [];
    this.scro_list.scrollH = 0;
    if (tab === Tab.world) ask();
    if (tab === Tab.world) return this.showBosses();
    this.list_boss.data = rowsOf(cm.duplicate).filter(row => row.duplicateType === TRIALS && Logic.checkCondition(row.showCondition));
    this.list_boss.selectedIndex = 0;
    this.showPrey();
  }
  /** The highest rank that the player has reached is shown first. */
  private showBosses(): void {
    const bosses = gd.boss.getBossListByType1(WORLD, gd.boss.Play_Arpg);
    const chosen = bosses.findIndex(({ mapcfg }) => mapcfg.id === this.boss?.mapcfg.id);
    const at =
      chosen >= 0
        ? chosen
        : Math.max(
            0,
            bosses.findLastIndex(({ mapcfg }) => Logic.checkCondition(mapcfg.typeCondition)),
          );
    this.list_boss.data = bosses;
    this.list_boss.selectedIndex = at;
    if (chosen < 0) this.scro_list.scrollH = Math.min(this.scro_list.maxH, at * (CELL.w + 12));
    this.showPrey();
  }

  private showPrey(): void {
    const { boss, trial, isWorld } = this;
    this.nobody.stand(!this.prey);
    for (const part of [this.txt_num, this.txt_gx, this.btn_hh]) part.visible = !!boss;
    this.doubleCheck.visible = !!boss && (gd.player.attribute[DOUBLE] ?? 0) > 0;
    this.img_challenge.visible = !!trial;
    this.showGifts();
    this.img_show.visible = isWorld && !gd.kuafu.iskuafu;
    this.addUseConsumption(trial?.param ? new UseConsumptionOb(String(trial.param)) : null, 0, 0, true, this.grp_cost);
    this.showHints();
    this.lab_tip.text = '';
    if (trial) this.showNeeds(trial.showText ?? '', trial);
    if (boss) this.showBoss(boss);
  }
  private showHints(): void {
    const isLate = DateUtil.ofZone().getUTCHours() >= FROM_HOUR;
    this.updateHint(this.btn_person, isLate && gd.boss.getJMPersonHint());
    this.updateHint(this.btn_world, isLate && gd.boss.getJMWorldHint());
  }
  private showBoss(boss: Mapplayinfo): void {
    const { mapcfg } = boss;
    this.txt_num.html = left('归属次数：', boss.ownerDropCount, boss.totalOwnerDropCount);
    this.txt_gx.html = left('协助次数：', boss.helperDropCount, boss.totalHelperDropCount);
    showBoxes(this.btn_hh, this.doubleCheck);
    const [need = '', tip = ''] = splitText(mapcfg.showText);
    this.showNeeds(need, mapcfg);
    const hour = hourOf(mapcfg);
    if (hour) this.lab_tip.html = met(tip.replace('{0}', hour.words), !hour.isAhead);
  }
  private showNeeds(text: string, { condition, showRewards }: Pick<DuplicateRow, 'condition' | 'showRewards'>): void {
    this.txt_cond.html = met(text, Logic.checkCondition(condition));
    this.reward_list.data = BoxUtil.getItemOrBox(rewardOfToday(showRewards)).map((cell, at) =>
      Object.assign(cell, { newXieIcon: markOf(at) }),
    );
  }

  /** The first running activity with gifts for the hunt. */
  private get offer(): ActivityRow | undefined {
    const offers = gd.boss.getBossListByType1(WORLD, gd.boss.Play_Arpg).map(({ mapcfg }) => cm.activitys[splitNum(mapcfg.param2)[0] ?? 0]);
    return offers.find(row => row && activityTimes.checkActivityState(row) && Logic.checkCondition(row.conditions));
  }

  private showMultiples(): void {
    if (this.trial) challengeWindow.open({ dupCfg: this.trial });
  }
  private challenge(): void {
    const { boss, trial } = this;
    const hour = boss && hourOf(boss.mapcfg);
    if (trial) {
      const isPaid = splitCosts(trial.param).every(([item, count]) => gd.bag.getCount(item) >= count);
      if (isPaid) this.showMultiples();
      else DuplicateModel.ins().send2(trial.id);
    } else if (hour?.isAhead) ncm.err(`${hour.words}开启`);
    else if (boss) gd.inst.sendReqEnterArpgMapMessaged(boss.mapcfg.id);
  }
}
