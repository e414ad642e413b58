import { ladder } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { agreed } from '../../core/Answer';
import { bounded } from '../../core/bounded';
import { CallBack3 } from '../../core/callbacks';
import { contestHub } from '../../core/doors';
import { alerts, cm, gd, ncm } from '../../core/live';
import { DAY } from '../../core/time';
import { skin, withSkin } from '../../engine/skin';
import { CrossModel } from '../../net/modules/CrossModel';
import { TiantiModel } from '../../net/modules/TiantiModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { contestReport, contestWindow } from '../doors';
import { daysToRace, firstRaceDay, truce } from '../peakRace/raceDay';

const STAGE = { w: 348, h: 404 } as const;
const RIGHT = STAGE.w + 12;
const SIDE = 604 - RIGHT;

const TianTiPopSkin = skin('TianTiPopSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', ...STAGE, touch: false },
    group_role: { ...STAGE, touch: false },
    txt_duanwei: { at: [0, 14], w: STAGE.w, size: 22, font: 'title', color: '#FFF0C4', stroke: 1.5, align: 'center' },
    img_tw: { at: [20, 14], w: 56, h: 56 },
    group_star: { at: [0, 358], w: STAGE.w, h: 30, touch: false },
    star: { kind: 'label', in: 'group_star', size: 24, color: '#F4C566', stroke: 1.5, align: 'center', w: STAGE.w },
    group_wz: { at: [0, 358], w: STAGE.w, h: 30, touch: false },
    img_star: { in: 'group_wz', source: 'ui:star.on', at: [136, 0], w: 28, h: 28 },
    txt_starNum: { in: 'group_wz', at: [170, 3], size: 20, font: 'title', color: '#F4C566', stroke: 1.5 },

    img_side: { source: 'ui:inset', at: [RIGHT, 0], w: SIDE, h: STAGE.h },
    lab_season: { style: 'heading', text: '本季赛程', at: [RIGHT + 14, 14] },
    img_banner: { at: [RIGHT + 14, 48], w: SIDE - 28, h: 44 },
    grp_tip: { at: [RIGHT + 14, 106], w: SIDE - 28, h: 50 },
    lab_openday: { in: 'grp_tip', size: 15, w: SIDE - 28 },
    lab_rank: { in: 'grp_tip', at: [0, 26], size: 15, w: SIDE - 28 },
    lab_rank0: { at: [RIGHT + 14, 106], size: 15, w: SIDE - 28 },
    lab_time: { at: [RIGHT + 14, 162], size: 14, w: SIDE - 28 },
    lab_today: { style: 'heading', text: '今日挑战', at: [RIGHT + 14, 226] },
    txt_cs: { at: [RIGHT + 14, 262], size: 16, w: SIDE - 72, h: 34, valign: 'middle' },
    btn_add: { look: 'plus', at: [604 - 50, 262] },
    txt_times: { at: [RIGHT + 14, 302], style: 'dim', w: SIDE - 28 },
    doubleCheck: { kind: 'check', text: '双倍奖励', at: [RIGHT + 14, 336] },

    img_rule: { ...helpKey, at: [558, 6] },
    img_rank: { kind: 'button', text: '排行', look: 'quiet', at: [0, 432], w: 84, h: 44 },
    img_report: { kind: 'button', text: '战报', look: 'quiet', at: [94, 432], w: 84, h: 44 },
    btn_kspp: { text: '开始匹配', look: 'main', at: [444, 432], w: 160, h: 44 },
  },
});
const RULES = 1008;
/** The group of double rewards that is the ladder. */
const DOUBLED = 999;
const Attribute = { privilege: 1034, purchases: 408 } as const;
const FIRST_RACE = 5;

/** The full stars of a tier and the ones that are missing. */
export function starSigns(stars: number, most: number): string {
  const full = bounded(stars, most);
  return '★'.repeat(full) + '☆'.repeat(most - full);
}

/** How many of the ladder get into the race: more when more servers take part. */
export function qualifiers(): number {
  const { newCrossCount, kuafuNum } = gd.peakRace;
  if (gd.peakRace.isMidKuafu()) return newCrossCount <= 8 ? 48 : 32;
  return kuafuNum <= 4 ? 48 : 64;
}

/** The day of the server on which the race begins, as long as there is a first one to come; else 0. */
function shownRaceDay(): number {
  const { openDay } = gd.serv;
  if (openDay <= FIRST_RACE) return FIRST_RACE;
  const start = firstRaceDay();
  return openDay <= start ? start : 0;
}

/** The ladder: an opponent of the same strength, a short fight, and a star more or less. */
export class TianTiPop_tt extends withSkin(UIBase, TianTiPopSkin) {
  /** In seconds of server time. */
  private seasonEnd = 0;

