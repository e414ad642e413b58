import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { TaskState } from '../../core/tasks';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';

const HEAD = 10;
/** The task that teaches bounties, and what starts its guide. */
const LESSON = { task: 25 } as const;

interface Target {
  bounty: number;
  at: number;
  monsterId: number;
}
const ROW = { w: 604, h: 136 } as const;

/** A monster that a bounty names. */
class TargetRow extends withSkin(
  ItemRenderer<Target>,
  skin('XuanShangTargetSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      img_head: { at: [20, 20], w: 96, h: 96 },
      txt_desc: { size: 16, at: [136, 26], w: 310, pitch: 29, wrap: true },
      img_dead: { source: 'jibai_icon', at: [468, 42], w: 116, h: 52 },
    },
  }),
) {
  protected override dataChanged(): void {
    const { bounty, at, monsterId } = this.data;
    const row = cm.getMonsterConfig(monsterId);
    const isDead = gd.xuanShang.allTypeData[bounty]?.killInfoList[at] === 1;
    this.img_head.source = headOf(row ?? undefined, head => ResUrl.url(head, HEAD, null, ResUrl.JPGExt));
    const counted = isDead ? plain('1') : met('0/1', false);
    const words = [nameOf(monsterId), cm.xuanShang[bounty]?.typeName ?? ''].map(plain);
    this.txt_desc.html = row ? [...words, plain('击杀数量 ') + counted].join('\n') : '';
    this.img_dead.visible = isDead;
    this.img_head.filter = isDead ? 'grey' : null;
  }
}

const XuanShangSkin = skin('XuanShangSkin', {
  w: 604,
  h: 484,
  parts: {
    list_targets: { at: [0, 0], w: 604, h: 436, scroll: 'down', cell: TargetRow, layout: vertical({ gap: 6 }) },
    txt_state: { style: 'dim', at: [0, 452], w: 604, align: 'center' },
  },
});

/** The bounty that comes next, and which of its targets have fallen. */
export class XuanShang extends withSkin(UIBase, XuanShangSkin) {
  protected override myCreated(): void {
    this.list_targets.selectable = false;

    this.hear(gd.xuanShang, { targets: this.showTargets });
  }
  override refr(): void {
    const task = gd.task.currentMainTask;
    if (task?.id === LESSON.task && task.state === TaskState.Accepted) gd.task.pointOut(task);
    this.showTargets();
  }

  private showTargets(): void {
    const bounty = gd.xuanShang.minType ?? 0;
    const monsters = gd.xuanShang.targetsOf(bounty);
    this.list_targets.data = monsters.map((monsterId, at): Target => ({ bounty, at, monsterId }));
    this.txt_state.text = bounty ? '击败全部目标，悬赏即告完成' : '悬赏已全部完成';
  }
}
