import type { Cell } from '../../config/cm';
import type { FashenlvRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { FashenModel } from '../../net/modules/FashenModel';
import { GrowthPage, growthParts } from '../../ui/GrowthPage';
import { PAGE } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { bonusLines, gainText, simpleGainText } from '../../util/gains';
import { MARK, type Mark, TrackMark } from './TrackMark';
import { TRACK, TRACKS, type TrackType } from './trackTable';

declare module '../../config/rows' {
  interface FashenlvRow {
    /** A buff that the level grants. */
    buff?: number;
    /** "…#skill": a special skill that the level unlocks, and its icon. */
    skillsepcial?: Cell;
    skillicon?: Cell;
  }
}

const GAP = 6;

/** What the pages of all growth tracks have. */
export const trackParts = {
  ...growthParts,
  list_marks: { at: [0, 360], cell: TrackMark, layout: horizontal({ gap: GAP }), touch: false },
} as const satisfies Record<string, Part>;

const TrackPageSkin = skin('TrackPageSkin', { ...PAGE, parts: trackParts });

/** Raises a growth track by one level a tap: the crown, unless a page says otherwise. */
export class TrackPage extends withSkin(GrowthPage, TrackPageSkin) {
  readonly FsType: TrackType = TRACK.crown;

  protected override myCreated(): void {
    super.myCreated();
    const { picture, place } = TRACKS[this.FsType];
    this.img_stage.source = `ui:stage.${place}`;
    this.img_picture.source = picture && `ui:subject:${picture}`;
    this.addAutoEventListener(() => FashenModel.ins().send1(this.FsType), this.btn_up);

    this.hear(gd.fashen, { levels: this.showLevel });
    this.hear(gd.bag, { items: this.showLevel });
  }
  override refr(): void {
    this.showLevel();
  }

  get level(): number {
    return gd.fashen.typeList[this.FsType] ?? 0;
  }
  /** The row of the present level; the price of the next one stands on it. */
  get curCfg(): FashenlvRow | undefined {
    return cm.fashenlv[this.FsType]?.[this.level];
  }

  /** Shows the present level and the next one. */
  protected showLevel(): void {
    const { level, curCfg: now } = this;
    const { title, rank, highest, paysBound, marks } = TRACKS[this.FsType];
    const next = now && cm.fashenlv[this.FsType]?.[level + 1];
    this.tell({
      title,
      rank: rank(now, level),
      now: this.words(now, true),
      next: this.words(next, false),
      hasNext: !!next,
      highest: now ? highest : '',
      cost: next && now.cost,
      effect: this.effectOf(now),
      canRise: false,
    });
    this.updateHint(this.btn_up, next && covered(now.cost, paysBound), this.btn_up.width - 8);
    if (marks) this.showMarks(marks.count, marks.lit(level, now), marks);
  }

  /** So many marks are lit. */
  protected showLit(_lit: number): void {}

  /** The scene effect of a level; some pages show it on a figure. */
  protected effectOf(row: FashenlvRow | undefined): number {
    return Number(row?.showeffect) || 0;
  }

  private words(row: FashenlvRow | undefined, now: boolean): string {
    if (!row?.attribute) return '';
    const { isCompact, hasMoreShares } = TRACKS[this.FsType];
    const gains = { attribute: row.attribute, percentage: row.attributeAdd };
    const more = hasMoreShares ? bonusLines(row.attributePer) : [];
    return [isCompact ? simpleGainText(gains, now) : gainText(gains, now), ...more].filter(Boolean).join('\n');
  }

  private showMarks(count: number, lit: number, { on, off }: { on: Mark; off: Mark }): void {
    this.list_marks.data = Array.from({ length: count }, (_, mark) => (mark < lit ? on : off));
    this.showLit(lit);
    this.list_marks.x = (this.img_stage.width - count * (MARK + GAP) + GAP) / 2;
  }
}
