import { splitText } from '../../config/split';
import { rules, store, swordHub } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { ItemRenderer } from '../../engine/List';
import { horizontal, places, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender30 } from '../../ui/item/cells';
import { PurchaseButton } from '../../ui/PurchaseButton';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { tribulationBossDetail } from '../doors';
import type { XingdouRow } from '../hints/floors';
import { reminderBox, showBoxes } from '../parts/switches';
import { attemptsText, backAt, type HiddenFloor, hiddenFloors, lastOpen, monsterOf } from './rules';

const FLOOR = { w: 190, h: 101 };
const PITCH = 107;

const FeiJianMapItemSkin = skin('FeiJianMapItemSkin', {
  frame: 'row',
  ...FLOOR,
  parts: {
    txt_name: { at: [14, 12], w: 160, style: 'heading' },
    txt_condition: { at: [14, 40], w: 166, size: 13, pitch: 18, wrap: true },
    img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [81, 48], w: 28, h: 28 },
    img_select: { source: 'ui:select', ...FLOOR, visible: false, touch: false },
  },
});

/** Kinds of conditions: a time of day; whole puzzles and levels of growth, which are listed one by one. */
const TIME = 67;
const LISTED = [338, 245];

/** What the next floor asks for. A time that hasn't come says everything. */
export function needsText(condition: XingdouRow['condition']): string {
  const needs = splitText(condition, '&').map(id => ({ id, type: cm.conditions[id]?.conditionType, isMet: Logic.checkCondition(id) }));
  const time = needs.find(({ type, isMet }) => type === TIME && !isMet);
  const told = time ? [time] : needs.filter(({ type }) => LISTED.includes(type ?? 0));
  return told.map(({ id, isMet }) => met(Logic.getConditionShow(id), isMet)).join('\n');
}

class FeiJianMapItem extends withSkin(ItemRenderer<HiddenFloor>, FeiJianMapItemSkin) {
  protected override dataChanged(): void {
    const { bossArr: [first] = [], open = false, isNext = false } = this.data ?? {};
    this.txt_name.text = first?.showText1;
    this.txt_name.y = open ? (FLOOR.h - this.txt_name.textHeight) / 2 : 12;
    this.img_lock.visible = !open && !isNext;
    this.txt_condition.html = isNext ? needsText(first?.condition) : '';
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}

const BOSS = { w: 150, h: 88 };
/** The five places of a floor. Great bosses stand at two of them. */
const PLACES = [
  [450, 5],
  [206, 70],
  [350, 160],
  [442, 250],
  [216, 315],
] as const;
const GREAT = [1, 4];

const FeiJianBossItemSkin = skin('FeiJianBossItemSkin', {
  frame: 'row',
  ...BOSS,
  parts: {
    img_head: { at: [6, 6], w: 44, h: 44 },
    txt_name: { at: [56, 8], w: 88, size: 15, color: '#F4EAD3' },
    txt_state: { kind: 'revival', at: [56, 30], w: 88, size: 13 },
    list_reward: { at: [8, 53], w: BOSS.w - 16, h: 32, scroll: 'sideways', cell: BagEquipRender30, layout: horizontal({ gap: 4 }) },
    bigflag: { kind: 'image', source: 'xl_boss_flag', at: [88, -8], w: 58, h: 17, touch: false },
  },
});

/** A boss of the sword realm: a tap tells more. */
class FeiJianBossItem extends withSkin(ItemRenderer<XingdouRow>, FeiJianBossItemSkin) {
  protected override dataChanged(): void {
    const { data } = this;
    const monster = monsterOf(data);
    const isOpen = Logic.checkCondition(data.condition);
    this.img_head.source = headOf(monster);
    this.txt_name.html = isOpen ? Html.esc(nameOf(monster)) : Logic.getDiscontentCondition(data.condition);
    this.txt_state.until(backAt(data));
    this.list_reward.data = BoxUtil.getBoxList(data.showRewards);
    this.bigflag.visible = GREAT.includes(this.itemIndex);
  }
}

const X = 198;

const FeiJianBossSkin = skin('FeiJianBossSkin', {
  w: 604,
  h: 484,
  parts: {
    scro_floors: { w: FLOOR.w, h: 484 },
    list_floors: { in: 'scro_floors', cell: FeiJianMapItem, layout: vertical({ gap: PITCH - FLOOR.h }) },
    img_stage: { at: [X, 0], source: 'ui:stage', w: 406, h: 412, touch: false },
    list_boss: { cell: FeiJianBossItem, layout: places(PLACES) },
    btn_help: { ...helpKey, at: [X + 6, 6] },
    btn_act: { at: [X + 52, 8], look: 'next', text: '礼包', w: 84, h: 36 },
    lab_leftTimes: { at: [X, 420], w: 150, size: 15 },
    btn_add: { at: [X + 152, 414], look: 'plus', w: 32, h: 32 },
    btn_select: { kind: 'check', at: [X, 452], text: '复活提醒' },
    lab_go: { kind: 'button', at: [448, 432], look: 'main', text: '立即前往', w: 156 },
  },
});

const FAMILY = 4;
const PACKS = 900_561;
const RULES = 9915;
const RECHARGE = 7;

/** The floors of the sword realm with five bosses each. Puzzles and growth open the next one. */
export class FeiJianBossPanel extends withSkin(UIBase, FeiJianBossSkin) {
  private chosen = 0;
  private packs!: PurchaseButton;

