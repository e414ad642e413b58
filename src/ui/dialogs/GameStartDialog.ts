import { picturePlatforms } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { platformReward } from '../../core/doors';
import { cm, gd, sounds, uim } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { PopUpBase } from '../PopUpBase';

const GameStartSkin = skin('GameStartDialogSkin', {
  w: 770,
  h: 500,
  parts: {
    img_bg: { left: 0, right: 0, top: 0, bottom: 0 },
    img_hero: { at: [455, 112], w: 250, h: 334, touch: false },
    gp_classic: { kind: 'group', visible: false, touch: false },
    grp_eff: { touch: false },
    txt_begin: { style: 'screenTitle', at: [0, 96], w: 460, text: '故事由此开始' },
    img_sure: { source: 'ui:button.main', horizontalCenter: 0, at: [0, 408], w: 190, h: 58 },
    txt_sure: {
      horizontalCenter: 0,
      at: [0, 408],
      w: 190,
      h: 58,
      align: 'center',
      valign: 'middle',
      size: 27,
      font: 'title',
      color: '#3B2006',
      text: '进入江湖',
    },
  },
});

const START_SOUND = 6;
const START_PICTURE = 'btn_jqzq1';

/** Greets a new character. A touch anywhere begins the game, and so do the keys that close or press. */
export class GameStartDialog extends withSkin(PopUpBase, GameStartSkin) {
  /** The picture that most platforms show. */
  isshow = true;

  protected override myCreated(): void {
    this.showRect();
    this.listen(this, 'end', () => this.onQdClickHandler());
    this.isshow = Boolean(js_gameVars.WXGS) || !picturePlatforms().includes(String(Vars.platform));
    this.gp_classic.visible = this.isshow;
    const picture = `resource/jpg/gameMemory${this.isshow ? '' : 1}.png`;
    const isOwn = addresses.of(picture) !== null;
    this.img_bg.source = isOwn ? picture : 'ui:scene.night:2:empty';
    this.img_hero.source = isOwn ? null : `ui:person:${gd.player.career}:${gd.player.sex}`;
    if (!this.isshow && addresses.of(START_PICTURE)) this.showOwnButton();
    this.addEff();
  }

  /** The button that belongs to the second picture. */
  private showOwnButton(): void {
    this.txt_sure.visible = false;
    Object.assign(this.img_sure, { source: START_PICTURE, width: Number.NaN, height: Number.NaN, horizontalCenter: 35, y: 420 });
  }

  private addEff(): void {
    const name = this.isshow ? 'startEff' : 'ji_qing_eff';
    if (!NameMovieClipResManager.Instance.hasFile(name)) return;
    const clip = this.grp_eff.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes(name, clip);
    clip.play(-1);
    if (this.isshow) Object.assign(this.grp_eff, { x: 385, y: 374, scaleX: 1.3, scaleY: 1.2 });
    else this.grp_eff.setPosition(240, 339);
  }

  override refr(): void {
    const sound = splitNum(cm.soundnormal[START_SOUND]?.[Vars.platform]?.sound)[0];
    if (sound) sounds.playSound(sound, 1);
  }

  override closeUI(): void {
    this.onQdClickHandler();
  }
  override pressMain(): boolean {
    this.closeUI();
    return true;
  }
  private onQdClickHandler(): void {
    uim.hide(this.uiType);
    if (gd.player.fsflState === 1) platformReward.open();
    else gd.task.gotask(gd.task.currentMainTask);
  }

  override dispose(): void {
    if (!this.disposed) gd.player.waitToStart = false;
    super.dispose();
  }
}
