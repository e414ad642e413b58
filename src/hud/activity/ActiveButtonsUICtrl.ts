import { rowsOf } from '../../config/cm';
import type { ActiveButtonRow, AdvancetowRow } from '../../config/rows';
import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { runningActivities } from '../../core/doors';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd, mStage, platform, reminders } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { MINUTE_MS } from '../../core/time';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { isQuickGame } from '../../ui/PopUpBase';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import type { H5RightActiveCtrl } from '../left/H5RightActiveCtrl';
import { ActiveButton } from './ActiveButton';
import { ActiveButtonAdvance, announced, PREVIEW } from './ActiveButtonAdvance';
import { updateFirstChargeNum } from './buttonTexts';
import { FirstChargeOverlays } from './FirstChargeOverlays';
import { isLeft, lineFrom, PANEL, placesOf, thirdLineOf } from './grid';
import { redDots } from './redDots';
import { Subscription } from './Subscription';
import { BUTTON_EVENTS, checkShow, standsAlone } from './showRules';

const activeButtonUISkin = skin('activeButtonUISkin', {
  parts: {
    btnGro0: { at: [0, 70] },
    btn_hideUp: { kind: 'button', look: 'bare', icon: 'ui:arrow.right', iconSize: 18, at: [0, 70], w: 28, h: 28 },
  },
});

/** How many buttons stand in the second line at the upper right. */
const lineLength = setting(135614, number(6));
/** The same while the grid is collapsed. */
const SHORT_LINE = 3;
/** The row that every announcing button is made from. */
const TEMPLATE = 1002;
const DUEL = 100_165;
const WAR = 85;
const DREAMLAND = 999;
const REFRESH_AFTER = 1000;
/** On servers above this one the whole grid goes when it is collapsed. */
const LAST_PLAIN_SERVER = 90_000;
const PURCHASE_GIFTS = 222;

/** The activity buttons at the upper right: three lines that grow from the right edge, and an arrow that shortens them. */
export class ActiveButtonsUICtrl extends withSkin(UIBase, activeButtonUISkin) {
  readonly _btnsDic = new Map<number, ActiveButton>();
  private preview?: ActiveButtonAdvance;
  private isShow = true;
  /** Announced activities that have got their button. */
  private advancebIds: number[] = [];
  private updateAllTimer = 0;
  private readonly overlays = new FirstChargeOverlays(this);

  protected override myCreated(): void {
    this.btn_hideUp.centerAnchor();
    this.addAutoEventListener(() => this.changeShowOrHide(!this.isShow), this.btn_hideUp);
    for (const event of BUTTON_EVENTS) GameEventCenter.addListener(event, this);
    this.updateBtn();
    this._filled = true;
    this.hearStores();
    // Activities also begin and end at hours of which nobody tells. A grid that was folded as a whole doesn't come back for that.
    this.every(MINUTE_MS, () => {
      gd.paimai.checkKFPaimai();
      if (this.isShow || Vars.serverid <= LAST_PLAIN_SERVER) GameEventCenter.dispatch(GameEvent.CHECK_BUTTON);
    });
    platform.addBox(mStage.stageWidth, mStage.stageHeight, mStage);
    if (js_gameVars.isWX) new Subscription(this).begin();
  }

  /** Asks for the button of one row, or of all, whether it shows now. */
  updateBtn(id = 0): void {
    for (const row of id ? [cm.activebuttons[id]] : rowsOf(cm.activebuttons)) {
      if (!row || isLeft(row) || (row.minimize === 1 && !this.isShow)) continue;
      if (standsAlone(row)) this.addButton(row);
      else this.removeButton(row.id);
    }
    if (!id || id === PURCHASE_GIFTS) this.changeBtnIcon();
    this.updatePreview();
    this.addAdvanceShow();
    this.soon(this.checkNewPos);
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
    const { x: right } = this.btnGro0;
    const offers = (runningActivities.window as H5RightActiveCtrl | undefined)?.grp_promo;
    const places = placesOf(
      buttons.map(button => ({ button, group: button.btnMsg.group, index: button.btnMsg.index })),
      this.isShow ? lineLength() : SHORT_LINE,
      thirdLineOf(right),
      lineFrom(offers ? homePlaces.left + offers.x + offers.width : 0, right),
      lineFrom(homePlaces.left + PANEL, right),
    );
    for (const [{ button }, { x, y }] of places) button.setPosition(x, y);
    this.overlays.place();
  }

