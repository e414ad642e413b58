import { dugRewards, liveAssist } from '../../core/doors';
import { cm, gd, uim } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import type { Part, PartsOf } from '../../engine/skin';
import { STEERING } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';
import type { skillRingParts } from '../keys/SkillRing';
import { from, type WindowPart } from '../WindowPart';

declare module '../../core/settings' {
  interface ShellFacts {
    /** The account may use the developer's tools. */
    isInWhiteList?: boolean;
  }
}

/** Beside the panel of system buttons. */
const beside = { look: 'hudApp', iconSize: 44, w: 48, h: 60, in: 'grp_sysBtns' } as const;
const developer = { look: 'hudKey', w: 44, h: 44, visible: false } as const;

const RUN = 36;
const GAP = 4;

export const fixedParts = {
  btn_role: { ...beside, text: '角色', icon: 'ui:activity:person', at: [57, 28] },
  btn_skill: { ...beside, text: '技能', icon: 'ui:activity:spell-book', at: [57, 94] },
  btn_rank: { ...beside, text: '排行', icon: 'ui:activity:podium', at: [57, 160] },
  img_moveState: { source: 'ui:key.on:run', w: RUN, h: RUN, left: 6, bottom: STEERING - GAP - RUN },
  btn_gm: { ...developer, text: 'GM', left: 232, bottom: 140 },
  btn_model: { ...developer, text: '形', left: 282, bottom: 140 },
  grp_cbtGrp: { w: 56, h: 62, right: 66, bottom: 402, visible: false },
  btn_cbtPanel: { look: 'hudApp', icon: 'btn_xb_1', iconSize: 44, text: '奖励', w: 56, h: 62, in: 'grp_cbtGrp' },
} as const satisfies Record<string, Part>;

/** A corner of the strip that only performers know of. It lies over everything else there. */
export const liveParts = {
  grp_liveassist: { w: 44, h: 29, right: 0, bottom: 0, visible: false, in: 'gro_bottom' },
  liveCorner: { kind: 'rect', opacity: 0, w: 44, h: 29, in: 'grp_liveassist' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof fixedParts & typeof liveParts & typeof skillRingParts>;

/** Instances of this kind have a panel of rewards. */
const WITH_REWARDS = 17;
const TAPS_TO_LIVE = 5;
const FIRST_TEST_ZONE = 90000;

/** Buttons that each open one window, and the switch between walking and running. */
export class FixedButtons implements WindowPart {
  private showlivecount = 0;

  readonly hears = [
    from(gd.chat, {
      obeyed: () => {
        this.bar.btn_gm.visible = true;
      },
    }),
    from(gd.arpgInst, { entered: () => this.checkShowCbtGrp() }),
    from(gd.liveassist, { anchor: () => this.showLiveCorner() }),
  ];

  constructor(private readonly bar: Bar) {
    const opens = [
      [bar.btn_role, 501],
      [bar.btn_skill, 504],
      [bar.btn_rank, 529],
      [bar.btn_gm, 901],
      [bar.btn_model, 904],
    ] as const;
    for (const [button, window] of opens) bar.addAutoEventListener(() => uim.showOrHide(window), button);
    bar.addAutoEventListener(() => this.openRewards(), bar.btn_cbtPanel);
    bar.addAutoEventListener(() => this.tapCorner(), bar.liveCorner);
    bar.addAutoEventListener(() => {
      gd.map.updateRockerMoveStep();
      this.updateMoveState();
    }, bar.img_moveState);
    const trusted = !js_gameVars.isAdroid || (zara.isInWhiteList && Vars.serverid > FIRST_TEST_ZONE);
    bar.btn_gm.visible = bar.btn_model.visible = !!js_gameVars.debug && !!trusted;
  }

  refr(): void {
    this.checkShowCbtGrp();
    this.updateMoveState();
    this.showLiveCorner();
  }

  private showLiveCorner(): void {
    this.bar.grp_liveassist.visible = !!gd.liveassist.isAnchor;
  }

  private updateMoveState(): void {
    this.bar.img_moveState.source = gd.map.autoMoveStep === 2 ? 'ui:key.on:run' : 'ui:key.off:leather-boot';
  }

  /** In an instance that has one, the panel of rewards opens by itself. */
  private checkShowCbtGrp(): void {
    const row = cm.duplicate[gd.arpgInst.cfgId ?? 0];
    const here = !!row && row.mapId === gd.map.curMapId;
    const { grp_cbtGrp } = this.bar;
    if (here && row.duplicateType === WITH_REWARDS) {
      grp_cbtGrp.visible = true;
      if (!dugRewards.window) this.openRewards();
    } else if (!here || row.duplicateType === 22) {
      grp_cbtGrp.visible = false;
      dugRewards.close();
    }
  }

  private openRewards(): void {
    this.bar.btn_cbtPanel.setIcon(dugRewards.window ? 'btn_xb_0' : 'btn_xb_1', 44);
    dugRewards.toggle();
  }

  private tapCorner(): void {
    if (!gd.liveassist.isAnchor || ++this.showlivecount < TAPS_TO_LIVE) return;
    this.showlivecount = 0;
    liveAssist.open();
  }
}
