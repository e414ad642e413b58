import { instancePage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import type { UIData } from '../../core/UIData';
import { page } from '../../ui/PopCommon';
import type { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { instancePages, HomeRightActiveType as Kind, taskPages } from './instanceKinds';
import { isEscorting, kindOfMap } from './kindOfMap';

/** Classes of maps that have no page of their own and leave the player's choice of pages, and such kinds. The small page of the last map goes. */
const QUIET_CLASSES = [17, 105];
const QUIET_KINDS: readonly number[] = [Kind.dujie, Kind.xiuluo];
/** Kinds on which the tasks stay on show. */
const WITH_TASKS: readonly number[] = [Kind.material, Kind.mo_jie_yi_ji, Kind.MapType_25, Kind.MapType_26];
/** Pages that need the record of a boss in view. */
const BOSS_PAGES: readonly number[] = [Kind.xdsl, Kind.lingJieZhanChang];
const CROSS_VALLEY = 6077;
const FIELD = 1;

/** Finds for each map what the left panel shows of it. */
export class InstanceChoice implements WindowPart {
  /** The siege on show is one between servers. */
  kfcheck = false;
  /** Ordinary fields, one after the other, leave the player's choice of pages. */
  private lastsymbol = 2;
  private ui: UIBase | null = null;
  private uiInTask: UIBase | null = null;

  readonly hears = [
    from(
      gd.arpgInst,
      onEach(['entered', 'begun'], () => this.checkShowUI()),
    ),
    from(
      gd.yabiao,
      onEach(['cart', 'result'], () => this.checkShowUI()),
    ),
    from(gd.player, {
      ...onEach(['holderCame', 'holderGone'], () => this.checkShowUI()),
      ...onEach(['ownerCame', 'ownerGone'], () => {
        this.lastsymbol = 2;
        this.checkShowUI();
      }),
    }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {}

  /** Finds the kind of the present map and shows its page; always when forced, else where something has changed. */
  checkShowUI(force = false): void {
    const { pages, mapButtons } = this.panel;
    const row = gd.map.config;
    let group: 0 | 2 = 0;
    if (row) {
      const { kind, crossSiege } = kindOfMap();
      this.panel.type = kind;
      this.panel.isKua = row.id === CROSS_VALLEY;
      this.kfcheck = crossSiege;
      mapButtons.showAll();
      const quiet = QUIET_CLASSES.includes(row.cls) || QUIET_KINDS.includes(kind);
      if (quiet && pages.keep()) {
        this.clearUIInTask();
        return pages.showTasks();
      }
      if (!quiet && !force && row.symbol === FIELD && this.lastsymbol === FIELD) return this.ChageTaskstage();
      this.lastsymbol = row.symbol ?? 0;
      if (WITH_TASKS.includes(kind)) {
        this.hideActUI();
        this.clearUIInTask();
        pages.choose(0);
        return pages.showPanel();
      }
      // A tab over nothing helps nobody: where there is no page, the tasks stay.
      if (!quiet && instancePages.has(kind)) group = 2;
    }
    pages.choose(group);
    if (!group) this.hideActUI();
    if (this.panel.type === Kind.xiandaoRace && !gd.player.LockTasktype) pages.select(5);
    pages.showPanel();
    this.ChageTaskstage();
  }

  /** The page of the instance, always a new one; the second page is the team where a kind has two. */
  showui(which = 0): void {
    this.hideActUI();
    const name = this.pageName(which);
    this.ui = name ? page(name) : null;
    if (this.ui) this.panel.gro.addChild(this.ui).show(this.argument());
  }

  private pageName(which: number): string | undefined {
    const { type } = this.panel;
    if (type === Kind.xiandaoRace && which === 1) return 'H5TeamPopZd';
    if (type === Kind.ysValley && isEscorting()) return 'HomeYaBiaoCtrl';
    if (BOSS_PAGES.includes(type) && !gd.boss.xingdouData) return undefined;
    return instancePages.get(type);
  }

  private argument(): UIData | undefined {
    const { type } = this.panel;
    if (type === Kind.sbk) return instancePage.tell(undefined, this.kfcheck);
    if (type !== Kind.GUA_JI_FU_BEN) return undefined;
    const total = cm.duplicate[gd.arpgInst.cfgId ?? 0]?.totalTime ?? 0;
    return instancePage.tell(total - (Math.floor(DateUtil.serverNow() / 1000) - (gd.arpgInst.createTime ?? 0)));
  }

  /** A small page stands in the place of the tasks. */
  get replacesTasks(): boolean {
    return !!this.uiInTask?.parent;
  }

  private hideActUI(): void {
    this.ui?.hide();
    this.ui?.dispose();
    this.ui = null;
  }

  /** The small page that some kinds put before the tasks. Locked targets stay on show. */
  ChageTaskstage(): void {
    const { pages, taskGroup, type } = this.panel;
    if (gd.player.LockTasktype) {
      pages.isShowGrpnum = 1;
      pages.showPanel();
    }
    this.clearUIInTask();
    const name = taskPages.get(type);
    this.uiInTask = name ? page(name) : null;
    if (this.uiInTask) taskGroup.addChildAt(this.uiInTask, 0).show();
    pages.showTasks();
  }

  private clearUIInTask(): void {
    if (!this.uiInTask) return;
    this.uiInTask.removeSelf();
    this.uiInTask.hide();
    this.uiInTask.dispose();
    this.uiInTask = null;
  }

  dispose(): void {
    this.hideActUI();
    this.uiInTask?.hide();
    this.uiInTask?.dispose();
  }
}
