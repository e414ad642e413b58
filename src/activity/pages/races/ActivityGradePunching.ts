import type { Cell, Table } from '../../../config/cm';
import type { ActivityRow } from '../../../config/rows';
import { cm, gd } from '../../../core/live';
import { ItemRenderer } from '../../../engine/List';
import { horizontal, vertical } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { ActivityModel } from '../../../net/modules/ActivityModel';
import type { In } from '../../../net/records';
import { hearGoals } from '../../../ui/hearGoals';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../util/BoxUtil';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { ink } from '../../../util/logic/colours';
import { raceRanking, singlePayment } from '../../doors';
import type { Ranking } from '../../store/writers';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS, type CountdownLook } from '../Countdown';
import { headParts, PAGE, showTitle } from '../head';
import { measureOf } from './rankWords';

/** The reward for some places of a ranking. */
export interface RankRow {
  start: number;
  end: number;
  index: number;
  showReward?: Cell;
  /** What a player needs for the place, while nobody has it. */
  rankNeedDesc?: string;
}

declare module '../../../config/cm' {
  interface Cm {
    activityranks: Table<readonly RankRow[]>;
  }
}

type Ranked = Ranking['rankInfoList'][number] & object;
interface Place {
  config: RankRow;
  rank: number;
  msg?: Ranked;
  activity: ActivityRow;
}
const PAYMENTS = 17_021;
/** Spending, bonus gifts for payments, and worn equipment. */
const Kind = { spending: 29, fire: 117, equipment: 493 };
/** The places from here on share one reward, which stands below the list; of equipment those that are listed. */
const SHARED = 4;
const LISTED = 10;

const GradePunchingRenderSkin = skin('ActivityGradePunchingRenderSkin', {
  frame: 'row',
  w: 604,
  h: 76,
  parts: {
    img_rank: { source: 'ui:medal', at: [16, 16], w: 44, h: 44 },
    txt_name: { at: [76, 14], w: 190, h: 24, style: 'strong', valign: 'middle' },
    txt_value: { at: [76, 42], w: 190, h: 20, valign: 'middle', color: '#62E06A' },
    list_item: { at: [276, 8], w: 220, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    btn_look: { at: [504, 20], w: 84, h: 36, text: '查看', look: 'quiet' },
  },
});

/** A place of the ranking: who holds it, or what it takes. */
class GradePunchingRender extends withSkin(ItemRenderer<Place>, GradePunchingRenderSkin) {
  protected override createChildren(): void {
    this.btn_look.on('tap', () => this.data?.msg && gd.chat.sendGetPlayerInfo(this.data.msg.rid, 5));
  }

  protected override dataChanged(): void {
    const { config, rank, msg, activity } = this.data;
    this.img_rank.caption = String(rank);
    if (msg) this.txt_name.text = msg.roleName;
    else this.txt_name.html = config.rankNeedDesc;
    this.txt_name.y = msg ? 14 : 26;
    this.txt_value.text = msg ? String(measureOf(activity).of?.(msg.param, msg.level) ?? '') : '';
    this.btn_look.visible = msg !== undefined;
    this.list_item.data = BoxUtil.getItemOrBox(config.showReward);
  }
}

const ActivityGradePunchingSkin = skin('ActivityGradePunchingSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    list: { kind: 'list', at: [0, 100], w: 604, h: 244, scroll: 'down', cell: GradePunchingRender, layout: vertical({ gap: 6 }) },
    img_own: { source: 'ui:inset', at: [0, 352], w: 604, h: 132 },
    txt_rank: { at: [16, 364], w: 220, h: 24, style: 'strong', valign: 'middle' },
    txt_mine: { at: [16, 392], w: 220, h: 22, valign: 'middle' },
    lab_tip1: { at: [244, 358], w: 344, h: 20, style: 'dim', valign: 'middle' },
    item_list: { kind: 'list', at: [244, 380], w: 348, h: 60, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    btn_look: { at: [16, 430], w: 100, h: 40, text: '查看排行' },
    btn_lvup: { at: [124, 430], w: 112, h: 40, text: '前往提升', look: 'main' },
    btn_rew: { at: [484, 444], w: 108, h: 34, text: '充值奖励', look: 'next' },
  },
});

/** The ranking of a measure, its rewards, and where the player stands. */
export class ActivityGradePunching extends withSkin(ActivityPage, ActivityGradePunchingSkin) {
  protected override readonly timeLook: CountdownLook = { ...ALWAYS, rule: 'remainder' };
  /** Ranked players by their place. */
  ranks = new Map<number, Ranked>();

  protected override myCreated(): void {
    this.hear(gd.activity, {
      ranks: ({ groupId }: In<4005>) => groupId === this.actMsg.group && this.updateInfo(),
      ownRank: this.updateInfo,
      yupeiLv: this.updateMineInfo,
      xunzhangLv: this.updateMineInfo,
    });
    hearGoals(this, this.showPaymentDot, () => PAYMENTS);
    this.hear(gd.recharge, { payments: this.showPaymentDot });
    this.addAutoEventListener(() => raceRanking.open(this.actMsg), this.btn_look);
    this.addAutoEventListener(() => Logic.checkLinkOpen(this.actMsg.link), this.btn_lvup);
    this.addAutoEventListener(() => singlePayment.open(null, PAYMENTS), this.btn_rew);
  }

  protected override ask(): void {
    if (this.actMsg.activityType === Kind.spending) gd.activity.see(this.actMsg.id);
    ActivityModel.ins().send27(this.actMsg.id);
  }

  protected override showPage(): void {
    const { title } = measureOf(this.actMsg);
    if (title) showTitle(this, title);
    this.lab_tip1.text = this.actMsg.activityType === Kind.equipment ? '详情' : '参与奖励';
    const payments = cm.activitys[PAYMENTS];
    this.btn_rew.visible = !!payments && this.actMsg.activityType === Kind.fire && Logic.checkCondition(payments.conditions);
    this.showPaymentDot();
  }

  protected override updateInfo(): void {
    const { group, id, activityType } = this.actMsg;
    const ranked = (gd.activity.activityranks[group]?.[id]?.rankInfoList ?? []).filter(one => one !== null);
    this.ranks = new Map(ranked.map(one => [one.rank, one]));
    const own = ranked.find(one => one.roleName === gd.player.roleName)?.rank ?? 0;
    const bands = cm.activityranks[id] ?? [];
    const isEquipment = activityType === Kind.equipment;
    const places = isEquipment ? bands.filter(band => band.end <= LISTED) : bands.filter(band => band.start !== SHARED);
    const band = bands.find(({ start, end }) => (isEquipment ? start <= own && own <= end : start === SHARED));
    this.list.data = places.flatMap(config => this.placesOf(config, isEquipment ? config.end : config.start));
    this.item_list.data = BoxUtil.getItemOrBox(band?.showReward);
    this.txt_rank.html = `我的排名：${Html.str(own || '未上榜', ink.good)}`;
    this.updateMineInfo();
  }

  private placesOf(config: RankRow, last: number): Place[] {
    const count = last - config.start + 1;
    return Array.from({ length: count }, (_, at) => config.start + at).map(rank => ({
      config,
      rank,
      activity: this.actMsg,
      msg: this.ranks.get(rank),
    }));
  }

  private updateMineInfo(): void {
    const { caption, own, raise } = measureOf(this.actMsg);
    this.txt_mine.text = caption + own(this.actMsg);
    if (raise) this.btn_lvup.label = raise;
  }

  private showPaymentDot(): void {
    this.updateHint(this.btn_rew, gd.activity.checkYhRewardBean(PAYMENTS));
  }
}
