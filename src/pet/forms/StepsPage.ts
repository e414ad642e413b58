import type { Cell } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { FameData } from '../../growth/looks/FameData';
import { COST, costLine, PAGE, slots, stepLine } from '../../ui/growthSlots';
import { UIBase } from '../../ui/UIBase';
import { CARD, type FormFace, listFaces, markFaces, ZhanlingHuanhuaItemRender } from './FormCard';
import { isOwned, mountPicture } from './mountRows';
import { Rider } from './Rider';

/** What a page tells of a mount: its present step, and the next one when there is one. */
export interface StepView {
  level: number;
  now: string;
  /** Nothing when no further step is offered. */
  next?: { level: number; text: string; cost?: Cell };
  /** There is a further step, which isn't open yet. */
  isClosed?: boolean;
  hasLevel: boolean;
  canRise: boolean;
}

export type Progress = Pick<FormFace, 'level' | 'isReached' | 'isOwned' | 'isWorn'>;

const X = CARD.w + 10;
const STAGE = { w: 350 - X, h: 400 };

export const stepParts = {
  s2: { kind: 'scroller', w: CARD.w, h: 400 },
  jx_itemList: { kind: 'list', in: 's2', cell: ZhanlingHuanhuaItemRender, layout: vertical({ gap: 8 }) },
  img_stage: { ...slots.stage, at: [X, 0], ...STAGE },
  grp_model0: { at: [X, 0], ...STAGE, touch: false },
  txt_name: { ...slots.title, at: [X, 20], w: STAGE.w },
  img_side: slots.side,
  txt_now: slots.gainsHeading,
  txt_steps: slots.steps,
  txt_gains: { ...slots.gains, h: 250 },
  img_tip: { source: 'ui:seal', at: [X + 70, 340], w: 92, h: 34, touch: false },
  jx_tip_0: { kind: 'label', at: [X, 376], w: STAGE.w, align: 'center', size: 13, stroke: 1, text: '使用坐骑道具激活', visible: false },
  img_rule: slots.rule,
  btn_juexing: slots.button,
} as const;

const StepsPageSkin = skin('MountStepsSkin', { ...PAGE, parts: stepParts });

/** Raises owned mounts along a track of their own. */
export class StepsPage extends withSkin(UIBase, StepsPageSkin) {
  /** What tells of a new step. */
  protected readonly changed: FameData['news'][number] = 'fashion';
  protected listed(): number[] {
    return [];
  }
  protected viewOf(_mount: number): StepView {
    return { level: 0, now: '', hasLevel: false, canRise: false };
  }
  /** How far it has come, on its card. */
  protected progressOf(_view: StepView, _mount: number): Progress {
    return { isOwned: true };
  }
  protected raise(_mount: number): void {}
  private rider!: Rider;

  protected override myCreated(): void {
    this.hear(gd.fame, { [this.changed]: this.fill });
    this.hear(gd.angler, { hints: this.showHint });
    this.hear(gd.bag, {
      items: () => {
        markFaces(this.jx_itemList, mount => this.viewOf(mount).canRise);
        this.showHint();
      },
    });
    this.rider = new Rider(this.grp_model0, STAGE.w / 2, 320);
    this.listen(this.jx_itemList, 'change', () => this.showMount());
    this.addAutoEventListener(() => this.mount && this.raise(this.mount), this.btn_juexing);
  }
  override refr(): void {
    this.jx_itemList.selectedIndex = 0;
    this.fill();
  }

  /** Lists the mounts anew; the chosen one stays. */
  private fill(): void {
    const faces = this.listed().flatMap((id): FormFace[] => {
      const row = cm.title[id];
      if (!row || !isOwned(id)) return [];
      const view = this.viewOf(id);
      return [{ id, name: row.name ?? '', icon: mountPicture(row), hint: view.canRise, ...this.progressOf(view, id) }];
    });
    listFaces(this.jx_itemList, faces);
    this.showMount();
  }
  protected get mount(): number {
    return this.jx_itemList.selectedItem?.id ?? 0;
  }

  protected showMount(): void {
    const { mount } = this;
    if (!mount) {
      this.img_tip.visible = this.btn_juexing.visible = false;
      this.jx_tip_0.visible = true;
      return;
    }
    const { level, now, next, isClosed, hasLevel } = this.viewOf(mount);
    this.txt_name.text = cm.title[mount]?.name;
    this.txt_steps.text = stepLine(`${level}级`, next && `${next.level}级`);
    this.txt_gains.tellStep(now, next?.text, { highest: '暂无下一级' });
    this.img_tip.visible = !next;
    this.img_tip.caption = isClosed ? '未开放' : '已满级';
    this.jx_tip_0.visible = !!next && !next.cost && !hasLevel;
    this.btn_juexing.visible = !!next?.cost;
    this.addUseConsumption(costLine(next?.cost), COST.x, COST.y);
    this.showHint();
    this.rider.show(mount);
  }
  private showHint(): void {
    this.updateHint(this.btn_juexing, this.btn_juexing.visible && this.viewOf(this.mount).canRise);
  }
}
