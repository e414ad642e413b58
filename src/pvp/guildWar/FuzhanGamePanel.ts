import { bandsOf } from '../../art/elements/stages';
import { type Cell, rowsOf } from '../../config/cm';
import { boxOrItems, lists, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import { BagEquipRender48 } from '../../ui/item/cells';
import { itemIcon } from '../../ui/item/itemTip';
import { met, plain } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { sheet } from '../parts/sheet';
import { FuzhanDayRender, FuzhanGameRender, FuzhanRankRender, type GroupMatch } from './groupRows';
import { FuzhanTeamRender, FuzhanTeamRender1 } from './lastLineUps';
import { WarPay, WON } from './rewardTable';
import { guideLink, linkGuide, PAGE, SeasonPage, seasonParts } from './SeasonPage';
import { conditionIds, GROUP_DAYS, moment, monthAfter, registrationText } from './season';
import { warriors } from './sides';

const Tab = { schedule: 1, rules: 2 } as const;
const INFO = 1609;
/** What the places of the ranking by kills pay, in five steps. */
const killRewards = setting(45204, lists('|', boxOrItems));
const PLACES = ['第1名', '第2名', '第3名', '第4~10名', '第11名及以后'];
const JACKPOT = 6;
const BOTTOM = 440;
/** The picture before the season. */
const FIELD = { at: [0, 48], w: PAGE.w, h: 214 } as const;
/** The lines that lead from the groups to the world stage. */
const YELLOW = Html.New169;
const ORANGE = Html.New164;

/** A place in the ranking by kills, and what it pays. */
class KillReward extends withSkin(
  ItemRenderer<{ name: string; reward: Cell }>,
  skin('KillRewardSkin', {
    w: 260,
    h: 84,
    parts: {
      txt_place: { at: [0, 5], w: 260, size: 15, align: 'center', stroke: 1, color: '#FFF0C4' },
      list_items: { horizontalCenter: 0, top: 30, cell: BagEquipRender48, layout: horizontal({ gap: 6 }) },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_place.text = this.data?.name;
    this.list_items.data = BoxUtil.getItemOrBox(this.data?.reward);
  }
}

const battle = sheet('grp_fight', PAGE, 560, 300);
const kills = sheet('grp_kill', PAGE, 320, 460);
const team = sheet('grp_team', PAGE, 680, 362);
const cells = (x: number, y: number) =>
  ({ kind: 'list', ...battle.at(x, y), cell: BagEquipRender48, layout: horizontal({ gap: 4 }) }) as const satisfies Part;
const caption = (text: string, x: number, y: number) => ({ style: 'dim', text, ...battle.at(x, y) }) as const satisfies Part;

const strongest = (place: number) => {
  const x = (place - 1) * 250;
  return {
    ground: { kind: 'image', in: 'grp_before', source: 'ui:plate', at: [x, 302], w: 244, h: 126 },
    medal: { kind: 'image', in: 'grp_before', source: `rk_r${place}`, at: [x + 98, 310], w: 48, h: 48 },
    guild: { in: 'grp_before', at: [x + 8, 362], w: 228, size: 18, font: 'title', color: '#FFF0C4', align: 'center' },
    leader: { in: 'grp_before', at: [x + 8, 392], w: 228, size: 15, align: 'center' },
  } as const satisfies Record<string, Part>;
};
const [first, second, third] = [strongest(1), strongest(2), strongest(3)] as const;
const head = (text: string, x: number, w: number, align: 'left' | 'center' | 'right' = 'left') =>
  ({ kind: 'label', in: 'grp_main', text, style: 'small', at: [x, 50], w, align }) as const satisfies Part;
const lineUp = (y: number, cell: Part['cell']) =>
  ({
    ground: { kind: 'image', source: 'ui:inset', ...team.at(16, y), w: 648, h: 140 },
    side: { ...team.at(30, y + 9), w: 620, size: 17 },
    list: { kind: 'list', ...team.at(24, y + 42), cell, layout: horizontal({ gap: 3 }) },
  }) as const satisfies Record<string, Part>;
const [own, enemy] = [lineUp(58, FuzhanTeamRender1), lineUp(206, FuzhanTeamRender)];

const FuzhanGamePanelSkin = skin('FuzhanGamePanelSkin', {
  ...PAGE,
  parts: {
    radio_schedule: { look: 'topTab', text: '赛程', value: Tab.schedule },
    radio_rules: { look: 'topTab', text: '赛制', value: Tab.rules, at: [86, 0] },
    txt_round: { at: [184, 0], w: 360, h: 38, size: 17, font: 'title', color: '#FFF0C4', valign: 'middle' },
    txt_pool: { text: '奖池', style: 'dim', at: [560, 0], h: 38, valign: 'middle' },
    img_money: { at: [596, 4], w: 30, h: 30 },
    txt_money: { at: [632, 0], w: 112, h: 38, size: 20, font: 'title', color: '#F4C566', valign: 'middle' },

    grp_main: { ...PAGE, at: [0, 0] },
    list_day: { in: 'grp_main', at: [0, 50], cell: FuzhanDayRender, layout: vertical({ gap: 4 }) },
    txt_date: head('', 146, 288, 'center'),
    list_game: { in: 'grp_main', at: [144, 74], cell: FuzhanGameRender, layout: vertical({ gap: 5 }) },
    cap_guild: head('行会', 502, 100),
    cap_count: head('胜/负', 640, 44, 'center'),
    cap_score: head('积分', 686, 48, 'right'),
    list_rank: {
      in: 'grp_main',
      at: [456, 74],
      w: 288,
      h: 352,
      scroll: 'down',
      cell: FuzhanRankRender,
      empty: '还没有人上榜',
      layout: vertical({ gap: 3 }),
    },

    grp_before: { ...PAGE, at: [0, 0] },
    img_before: { in: 'grp_before', source: 'ui:stage.camp', ...FIELD, touch: false },
    grp_sides: { in: 'grp_before', ...FIELD, touch: false },
    txt_before: {
      in: 'grp_before',
      at: [0, 48 + FIELD.h - bandsOf(FIELD.h).foot],
      w: PAGE.w,
      h: bandsOf(FIELD.h).foot,
      size: 19,
      font: 'title',
      align: 'center',
      valign: 'middle',
      color: '#FFF0C4',
    },
    cap_power: { kind: 'label', in: 'grp_before', style: 'heading', text: '行会战力前三', at: [0, 272] },
    img_p1: first.ground,
    img_r1: first.medal,
    txt_uname1: first.guild,
    txt_lname1: first.leader,
    img_p2: second.ground,
    img_r2: second.medal,
    txt_uname2: second.guild,
    txt_lname2: second.leader,
    img_p3: third.ground,
    img_r3: third.medal,
    txt_uname3: third.guild,
    txt_lname3: third.leader,

    grp_info: { ...PAGE, at: [0, 0] },
    img_info: { in: 'grp_info', source: 'ui:inset', at: [0, 48], w: PAGE.w, h: 380 },
    txt_info: { kind: 'longText', in: 'grp_info', at: [20, 62], w: 704, h: 270, size: 16, pitch: 26 },
    txt_up1: { in: 'grp_info', at: [20, 350], w: 704, size: 17 },
    txt_up2: { in: 'grp_info', at: [20, 386], w: 704, size: 17 },

    txt_rule: { ...guideLink, at: [0, BOTTOM + 2] },
    btn_team: { text: '上轮阵容', look: 'quiet', at: [374, BOTTOM], w: 118, h: 40 },
    btn_rwd: { text: '杀敌奖励', look: 'quiet', at: [500, BOTTOM], w: 118, h: 40 },
    btn_per: { text: '对决奖励', look: 'next', at: [626, BOTTOM], w: 118, h: 40 },

    grp_fight: { ...PAGE, at: [0, 0], visible: false },
    shade_fight: battle.shade,
    img_fight: battle.ground,
    txt_fight: { style: 'windowTitle', ...battle.at(0, 18), w: 560 },
    cap_won: { kind: 'label', style: 'heading', text: '胜方', ...battle.at(24, 66) },
    cap_lost: { kind: 'label', style: 'heading', text: '负方', ...battle.at(292, 66) },
    cap_won1: { kind: 'label', ...caption('会长奖励', 24, 98) },
    list_won1: cells(24, 122),
    cap_won2: { kind: 'label', ...caption('成员奖励', 24, 186) },
    list_won2: cells(24, 210),
    cap_lost1: { kind: 'label', ...caption('会长奖励', 292, 98) },
    list_lost1: cells(292, 122),
    cap_lost2: { kind: 'label', ...caption('成员奖励', 292, 186) },
    list_lost2: cells(292, 210),
    btn_closefight: battle.close,

    grp_kill: { ...PAGE, at: [0, 0], visible: false },
    shade_kill: kills.shade,
    img_kill: kills.ground,
    txt_kill: { style: 'windowTitle', ...kills.at(0, 14), w: 320 },
    list_kill: { ...kills.at(30, 56), w: 260, h: 392, scroll: 'down', cell: KillReward, layout: vertical({ gap: 4 }) },
    btn_closekill: kills.close,

    grp_team: { ...PAGE, at: [0, 0], visible: false },
    shade_team: team.shade,
    img_team: team.ground,
    txt_team: { style: 'windowTitle', text: '上轮阵容', ...team.at(0, 14), w: 680 },
    img_own: own.ground,
    txt_own: own.side,
    list_own: own.list,
    img_enemy: enemy.ground,
    txt_enemy: enemy.side,
    list_enemy: enemy.list,
    btn_closeteam: team.close,
    ...seasonParts,
  },
});

/** The group stage: who may take part, and then who meets whom and how the groups stand. */
export class FuzhanGamePanel extends withSkin(SeasonPage, FuzhanGamePanelSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    super.myCreated();
    for (const send of ['send5', 'send7', 'send14', 'send19'] as const) ServerwarModel.ins()[send]();
    for (const radio of [this.radio_schedule, this.radio_rules]) radio.group = this.tabs;
    this.listen(this.tabs, 'change', radio => this.showTab(Number(radio.value)));
    for (const list of [this.list_game, this.list_rank, this.list_own, this.list_enemy]) list.selectable = false;
    this.list_day.selectedIndex = 0;
    this.listen(this.list_day, 'change', () => this.showMatches());
    linkGuide(this, this.txt_rule);
    warriors(this.grp_sides, { w: FIELD.w, feet: FIELD.h * 0.85, high: 136 });
    for (const [sheet, opens, closes] of [
      [this.grp_fight, this.btn_per, this.btn_closefight],
      [this.grp_kill, this.btn_rwd, this.btn_closekill],
      [this.grp_team, this.btn_team, this.btn_closeteam],
    ] as const) {
      this.addAutoEventListener(() => (sheet.visible = true), opens);
      this.addAutoEventListener(() => (sheet.visible = false), closes);
    }
    this.list_kill.data = killRewards()
      .slice(0, PLACES.length)
      .map((reward, at) => ({ name: PLACES[at]!, reward }));

    this.hear(gd.serverWar, {
      jackpot: this.showJackpot,
      ranking: this.showRanking,
      schedule: () => {
        if (!this.img_next.visible) this.showSchedule();
      },
      lastLineUps: this.showLineUps,
    });
  }

  protected override showSeason(): void {
    const { serverWar } = gd;
    this.tabs.selectedValue = Tab.schedule;
    this.showTab(Tab.schedule);
    if (!serverWar.checkCondition()) {
      const { month } = serverWar.dateInfo ?? {};
      return this.announceNext(true, month ? plain('下期开启：') + met(registrationText(monthAfter(month)), true) : '');
    }
    this.showStage();
    this.showStrongest();
    this.showRewards();
    this.txt_info.html = Lang.getId(INFO);
    const promoted = (places: string, color: number, stage: string): string =>
      `${plain('战绩榜')}${met(places, true)}${plain('名晋级')}${Html.str(stage, color)}`;
    this.txt_up1.html = promoted('1-4', YELLOW, '世界赛·天榜');
    this.txt_up2.html = promoted('5-8', ORANGE, '世界赛·地榜');
    this.showLineUps();
    this.showRanking();
    this.showJackpot();
    this.showDays();
  }

  /** The group stage has begun: it takes the place of what comes before. */
  private showSchedule(): void {
    this.showTab(Number(this.tabs.selectedValue));
    this.showStage();
    this.showDays();
  }

  private get hasBegun(): boolean {
    return gd.serverWar.teamInfoList.length > 0;
  }
  private showTab(tab: number): void {
    this.grp_info.visible = tab === Tab.rules;
    this.grp_main.visible = tab === Tab.schedule && this.hasBegun;
    this.grp_before.visible = tab === Tab.schedule && !this.hasBegun;
  }
  /** What comes next, or why the guild can't take part. */
  private showStage(): void {
    const { month = 0, dateList = [] } = gd.serverWar.dateInfo ?? {};
    const today = moment().day;
    const next = dateList.slice(0, GROUP_DAYS).findIndex(date => date >= today);
    const round = next < 0 ? GROUP_DAYS : next + 1;
    const isOver = next < 0 && dateList.length > 0;
    const coming = dateList.length ? `${month}月${dateList[next]}日21:30进行第${round}轮对战` : '';
    this.txt_round.text = !this.hasBegun ? '' : isOver ? '小组赛比赛已全部结束' : coming;
    this.txt_fight.text = `第${round}轮对决奖励`;
    this.txt_kill.text = `第${round}轮杀敌奖励`;
    this.txt_before.html = this.entryState();
  }
  private entryState(): string {
    const { actUnionIdList, isActServer, dateInfo } = gd.serverWar;
    if (!conditionIds().every(id => Logic.checkCondition(id))) return met('不满足报名条件，等待下次开启', false);
    if (actUnionIdList?.length === 0) return met('战区不足，等待下次开启', false);
    if (actUnionIdList && !isActServer) return met('战力不足，等待下次开启', false);
    return dateInfo ? plain('报名截止：') + met(registrationText(dateInfo.month), true) : '';
  }
  private showStrongest(): void {
    const places = [
      [this.txt_uname1, this.txt_lname1],
      [this.txt_uname2, this.txt_lname2],
      [this.txt_uname3, this.txt_lname3],
    ] as const;
    for (const [at, [guild, leader]] of places.entries()) {
      const union = gd.serverWar.unionPowerList[at];
      guild.text = union?.unionName ?? '虚位以待';
      leader.text = union?.leaderName ?? '-';
    }
  }
  private showRewards(): void {
    for (const { rank, item, item2 } of rowsOf(cm.fzRewardConfig[WarPay.battle])) {
      const [leader, member] = rank === WON ? [this.list_won1, this.list_won2] : [this.list_lost1, this.list_lost2];
      leader.data = BoxUtil.getItemOrBox(item);
      member.data = BoxUtil.getItemOrBox(item2);
    }
  }

  private showJackpot(): void {
    this.img_money.source = itemIcon(JACKPOT);
    this.txt_money.text = gd.serverWar.totalMoney;
  }
  private showRanking(): void {
    this.list_rank.data = gd.serverWar.teamRankList;
  }
  private showDays(): void {
    this.list_day.data = gd.serverWar.teamInfoList;
    this.showMatches();
  }
  /** The matches of the chosen day: neighbours in the list meet. */
  private showMatches(): void {
    const { dateInfo, teamInfoList } = gd.serverWar;
    const day = this.list_day.selectedIndex;
    const sides = teamInfoList[day]?.resultList ?? [];
    this.txt_date.text = dateInfo ? `${dateInfo.month}月${dateInfo.dateList[day]}日21:30` : '';
    this.list_game.data = Array.from(
      { length: Math.ceil(sides.length / 2) },
      (_, at): GroupMatch => [sides[2 * at] ?? undefined, sides[2 * at + 1] ?? undefined],
    );
  }
  private showLineUps(): void {
    const { serverWar: war } = gd;
    const side = (sid = 0, server = '', guild = ''): string =>
      guild && `${Html.str(Html.esc(`S${sid}.${server}`), ORANGE)} ${Html.esc(guild)}`;
    this.txt_own.html = side(war.lastMineSeverSid, war.lastMineServerName, war.lastMineUnionName);
    this.txt_enemy.html = side(war.lastEnemySeverSid, war.lastEnemyServerName, war.lastEnemyUnionName);
    this.btn_team.visible = this.hasBegun && !!war.lastMineUnionName;
    this.list_own.data = war.lastMineTeam;
    this.list_enemy.data = war.lastEnemyTeam;
  }
}