  protected override myCreated(): void {
    gd.tianti.isKFTianti = false;
    new StandingFigure(this.group_role, STAGE.w / 2, 318, 1.3).showAdorned();
    this.addAutoEventListener(() => TiantiModel.ins().send3(), this.btn_kspp);
    this.addAutoEventListener(() => this.buy(), this.btn_add);
    this.addAutoEventListener(() => contestWindow.open(), this.img_rank);
    this.addAutoEventListener(() => contestReport.open(), this.img_report);
    offerHelp(this, this.img_rule, RULES);
    this.addAutoEventListener(() => this.double(), this.doubleCheck);
    this.every(1000, () => {
      this.showRecovery();
      this.showSeasonEnd();
    });

    this.hear(gd.tianti, {
      ladder: this.showInfo,
      match: () => {
        gd.tianti.enterMatch();
        contestHub.close();
      },
    });
    this.hear(gd.angler, { hints: this.showHint });
    this.hear(gd.kuafu, { zone: this.showQualifiers });
  }
  override refr(): void {
    TiantiModel.ins().send1();
    CrossModel.ins().send4();
    this.showSeason();
    this.showInfo();
    this.doubleCheck.visible = this.isPrivileged;
    this.doubleCheck.selected = gd.boss.doubleStateArr[DOUBLED] === 1;
  }

  private get isPrivileged(): boolean {
    return (gd.player.attribute[Attribute.privilege] ?? 0) > 0;
  }
  private get instance() {
    return cm.duplicate[ladder()];
  }
  private get maxCount(): number {
    return (splitNum(this.instance?.limitTimes)[1] ?? 0) + (gd.player.attribute[Attribute.privilege] ?? 0);
  }

  private showInfo(): void {
    const { tiantiInfo: info, tier } = gd.tianti;
    if (!info) return;
    this.txt_duanwei.text = tier?.name ?? '';
    this.img_tw.source = tier ? `dan_${tier.group}` : null;
    this.group_star.visible = !!tier?.order;
    this.group_wz.visible = !tier?.order;
    this.star.text = starSigns(info.star, tier?.needStars ?? 0);
    this.txt_starNum.text = `x${info.star}`;
    this.txt_cs.html = `${plain('剩余场次 ')}${met(`${info.leftCount} / ${this.maxCount}`, info.leftCount > 0)}`;
    this.btn_add.visible = this.txt_times.visible = info.leftCount < this.maxCount;
    this.showRecovery();
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_kspp, gd.angler.tianti_times === 1, this.btn_kspp.width - 10);
  }

  private showRecovery(): void {
    const left = DateUtil.leftServerTime(gd.tianti.recoversAt);
    this.txt_times.text = left > 0 ? `(${DateUtil.getTimeStrHMS(left)}后恢复1次)` : '';
  }

  private showSeason(): void {
    const day = shownRaceDay();
    this.lab_openday.html = `${plain('开服第')}${met(day, true)}${plain('天开启决赛')}`;
    this.grp_tip.visible = day > 0;
    this.lab_rank0.visible = day === 0;
    this.img_banner.caption = day > 0 ? '首届决赛' : '每周决赛';
    this.img_banner.source = day > 0 ? 'banner_txt1' : 'banner_txt2';
    this.seasonEnd = gd.serv.curZeroTime / 1000 + daysToRace(DAY) * DAY + truce();
    this.showSeasonEnd();
    this.showQualifiers();
  }
  private showSeasonEnd(): void {
    const left = DateUtil.leftServerTime(this.seasonEnd);
    this.lab_time.text = left > 0 ? `(${DateUtil.getLeftTimeStr3(left)}后结束)` : '赛季已结束';
  }
  private showQualifiers(): void {
    const text = `${plain('前')}${met(qualifiers(), true)}${plain('名晋级决赛')}`;
    this.lab_rank.html = text;
    this.lab_rank0.html = text;
  }

  /** Asks whether one more match shall be bought. */
  private buy(): void {
    const [times = 0, price = 0] = splitNum(this.instance?.buyTimes);
    const left = times + (gd.player.attribute[Attribute.purchases] ?? 0) - (gd.tianti.tiantiInfo?.hasBuyCount ?? 0);
    const rest = Html.str(`（剩余可购买次数：${left}）`, Html.New162);
    const answer = new CallBack3(choice => void (agreed(choice) && TiantiModel.ins().send5()));
    alerts.showAlert(`是否花费${met(price, true)}灵符购买一次匹配次数？${rest}`, '提示', ['取 消', '确 认'], answer);
  }

  private double(): void {
    if (this.isPrivileged) return WorldGardenModel.ins().send12(DOUBLED);
    this.doubleCheck.selected = false;
    ncm.err('请先激活特权');
  }
}
