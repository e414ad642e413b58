import { number, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { type CellClass, ItemRenderer } from '../../engine/List';
import { horizontal, places, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { TabCell, type TabRecord } from '../../ui/tabs';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import type { Match, Seat } from './bracket';
import { type Game, KuaFuResultRender, LINK } from './matches';
import { PLACE_H, placeOf } from './places';
import { currentStage, daySecond, STAGE_NAMES, STAGES, stages } from './raceDay';
import { bySize, groupsOfRace } from './raceSize';
import { clockText, dayText } from './raceWords';
import { KuaFuRecordRender, KuaFuSupportRender, RECORD } from './records';

/** The bracket: two halves that meet in the middle, each of two quarters one below the other. */
const PAGE = { w: 824, h: 508 } as const;
const TREE = { x: 0, y: 96, w: PAGE.w, h: 357 } as const;
const PITCH = 44;
const Width = { place: 98, finalist: 80 } as const;
/** Where the columns begin, from the outer edge of a half. */
const Column = { first: 0, firstLink: 98, second: 154, secondLink: 252, third: 308 } as const;
const QUARTERS = 4;

/** Places of a column: so many in each quarter, the first of them so far below its upper edge. */
function column(x: number, w: number, h: number, inQuarter: number): [number, number][] {
  const pitch = (QUARTERS * PITCH) / inQuarter;
  return Array.from({ length: QUARTERS * inQuarter }, (_, at) => {
    const quarter = Math.floor(at / inQuarter);
    const middle = (Math.floor(quarter / 2) * inQuarter + (at % inQuarter) + 0.5) * pitch;
    return [quarter % 2 ? TREE.w - x - w : x, middle - h / 2];
  });
}
const isRight = (at: number, inQuarter: number): boolean => Math.floor(at / inQuarter) % 2 === 1;

const Place = placeOf(Width.place);
const FinalistPlace = placeOf(Width.finalist);
const seats = (points: [number, number][], cell = Place) =>
  ({ kind: 'list', in: 'grp_tree', cell: cell as CellClass<Seat>, layout: places(points) }) as const satisfies Part;
const games = (points: [number, number][]) =>
  ({ kind: 'list', in: 'grp_tree', cell: KuaFuResultRender, layout: places(points) }) as const satisfies Part;

const MIDDLE = TREE.w / 2;
const inMiddle = (y: number, w: number): [number, number] => [MIDDLE - w / 2, y];
const Centre = { top: 2 * PITCH, final: QUARTERS * PITCH, bottom: 6 * PITCH } as const;
const link = (middle: number): [number, number] => inMiddle(middle - LINK.h / 2, LINK.w);

/** A group or a venue that can be looked at. */
class KuaFuScheduleBtn extends TabCell {
  constructor() {
    super('topTab');
    this.radio.width = 64;
  }
}
const choices = { kind: 'list', at: [0, 48], cell: KuaFuScheduleBtn, layout: horizontal({ gap: 4 }) } as const satisfies Part;

/** When a game of the stage begins. */
class KuaFuCompareTimeRender extends withSkin(
  ItemRenderer<number>,
  skin('KuaFuCompareTimeRenderSkin', {
    w: 88,
    h: 40,
    parts: {
      img_flag: { source: 'ui:icon:flying-flag:F4C566', at: [0, 11], w: 18, h: 18 },
      txt_name: { at: [22, 2], size: 13 },
      txt_time: { at: [22, 19], size: 15, color: '#F4EAD3' },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = `第${this.itemIndex + 1}局`;
    this.txt_time.text = clockText(this.data ?? 0);
    this.img_flag.visible = this.itemIndex < 2;
  }
}

/** What the player has done lies in place of the bracket until it is closed. */
const sheet = { kind: 'group', at: [0, TREE.y], w: TREE.w, h: TREE.h, visible: false } as const satisfies Part;
const sheetTitle = { kind: 'label', style: 'heading', at: [24, 12] } as const satisfies Part;
const sheetClose = { kind: 'button', look: 'close', at: [TREE.w - 48, 4] } as const satisfies Part;
const sheetScroll = { kind: 'scroller', at: [(TREE.w - RECORD.w) / 2, 48], w: RECORD.w, h: 262 } as const satisfies Part;

const KuaFuScheduleSkin = skin('KuaFuScheduleSkin', {
  ...PAGE,
  parts: {
    txt_title: { at: [4, 8], w: 370, size: 17 },
    list_times: { at: [384, 0], cell: KuaFuCompareTimeRender, layout: horizontal({ gap: 0 }) },
    list_venues: choices,
    txt_finals: { style: 'heading', text: '决赛阶段', at: [4, 57], visible: false },
    list_groups: { ...choices, right: 0 },

    img_tree: { source: 'ui:inset', at: [-6, TREE.y - 6], w: TREE.w + 12, h: TREE.h + 10 },
    grp_tree: { at: [TREE.x, TREE.y], w: TREE.w, h: TREE.h },
    games8: games(column(Column.firstLink, LINK.w, LINK.h, 2)),
    games4: games(column(Column.secondLink, LINK.w, LINK.h, 1)),
    games2: games([link(Centre.top), link(Centre.bottom)]),
    games1: games([link(Centre.final)]),
    seats16: seats(column(Column.first, Width.place, PLACE_H, 4)),
    seats8: seats(column(Column.second, Width.place, PLACE_H, 2)),
    seats4: seats(column(Column.third, Width.finalist, PLACE_H, 1), FinalistPlace),
    seats2: seats([inMiddle(Centre.final - 62, 98), inMiddle(Centre.final + 28, 98)]),
    img_champion: { in: 'grp_tree', source: 'rk_r1', at: [MIDDLE - 15, 2], w: 30, h: 30 },
    seats1: seats([inMiddle(34, 98)]),

    btn_zhanji: { text: '战绩', look: 'quiet', at: [0, 464], w: 100 },
    btn_support: { text: '我的竞猜', look: 'quiet', at: [110, 464], w: 124 },
    btn_16: { text: '刷新', look: 'quiet', at: [244, 464], w: 100 },
    btn_goto: { text: '前往赛场', look: 'main', at: [PAGE.w - 150, 464], w: 150 },

    grp_battles: sheet,
    cap_battles: { ...sheetTitle, text: '我的战绩', in: 'grp_battles' },
    scro_battles: { ...sheetScroll, in: 'grp_battles' },
    list_battles: { in: 'scro_battles', cell: KuaFuRecordRender, empty: '还没有记录', layout: vertical({ gap: 6 }) },
    closeBtn0: { ...sheetClose, in: 'grp_battles' },
    grp_bets: sheet,
    cap_bets: { ...sheetTitle, text: '我的竞猜', in: 'grp_bets' },
    scro_bets: { ...sheetScroll, in: 'grp_bets' },
    list_bets: { in: 'scro_bets', cell: KuaFuSupportRender, layout: vertical({ gap: 6 }) },
    txt_total: { in: 'grp_bets', at: [24, 322], w: RECORD.w - 16, size: 16, align: 'right' },
    closeBtn1: { ...sheetClose, in: 'grp_bets' },
  },
});

const VENUES = ['会场1', '会场2', '会场3', '会场4'];
/** The row of `deliver` that leads to the peak race; the second row holds in the two-zone race. */
const guide = bySize(setting(136058, number()), setting(136068, number()));
const SIZES = { first: 16, second: 8, third: 4 } as const;

/** Moments at which the bracket changes for everybody. */
const moments = (): number[] => [...stages().flatMap(({ bets, bout }) => [bets, bout]), stages()[2]!.from];

/** The race of a group as a bracket: first each venue for itself, then the best of all. */
export class KuafuSchedule extends withSkin(UIBase, KuaFuScheduleSkin) {
  /** The window has a tab for each group: the page needs none. */
  hasTabs = false;
  /** The group that was chosen there. Without one the page begins with the player's own. */
  chosenGroup: number | null = null;
  /** The group and the venue that are shown, from 0. */
  private schedule = 0;
  private selIndex = 0;
  /** The venues have done their part. */
  private isFinal = false;
  private lastSecond = daySecond();
  private readonly groups = new RadioGroup();
  private readonly venues = new RadioGroup();

  protected override myCreated(): void {
    this.hear(gd.peakRace, {
      ownGroup: () => this.showGroup(Math.max(0, gd.peakRace.myGroup - 1)),
      list: this.showList,
      bet: this.showSchedule,
      battles: this.showBattles,
      bets: this.showBets,
    });
    for (const list of [this.list_groups, this.list_venues, this.list_times]) list.selectable = false;
    this.addAutoEventListener(() => Logic.deliverToFindNpc(guide()), this.btn_goto);
    this.addAutoEventListener(() => PeakRaceModel.ins().send14(), this.btn_zhanji);
    this.addAutoEventListener(() => PeakRaceModel.ins().send12(), this.btn_support);
    this.addAutoEventListener(() => this.updateView(), this.btn_16);
    this.addAutoEventListener(() => this.openSheet(null), this.closeBtn0, this.closeBtn1);
    this.listen(this.groups, 'change', radio => {
      this.openSheet(null);
      this.showGroup(Number(radio.value));
    });
    this.listen(this.venues, 'change', radio => {
      this.openSheet(null);
      this.selIndex = Number(radio.value);
      this.showSchedule();
    });
    this.every(1000, () => this.tick());
  }
  override refr(): void {
    this.list_groups.visible = !this.hasTabs;
    this.offer(this.list_groups, groupsOfRace(), this.groups, this.schedule);
    this.updateView();
    if (this.chosenGroup === null) PeakRaceModel.ins().send17();
    else this.showGroup(this.chosenGroup);
  }
  private showList(): void {
    this.selIndex = gd.peakRace.palyerTab || this.selIndex;
    this.updateView();
  }
  private showBattles(): void {
    this.list_battles.data = gd.peakRace.peakSelfBattle;
    this.openSheet(this.grp_battles);
  }

  /** Asks for the bracket again when a stage begins or takes bets. */
  private tick(): void {
    const now = daySecond();
    if (moments().some(moment => moment > this.lastSecond && moment <= now)) this.askForGroup();
    this.lastSecond = now;
  }
  private askForGroup(): void {
    PeakRaceModel.ins().send1(this.schedule + 1);
  }
  private showGroup(group: number): void {
    this.schedule = group;
    this.offer(this.list_groups, groupsOfRace(), this.groups, group);
    this.askForGroup();
  }
  private offer(list: KuafuSchedule['list_groups'], names: string[], group: RadioGroup, chosen: number): void {
    list.data = names.map((showDesc, index): TabRecord => ({ index, group, value: index, showDesc, isSelect: index === chosen }));
  }

  private updateView(): void {
    this.isFinal ||= daySecond() >= stages()[2]!.from;
    this.list_venues.visible = !this.isFinal;
    this.txt_finals.visible = this.isFinal;
    this.offer(this.list_venues, VENUES, this.venues, this.selIndex);
    this.showSchedule();
  }

  private showSchedule(): void {
    this.showCompareTime();
    for (const part of [this.games2, this.games1, this.seats2, this.seats1, this.img_champion]) part.visible = this.isFinal;
    if (this.isFinal) this.showFinals();
    else this.showVenue(this.selIndex);
  }
  private showVenue(venue: number): void {
    const { peakRaceData64, peakRaceData32, peakRaceData16, peakBetting32, peakBetting16 } = gd.peakRace;
    this.showTree([peakRaceData64[venue], peakRaceData32[venue], peakRaceData16[venue]], [peakBetting32[venue], peakBetting16[venue]], 1);
  }
  private showFinals(): void {
    const race = gd.peakRace;
    const last16 = VENUES.flatMap((_, venue) => filled(race.peakRaceData16[venue], 4));
    this.showTree([last16, race.peakRaceData8, race.peakRaceData4], [race.peakBetting8, race.peakBetting4], 3);
    this.games2.data = filled(race.peakBetting2, 2).map((match): Game => ({ match, compNum: 5 }));
    this.games1.data = [{ match: race.peakBetting1[0], compNum: 6 } satisfies Game];
    const [champion] = race.peakRaceData1;
    this.seats2.visible = race.peakRaceData2.some(one => one && !one.rid.isZero());
    this.seats2.data = filled(race.peakRaceData2, 2);
    this.seats1.visible = this.img_champion.visible = !!champion && !champion.rid.isZero();
    this.seats1.data = [champion];
  }
  /** Two stages of the bracket, of which the first decides `stage`. */
  private showTree(fighters: (readonly Seat[] | undefined)[], matches: (readonly Match[] | undefined)[], stage: number): void {
    this.seats16.data = filled(fighters[0], SIZES.first);
    this.seats8.data = filled(fighters[1], SIZES.second);
    this.seats4.data = filled(fighters[2], SIZES.third);
    const game =
      (compNum: number, inQuarter: number) =>
      (match: Match, at: number): Game => ({ match, compNum, isRight: isRight(at, inQuarter) });
    this.games8.data = filled(matches[0], SIZES.second).map(game(stage, 2));
    this.games4.data = filled(matches[1], SIZES.third).map(game(stage + 1, 1));
  }

  private showCompareTime(): void {
    const { stage, bouts } = currentStage();
    const day = dayText(DateUtil.serverNow(), gd.serv.curWeekDay);
    this.txt_title.html = `${plain(day)} ${met(`${clockText(bouts[0]!)} `, true)}${plain(`${STAGE_NAMES[stage]}争霸赛`)}`;
    this.list_times.data = bouts.slice(0, stage === STAGES && daySecond() >= stages()[5]!.bout ? 5 : 3);
  }

  private showBets(): void {
    const bets = gd.peakRace.peakSelfBettingInfo;
    const total = bets.reduce((sum, { bettingCount }) => sum + bettingCount.toNumber(), 0);
    this.list_bets.data = bets;
    this.txt_total.html = plain('支持总额：') + met(total, true);
    this.openSheet(this.grp_bets);
  }
  private openSheet(open: KuafuSchedule['grp_bets'] | null): void {
    for (const one of [this.grp_battles, this.grp_bets]) one.visible = one === open;
    this.grp_tree.visible = !open;
  }
}

/** A column of the bracket with all its places, also the empty ones. */
const filled = <One>(list: readonly One[] | undefined, count: number): (One | undefined)[] =>
  Array.from({ length: count }, (_, at) => list?.[at]);
