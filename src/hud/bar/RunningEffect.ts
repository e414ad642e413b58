import type { Group } from '../../engine/Group';
import type { NameMovieClip } from '../../util/NameMovieClip';
import { loop } from '../loop';

/** An endless animation on a control, for as long as what the control stands for is running. */
export class RunningEffect {
  private clip: NameMovieClip | null = null;

  /** The operator's frames lie at `place`; drawn ones around the middle of the control. */
  constructor(
    private readonly host: Group,
    private readonly name: string,
    private readonly place: readonly [x: number, y: number],
    private readonly scale = 1,
  ) {}

  set on(on: boolean) {
    if (on === (this.clip !== null)) return;
    this.clip?.dispose();
    this.clip = on ? loop(this.host, this.name, this.place, [this.host.width / 2, this.host.height / 2]) : null;
    if (this.clip) Object.assign(this.clip, { scale: this.scale, additive: true, includeInLayout: false });
  }
}
