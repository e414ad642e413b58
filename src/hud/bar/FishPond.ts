import type { Cell, Table } from '../../config/cm';
import { fishPondWindow } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { Part, PartsOf } from '../../engine/skin';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { from, onEach, type WindowPart } from '../WindowPart';
import { RunningEffect } from './RunningEffect';

export const fishParts = {
  fishGro: { w: 56, h: 70, right: 8, bottom: 398, visible: false },
  fishAnim: { w: 56, h: 50, touch: false, in: 'fishGro' },
  btn_fish: { look: 'hudApp', icon: 'ui:activity:fishing:8FD9F5', iconSize: 50, text: '鱼塘', w: 56, h: 62, in: 'fishGro' },
  fishPro: { kind: 'progress', w: 44, h: 5, fill: '5FBF6A', at: [6, 64], in: 'fishGro' },
  fishFull: { text: '满', kind: 'label', size: 12, bold: true, color: '#FFD36A', stroke: 1.5, at: [40, 36], visible: false, in: 'fishGro' },
  fishHint: { kind: 'image', source: 'h_hint', w: 12, h: 12, at: [42, 2], touch: false, visible: false, in: 'fishGro' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof fishParts>;

const POND = 420;
const SECONDS_PER_FISH = 143001;

/** The fish pond: how full it is, and the way there. */
export class FishPond implements WindowPart {
  private readonly effect: RunningEffect;

  readonly hears = [
    from(
      gd.player,
      onEach(['experienceAndLevel', 'rebirthLevel', 'map'], () => this.updateShowFish()),
    ),
    from(gd.serv, { day: () => this.updateShowFish() }),
    from(gd.fish, { pond: () => this.updateFishPro() }),
  ];

  constructor(private readonly bar: Bar) {
    this.effect = new RunningEffect(bar.fishAnim, 'fishEnter', [-155, -155]);
    bar.addAutoEventListener(() => fishPondWindow.toggle(), bar.btn_fish);
  }

  refr(): void {
    this.updateShowFish();
  }

  updateShowFish(): void {
    const open = !gd.map.hideFish && Logic.checkOpenLevel(POND, 0, 0, false);
    this.bar.fishGro.visible = this.effect.on = open;
    if (open) this.updateFishPro();
  }

  updateFishPro(): void {
    const { fishPro, fishFull, fishHint } = this.bar;
    const seconds = Number(gd.fish.getNowFishNum() ?? 0) * Number(cm.global[SECONDS_PER_FISH]?.value ?? 0);
    const limit = 60 * (pondRow()?.storageLimit ?? 0);
    fishPro.value = limit ? seconds / limit : 0;
    fishFull.visible = limit > 0 && seconds >= limit;
    fishHint.visible = !!gd.fish.checkFishHint();
  }

  dispose(): void {
    this.effect.on = false;
  }
}

const pondRow = () => cm.fish[gd.fish.fishpondID];

declare module '../../config/cm' {
  interface Cm {
    fish: Table<FishRow>;
  }
}
export interface FishRow {
  /** Minutes after which the pond is full. */
  storageLimit?: number;
  name?: Cell;
}
