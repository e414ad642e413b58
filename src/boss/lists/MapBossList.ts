import { Item } from '../../config/item';
import { setting } from '../../config/setting';
import { helpRewards } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { hubPage, rules } from '../../core/doors';
import { cm, gd, ncm, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { left, met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { rewardOfToday } from '../../util/ofToday';
import type { Mapplayinfo } from '../BossData';
import { board, box, closedMaps, help, LOWER, line, mainButton } from '../parts/board';
import { bossRow, ROW } from '../parts/bossRow';
import { Nobody } from '../parts/Nobody';
import { type Privilege, privilege, privilegeLink, privilegeOf, tellPrivilege } from '../parts/privilege';
import { askedBox, mapDoubleBox, mapReminderBox, showBoxes } from '../parts/switches';
import { whenDue } from '../parts/whenDue';
import { firstNeed, firstOf, reviveTime } from '../parts/words';
import { BOSS_TABS, type BossTab, backAt, bossesOf, needsOf, WORLD } from './mapBossRules';

const Rules = { local: 2115, others: 2116, temple: 6074 } as const;
/** The privilege that the pages of the local and the shared map bosses link to: when, and the item that tells what it gives. */
const offered = setting(230002, privilege);
const WILD = 10;
const PRIVILEGED_TABS = [1, 2, 4].map(tab => BOSS_TABS[tab]!);
const PRIVILEGED = 1;
const CARD = 1;
const CARD_OFFER = [536, 1, 180025] as const;
/** Before one more entry to the map of a boss is bought. */
const askToBuy = question<[price: number, left: number, most: number]>(166);
const ENTER = 1;
const PIN = 2;
const DEAD = 1;
const DAY_MINUTES = '1440';
const SURE = 3;
const Doubling = { privilege: 1116, fromDay: 25 } as const;

const isPinned = ({ mapcfg }: Mapplayinfo): boolean => !!gd.xuanShang.andiantopdic[mapcfg.id];

const factsOf = (boss: Mapplayinfo) => {
  const { mapcfg, dieState, surplusNum } = boss;
  const isOpen = Logic.checkCondition(mapcfg.condition);
  const isDead = isOpen && dieState === DEAD;
  return {
    name: mapcfg.name,
    monsterId: firstOf(mapcfg.monsterId),
    state: !isOpen ? met(needsOf(firstNeed(mapcfg.condition)), false) : isDead ? backAt(boss) || met('未刷新', false) : 0,
    isLocked: !isOpen,
    tag: isPinned(boss) ? '顶' : '',
    hasDot: gd.angler.bossshendianHint === mapcfg.id && surplusNum > 0 && !isDead,
  };
};

const BossAnDianRender = bossRow<Mapplayinfo>('BossAnDianRenderSkin', boss => ({ ...factsOf(boss), hasDot: false }));
const BossAnDian3Render = bossRow<Mapplayinfo>('BossAnDian3RenderSkin', factsOf);

const { h } = LOWER;
const MapBossListSkin = skin('MapBossListSkin', {
  ...LOWER,
  parts: {
    ...board(h, BossAnDianRender, 26),
    txt_gs: { size: 14, align: 'center', at: [212, h - 20], w: 340 },
    img_desc: help,
    btn_question: { ...help, at: [help.at[0], help.at[1] + 44], source: 'ui:key.off:scroll', visible: false },
    img_show: { ...closedMaps, at: [212, 42], w: 340 },
    txt_num: line(0),
    btn_add: { look: 'plus', at: [782, 178], w: 30, h: 30 },
    txt_time: line(1),
    txt_cond: line(2),
    txt_fh: line(3),
    txt_cd: { kind: 'revival', ...line(4) },
    txt_gx: line(5),
    lab_tip: line(6),
    doubleCheck: { kind: 'check', text: '双倍奖励', at: [578, 338] },
    btn_hh: { text: '复活提醒', ...box(h) },
    img_ztop: { text: '置顶', ...box(h, 1) },
    btn_tz: { text: '前往挑战', ...mainButton(h) },
  },
});

/** The bosses of one kind of map: who lives, who owns it, and how often it still pays. The temple tells less of owners and doubles its rewards. */
export class MapBossList extends withSkin(UIBase, MapBossListSkin) {
  private tab: BossTab = BOSS_TABS[1]!;
  private target = 0;
  private readonly nobody = new Nobody(this);

  constructor(private readonly isTemple: boolean) {
    super();
  }

  protected override myCreated(): void {
    const showOwn = (kind?: number) => kind === this.tab.mapType && this.showList();
    this.hear(gd.kuafu, { zone: this.showBoss });
    this.hear(gd.boss, {
      bosses: showOwn,
      attempts: showOwn,
      settings: this.showList,
      turns: kind => kind === this.tab.mapType && this.soon(this.ask),
      life: map => map === this.boss?.mapcfg.id && this.showBoss(),
    });
    this.hear(gd.xuanShang, { pins: this.showList });
    this.hear(gd.union, { calls: this.showBoss });
    if (this.isTemple) this.list_boss.renderer = BossAnDian3Render;
    this.listen(this.list_boss, 'change', () => {
      this.target = 0;
      this.ask();
      this.showBoss();
    });
    this.addAutoEventListener(() => this.challenge(), this.btn_tz);
    this.addAutoEventListener(() => this.buy(), this.btn_add);
    offerHelp(this, this.img_desc, () => (this.tab === BOSS_TABS[1] ? Rules.local : Rules.others));
    if (this.isTemple) offerHelp(this, this.btn_question, Rules.temple);
    this.listen(this.lab_tip, 'tap', () => tellPrivilege(this.privilege));
    mapReminderBox(this, this.btn_hh, () => this.boss?.mapcfg.id);
    const showPin = askedBox(
      this,
      this.img_ztop,
      on => this.boss && XuanshangModel.ins().send8(PIN, this.boss.mapcfg.id, on),
      () => this.boss && isPinned(this.boss),
    );
    this.hear(gd.xuanShang, { pins: showPin });
    mapDoubleBox(this, this.doubleCheck, () => this.boss?.mapcfg.groupId, Doubling.privilege);
    this.eachSecond(() => this.showRefill());
    whenDue(
      this,
      () => gd.boss.arpgMapTimeDic[this.tab.mapType] ?? 0,
      () => this.ask(),
    );
  }

  /** Shows the bosses of a tab, and of them the one that the player came for. */
  showTab(tab: BossTab, target = 0): void {
    rules.close();
    this.tab = tab;
    this.target = target;
    this.list_boss.data = [];
    this.list_boss.selectedIndex = 0;
    this.scro_list.scrollV = 0;
    this.ask();
    this.showList();
  }
  private ask(): void {
    PlayModel.ins().send9(this.tab.mapType);
  }
  override refr(): void {
    this.showList();
  }

  private get boss(): Mapplayinfo | undefined {
    return this.list_boss.selectedItem;
  }

  private showList(): void {
    const bosses = bossesOf(this.tab);
    const placeOf = (map?: number): number => bosses.findIndex(({ mapcfg }) => mapcfg.id === map);
    const wanted = placeOf(this.target);
    const at = wanted >= 0 ? wanted : Math.max(0, placeOf(this.boss?.mapcfg.id));
    this.list_boss.data = bosses;
    this.list_boss.selectedIndex = at;
    if (wanted >= 0) {
      this.target = 0;
      CommonUtils.showInViewport(this.scro_list, ROW.h + 6, at);
    }
    this.showBoss();
  }

  private showBoss(): void {
    const { boss, isTemple } = this;
    this.nobody.stand(!boss);
    this.img_show.visible = this.tab.mapType === WORLD && !gd.kuafu.iskuafu;
    for (const part of [this.btn_tz, this.btn_add, this.btn_hh, this.img_ztop]) part.visible = !!boss;
    this.doubleCheck.visible = !!boss && isTemple && gd.serv.openDay >= Doubling.fromDay;
    if (!boss) return;
    const { mapcfg, ownerName, oldOwnerName, hp, hpTotal } = boss;
    const monsterId = firstOf(mapcfg.monsterId);
    this.model_grp.show(monsterId);
    this.txt_gs.html = isTemple ? '' : plain(Html.safe`当前归属：${ownerName || '无'}    上次归属: ${oldOwnerName || '无'}`);
    this.txt_fh.html = plain('复活时间：') + met(DateUtil.getLeftTimeStr6(reviveTime(monsterId) / 1000), true);
    this.txt_cond.html = met(needsOf(mapcfg.condition), Logic.checkCondition(mapcfg.condition));
    this.txt_cd.until(backAt(boss), {
      after: '后复活',
      color: isTemple ? ink.bad : ink.good,
      ready: isTemple ? 'Boss已刷新' : hp > 0 ? `BOSS剩余血量：${Math.ceil((hp / Math.ceil(hpTotal || 1)) * 100)}%` : '',
      atEnd: () => this.ask(),
    });
    this.btn_tz.label = this.needsCard(boss) ? '激活特权' : '前往挑战';
    showBoxes(this.btn_hh, this.img_ztop, this.doubleCheck);
    this.updateHint(this.btn_tz, isTemple && gd.angler.bossshendianHint === mapcfg.id);
    this.showRewards(boss);
    this.showCounts(boss);
    this.showHelps();
    this.showLink();
  }

  private showRewards({ mapcfg: { showRewards } }: Mapplayinfo): void {
    const isOwned = this.tab !== BOSS_TABS[5];
    this.reward_list.data = BoxUtil.getItemOrBox(rewardOfToday(showRewards)).map((cell, at) => {
      if (this.isTemple) return Object.assign(cell, at < SURE && { newXieIcon: 'icon_bidiao' });
      return Object.assign(cell, isOwned && at < 2 && { xieIcon: 'txt_guishu' });
    });
  }

  private showCounts({ surplusNum, totalCount }: Mapplayinfo): void {
    this.txt_num.html = left('剩余奖励次数：', surplusNum, totalCount);
    this.showRefill();
  }
  /** When the next attempts are given back. Those of the day come at midnight. */
  private showRefill(): void {
    const seconds = gd.boss.arpgMapTimeDic[this.tab.mapType] ?? 0;
    const { fixTimeAdd, fixTimeAddCount = 0 } = this.boss?.mapcfg ?? {};
    const isCounted = seconds > 0 && fixTimeAdd && String(fixTimeAdd) !== DAY_MINUTES;
    this.txt_time.html = isCounted ? met(DateUtil.getTimeStrHMS(seconds), false) + plain(`后恢复${fixTimeAddCount}次`) : '';
  }

  /** How often the player has helped others today. */
  private showHelps(): void {
    const [, itemId = 0, most = 0] = helpRewards().find(([kind]) => kind === WILD) ?? [];
    const name = cm.item[itemId]?.[Item.name];
    const done = gd.union.renownList[WILD]?.AlreadyCount ?? 0;
    this.txt_gx.text = name && !this.isTemple ? `每日协助${name}：${done}/${most}` : '';
  }

  /** A link reminds of the privilege that some tabs offer; a tap on it tells what it is. */
  private showLink(): void {
    this.lab_tip.html = !this.isTemple && PRIVILEGED_TABS.includes(this.tab) ? privilegeLink(this.privilege) : '';
  }
  private get privilege(): Privilege {
    return privilegeOf(offered(), gd.boss.getBossListByType1(this.tab.mapType, gd.boss.Play_Arpg)[0]);
  }

  /** Some maps are only for those with a card. */
  private needsCard({ mapcfg }: Mapplayinfo): boolean {
    if (mapcfg.type !== PRIVILEGED || Logic.checkCondition(mapcfg.condition)) return false;
    return DateUtil.leftServerTime(gd.bag.welfareCards[CARD] ?? 0) <= 0;
  }
  private challenge(): void {
    const { boss } = this;
    if (!boss) return;
    const [window, ...offer] = CARD_OFFER;
    if (this.needsCard(boss)) uim.show(window, hubPage.tell(undefined, ...offer));
    else if (boss.surplusNum <= 0) ncm.err('奖励次数不足无法进入');
    else gd.inst.sendReqEnterArpgMapMessaged(boss.mapcfg.id);
  }
  private buy(): void {
    const { boss } = this;
    if (!boss) return;
    const [most = 0, cost = 0] = splitNum(boss.mapcfg.param1);
    askToBuy(() => PlayModel.ins().send20(ENTER, boss.mapcfg.id), cost, most - boss.leftEnterBuyCount, most);
  }
}

/** A page for all bosses of one type of map. */
export const mapBossPage = (mapType: number) =>
  class extends MapBossList {
    constructor() {
      super(false);
    }
    override refr(): void {
      const [, , map = 0] = hubPage.toldTo(this);
      this.showTab({ mapType, lists: () => true }, map);
    }
  };
