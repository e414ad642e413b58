import { rowsOf } from '../../config/cm';
import { named, numbers, setting, texts } from '../../config/setting';
import { cm, gd, ncm } from '../../core/live';
import { EquipGridData } from '../../data/EquipGridData';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import { ItemRenderer } from '../../engine/List';
import { horizontal, places, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EquipModel } from '../../net/modules/EquipModel';
import { DoubleTap } from '../../ui/DoubleTap';
import { ShownClip } from '../../ui/figures/ShownClip';
import { EquipItemRender, type SlotRecord } from '../../ui/item/EquipItemRender';
import { SlotDrops } from '../../ui/SlotDrops';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import type { ShenxuantaskRow } from '../../util/conditions/growth';
import { Logic } from '../../util/Logic';
import { type Kind, KindCell } from '../forge/KindCell';
import { wornRecord } from '../wornRecord';
import { TaskState } from './EquipTaskData';
import { selectionPage } from './shenxuan_soul';

const TASK = { w: 242, h: 138 };

const TaskSkin = skin('ShenXuanTaskSkin', {
  frame: 'row',
  ...TASK,
  parts: {
    txt_name: { at: [14, 10], style: 'heading' },
    txt_info: { at: [14, 38], w: 214, pitch: 20, wrap: true },
    img_lock: { at: [105, 56], source: 'ui:icon:padlock:9AA7A3', w: 32, h: 32, visible: false },
    img_done: { at: [72, 48], source: 'ui:seal', w: 100, h: 44, visible: false, text: '已完成' },
  },
});

const ORDER = ['第一试', '第二试', '第三试'];

/** One of the three tasks of a set: locked, the present one with its goals, or done. */
class ShenXuanTask extends withSkin(ItemRenderer<ShenxuantaskRow>, TaskSkin) {
  protected override dataChanged(): void {
    const { id = 0, group = 1, txt = '' } = this.data ?? {};
    const { state = TaskState.locked, goalDataList = [] } = gd.equiptask.taskdic[id] ?? {};
    const goals = goalDataList.map(({ goalId, curCount }) => {
      const { goInfo = '', count = 0 } = cm.goals[goalId] ?? {};
      return `${goInfo}${met(`(${curCount}/${count})`, curCount >= count)}`;
    });
    const isCurrent = state === TaskState.current;
    this.txt_name.text = ORDER[group - 1];
    this.txt_info.html = isCurrent ? [txt, ...goals].join('\n') : '';
    this.shining = isCurrent;
    this.img_lock.visible = state === TaskState.locked;
    this.img_done.visible = state === TaskState.done;
  }
}

const SIDES = Array.from({ length: 10 }, (_, i) => [i < 5 ? 0 : 270, (i % 5) * 76] as const);
const BEASTS = ['dragon-head:7FDCC0', 'eagle-head:FF9A4A', 'sea-turtle:74D6F5', 'tiger-head:F4EAD3'];

const ShenXuanSkin = skin('rolepop_zb_shenxaunSkin', {
  w: 604,
  h: 484,
  parts: {
    list_types: { cell: KindCell, layout: horizontal({ gap: 6 }) },
    img_stage: { at: [0, 48], source: 'ui:stage', w: 350, h: 436, touch: false },
    img_beast: { at: [115, 170], w: 120, h: 120, touch: false },
    grp_eff: { at: [0, 48], w: 350, h: 436, touch: false },
    list_slots: { at: [10, 64], cell: EquipItemRender, layout: places(SIDES) },
    list_ornament: { at: [145, 372], cell: EquipItemRender },
    btn_go: { at: [115, 60], w: 120, h: 40, text: '前往完成', look: 'next' },
    txt_how: { at: [0, 454], w: 350, align: 'center', style: 'small', text: '把背包中的装备拖到格子里穿戴' },
    list_tasks: { at: [362, 48], cell: ShenXuanTask, layout: vertical({ gap: 11 }) },
  },
});

