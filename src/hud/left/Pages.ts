import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import type { Part } from '../../engine/skin';
import { ownInstance } from '../../ui/HudPage';
import { folders } from '../../ui/onePress';
import { page } from '../../ui/PopCommon';
import type { UIBase } from '../../ui/UIBase';
import type { NameMovieClip } from '../../util/NameMovieClip';
import { loop } from '../loop';
import { KillRoleListAlert } from '../targets/KillRoleListAlert';
import { MobileNewTaskAlert } from '../task/MobileNewTaskAlert';
import { from, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { HomeRightActiveType as Kind } from './instanceKinds';

/** Where the main group stands while it is out; its parts begin at the left edge of the screen. */
export const OUT = 37;
const inMain = { in: 'grp_main' } as const;
const tab = { kind: 'radio', look: 'hudTab', w: 64, h: 32, visible: false, ...inMain } as const;
const left = { ...tab, at: [18 - OUT, -2] } as const;
const right = { ...tab, at: [96 - OUT, -2] } as const;
const key = { look: 'hudKey', iconSize: 20, w: 36, h: 36, ...inMain } as const;
const content = { at: [-OUT, 28], w: 212, visible: false, ...inMain } as const;

export const pageParts = {
  grp_main: { at: [OUT, 150] },
  head: { kind: 'image', source: 'ui:glass', w: 212, h: 28, at: [-OUT, 0], ...inMain },
  taskGroup: content,
  teamGroup: content,
  grp_1: content,
  activeGroup: content,
  gro: { in: 'activeGroup' },
  btn_0: { ...left, value: 1, text: '任务' },
  btn_1: { ...right, value: 2, text: '队伍' },
  btn_2: { ...left, value: 3, text: '玩家' },
  btn_3: { ...right, value: 4, text: '怪物' },
  btn_4: { ...left, value: 5, text: '副本' },
  btn_5: { ...right, value: 6, text: '队伍' },
  // Beside the panel, so that a finger hits each of them.
  btn_toggle: { ...key, icon: 'ui:icon:cycle:F4EAD3', at: [222 - OUT, -4] },
  btn_lock: { ...key, icon: 'tasklock_0', at: [272 - OUT, -4], visible: false },
} as const satisfies Record<string, Part>;

const LOCKABLE = 100;
/** Inside of it the page of the own instance comes before the tasks. */
const CHAMPIONSHIP = 31;

/** The three groups of pages of the left panel: tasks and team, targets nearby, and the instance. Each has two tabs. */
export class Pages implements WindowPart {
  /** The group on show, and the last one that the switch reaches. */
  isShowGrpnum = 0;
  pagenum = 1;
  private readonly radioGrp = new RadioGroup();
  private taskpanel?: MobileNewTaskAlert;
  private teampanel: UIBase | null = null;
  private killRoleList?: KillRoleListAlert;
  private LockEff: NameMovieClip | null = null;

  readonly hears = [
    from(gd.group, {
      teams: () => this.updateTeamNumber(),
      team: () => this.updateTeamNumber(),
    }),
    from(gd.player, {
      taskPage: () => {
        this.isShowGrpnum = 0;
        this.radioGrp.selectedValue = 1;
        this.showPanel();
      },
    }),
    from(gd.arpgInst, {
      comes: () => this.showTasks(),
      goes: () => this.showTasks(),
    }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    for (const button of this.tabs) button.group = this.radioGrp;
    this.radioGrp.on('change', this.onChangeRadio, this);
    folders.add(panel.btn_toggle);
    panel.addAutoEventListener(() => this.switchGroup(), panel.btn_toggle);
    panel.addAutoEventListener(() => this.UpdataLockstage(), panel.btn_lock);
    this.teampanel = page('H5TeamPopZd');
    if (this.teampanel) panel.teamGroup.addChild(this.teampanel).show();
  }

  private get tabs() {
    const { btn_0, btn_1, btn_2, btn_3, btn_4, btn_5 } = this.panel;
    return [btn_0, btn_1, btn_2, btn_3, btn_4, btn_5];
  }

  /** The page of a group that is chosen: the first or the second. */
  private get page(): number {
    return ((Number(this.radioGrp.selectedValue) || 1) - 1) % 2;
  }

  /** Chooses a tab by its value. */
  select(value: number): void {
    this.radioGrp.selectedValue = value;
  }

  /** Puts a group on show: the tasks, or the instance's own pages, which the switch reaches from then on. */
  choose(group: 0 | 2): void {
    this.isShowGrpnum = group;
    this.pagenum = group || 1;
  }

  /** Keeps the page on show where the map has none; false when there is none to keep, or only that of the last instance. */
  keep(): boolean {
    const { taskGroup, teamGroup, grp_1, activeGroup } = this.panel;
    this.pagenum = 1;
    return this.isShowGrpnum < 2 && [taskGroup, teamGroup, grp_1, activeGroup].some(group => group.visible);
  }

  /** Shows the chosen page of the present group. */
  showPanel(): void {
    const { taskGroup, teamGroup, grp_1, activeGroup } = this.panel;
    const { tabs, page, isShowGrpnum: group } = this;
    const twoPages = this.panel.type === Kind.xiandaoRace;
    const groups = [
      [taskGroup, teamGroup],
      [grp_1, grp_1],
      [activeGroup, twoPages ? activeGroup : grp_1],
    ][group]!;
    const shown = [tabs[2 * group]!, group === 2 && !twoPages ? tabs[3]! : tabs[2 * group + 1]!];
    for (const one of [taskGroup, teamGroup, grp_1, activeGroup]) one.visible = one === groups[page];
    for (const one of tabs) {
      one.visible = shown.includes(one);
      one.selected = one === shown[page];
    }
    this.ShowUnckIcon();
    if (group === 0 && page === 0) this.setTask();
    else if (group === 2 && (page === 0 || twoPages)) this.panel.choice.showui(page);
    else if (group > 0) this.setKillRoleList(page);
  }

  private setTask(): void {
    this.taskpanel ??= this.panel.taskGroup.addChild(new MobileNewTaskAlert());
    this.taskpanel.show();
    this.showTasks();
  }

  private setKillRoleList(page: number): void {
    this.killRoleList ??= this.panel.grp_1.addChild(new KillRoleListAlert()).partHeroes();
    this.killRoleList.show();
    if (page === 0) this.killRoleList.showRoleInfo();
    else this.killRoleList.showMonsterInfo();
  }

  /** The list of tasks makes room for a page that stands in its place. */
  showTasks(): void {
    if (this.taskpanel) this.taskpanel.visible = !this.panel.choice.replacesTasks;
  }

  private switchGroup(): void {
    this.ChagePage();
    gd.player.LockTasktype = 0;
    this.removeEff();
  }

  /** On to the next group of pages. */
  private ChagePage(): void {
    const first = this.panel.type === Kind.xiandaoRace || ownInstance()?.duplicateType === CHAMPIONSHIP ? 1 : 0;
    this.isShowGrpnum = this.isShowGrpnum === this.pagenum ? first : this.isShowGrpnum + 1;
    this.showPanel();
  }

  private onChangeRadio(): void {
    this.showPanel();
    this.updateTeamNumber();
  }

  /** Targets can be kept on show by grown characters. */
  ShowUnckIcon(): void {
    const { btn_lock, btn_toggle } = this.panel;
    btn_toggle.visible = this.panel.fold.isShow;
    btn_lock.visible = this.panel.fold.isShow && this.isShowGrpnum === 1 && gd.player.level > LOCKABLE;
    btn_lock.setIcon(`tasklock_${gd.player.LockTasktype}`, 18);
  }

  private UpdataLockstage(): void {
    gd.player.LockTasktype = 1 - gd.player.LockTasktype;
    if (gd.player.LockTasktype) this.InitLockEff();
    else this.removeEff();
    this.ShowUnckIcon();
  }

  InitLockEff(): void {
    this.LockEff ??= loop(this.panel.btn_lock, 'autoFightEff', [-13, -18], [14, 14]);
    this.LockEff.scale = 0.8;
    this.LockEff.additive = true;
  }
  private removeEff(): void {
    this.LockEff?.dispose();
    this.LockEff = null;
  }

  updateTeamNumber(): void {
    const members = Object.keys(gd.group.teamMember ?? {}).length;
    this.panel.btn_1.label = members ? `${members}/${gd.group.maxNumber}` : '队伍';
  }

  dispose(): void {
    for (const page of [this.taskpanel, this.teampanel, this.killRoleList]) {
      page?.hide();
      page?.dispose();
    }
  }
}
