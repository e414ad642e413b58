import { isForeignReview } from '../../core/host';
import { gd, mStage, uim } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Group } from '../../engine/Group';
import type { Part, PartsOf } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { backKey } from '../../ui/backKey';
import { shines } from '../../ui/hints/hint';
import { homePlaces } from '../../ui/homePlaces';
import { Logic } from '../../util/Logic';
import { buttonParts } from '../buttonParts';
import type { ComposedWindow } from '../ComposedWindow';
import type { SkillRing, skillRingParts } from '../keys/SkillRing';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { fixedParts } from './FixedButtons';
import type { handItemParts } from './HandItems';
import { SYSTEM_BUTTONS, type SystemPart, type SystemRow, systemRows } from './systemTable';

const PITCH = 74;
const IN_A_COLUMN = 4;
const EDGE = 10;
/** On the edge of the round icons. */
const dotOn = ({ width }: DisplayObject) => [width - 1, 3] as const;
/** Beyond the edge of the screen, and how long the way there takes. */
const AWAY = -300;
const SLIDE = 200;

export const systemParts = {
  grp_sysBtns: { w: PITCH, h: 0, bottom: 314, right: AWAY },
  /** What the buttons stand on: the world behind them would hide their words. */
  sysGround: { kind: 'image', source: 'ui:glass', in: 'grp_sysBtns' },
  ...buttonParts(SYSTEM_BUTTONS, ({ text, icon }) => ({
    text,
    look: 'hudApp',
    icon: `ui:activity:${icon}`,
    iconSize: 54,
    w: 54,
    visible: false,
    in: 'grp_sysBtns',
  })),
  grp_right: { w: 56, h: 48, bottom: 290 },
  btn_toggle: { look: 'hudKey', icon: 'ui:icon:gears:F4EAD3:E9CF95', iconSize: 28, w: 48, h: 48, in: 'grp_right' },
} as const satisfies Record<string, Part>;

type Bar = ComposedWindow &
  PartsOf<typeof systemParts & typeof fixedParts & typeof handItemParts & typeof skillRingParts> & { readonly gro_bottom: Group };

/** The buttons of the growth and social windows: a panel that takes the place of the skill keys. */
export class SystemButtons implements WindowPart {
  /** The skill keys are on show, not the panel. */
  private toggleFlag = true;
  /** Rows whose buttons have yet to appear; a button that has once appeared stays. */
  private hideSysBtnsInfo: SystemRow[] | null = null;
  /** Some button of the panel carries a dot. */
  private allHintFlag = false;

  readonly hears = [
    from(gd.player, {
      taskPanel: (keys: boolean) => {
        this.toggleFlag = keys;
        this.showOrHideTween();
      },
      ...onEach(['experienceAndLevel', 'rebirthLevel'], () => this.updateSysBtns()),
      reviewBuild: () => this.showRows(),
      // Who enters an instance fights at once.
      map: () => !this.toggleFlag && gd.map.config?.duplicate === 1 && this.showOrHideTween(),
    }),
    from(gd.angler, { hints: () => this.updaRedHint() }),
    from(gd.recharge, { chest: () => gd.recharge.shenlongOpen && this.updateSysBtns() }),
  ];

  constructor(
    private readonly bar: Bar,
    private readonly ring: SkillRing,
  ) {
    bar.addAutoEventListener(() => this.showOrHideTween(), bar.btn_toggle);
    for (const { part, window } of SYSTEM_BUTTONS) bar.addAutoEventListener(() => uim.showOrHide(window), bar[part]);
    backKey.foldsIn(
      bar,
      () => !this.toggleFlag,
      () => this.showOrHideTween(),
    );
    bar.btn_toggle.centerAnchor();
    bar.grp_sysBtns.removeSelf();
    this.showRows();
  }

  /** The running build may lack rows: their buttons never appear. */
  private showRows(): void {
    const rows = systemRows();
    for (const { part } of SYSTEM_BUTTONS) if (!rows.some(row => row.part === part)) this.button(part).visible = false;
  }

  private button(part: string): Button {
    return this.bar[part as SystemPart];
  }

