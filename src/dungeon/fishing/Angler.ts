import type { Group } from '../../engine/Group';
import { stopTweens, tween } from '../../engine/tween';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import type { UIBase } from '../../ui/UIBase';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import type { Fish } from './FishData';

/** Until the line is in the water. */
const CAST = 1500;
const OFFSET = -60;
const CASTS = 'fishStartEff';

/** The one who fishes: casts the line, waits, and pulls out what has bitten. */
export class Angler {
  private readonly clip: NameMovieClip;
  private readonly fish: BagEquipRender;
  /** The line is on its way. */
  private isCasting = false;
  private catching = 0;

  constructor(
    private readonly page: UIBase,
    scene: Group,
  ) {
    this.clip = scene.addChild(new NameMovieClip()).setPosition(OFFSET, 0);
    this.fish = scene.addChild(new BagEquipRender());
    Object.assign(this.fish, { visible: false, rotation: -90 });
    NameMovieClipResManager.Instance.getMcByRes(CASTS, this.clip);
    this.clip.gotoAndStop(0);
  }

  cast(): void {
    this.isCasting = true;
    this.play(CASTS, () => {
      this.isCasting = false;
      this.play('fishHoldEff');
    });
  }

  /** New fish: the first of them is shown. A line that is still flying comes down before. */
  take(fish: readonly Fish[]): void {
    const order = ++this.catching;
    const pull = () => order === this.catching && this.pull(fish[0]);
    if (this.isCasting) this.page.after(CAST, pull);
    else pull();
  }

  private pull(fish: Fish | undefined): void {
    this.isCasting = false;
    this.play('fishEndEff', () => this.cast());
    if (!fish) return;
    this.fish.data = { ...cellRecord(fish.cfgId), hidebg: true, hideGridEff: true, notip: true };
    this.fish.bgImg0.visible = false;
    this.fish.setPosition(373, 342);
    stopTweens(this.fish);
    tween<BagEquipRender>(this.fish)
      .wait(100)
      .set({ visible: true })
      .to({ y: 320 }, 500)
      .to({ x: 580, y: 75 }, 550)
      .set({ visible: false });
  }

  /** Plays an animation once, and tells its end; without anybody to tell, for ever. */
  private play(name: string, then?: () => void): void {
    this.clip.off('complete');
    NameMovieClipResManager.Instance.getMcByRes(name, this.clip);
    if (then) this.clip.on('complete', then);
    this.clip.play(then ? 1 : -1);
  }
}
