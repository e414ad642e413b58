import { FIGHTS, MANUAL, WALKS_THEN_FIGHTS } from '../../core/autoFight';
import { cruise } from '../../core/doors';
import { isForeignReview } from '../../core/host';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Part, PartsOf } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { from, onEach, type WindowPart } from '../WindowPart';
import { RunningEffect } from './RunningEffect';

declare module '../../core/settings' {
  interface StartSettings {
    /** Build that hides the cruise on iOS. */
    closeSt?: boolean;
  }
}

const button = { look: 'hudApp', iconSize: 44, w: 52, h: 62 } as const;

export const autoParts = {
  gp_right: { w: 168, h: 62, right: 0, bottom: 338 },
  grp_auto: { at: [112, 0], w: 52, h: 62, in: 'gp_right' },
  btn_auto: { ...button, text: '自动', icon: 'y_h5h_btn2', in: 'grp_auto' },
  grp_gw: { at: [56, 0], w: 52, h: 62, in: 'gp_right' },
  btn_gw: { ...button, text: '走位', icon: 'y_h5h_gw', in: 'grp_gw' },
  grp_xunhang: { at: [0, 0], w: 52, h: 62, in: 'gp_right' },
  btn_xh: { ...button, text: '巡航', icon: 'y_h5h_btn40', in: 'grp_xunhang' },
  xh_hint: { kind: 'image', source: 'h_hint', w: 12, h: 12, at: [38, 4], touch: false, in: 'grp_xunhang' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof autoParts>;

/** The character fights by itself, or is on its way to where it will. */
const BY_ITSELF = [FIGHTS, WALKS_THEN_FIGHTS];
const CRUISE = 693;
/** Role settings that let the character find its place: a warrior has two. */
const WARRIOR = [1203, 1206];
const OTHERS = [1199];

/** What the character does by itself: fight, find its place in a fight, and cruise from map to map. */
export class AutoButtons implements WindowPart {
  private readonly fighting: RunningEffect;
  private readonly placing: RunningEffect;
  private readonly cruising: RunningEffect;

  readonly hears = [
    from(gd.player, {
      setting: told => typeof told === 'object' && [...WARRIOR, ...OTHERS].includes(told.key) && this.showGwBtnState(),
      autoFight: () => this.showFight(),
      ...onEach(['experienceAndLevel', 'rebirthLevel', 'map'], () => this.updateShowXH()),
      offlineGains: () => this.showCruiseHint(),
    }),
    from(gd.recharge, { payments: () => this.updateShowXH() }),
    from(gd.serv, { day: () => this.updateShowXH() }),
    from(gd.angler, { cruise: () => this.showCruiseHint() }),
    from(gd.xunhang, {
      started: () => this.showCruise(true),
      ended: () => this.showCruise(false),
      state: () => this.showCruise(gd.xunhang.cruises), // its time may be up
    }),
  ];

  constructor(private readonly bar: Bar) {
    const { btn_auto, btn_gw, btn_xh } = bar;
    this.fighting = new RunningEffect(btn_auto, 'autoFightEff', [-19, -19]);
    this.placing = new RunningEffect(btn_gw, 'autoFightEff', [-23, -19]);
    this.cruising = new RunningEffect(btn_xh, 'autoFightEff', [-22.5, -22.5], 1.12);
    bar.addAutoEventListener(() => this.switchFight(), btn_auto);
    bar.addAutoEventListener(() => this.switchPlacing(), btn_gw);
    bar.addAutoEventListener(() => cruise.toggle(), btn_xh);
  }

  refr(): void {
    this.bar.btn_gw.setIcon(gd.player.career > 1 ? 'y_h5h_gw2' : 'y_h5h_gw', 44);
    this.showFight();
    this.showGwBtnState();
    this.updateShowXH();
  }

  private get fights(): boolean {
    return BY_ITSELF.includes(gd.arpgInst.autoFightType ?? MANUAL);
  }

  private switchFight(): void {
    gd.arpgInst.setAutoFight(this.fights ? MANUAL : FIGHTS);
    if (this.fights) gd.task.huntOn();
  }

  private showFight(): void {
    this.fighting.on = this.fights;
    this.bar.btn_auto.setIcon(this.fights ? 'y_h5h_btn3' : 'y_h5h_btn2', 44);
  }

  private get placingSettings(): number[] {
    return gd.player.career === 1 ? WARRIOR : OTHERS;
  }

  /** Settings that the zone has never sent say nothing. */
  showGwBtnState(): void {
    const states = this.placingSettings.map(key => gd.player.getSetState(key));
    if (!states.includes(undefined)) this.placing.on = states.every(Boolean);
  }

  private switchPlacing(): void {
    const on = !this.placingSettings.every(key => gd.player.getSetState(key));
    for (const key of this.placingSettings) RoleModel.ins().send23(key, on, undefined, -1, -1);
  }

  updateShowXH(): void {
    const hidden = js_gameVars.WXGS || (js_gameVars.isIOS && js_gameVars.closeSt) || isForeignReview();
    this.bar.grp_xunhang.visible = !hidden && Logic.checkOpenLevel(CRUISE, 0, 0, false);
    this.showCruiseHint();
  }

  private showCruiseHint(): void {
    this.bar.xh_hint.visible = !!gd.xunhang.firstOpen;
  }

  private showCruise(on: boolean): void {
    this.cruising.on = on;
    this.bar.btn_xh.setIcon(on ? 'y_h5h_btn41' : 'y_h5h_btn40', 44);
  }

  dispose(): void {
    for (const effect of [this.fighting, this.placing, this.cruising]) effect.on = false;
  }
}
