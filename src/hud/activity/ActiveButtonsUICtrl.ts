import { rowsOf } from '../../config/cm';
import type { ActiveButtonRow, AdvancetowRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd, mStage, reminders } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { isQuickGame } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { ActiveButton } from './ActiveButton';
import { ActiveButtonAdvance, announced, PREVIEW } from './ActiveButtonAdvance';
import { updateFirstChargeNum } from './buttonTexts';
import { FirstChargeOverlays } from './FirstChargeOverlays';
import { isLeft, placesOf } from './grid';
import { redDots } from './redDots';
import { Subscription } from './Subscription';
import { BUTTON_EVENTS, checkShow, standsAlone } from './showRules';

const activeButtonUISkin = skin('activeButtonUISkin', {
  parts: {
    btnGro0: { at: [0, 70] },
    btn_hideUp: { kind: 'button', look: 'bare', icon: 'ui:arrow.right', iconSize: 18, at: [0, 62], w: 28, h: 44 },
  },
});

/** Length of the second line while the grid is collapsed, and the setting of the full one. */
const SHORT_LINE = 3;
const LINE_LENGTH = 135_614;
/** The row that every announcing button is made from. */
const TEMPLATE = 1002;
const DUEL = 100_165;
const REFRESH_AFTER = 1000;
/** On servers above this one the whole grid goes when it is collapsed. */
const LAST_PLAIN_SERVER = 90_000;
const CLOSES_NOTICES = 114;
const PURCHASE_GIFTS = 222;

/** Notifications that come in bursts: all buttons are asked for once it is quiet. */
const REFRESH_SOON = [649, 36, 103, 13, 285, 225];
const REFRESH_NOW = [253, 906, 188, 944, 990, 1106];
/** Buttons that a notification concerns: whether they show, their red dot, their caption. */
const SHOWN_BY: Readonly<Record<number, readonly number[]>> = {
  227: [91],
  230: [991],
  231: [1017],
  232: [94],
  242: [100193],
  243: [222, 58000101],
  549: [100003],
  723: [64],
  724: [84],
  725: [82],
  794: [10030],
  795: [10038],
  881: [165],
};
const DOT_BY: Readonly<Record<number, number>> = {
  143: 69,
  144: 69,
  227: 91,
  230: 991,
  231: 1017,
  232: 94,
  761: 65,
  762: 214,
  801: 100011,
  964: 100008,
};
const TEXT_BY: Readonly<Record<number, number>> = { 262: 63, 801: 85, 825: 1094, 1125: 85, 1134: 85, 1197: DUEL };

/** The activity buttons at the upper right: three lines that grow from the right edge, and an arrow that shortens them. */
export class ActiveButtonsUICtrl extends withSkin(UIBase, activeButtonUISkin) {
  readonly _btnsDic = new Map<number, ActiveButton>();
  private preview?: ActiveButtonAdvance;
  private ROWCOUNT = 6;
  private isShow = true;
  /** Announced activities that have got their button. */
  private advancebIds: number[] = [];
  private updateAllTimer = 0;
  private readonly overlays = new FirstChargeOverlays(this);

  protected override myCreated(): void {
    this.ROWCOUNT = Number(cm.global[LINE_LENGTH]?.value) || this.ROWCOUNT;
    this.btn_hideUp.centerAnchor();
    this.addAutoEventListener(() => this.changeShowOrHide(!this.isShow), this.btn_hideUp);
    for (const event of BUTTON_EVENTS) GameEventCenter.addListener(event, this);
    this.updateBtn();
    const { player, bag, angler, store, recharge, lilian, activity, xuanShang, xunbao, union, fcm, honourbattle, fuli } = gd;
    this.bindSubject(player, bag, angler, store, recharge, lilian, activity, xuanShang, xunbao, union, fcm, honourbattle, fuli);
    this.bindSubject(gd.serverWar, gd.arpgInst, gd.kuafuDuel);
    if (js_gameVars.isWX) new Subscription(this).begin();
  }

  /** Asks for the button of one row, or of all, whether it shows now. */
  updateBtn(id = 0): void {
    for (const row of id ? [cm.activebuttons[id]] : rowsOf(cm.activebuttons)) {
      if (!row || isLeft(row) || (row.minimize === 1 && !this.isShow)) continue;
      if (standsAlone(row)) this.addButton(row);
      else this.removeButton(row.id);
    }
    this.updatePreview();
    this.addAdvanceShow();
    this.checkNewPos();
  }

