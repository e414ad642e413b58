import type { Cell } from '../../config/cm';
import { rowsOf, type Table } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { RadioGroup } from '../../engine/Button';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { DuelModel } from '../../net/modules/DuelModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { DIALOG_ROW } from '../../ui/people/PeopleDialog';
import { RANKING, rankingParts, rewardHead, valueHead } from '../../ui/ranking/parts';
import type { Place } from '../../ui/ranking/RankRow';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { duelApplication, duelHub } from '../doors';
import type { SquadMember } from './KuafuDuelData';
import { type DuelPointRow, Phase, phaseNow } from './schedule';
import { KuafuTeamItem, refreshDuel } from './squads';

declare module '../../config/cm' {
  interface Cm {
    /** What the places pay: of servers (1) and of players (2). */
    kfpkrank: Table<{ type: number; rank?: Cell; reward: Cell }>;
  }
}

const prize = (x: number) => ({ kind: 'list', at: [x, 92], cell: BagEquipRender, layout: horizontal({ gap: 6 }) }) as const satisfies Part;
const KuafuApplyAlertSkin = skin('KuafuApplyAlertSkin', {
  frame: 'dialog',
  title: '秘境据点',
  w: DIALOG_ROW + 32,
  h: 400,
  parts: {
    btn_close: {},
    cap_win: { kind: 'label', style: 'heading', text: '胜利奖励', at: [18, 62] },
    cap_lose: { kind: 'label', style: 'heading', text: '失败奖励', at: [258, 62] },
    list_win: prize(18),
    list_lose: prize(258),
    cap_holder: { kind: 'label', style: 'heading', text: '占领小队', at: [18, 166] },
    list: { kind: 'list', at: [16, 194], w: DIALOG_ROW, cell: KuafuTeamItem, layout: vertical({ gap: 6 }) },
    txt_tip: { at: [16, 316], w: DIALOG_ROW, size: 15, align: 'center' },
    btn_apply: { text: '报名', look: 'main', at: [180, 342], w: 140 },
  },
});

const powerOf = (members: readonly SquadMember[]): number => members.reduce((sum, { attack }) => sum + attack.toNumber(), 0);

/** Who holds the point that was asked about, and what the own squad can do about it. */
export function applicationFor(): { tip: string; members: SquadMember[]; canApply: boolean } {
  const { oneDuelInfo: point, myTeamInfo, hasSquad, squad } = gd.kuafuDuel;
  const holders = present(point?.teamInfoList);
  if (!hasSquad) return { tip: '请先加入一个队伍', members: [], canApply: false };
  if (!holders.length) return { tip: '暂无小队报名', members: [], canApply: true };
  if (myTeamInfo?.index === point?.index) return { tip: '已报名', members: squad, canApply: false };
  const canApply = powerOf(squad) > powerOf(holders);
  return { tip: canApply ? '' : '已有更厉害的小队占领', members: holders, canApply };
}

/** A point of the duel: what it pays, who holds it, and the application for it. */
export class KuafuApplyAlert extends withSkin(PopUpBase, KuafuApplyAlertSkin) {
  private get row(): DuelPointRow | undefined {
    return cm.kfpkpoint[duelApplication.toldTo(this)[0] ?? 0];
  }
  protected override myCreated(): void {
    this.list.selectable = false;
    this.addAutoEventListener(() => this.row && DuelModel.ins().send11(this.row.rank, this.row.id), this.btn_apply);

    this.hear(gd.kuafuDuel, { point: this.showHolders, squad: this.showHolders });
  }
  override refr(): void {
    const { row } = this;
    if (!row) return;
    DuelModel.ins().send12(row.rank, row.id);
    DuelModel.ins().send7();
    const isAlone = (gd.kuafuDuel.crossGroup?.length ?? 0) <= 1;
    this.list_win.data = BoxUtil.getBoxList(isAlone ? row.spShow : row.winShow);
    this.list_lose.data = BoxUtil.getBoxList(isAlone ? row.spShow : row.loseShow);
    this.showHolders();
  }
  /** What the zone told of another point doesn't count for this one. */
  private showHolders(): void {
    const isKnown = gd.kuafuDuel.oneDuelInfo?.index === this.row?.id;
    for (const part of [this.list, this.txt_tip, this.btn_apply]) part.visible = isKnown;
    if (!isKnown) return;
    const { tip, members, canApply } = applicationFor();
    this.list.data = members;
    this.txt_tip.html = met(tip, tip === '已报名');
    this.txt_tip.y = members.length ? 350 : 240;
    this.btn_apply.visible = canApply;
  }
  protected override closed(): void {
    super.closed();
    refreshDuel();
  }
}

