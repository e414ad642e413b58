import { rowsOf } from '../../config/cm';
import type { ActiveButtonRow } from '../../config/rows';
import { GameEvent, GameEventCenter, type IEventListener } from '../../core/GameEventCenter';
import { isForeignReview } from '../../core/host';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Group } from '../../engine/Group';
import type { Part } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { homePlaces } from '../../ui/homePlaces';
import { DateUtil } from '../../util/DateUtil';
import { ActiveButton } from '../activity/ActiveButton';
import { COLUMN, E_ActiveBtnGroup, isLeft } from '../activity/grid';
import { redDots } from '../activity/redDots';
import { BUTTON_EVENTS, checkShow, standsAlone } from '../activity/showRules';
import { from, onEach, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { HomeRightActiveType as Kind } from './instanceKinds';

export const leftButtonParts = {
  grp_pairs: { at: [286, 80] },
  btnGro0: { in: 'grp_pairs' },
  btnGro1: { in: 'grp_pairs' },
  limitGro: { at: [520, 80] },
} as const satisfies Record<string, Part>;

const ROW = 87;
/** Offers have a line more, with the time that is left. */
const OFFER_ROW = 104;
/** Offers for newcomers, of which one shows, and the box that gathers other buttons. */
const OFFERS = [100_196, 100_197];
const GIFTS_BOX = 100_201;
const BOUNTY = 100_031;
const OFFER_TIME = 3;
const HALF_HOUR = 1800;

/** Activity buttons that stand on the left: in pairs, the first ones outermost. */
export class LeftButtons implements WindowPart, IEventListener {
  private readonly _btnsDic = new Map<number, ActiveButton>();

  readonly hears = [
    from(gd.player, {
      ...onEach(['experienceAndLevel', 'buttonBox', 'updateNotice'], () => this.updateBtn()),
      button: (id: number) => this.checkButtonAngle(id),
      collapsed: (visible: unknown) => {
        if (typeof visible === 'boolean' && !this.isHidden) this.showColumns(visible);
      },
      recordMarks: () => {
        for (const offer of OFFERS) this._btnsDic.get(offer)?.updateText();
      },
    }),
    from(gd.activity, {
      ...onEach(['recycled', 'hostButton', 'gifts', 'purchaseGift', 'goal', 'goalBeside'], () => this.updateBtn()),
      activity: () => {
        this.updateBtn();
        this.checkBtnTime();
      },
      hints: () => this.panel.soon(this.checkAllButtonAngle),
    }),
    from(gd.xuanShang, {
      buttonTime: () => {
        this._btnsDic.get(BOUNTY)?.updateText();
        this.updateBtn();
      },
    }),
    from(gd.angler, {
      hints: () => this.panel.soon(this.checkAllButtonAngle),
      button: (id: number) => this.checkButtonAngle(id),
    }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    for (const event of BUTTON_EVENTS) GameEventCenter.addListener(event, this);
  }

  centerEventHandler(event: number, data?: unknown): void {
    const id = Number(data) || 0;
    if (event !== GameEvent.REMOVE_BUTTON) return this.updateBtn(id);
    this.remove(id);
    this.checkPos();
  }

  private get isHidden(): boolean {
    return !!js_gameVars.WXGS || isForeignReview();
  }

  refr(): void {
    this.updateBtn();
    this.showColumns(!this.isHidden && this.panel.type !== Kind.qunxing);
  }

  private showColumns(visible: boolean): void {
    this.panel.btnGro0.visible = this.panel.btnGro1.visible = visible;
  }

  /** Asks for the button of one row, or of all, whether it shows now. */
  updateBtn(id = 0): void {
    for (const row of id ? [cm.activebuttons[id]] : rowsOf(cm.activebuttons)) {
      if (!row || !isLeft(row)) continue;
      if (standsAlone(row)) this.add(row);
      else this.remove(row.id);
    }
    this.checkPos();
  }

  private groupOf({ id, group }: ActiveButtonRow) {
    if (OFFERS.includes(id) || id === GIFTS_BOX) return this.panel.limitGro;
    return group === E_ActiveBtnGroup.left ? this.panel.btnGro0 : this.panel.btnGro1;
  }

  private add(row: ActiveButtonRow): void {
    const { id } = row;
    if (this._btnsDic.has(id)) return;
    if (OFFERS.includes(id) && OFFERS.some(offer => this._btnsDic.has(offer))) return;
    this._btnsDic.set(id, this.groupOf(row).addChildAt(new ActiveButton(row), 0));
    this.checkButtonAngle(id);
  }

  private remove(id: number): void {
    const button = this._btnsDic.get(id);
    if (!button) return;
    button.dispose();
    this._btnsDic.delete(id);
    if (id !== OFFERS[0] || checkShow(button.btnMsg)) return;
    // The first offer is over, and has not just moved into the gifts box: the second one runs for half an hour.
    RoleModel.ins().send78(OFFER_TIME, Math.floor(DateUtil.serverNow() / 1000) + HALF_HOUR);
  }

  private checkPos(): void {
    const { limitGro, grp_pairs } = this.panel;
    const buttons = [...this._btnsDic.values()].sort((a, b) => (a.btnMsg.index ?? 0) - (b.btnMsg.index ?? 0));
    const inPairs = buttons.filter(({ parent }) => parent !== limitGro);
    for (const [i, button] of inPairs.entries()) button.setPosition(COLUMN * Math.floor(i / 2), ROW * (i % 2));
    const limited = buttons.filter(({ parent }) => parent === limitGro);
    for (const [i, button] of limited.entries()) button.setPosition(0, OFFER_ROW * i);
    this.keepClear(grp_pairs, 286, Math.ceil(inPairs.length / 2), ROW * Math.min(2, inPairs.length));
    this.keepClear(limitGro, 520, 1, OFFER_ROW * limited.length);
  }

  /** The lines of the grid grow towards these buttons: a group gives way to them. */
  private keepClear(group: Group, x: number, columns: number, height: number): void {
    if (!height) return;
    const buttons = { x: -COLUMN / 2, y: -COLUMN / 2, width: COLUMN * columns, height };
    homePlaces.stand(group, { wish: () => this.panel.localToGlobal(x, 80), buttons });
  }

  /** Countdowns whose end wasn't known yet when the button came. */
  private checkBtnTime(): void {
    for (const button of this._btnsDic.values()) if (button.btnMsg.timer && !button._txt_desc) button.updateText();
  }

  private checkButtonAngle(id: number): void {
    const button = this._btnsDic.get(id);
    if (button) redDots.specialOper(button.btnMsg, button);
  }
  private readonly checkAllButtonAngle = (): void => {
    for (const id of [...this._btnsDic.keys()]) if (!OFFERS.includes(id)) this.checkButtonAngle(id);
  };

  dispose(): void {
    for (const event of BUTTON_EVENTS) GameEventCenter.removeListener(event, this);
  }
}
