import type { BossTiaoZhanRow } from '../../config/rows';
import { condition, setting } from '../../config/setting';
import { demonStamina } from '../../config/sharedSettings';
import { powerItems, sponsors } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { helpKey, offerHelp } from '../../ui/help';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { PAGE } from '../parts/board';
import '../../ui/figures/BossFigure';
import '../parts/Revival';
import { doubleBox, reminderBox, showBoxes } from '../parts/switches';
import {
  backAt,
  bossesOf,
  costOf,
  type DemonBoss,
  firstWithBoss,
  floorsOf,
  gatheredOn,
  isOpen,
  isUp,
  isWanted,
  mapOf,
  rewardsOf,
} from './floors';

const RULES = 6053;
const MORE_POINTS = 4104;
const RESTORERS = [187, 188];
const DOUBLED = -2;
const DOUBLE_PRIVILEGE = 1108;
/** Who sees the box that doubles the rewards of the demon world. */
const offersDouble = setting(430001, condition);
const Privileges = { first: 480003, second: 480004 } as const;
const CARD = { activity: 500278, link: '1#546#4' } as const;

/** A floor: how deep it lies, and whether something is to be won there. */
class MoJieMapItem extends withSkin(
  ItemRenderer<BossTiaoZhanRow>,
  skin('MoJieMapItemSkin', {
    frame: 'row',
    w: 200,
    h: 56,
    parts: {
      txt_name: { style: 'heading', at: [20, 18], w: 130 },
      img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [166, 17], w: 22, h: 22 },
      img_hint: { source: 'ui:dot', at: [190, -2], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    const floor = this.data;
    this.txt_name.text = floor.typeName || `第${this.itemIndex + 1}层`;
    this.img_lock.visible = !isOpen(floor);
    this.img_hint.visible = isOpen(floor) && bossesOf(floor).some(boss => isWanted(floor, boss));
  }
}

/** Three are seen, and that another one follows. */
const CELL = { w: 184, h: 274 } as const;
/** A boss of the floor: what a fight costs, and how it is. */
class MojieBossRender extends withSkin(
  ItemRenderer<{ floor: BossTiaoZhanRow; boss: DemonBoss }>,
  skin('MojieBossRenderSkin', {
    frame: 'row',
    ...CELL,
    parts: {
      model_grp: { kind: 'boss', at: [4, 4], w: CELL.w - 8, h: 196 },
      txt_cost: { size: 14, at: [0, 206], w: CELL.w, align: 'center' },
      txt_state: { kind: 'revival', size: 14, at: [0, 227], w: CELL.w, align: 'center' },
      txt_next: { kind: 'revival', size: 12, at: [4, 249], w: CELL.w - 8, align: 'center' },
      img_hint: { source: 'ui:dot', at: [CELL.w - 10, -2], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { floor, boss } = this.data;
    const gathered = isUp(boss) ? gatheredOn(boss) : undefined;
    const atEnd = (): void => this.dataChanged();
    this.model_grp.show(boss.monsterId);
    this.txt_cost.text = `体力 ${costOf(boss.monsterId)}`;
    if (gathered) this.txt_state.say(met(`已累计${gathered.count}次`, true));
    else this.txt_state.until(backAt(boss), { atEnd });
    this.txt_next.until(gathered?.next, { after: '后奖励次数+1', ready: gathered?.isFull ? '已达到上限' : '', atEnd });
    this.img_hint.visible = isWanted(floor, boss);
  }
}

const X = 212;
const MojiePanelSkin = skin('MojiePanelSkin', {
  ...PAGE,
  parts: {
    scro_floors: { at: [0, 0], w: 208, h: PAGE.h },
    list_floors: { in: 'scro_floors', cell: MoJieMapItem, layout: vertical({ gap: 6 }) },
    list_bosses: {
      at: [X, 0],
      w: 612,
      h: CELL.h,
      scroll: 'sideways',
      cell: MojieBossRender,
      layout: horizontal({ gap: 8 }),
      empty: '此层首领尚未现身',
    },
    img_rewards: { source: 'ui:inset', at: [X, 284], w: 612, h: 104 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [X + 14, 294] },
    txt_tip: { size: 13, align: 'right', at: [X + 90, 296], w: 508 },
    list_rewards: { at: [X + 14, 324], w: 584, h: 52, scroll: 'sideways', cell: BagEquipRender50_2, layout: horizontal({ gap: 10 }) },
    txt_point: { size: 16, at: [X, 402] },
    btn_add: { look: 'plus', at: [X + 150, 394], w: 34, h: 34 },
    img_add: { source: 'ui:dot', at: [X + 178, 392], w: 12, h: 12 },
    txt_lead: { size: 14, at: [X, 436], text: '更快斩杀：' },
    txt_ring: { size: 14, at: [X + 72, 436], touch: true },
    txt_pet: { size: 14, at: [X + 152, 436], touch: true },
    check_double: { text: '双倍奖励', at: [X + 250, 400] },
    btn_hh: { kind: 'check', text: '复活提醒', at: [X + 380, 400] },
    btn_desc: { ...helpKey, at: [X + 612 - 50, 10] },
    btn_card: { text: '终身卡', look: 'quiet', at: [550, 462], w: 110, h: 44 },
    btn_go: { text: '前往击杀', look: 'main', at: [668, 462], w: 156, h: 44 },
  },
});

/** The demon world, floor by floor. Each fight costs points, which return with time. */
export class MojiePanel extends withSkin(UIBase, MojiePanelSkin) {
  private chosen = 0;
  /** The first message after the opening decides which floor is shown. */
  private isOpening = true;

  protected override myCreated(): void {
    gd.arpgInst.getMojieMapSweep();
    this.listen(this.list_floors, 'change', floor => this.choose(floor));
    this.listen(this.list_bosses, 'change', () => this.showBoss());
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => powerItems.open(), this.btn_add);
    this.addAutoEventListener(() => Logic.checkLinkOpen2(CARD.link), this.btn_card);
    this.addAutoEventListener(() => sponsors.open(), this.txt_ring, this.txt_pet);
    offerHelp(this, this.btn_desc, RULES);
    reminderBox(this, this.btn_hh, () => this.boss?.monsterId);
    doubleBox(
      this,
      this.check_double,
      () => DOUBLED,
      () => gd.player.attribute[DOUBLE_PRIVILEGE],
    );

    this.hear(gd.arpgInst, {
      relicFloors: () => {
        if (this.isOpening) this.chooseFirst();
        this.isOpening = false;
        this.showFloors();
      },
      relicBoss: () => this.list_floors.redraw(),
      relicPoints: this.showPoints,
    });
    this.hear(gd.bag, { items: this.showPoints });
  }
  override refr(): void {
    DuplicateModel.ins().send76();
    PlayModel.ins().send36();
    PlayModel.ins().send59();
    this.check_double.visible = Logic.checkCondition(offersDouble());
    this.btn_card.visible = !!gd.activity.checkIsOpenActivity(CARD.activity);
    this.showPrivileges();
    this.isOpening = true;
    this.chooseFirst();
    this.showFloors();
  }

  private chooseFirst(): void {
    const floors = floorsOf();
    const at = firstWithBoss(floors);
    this.chosen = floors[at] && isOpen(floors[at]) ? at : 0;
  }
  private showFloors(): void {
    const floors = floorsOf();
    this.list_floors.data = floors;
    this.list_floors.selectedIndex = this.chosen;
    CommonUtils.showInViewport(this.scro_floors, 62, this.chosen);
    this.showFloor();
  }
  private choose(floor: BossTiaoZhanRow): void {
    if (isOpen(floor)) this.chosen = this.list_floors.selectedIndex;
    else ncm.err('请先击杀前一层所有boss');
    this.list_floors.selectedIndex = this.chosen;
    this.showFloor();
  }

  private get floor(): BossTiaoZhanRow | undefined {
    return this.list_floors.selectedItem;
  }
  private get boss(): DemonBoss | undefined {
    return this.list_bosses.selectedItem?.boss;
  }
  /** Floors that are too easy are swept with one key. */
  private get sweeps(): boolean {
    const condition = this.floor && gd.arpgInst.mojieMapSwaapDic[mapOf(this.floor)];
    return !!condition && Logic.checkCondition(condition);
  }

  private showFloor(): void {
    const { floor } = this;
    const bosses = floor ? bossesOf(floor) : [];
    this.list_bosses.data = floor ? bosses.map(boss => ({ floor, boss })) : [];
    this.list_bosses.selectedIndex = Math.max(0, bosses.findIndex(isUp));
    this.txt_tip.html = floor?.txt;
    this.btn_go.visible = !!floor;
    this.btn_go.label = this.sweeps ? '一键扫荡' : '前往击杀';
    this.showBoss();
    this.showPoints();
    showBoxes(this.check_double);
  }
  private showBoss(): void {
    const { floor, boss } = this;
    this.btn_hh.visible = !!boss && !this.sweeps;
    this.list_rewards.data = floor && boss ? rewardsOf(floor, boss.monsterId).map(itemId => cellRecord(itemId)) : [];
    if (!boss) return;
    showBoxes(this.btn_hh);
    gd.arpgInst.setDevildomRelicsSelectdBossId(boss.monsterId);
  }
  private showPoints(): void {
    const most = (demonStamina()[0] ?? 0) + (gd.player.attribute[MORE_POINTS] ?? 0);
    this.txt_point.html = `体力：${met(`${gd.arpgInst.devildomPoint}/${most}`, true)}`;
    this.img_add.visible = RESTORERS.some(item => gd.bag.getCount(item) > 0);
  }
  /** What makes the fights shorter, as long as the player lacks it. */
  private showPrivileges(): void {
    const lacks = (condition: number): boolean => !Logic.checkCondition(condition);
    const link = (text: string) => Html.str(text, ink.good, true);
    this.txt_ring.html = link('攻速魂环、');
    this.txt_pet.html = link('斩杀神宠');
    this.txt_ring.visible = lacks(Privileges.first);
    this.txt_pet.visible = this.txt_lead.visible = lacks(Privileges.first) || lacks(Privileges.second);
    this.txt_pet.x = this.txt_ring.visible ? this.txt_ring.x + this.txt_ring.textWidth : this.txt_ring.x;
  }

  private go(): void {
    const { floor, boss } = this;
    if (!floor) return;
    const map = mapOf(floor);
    if (this.sweeps) return DuplicateModel.ins().send79(map);
    gd.way.setOut({ mapId: map }, () => DuplicateModel.ins().send2(map));
    if (boss && isUp(boss)) gd.way.leadOn(boss.monsterId);
  }
}
