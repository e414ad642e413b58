import { rowsOf, type Table } from '../../config/cm';
import type { FashenlvRow } from '../../config/rows';
import { soulGifts } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK } from './trackTable';

declare module '../../config/cm' {
  interface Cm {
    /** Growth tracks by type, stage and level. */
    fashen: Table<Table<Table<FashenlvRow>>>;
  }
}

const arrow = { look: 'bare', iconSize: 26, w: 44, h: 44 } as const;

const ChiBangPanelSkin = skin('ChiBangPanelSkin', {
  ...PAGE,
  parts: {
    ...trackParts,
    grp_figure: { ...STAGE, touch: false },
    btn_left: { at: [8, 180], icon: 'ui:arrow.left', ...arrow },
    btn_right: { at: [STAGE.w - 52, 180], icon: 'ui:arrow.right', ...arrow },
    btn_gift: { at: [STAGE.w - 100, 12], text: '礼包', look: 'next', w: 88, h: 36 },
  },
});

const LEVELS = 10;
/** The activity that sells gifts for wings, and its window. */
const GIFTS = 4617;

/** Wings. The player can look one stage back and one ahead. */
export class ChiBangPanel extends withSkin(TrackPage, ChiBangPanelSkin) {
  override readonly FsType = TRACK.wings;
  private stageShown = 0;
  private figure!: StandingFigure;

  protected override myCreated(): void {
    super.myCreated();
    this.figure = new StandingFigure(this.grp_figure, STAGE.w / 2, 304);
    this.addAutoEventListener(() => this.showStage(this.stageShown - 1), this.btn_left);
    this.addAutoEventListener(() => this.showStage(this.stageShown + 1), this.btn_right);
    this.addAutoEventListener(() => soulGifts.open(cm.activitys[GIFTS]), this.btn_gift);

    this.hear(gd.fashen, { levels: () => this.showStage(this.currentStage) });
    this.hear(gd.angler, { hints: this.showGift });
  }
  override refr(): void {
    this.stageShown = this.currentStage;
    super.refr();
    this.figure.showWorn();
    this.showGift();
  }

  private get currentStage(): number {
    return Math.ceil(this.level / LEVELS);
  }
  /** What comes into the bag leaves the stage that the player looks at. */
  protected override showLevel(): void {
    super.showLevel();
    this.showStage(this.stageShown);
  }

  /** Only the picture follows the stage that the player looks at. */
  private showStage(stage: number): void {
    const stages = cm.fashen[this.FsType] ?? {};
    if (!stages[stage]) return void (stage === 0 && (this.btn_left.visible = this.btn_right.visible = false));
    this.stageShown = stage;
    this.btn_left.visible = stage > this.currentStage;
    this.btn_right.visible = stage === this.currentStage && Object.keys(stages).length > this.currentStage;
    this.shown.show(this.effectOf());
    this.grp_eff.filter = stage === 0 ? 'grey' : null;
  }
  protected override effectOf(): number {
    return Number(rowsOf(cm.fashen[this.FsType]?.[this.stageShown])[0]?.showeffect) || 0;
  }

  private showGift(): void {
    this.btn_gift.visible = gd.activity.checkIsOpenActivity(GIFTS);
    this.updateHint(this.btn_gift, gd.angler.lhzgHint, this.btn_gift.width - 8);
  }
}
