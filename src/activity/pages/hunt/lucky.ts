import { type Cell, rowsOf, type Table } from '../../../config/cm';
import { cm, gd } from '../../../core/live';
import { horizontal, places, tile } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import { HuntModel } from '../../../net/modules/HuntModel';
import type { In } from '../../../net/records';
import { helpKey, offerHelp } from '../../../ui/help';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { CellRecord } from '../../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../../ui/item/cells';
import { BoxUtil } from '../../../util/BoxUtil';
import { luckyHuntLog, luckyHuntStore } from '../../doors';
import { ALWAYS, showTimeLeft } from '../Countdown';
import { lit } from '../draws/prizes';
import { PAGE } from '../head';
import { HUNT, HuntPage, huntParts } from './HuntPage';

/** A great reward of a round. It is sure once the luck has come so far. */
interface DajiangRow {
  id: number;
  activityId: number;
  boxid: Cell;
  max: number;
  sort?: number;
}

declare module '../../../config/cm' {
  interface Cm {
    /** By round. */
    dajiangxunbao: Table<Table<DajiangRow>>;
  }
}

interface GreatReward extends CellRecord {
  status?: boolean;
}

/** A great reward; once won it is marked. */
class XunBaoStatusBagEquipRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    this.mark('won', (this.data as GreatReward | undefined)?.status ? 'ml_ylq' : null, 2, 17, 56, 26);
  }
}

/** The great rewards of the player's round; the last round goes on for ever. */
export function roundOf(activity: number, curRound: number): DajiangRow[] {
  const last = Math.max(...Object.keys(cm.dajiangxunbao).map(Number));
  return rowsOf(cm.dajiangxunbao[Math.min(last, curRound)]).filter(row => row.activityId === activity);
}

/** The stage of the great rewards: they stand in two columns on each side of the luck that fills. */
const STAGE = { x: 18, w: 568, step: 72 } as const;
const COLUMNS = [0, STAGE.step, STAGE.w - STAGE.step - 60, STAGE.w - 60];
const aroundLuck = places(Array.from({ length: 48 }, (_, at) => [COLUMNS[at % 4]!, STAGE.step * Math.floor(at / 4)]));
const MIDDLE = { x: 182, w: 240 } as const;

const luckyParts = {
  ...huntParts,
  ck_btn: { ...huntParts.ck_btn, visible: false },
  desc: { kind: 'label', at: [18, 10], w: 566, h: 40, wrap: true, stroke: 1.2 },
  lab_great: { at: [MIDDLE.x, 56], w: MIDDLE.w, h: 26, text: '幸运大奖', style: 'heading', align: 'center', stroke: 1.2 },
  img_pro: { source: 'ui:orb:F4C566:0', at: [242, 90], w: 120, h: 120, touch: false },
  xyz_txt: {
    kind: 'label',
    at: [MIDDLE.x, 222],
    w: MIDDLE.w,
    h: 28,
    align: 'center',
    valign: 'middle',
    size: 18,
    font: 'title',
    stroke: 1.4,
  },
  scro_great: { at: [STAGE.x, 56], w: STAGE.w, h: 206 },
  xy_reward_list: { kind: 'list', in: 'scro_great', w: STAGE.w, cell: XunBaoStatusBagEquipRender, layout: aroundLuck },
  img_plain: { source: 'ui:glass', at: [10, 270], w: 584, h: 76, touch: false },
  lab_plain: { at: [22, 278], w: 84, h: 60, text: '普通奖励', style: 'heading', valign: 'middle', stroke: 1.2 },
  scro_plain: { at: [112, 278], w: 474, h: 60, sideways: true },
  pt_reward_list: { kind: 'list', in: 'scro_plain', cell: BagEquipRender, layout: horizontal({ gap: 9 }) },
} as const;

/** A hunt with luck: every draw brings the next great reward nearer. */
export class ActivityXingYunXunBao extends withSkin(HuntPage, skin('ActivityXingYunXunBaoSkin', { ...HUNT, parts: luckyParts })) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.activity, { luckyHunt: this.updateInfo });
  }

  protected override get showsResults(): boolean {
    return true;
  }

  protected override ask(): void {
    HuntModel.ins().send13(this.activityId);
  }

  protected get record() {
    return gd.activity.activityXunBao[this.activityId];
  }

  protected override rewardshow(): void {
    this.desc.html = this.row?.description;
    this.updateInfo();
  }

  protected updateInfo(): void {
    const { record } = this;
    if (!record) return;
    const order = this.inOrder(roundOf(this.activityId, record.curRound), record);
    this.showGreat(
      order.map(({ id, boxid }) => {
        const status = record.getRewards.includes(id);
        return BoxUtil.getItemOrBox(boxid).map((item): GreatReward => ({ ...item, iconBg: 'equip_grid_xb', status }));
      }),
    );
    this.pt_reward_list.data = BoxUtil.getItemOrBox(this.row?.param);
    this.updatecost();
    this.showLuck(record.luckNum, this.nextOf(order, record)?.max);
  }

  /** The great rewards as the page lists them. */
  protected inOrder(rows: readonly DajiangRow[], { rewardOrder }: In<4280>): DajiangRow[] {
    return rewardOrder.flatMap(id => rows.find(row => row.id === id) ?? []);
  }
  /** The one that the luck leads to; none once all were won. */
  protected nextOf(order: readonly DajiangRow[], { getRewards }: In<4280>): DajiangRow | undefined {
    return order.find(({ id }) => !getRewards.includes(id));
  }
  protected showGreat(rewards: readonly GreatReward[][]): void {
    this.xy_reward_list.data = rewards.flat();
  }
  protected showLuck(luck: number, most: number | undefined): void {
    this.img_pro.source = `ui:orb:F4C566:${most ? Math.min(100, Math.round((100 * luck) / most)) : 100}`;
    this.xyz_txt.html = most ? `当前幸运值：${lit(`${luck}/${most}`)}` : '';
  }

  protected override draw(count: number): void {
    ActivityModel.ins().send281(this.activityId, count);
  }

  protected override closed(): void {} // results stay open
}
const HELP = 9601;
const FIRST_ROW = 6;
const down = <const P extends { at: readonly [number, number] }>(part: P) => ({ ...part, at: [part.at[0], part.at[1] + 46] }) as const;