const STAYS = 5;
const KuafuResultAlertSkin = skin('KuafuResultAlertSkin', {
  frame: 'dialog',
  title: '对决结束',
  w: 460,
  h: 340,
  parts: {
    txt_first: { at: [24, 70], w: 412, size: 17, align: 'center', color: '#FFF0C4' },
    txt_second: { at: [24, 96], w: 412, size: 17, align: 'center', color: '#FFF0C4' },
    txt_reward: { style: 'heading', at: [34, 130], w: 392, align: 'center' },
    list_items: {
      at: [34, 160],
      w: 392,
      h: 100,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 6, gap: 6, centered: true }),
    },
    btn_exit: { text: '退出', look: 'main', at: [160, 274], w: 140 },
  },
});

/** How the duel has ended. It closes by itself, and while there are duels the player is back at their map. */
export class KuafuResultAlert extends withSkin(PopUpBase, KuafuResultAlertSkin) {
  /** In seconds of server time. */
  private end = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_exit);
    this.every(1000, () => {
      const left = DateUtil.leftServerTime(this.end);
      if (left <= 0) return this.closeUI();
      this.btn_exit.label = `退出(${left})`;
    });
  }
  override refr(): void {
    this.end = DateUtil.serverNow() / 1000 + STAYS;
    const result = gd.kuafuDuel.duelresult;
    if (!result) return;
    const [first, second] = result.bossOwnerName;
    this.txt_first.text = `归属：${first || '无'}`;
    this.txt_second.text = `归属：${second || '无'}`;
    this.txt_reward.text = result.dropType ? '归属奖励' : '参与奖励';
    this.list_items.data = CommonUtils.getItemList(present(result.itemBean));
  }
  protected override closed(): void {
    super.closed();
    if (!duelHub.window && phaseNow().state !== Phase.none) duelHub.openWayBack();
  }
}

const Tab = { servers: 0, players: 1, rewards: 2 } as const;
const For = { servers: 1, players: 2 } as const;
const MOST_SERVERS = 8;
const tab = (text: string, value: number) => ({ look: 'topTabWide', text, value, at: [20 + 122 * value, 60] }) as const satisfies Part;

const KuafuRankAlertSkin = skin('KuafuRankAlertSkin', {
  frame: 'dialog',
  title: '对决排行',
  ...RANKING,
  parts: {
    btn_close: rankingParts.btn_close,
    radio_all: tab('全服', Tab.servers),
    radio_own: tab('个人', Tab.players),
    radio_gift: tab('奖励', Tab.rewards),
    grp_head: { ...rankingParts.grp_head, at: [20, 106] },
    cap_rank: rankingParts.cap_rank,
    cap_name: rankingParts.cap_name,
    cap_reward: rewardHead,
    cap_value: valueHead('积分'),
    scroll: { ...rankingParts.scroll, at: [20, 132], h: 410 },
    list: rankingParts.list,
  },
});

/** One line for each server of the group, also before anything is known of it. */
function serverPlaces(): Place[] {
  const { crossGroup = [], duelRankInfo } = gd.kuafuDuel;
  const ranked = present(duelRankInfo?.serverRank);
  const rewards = rowsOf(cm.kfpkrank).filter(({ type }) => type === For.servers);
  return crossGroup.slice(0, MOST_SERVERS).map((_, at) => {
    const place = at + 1;
    const { sid = 0, score = 0 } = ranked[at] ?? {};
    const reward = rewards.find(({ rank }) => {
      const [first = 0, last = first] = splitNum(rank);
      return place >= first && place <= last;
    })?.reward;
    return { place, name: sid ? `S${sid}` : '无', value: score, reward };
  });
}

/** Who has won most points: servers and players, and what that pays. */
export class KuafuRankAlert extends withSkin(PopUpBase, KuafuRankAlertSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    this.list.selectable = false;
    for (const button of [this.radio_all, this.radio_own, this.radio_gift]) button.group = this.tabs;
    this.tabs.selectedValue = Tab.servers;
    this.listen(this.tabs, 'change', button => this.showTab(Number(button.value)));

    this.hear(gd.kuafuDuel, { ranks: () => this.showTab(Number(this.tabs.selectedValue)) });
  }
  override refr(): void {
    DuelModel.ins().send17();
    this.showTab(Number(this.tabs.selectedValue));
  }
  private showTab(shown: number): void {
    this.cap_name.text = shown === Tab.servers ? '服务器' : shown === Tab.players ? '玩家名字' : '';
    this.cap_value.visible = shown !== Tab.rewards;
    this.cap_reward.visible = shown !== Tab.players;
    this.scroll.scrollV = 0;
    this.list.data = this.placesOf(shown);
  }
  private placesOf(shown: number): Place[] {
    if (shown === Tab.servers) return serverPlaces();
    const ranked = present(gd.kuafuDuel.duelRankInfo?.duelRank);
    if (shown === Tab.players) return ranked.map(({ name, score }, at) => ({ place: at + 1, name: `S${name}`, value: score }));
    const rewards = rowsOf(cm.kfpkrank).filter(({ type }) => type === For.players);
    return rewards.map(({ reward }, at) => ({ place: at + 1, name: `第${at + 1}名`, reward }));
  }
  protected override closed(): void {
    super.closed();
    refreshDuel();
  }
}
