import { gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { PAGE } from '../../ui/growthSlots';
import { pictureCell } from '../../ui/pictureCell';
import { playOnce } from '../../util/NameMovieClip';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK, TRACKS } from './trackTable';

const JingMaiPanelSkin = skin('JingMaiPanelSkin', {
  ...PAGE,
  parts: { ...trackParts, list_signs: { at: [115, 56], cell: pictureCell(40), layout: horizontal({ gap: 0 }), touch: false } },
});

const TEN = 10;
const ZERO = 'shuziji_0';
const BURST = 'bally3';

/** The pictures of a stage's number: up to ten one sign, then one for each digit, where a last 0 is written as ten. */
export function stageSigns(stage: number): string[] {
  if (stage <= 0) return [];
  if (stage <= TEN) return [`jieji${stage}_png`];
  const digits = [...String(stage)].map(Number);
  const sign = (digit: number): string => `jieji0${digit}_png`;
  if (stage < TEN * TEN) return [sign(digits[0]!), sign(digits[1] || TEN)];
  return digits.map((digit, place) => (place > 0 && digit === 0 ? ZERO : sign(digit)));
}

/** Meridians: a burst on its point celebrates each level. */
export class JingMaiPanel extends withSkin(TrackPage, JingMaiPanelSkin) {
  override readonly FsType = TRACK.meridians;
  private lastShown?: number;

  protected override showLevel(): void {
    const before = this.lastShown ?? this.level;
    this.lastShown = this.level;
    super.showLevel();
    const signs = stageSigns(gd.fashen.jmrank);
    const hasSigns = signs.every(name => addresses.of(name));
    this.list_signs.data = hasSigns ? signs : [];
    if (hasSigns) this.txt_title.text = TRACKS[this.FsType].title;
    if (this.level > before) this.celebrateLevel();
  }

  private celebrateLevel(): void {
    const point = this.list_marks.cells[(this.level - 1) % TEN];
    if (point) playOnce(BURST, this.list_marks, point.x + point.width / 2, point.y + point.height / 2);
  }
}
