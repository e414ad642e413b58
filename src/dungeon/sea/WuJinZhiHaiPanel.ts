import { type Cell, rowsOf } from '../../config/cm';
import type { MapPlayRow } from '../../config/rows';
import { named, numbers, setting } from '../../config/setting';
import { limitedGift } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { Component } from '../../engine/Component';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { DreamLandModel } from '../../net/modules/DreamLandModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { UIEffect } from '../../ui/marks';
import { PopUpBase } from '../../ui/PopUpBase';
import { TabbedPop } from '../../ui/TabbedPop';
import { BoxUtil } from '../../util/BoxUtil';
import { ChatAnnounce } from '../../util/chat/ChatAnnounce';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

declare module '../../config/rows' {
  interface MapPlayRow {
    /** The text about the map, by its id. */
    text?: Cell;
  }
}

const SEA = 22;
/** The item that gives more time in the endless sea. The hours before it don't matter here. */
const moreTime = setting(350010, named('hours;item', numbers(';')));
const GIFT = { activity: 501_127 } as const;
const Colour = { words: 46, some: 50, none: 49 } as const;
/** Each button stands further right and further down than the one before. */
const STEP = { x: 25, y: 63 } as const;
const SHOWN = 4;
const BUTTON = { w: 168, h: 54 } as const;

/** One of the maps. */
export class WuJinZhiHaiBtnRender extends withSkin(
  Component,
  skin('WuJinZhiHaiBtnSkin', {
    ...BUTTON,
    parts: {
      img_ground: { source: 'ui:row.off', ...BUTTON },
      txt_name: { size: 18, font: 'title', align: 'center', valign: 'middle', w: BUTTON.w, h: BUTTON.h },
    },
  }),
) {
  constructor(
    readonly row: MapPlayRow,
    onTap: (button: WuJinZhiHaiBtnRender) => void,
  ) {
    super();
    this.touchArea = true;
    this.on('tap', () => onTap(this));
  }
  protected override createChildren(): void {
    this.txt_name.text = this.row.name;
    this.choose(false);
  }
  choose(on: boolean): void {
    this.img_ground.source = on ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(on);
  }
}

const X = 304;
const W = 400;