  /** True opens the whole grid, false leaves its most important buttons. */
  changeShowOrHide(state: boolean): void {
    this.isShow = state;
    gd.boss.actBtnState = state;
    const all = Vars.serverid > LAST_PLAIN_SERVER;
    if (all) gd.player.foldButtons(state);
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

  private hearStores(): void {
    const soon = this.refreshSoon;
    const all = () => this.soon(this.updateBtn);
    // A login tells of them by the hundred.
    const dots = () => this.soon(this.checkAllButtonAngle);
    const dot = (id: number) => () => this.checkButtonAngle(id);
    const text = (id: number) => () => this._btnsDic.get(id)?.updateText();
    const comes = (id: number) => () => this.updateBtn(id);
    const changes = (id: number) => () => {
      this.checkButtonAngle(id);
      this.updateBtn(id);
    };
    this.hear(gd.player, {
      reviewBuild: soon,
      experienceAndLevel: soon,
      rebirthLevel: soon,
      buttonBox: all,
      updateNotice: all,
      desktopGift: dot(65),
      button: this.checkButtonAngle,
      worldBossInfo: () => {
        this.checkButtonAngle(100011);
        this._btnsDic.get(WAR)?.updateText();
      },
      firstDialog: () => this.overlays.showTip(),
      buttonEffect: ({ id, bool }: { id: number; bool: boolean }) => this._btnsDic.get(id)?.showEffect(bool),
      activityButton: this.changeShowOrHide,
      activityDots: () => redDots.requestActivityDate([...this._btnsDic.values()].map(button => button.btnMsg)),
    });
    this.hear(gd.angler, { hints: dots, button: this.checkButtonAngle, group: comes(64) });
    this.hear(gd.activity, {
      finalReward: soon,
      recycled: all,
      cards: all,
      hostButton: all,
      gifts: all,
      purchaseGift: all,
      hints: dots,
      dial: changes(91),
      exchangeGroup: changes(991),
      shopGroup: changes(94),
      pass: comes(165),
      naming: dot(100008),
      // A fund that has paid all may have been the last thing of its group.
      investments: () => {
        text(1094)();
        this.refreshSoon();
      },
      addButtons: (id: number) => {
        if (id > 0) this.removeAdvanceShow(id);
        else this.addAdvanceShow();
        this.updateBtn(100051);
      },
    });
    this.hear(gd.recharge, {
      firstCharge: () => this.overlays.showBubble(),
      payments: () => {
        const button = this._btnsDic.get(100191);
        if (button) updateFirstChargeNum(button);
        this.updateBtn(100193);
      },
      purchases: () => {
        this.updateBtn(PURCHASE_GIFTS);
        this.updateBtn(58000101);
      },
    });
    this.hear(gd.fuli, {
      signedIn: () => {
        for (const row of rowsOf(cm.activebuttons)) if (row.data === '728#108') this.updateBtn(row.id);
      },
    });
    this.hear(gd.lilian, { skill: soon, tasks: comes(100003) });
    this.hear(gd.xunbao, { opened: dot(69), found: dot(69), hints: dots });
    this.hear(gd.store, { seen: dot(214) });
    this.hear(gd.honourbattle, { isopen: comes(82) });
    this.hear(gd.xuanShang, { targets: (id: number) => this.updateBtn(id) });
    this.hear(gd.serverWar, { dates: text(WAR), lineUps: text(WAR) });
    this.hear(gd.kuafuDuel, { over: text(DUEL) });
    this.hear(gd.union, { siegeTime: text(63) });
    this.hear(gd.arpgInst, {
      map: () => reminders?.arrive(),
      time: () => {
        this.updateBtn(DREAMLAND);
        this._btnsDic.get(DREAMLAND)?.updateText();
      },
    });
  }

  override centerEventHandler(event: number, data?: unknown): void {
    super.centerEventHandler(event, data);
    const id = Number(data) || 0;
    const row = cm.activebuttons[id];
    if (event === GameEvent.ADD_BUTTON && row && standsAlone(row)) {
      this.addButton(row);
      this.soon(this.checkNewPos);
    }
    if (event === GameEvent.REMOVE_BUTTON) {
      this.removeButton(id);
      this.soon(this.checkNewPos);
    }
    if (event === GameEvent.CHECK_BUTTON) {
      if (id) this.updateBtn(id);
      else this.soon(this.updateBtn);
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
    this.checkNewPos();
  }

  override dispose(): void {
    for (const event of BUTTON_EVENTS) GameEventCenter.removeListener(event, this);
    this.overlays.dispose();
    super.dispose();
  }
}
