import { type Cell, rowsOf } from '../../config/cm';
import type { AdvancetowRow } from '../../config/rows';
import { daily } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { showFeatureIcon } from '../featureIcon';
import { BagEquipRender40 } from '../item/cells';
import { UIBase } from '../UIBase';

/** A feature that opens soon, with a reward for reaching it. It is listed, and open, when its conditions hold. */
type AdvanceRow = AdvancetowRow & {
  daytxt?: string;
  txt?: string;
  rewardPew?: Cell;
  reward?: Cell;
  page?: Cell;
};

const isOpen = (row: AdvanceRow): boolean => Logic.checkCondition(row.txtconditions);
const isClaimed = (row: AdvanceRow): boolean => gd.player.advanceRewArr.includes(row.id);

const AdvanceItemSkin = skin('AdvanceItemSkin', {
  frame: 'row',
  w: 590,
  h: 96,
  parts: {
    img_icon: { at: [2, 8], w: 80, h: 80, touch: false },
    txt_time: { at: [84, 12], size: 16, w: 130 },
    txt_tip: { at: [84, 38], w: 130, h: 50, wrap: true, size: 13, pitch: 17, color: '#9AA7A3' },
    txt_pew: { at: [228, 10], style: 'small', text: '开放内容' },
    itemlist1: { kind: 'list', at: [228, 36], cell: BagEquipRender40, layout: horizontal({ gap: 4 }) },
    txt_reward: { at: [356, 10], style: 'small', text: '达成奖励' },
    itemlist2: { kind: 'list', at: [356, 36], cell: BagEquipRender40, layout: horizontal({ gap: 4 }) },
    btn_go: { right: 14, verticalCenter: 0, text: '前往', look: 'next', w: 92, h: 40 },
    btn_get: { right: 14, verticalCenter: 0, text: '领取', look: 'main', w: 92, h: 40 },
    img_hint: { right: 12, top: 24, source: 'h_hint', w: 12, h: 12, touch: false },
    txt_notOpen: { right: 14, verticalCenter: 0, w: 92, align: 'center', text: '未开放', color: '#84949A' },
    img_get1: { at: [250, 42], source: 'ui:seal', w: 64, h: 26, touch: false },
    img_get2: { at: [376, 42], source: 'ui:seal', w: 64, h: 26, touch: false },
  },
});

/** A feature to come: when it opens, what it gives, and the reward for reaching it. */
class AdvancePanelItem extends withSkin(ItemRenderer<AdvanceRow>, AdvanceItemSkin) {
  protected override createChildren(): void {
    this.btn_go.on('tap', this.goPage, this);
    this.btn_get.on('tap', this.getReward, this);
    this.img_get1.caption = this.img_get2.caption = '已领取';
  }

  protected override dataChanged(): void {
    const row = this.data;
    const open = isOpen(row);
    const claimed = isClaimed(row);
    this.shining = open && !claimed;
    showFeatureIcon(this.img_icon, row);
    this.txt_time.text = row.daytxt;
    this.txt_time.color = open ? ink.good : ink.bad;
    this.txt_tip.html = row.txt;
    this.itemlist1.data = BoxUtil.getItemOrBox(row.rewardPew);
    this.itemlist2.data = BoxUtil.getItemOrBox(row.reward).map(cell => Object.assign(cell, { iconBg: 'sz_grid_bg' }));
    this.txt_notOpen.visible = !open;
    this.btn_go.visible = open && claimed;
    this.btn_get.visible = this.img_hint.visible = open && !claimed;
    this.img_get1.visible = this.img_get2.visible = claimed;
  }

  private goPage(): void {
    if (daily.window) daily.close();
    Logic.checkLinkOpen(this.data?.page);
  }
  private getReward(): void {
    RoleModel.ins().send106(this.data!.id);
  }
}

const AdvancePanelSkin = skin('AdvancePanelSkin', {
  w: 604,
  h: 484,
  parts: { scro_item: {}, list_item: { in: 'scro_item', cell: AdvancePanelItem, layout: vertical({ gap: 6 }) } },
  rows: 'scro_item',
});

/** Every feature to come: first those whose reward waits, then the closed ones, then those that are done. */
export class ActiveAdvancePanel extends withSkin(UIBase, AdvancePanelSkin) {
  protected override myCreated(): void {
    this.list_item.selectable = false;

    this.hear(gd.player, { advanceRewArr: this.initList });
  }

  override refr(): void {
    this.initList();
  }

  private initList(): void {
    const rows = (rowsOf(cm.advancetow) as AdvanceRow[]).filter(row => Logic.checkCondition(row.conditions));
    const place = (row: AdvanceRow): number => (!isOpen(row) ? 1 : isClaimed(row) ? 2 : 0);
    this.list_item.data = rows.sort((a, b) => place(a) - place(b));
  }
}
