import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { js_gameVars, zara } from '../../core/settings';
import { TaskState, TaskType } from '../../core/tasks';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import type { TaskInfo, TaskRow } from '../../guild/TaskRun';
import { homePlaces } from '../../ui/homePlaces';
import { PopUpBase } from '../../ui/PopUpBase';

/** Words that need more than this let the box grow upwards, up to so much. */
const WORDS = 56;
const GROWTH = 130;

const TaskNewSkin = skin('TaskNewDialogSkin', {
  w: 372,
  h: 380,
  parts: {
    grp_box: { at: [8, 150], w: 364, h: 222 },
    ground: { kind: 'image', source: 'ui:frame.plain', w: 364, h: 222, in: 'grp_box' },
    txt_name: { style: 'heading', at: [20, 16], w: 280, in: 'grp_box' },
    rule: { kind: 'image', source: 'ui:rule', w: 324, h: 2, at: [20, 50], in: 'grp_box' },
    txt_des: { size: 16, pitch: 26, color: '#F4EAD3', wrap: true, at: [20, 64], w: 324, h: WORDS, in: 'grp_box' },
    txt_reward: { size: 15, pitch: 20, color: '#F4C566', wrap: true, valign: 'middle', at: [20, 122], w: 324, h: 42, in: 'grp_box' },
    btn_fun: { look: 'main', at: [82, 168], w: 200, h: 44, in: 'grp_box' },
    btn_close: { look: 'close', at: [336, -8], in: 'grp_box' },
  },
});

/** What the countdown begins with where a task doesn't say it. */
const SECONDS = 5;

/** Somebody talks about the task that the player is on. Its button hands the task in; after some seconds it does so by itself. */
export class TaskNewDialog extends withSkin(PopUpBase, TaskNewSkin) {
  private timenum = SECONDS;
  private keynum = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.completetask(true), this.btn_fun);
    this.addAutoEventListener(this.closeUI, this.btn_close);
  }

  override refr(): void {
    this.setinfo();
  }

  /** The task that the player is on, as the store has it now. */
  private get record(): TaskInfo | undefined {
    const type = gd.task.ingTaskid?.type;
    return type === TaskType.Main ? gd.task.currentMainTask : gd.task.dailyTaskDic[type ?? 0];
  }

  private get row(): TaskRow | undefined {
    return this.record && cm.task[this.record.id];
  }

  setinfo(): void {
    if (this.goesByItself) return this.completetask();
    if (!gd.task.ingTaskid) return;
    const { row } = this;
    if (!row) return this.closeUI();
    this.timenum = row.sec || this.timenum;
    this.fill(row);
    if (!this.keynum && gd.task.currentMainTask) this.keynum = this.every(1000, () => this.tick());
  }

  private fill(row: TaskRow): void {
    const [reward, action = '点击前往任务'] = splitText(row.reward);
    this.say(row.tip3 ?? '');
    this.txt_name.text = splitText(row.completeinfo, '|')[1];
    this.txt_reward.text = reward;
    this.btn_fun.label = `${action}(${this.timenum})`;
  }

  private say(words: string): void {
    const { txt_des, txt_reward, btn_fun, ground, grp_box } = this;
    const before = txt_des.height;
    txt_des.height = Number.NaN;
    txt_des.html = words;
    txt_des.height = Math.min(WORDS + GROWTH, Math.max(WORDS, txt_des.height));
    const more = txt_des.height - before;
    for (const part of [ground, grp_box]) part.height += more;
    for (const part of [txt_reward, btn_fun]) part.y += more;
    grp_box.y -= more;
  }

  /** The dialog may have been given another task meanwhile: it tells of the one that it will hand in. */
  private tick(): void {
    const { row } = this;
    if (--this.timenum > 0) return row && this.fill(row);
    clock.cancel(this.keynum);
    this.keynum = 0;
    this.timenum = row?.sec || SECONDS;
    this.completetask();
  }

  /** Hands the task in, or goes on with it. */
  completetask(asked = false): void {
    const task = this.record;
    this.closeUI();
    if (task?.state === TaskState.Finish) gd.task.handIn(task);
    else if (task && asked) gd.task.gotask(task, { asked });
    else if (task) gd.task.heardOut(task);
  }

  /** Review builds go through the first tasks by themselves. */
  private get goesByItself(): boolean {
    const id = gd.task.ingTaskid?.id;
    return !!js_gameVars.foreignSH && !!zara.isIOSbuild && (id === 1 || id === 2);
  }

  override onResize(): void {
    this.setPosition(homePlaces.left, 0);
  }
}
