import { condition, numbers, setting } from '../../config/setting';
import { guildAssists, offlineHand } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { horizontal } from '../../engine/layouts';
import type { Part, PartsOf } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { SlaveModel } from '../../net/modules/SlaveModel';
import { TitleModel } from '../../net/modules/TitleModel';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { from, onEach, type WindowPart } from '../WindowPart';

const SIDE = 44;
const group = { w: SIDE, h: SIDE, visible: false, in: 'grp_btn11' } as const;
const key = { look: 'hudKey', iconSize: 28, w: SIDE, h: SIDE } as const;
const ink = ':F4EAD3:E9CF95';
const order = { look: 'quiet', w: 60, h: 30, in: 'petStateBtnGro' } as const;

/** Who has the button by which the members of a guild help each other. Without a condition nobody has it. */
const whoHelps = setting(16801, condition);
/** Kinds of maps (`cls`) without that button. */
const helpless = setting(16802, numbers());

export const optionalParts = {
  grp_btn11: { h: SIDE, right: 330, bottom: 96, layout: horizontal({ gap: 6, align: 'end' }) },
  grp_horse: group,
  btn_horse: { ...key, icon: 'y_h_btn4', iconSize: SIDE, in: 'grp_horse' },
  btn_zq: { ...key, icon: 'y_h5_zq1', iconSize: SIDE, visible: false, in: 'grp_btn11' },
  grp_petBtns: group,
  btn_pet: { ...key, icon: `ui:icon:paw${ink}`, in: 'grp_petBtns' },
  petStateBtnGro: { at: [-8, -132], w: 60, h: 128, visible: false, in: 'grp_petBtns' },
  btn_pet_flow: { ...order, text: '跟随', at: [0, 0] },
  btn_pet_fight: { ...order, text: '战斗', at: [0, 32] },
  btn_pet_suo: { ...order, text: '锁定', at: [0, 64] },
  btn_pet_rest: { ...order, text: '休息', at: [0, 96] },
  grp_help: group,
  btn_help: { ...key, icon: `ui:icon:shaking-hands${ink}`, in: 'grp_help' },
  grp_offline: group,
  btn_offline: { ...key, icon: `ui:icon:moon${ink}`, in: 'grp_offline' },
  offline_hint: { kind: 'image', source: 'h_hint', w: 12, h: 12, at: [32, 0], touch: false, in: 'grp_offline' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof optionalParts>;

const HELP = 524;
/** The role setting that shows the piece worn in slot 407. */
const SHOWS_PIECE = 2005;
const PIECE_SLOT = 407;

/** A row of small keys that are there only while their function is: mount, summoned creature, help and offline play. */
export class OptionalButtons implements WindowPart {
  readonly hears = [
    from(gd.player, {
      ...onEach(['worn', 'setting'], () => this.checkShowZqBtn()),
      map: () => this.checkShowAssistBtn(),
    }),
    from(gd.serv, { day: () => this.checkShowAssistBtn() }),
    from(gd.arpgInst, {
      SlaveState: () => this.updateSlave(),
      mount: () => this.updateHorseState(),
    }),
    from(gd.union, { assistDot: () => this.showHelpHint() }),
    from(gd.activity, { offline: () => this.updateOffline() }),
    from(gd.angler, { offline: () => this.updateOffline() }),
  ];

  constructor(private readonly bar: Bar) {
    const tap = bar.addAutoEventListener.bind(bar);
    tap(() => this.openHelp(), bar.btn_help);
    tap(() => offlineHand.toggle(), bar.btn_offline);
    tap(() => this.mount(), bar.btn_horse);
    tap(() => this.switchPiece(), bar.btn_zq);
    tap(() => {
      bar.petStateBtnGro.visible = !bar.petStateBtnGro.visible;
    }, bar.btn_pet);
    for (const [state, button] of [bar.btn_pet_flow, bar.btn_pet_fight, bar.btn_pet_suo, bar.btn_pet_rest].entries())
      tap(() => this.order(state + 1), button);
  }

  refr(): void {
    this.checkShowAssistBtn();
    this.updateSlave();
    this.updateHorseState();
    this.updateOffline();
    this.checkShowZqBtn();
  }

  /** Help is offered on maps that allow it, once a condition is met. Without a condition there is no button. */
  checkShowAssistBtn(): void {
    if (!whoHelps()) return;
    const row = cm.map[gd.map.curMapId];
    const excluded = !!row && helpless().includes(row.cls);
    const allowed = Logic.checkCondition(whoHelps()) && !excluded && Logic.checkOpenLevel(HELP, 0, 0, false);
    this.bar.grp_help.visible = allowed && (!row || row.convene === 1);
  }

  private openHelp(): void {
    guildAssists.toggle();
    if (!gd.union.assistHint) return;
    gd.union.assistHint = false;
    this.showHelpHint();
  }

  private showHelpHint(): void {
    this.bar.updateHint(this.bar.btn_help, gd.union.assistHint, 20, 6);
  }

  updateOffline(): void {
    const open = !Vars.banshu && !!gd.activity.checkOfflineOpen();
    this.bar.grp_offline.visible = open;
    this.bar.offline_hint.visible = open && !!gd.activity.checkOfflineHint();
  }

  /** The creature that the character has summoned, with its present order. */
  updateSlave(): void {
    const { grp_petBtns, petStateBtnGro, btn_pet } = this.bar;
    const { SlaveState } = gd.arpgInst;
    petStateBtnGro.visible = false;
    grp_petBtns.visible = SlaveState !== 0;
    if (SlaveState) btn_pet.setIcon(`word_zhaohuanwu_0${SlaveState}`, 28);
  }

  /** While the creature rests, the list stays until the zone has answered. */
  private order(state: number): void {
    SlaveModel.ins().send1(state);
    if (state < 4) this.bar.petStateBtnGro.visible = false;
  }

  updateHorseState(): void {
    const { horseType, horseState } = gd.arpgInst;
    const [riding, resting] = horseType === 4 ? ['btn_yj_1', 'btn_yj_0'] : ['y_h_btn4_1', 'y_h_btn4'];
    const picture = { 1: riding, 2: resting }[horseState];
    if (picture) this.bar.btn_horse.setIcon(picture, SIDE);
    this.bar.grp_horse.visible = horseType > 0;
  }

  private mount(): void {
    const { horseType, horseState } = gd.arpgInst;
    TitleModel.ins().send26(horseType, horseState === 1 ? 2 : 1);
  }

  checkShowZqBtn(): void {
    const { btn_zq } = this.bar;
    btn_zq.visible = !!gd.player.getEquipByPos(PIECE_SLOT);
    btn_zq.setIcon(gd.player.getSetState(SHOWS_PIECE) ? 'y_h5_zq2' : 'y_h5_zq1', SIDE);
  }

  private switchPiece(): void {
    RoleModel.ins().send23(SHOWS_PIECE, !gd.player.getSetState(SHOWS_PIECE), undefined, 0, 0);
  }
}
