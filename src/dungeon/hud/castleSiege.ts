import { numbers, setting, text } from '../../config/setting';
import { crossSiege, instancePage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ShobakModel } from '../../net/modules/ShobakModel';
import type { In } from '../../net/records';
import { ShownClip } from '../../ui/figures/ShownClip';
import { HudPage, inColor, line, page, seconds, small, title } from '../../ui/HudPage';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { siegeKills, siegeRanks } from '../doors';

/** The play in which groups of servers fight for the castle. */
const BETWEEN_GROUPS = 75;
const SIEGE = 20;
/** When holding the castle pays while groups of servers fight for it, in minutes after midnight. */
const paidAt = setting(42310, numbers());

const H5HomeSbkSkin = skin('H5HomeSbkSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '攻城战' },
    txt_union: line,
    txt_time: { ...line, color: '#F4C566', wrap: false },
    txt_score: line,
    txt_link: { ...small, kind: 'button', text: '攻城排行' },
    show_rank: { ...small, kind: 'button', text: '战绩', visible: false },
  },
  rows: `txt_title
         txt_union
         txt_time
         txt_score
         txt_link show_rank`,
});

/** The siege of the castle: who holds it, how long there is, and the own score. */
export class H5HomeSbkCtrl extends withSkin(HudPage, H5HomeSbkSkin) {
  /** The siege is between servers, or even between groups of them. */
  private isShared = false;
  private isBetweenGroups = false;

  protected override myCreated(): void {
    super.myCreated();
    new ShownClip(this, { x: -2, y: 65, scale: 0.5 }).show('qiandaoSelEff1');
    this.addAutoEventListener(() => siegeRanks.toggle(), this.txt_link);
    this.addAutoEventListener(() => siegeKills.toggle(), this.show_rank);
    this.addAutoEventListener(() => crossSiege.toggle(), this.txt_union);
    this.every(1000, () => this.showTime());
    this.alsoCloses(siegeKills); // it lies over the windows that end with the map

    this.hear(gd.inst, { sbkScore: this.showScore });
    this.hear(gd.union, { holder: this.showHolder });
  }
  override refr(): void {
    this.isShared = !!instancePage.toldTo(this)[1];
    this.isBetweenGroups = cm.mapPlay[gd.map.curMapId]?.mapType === BETWEEN_GROUPS;
    this.show_rank.visible = this.txt_union.touchEnabled = this.isBetweenGroups;
    this.showTime();
    this.showHolder();
    this.showScore();
  }

  private showHolder(): void {
    const holder = gd.union.warlordUnion?.unionName;
    const caption = gd.union.checkMidSbkOpen() ? '占领战盟方：' : '占领帮会: ';
    const words = caption + (holder ? inColor(Html.esc(holder), 50) : inColor('无', 46));
    this.txt_union.html = this.isBetweenGroups ? `<u>${words}</u>` : words;
  }
  private showScore(): void {
    this.txt_score.html = `我的积分：${inColor(gd.inst.sbkScore?.personScore ?? 0, 57)}`;
  }

  /** What comes next, and when, in seconds of server time. */
  private get next(): readonly [caption: string, time: number] {
    const moments = this.isBetweenGroups ? paidAt() : [];
    const reward = moments.map(minute => gd.serv.curZeroTime / 1000 + 60 * minute).find(time => time > seconds());
    if (reward) return ['占领小奖倒计时：', reward];
    return this.isBetweenGroups || this.isShared ? ['活动倒计时：', this.activityEnd(SIEGE)] : ['副本倒计时：', this.instanceEnd];
  }
  private showTime(): void {
    const [caption, time] = this.next;
    const left = Math.floor(time - seconds());
    if (left >= 0) this.txt_time.text = caption + DateUtil.getTimeStrHMS(left);
  }
}

const W = 560;
const H5HomeSbkTipSkin = skin('H5HomeSbkTipSkin', {
  w: W,
  h: 44,
  parts: {
    img_band: { source: 'ui:toast', w: W, h: 44, touch: false },
    lab_tip: { at: [20, 0], w: W - 40, h: 44, size: 18, stroke: 1.5, align: 'center', valign: 'middle' },
  },
});

const Text = { guild: 6059, alliance: 6069 } as const;
/** What stands for `{1}` in the notice that the castle is taken (texts 6059 and 6069 of `lang`), such as the minutes for which it must be held. */
const worth = setting(26605, text);
const SHOWN = 3000;
/** The configured texts are in the colour of one alliance; the other has its own. */
const SECOND = { name: '赤月盟', from: 'ff0101', to: '00FFFF' } as const;
/** How far below the upper edge of the screen the notice stands. */
const TOP = 130;

/** Tells for a moment that the castle has been taken. */
export class HomeSbkTip extends withSkin(PopUpBase, H5HomeSbkTipSkin) {
  private end = 0;

  protected override myCreated(): void {
    this.touchEnabled = this.touchChildren = false;
  }
  override refr(): void {
    const { unionName = '' } = gd.union.changeUnionData ?? {};
    const words = Lang.getId(gd.union.checkMidSbkOpen() ? Text.alliance : Text.guild, Html.esc(unionName), worth());
    this.lab_tip.html = unionName === SECOND.name ? words.replace(SECOND.from, SECOND.to) : words;
    clock.cancel(this.end);
    this.end = this.after(SHOWN, () => this.closeUI());
  }
  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.y = TOP;
  }
}

