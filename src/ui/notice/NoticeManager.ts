import { Capability } from '../../core/Capability';
import { GameEvent, GameEventCenter, type IEventListener } from '../../core/GameEventCenter';
import { gd, goLive, mStage, type Notices } from '../../core/live';
import { DateUtil } from '../../util/DateUtil';
import { gameHeight } from '../gameHeight';
import { baseLayer } from '../MainLayer';
import { ItemDropNotice } from './ItemDropNotice';
import { Notice8 } from './Notice8';
import { Notice10 } from './Notice10';
import { Notice13, type Notice13Entry } from './Notice13';
import { NoticeStack, type StackOptions } from './NoticeStack';
import { TimeNotice } from './TimeNotice';

/** Role settings that switch a channel off. */
const NO_BOTTOM_LINES = 2509;
const NO_DROP_LINES = 2513;
/** How long the line of the cross-server relics stays, in seconds. */
const RELICS_TIME = 60;

/** The channels that are plain stacks of lines. */
const STACKS = {
  /** Gains and uses. */
  _notice: { y: 132, lines: 3, color: '#62E06A' },
  _notice2: { y: 250, lines: 2, stay: 2500 },
  _notice3: { y: 100, lines: 1, stay: 4000, queue: true },
  /** Why something did not happen. */
  _notice5: { y: 200, lines: 3, color: '#FF6A55' },
  _notice5Plus: { y: -150, lines: 2, color: '#FF6A55' },
  _notice6: { y: 236, lines: 1, color: '#FF6A55' },
  _notice7: { y: 130, lines: 1, stay: 4000, queue: true },
  _notice9: { y: 160, lines: 1, stay: 5000, queue: true },
  _announce3: { y: 130, lines: 1, stay: 5000, queue: true, color: '#FFE066' },
} satisfies Record<string, StackOptions>;

/** All the short lines that float over the game. Callers choose the channel; the channels queue and time their lines. */
export class NoticeManager implements Notices, IEventListener {
  private readonly stacks = Object.fromEntries(Object.entries(STACKS).map(([name, options]) => [name, new NoticeStack(options)])) as Record<
    keyof typeof STACKS,
    NoticeStack
  >;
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
    for (const stack of Object.values(this.stacks)) this.layer.addChild(stack);
    Notice10.init(baseLayer.get('commonLayer'));
    this.onResize(mStage.stageWidth, gameHeight());
    GameEventCenter.addListener(GameEvent.RESIZE, this);
  }

  centerEventHandler(_event: number, data?: unknown): void {
    const { w, h } = data as { w: number; h: number };
    this.onResize(w, h);
  }

  onResize(width: number, height: number): void {
    for (const channel of [...Object.values(this.stacks), this._itemDropNotice, this._notice8, this._notice13, Notice10])
      channel.initPosition(width, height);
  }

  /** A red line: why something did not happen. */
  err(text: string, color = 0): void {
    this.stacks._notice5.show(text, color);
  }
  showAnnounce5(text: string, color = 0): void {
    this.err(text, color);
  }
  /** A second error line, for the chat on phones. */
  err2(text: string, color = 0xffffff): void {
    if (Capability.mobileUI) this.stacks._notice5Plus.show(text, color);
  }
  mouseErr(text: string): void {
    this.stacks._notice6.show(text);
  }
  /** What was gained or used, one line or several. */
  show(text: string | readonly string[], color?: number): void {
    for (const line of typeof text === 'string' ? [text] : text) this.stacks._notice.show(line, color);
  }
  setNoticeVisible(visible: boolean): void {
    this.stacks._notice.visible = visible;
  }

  showMidleNotice(text: string): void {
    this.stacks._notice2.show(text);
  }
  hideMNotice(): void {
    this.stacks._notice2.disposeChildren();
  }
  showAnnounce3(text: string): void {
    this.stacks._notice3.show(text);
  }
  showAnnouce(text: string): void {
    this.stacks._notice7.show(text);
  }
  /** The announcement line stands lower when a full window has closed. */
  changeNotice7P(): void {
    this.stacks._notice7.initPosition(mStage.stageWidth, gameHeight());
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
    this._biqinotice.showAnnouce(endTime, mStage.stageWidth / 2, 90);
  }
  hideBiqiTime(): void {
    this._biqinotice.dispose();
  }
  showkfyjTime(): void {
    this._kfyjnotice.showAnnouce(Math.floor(DateUtil.serverNow() / 1000) + RELICS_TIME, mStage.stageWidth / 2, 90);
  }
  hidekfyjTime(): void {
    this._kfyjnotice.dispose();
  }

  onMemoryWarning(info: unknown): void {
    console.warn('收到内存警告', info);
    GameEventCenter.dispatch(GameEvent.MEMORY_WARNING);
  }
}
