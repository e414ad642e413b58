import { bandsOf } from '../../art/elements/stages';
import type { Door } from '../../core/door';
import { store } from '../../core/doors';
import { gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { ThreevsthreeModel } from '../../net/modules/ThreevsthreeModel';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { matchRanks, matchRecords, matchRewards, matchTeam, matchWindow } from '../doors';
import { FOE, FRIEND, faceOff } from '../parts/faceOff';
import { daysLeft, Season } from './calendar';
import { SEEN } from './TvTData';

const STAGE = { w: 604, h: 208 } as const;
const { top, foot } = bandsOf(STAGE.h);
const BELOW = STAGE.h + 10;
const WELL = 420 - BELOW;
const SIDE = 408;

const KuaFuTvTPopSkin = skin('KuaFuTvTPopSkin', {
  w: 604,
  h: 484,
  parts: {
    img_bg: { source: 'ui:stage.arena', ...STAGE, touch: false },
    group_sides: { ...STAGE, touch: false },
    txt_big: { text: '三人同心', at: [16, 0], h: top, size: 21, font: 'title', color: '#FFF0C4', valign: 'middle', letterSpacing: 4 },
    txt_state: { at: [264, 0], w: 288, h: top, size: 17, align: 'right', valign: 'middle' },
    txt_days: { at: [0, STAGE.h - foot], w: STAGE.w, h: foot, size: 16, align: 'center', valign: 'middle' },
    img_text: { source: 'ui:inset', at: [0, BELOW], w: 396, h: WELL },
    txt_rules: { style: 'heading', text: '赛制', at: [16, BELOW + 8] },
    txt_desc: { kind: 'longText', at: [16, BELOW + 34], w: 372, h: WELL - 42 },
    img_side: { source: 'ui:inset', at: [SIDE, BELOW], w: 604 - SIDE, h: WELL },
    txt_team: { style: 'heading', text: '我的战队', at: [SIDE + 14, BELOW + 8] },
    txt_members: { at: [SIDE + 14, BELOW + 36], w: 168, h: 104, size: 15, wrap: true, pitch: 25 },
    txt_link: { kind: 'button', text: '战队管理/报名', look: 'next', at: [SIDE + 14, BELOW + WELL - 52], w: 168, h: 44 },
    img_rule: { ...helpKey, at: [560, (top - 40) / 2] },
    img_rank: { kind: 'button', text: '排行', look: 'quiet', at: [0, 436], w: 80, h: 44 },
    img_reward: { kind: 'button', text: '奖励', look: 'quiet', at: [88, 436], w: 80, h: 44 },
    img_record: { kind: 'button', text: '记录', look: 'quiet', at: [176, 436], w: 80, h: 44 },
    img_store: { kind: 'button', text: '商店', look: 'quiet', at: [264, 436], w: 80, h: 44 },
    btn_match: { text: '匹配', look: 'main', at: [464, 436], w: 140, h: 44 },
  },
});

const RULES = 9901;
/** What is told of a round. */
const ROUND_TEXTS = [9902, 9905, 9906];
const CONTEST_STORE = 15;
const ARENA = 114;

const STATES: Readonly<Record<number, string>> = {
  [Season.none]: '本月赛事未开始',
  [Season.signUp]: '报名进行中',
  [Season.matchDay]: '今日有比赛',
  [Season.match]: '比赛进行中',
  [Season.between]: '等待下一比赛日',
};

/** The contest of three against three: when it is, and everything that leads into it. */
export class KuaFuTvTPop extends withSkin(UIBase, KuaFuTvTPopSkin) {
  protected override myCreated(): void {
    const ground = { w: STAGE.w, feet: STAGE.h * 0.84, high: 124 };
    faceOff(this.group_sides, ground, { color: FRIEND, fighters: ['1:1', '3:2', '2:2'] }, { color: FOE, fighters: ['2:1', '1:2', '3:1'] });
    const opens = (door: Door) => () => void door.open();
    offerHelp(this, this.img_rule, RULES);
    this.addAutoEventListener(opens(matchRanks), this.img_rank);
    this.addAutoEventListener(opens(matchRewards), this.img_reward);
    this.addAutoEventListener(opens(matchTeam), this.txt_link);
    this.addAutoEventListener(() => matchRecords.toggle(), this.img_record);
    this.addAutoEventListener(() => store.open(CONTEST_STORE, 0), this.img_store);
    this.addAutoEventListener(() => this.openLobby(), this.btn_match);

    this.hear(gd.tvt, { team: this.showSeason });
    this.hear(gd.angler, { hints: this.showHint });
  }
  override refr(): void {
    gd.angler.putOutOnce(SEEN);
    ThreevsthreeModel.ins().send9();
    this.showSeason();
    this.showHint();
  }

  private showSeason(): void {
    const { tvt } = gd;
    const state = tvt.curContestState();
    this.txt_state.html = met(STATES[state]!, state !== Season.none);
    this.txt_days.html = `${plain('距首轮比赛结束还有 ')}${met(daysLeft(), true)}${plain(' 天')}`;
    this.txt_desc.html = Lang.getId(ROUND_TEXTS[tvt.getShowRound() - 1]!);
    const members = Object.values(tvt.teamArr).map(({ name }) => plain(Html.esc(name)));
    this.txt_members.html = [...members, met(tvt.signUp ? '已报名' : '未报名', tvt.signUp)].join('\n');
  }
  private showHint(): void {
    this.updateHint(this.img_reward, gd.tvt.checkMatchRewardHint(), this.img_reward.width - 10);
  }

  private openLobby(): void {
    if (gd.map.config?.cls === ARENA) ncm.err('正在比赛中！');
    else if (!Object.keys(gd.tvt.teamArr).length) ncm.err('您还没有战队');
    else matchWindow.open();
  }
}