const ActivityNewXingYunSkin = skin('ActivityNewXingYunSkin', {
  ...PAGE,
  parts: {
    ...luckyParts,
    img_bg: { ...luckyParts.img_bg, ...PAGE },
    img_icon1: down(luckyParts.img_icon1),
    price1: down(luckyParts.price1),
    btn_yc: down(luckyParts.btn_yc),
    hint1: down(luckyParts.hint1),
    img_icon2: down(luckyParts.img_icon2),
    price2: down(luckyParts.price2),
    btn_sc: down(luckyParts.btn_sc),
    hint2: down(luckyParts.hint2),
    img_icon3: down(luckyParts.img_icon3),
    price3: down(luckyParts.price3),
    btn_wsc: down(luckyParts.btn_wsc),
    hint3: down(luckyParts.hint3),
    desc: { ...luckyParts.desc, at: [18, 44], w: 500, h: 32 },
    txt_time: { at: [18, 12], w: 260, h: 24, valign: 'middle', stroke: 1.2 },
    btn_jl: { at: [300, 8], w: 80, h: 34, look: 'quiet', text: '记录' },
    btn_ck: { at: [388, 8], w: 80, h: 34, look: 'quiet', text: '仓库' },
    lab_desc: { ...luckyParts.lab_desc, at: [480, 12] },
    btn_js: { ...helpKey, at: [556, 6] },
    lab_great: { ...luckyParts.lab_great, at: [MIDDLE.x, 76] },
    img_pro: { ...luckyParts.img_pro, at: [232, 108], w: 140, h: 140 },
    xyz_txt: { ...luckyParts.xyz_txt, at: [MIDDLE.x, 262] },
    scro_great: { at: [STAGE.x, 84], w: 132, h: 206 },
    xy_reward_list: { ...luckyParts.xy_reward_list, visible: false },
    xy_reward_list1: { kind: 'list', in: 'scro_great', cell: XunBaoStatusBagEquipRender, layout: tile({ columns: 2, gap: 12 }) },
    xy_reward_list2: {
      kind: 'list',
      at: [STAGE.x + STAGE.w - 132, 84],
      w: 132,
      h: 206,
      scroll: 'down',
      cell: XunBaoStatusBagEquipRender,
      layout: tile({ columns: 2, gap: 12 }),
    },
    img_plain: { ...luckyParts.img_plain, at: [10, 306] },
    lab_plain: { ...luckyParts.lab_plain, at: [22, 314] },
    scro_plain: { ...luckyParts.scro_plain, at: [112, 320], h: 48 },
    pt_reward_list: { ...luckyParts.pt_reward_list, cell: BagEquipRender48 },
  },
});

/** The same as a page of its own, with its records and the warehouse. */
export class ActivityNewXingYun extends withSkin(ActivityXingYunXunBao, ActivityNewXingYunSkin) {
  protected override myCreated(): void {
    super.myCreated();
    offerHelp(this, this.btn_js, HELP);
    this.addAutoEventListener(() => luckyHuntLog.toggle(this.activityId), this.btn_jl);
    this.addAutoEventListener(() => luckyHuntStore.toggle(), this.btn_ck);

    this.hear(gd.xunbao, { warehouse: this.showStored });
  }

  protected override rewardshow(): void {
    super.rewardshow();
    const { row } = this;
    if (!row) return;
    gd.activity.see(row.id);
    this.showStored();
    showTimeLeft(this, row, ALWAYS);
  }

  protected override inOrder(rows: readonly DajiangRow[], record: In<4280>): DajiangRow[] {
    return super.inOrder(rows, record).sort((one, other) => (one.sort ?? 0) - (other.sort ?? 0));
  }
  /** Here they are won by their number. */
  protected override nextOf(order: readonly DajiangRow[], { getRewards }: In<4280>): DajiangRow | undefined {
    return [...order].sort((one, other) => one.id - other.id)[getRewards.length];
  }
  protected override showGreat(rewards: readonly GreatReward[][]): void {
    this.xy_reward_list1.data = rewards.slice(0, FIRST_ROW).flat();
    this.xy_reward_list2.data = rewards.slice(FIRST_ROW).flat();
  }
  private showStored(): void {
    this.updateHint(this.btn_ck, gd.xunbao.checkXunbaoRecycleHint());
  }
}
