import { lists, named, numbers, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import type { MinimapRow } from '../../scene/rows';
import { inAllianceColour } from '../../util/alliances';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { DragonMapIcon, FuZhanMapIcon, MapIcon, SKLFMapIcon } from './MapIcon';
import { MapTime, secondsToReturn, type Tomb } from './MapTime';

declare module '../../config/rows' {
  interface MapRow {
    /** 1: the markers of monsters tell when these come back. */
    showRelive?: number;
  }
}

/** Something to put on the picture at a cell, moved by so many pixels. */
export interface Placed<Sign> {
  readonly sign: Sign;
  readonly x: number;
  readonly y: number;
  readonly dx?: number;
  readonly dy?: number;
}
interface Markers {
  icons: Placed<MapIcon>[];
  dragons: Placed<MapIcon>[];
  times: Placed<MapTime>[];
}

/** Classes of maps with markers of their own, and the map type on which dragons roam. */
const Class = { rift: 96, battlefield: 100, maze: 104, evening: 191 } as const;
const DRAGONS = 101;
const DRAGON = { fire: 101, summoned: 102 } as const;
/** Where the area map of the dragons marks the camps of the two alliances. */
const camps = setting(350035, lists('&', named('x#y', numbers())));
const TRANSFER = 2;
const MONSTER = 1;
const STRONGHOLD = { type: 5, miniicon: 4 } as const;
const BATTLEFIELD_BOSS = 14;
/** The clock of the evening maps, and the map that opens later; the map whose bosses return at the weekend. */
const EVENING = '19:00';
const LATER = { 29004: '19:15' } as Record<number, string>;
const WEEKEND = 31902;

const near = (tomb: Tomb, { x, y }: MinimapRow, cells: number): boolean => Math.abs(tomb.x - x) <= cells && Math.abs(tomb.y - y) <= cells;

/** The tombs of an entry's monster that its time of return follows. */
function tombsOf(entry: MinimapRow): Tomb[] {
  const tombs = present(gd.map.tombInfo).filter(tomb => tomb.mid === entry.mid);
  if (entry.miniicon !== 3) return tombs;
  return tombs.filter(tomb => (entry.check || near(tomb, entry, 5)) && secondsToReturn(tomb) > 0);
}

/** When the monster of an entry comes back: a label for each of its tombs, or one that it is there. */
export function returnTimes(entry: MinimapRow): MapTime[] {
  const { config } = gd.map;
  if (!entry.miniicon || entry.miniicon === 4 || config?.showRelive !== 1) return [];
  if (cm.monster[entry.mid ?? 0]?.type === BATTLEFIELD_BOSS) return [];
  const labels = tombsOf(entry).map(tomb => {
    const label = new MapTime();
    if (config.cls === Class.evening) label.showSpecInfo(tomb, LATER[config.id] ?? EVENING);
    else if (entry.mapid === WEEKEND) label.showSpecInfo1(tomb);
    else label.showInfo(tomb);
    return label;
  });
  if (labels.length) return labels;
  const label = new MapTime();
  label.showRefresh();
  return [label];
}

const isShown = ({ condition }: MinimapRow): boolean => !condition || Logic.checkCondition(condition);
/** A boss that lies in its tomb has no marker. */
const restsNearby = (entry: MinimapRow): boolean =>
  entry.miniicon === 4 &&
  present(gd.map.tombInfo).some(tomb => tomb.mid === entry.mid && near(tomb, entry, 10) && secondsToReturn(tomb) > 0);

/** The markers of the current map, as its kind wants them. */
export function configuredMarkers(): Markers {
  const { curMapId, config } = gd.map;
  const entries = present(cm.minimap[curMapId]);
  const marked = (Icon: new () => MapIcon, list: readonly MinimapRow[]): Placed<MapIcon>[] =>
    list.map(entry => {
      const sign = new Icon();
      sign.showInfo(entry);
      return { sign, x: entry.x, y: entry.y };
    });
  const timed = (list: readonly MinimapRow[]): Pick<Markers, 'icons' | 'times'> => ({
    icons: marked(MapIcon, list),
    times: list.flatMap(entry => returnTimes(entry).map(sign => ({ sign, x: entry.x, y: entry.y, dx: -25, dy: 15 }))),
  });

  const goal = gd.map.mapTransmitPointData as { mapId: number; x: number; y: number } | undefined;
  if (goal?.mapId === curMapId) {
    const isGoal = (entry: MinimapRow) => entry.x === goal.x && entry.y === goal.y;
    return { ...timed(entries.filter(entry => isShown(entry) && (entry.type !== TRANSFER || isGoal(entry)))), dragons: [] };
  }
  if (config?.cls === Class.rift) return { icons: marked(SKLFMapIcon, entries), dragons: [], times: [] };
  if (config?.cls === Class.maze)
    return {
      icons: marked(
        FuZhanMapIcon,
        entries.filter(({ type }) => type === MONSTER),
      ),
      dragons: [],
      times: [],
    };

  const { icons, times } = timed(entries.filter(entry => isShown(entry) && !restsNearby(entry)));
  const servers = config?.cls === Class.battlefield ? marked(MapIcon, serverPoints()) : [];
  const dragons = config?.mapType === DRAGONS ? [...roamingDragons(), ...marked(MapIcon, campMarks())] : [];
  return { icons: [...servers, ...icons], dragons, times };
}

/** Where each server enters the battlefield. */
const serverPoints = (): MinimapRow[] =>
  present(gd.arpgInst.votbServersInfo).map(({ serverId, pointX, pointY }) => ({
    ...STRONGHOLD,
    x: pointX,
    y: pointY,
    name: Html.str(`S.${serverId}`, Html.New101),
  }));

/** The camps of the two alliances: the first one is that of the dragons. */
const campMarks = (): MinimapRow[] =>
  camps()
    .filter(({ length }) => length)
    .map(([x = 0, y = 0], at) => ({ ...STRONGHOLD, x, y, name: inAllianceColour(at ? 2 : 1) }));

function roamingDragons(): Placed<MapIcon>[] {
  const { callDragonPos, systemDragonPos } = gd.boss;
  const [fire, summoned] = [gd.boss.dragonOf(DRAGON.fire), gd.boss.dragonOf(DRAGON.summoned)];
  const mark = ({ mid, x, y }: Pick<MinimapRow, 'x' | 'y'> & { mid: number }, isCalled: boolean): Placed<MapIcon> => {
    const sign = new DragonMapIcon();
    const picture = mid === summoned ? 'dragon_icon2' : mid === fire ? 'dragon_icon1' : null;
    if (picture) {
      sign.pointImg.source = picture;
      sign.showTxt(mid);
    }
    if (isCalled && mid === summoned) sign.showDragonTip();
    return { sign, x, y, dx: -18, dy: -18 };
  };
  return [...Object.values(callDragonPos).map(dragon => mark(dragon, true)), ...(systemDragonPos ? [mark(systemDragonPos, false)] : [])];
}
