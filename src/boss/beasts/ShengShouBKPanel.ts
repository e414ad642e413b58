import { rowsOf } from '../../config/cm';
import type { BossTiaoZhanRow } from '../../config/rows';
import { pointRewards } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import '../../ui/figures/BossFigure';
import { packsButton } from '../parts/gifts';
import '../parts/Revival';
import { firstOf } from '../parts/words';
import { isWeekend, nextVisit } from './schedule';

const Kind = { weekend: 120, gated: 121 } as const;
const POINTS = 100;
const PACKS = 607_013;

const STAGE = { w: 340, h: 420 } as const;
const SIDE = { x: 352, w: 252 } as const;
const ShengShouBKSkin = skin('ShengShouBKSkin', {
  w: 604,
  h: 484,
  parts: {
    grp_monster: { kind: 'boss', ...STAGE, h: 370 },
    txt_days: { size: 14, stroke: 1.5, align: 'center', at: [0, 378], w: STAGE.w, text: '周六、周日20:30降临' },
    boss_tip: { kind: 'revival', size: 17, stroke: 1.5, align: 'center', at: [0, 399], w: STAGE.w },
    img_side: { source: 'ui:inset', at: [SIDE.x, 0], w: SIDE.w, h: 182 },
    cap_rewards: { kind: 'label', style: 'heading', text: '掉落', at: [SIDE.x + 14, 10] },
    list_reward: {
      at: [SIDE.x + 14, 40],
      w: 228,
      h: 130,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 3, gap: 18, rowGap: 8 }),
    },
    txt_tip: { size: 14, pitch: 22, at: [SIDE.x + 4, 196], w: SIDE.w - 8, h: 132, wrap: true },
    img_score: { source: 'ui:inset', at: [SIDE.x, 344], w: SIDE.w, h: 76 },
    cap_score: { kind: 'label', style: 'heading', text: '圣兽积分', at: [SIDE.x + 14, 354] },
    txt_score: { size: 16, at: [SIDE.x + 14, 386], w: 112 },
    btn_score: { text: '积分奖励', look: 'quiet', at: [SIDE.x + 132, 364], w: 108, h: 40 },
    btn_act: { text: '礼包', look: 'next', at: [0, 440], w: 84, h: 44 },
    txt_cond: { size: 14, valign: 'middle', at: [100, 440], w: 336, h: 44 },
    jd_enter: { kind: 'button', text: '进入宝库', look: 'next', at: [280, 440], w: 156, h: 44 },
    btn_go: { look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** The vault of the holy beasts: its boss comes at the weekend, and behind it waits another one for who has enough points. */
export class ShengShouBKPanel extends withSkin(UIBase, ShengShouBKSkin) {
  private readonly rows = rowsOf(cm.bossTiaoZhan);
  private readonly weekend = this.rowOf(Kind.weekend);
  private readonly gated = this.rowOf(Kind.gated);
  /** Whose map tells whether the boss is there. */
  private readonly watched = this.rows.findLast(({ type1 }) => type1 === Kind.gated);

  private showPacks!: () => void;

  private rowOf(kind: number): BossTiaoZhanRow | undefined {
    return this.rows.find(({ type1, type2 }) => type1 === kind && type2 === 1);
  }
  protected override myCreated(): void {
    const travel = (row: BossTiaoZhanRow | undefined) => () => void (row && Logic.deliverToFindNpc(Number(row.deliver)));
    this.addAutoEventListener(travel(this.weekend), this.btn_go);
    this.addAutoEventListener(travel(this.gated), this.jd_enter);
    this.addAutoEventListener(() => pointRewards.open(gd.player.getJiFenConfig()), this.btn_score);
    this.showPacks = packsButton(this, this.btn_act, () => PACKS);
    this.hear(gd.boss, { garden: this.showBoss, gardenCounts: this.showBoss });
    this.hear(gd.xuanShang, { numbers: this.showTime, returns: this.showTime });
    this.hear(gd.player, { mirror: this.showPoints, points: this.showPoints });
    this.hear(gd.recharge, { purchases: this.showPacks });
  }
  override refr(): void {
    if (this.watched) XuanshangModel.ins().send3(this.watched.type);
    this.showBoss();
    this.showPoints();
    this.showWays();
    this.showPacks();
  }

  private showBoss(): void {
    this.grp_monster.show(firstOf(this.weekend?.showid));
    this.list_reward.data = BoxUtil.getBoxList(this.weekend?.showReward);
    this.txt_tip.html = this.weekend?.txt;
  }
  private showPoints(): void {
    const most = gd.player.getJiFenConfig().at(-1)?.point ?? 0;
    this.txt_score.text = `${gd.player.SYFYInfo[POINTS] ?? 0}/${most}`;
    this.updateHint(this.btn_score, gd.angler.jifenHint);
  }
  private showWays(): void {
    const isIn = !!this.gated && Logic.checkCondition(this.gated.condition);
    this.jd_enter.visible = isIn;
    this.updateHint(this.jd_enter, isIn);
    this.txt_cond.html = isIn ? '' : met('获得800积分可进入，击杀BOSS抢夺豪华大奖！', false);
    this.btn_go.label = isWeekend() ? '前往击杀' : '周末开启';
    this.updateHint(this.btn_go, !!this.weekend && Logic.checkCondition(this.weekend.condition));
  }
  /** On the days between, nothing is counted. */
  private showTime(): void {
    if (!isWeekend()) return;
    const map = Number(this.watched?.mapid);
    const end = nextVisit(!!gd.xuanShang.mapMonsterTime[map] && (gd.xuanShang.mapMonsterNum[map] ?? 0) > 0);
    if (end === undefined) this.boss_tip.say(met('下周六20:30开启', true));
    else this.boss_tip.until(end, { ready: '已复活', time: DateUtil.getTimeLeft });
  }
}
