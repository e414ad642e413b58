import { rowsOf } from '../../config/cm';
import { condition, hasSetting, setting } from '../../config/setting';
import { antiques, tierRebates, treasureVault } from '../../core/doors';
import { isForeignReview } from '../../core/host';
import { cm, gd, uim } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Part } from '../../engine/skin';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { homePlaces } from '../../ui/homePlaces';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import type { NameMovieClip } from '../../util/NameMovieClip';
import { checkAcitvityAngler } from '../activity/groupDots';
import { loop } from '../loop';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { promo, promoBar, promoHint, promoIcon, promoLine } from './promo';

export const savingParts = {
  hongbao_grp: promo,
  icon_hongbao: { ...promoIcon, source: 'ui:activity:envelope:FF6A5E', in: 'hongbao_grp' },
  hongbao_bar: { ...promoBar, fill: 'CF4330', in: 'hongbao_grp' },
  hongbaoPro_txt: { ...promoLine, at: [-6, 56], in: 'hongbao_grp' },
  hongbao_hint: { ...promoHint, in: 'hongbao_grp' },
  fanli_grp: { ...promo, w: 150 },
  btn_fanli: { look: 'bare', icon: 'ui:activity:receive-money', iconSize: 46, w: 46, h: 46, at: [0, 0], in: 'fanli_grp' },
  fanli_bar: { ...promoBar, fill: 'F4C566', at: [50, 8], w: 96, in: 'fanli_grp' },
  fanli_txt: { ...promoLine, at: [50, 18], w: 96, in: 'fanli_grp' },
  fanli_showtxt: { ...promoLine, color: '#E1DAC0', align: 'left', at: [4, 50], w: 150, in: 'fanli_grp' },
  fanli_hint: { ...promoHint, at: [36, 2], in: 'fanli_grp' },
  btn_bybt: { look: 'bare', icon: 'ui:activity:shop', iconSize: 46, w: 46, h: 46, visible: false, in: 'grp_promo' },
  btn_bybt1: { look: 'bare', icon: 'ui:activity:shop', iconSize: 46, w: 46, h: 46, visible: false, in: 'grp_promo' },
  btn_antique: { look: 'bare', icon: 'ui:activity:stone-tablet', iconSize: 46, w: 46, h: 46, visible: false, in: 'grp_promo' },
  txt_red: { size: 12, stroke: 1.5, at: [250, 34] },
} as const satisfies Record<string, Part>;

const FULL = 0x01f801;
const PLAIN = 0xf1f1f1;
const RED_PACKETS = 629;
const REBATE = 401;
const SUBSIDY = { activity: 501_201, group: 201, window: 445 };
/** Who has the button of the antiques beside that of the subsidies. Without the row nobody has it. */
const seesAntiques = setting(500105, condition);

/** What fills up while the player plays or pays: red packets, the rebate, and the doors to subsidised goods. */
export class Savings implements WindowPart {
  private effects: { packets?: NameMovieClip; rebate?: NameMovieClip; waits?: NameMovieClip } = {};

