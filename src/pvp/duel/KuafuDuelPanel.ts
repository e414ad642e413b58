import { rowsOf } from '../../config/cm';
import { lists, numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { cm, gd } from '../../core/live';
import { Component } from '../../engine/Component';
import { skin, withSkin } from '../../engine/skin';
import { DuelModel } from '../../net/modules/DuelModel';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Lang } from '../../util/Lang';
import { duelApplication, duelInvitation, duelInvitations, duelRanking, duelTeam } from '../doors';
import { type DuelPointRow, Phase, phaseNow, toEnd, toNextStart } from './schedule';

const ICON = { w: 84, h: 92 } as const;
/** The best points are the largest. */
const SCALES: Readonly<Record<number, number>> = { 4: 1.08, 3: 0.99 };
const SMALL = 0.9;
const RANKS = [4, 3, 2, 1] as const;
const RANK_NAMES = ['', '丁', '丙', '乙', '甲'];
/** The seal of a rank by its colour. */
const ICONS = [
  '',
  'wolf-head:E1DAC0:74D6F5',
  'wolf-head:E1DAC0:E59BFF',
  'spiked-dragon-head:FFF0C4:FF9A4A',
  'spiked-dragon-head:FFF0C4:FF6A5E',
];

/** A point that squads fight for: whether it is the own one, and how many hold it. */
class KuafuDuelIcon extends withSkin(
  Component,
  skin('KuafuDuelIconSkin', {
    ...ICON,
    parts: {
      img_ground: { source: 'ui:disc', at: [10, 4], w: 64, h: 64 },
      img_monster: { at: [18, 12], w: 48, h: 48 },
      img_own: { source: 'ui:select', at: [8, 2], w: 68, h: 68, touch: false },
      img_first: { at: [24, 68], w: 16, h: 16 },
      img_second: { at: [44, 68], w: 16, h: 16 },
    },
  }),
) {
  constructor(private readonly row: DuelPointRow) {
    super();
  }

  protected override createChildren(): void {
    const { row } = this;
    const [x = 0, y = 0] = splitNum(row.index);
    this.touchArea = true;
    this.setPosition(x, y);
    this.scale = SCALES[row.rank] ?? SMALL;
    this.img_monster.source = `ui:icon:${ICONS[row.rank]}`;
    this.on('tap', () => duelApplication.toggle(row.id));
  }
  show(count: number): void {
    this.img_own.visible = phaseNow().state !== Phase.none && gd.kuafuDuel.myTeamInfo?.index === this.row.id;
    this.img_first.source = count >= 1 ? 'ui:lamp.on' : 'ui:lamp.off';
    this.img_second.source = count >= 2 ? 'ui:lamp.on' : 'ui:lamp.off';
  }
}

const MAP = { w: 604, h: 332 } as const;
const WORLD = { w: 960, h: 760 } as const;
const count = (at: number) => ({ at: [336 + 63 * at, 56], w: 62, size: 14, align: 'right', stroke: 1.2 }) as const;

const KuafuDuelPanelSkin = skin('KuafuDuelPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    img_head: { source: 'ui:inset', w: 604, h: 84 },
    txt_title: { at: [16, 10], size: 18, font: 'title', color: '#FFF0C4' },
    txt_time: { at: [16, 48], size: 16, w: 300 },
    txt_phase: { at: [330, 12], size: 17, font: 'title', color: '#F4C566', w: 220, align: 'right' },
    txt_tip: { at: [270, 46], style: 'dim', w: 318, align: 'right', wrap: true },
    txt_num0: count(0),
    txt_num1: count(1),
    txt_num2: count(2),
    txt_num3: count(3),
    scro_map: { at: [0, 92], ...MAP, sideways: true },
    group_map: { in: 'scro_map', ...WORLD },
    img_map: { in: 'group_map', source: 'ui:stage.clouds', ...WORLD, touch: false },
    group_icons: { in: 'group_map', ...WORLD },
    btn_invite: { text: '收到邀请', look: 'next', at: [164, 436], w: 106 },
    btn_mind: { text: '提醒', look: 'next', at: [278, 436], w: 84, visible: false },
    btn_rule: { ...helpKey, at: [558, 4] },
    btn_rank: { text: '排行', look: 'quiet', at: [0, 436], w: 72 },
    btn_team: { text: '小队', look: 'next', at: [80, 436], w: 76 },
    btn_go: { text: '进入秘境', look: 'main', at: [464, 436], w: 140 },
  },
});

const START = { x: 135, y: 350 } as const;
const Text = { closed: 9917, rules: 9918 } as const;
/** Whether to look at the map of the duels again, once a point has changed hands. */
const remind = question(1314);

/** The third list: how many points of each rank the map shows before the duels open. */
const points = setting(426003, lists('|', numbers()));
const shownBefore = (rank: number): number => points()[2]?.[rank - 1] ?? 0;

/** The duel of squads: when it is, which points are free, and the way in. */
export class KuafuDuelPanel extends withSkin(UIBase, KuafuDuelPanelSkin) {
  private readonly icons = new Map<number, KuafuDuelIcon>();
  /** The map shows who holds the points, not how it looks before the duels. */
  private showsDuels = false;

