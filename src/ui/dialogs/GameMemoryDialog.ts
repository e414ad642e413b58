import { memories } from '../../core/doors';
import { platform } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { skin, withSkin } from '../../engine/skin';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { PopUpBase } from '../PopUpBase';
import { countDown } from './countDown';

const GameMemorySkin = skin('GameMemorySkin', {
  w: 800,
  h: 600,
  parts: {
    img_bg: { source: 'resource/jpg/memory.jpg', left: 0, right: 0, top: 0, bottom: 0, touch: false },
    grp_eff: { at: [400, 520], touch: false },
    txt_title: { at: [0, 78], w: 800, style: 'screenTitle', text: '前尘旧梦' },
    txt_time: { at: [0, 130], w: 800, align: 'center', stroke: 1.5 },
    btn_ok: { at: [315, 498], w: 170, look: 'main', text: '确定' },
  },
});

/** Shows where the character comes from. For a new one it closes by itself after five seconds. */
export class GameMemoryDialog extends withSkin(PopUpBase, GameMemorySkin) {
  static readonly SHOW_SECONDS = 5;

  protected override myCreated(): void {
    this.showRect();
    this.addAutoEventListener(this.onOKBtnClick, this.btn_ok);
    const clip = this.grp_eff.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes('startEff', clip);
    clip.play(-1);
  }

  override refr(): void {
    this.txt_time.visible = false;
    if (js_gameVars.createTime) this.startCount(GameMemoryDialog.SHOW_SECONDS);
  }

  private startCount(seconds: number): void {
    countDown(
      this,
      seconds - 1,
      left => {
        this.btn_ok.label = `确定(${left + 1})`;
      },
      () => this.closeUI(),
    );
  }

  private onOKBtnClick(): void {
    this.closeUI();
    platform.requestSubscribeMessage();
  }

  /** Whoever opened the window goes on here. */
  protected override closed(): void {
    const [goOn] = memories.toldTo(this);
    goOn?.();
  }
}
