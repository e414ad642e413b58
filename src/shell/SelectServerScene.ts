import { offered } from '../core/host';
import { js_gameVars } from '../core/settings';
import { clock } from '../engine/clock';
import { Image } from '../engine/Image';
import { filePicture } from '../engine/resources';
import { Rect } from '../engine/Shape';
import { BgView } from './BgView';
import { preloadGame } from './MainLoadingScene';
import { NoticeView } from './NoticeView';
import { type OperatorNotice, shell } from './namespace';
import { SceneBase, SceneManager } from './SceneManager';
import { SelectView } from './SelectView';
import { readStates } from './TalkToPhp';

/** The screen stands and can be tapped before the game's own files are fetched. */
const CALM = 800;
/** Closes the operator's picture: beside its upper right corner, or within it where the picture fills the screen. */
const CROSS = 40;

/** The zone choice with the windows that open over it. */
export class SelectServerScene extends SceneBase {
  private selectView: SelectView | null = null;
  private noticeView: NoticeView | null = null;

  private get bgView(): BgView {
    return this.view as BgView;
  }

  override show(): void {
    shell.curAutoSrEnter = false;
    this.put(
      new BgView(
        () => this.openSelectView(),
        first => this.openNoticeView(first),
      ),
    );
    clock.after(CALM, preloadGame);
    if (js_gameVars.ss_notice) this.showNoticePicture(js_gameVars.ss_notice);
  }

  /** Another zone is chosen for the player now. */
  showZone(): void {
    this.bgView.showZone();
  }

  openSelectView(): void {
    if (this.selectView) return;
    const view = new SelectView(() => this.closeSelectView());
    this.selectView = this.bgView.addChild(view);
    this.place();
  }

  private closeSelectView(): void {
    this.selectView?.dispose();
    this.selectView = null;
    this.place();
  }

  openNoticeView(first?: OperatorNotice): void {
    if (!this.view || js_gameVars.WXGS || (this.noticeView && !this.noticeView.disposed)) return;
    this.noticeView = this.bgView.addChild(new NoticeView(first));
    // By the next tap the closed zone may be open.
    if (first) this.noticeView.btn_close.on('tap', () => void readStates().then(() => this.view && this.showZone()));
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.place();
  }

  /** The zone list stands on the right, and what leads into the game below it. */
  private place(): void {
    const { selectView, bgView } = this;
    if (!selectView) return bgView.lean(null);
    const room = SceneManager.Instance._stage.safeRight;
    selectView.setPosition(bgView.width - selectView.width - Math.max(24, room), Math.round((bgView.height - 556) / 2));
    bgView.lean(selectView.x + selectView.width / 2 + 5);
  }

  /** A picture of the operator over the screen; without a close button it stays until the host acts. */
  private showNoticePicture({ image, is_force, is_skip }: NonNullable<typeof js_gameVars.ss_notice>): void {
    const { bgView } = this;
    const behind = [bgView.btn_start, bgView.group_1, bgView.btn_notice];
    const touchable = (parts: typeof behind, on: boolean) => parts.forEach(part => (part.touchEnabled = on));
    touchable(behind, false);
    filePicture(image, picture => {
      if (bgView.disposed) return;
      touchable(picture ? behind.slice(0, 2) : behind, true);
      if (!picture) return;
      const { width, height } = picture;
      const shade = Object.assign(new Rect(Number.NaN, Number.NaN, 0, 0.5), { left: 0, right: 0, top: 0, bottom: 0 });
      const notice = Object.assign(new Image(picture), { horizontalCenter: 0, verticalCenter: 0 });
      for (const part of [shade, notice]) bgView.addChild(part);
      shade.touchEnabled = false;
      notice.touchEnabled = !!is_skip;
      notice.name = image;
      if (is_skip) notice.on('tap', () => offered('onSSSkip', (globalThis as { platform?: object }).platform)?.());
      if (Number(is_force) !== 0) return;
      const close = bgView.addChild(new Image('com_btn_close0_png', CROSS, CROSS));
      const [right, down] = [Math.min(width + CROSS, bgView.width - CROSS), Math.min(height, bgView.height) - CROSS];
      Object.assign(close, { horizontalCenter: right / 2, verticalCenter: -down / 2 });
      close.on('tap', () => {
        for (const part of [shade, notice, close]) part.dispose();
        touchable(behind, true);
      });
    });
  }
}
