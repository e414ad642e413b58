import { rowsOf } from '../../config/cm';
import { offlineHand } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { HOUR } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import type { OfflineRow } from '../../map/leaving';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { helpKey, offerHelp } from '../../ui/help';
import { cellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { PlainPop } from '../../ui/PlainPop';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { shownName } from '../../util/logic/names';

const OffLineMapRenderSkin = skin('OffLineMapRenderSkin', {
  w: 176,
  h: 46,
  parts: {
    img_ground: { w: 176, h: 46 },
    txt_name: { at: [12, 0], w: 152, h: 46, align: 'center', valign: 'middle', font: 'title', size: 16 },
  },
});

/** A step of the ladder of maps. */
class OffLineMapRender extends withSkin(ItemRenderer<OfflineRow>, OffLineMapRenderSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data && shownName(this.data);
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'ui:row.on' : 'ui:row.off';
    this.txt_name.color = rowInk(this.selected);
  }
}

const X = 190;
const WIDTH = 414;
const ground = (y: number, signs = 4) => ({ source: `ui:heading.${signs}`, at: [X, y], w: WIDTH, h: 20 }) as const;
const heading = (y: number, text: string) => ({ style: 'heading', at: [X + 17, y], text }) as const;
const cells = { cell: BagEquipRender48, layout: horizontal({ gap: 6 }) } as const;

const OffLineHandSkin = skin('OffLineHandPopSkin', {
  w: 604,
  h: 484,
  parts: {
    map_list: { kind: 'list', w: 176, h: 484, scroll: 'down', cell: OffLineMapRender, layout: vertical({ gap: 4 }) },
    txt_map: { style: 'heading', at: [X, 4], w: 250 },
    btn_desc: { ...helpKey, at: [564, 0] },
    scro_show: { sideways: true, at: [X, 38], w: 266, h: 48 },
    show_list: { kind: 'list', in: 'scro_show', ...cells },
    check_map: { text: '在此挂机', at: [484, 50], w: 120, h: 24 },
    enter_btn: { kind: 'button', text: '前往解锁', look: 'next', at: [472, 42], w: 132, h: 40 },
    txt_lock: { at: [464, 38], w: 140, h: 48, align: 'right', valign: 'middle', color: '#84949A', text: '通关上一地图后开放', wrap: true },

    img_gains: ground(102),
    txt_gains: heading(102, '离线收获'),
    show_no: { kind: 'label', style: 'dim', at: [X, 180], w: WIDTH, align: 'center', text: '下线后，角色会继续挂机收集奖励' },
    grp_reward: { at: [X, 134], w: WIDTH, h: 132 },
    offTime: { kind: 'label', in: 'grp_reward', w: WIDTH },
    img_yuanbao: { in: 'grp_reward', at: [0, 28], w: 28, h: 28 },
    txt_yuanbao: { in: 'grp_reward', at: [36, 28], w: 100, h: 28, valign: 'middle', size: 15 },
    img_exp: { in: 'grp_reward', at: [150, 28], w: 28, h: 28 },
    txt_exp: { in: 'grp_reward', at: [186, 28], w: 100, h: 28, valign: 'middle', size: 15 },
    scro_reward: { in: 'grp_reward', sideways: true, at: [0, 66], w: 266, h: 48 },
    reward_list: { kind: 'list', in: 'scro_reward', ...cells },
    get_btn: { kind: 'button', in: 'grp_reward', text: '领取奖励', look: 'main', at: [282, 68], w: 132, h: 44 },

    img_privilege: ground(274, 6),
    txt_privilege: heading(274, '离线挂机特权'),
    grp_time: { at: [X, 306], w: WIDTH, h: 178 },
    showtxt: { kind: 'label', in: 'grp_time', w: WIDTH, pitch: 21, wrap: true },
    gettime_btn: { kind: 'button', in: 'grp_time', text: '领取时间', look: 'next', at: [282, 134], w: 132, h: 44 },
    grp_buy: { at: [X, 306], w: WIDTH, h: 178 },
    buy_tip: { kind: 'label', in: 'grp_buy', w: WIDTH, pitch: 24, wrap: true },
    buy_limit: { kind: 'label', in: 'grp_buy', at: [0, 134], w: WIDTH, h: 44, align: 'right', valign: 'middle', color: '#84949A' },
    buy_btn: { kind: 'button', in: 'grp_buy', text: '购买特权', look: 'next', at: [282, 134], w: 132, h: 44 },
  },
});
const ACTIVITY = 160_002;
const RULES = { text: 9669 };
const INGOTS = [20, 41];
const EXPERIENCE = 4;
/** Numbered colours: of plain words, of a lack, of what is fine. */
const Colour = { plain: 46, lack: 49, fine: 50 } as const;

const tinted = (text: string, colour: number): string => Html.str(text, getCol(colour));
/** The ladder from the map on which the role gathers upwards; what lies below comes last. */
const fromHere = (rows: readonly OfflineRow[], here: number): OfflineRow[] => [
  ...rows.filter(({ id }) => id >= here),
  ...rows.filter(({ id }) => id < here),
];

/** Where the character gathers while the player is away, what it has found, and for how long it still can. */
export class OffLineHand extends withSkin(UIBase, OffLineHandSkin) {
  private selectcfg?: OfflineRow;

