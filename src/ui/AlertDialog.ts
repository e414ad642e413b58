import type { Cell } from '../config/cm';
import { splitNum } from '../config/split';
import type { CallBack3 } from '../core/callbacks';
import { type Key, keyboard } from '../core/keyboard';
import { type AlertLook, cm, goLive } from '../core/live';
import { logOnce } from '../core/logOnce';
import { skin, withSkin } from '../engine/skin';
import { Html } from '../util/Html';
import { StringUtil } from '../util/StringUtil';
import { baseLayer } from './MainLayer';
import { PopUpBase } from './PopUpBase';
import { answerTo } from './unworded';

declare module '../config/cm' {
  interface Cm {
    /** Texts of configured questions. */
    tipsBox: Table<TipsBoxRow>;
  }
}

export interface TipsBoxRow {
  title?: string;
  /** With "{0}", "{1}" … for what the caller names. */
  text: string;
  /** One or two labels joined by "#". */
  buttons?: string;
  /** Label of the tick box; none means no box. */
  select?: string;
  /** Item id and count joined by "#". */
  cost?: Cell;
}

const AlertSkin = skin('AlertDialogSkin', {
  frame: 'dialog',
  w: 440,
  h: 262,
  parts: {
    btn_close: {},
    txt_title: {},
    txt_text: { at: [28, 66], w: 384, h: 112, wrap: true, size: 16, align: 'center', valign: 'middle', color: '#F4EAD3' },
    check_select: { horizontalCenter: 0, top: 172, text: '本次登录不再提示' },
    btn_cancel: { left: 56, bottom: 18, w: 146, look: 'quiet' },
    btn_agree: { right: 56, bottom: 18, w: 146, look: 'main' },
  },
});

function costLine(cost: Cell): string {
  const [item, count = 1] = splitNum(cost);
  return item ? `\n${Html.str(`消耗：${cm.item?.[item]?.[2] ?? ''}×${count}`, 0xffe400)}` : '';
}

/** Whoever opens an alert is blocked for good after the account was taken over. */
export const alertState = { dinghaoing: false };

/** Knows the questions that wait for an answer. */
export class AlertDlgManager {
  static readonly ins = new AlertDlgManager();
  private readonly open = new Set<AlertDialog>();

  creat(dialog: AlertDialog): void {
    this.open.add(dialog);
  }
  answered(dialog: AlertDialog): void {
    this.open.delete(dialog);
  }

  get asks(): boolean {
    return this.open.size > 0;
  }

  /** A key closes the question in front, as its cross or a tap beside it would. False when nothing is asked. */
  dismiss(): boolean {
    const front = [...this.open].at(-1);
    front?.dismiss();
    return front !== undefined;
  }

  /** Closes them all without an answer. */
  destroy(): void {
    for (const dialog of this.open) {
      dialog.hide();
      dialog.preDis();
    }
  }
}

/** The one question box. Each call opens a new one above the others; the player's answer goes to the callback. */
export class AlertDialog extends withSkin(PopUpBase, AlertSkin) {
  static readonly AGREE = 1;
  static readonly CANCEL = 2;
  /** The same answers with the tick box ticked. */
  static readonly AGREE_SELECT = 3;
  static readonly CANCEL_SELECT = 4;
  static readonly CLOSE_SELECT = 5;

  /** By the caller's key: 1 when the player agreed and does not want to be asked again. */
  static readonly agreeSelectArr: Record<number, 0 | 1 | undefined> = {};
  static checkAgreeSelect = (key: number): boolean => AlertDialog.agreeSelectArr[key] === 1;

  /** Opens a question with a text of the caller's own (rich text). Gives none after the account was taken over. */
  static showAlert(
    text: string,
    title = '',
    buttons: string[] = ['取消', '确定'],
    answer: CallBack3 | null = null,
    { showClose = false, showselect = false, selectText = '', offRect = false, lightsFirst = false }: AlertLook = {},
  ): AlertDialog | undefined {
    if (alertState.dinghaoing) return undefined;
    const dialog = new AlertDialog();
    AlertDlgManager.ins.creat(dialog);
    Object.assign(dialog, { showClose, showselect, offRect, lightsFirst });
    dialog._question = { text, title, buttons, answer, selectText };
    baseLayer.getLayerByUIType(2001).addChild(dialog);
    dialog.show(null);
    return dialog;
  }