  private addButton(row: ActiveButtonRow): void {
    if (this._btnsDic.has(row.id) || isLeft(row)) return;
    this._btnsDic.set(row.id, this.btnGro0.addChildAt(new ActiveButton(row), 0));
    this.checkButtonAngle(row.id);
  }

  removeButton(id: number): void {
    this._btnsDic.get(id)?.dispose();
    this._btnsDic.delete(id);
  }

  /** The button of the next feature that will open. */
  private updatePreview(): void {
    const switchedOn = cm.activebuttons[PREVIEW];
    if (!this.isShow || !switchedOn || !Logic.checkCondition(switchedOn.showCondition) || js_gameVars.WXGS) return;
    const next = rowsOf(cm.advancetow)
      .filter(announced)
      .sort((a, b) => (b.show ?? 0) - (a.show ?? 0))[0];
    this.removePreview();
    if (next) this.addAdvanceBtn(next);
  }

  private addAdvanceBtn(row: AdvancetowRow): void {
    this.preview = this.btnGro0.addChildAt(new ActiveButtonAdvance(row), 0);
    this.checkButtonAngle(PREVIEW);
  }
  private removePreview(): void {
    this.preview?.dispose();
    this.preview = undefined;
  }

  /** Buttons of activities that are about to begin. */
  private addAdvanceShow(): void {
    if (js_gameVars.foreignSH && zara.isIOSbuild) return;
    const template = cm.activebuttons[TEMPLATE];
    for (const id of gd.activity.showAdvanceBtns) {
      if (id === DUEL) this._btnsDic.get(id)?.updateText();
      if (!template || this._btnsDic.has(id) || this.advancebIds.includes(id)) continue;
      const { data, effect, group, icon, name, showCondition, index } = template;
      this.advancebIds.push(id);
      this.addButton({ id, data, effect, group, icon, name, showCondition, index });
    }
  }
  private removeAdvanceShow(id: number): void {
    this.removeButton(id);
    this.advancebIds = this.advancebIds.filter(one => one !== id);
  }

  /** Puts every button into its place. */
  checkNewPos(): void {
    // Of buttons with one index the older row comes first, whichever has come first, and the preview last.
    const buttons = [...[...this._btnsDic.values()].sort((a, b) => a.btnMsg.id - b.btnMsg.id), ...(this.preview ? [this.preview] : [])];
    const places = placesOf(
      buttons.map(button => ({ button, group: button.btnMsg.group, index: button.btnMsg.index })),
      this.isShow ? this.ROWCOUNT : SHORT_LINE,
    );
    for (const [{ button }, { x, y }] of places) button.setPosition(x, y);
    this.overlays.place();
  }

  /** True opens the whole grid, false leaves its most important buttons. */
  changeShowOrHide(state: boolean): void {
    this.isShow = state;
    gd.boss.actBtnState = state;
    const all = Vars.serverid > LAST_PLAIN_SERVER;
    if (all) gd.player.tell('collapsed', state);
    if (state) this.updateBtn();
    else {
      for (const [id, { btnMsg }] of this._btnsDic) if (all || btnMsg.minimize === 1) this.removeButton(id);
      this.removePreview();
      this.checkNewPos();
    }
    this.btn_hideUp.scaleX = state ? 1 : -1;
    this.checkAllButtonAngle();
  }

  private checkButtonAngle(id: number): void {
    const button = id === PREVIEW ? this.preview : this._btnsDic.get(id);
    const row = id === PREVIEW ? cm.activebuttons[PREVIEW] : this._btnsDic.get(id)?.btnMsg;
    if (button && row) redDots.specialOper(row, button);
  }

  /** Asks for the red dots of all buttons; the arrow gets one for those that are hidden. */
  checkAllButtonAngle(): void {
    redDots.rightBtnsHint = false;
    for (const id of [...this._btnsDic.keys(), PREVIEW]) this.checkButtonAngle(id);
    if (!this.isShow)
      for (const row of rowsOf(cm.activebuttons)) if (row.minimize === 1 && !isLeft(row) && checkShow(row)) redDots.specialOper(row);
    this.updateHint(this.btn_hideUp, !this.isShow && redDots.rightBtnsHint, 20, -36);
  }

