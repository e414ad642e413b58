import { cm, gd } from '../../core/live';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import type { PointRow } from '../../map/points';
import { ALLIANCES } from '../../util/alliances';
import { Html } from '../../util/Html';
import { getCol, ink } from '../../util/logic/colours';
import { markerLabel } from './MapIcon';

declare module '../../map/points' {
  interface PointRow {
    id: number;
    mapId?: number;
    mapName: string;
    /** Six hexadecimal digits. */
    coulour: string;
  }
}

interface Holding {
  readonly state: number;
  readonly unionName: string;
}
const HELD = 2;

/** Which of the drawn flags has a colour. */
const FLAG_OF: Readonly<Record<string, number>> = { ff0500: 1, fcd123: 2, ff00ff: 3, '00ffff': 4, '28ef01': 5 };
const OTHER_FLAG = 5;

const coloured = (row: PointRow): string => Html.str(row.mapName, Number.parseInt(row.coulour, 16));

/** A place that guilds fight for, on the area map. */
abstract class PointGroup extends Group {
  getImgSuffix(color: string): number {
    return FLAG_OF[String(color).toLowerCase()] ?? OTHER_FLAG;
  }
  abstract showInfo(row: PointRow): void;
}

/** A stronghold of the castle. */
export class SbkRaceMapGrp extends PointGroup {
  private readonly ground = this.addChild(new Image('y_map_bg0', 140, 20));
  private readonly bIcon = this.addChild(new Image(null, 26, 28));
  private readonly gsTxt = this.addChild(markerLabel(16));

  constructor() {
    super();
    this.ground.setPosition(-70, 14);
    this.bIcon.setPosition(-13, -14);
  }

  showInfo(row: PointRow): void {
    const holder = gd.union.sbkRaceInfo[row.id] as Holding | undefined;
    this.bIcon.source = `y_map_c${this.getImgSuffix(row.coulour)}`;
    let text = `${row.mapName}(${holder?.state === HELD ? Html.esc(holder.unionName) : '无归属'})`;
    for (const [name, color] of ALLIANCES) text = text.replaceAll(name, Html.str(name, getCol(color)));
    this.gsTxt.html = text;
  }
}

/** A flag of the race, or a point of the maze. */
export class XdRaceMapGrp extends PointGroup {
  readonly _flagNum = [0, 3, 2, 1];
  private readonly gsTxt = this.addChild(markerLabel(6));
  private readonly hhTxt = this.addChild(markerLabel(-14));
  private bIcon: Image | null = null;

  showInfo(row: PointRow): void {
    this.gsTxt.html = coloured(row);
    this.showHolder(gd.xdRace.XdRaceInfo[row.id]);
  }

  /** The master of the maze stands in place of the flag while it is here. */
  showFzInfo(row: PointRow, isMasterHere: boolean): void {
    this.bIcon ??= this.addChildAt(new Image(null, 26, 28), 0);
    const flag = this._flagNum[row.id];
    this.bIcon.source = isMasterHere ? 'fz_monster' : flag ? `fz_flag${flag}` : null;
    this.bIcon.setPosition(isMasterHere ? -18 : -23, isMasterHere ? -24 : -44);
    this.gsTxt.html = coloured(row);
    this.showHolder(gd.serverWar.mizhenPointDic[row.npcid ?? 0] as Holding | undefined);
  }

  private showHolder(holder: Holding | undefined): void {
    this.hhTxt.visible = holder?.state === HELD;
    if (holder) this.hhTxt.html = Html.str(Html.esc(holder.unionName), ink.bad);
  }
}

/** The strongholds of a castle map. Those of a row without a map stand nowhere, also before the player is on one. */
export const strongholdsOf = (mapId: number): PointRow[] =>
  Object.values(cm.sbkjudian).filter((row): row is PointRow => !!mapId && row?.mapId === mapId);