  /** Opens a configured question; `args` fill its text, `cost` replaces the configured one. What it does without words: unworded.ts. */
  static showAlertById(
    id: number,
    answer: CallBack3 | null = null,
    args: unknown[] | null = null,
    _kind = 0,
    cost = '',
  ): AlertDialog | undefined {
    const row = cm.tipsBox?.[id];
    if (!row) return AlertDialog.withoutWords(id, answer, args, cost);
    const text = StringUtil.substitute(row.text || '', ...(args ?? []));
    const buttons = (row.buttons || '取消#确定').split('#');
    const dialog = AlertDialog.showAlert(text + costLine(cost || row.cost), row.title || '提示', buttons, answer, {
      showClose: true,
      showselect: !!row.select,
      selectText: row.select,
    });
    if (dialog) dialog.nowid = id;
    return dialog;
  }

  /** A notice then tells its values alone. */
  private static withoutWords(id: number, answer: CallBack3 | null, args: unknown[] | null, cost: string): AlertDialog | undefined {
    logOnce(`the table tipsBox has no question ${id}`);
    if (alertState.dinghaoing) return undefined;
    if (!answer) return args?.length ? AlertDialog.showAlert(args.join(' '), '', ['确定'], null, { showClose: true }) : undefined;
    const given = answerTo(id);
    if (given === undefined) return AlertDialog.showAlert(`确定要这样做吗？${costLine(cost)}`, '', undefined, answer, { showClose: true });
    if (given) answer.exec(given);
    return undefined;
  }

  showClose = false;
  showselect = false;
  /** The backdrop ignores taps. */
  offRect = false;
  lightsFirst = false;
  nowid = 0;
  /** An end time in whole seconds of server time, for the questions with a countdown. */
  overtime = 0;
  _question = { text: '', title: '', buttons: [] as string[], answer: null as CallBack3 | null, selectText: '' };

  protected override myCreated(): void {
    const { text, title, buttons, selectText } = this._question;
    this.txt_title.text = title || '提示';
    this.txt_text.html = text;
    this.btn_close.visible = this.showClose;
    this.check_select.visible = this.showselect;
    if (selectText) this.check_select.label = selectText;
    const [first, second] = buttons;
    this.btn_agree.label = second ?? first ?? '确定';
    this.btn_cancel.label = first ?? '';
    this.btn_cancel.visible = second !== undefined;
    if (second === undefined) Object.assign(this.btn_agree, { right: undefined, horizontalCenter: 0 });
    else if (this.lightsFirst) {
      this.btn_cancel.setLook('main');
      this.btn_agree.setLook('quiet');
    }
    this.addAutoEventListener(() => this.answer(AlertDialog.AGREE, AlertDialog.AGREE_SELECT), this.btn_agree);
    this.addAutoEventListener(() => this.answer(AlertDialog.CANCEL, AlertDialog.CANCEL_SELECT), this.btn_cancel);
    keyboard.take(this, key => this.press(key));
    this.showRect();
    this._rect?.on('tap', this.onRectClick, this);
  }

  /** Enter is the lit button, Esc the cross or a tap beside the question; no other key passes. */
  private press({ key, repeat }: Key): true {
    if (repeat) return true; // it would answer the next question, too
    if (key === 'Enter') keyboard.tap(this.btn_agree.isMain ? this.btn_agree : this.btn_cancel);
    if (key === 'Escape') this.dismiss();
    return true;
  }
  dismiss(): void {
    if (this.showClose) this.closeUI();
    else if (this._rect?.touchEnabled !== false) this.onRectClick();
  }

  /** A tap beside the question closes it without an answer. */
  private onRectClick(): void {
    if (!this.offRect) this.closeUI();
  }

  private answer(plain: number, ticked: number): void {
    const { answer } = this._question;
    const result = this.showselect && this.check_select.selected ? ticked : plain;
    this._question.answer = null;
    this.hide();
    this.preDis();
    answer?.exec(result);
  }

  /** Closes the question without a button: only a ticked box is an answer then. */
  override closeUI(): void {
    if (this.disposed) return; // whoever asked may take back what was answered
    const { answer } = this._question;
    const ticked = this.showselect && this.check_select.selected;
    this.hide();
    this.preDis();
    if (ticked) answer?.exec(AlertDialog.CLOSE_SELECT);
  }

  override dispose(): void {
    AlertDlgManager.ins.answered(this);
    super.dispose();
  }
}

/** Makes the question box known to all layers. */
export function startAlerts(): void {
  goLive({ alerts: AlertDialog });
}
