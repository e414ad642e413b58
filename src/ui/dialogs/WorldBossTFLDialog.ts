import { kingContestToken, worldBossToken } from '../../config/sharedSettings';
import { doubleToken } from '../../core/doors';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { WorldrankModel } from '../../net/modules/WorldrankModel';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { cellRecord } from '../item/CellRecord';
import { PopUpBase } from '../PopUpBase';

const WorldBossTFLSkin = skin('WorldBossTFLDialogSkin', {
  frame: 'dialog',
  title: '挑战令牌',
  w: 440,
  h: 430,
  parts: {
    img_bg: { at: [16, 62], w: 408, h: 180, touch: false },
    grp_item: { at: [190, 262] },
    grp_eff: { in: 'grp_item', at: [30, 30], touch: false },
    item: { kind: 'item', in: 'grp_item' },
    txt_time: { at: [0, 336], w: 440, align: 'center', size: 15 },
    btn_link: { horizontalCenter: 0, bottom: 20, text: '激活', look: 'main', w: 170 },
  },
});

/** The world bosses have one token, the battle of honour another. */
const MODES = {
  boss: { token: () => worldBossToken()[0], picture: 'resource/jpg/kf_worldboss_ztlbg.png', y: 262 },
  honour: { token: () => kingContestToken()[1], picture: 'resource/jpg/kf_wzzb_jjzfbg.jpg', y: 256 },
};

/** Activates the token that counts a player's hits twice, and shows how long it lasts. */
export class WorldBossTFLDialog extends withSkin(PopUpBase, WorldBossTFLSkin) {
  private itemid = 0;

  /** When the token ends, in seconds of server time. */
  private get overTime(): number {
    return (this.honour ? gd.honourbattle.jjzftokenExpirationTime : gd.arpgInst.tokenExpirationTime) ?? 0;
  }

  private get honour(): boolean {
    return !!doubleToken.toldTo(this)[0];
  }

  protected override myCreated(): void {
    this.addAutoEventListener(this.activate, this.btn_link);
    this.every(1000, () => this.daojishi());
    const clip = this.grp_eff.addChild(new NameMovieClip());
    NameMovieClipResManager.Instance.getMcByRes('tfl_eff', clip);
    clip.play(-1);

    this.hear(gd.player, { worldBossInfo: this.daojishi });
    this.hear(gd.angler, { hints: this.updateBtn });
  }

  override refr(): void {
    const { token, picture, y } = this.honour ? MODES.honour : MODES.boss;
    this.itemid = token() ?? 0;
    this.img_bg.source = picture;
    this.grp_item.y = y;
    this.grp_eff.visible = !this.honour;
    this.item.data = cellRecord(this.itemid);
    this.daojishi();
  }

  private daojishi(): void {
    const left = this.overTime - Math.floor(DateUtil.serverNow() / 1000);
    const runs = this.overTime > 0 && left >= 0;
    this.txt_time.text = runs ? `倒计时：${DateUtil.getLeftTimeStr3(left)}` : '';
    this.updateBtn();
  }

  private updateBtn(): void {
    const { honourbattle, arpgInst } = gd;
    this.updateHint(this.btn_link, this.honour ? honourbattle.jjzfHint() : arpgInst.tflHint());
    this.btn_link.enabled = !(this.honour ? honourbattle.tokenWorks() : arpgInst.tokenWorks());
  }

  private activate(): void {
    if (gd.bag.getCount(this.itemid) > 0) WorldrankModel.ins().send9();
    else CommonUtils.quickGetItem(this.itemid);
  }
}
