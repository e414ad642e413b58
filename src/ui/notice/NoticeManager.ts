import { Capability } from '../../core/Capability';
import { GameEvent, GameEventCenter, type IEventListener } from '../../core/GameEventCenter';
import { gd, goLive, mStage } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';
import { gameHeight } from '../gameHeight';
import { baseLayer } from '../MainLayer';
import { Notice11, Notice12 } from './countdown';
import { ItemDropNotice } from './ItemDropNotice';
import { Notice8 } from './Notice8';
import { Notice10 } from './Notice10';
import { Notice13, type Notice13Entry } from './Notice13';
import { type Channel, NoticeColumn } from './NoticeColumn';
import { NoticeStack, type StackOptions } from './NoticeStack';
import { TimeNotice } from './TimeNotice';

/** Role settings that switch a channel off. */
const NO_BOTTOM_LINES = 2509;
const NO_DROP_LINES = 2513;
/** Height of a line on its band. */
const LINE = 30;
/** How long the line of the cross-server relics stays, in seconds. */
const RELICS_TIME = 60;

const ERROR = '#FF7A66';

/** The channels that share the column beside the own character. */
const COLUMN = {
  /** Gains and uses. */
  _notice: { color: 0xffffff, gains: true },
  _notice3: { stay: 4000 },
  /** Why something did not happen. */
  _notice5: { color: ERROR },
  _notice6: { color: ERROR },
  _notice7: { stay: 4000 },
} satisfies Record<string, Channel>;

/** The channels with a place of their own. */
const STACKS = {
  _notice5Plus: { y: -150, lines: 2, color: ERROR },
  _notice9: { y: 160, lines: 1, stay: 5000, queue: true },
  _announce3: {
    get y() {
      return Capability.mobileUI ? 130 : 160;
    },
    lines: 1,
    stay: 5000,
    queue: true,
    color: '#FFE066',
  },
} satisfies Record<string, StackOptions>;

/** All the short lines that float over the game. Callers choose the channel; the channels queue and time their lines. */
export class NoticeManager implements IEventListener {
  private readonly column = new NoticeColumn();
  private readonly stacks = Object.fromEntries(
    Object.entries(STACKS).map(([name, options]) => [name, new NoticeStack(options, own => this.isTaken(own))]),
  ) as Record<keyof typeof STACKS, NoticeStack>;
  private readonly layer = baseLayer.getLayerByUIType(859);
  private readonly _itemDropNotice = new ItemDropNotice(baseLayer.get('popLayer'));
  private readonly _notice8 = new Notice8(this.layer);
  private readonly _notice13 = new Notice13(this.layer);
  private readonly _biqinotice = new TimeNotice(this.layer, '阵营战剩余时间：');
  private readonly _kfyjnotice = new TimeNotice(this.layer, '跨服遗迹首领即将刷新：');

  static create(): NoticeManager {
    const manager = new NoticeManager();
    manager.init();
    goLive({ ncm: manager });
    return manager;
  }

  private init(): void {
    for (const channel of [this.column, ...Object.values(this.stacks)]) this.layer.addChild(channel);
    Notice10.init(baseLayer.get('commonLayer'));
    this.onResize(mStage.stageWidth, gameHeight());
    GameEventCenter.addListener(GameEvent.RESIZE, this);
  }

  centerEventHandler(_event: number, data?: unknown): void {
    const { w, h } = data as { w: number; h: number };
    this.onResize(w, h);
  }

  onResize(width: number, height: number): void {
    const lines = [this.column, ...Object.values(this.stacks), this._itemDropNotice, this._notice8, this._notice13, Notice10];
    const times = [this._biqinotice, this._kfyjnotice, Notice11, Notice12];
    for (const channel of [...lines, ...times]) channel.initPosition(width, height);
  }

  /** Some announcements have their places close to each other: those that can wait do so. */
  private isTaken(own: NoticeStack): boolean {
    const { _notice9, _announce3 } = this.stacks;
    const [top, bottom] = [own.y, own.y + LINE];
    return [_notice9, _announce3, this._notice8.mainGrp, this._notice13.mainGrp].some(
      other => other !== own && other.visible && other.children.some(line => other.y + line.y < bottom && other.y + line.y + LINE > top),
    );
  }

  /** A red line: why something did not happen. */
  err(text: string, color = 0): void {
    this.column.show(COLUMN._notice5, text, color);
  }
  /** A second error line, for the chat on phones. */
  err2(text: string, color = 0xffffff): void {
    if (Capability.mobileUI) this.stacks._notice5Plus.show(text, color);
  }
  mouseErr(text: string): void {
    this.column.show(COLUMN._notice6, text);
  }
  /** What was gained or used, one line or several. */
  show(text: string | readonly string[], color?: number): void {
    for (const line of typeof text === 'string' ? [text] : text) this.column.show(COLUMN._notice, line, color);
  }
  setNoticeVisible(visible: boolean): void {
    this.column.setVisible(COLUMN._notice, visible);
  }

  showAnnounce3(text: string): void {
    this.column.show(COLUMN._notice3, text);
  }
  showAnnouce(text: string): void {
    this.column.show(COLUMN._notice7, text);
  }
  /** A full window has closed: the column stands beside the own character again. */
  changeNotice7P(): void {
    this.column.initPosition();
  }
  showAnnouce4(text: string): void {
    this.stacks._notice9.show(text);
  }
  showSpecialAnnouce(text: string): void {
    this.stacks._announce3.show(text);
  }
  showKuafuAnnouce(text: string): void {
    this._notice8.show(text);
  }
  /** A banner for a title or a class, with its animation. */
  showAnnouce6(entry: Notice13Entry): void {
    this._notice13.show(entry);
  }
  showNotice10(text: string): void {
    if (!gd.player.getSetState(NO_BOTTOM_LINES)) Notice10.tryShow(text);
  }

  showItemDropAnnouce(text: string): void {
    if (!gd.player.getSetState(NO_DROP_LINES)) this._itemDropNotice.show(text);
  }
  clearItemDropAnnouce(): void {
    this._itemDropNotice.clearNotices();
  }

  showBiqiTime(record: unknown): void {
    const { endTime = 0 } = record as { endTime?: number };
    this._biqinotice.showAnnouce(endTime);
  }
  hideBiqiTime(): void {
    this._biqinotice.dispose();
  }
  showkfyjTime(): void {
    this._kfyjnotice.showAnnouce(Math.floor(DateUtil.serverNow() / 1000) + RELICS_TIME);
  }

  /** The page around the game calls it when the device runs short of memory. */
  onMemoryWarning(info: unknown): void {
    console.warn('收到内存警告', info);
    GameEventCenter.dispatch(GameEvent.MEMORY_WARNING);
  }
}