type Fighter = In<40025>[number] & object;
type Ranked = In<40006>['unionList'][number] & object;

const ROW = { w: 560, h: 46 } as const;
const cell = { h: ROW.h, size: 15, valign: 'middle' } as const satisfies Part;
const MEDALS = 3;
/** Where the scores stand: beside the kills, or at the end of a row without any. */
const Score = { beside: 364, last: 462 } as const;

/** A place in the siege: a guild, a fighter, or a fighter with his kills, deaths and assists. */
class H5HomeSbkKDAItem extends withSkin(
  ItemRenderer<Fighter | Ranked>,
  skin('H5HomeSbkKDAItemSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      img_rank: { at: [18, 7], w: 32, h: 32 },
      txt_rank: { ...cell, at: [4, 0], w: 60, size: 17, font: 'title', align: 'center' },
      txt_name: { ...cell, at: [78, 0], w: 140, color: '#F4EAD3' },
      txt_union: { ...cell, at: [226, 0], w: 130 },
      txt_score: { ...cell, at: [Score.beside, 0], w: 80, color: '#F4C566', align: 'right' },
      txt_kda: { ...cell, at: [452, 0], w: 94, align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { data } = this;
    const place = this.itemIndex + 1;
    this.img_rank.source = place <= MEDALS ? `ioc_rank${place}` : null;
    this.txt_rank.text = place <= MEDALS ? '' : place;
    this.txt_name.text = 'name' in data ? data.name : data.roleName;
    this.txt_union.text = 'name' in data && data.name === data.unionName ? '' : data.unionName;
    this.txt_score.text = Html.amount(data.score);
    const hasKills = 'kill' in data;
    this.txt_kda.text = hasKills ? `${data.kill}/${data.dead}/${data.assist}` : '';
    this.txt_score.x = hasKills ? Score.beside : Score.last;
  }
}

const head = (text: string, x: number, w: number, align: 'left' | 'right' | 'center' = 'left') =>
  ({ kind: 'label', text, style: 'column', at: [20 + x, 0], w, align, in: 'grp_head' }) as const satisfies Part;
const FRAME = { frame: 'dialog', w: ROW.w + 40, h: 500 } as const;
/** A ranking that begins so far below the upper edge. */
const rankParts = (top: number, score: number) =>
  ({
    btn_close: {},
    grp_head: { at: [0, top], w: FRAME.w, h: 22 },
    cap_rank: head('名次', 4, 60, 'center'),
    cap_name: head('名字', 78, 140),
    cap_union: head('行会', 226, 130),
    cap_score: head('积分', score, 80, 'right'),
    scro_list: { at: [20, top + 28], w: ROW.w, h: FRAME.h - top - 46 },
    list_ranks: { in: 'scro_list', cell: H5HomeSbkKDAItem, layout: vertical({ gap: 4 }), empty: '暂无排名' },
  }) as const satisfies Record<string, Part>;

const H5HomeSbkKDARankSkin = skin('H5HomeSbkKDARankSkin', {
  ...FRAME,
  title: '攻城战绩',
  parts: { ...rankParts(62, Score.beside), cap_kda: head('杀/死/助', 452, 94, 'right') },
});

/** The zone tells the kills only when it is asked. */
const AGAIN = 5000;

/** Who has killed and helped most in the siege between groups of servers. */
export class H5HomeSbkKDARank extends withSkin(PopUpBase, H5HomeSbkKDARankSkin) {
  protected override myCreated(): void {
    this.every(AGAIN, () => this.refr());
    this.hear(gd.union, { castleKills: (list: Fighter[]) => this.showRankList(list) });
  }

  override refr(): void {
    this.list_ranks.selectable = false;
    ShobakModel.ins().send24();
  }
  showRankList(list: readonly Fighter[]): void {
    const better = (one: Fighter, other: Fighter): number =>
      other.kill - one.kill || other.assist - one.assist || one.dead - other.dead || one.rank - other.rank;
    this.list_ranks.data = [...list].sort(better);
  }
}

const Tab = { guilds: 0, fighters: 1 } as const;
const tab = (text: string, value: number) =>
  ({ kind: 'radio', look: 'topTabWide', text, value, at: [20 + 121 * value, 60] }) as const satisfies Part;
const H5HomeSbkRankSkin = skin('H5HomeSbkRankSkin', {
  ...FRAME,
  title: '攻城排行',
  parts: { ...rankParts(108, Score.last), radio_guilds: tab('行会排行', Tab.guilds), radio_fighters: tab('个人排行', Tab.fighters) },
});

/** The scores of the siege, of guilds and of fighters. */
export class H5HomeSbkRank extends withSkin(PopUpBase, H5HomeSbkRankSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    this.list_ranks.selectable = false;
    for (const radio of [this.radio_guilds, this.radio_fighters]) radio.group = this.tabs;
    this.tabs.selectedValue = Tab.guilds;
    this.listen(this.tabs, 'change', () => this.refr());

    this.hear(gd.union, { castleRanks: this.refr });
  }
  override refr(): void {
    const { sbkCurUnionList, sbkCurPersonList } = gd.union;
    const isOfGuilds = Number(this.tabs.selectedValue) === Tab.guilds;
    const ranks = isOfGuilds ? sbkCurUnionList : sbkCurPersonList;
    this.cap_union.visible = !isOfGuilds;
    this.list_ranks.data = ranks;
  }
}