  readonly hears = [
    from(gd.activity, {
      ...onEach(['hostButton', 'recycled'], () => this.showHongBaoGrp()),
      ...onEach(['activity', 'goal', 'goalBeside'], () => this.showSubsidyHint()),
      hints: () => this.showAntiqueHint(),
    }),
    from(gd.store, { row: () => this.showSubsidyHint() }),
    from(
      gd.player,
      onEach(['buttonBox', 'experienceAndLevel'], () => this.showHongBaoGrp()),
    ),
    from(gd.lilian, { plane: () => this.showHongBaoGrp() }),
    from(gd.bag, { redPackets: () => this.shwoRedBag() }),
    from(gd.tujian, { levels: () => this.showFanLiGrp() }),
    from(gd.recharge, { rebate: () => this.showFanLiGrp() }),
    from(gd.xuanShang, { goals: () => this.updateBybtBtn() }),
    from(gd.angler, {
      hints: () => {
        this.showRebateHint();
        this.showAntiqueHint();
      },
    }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    const tap = panel.addAutoEventListener.bind(panel);
    homePlaces.spare(panel.txt_red);
    tap(() => treasureVault.open(null, 1), panel.hongbao_grp);
    tap(() => tierRebates.open(), panel.btn_fanli);
    tap(() => uim.show(SUBSIDY.window), panel.btn_bybt, panel.btn_bybt1);
    tap(() => antiques.open(), panel.btn_antique);
  }

  refr(): void {
    this.shwoRedBag();
    this.showHongBaoGrp();
    this.showFanLiGrp();
    this.updateBybtBtn();
    const group = cm.activitys[SUBSIDY.activity]?.group;
    if (group) ActivityModel.ins().send3(group);
  }

  private shwoRedBag(): void {
    this.panel.txt_red.text = `今日红包：${gd.bag.redBagNum}元`;
  }

  /** Missions of the day fill the red packet. */
  private showHongBaoGrp(): void {
    const { hongbao_grp, hongbao_bar, hongbaoPro_txt, hongbao_hint } = this.panel;
    const data = gd.lilian.dailyMissionData;
    hongbao_grp.visible = (!data || data.turnCount >= 0) && Logic.checkOpenLevel(RED_PACKETS, 1) && !js_gameVars.WXGS;
    hongbao_bar.visible = !!data;
    if (!data) return;
    const { currCount, totalCount, turnCount } = data;
    const part = Math.max(0, Math.min(1, currCount / totalCount || 0));
    hongbao_bar.value = part;
    hongbao_hint.visible = turnCount > 0;
    hongbaoPro_txt.html = Html.str(`${currCount}/${totalCount}`, part === 1 ? FULL : PLAIN);
    if (turnCount > 0) this.effects.packets ??= loop(hongbao_grp, 'act_effect', [17, -2], [29, 23]);
    else {
      this.effects.packets?.dispose();
      this.effects.packets = undefined;
    }
  }

  /** The rebate on everything that the player has paid. */
  showFanLiGrp(): void {
    const { fold, fanli_grp, fanli_bar, fanli_txt, fanli_showtxt } = this.panel;
    const { totalMoney, totalReward } = gd.recharge.rebateData ?? { totalMoney: 0, totalReward: [] };
    fanli_grp.visible = fold.isShow && Logic.checkOpenLevel(REBATE) && !isForeignReview() && !js_gameVars.WXGS;
    const { money, next, part } = rebateStep(totalMoney, cm.forlifeRebate);
    fanli_bar.value = part;
    fanli_txt.html = Html.str(`${Math.min(next, totalMoney)}/${next}`, part === 1 ? FULL : PLAIN);
    fanli_showtxt.html = `每日可领取${Html.str(`${money}元`, ink.good)}红包`;
    this.showRebateHint();
    this.effects.rebate ??= loop(fanli_grp, 'hongBaoAni', [-18, -24], [23, 23]);
    if (totalReward.length) this.effects.waits ??= loop(fanli_grp, 'fanli_flash', [-13, 0], [23, 23], 1);
    else {
      this.effects.waits?.dispose();
      this.effects.waits = undefined;
    }
  }

  private showRebateHint(): void {
    this.panel.fanli_hint.visible = !!gd.angler.fanliHint;
  }

  private updateBybtBtn(): void {
    const { btn_bybt, btn_bybt1, btn_antique } = this.panel;
    const withAntiques = hasSetting(500105) && Logic.checkCondition(seesAntiques());
    btn_bybt.visible = !withAntiques && !!cm.activitys[SUBSIDY.activity];
    btn_bybt1.visible = btn_antique.visible = withAntiques;
  }

  private showSubsidyHint(): void {
    const { panel } = this;
    const button = panel.btn_bybt.visible ? panel.btn_bybt : panel.btn_bybt1;
    if (button.visible) panel.updateHint(button, checkAcitvityAngler(SUBSIDY.group));
  }
  private showAntiqueHint(): void {
    const { btn_antique } = this.panel;
    if (btn_antique.visible) this.panel.updateHint(btn_antique, gd.angler.antiqueBagHit || gd.angler.antiqueItemHit);
  }
}

/** The money a day for what was paid, the total of the next step, and how near it is. */
export function rebateStep(total: number, steps: typeof cm.forlifeRebate): { money: number; next: number; part: number } {
  const rows = rowsOf(steps);
  const money = rows.findLast(({ tired }) => total >= tired)?.money ?? 0;
  const next = rows.find(({ tired }) => total < tired)?.tired ?? rows.at(-1)?.tired ?? 0;
  return { money, next, part: next ? Math.min(1, total / next) : 1 };
}