  /** The picture of the purchase gifts follows the pack that is offered now. */
  private changeBtnIcon(): void {
    const row = cm.activebuttons[PURCHASE_GIFTS];
    const packs = rowsOf(cm.purchase[splitNum(row?.data)[1] ?? 0]).sort((a, b) => (a.index ?? 0) - (b.index ?? 0));
    const offered = packs.slice(1).findLast(pack => Logic.checkCondition(pack.condition));
    if (offered) this._btnsDic.get(PURCHASE_GIFTS)?.changeIcon(`${row!.icon}_${offered.index! - 1}`);
  }

  private refreshSoon(): void {
    clock.cancel(this.updateAllTimer);
    this.updateAllTimer = this.after(REFRESH_AFTER, () => {
      this.updateBtn();
      this._btnsDic.get(20)?.updateText();
    });
  }

  override update(id: number, data?: unknown): void {
    if (REFRESH_SOON.includes(id)) return this.refreshSoon();
    if (REFRESH_NOW.includes(id)) return this.updateBtn();
    if (DOT_BY[id]) this.checkButtonAngle(DOT_BY[id]);
    if (TEXT_BY[id]) this._btnsDic.get(TEXT_BY[id])?.updateText();
    this.answers[id]?.(data as never);
    for (const button of SHOWN_BY[id] ?? []) this.updateBtn(button);
  }

  private readonly answers: Readonly<Record<number, (data: never) => void>> = {
    73: (id: number) => {
      if (id > 0) this.removeAdvanceShow(id);
      else this.addAdvanceShow();
      this.updateBtn(100051);
    },
    106: () => this.overlays.showTip(),
    108: () => this.overlays.showBubble(),
    151: () => this.checkAllButtonAngle(),
    205: () => {
      for (const row of rowsOf(cm.activebuttons)) if (row.data === '728#108') this.updateBtn(row.id);
    },
    242: () => {
      const button = this._btnsDic.get(100191);
      if (button) updateFirstChargeNum(button);
    },
    243: () => this.changeBtnIcon(),
    312: ({ id, bool }: { id: number; bool: boolean }) => this._btnsDic.get(id)?.showEffect(bool),
    313: (state: boolean) => this.changeShowOrHide(state),
    316: () => redDots.requestActivityDate([...this._btnsDic.values()].map(button => button.btnMsg)),
    355: (id: number) => this.checkButtonAngle(id),
    433: () => {
      if (gd.map.config?.cls === CLOSES_NOTICES) reminders?.closeAllAdView();
    },
    671: (id: number) => this.updateBtn(id),
  };

  override centerEventHandler(event: number, data?: unknown): void {
    super.centerEventHandler(event, data);
    const id = Number(data) || 0;
    const row = cm.activebuttons[id];
    if (event === GameEvent.ADD_BUTTON && row && standsAlone(row)) {
      this.addButton(row);
      this.checkNewPos();
    }
    if (event === GameEvent.REMOVE_BUTTON) {
      this.removeButton(id);
      this.checkNewPos();
    }
    if (event === GameEvent.CHECK_BUTTON) {
      this.updateBtn(id);
      this._btnsDic.get(20)?.updateText();
    }
  }

  override onResize(width: number): void {
    const { adaptationMenuBtn = 0, isHUAWEI, isXIAOMI, isVIVO } = js_gameVars;
    let x = mStage.stageWidth - mStage.safeRight - (js_gameVars.foreignSH && zara.isIOSbuild ? 260 : 142);
    if (isHUAWEI) {
      x = width - 226;
      this.btn_hideUp.y = 38;
    } else if (isXIAOMI || isVIVO || (Logic.isMiniGame() && !isQuickGame())) x = width - adaptationMenuBtn;
    else if (isQuickGame()) {
      x = width - 260;
      this.btn_hideUp.y = 65;
    }
    this.btn_hideUp.x = x - 25;
    this.btnGro0.x = x - 10;
  }

  override dispose(): void {
    for (const event of BUTTON_EVENTS) GameEventCenter.removeListener(event, this);
    this.overlays.dispose();
    super.dispose();
  }
}