  refr(): void {
    this.updaRedHint();
  }

  /** Skill keys and panel change places. */
  showOrHideTween(): void {
    const { btn_toggle, grp_control, grp_sysBtns, grp_right, gro_bottom } = this.bar;
    const slide = (group: Group, right: number, then = () => {}) => {
      stopTweens(group);
      tween<Group>(group).to({ right }, SLIDE).call(then);
    };
    stopTweens(btn_toggle);
    tween<Button>(btn_toggle).to({ rotation: this.toggleFlag ? 90 : 0 }, SLIDE / 2);
    this.toggleFlag = !this.toggleFlag;
    homePlaces.chooses = !this.toggleFlag;
    this.bar.list_handItems.visible = this.toggleFlag; // the panel reaches over it
    if (this.toggleFlag) {
      slide(grp_sysBtns, AWAY, () => grp_sysBtns.removeSelf());
      if (!grp_control.parent) for (const group of [grp_control, grp_right, gro_bottom]) this.bar.addChild(group);
      this.ring.updateSkillCd();
      slide(grp_control, mStage.safeRight);
    } else {
      slide(grp_control, AWAY, () => {
        grp_control.removeSelf();
        this.updateSysBtns();
      });
      if (!grp_sysBtns.parent) for (const group of [grp_sysBtns, grp_right]) this.bar.addChild(group);
      slide(grp_sysBtns, 32 + mStage.safeRight);
    }
    this.updateToggleHint();
  }

  private passes({ part, window }: SystemRow): boolean {
    if (isForeignReview() && !['btn_shangcheng', 'btn_option', 'btn_xianLing'].includes(part)) return false;
    return Logic.checkOpenLevel(window, 0) && (part !== 'btn_miLing' || !!gd.recharge.shenlongOpen);
  }

  /** Shows the buttons whose functions have opened since the last time, in columns of four from the right. */
  updateSysBtns(): void {
    if (this.toggleFlag) return;
    const waiting = this.hideSysBtnsInfo ?? systemRows();
    const open = waiting.filter(row => this.passes(row));
    this.hideSysBtnsInfo = waiting.filter(row => !open.includes(row));
    if (!open.length) return;
    for (const { part } of open) this.button(part).visible = true;
    const shown = systemRows().map(({ part }) => this.button(part));
    const seen = shown.filter(({ visible }) => visible);
    for (const [k, button] of seen.entries()) button.setPosition(0 - PITCH * Math.floor(k / IN_A_COLUMN), PITCH * (k % IN_A_COLUMN));
    const columns = Math.ceil(seen.length / IN_A_COLUMN);
    this.bar.sysGround
      .setPosition(-PITCH * (columns - 1) - EDGE, -EDGE)
      .setSize(PITCH * (columns + 1) + EDGE, PITCH * Math.min(seen.length, IN_A_COLUMN) + EDGE);
    this.updaRedHint();
  }

  /** Puts the red dots on the buttons that are seen. */
  updaRedHint(): void {
    const flags = gd.angler;
    this.allHintFlag = false;
    for (const { part, window, hint } of systemRows()) {
      const lit = !!(shines(window) || hint?.(flags));
      const yellow = part === 'btn_hecheng' && !lit && flags.forgeCompoundYellow === 1;
      this.mark(this.button(part), lit || yellow, yellow ? 'h_yellow' : 'h_hint');
    }
    this.mark(this.bar.btn_skill, flags.skillWakeHint);
    this.bar.updateHint(this.bar.btn_role, flags.checkShenQiHint() || flags.awakeUpHint0, ...dotOn(this.bar.btn_role));
    this.updateToggleHint();
  }

  private mark(button: DisplayObject, on: boolean, image?: string): void {
    if (!button.visible) return;
    this.bar.updateHint(button, on, ...dotOn(button), image);
    this.allHintFlag ||= on;
  }

  /** While the panel is away, its button tells of the dots in it. */
  private updateToggleHint(): void {
    this.bar.updateHint(this.bar.btn_toggle, this.toggleFlag && this.allHintFlag, 23, -33);
  }

  dispose(): void {
    homePlaces.chooses = false;
  }
}
