import type { MapPlayRow } from '../../config/rows';
import { condition, setting } from '../../config/setting';
import { splitCosts, splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { rules } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { CrossModel } from '../../net/modules/CrossModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { left, met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { Mapplayinfo } from '../BossData';
import { temple } from '../doors';
import { bossRow, ROW } from '../parts/bossRow';
import { giftsButton } from '../parts/gifts';
import { type Privilege, privilege, privilegeLink, privilegeOf, tellPrivilege } from '../parts/privilege';
import { mapDoubleBox, mapReminderBox, showBoxes, sweepBox } from '../parts/switches';
import { whenDue } from '../parts/whenDue';

const ELEMENTS = 41;
/** The privilege that the tower of the five elements links to: when, and the item that tells what it gives. */
const offered = setting(230006, privilege);
const TIP = 9657;
/** When the tower of the five elements shows text 9657 of `lang`. */
const hasTip = setting(144003, condition);
const RULES = 9661;
const GIFTS = 500396;
const SWEEP = 3020;
const Double = { privilege: 1023, fromDay: 15 } as const;
/** Before one more reward at the tower of the five elements is bought. */
const askToBuy = question<[price: number, left: string]>(224);
const OWN = 2;

const isOpen = ({ condition }: MapPlayRow): boolean => Logic.checkCondition(condition);
const ask = (): void => PlayModel.ins().send9(ELEMENTS);
/** The attempts are counted for all maps together. */
const counts = (): Mapplayinfo | undefined => gd.boss.getBossListByType1(ELEMENTS, gd.boss.Play_Arpg)[0];
/** Seconds until one of them comes back. */
const untilNext = (): number => DateUtil.leftServerTime(counts()?.ownerDropNextAddTime ?? 0);
const backAt = (monster: number): number => gd.boss.mapPlayBossTimeDic[monster] ?? 0;
const isUp = (monster: number): boolean => DateUtil.leftServerTime(backAt(monster)) <= 0;

/** What a map asks of the player's attributes, each with its value and the one that is needed. */
const needsOf = ({ attribute }: MapPlayRow): { name: string; value: number; least: number }[] =>
  splitCosts(attribute).map(([id, least]) => ({
    name: cm.attribute_score[id]?.description ?? '',
    value: gd.player.attribute[id] ?? 0,
    least,
  }));

const isStrongEnough = (row: MapPlayRow): boolean => needsOf(row).every(({ value, least }) => value >= least);

/** A map of the temple: its strongest boss, and when the first of them is back. */
const ShendianBossBtnItem = bossRow<MapPlayRow>('BossShendianItemSkin', row => {
  const monsters = splitNum(row.monsterId);
  return {
    name: row.name,
    monsterId: monsters[0] ?? 0,
    state: Math.min(...monsters.map(backAt)),
    ready: '已复活',
    isLocked: !isOpen(row),
    hasDot: isOpen(row) && isStrongEnough(row) && monsters.some(isUp) && (counts()?.ownerDropCount ?? 0) > 0,
  };
});

const CELL = { w: 124, h: 226 } as const;
/** A monster of the chosen map. */
class TempleMonster extends withSkin(
  ItemRenderer<number>,
  skin('TempleMonsterSkin', {
    ...CELL,
    parts: {
      model_grp: { kind: 'boss', ...CELL },
      lab_state: { kind: 'revival', size: 14, stroke: 1.5, align: 'center', at: [0, CELL.h - 26], w: CELL.w },
    },
  }),
) {
  protected override dataChanged(): void {
    this.model_grp.show(this.data);
    this.lab_state.until(backAt(this.data), { ready: '已复活' });
  }
}

const X = 216;
const BossShendianPopSkin = skin('BossShendianPopSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_maps: { at: [0, 0], w: 208, h: 484 },
    list_boss: { in: 'scro_maps', cell: ShendianBossBtnItem, layout: vertical({ gap: 6 }) },
    list_monsters: { at: [X, 0], w: 388, h: CELL.h, scroll: 'sideways', cell: TempleMonster, layout: horizontal({ gap: 8 }) },
    img_rewards: { source: 'ui:inset', at: [X, 234], w: 388, h: 68 },
    list_rewards: { at: [X + 10, 243], w: 368, h: 50, scroll: 'sideways', cell: BagEquipRender50_2, layout: horizontal({ gap: 10 }) },
    lab_leftTimes: { size: 14, at: [X, 314], w: 200 },
    btn_add: { look: 'plus', at: [X + 206, 306], w: 32, h: 32 },
    lab_cnt: { size: 13, at: [X + 248, 315], w: 140 },
    lab_tips: { size: 13, at: [X, 338], w: 338 },
    lab_tip: { size: 14, at: [X, 451], w: 104 },
    lab_tip0: { style: 'small', at: [X, 362], w: 338 },
    btn_desc: { ...helpKey, at: [564, 342] },
    btn_select: { kind: 'check', text: '复活提醒', at: [X, 392] },
    doubleCheck: { kind: 'check', text: '双倍奖励', at: [X + 126, 392] },
    saodang: { kind: 'check', text: '扫荡', at: [X + 252, 392] },
    btn_act: { text: '礼包', look: 'quiet', at: [X + 110, 438], w: 110, h: 44 },
    btn_go: { text: '前往挑战', look: 'main', at: [448, 438], w: 156, h: 44 },
  },
});

