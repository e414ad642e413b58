import type { Group } from '../../engine/Group';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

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
    this.clip = on ? this.start() : null;
  }

  private start(): NameMovieClip {
    const clip = this.host.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(this.name, clip);
    const { hasFile } = NameMovieClipResManager.Instance;
    clip.setPosition(...(hasFile(this.name) ? this.place : ([this.host.width / 2, this.host.height / 2] as const)));
    clip.scale = this.scale;
    clip.additive = true;
    clip.includeInLayout = false;
    clip.play();
    return clip;
  }
}
