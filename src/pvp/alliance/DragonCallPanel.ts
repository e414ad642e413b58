import type { Cell } from '../../config/cm';
import { dragonLog, packs } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { helpKey, offerHelp } from '../../ui/help';
import '../../ui/figures/BossFigure';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import type { CellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { hasPackLeft } from '../../util/packs';

declare module '../../boss/hints/floors' {
  interface XingdouRow {
    showRewards?: Cell;
    /** Rich text. */
    information?: string;
  }
}

const PICTURE = { w: 190, h: 236 } as const;
const dragon = (x: number) => ({ kind: 'boss', at: [x, 0], ...PICTURE }) as const satisfies Part;
const alive = (x: number) => ({ at: [x, PICTURE.h - 28], w: PICTURE.w, size: 15, stroke: 1.5, align: 'center' }) as const satisfies Part;
const side = { x: 396, w: 208, h: 416 } as const;

const DragonCallPanelSkin = skin('DragonCallPanelSkin', {
  w: 604,
  h: 480,
  parts: {
    fire: dragon(0),
    high: dragon(PICTURE.w + 8),
    txt_num1: alive(0),
    txt_num2: alive(PICTURE.w + 8),
    img_counts: { source: 'ui:inset', at: [0, 244], w: 388, h: 172 },
    txt_js: { at: [16, 266], w: 260, h: 80, size: 16, pitch: 42, wrap: true },
    txt_xiezhu: { at: [16, 350], w: 260, h: 42, size: 16, pitch: 42, wrap: true },
    item: { kind: 'item', at: [304, 284] },
    item_num: { kind: 'label', at: [284, 352], w: 100, size: 16, align: 'center' },
    img_side: { source: 'ui:inset', at: [side.x, 0], w: side.w, h: side.h },
    lab_reward: { style: 'heading', text: '掉落', at: [side.x + 12, 14] },
    list_reward: { at: [side.x + 10, 46], cell: BagEquipRender, layout: tile({ columns: 3, gap: 4 }) },
    txt_desc: { kind: 'longText', at: [side.x + 12, 188], w: side.w - 24, h: side.h - 200, size: 15, pitch: 24 },
    tip_cb: { kind: 'check', text: '神龙提醒', at: [0, 442] },
    btn_desc: { ...helpKey, at: [558, 6] },
    btn_log: { text: '击杀记录', look: 'quiet', at: [112, 432], w: 116 },
    btn_act: { text: '礼包', look: 'next', at: [236, 432], w: 100 },
    btn_go: { text: '前 往', look: 'main', at: [444, 432], w: 160 },
  },
});

const Group = { fire: 101, high: 102, help: 103 } as const;
const RULES = 1345;
const PACKS = 900_568;
const REMINDER = 4004;

/** "3/5" of the attempts that a group of dragons leaves. */
function attempts(group: number): string {
  const { count = 0, countLimit = 0 } = gd.boss.getXdCountBean(group) ?? {};
  return Html.str(`${count}/${countLimit}`, count > 0 ? Html.New101 : Html.New106);
}

/** The dragons that can be called: how many live, whose they may still become, and the way to them. */
export class DragonCallPanel extends withSkin(UIBase, DragonCallPanelSkin) {
  protected override myCreated(): void {
    this.alsoCloses(dragonLog);
    this.addAutoEventListener(() => packs.toggle(null, PACKS), this.btn_act);
    this.addAutoEventListener(() => PlayModel.ins().send3(gd.boss.getDagdonArr(Group.fire)?.map ?? 0), this.btn_go);
    this.addAutoEventListener(() => dragonLog.open(), this.btn_log);
    offerHelp(this, this.btn_desc, RULES);
    this.addAutoEventListener(() => this.switchReminder(), this.tip_cb);

    this.hear(gd.boss, { dragonCalls: this.showCounts, gardenCounts: this.showCounts });
    this.hear(gd.recharge, { purchases: this.showPacks });
    this.hear(gd.bag, { items: this.showHeld });
  }
  override refr(): void {
    MapModel.ins().send204();
    this.showDragons();
    this.showCounts();
    this.showPacks();
    this.tip_cb.selected = !!gd.player.getSetState(REMINDER);
  }

  private showDragons(): void {
    const { callDragonItem } = gd.boss;
    const row = gd.boss.getDagdonArr(Group.fire);
    this.fire.show(gd.boss.dragonOf(Group.fire));
    this.high.show(gd.boss.dragonOf(Group.high));
    this.list_reward.data = BoxUtil.getItemOrBox(row?.showRewards);
    this.txt_desc.html = row?.information ?? '';
    this.item.data = { itemId: callDragonItem, count: 1, config: cm.item[callDragonItem], hideGridEff: true, hidebg: true } as CellRecord;
    this.showHeld();
  }
  private showHeld(): void {
    this.item_num.text = gd.bag.getCount(gd.boss.callDragonItem);
  }
  private showCounts(): void {
    const living = (group: number): number => gd.boss.callDragonCount[gd.boss.dragonOf(group)] ?? 0;
    this.txt_num1.text = `地图数量：${living(Group.fire)}`;
    this.txt_num2.text = `地图数量：${living(Group.high)}`;
    this.txt_js.html = `${plain('九霄神龙归属次数：')}${attempts(Group.high)}\n${plain('燎原火凤归属次数：')}${attempts(Group.fire)}`;
    this.txt_xiezhu.html = plain('战盟协助次数：') + attempts(Group.help);
  }
  private showPacks(): void {
    this.btn_act.visible = hasPackLeft(PACKS);
    this.updateHint(this.btn_act, this.btn_act.visible, this.btn_act.width - 10);
  }
  private switchReminder(): void {
    const { value = -1, value2 = -1 } = gd.player.settingDic[REMINDER] ?? {};
    RoleModel.ins().send23(REMINDER, !gd.player.getSetState(REMINDER), undefined, value, value2);
  }
}