/** The tower of the five elements: a map for each, with several bosses, and rewards that are counted for all together. */
export class BossShendianPop extends withSkin(UIBase, BossShendianPopSkin) {
  private showGifts!: () => void;

  protected override myCreated(): void {
    this.list_monsters.selectable = false;
    this.listen(this.list_boss, 'change', () => {
      rules.close();
      this.showMap();
    });
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => this.buy(), this.btn_add);
    whenDue(this, untilNext, ask);
    offerHelp(this, this.btn_desc, RULES);
    this.showGifts = giftsButton(this, this.btn_act, () => GIFTS);
    this.addAutoEventListener(() => tellPrivilege(this.privilege), this.lab_tip);
    mapReminderBox(this, this.btn_select, () => this.map?.id);
    sweepBox(this, this.saodang, SWEEP, () => this.map);
    mapDoubleBox(this, this.doubleCheck, () => this.map?.groupId, Double.privilege);
    this.eachSecond(() => this.showRecovery());

    this.hear(gd.boss, {
      bosses: this.showMaps,
      attempts: this.showMaps,
      turns: kind => kind === ELEMENTS && this.soon(ask),
    });
    this.hear(gd.recharge, { purchases: this.showMap });
    this.hear(gd.player, { setting: this.showMap });
  }
  override refr(): void {
    this.doubleCheck.visible = gd.serv.openDay >= Double.fromDay;
    this.showMaps();
    CrossModel.ins().send4();
    ask();
  }

  private get map(): MapPlayRow | undefined {
    return this.list_boss.selectedItem;
  }
  /** The last map that the player may enter is shown first. */
  private showMaps(): void {
    const maps = Object.values(gd.boss.getShendianBoss())
      .flat()
      .filter(({ xscondition }) => Logic.checkCondition(xscondition));
    const before = this.map ? maps.indexOf(this.map) : -1;
    const at = before >= 0 ? before : Math.max(0, maps.findLastIndex(isOpen));
    this.list_boss.data = maps;
    this.list_boss.selectedIndex = at;
    CommonUtils.showInViewport(this.scro_maps, ROW.h + 6, at);
    this.showMap();
  }

  private showMap(): void {
    const { map } = this;
    this.showGifts();
    this.updateHint(this.btn_go, gd.angler.wuxingHint);
    if (!map) return;
    this.list_monsters.data = splitNum(map.monsterId);
    this.list_rewards.data = BoxUtil.getBoxList(map.showRewards);
    this.saodang.visible = Logic.checkCondition(map.sweepCondition2);
    showBoxes(this.btn_select, this.doubleCheck, this.saodang);
    this.btn_go.label = this.sweeps ? '扫荡' : '前往挑战';
    const { ownerDropCount = 0, totalOwnerDropCount = 0 } = counts() ?? {};
    this.lab_leftTimes.html = left('今日剩余奖励次数：', ownerDropCount, totalOwnerDropCount);
    const needs = needsOf(map);
    const words = needs.map(({ name, value, least }) => `${name}：${met(`${value}/${least}`, value >= least)}`);
    this.lab_tips.html = isStrongEnough(map) ? '' : words.join('    ');
    this.lab_tip0.html = Logic.checkCondition(hasTip()) ? cm.lang[TIP] : '';
    this.showRecovery();
    this.lab_tip.html = privilegeLink(this.privilege);
  }
  private showRecovery(): void {
    const seconds = untilNext();
    this.lab_cnt.html = seconds > 0 ? plain(`${DateUtil.getTimeLeft(seconds)}后恢复1次`) : '';
  }

  private get privilege(): Privilege {
    return privilegeOf(offered(), counts());
  }

  private get sweeps(): boolean {
    return this.saodang.visible && this.saodang.selected;
  }

  private go(): void {
    const { map } = this;
    if (!map || !counts()?.ownerDropCount) ncm.err('次数不足');
    else if (this.sweeps) PlayModel.ins().send58(map.id);
    else if (Logic.deliverToFindNpc(Number(map.deliver1), true)) temple.close();
  }
  private buy(): void {
    const { map } = this;
    if (!map) return;
    const [most = 0, cost = 0] = splitNum(map.param1);
    askToBuy(() => PlayModel.ins().send20(OWN, map.id), cost, `${most - (counts()?.leftOwnerDropBuyCount ?? 0)}/${most}`);
  }
}
