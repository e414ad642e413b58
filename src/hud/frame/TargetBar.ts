import { targetLife } from '../../core/doors';
import { MONSTER } from '../../core/entityType';
import { gd, mStage } from '../../core/live';
import type { AnimalEntity } from '../../scene/AnimalEntity';
import type { UIBase } from '../../ui/UIBase';
import { from, type WindowPart } from '../WindowPart';

/** What the bar of a target offers. */
interface TargetBarWindow extends UIBase {
  setinfo(entity: object): void;
  setresize(): void;
}

interface Selected {
  readonly entityType?: number;
  readonly monsterObject?: { readonly config?: { readonly type?: number } };
}
/** Kinds of monsters whose life is told at the top of the screen. */
const TOLD = [1, 3, 4, 6, 9, 12, 13, 14, 15];
/** On these kinds of maps something else stands at the top. */
const LOWER = [57, 61];
const LOWER_Y = 80;

/** The life of whom the player has chosen, in the middle of the upper edge. */
export class TargetBar implements WindowPart {
  /** A bar that comes while a window hides the home screen waits with it. */
  constructor(private readonly isShown: () => boolean) {}

  readonly hears = [
    from(gd.arpgInst, {
      target: (entity: Selected) => this.updatehead(entity),
      targetGone: () => this.window?.closeUI(),
    }),
  ];

  get window(): TargetBarWindow | undefined {
    return targetLife.window as TargetBarWindow | undefined;
  }

  updatehead(entity: Selected): void {
    if (entity.entityType === MONSTER && !TOLD.includes(entity.monsterObject?.config?.type ?? 0)) return;
    const open = this.window;
    if (open) {
      open.setinfo(entity);
      this.onResize();
      open.setresize();
      return;
    }
    const made = targetLife.open(entity as AnimalEntity) as TargetBarWindow | undefined;
    if (!made) return;
    made.visible = this.isShown();
    made.y = LOWER.includes(gd.map.config?.cls ?? 0) ? LOWER_Y : 0;
    this.onResize();
    made.setresize();
  }

  onResize(): void {
    const { window } = this;
    if (window) window.x = Math.floor((mStage.stageWidth - window.width) / 2);
  }
}
