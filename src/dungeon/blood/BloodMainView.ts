import { MONSTER } from '../../core/entityType';
import { emIns, gd, uim } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { standingOf } from '../../core/windowTypes';
import { skin, withSkin } from '../../engine/skin';
import type { AnimalEntity } from '../../scene/AnimalEntity';
import type { Monster } from '../../scene/Monster';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';
import { BossBloodView } from './BossBloodView';
import { BossBloodView2 } from './BossBloodView2';
import { PlayerBloodView } from './PlayerBloodView';

/** The life of the target is looked at so often. */
const WATCH = 100;
/** Below the score of a battle; on two classes of maps the whole window stands lower. */
const BELOW_SCORE = 70;
const STANDS_LOWER = [57, 61];

/** The large bar has no line for what everybody on the map or nearby owns. */
const barOf = (entity: AnimalEntity) => {
  if (entity.entityType !== MONSTER) return PlayerBloodView;
  const { isBoss, isAllDrop } = (entity as Monster).config;
  return isBoss && isAllDrop !== 1 && !gd.arpgInst.isMaptype_35 ? BossBloodView2 : BossBloodView;
};

/** Holds the bar of whom the player has chosen, and keeps its life current. */
export class BloodMainView extends withSkin(UIBase, skin('BloodMainViewSkin', { parts: {} })) {
  ui: BossBloodView | PlayerBloodView | null = null;
  private entity: AnimalEntity | null = null;
  /** What the bar shows now. */
  private shown = '';

  protected override myCreated(): void {
    homePlaces.spare(this);
    this.every(WATCH, () => this.watch());
  }

  /** The bar stands at once: who opens the window places it by the bar's width. */
  override show(data?: UIData | null): void {
    super.show(data);
    if (data?.data) this.setinfo(data.data as AnimalEntity);
  }

  /** Shows another target; none clears the bar. */
  setinfo(entity?: AnimalEntity): void {
    const Bar = entity && barOf(entity);
    if (!Bar || this.ui?.constructor !== Bar) this.clearBar();
    this.entity = entity ?? null;
    if (!entity || !Bar) return;
    this.ui ??= this.addChild(new Bar());
    this.ui.create();
    const isTold = uim.open.some(({ uiType }) => standingOf(uiType).tellsScore);
    this.ui.y = isTold && !STANDS_LOWER.includes(gd.map.config?.cls ?? 0) ? BELOW_SCORE : 0;
    this.setSize(this.ui.width, this.ui.height);
    this.shown = this.stateOf(entity);
    this.ui.setselect(entity as never);
  }

  setresize(): void {
    if (this.ui instanceof BossBloodView) this.ui.setLeft(this.x);
  }

  private stateOf({ fighterObject: { truehp, maxHp, hudun, level } }: AnimalEntity): string {
    return `${truehp}/${maxHp}/${hudun}/${level}`;
  }
  private watch(): void {
    const { entity, ui } = this;
    if (!entity || !ui) return;
    if (entity.disposed) return emIns.selectEntity();
    const state = this.stateOf(entity);
    if (state === this.shown) return;
    this.shown = state;
    ui.setHeadiInfo();
  }

  private clearBar(): void {
    this.ui?.removeSelf();
    this.ui?.preDis();
    this.ui = null;
  }

  override dispose(): void {
    this.clearBar();
    super.dispose();
  }
}
