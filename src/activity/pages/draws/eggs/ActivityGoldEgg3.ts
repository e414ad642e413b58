import { gd } from '../../../../core/live';
import type { DisplayObject } from '../../../../engine/DisplayObject';
import { skin, withSkin } from '../../../../engine/skin';
import { ease, stopTweens, tween } from '../../../../engine/tween';
import { loop } from '../../../../hud/loop';
import { covered } from '../../../../ui/hints/steps';
import { goldenEggs } from '../../../doors';
import { PAGE } from '../../head';
import { boardParts, fillCell } from '../board';
import { foot, stageParts } from '../DrawPage';
import { linkOdds } from '../prizes';
import { smashNext } from './ActivityGoldEgg';
import { BagEquipRenderEgg, type EggPrize } from './BagEquipRenderEgg';
import { EggPage } from './EggPage';
import { nextCost } from './eggs';

const RUN = 3000;
const REST = 1000;
/** By how much the light is wider than a cell, on each side. */
const FRAME = 5;

/** The way along the prizes. */
const PATH = [
  [15, 37],
  [530, 37],
  [15, 107],
  [85, 107],
  [460, 107],
  [530, 107],
  [15, 177],
  [85, 177],
  [155, 177],
  [390, 177],
  [460, 177],
  [530, 177],
] as const;

/** The light that runs along the prizes and stops on one. */
export class LightRun {
  private part = 0;
  private steps = 0;
  private last = 0;

  constructor(private readonly light: DisplayObject) {
    light.visible = false;
  }

  get isRunning(): boolean {
    return this.light.visible;
  }

  /** How far it is, from 0 to 1. */
  get run(): number {
    return this.part;
  }
  set run(part: number) {
    this.part = part;
    const [x, y] = PATH[Math.floor(this.steps * part) % PATH.length]!;
    this.light.setPosition(x - FRAME, y - FRAME);
  }

  /** It always begins at the first place: three rounds, or four when it stood further the last time. */
  to(slot: number, end: () => void): void {
    stopTweens(this);
    this.steps = PATH.length * (slot < this.last ? 4 : 3) + slot;
    this.run = 0;
    this.light.visible = true;
    tween<LightRun>(this)
      .to({ run: 1 }, RUN, ease.sine.out)
      .wait(REST)
      .call(() => {
        this.last = slot;
        this.light.visible = false;
        end();
      });
  }
}

const ActivityLeiTingZhuanPanSkin = skin('ActivityLeiTingZhuanPanSkin', {
  ...PAGE,
  parts: {
    ...stageParts,
    eff_grp: { at: [302, 250], touch: false },
    grp_path: { at: [0, 66] },
    ...boardParts(PATH, { cell: BagEquipRenderEgg, in: 'grp_path' }),
    select: { kind: 'image', in: 'grp_path', source: 'ui:select', w: 70, h: 70, touch: false, visible: false },
    isPlayerAni: { kind: 'check', at: [18, 400], text: '跳过动画' },
    lab_desc: { at: [18, 440], w: 80, h: 24, valign: 'middle', stroke: 1.2 },
    btn_go: { ...foot(), look: 'main', text: '抽奖' },
  },
});

/** The thunder wheel: a light runs along the prizes and stops on the one that was won. */
export class ActivityGoldEgg3 extends withSkin(EggPage, ActivityLeiTingZhuanPanSkin) {
  protected override readonly price = [250, 434] as const;
  private light!: LightRun;

  protected override myCreated(): void {
    super.myCreated();
    this.light = new LightRun(this.select);
    this.atEnd(() => stopTweens(this.light));
    loop(this.eff_grp, 'leiTingEff', [0, 0]).scale = 0.7;
    this.isPlayerAni.selected = gd.activity.eggIsPlayerAni === true;
    this.listen(this.isPlayerAni, 'change', selected => {
      gd.activity.eggIsPlayerAni = selected;
    });
    linkOdds(this, this.lab_desc, () => this.actMsg.id);
    this.addAutoEventListener(() => {
      if (!this.light.isRunning) smashNext(this.actMsg.id);
    }, this.btn_go);

    this.hear(gd.activity, {
      eggOpened: (data: unknown) => {
        if (gd.activity.eggIsPlayerAni) this.showPrize();
        else this.light.to(Number(data) - 1, () => this.showPrize());
      },
    });
  }

  protected override showPrizes(prizes: readonly EggPrize[]): void {
    for (const [at, prize] of prizes.entries()) fillCell(this, at, prize);
  }

  protected override updateCost(): void {
    super.updateCost();
    const cost = nextCost(this.actMsg.id);
    this.btn_go.enabled = Boolean(cost);
    this.updateHint(this.btn_go, covered(cost));
  }

  private showPrize(): void {
    this.updateInfo();
    goldenEggs.open();
  }
}
