import { agreed, askFirst } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { doubleToken } from '../../core/doors';
import { alerts, cm, gd } from '../../core/live';
import { DAY } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { WorldrankModel } from '../../net/modules/WorldrankModel';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender50_2 } from '../../ui/item/cells';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { left, met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { crossRewards, crossWorldBosses, worldBossBonus } from '../doors';
import '../../ui/figures/BossFigure';
import { countsOf, Period, priceOf, type Ranked, rankingOf } from './worldBossRules';

const Ui = { token: 757 } as const;
const RULES = 1578;
const SHOWN = 10;
const NO_REWARD = '奖励次数不足，挑战完成后无法获得奖励，是否继续挑战';

/** A line of the ranking; a place that nobody holds waits for somebody. */
class KuafuWorldBossRankRender extends withSkin(
  ItemRenderer<{ entry?: Ranked; place: number }>,
  skin('KuafuWorldBossRankRenderSkin', {
    w: 330,
    h: 26,
    parts: {
      txt_rank: { size: 14, color: '#F4C566', w: 30, align: 'center' },
      txt_name: { size: 14, at: [40, 0], w: 190 },
      txt_hurt: { size: 14, at: [234, 0], w: 92, align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { entry, place } = this.data ?? {};
    this.txt_rank.text = entry?.rank ?? place;
    this.txt_name.text = entry ? `${entry.sid ? `S.${entry.sid}` : ''}${entry.roleName}` : '虚位以待';
    this.txt_hurt.text = entry ? Html.numToWan(entry.hurt.toNumber()) : '';
  }
}

const R = 260;
const KuafuWorldBossPopSkin = skin('KuafuWorldBossPopSkin', {
  w: 604,
  h: 484,
  parts: {
    model_grp: { kind: 'boss', at: [0, 0], w: 250, h: 330 },
    img_zy: { at: [10, 44], w: 40, h: 32 },
    txt_feature: { size: 13, stroke: 1.5, align: 'center', at: [8, 300], w: 234 },
    img_rank: { source: 'ui:inset', at: [R, 0], w: 344, h: 330 },
    cap_rank: { kind: 'label', style: 'heading', text: '伤害排行', at: [R + 14, 10] },
    btn_reword: { text: '排行奖励', look: 'quiet', at: [R + 224, 4], w: 112, h: 32 },
    list_rank: { at: [R + 8, 42], w: 328, cell: KuafuWorldBossRankRender, layout: vertical({ gap: 0 }), empty: '还没有人挑战' },
    txt_myrank: { size: 14, at: [R + 14, 306], w: 160 },
    txt_myhurt: { size: 14, at: [R + 174, 306], w: 156, align: 'right' },
    list_rewards: { at: [0, 342], w: 604, h: 52, scroll: 'sideways', cell: BagEquipRender50_2, layout: horizontal({ gap: 10 }) },
    txt_count: { size: 14, at: [0, 408] },
    btn_add: { look: 'plus', at: [160, 400], w: 32, h: 32 },
    txt_time: { size: 14, at: [210, 408] },
    btn_tip: { ...helpKey, at: [204, 6] },
    img_jcsx: { kind: 'button', text: '属性加成', look: 'quiet', at: [0, 440], w: 124, h: 44 },
    btn_ztl: { text: '挑战令牌', look: 'next', at: [304, 440], w: 136, h: 44 },
    txt_token: { size: 13, at: [140, 454], w: 156, align: 'right' },
    btn_qwts: { text: '前往挑战', look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** The boss that all servers fight: ranked by what each player does to it. */
export class KuafuWorldBossPop extends withSkin(UIBase, KuafuWorldBossPopSkin) {
  protected override myCreated(): void {
    this.list_rank.selectable = false;
    this.addAutoEventListener(() => this.challenge(), this.btn_qwts);
    this.addAutoEventListener(() => this.buy(), this.btn_add);
    this.addAutoEventListener(() => crossRewards.open(), this.btn_reword);
    this.addAutoEventListener(() => doubleToken.toggle(), this.btn_ztl);
    this.addAutoEventListener(() => worldBossBonus.toggle(), this.img_jcsx);
    offerHelp(this, this.btn_tip, RULES);
    this.eachSecond(() => this.showTimes());

    this.hear(gd.player, { worldBossInfo: this.showInfo, worldBossRanks: this.showRanking });
    this.hear(gd.angler, { hints: this.showToken });
  }
  override refr(): void {
    WorldrankModel.ins().send1(Period.now);
    WorldrankModel.ins().send7();
    this.btn_ztl.visible = this.txt_token.visible = Logic.checkOpenLevel(Ui.token);
    this.showInfo();
  }

  private get instance() {
    return cm.duplicate[gd.arpgInst.WorldBossDuplicateId ?? 0];
  }
  private showInfo(): void {
    const { WorldBossMonsterId: monsterId = 0, worldBossZhiye: career } = gd.arpgInst;
    const counts = countsOf();
    this.model_grp.show(monsterId);
    this.img_zy.source = career ? `kf_worldboss_zy${career}` : null;
    const feature = cm.getMonsterConfig(monsterId)?.txt;
    this.txt_feature.html = feature ? `本期BOSS特性：${feature}` : '';
    this.txt_count.html = left('剩余奖励次数：', counts.left, counts.most);
    this.list_rewards.data = BoxUtil.getBoxList(this.instance?.showRewards);
    this.updateHint(this.btn_qwts, counts.left > 0);
    this.showRanking();
    this.showToken();
    this.showTimes();
  }
  private showRanking(): void {
    const { selfRank = 0, rankBean = [] } = rankingOf(Period.now) ?? {};
    this.txt_myrank.text = `我的排名：${selfRank || '暂未排行'}`;
    this.txt_myhurt.text = `我的伤害：${Html.numToWan(gd.arpgInst.todayWorldBossAllDamage?.toNumber() ?? 0)}`;
    this.list_rank.data = rankBean.slice(0, SHOWN).map((entry, at) => ({ entry: entry ?? undefined, place: at + 1 }));
  }
  private showToken(): void {
    this.updateHint(this.btn_ztl, gd.arpgInst.tflHint());
    this.updateUIEff(this.btn_ztl, gd.arpgInst.tokenWorks() ? UIEffect.BUTTON_EFF_RED : null);
  }
  /** How long the period and the own token last. */
  private showTimes(): void {
    const { WorldBossEndTimes: end = 0, tokenExpirationTime: token = 0 } = gd.arpgInst;
    const [rest, tokenRest] = [end, token].map(DateUtil.leftServerTime) as [number, number];
    this.txt_time.text = end > 0 && rest > 0 ? `剩余时间：${DateUtil.getLeftTimeStr3(rest)}` : '';
    this.txt_token.html = tokenRest > 0 && tokenRest <= DAY ? met(DateUtil.getTimeStrHMS(tokenRest), true) : '';
  }

  private challenge(): void {
    const enter = (): void => {
      crossWorldBosses.close();
      WorldrankModel.ins().send6();
    };
    if (countsOf().left > 0) enter();
    else askFirst(NO_REWARD, enter);
  }
  private buy(): void {
    if (!this.instance) return;
    const { price, bought, most } = priceOf(this.instance.param, gd.arpgInst.WorldBossBuyCountInfo ?? 0);
    const question = `确认花费${met(price, true)}灵符购买1次世界BOSS挑战次数吗？\n 今日已购买次数：${bought}/${most}`;
    const answer = new CallBack3(given => void (agreed(given) && WorldrankModel.ins().send8()));
    alerts.showAlert(question, '提示', ['取 消', '确 认'], answer);
  }
}
