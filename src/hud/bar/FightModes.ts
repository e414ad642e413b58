import { PcKeyCode } from '../../core/keyboard';
import { cm, gd, ncm, uim } from '../../core/live';
import { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import type { Part, PartsOf } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { homePlaces } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';
import { from, type WindowPart } from '../WindowPart';
import { foldsAway } from './foldsAway';

declare module '../../config/rows' {
  interface MapRow {
    /** 1 closes the list of fight modes when the map is entered. */
    convene2?: number;
  }
}

export const fightModeParts = {
  btn_ms: { look: 'hudApp', icon: 'y_h5h_ms0_0', iconSize: 44, w: 48, h: 60, left: 182, bottom: 31 },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof fightModeParts>;

/** From top to bottom. */
const MODES = [4, 0, 1, 2, 3, 7, 13];
/** The list stands so far to the right of its button's edge, and ends above it: a second tap there closes it. */
const LIST = { right: 8, bottom: 91 };
const nameOf = (mode: number): string => gd.arpgInst.getFightModelStr(mode);
const ROW = { w: 84, h: 36 };
/** The list unrolls and rolls up by one mode in this time. */
const STEP = 40;
/** The list lies on the layer of this window. */
const LAYER_OF = 302;
/** Kinds of maps on which the castle chooses the mode. */
const CASTLES = [34, 75];

/** Whom the character attacks: the present mode, and the list of all on a tap. */
export class FightModes implements WindowPart {
  private readonly grp_MSBtns = new Group();
  private readonly msBtns: Button[];
  private isShowMSBtns = false;
  private timer = 0;

  readonly hears = [
    from(gd.arpgInst, { fightMode: () => this.updateMS() }),
    from(gd.player, { map: () => this.checkShowBtnSbk() }),
    from(gd.serv, { day: () => this.checkShowBtnSbk() }),
  ];

  constructor(private readonly bar: Bar) {
    uim.getLayerByUIType(LAYER_OF).addChild(bar.keep(this.grp_MSBtns));
    homePlaces.clear(this.grp_MSBtns);
    this.msBtns = MODES.map((mode, row) => {
      const button = bar.keep(new Button({ text: nameOf(mode), look: 'row', ...ROW }));
      button.name = `btn_ms${mode}`;
      button.y = row * ROW.h;
      button.on('tap', () => this.onChangeMS(mode));
      return button;
    });
    bar.addAutoEventListener(() => this.onChangeMSTween(), bar.btn_ms);
    const fold = () => this.onChangeMSTween(false);
    foldsAway(bar, this.grp_MSBtns, bar.btn_ms, () => this.isShowMSBtns, fold, PcKeyCode.H);
  }

  /** The list stands over the button, also beside a notch. */
  onResize(_width: number, height: number): void {
    this.grp_MSBtns.setPosition(this.bar.btn_ms.left! + LIST.right, height - LIST.bottom - MODES.length * ROW.h);
  }

  refr(): void {
    this.updateMS();
    this.checkShowBtnSbk();
  }

  updateMS(): void {
    const { fightModel } = gd.arpgInst;
    this.bar.btn_ms.setIcon(`y_h5h_ms${fightModel}_0`, 44);
    this.bar.btn_ms.label = nameOf(fightModel);
    for (const [at, button] of this.msBtns.entries()) button.selected = MODES[at] === fightModel;
  }

  private onChangeMS(mode: number): void {
    MapModel.ins().send29(mode);
    if (this.isShowMSBtns) this.onChangeMSTween(false);
  }

  /** Opens or closes the list; on the maps of the castle only the game may. */
  onChangeMSTween(byPlayer = true): void {
    if (byPlayer && CASTLES.includes(cm.mapPlay[gd.map.curMapId]?.mapType ?? 0)) return ncm.err('云州地图无法手动切换模式');
    this.isShowMSBtns = !this.isShowMSBtns;
    const away = (button: Button) => !button.parent;
    this.setOneMSBtnVisible(this.isShowMSBtns ? this.msBtns.findLastIndex(away) : this.msBtns.findIndex(button => !away(button)));
  }

  /** One button comes or goes, and soon its neighbour. */
  private setOneMSBtnVisible(at: number): void {
    clock.cancel(this.timer);
    const button = this.msBtns[at];
    if (!button) return;
    if (this.isShowMSBtns) this.grp_MSBtns.addChild(button);
    else button.removeSelf();
    this.timer = this.bar.after(STEP, () => this.setOneMSBtnVisible(at + (this.isShowMSBtns ? -1 : 1)));
  }

  private checkShowBtnSbk(): void {
    if (gd.map.config?.convene2 === 1 && this.isShowMSBtns) this.onChangeMSTween(false);
  }
}
