import type { Point } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import { stopTweens, tween } from '../../engine/tween';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

type Place = readonly [x: number, y: number];
const FLIGHT = 1000;

/** Gained experience: it gathers, flies to the experience bar and bursts there. */
export class ExpOrb {
  private clip: NameMovieClip | null = null;

  /** `gather` and `burst` are where the operator's frames lie in the group; drawn ones stand in its corner. */
  constructor(
    private readonly host: Group,
    private readonly gather: Place,
    private readonly burst: Place,
  ) {}

  /** The operator's frames have room around the orb, drawn ones lie around their middle. */
  get hasRoom(): boolean {
    return NameMovieClipResManager.Instance.hasFile('exp/expEff_boom');
  }

  /** `target` is asked when the orb sets out, in pixels of the host's parent; without one the orb stays. */
  fly(target: () => Point | null): void {
    this.end();
    this.play('exp/expEff_big', this.gather).once('complete', () => {
      const goal = target();
      this.play('exp/expEff_small', this.gather);
      if (goal)
        tween(this.host)
          .to(goal, FLIGHT)
          .call(() => {
            this.play('exp/expEff_boom', this.burst).additive = true;
          });
    });
  }

  private play(name: string, place: Place): NameMovieClip {
    this.clip?.dispose();
    const clip = this.host.addChild(new NameMovieClip());
    const resources = NameMovieClipResManager.Instance;
    resources.getMcByRes(name, clip);
    clip.setPosition(...(resources.hasFile(name) ? place : ([0, 0] as const))).play(1);
    clip.once('complete', () => clip.dispose());
    this.clip = clip;
    return clip;
  }

  private end(): void {
    stopTweens(this.host);
    this.clip?.dispose();
    this.clip = null;
  }
}