  protected override myCreated(): void {
    const model = ActivityModel.ins();
    this.img_yuanbao.source = CommonUtils.getMoneyIcon(INGOTS[0]!);
    this.img_exp.source = CommonUtils.getMoneyIcon(EXPERIENCE);
    this.listen(this.map_list, 'itemTap', ({ item }) => {
      this.selectcfg = item;
      this.updateContent();
    });
    this.listen(this.check_map, 'change', () => {
      if (this.check_map.selected && this.selectcfg) model.send173(this.selectcfg.id);
      else this.updateContent();
    });
    this.addAutoEventListener(this.unlock, this.enter_btn);
    this.addAutoEventListener(() => model.send172(1), this.get_btn);
    this.addAutoEventListener(() => model.send172(0), this.gettime_btn);
    this.addAutoEventListener(() => model.send175(), this.buy_btn);
    offerHelp(this, this.btn_desc, RULES.text);

    this.hear(gd.activity, { offline: this.setlist });
  }

  override refr(): void {
    gd.activity.see(ACTIVITY, () => gd.angler.sawPage('offline'));
    const { off_condition = '', off_recharge = 0 } = gd.activity;
    this.buy_btn.visible = Logic.checkCondition(off_condition);
    this.buy_limit.visible = !this.buy_btn.visible;
    this.buy_limit.text = Logic.getConditionListShow(off_condition);
    this.buy_tip.text = `1个月内每日专享8小时离线挂机特权，消耗${off_recharge}灵符`;
    this.setlist();
  }

  private setlist(): void {
    const rows = fromHere(rowsOf(cm.offline), gd.activity.offline?.hangId ?? 0);
    this.selectcfg ??= rows[0];
    this.map_list.data = rows;
    this.map_list.selectedItem = this.selectcfg;
    this.updateContent();
  }

  private updateContent(): void {
    if (this.selectcfg) this.showMap(this.selectcfg);
    this.showGains();
    this.showPrivilege();
  }

  private showMap(row: OfflineRow): void {
    const { hangId = 0, nowId = rowsOf(cm.offline)[0]?.id ?? 0 } = gd.activity.offline ?? {};
    const hangsHere = row.id === hangId;
    const state = hangsHere ? tinted('（挂机中）', Colour.fine) : row.id >= nowId ? tinted('（未解锁）', Colour.lack) : '';
    this.txt_map.html = Html.esc(shownName(row)) + state;
    this.show_list.data = BoxUtil.getBoxList(row.boxid);
    this.enter_btn.visible = row.id === nowId;
    this.txt_lock.visible = row.id > nowId;
    this.check_map.visible = row.id < nowId;
    this.check_map.selected = hangsHere;
    this.check_map.touchEnabled = !hangsHere; // only another map ends it
  }

  /** Ingots and experience are sums; everything else lies in cells. */
  private showGains(): void {
    const { offline } = gd.activity;
    const gains = present(offline?.itemIds).map(({ itemId, count }) => ({ itemId, count: count.toNumber() }));
    const sum = (ids: readonly number[]) => gains.reduce((all, { itemId, count }) => all + (ids.includes(itemId) ? count : 0), 0);
    this.show_no.visible = gains.length === 0;
    this.grp_reward.visible = gains.length > 0;
    this.txt_yuanbao.text = Html.numToWan(sum(INGOTS));
    this.txt_exp.text = Html.numToWan(sum([EXPERIENCE]));
    const things = gains.filter(({ itemId }) => ![...INGOTS, EXPERIENCE].includes(itemId));
    this.reward_list.data = things.map(({ itemId, count }) => cellRecord(itemId, count));
    this.offTime.html = tinted('本次离线挂机时长：', Colour.plain) + DateUtil.getTimeStrHMS(offline?.offTime ?? 0);
    this.updateUIEff(this.get_btn, gains.length > 0 ? UIEffect.BUTTON_EFF_RED : null);
  }

  private showPrivilege(): void {
    const { offline, off_hour = 0, all_off_time = 0 } = gd.activity;
    const left = (offline?.vipTime.toNumber() ?? 0) - DateUtil.serverNow();
    this.grp_time.visible = left > 0;
    this.grp_buy.visible = !this.grp_time.visible;
    if (!offline || left <= 0) return;
    const { count, remainTime } = offline;
    const hours = count === 1 || remainTime + off_hour * HOUR > all_off_time * HOUR ? 0 : off_hour;
    this.gettime_btn.visible = hours > 0;
    this.updateUIEff(this.gettime_btn, hours > 0 ? UIEffect.BUTTON_EFF_RED : null);
    const remaining = remainTime > 0 ? DateUtil.getLeftTimeStr3(remainTime) : '0小时0分钟';
    this.showtxt.html = [
      `可领取挂机时间：${tinted(`${hours}小时`, Colour.fine)}`,
      `剩余离线挂机时间：${tinted(remaining, Colour.fine)}`,
      `挂机特权将于${tinted(DateUtil.getLeftTimeStr3(left / 1000), Colour.fine)}过期`,
    ].join('\n\n');
  }

  private unlock(): void {
    const { duplicate } = this.selectcfg ?? {};
    offlineHand.close();
    if (duplicate) DuplicateModel.ins().send2(duplicate);
  }
}

/** The window of the page. */
export class OffLineHandPop extends PlainPop {
  protected override onRadioSelected(value: number): void {
    this.changePage(new OffLineHand(), '离线挂机');
    super.onRadioSelected(value);
  }
}
