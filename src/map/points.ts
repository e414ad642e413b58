import type { Door } from '../core/door';
import { emIns, gd, mStage, uim } from '../core/live';
import type { DisplayObject } from '../engine/DisplayObject';
import { Long } from '../net/Long';
import { gameHeight } from '../ui/gameHeight';
import { Vector2Extension } from '../util/geometry';

/** A place that guilds take: within so many cells around it one counts as standing there. */
export interface PointRow {
  posX: number;
  posY: number;
  round: number;
  npcid?: number;
  /** Seconds that its taking lasts. */
  time?: number;
}

/** Who holds a point, or is about to take it. */
export interface PointRecord {
  state?: number;
  occupyUnionId?: Long | string;
}

const UNDER_WAY = 1;

export const isOwnGuild = ({ occupyUnionId }: PointRecord): boolean =>
  occupyUnionId instanceof Long && !occupyUnionId.isZero() && (gd.player.unionid?.equals(occupyUnionId) ?? false);

const NOBODY = { text: '（无归属）', color: 0xfcd123 } as const;
const OWN = 0x28ef01;
const FOE = 0xff0500;

/** The line over a point: whose it is, in the colour of the own guild or of others. */
export function holderLine({ unionName, unionId }: { unionName?: string; unionId?: Long } = {}): { text: string; color: number } {
  if (!unionName || !unionId || unionId.isZero()) return NOBODY;
  return { text: `（${unionName}）`, color: isOwnGuild({ occupyUnionId: unionId }) ? OWN : FOE };
}

/** What the taking of the point below the own character has come to, when its own guild takes it. */
export function takenHere<Point extends PointRecord>(
  rows: readonly PointRow[],
  recordOf: (npcId: number) => Point | undefined,
  isOwn: (record: PointRecord) => boolean = isOwnGuild,
): Point | undefined {
  const { firstPlayer } = emIns;
  if (!firstPlayer || firstPlayer.isDead) return undefined;
  const here = [firstPlayer.gridX, firstPlayer.gridY] as const;
  for (const { posX, posY, round, npcid } of rows) {
    if (!npcid || Vector2Extension.distanceOfPoint(here, [posX, posY]) > round) continue;
    const record = recordOf(npcid);
    if (record?.state === UNDER_WAY && isOwn(record)) return record;
  }
  return undefined;
}

/** So far above the feet of the own character stands what it is about, and not above the line that tells how the battle stands. */
const ABOVE = 270;
const TOP = 66;
/** Keeps a bar over the own character: the map moves below it. */
export function standOver(bar: DisplayObject): void {
  const figure = emIns.firstPlayer?.display;
  const { x, y } = figure?.stage ? figure.localToGlobal(0, 0) : { x: mStage.stageWidth / 2, y: ABOVE + (gameHeight() - bar.height) / 5 };
  bar.setPosition(Math.round(x - bar.width / 2), Math.max(TOP, Math.round(y - ABOVE)));
}

/** Shows a window as long as there is something to show in it. */
export function showWhile<Shown>(door: Door<[what: Shown]>, what: Shown | undefined): void {
  const isOpen = uim.open.some(({ uiType }) => uiType === door.type);
  if (what && !isOpen) door.open(what);
  else if (!what && isOpen) door.close();
}