/** The set of slots of each kind; the first entry isn't a kind. */
const SETS = [1, 7, 8, 9, 10];
/** What the kinds of divine selection are called. They are counted from 1: the first text stands for none. */
const kindNames = setting(29201, texts());
/** Who sees the slot for an ornament beside each of these kinds. */
const ornamentConditions = setting(41801, named('condition of kind 1#of kind 2…', numbers()));
const ORNAMENT_SLOT = 140;
const HIDES_EFFECTS = 1181;

/** Four sets of the divine selection. Tasks open one after the other. */
export class RolePop_shenxuan extends withSkin(UIBase, ShenXuanSkin) {
  private readonly taps = new DoubleTap(this);
  private beast!: ShownClip;

  protected override myCreated(): void {
    this.keep(new SlotDrops(this));
    this.beast = new ShownClip(this.grp_eff as Group, { x: -160, y: -100, scale: 0.9 });
    this.listen(this.list_types, 'change', () => this.showType());
    for (const list of [this.list_slots, this.list_ornament]) {
      list.selectable = false;
      this.listen(list, 'itemTap', ({ item, cell }) => this.tapPiece(item, cell));
    }
    this.list_tasks.selectable = false;
    this.addAutoEventListener(this.go, this.btn_go);
    this.listen(this.list_tasks, 'itemTap', ({ item }) => {
      if (gd.equiptask.taskdic[item.id]?.state !== TaskState.done) ncm.err('请先完成前置任务');
    });

    this.hear(gd.player, { mysticWorn: this.showPieces, worn: this.showPieces });
    this.hear(gd.zhuxainpeishi, { ornaments: this.showPieces });
    this.hear(gd.equiptask, { tasks: this.showTasks });
  }
  override refr(): void {
    this.heroType = selectionPage.toldTo(this)[0]?.data?.type1 ?? 1;
    this.list_types.data = kindNames().flatMap((name, type): Kind[] =>
      type > 0 && gd.equiptask.checkOneTypeOpen(type) ? [{ name, type }] : [],
    );
    this.list_types.selectedIndex = 0;
    this.showType();
    gd.bag.selectionOpened();
  }

  private get type(): number {
    return this.list_types.selectedItem?.type ?? 1;
  }
  private showType(): void {
    this.img_beast.source = this.beast.show(`shenxuan/shenxuanEff${this.type}`) ? null : `ui:icon:${BEASTS[this.type - 1]}`;
    this.showPieces();
    this.showTasks();
  }

  private showPieces(): void {
    const { type, heroType } = this;
    const hideGridEff = gd.player.getSetState(HIDES_EFFECTS);
    const slots = SIDES.map((_, cell) => EquipGridData.getServerIndexByClientIndex(cell, SETS[type]));
    this.list_slots.data = slots.map(slot => wornRecord(slot, { hideGridEff, heroType }));
    this.list_ornament.data = [wornRecord(ORNAMENT_SLOT + type)];
    this.list_ornament.visible = Logic.checkCondition(ornamentConditions()[type - 1]);
  }
  /** To where the first open goal of the present task leads. */
  private go(): void {
    const current = (this.list_tasks.data.items as ShenxuantaskRow[]).find(
      ({ id }) => gd.equiptask.taskdic[id]?.state === TaskState.current,
    );
    const goals = gd.equiptask.taskdic[current?.id ?? 0]?.goalDataList ?? [];
    const open = goals.find(({ goalId, curCount }) => curCount < (cm.goals[goalId]?.count ?? 0));
    if (open) Logic.checkLinkOpen2(cm.goals[open.goalId]?.link);
  }
  private showTasks(): void {
    this.btn_go.visible = !gd.equiptask.checkEquiptaskClear(this.type);
    this.list_tasks.data = rowsOf(cm.shenxuantask)
      .filter(({ type }) => type === this.type)
      .sort((a, b) => a.group - b.group);
  }

  private tapPiece(record: SlotRecord, cell: DisplayObject): void {
    this.taps.piece(record, cell, () => EquipModel.ins().send3(record.index ?? 0));
  }
}
