import { gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ServerwarModel } from '../../net/modules/ServerwarModel';
import type { In } from '../../net/records';
import '../../ui/figures/PersonFigure';
import { Ticker } from '../../ui/Ticker';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { masterTitle } from './lastLineUps';
import { PAGE } from './SeasonPage';
import { OWN, serverLabel, serverMark } from './sides';

type Champion = NonNullable<In<237023>['rankList'][number]>;
type Hero = NonNullable<In<237023>['topUnionMemberList'][number]>;
const LEADER = 99;
const SERVER = { w: 110, h: 20 } as const;
const ROW = { w: 180, h: 66 } as const;
/** So many guilds stand beside each other: the best four, the next four, and all others. */
const COLUMNS = 4;

/** A guild of a past season. */
class FuzhanStarRender extends withSkin(
  ItemRenderer<Champion>,
  skin('FuzhanStarRenderSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      txt_union: { at: [8, 25], w: ROW.w - 16, size: 15, color: '#F4EAD3', align: 'center' },
      txt_leader: { at: [8, 45], w: ROW.w - 16, size: 13, align: 'center' },
    },
  }),
) {
  /** A long one runs through its place. */
  private readonly server = new Ticker({ size: 13, color: Html.New164, align: 'center' });

  protected override createChildren(): void {
    this.addChild(this.server)
      .setSize(SERVER.w, SERVER.h)
      .setPosition((ROW.w - SERVER.w) / 2, 5);
  }
  protected override dataChanged(): void {
    this.server.text = serverLabel(this.data);
    this.txt_union.text = this.data.unionName;
    this.txt_leader.html = Html.str(Html.esc(this.data.leaderName), OWN);
  }
}

const FIGURE = { w: 120, h: 196 } as const;
/** A master stands here, the leader of the guild first. */
const figure = (at: number, title: string) => {
  const x = at * (FIGURE.w + 4.8);
  return {
    person: { kind: 'person', in: 'grp_all', at: [x, 0], ...FIGURE },
    title: { kind: 'image', in: 'grp_all', source: title, at: [x + 4, 4], w: at ? 28 : 44, h: at ? 28 : 22 },
    name: { in: 'grp_all', at: [x, FIGURE.h + 2], w: FIGURE.w, size: 14, color: '#F4EAD3', align: 'center' },
  } as const satisfies Record<string, Part>;
};
const [leader, ...masters] = [LEADER, 1, 2, 3, 4, 5].map((rank, at) => figure(at, masterTitle(rank))) as [
  Figure,
  Figure,
  Figure,
  Figure,
  Figure,
  Figure,
];
type Figure = ReturnType<typeof figure>;
const [first, second, third, fourth, fifth] = masters as [Figure, Figure, Figure, Figure, Figure];
const caption = (text: string, y: number) => ({ kind: 'label', in: 'grp_all', style: 'small', text, at: [0, y] }) as const satisfies Part;
const guilds = (y: number) =>
  ({ in: 'grp_all', at: [0, y], cell: FuzhanStarRender, layout: tile({ columns: COLUMNS, gap: 8, rowGap: 6 }) }) as const satisfies Part;

const TOP = 44;
/** Where the scroller ends, and how long the way there takes. */
const END = 144;
const GLIDE = 200;

const FuzhanStarPanelSkin = skin('FuzhanStarPanelSkin', {
  ...PAGE,
  parts: {
    btn_left: { look: 'bare', icon: 'ui:arrow.left', iconSize: 26, at: [238, -4], w: 44, h: 44 },
    txt_season: { at: [282, 0], w: 180, size: 22, font: 'title', color: '#FFF0C4', align: 'center' },
    btn_right: { look: 'bare', icon: 'ui:arrow.right', iconSize: 26, at: [462, -4], w: 44, h: 44 },
    txt_champion: { at: [514, 6], w: 230, size: 16, font: 'title', color: '#F4C566', align: 'right' },
    scr_16: { kind: 'scroller', at: [0, TOP], w: PAGE.w, h: PAGE.h - TOP },
    grp_all: { in: 'scr_16', w: PAGE.w, h: PAGE.h - TOP + END },
    grp_hz: leader.person,
    img_hz: leader.title,
    txt_nameHz: leader.name,
    grp_gs1: first.person,
    img_gs1: first.title,
    txt_name1: first.name,
    grp_gs2: second.person,
    img_gs2: second.title,
    txt_name2: second.name,
    grp_gs3: third.person,
    img_gs3: third.title,
    txt_name3: third.name,
    grp_gs4: fourth.person,
    img_gs4: fourth.title,
    txt_name4: fourth.name,
    grp_gs5: fifth.person,
    img_gs5: fifth.title,
    txt_name5: fifth.name,
    cap_first: caption('四强', 222),
    list_first: guilds(242),
    cap_second: caption('八强', 314),
    list_second: guilds(334),
    cap_third: caption('十六强', 406),
    list_third: guilds(426),
    img_down: { source: 'ui:arrow.down', at: [350, PAGE.h - 46], w: 44, h: 44 },
  },
});

/** The champions of the past: their masters and their leader, and who was behind them. */
export class FuzhanStarPanel extends withSkin(UIBase, FuzhanStarPanelSkin) {
  private season = 0;

  protected override myCreated(): void {
    for (const list of [this.list_first, this.list_second, this.list_third]) list.selectable = false;
    this.addAutoEventListener(() => this.showSeason(this.season - 1), this.btn_left);
    this.addAutoEventListener(() => this.showSeason(this.season + 1), this.btn_right);
    this.addAutoEventListener(() => {
      this.scr_16.glideTo({ v: END }, GLIDE);
      this.img_down.visible = false;
    }, this.img_down);

    this.hear(gd.serverWar, { detail: this.draw });
  }
  override refr(): void {
    const { length } = gd.serverWar.starList;
    if (length) this.showSeason(length - 1);
  }

  /** What is known of a season stays known. */
  private showSeason(season: number): void {
    const { starList, starDetailDic } = gd.serverWar;
    const key = starList[season];
    if (key === undefined) return;
    this.season = season;
    if (starDetailDic[key]) this.draw();
    else ServerwarModel.ins().send22(key);
  }
  private draw(): void {
    const { starList, starDetailDic } = gd.serverWar;
    const detail = starDetailDic[starList[this.season] ?? ''];
    if (!detail) return;
    const ranks = present(detail.rankList);
    const [champion] = ranks;
    this.list_first.data = ranks.slice(0, COLUMNS);
    this.list_second.data = ranks.slice(COLUMNS, 2 * COLUMNS);
    this.list_third.data = ranks.slice(2 * COLUMNS);
    this.btn_left.visible = this.season > 0;
    this.btn_right.visible = this.season < starList.length - 1;
    this.txt_season.text = `第${Logic.SectionToChinese(this.season + 1)}界`;
    this.txt_champion.text = champion ? `${serverMark(champion)}.${champion.unionName}` : '';
    this.showMasters(present(detail.topUnionMemberList));
  }
  private showMasters(members: readonly Hero[]): void {
    const places = {
      [LEADER]: [this.grp_hz, this.txt_nameHz],
      1: [this.grp_gs1, this.txt_name1],
      2: [this.grp_gs2, this.txt_name2],
      3: [this.grp_gs3, this.txt_name3],
      4: [this.grp_gs4, this.txt_name4],
      5: [this.grp_gs5, this.txt_name5],
    } as const;
    for (const [rank, [figure, name]] of Object.entries(places)) {
      const member = members.find(one => one.rank === Number(rank));
      figure.show(member && { ...member, fashionWing: member.wing });
      name.text = member?.roleName;
    }
  }
}