  protected override myCreated(): void {
    this.packs = new PurchaseButton(this, this.btn_act, PACKS, 'feijianGiftHint');
    this.btn_add.visible = !js_gameVars.WXGS;
    this.list_boss.selectable = false;
    this.listen(this.list_floors, 'change', floor => this.choose(floor));
    this.listen(this.list_boss, 'itemTap', ({ item, index }) => tribulationBossDetail.open({ type: index + 1, cfg: item }));
    this.addAutoEventListener(this.go, this.lab_go);
    offerHelp(this, this.btn_help, RULES);
    this.addAutoEventListener(() => store.open(null, RECHARGE), this.btn_add);
    reminderBox(this, this.btn_select, () => this.first && monsterOf(this.first));

    this.hear(gd.boss, {
      // The answer to the request comes after the first picture: only now it is known who lives.
      garden: () => {
        this.list_boss.redraw();
        this.showAttempts();
      },
      gardenCounts: this.showAttempts,
    });
    this.hear(gd.recharge, { purchases: () => this.packs.refresh() });
  }
  override refr(): void {
    const floors = hiddenFloors(gd.boss.getFeiJianBossArr());
    this.chosen = lastOpen(floors);
    this.list_floors.data = floors;
    this.list_floors.selectedIndex = this.chosen;
    this.scro_floors.scrollV = Math.min(this.scro_floors.maxV, PITCH * this.chosen);
    WorldGardenModel.ins().send10(FAMILY);
    this.packs.refresh();
    this.showFloor();
  }

  /** The first boss of the floor stands for it. */
  private get first(): XingdouRow | undefined {
    return this.list_boss.data.getItemAt(0) as XingdouRow | undefined;
  }
  private choose({ open, isNext, bossArr }: HiddenFloor): void {
    if (!open) {
      this.list_floors.selectedIndex = this.chosen;
      return ncm.err(isNext ? Logic.getDiscontentCondition(bossArr[0]?.condition) : '请先解锁上一层');
    }
    this.chosen = this.list_floors.selectedIndex;
    rules.close();
    this.showFloor();
  }
  private showFloor(): void {
    this.list_boss.data = this.list_floors.selectedItem?.bossArr.slice(0, PLACES.length) ?? [];
    this.showAttempts();
  }
  private showAttempts(): void {
    const { first } = this;
    this.lab_leftTimes.html = first ? attemptsText(first.groupId) : '';
    showBoxes(this.btn_select);
  }
  private go(): void {
    if (this.first && Logic.deliverToFindNpc(Number(this.first.deliver1), true)) swordHub.close();
  }
}