  protected override myCreated(): void {
    this.alsoCloses(duelApplication, duelTeam, duelInvitation);
    offerHelp(this, this.btn_rule, Text.rules);
    this.addAutoEventListener(() => duelRanking.toggle(), this.btn_rank);
    this.addAutoEventListener(() => duelTeam.toggle(), this.btn_team);
    this.addAutoEventListener(() => duelInvitations.toggle(), this.btn_invite);
    this.addAutoEventListener(() => this.remind(), this.btn_mind);
    this.addAutoEventListener(() => {
      gd.angler.checkDuelHint(false);
      DuelModel.ins().send15();
    }, this.btn_go);
    this.every(1000, () => this.tick());

    this.hear(gd.kuafuDuel, {
      points: this.showMap,
      invitations: this.showInvitations,
      reminder: (data: unknown) => (this.btn_mind.visible = !!data),
    });
    this.hear(gd.angler, { hints: this.showHint });
  }
  override refr(): void {
    this.scro_map.scrollH = START.x;
    this.scro_map.scrollV = START.y;
    this.ask();
    if (phaseNow().state !== Phase.fight) gd.angler.checkDuelHint(false);
    this.showTime();
    this.showMap();
    this.showInvitations();
  }

  private ask(): void {
    DuelModel.ins().send9();
    DuelModel.ins().send7();
  }

  private tick(): void {
    if (phaseNow().state !== Phase.none) DuelModel.ins().send9();
    else if (this.showsDuels) this.showMap();
    this.showTime();
    this.showPhase();
  }
  private showTime(): void {
    const isOpen = phaseNow().state !== Phase.none;
    this.txt_title.text = isOpen ? '进行中' : '即将开启';
    const left = DateUtil.getTimeStrHMS(isOpen ? toEnd() : toNextStart());
    this.txt_time.html = plain(isOpen ? '活动倒计时：' : '开启倒计时：') + met(left, true);
  }

  private showPhase(): void {
    const { state, round, leftTime } = phaseNow();
    const { myTeamInfo, hasSquad, isFightEnd } = gd.kuafuDuel;
    const left = DateUtil.getTimeLeft1(leftTime);
    const mayEnter = state === Phase.fight && hasSquad && !!myTeamInfo?.index && !isFightEnd;
    const words: Readonly<Record<number, string>> = {
      [Phase.none]: '尚未开启',
      [Phase.choose]: `第${round}轮 抢占据点 ${left}`,
      [Phase.ready]: `战斗即将开始 ${leftTime}`,
      [Phase.fight]: mayEnter ? `第${round}轮 战斗中` : `${round === 3 ? '最后一轮' : '距下一轮'} ${left}`,
    };
    this.txt_phase.text = words[state]!;
    this.txt_tip.html = state === Phase.none ? Lang.getId(Text.closed) : '';
    this.btn_go.visible = mayEnter;
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_go, gd.angler.duelHint && phaseNow().state === Phase.fight, this.btn_go.width - 10);
  }

  private showMap(): void {
    const isOpen = phaseNow().state !== Phase.none;
    this.showsDuels = isOpen;
    const points = isOpen ? (gd.kuafuDuel.duelPoints ?? []) : this.pointsBefore();
    this.showIcons(points);
    for (const [at, label] of [this.txt_num0, this.txt_num1, this.txt_num2, this.txt_num3].entries()) {
      const ofRank = points.filter(({ level }) => level === RANKS[at]);
      const free = ofRank.filter(({ num }) => num <= 0).length;
      label.visible = isOpen;
      label.html = `${plain(RANK_NAMES[RANKS[at]!]!)} ${met(free, free > 0)}/${ofRank.length}`;
    }
    this.showPhase();
  }
  /** The points are told every second: whose icon stands keeps it, for the sake of the finger on it. */
  private showIcons(points: readonly { index: number; num: number }[]): void {
    const shown = new Set(points.map(({ index }) => index));
    for (const [index, icon] of this.icons) {
      if (shown.has(index)) continue;
      icon.dispose();
      this.icons.delete(index);
    }
    for (const { index, num } of points) {
      const row = cm.kfpkpoint[index];
      if (!row) continue;
      if (!this.icons.has(index)) this.icons.set(index, this.group_icons.addChild(new KuafuDuelIcon(row)));
      this.icons.get(index)!.show(num);
    }
  }
  private pointsBefore(): { level: number; index: number; num: number }[] {
    return RANKS.flatMap(rank =>
      rowsOf(cm.kfpkpoint)
        .filter(row => row.rank === rank)
        .slice(0, shownBefore(rank))
        .map(({ id }) => ({ level: rank, index: id, num: 0 })),
    );
  }

  private showInvitations(): void {
    this.btn_invite.visible = Object.keys(gd.kuafuDuel.tvtInviteTipsList).length > 0;
  }
  private remind(): void {
    gd.kuafuDuel.reminded();
    remind(() => this.ask());
  }
}