const WuJinZhiHaiPanelSkin = skin('WuJinZhiHaiPanelSkin', {
  frame: 'dialog',
  title: '无尽之海',
  w: 724,
  h: 470,
  parts: {
    scro_maps: { at: [20, 74], w: 272, h: 370 },
    grp_maps: { in: 'scro_maps', w: 272 },
    img_stage: { source: 'ui:stage:portal', at: [X, 64], w: W, h: 146 },
    txt_time: { size: 15, stroke: 1, align: 'center', at: [X, 182], w: W },
    btn_gift: { look: 'bare', icon: 'ui:icon:present:F4C566', iconSize: 34, at: [X + W - 50, 68], w: 44, h: 44 },
    txt_desc: { size: 14, wrap: true, pitch: 21, at: [X, 218], w: W, h: 44 },
    txt_rewards: { style: 'heading', text: '掉落预览', at: [X, 268] },
    list_rewards: { at: [X, 296], w: W, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    img_used: { source: 'ui:seal', at: [X, 410], w: 74, h: 30, text: '已使用' },
    btn_go: { text: '使用道具', look: 'quiet', at: [X + 100, 404], w: 136 },
    btn_free: { text: '进入', look: 'main', at: [X + 250, 404], w: 150 },
  },
});

/** Maps that can be entered for some time each day, and an item that gives more of it. */
export class WuJinZhiHaiPanel extends withSkin(PopUpBase, WuJinZhiHaiPanelSkin) {
  private buttons: WuJinZhiHaiBtnRender[] = [];
  private current?: WuJinZhiHaiBtnRender;

  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(() => this.enter(), this.btn_free);
    this.addAutoEventListener(() => this.useItem(), this.btn_go);
    this.addAutoEventListener(() => limitedGift.toggle(null, GIFT.activity), this.btn_gift);
    this.listen(this.txt_desc, 'link', ({ href, touch }) => ChatAnnounce.onLink(href, { x: touch.stageX, y: touch.stageY }));
    this.listen(this.scro_maps, 'scroll', () => this.placeButtons());

    this.hear(gd.arpgInst, { time: this.showTime });
    this.hear(gd.player, { flagItems: this.showItem });
    this.hear(gd.activity, { gifts: this.showGift });
  }

  override refr(): void {
    this.showTime();
    this.showMaps();
    this.showItem();
    this.showGift();
  }

  private showTime(): void {
    const { dreamlandTime } = gd.arpgInst;
    const left = Html.str(DateUtil.getTimeStrHMS(dreamlandTime), getCol(dreamlandTime > 0 ? Colour.some : Colour.none));
    this.txt_time.html = Html.str('今日剩余时间：', getCol(Colour.words)) + left;
  }

  /** The highest map that the player is ready for is chosen. */
  private showMaps(): void {
    for (const button of this.buttons) button.dispose();
    const rows = rowsOf(cm.mapPlay).filter(({ mapType, xscondition }) => mapType === SEA && Logic.checkCondition(xscondition));
    this.buttons = rows.map(row => this.grp_maps.addChild(new WuJinZhiHaiBtnRender(row, button => this.choose(button))));
    this.grp_maps.height = STEP.y * rows.length;
    const ready = rows.findLastIndex(({ typeCondition }) => typeCondition && Logic.checkCondition(typeCondition));
    const at = Math.max(0, ready);
    this.scro_maps.scrollV = at >= SHOWN ? STEP.y * (at - SHOWN + 1) : 0;
    this.placeButtons();
    if (this.buttons[at]) this.choose(this.buttons[at]);
  }
  /** The column keeps its slant while it scrolls. */
  private placeButtons(): void {
    const moved = this.scro_maps.scrollV / STEP.y;
    for (const [at, button] of this.buttons.entries()) button.setPosition(STEP.x * (at - moved), STEP.y * at);
  }
  private choose(button: WuJinZhiHaiBtnRender): void {
    this.current?.choose(false);
    this.current = button;
    button.choose(true);
    this.list_rewards.data = BoxUtil.getBoxList(button.row.showRewards);
    this.txt_desc.html = Lang.getId(String(button.row.text ?? ''));
  }

  private get item(): number {
    return moreTime()[1] ?? 0;
  }
  private showItem(): void {
    const { item } = this;
    this.addUseConsumption(item ? new UseConsumptionOb(`${item}#1`) : null, X + 100, 368);
    this.img_used.visible = gd.player.flagItemUseList.some(({ itemId, useNum }) => itemId === item && useNum > 0);
  }
  private showGift(): void {
    const gift = gd.activity.limitGiftInfo[GIFT.activity];
    const isOffered = !!gift && gift.isBuy !== 1 && (gift.time <= 0 || DateUtil.leftServerTime(gift.time) > 0);
    this.btn_gift.visible = isOffered;
    this.updateHint(this.btn_gift, isOffered, 34, 0);
    this.updateUIEff(this.btn_gift, isOffered ? UIEffect.BUTTON_EFF_RED : null);
  }

  private enter(): void {
    if (!this.current) return;
    if (gd.arpgInst.dreamlandTime > 0) DreamLandModel.ins().send2(this.current.row.id);
    else ncm.err('进入时间已用完');
  }
  private useItem(): void {
    if (!this.current) return;
    const count = gd.bag.getCount(this.item);
    if (count > 0) gd.bag.useItem(cellRecord(this.item, count));
    else ncm.err('道具数量不足');
  }
}

/** The window around the boundless sea. */
export class WuJiangHaiYuPop extends TabbedPop {
  protected override readonly tabs = { 0: { name: '', title: '试炼', page: 'WuJiangHaiYuPanel' } };
}
