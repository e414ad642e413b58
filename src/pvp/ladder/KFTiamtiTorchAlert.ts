import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { activityIdOf } from '../../ui/activityOf';
import { ShownClip } from '../../ui/figures/ShownClip';
import { PopUpBase } from '../../ui/PopUpBase';
import { RewardRow } from '../../ui/RewardRow';
import { isFreeClaimed, isTorchLit, torchGoals, torchProcess, torchRows } from '../../ui/torchGoals';
import { showYuan } from '../../ui/yuanButton';
import { Logic } from '../../util/Logic';

const Torch = { burns: 'wz_icon4', waits: 'wz_icon5' } as const;
const WORDS = { at: [116, 74], size: 18, font: 'title', color: '#FFF0C4' } as const;

const KFTiamtiTorchAlertSkin = skin('KFTiamtiTorchAlertSkin', {
  frame: 'dialog',
  title: '火炬目标',
  w: 644,
  h: 540,
  parts: {
    img_ground: { source: 'ui:inset', at: [20, 60], w: 604, h: 76 },
    img_fire: { at: [36, 66], w: 64, h: 64, touch: false },
    img_txt: { ...WORDS, kind: 'label', text: '参与越多，奖励越多' },
    img_txt0: { ...WORDS, kind: 'label', text: '点燃火炬，再领一份好礼' },
    txt_max: { at: [116, 104], size: 15 },
    btn_fire: { look: 'main', at: [464, 76], w: 144 },
    img_hint: { source: 'h_hint', at: [600, 72], w: 12, h: 12, touch: false },
    list: { kind: 'list', at: [20, 146], w: 604, h: 374, scroll: 'down', cell: RewardRow, layout: vertical({ gap: 4 }) },
  },
});

/** Goals of the ladder between servers. Once all free ones are claimed a torch can be lit, which pays for the others. */
export class KFTiamtiTorchAlert extends withSkin(PopUpBase, KFTiamtiTorchAlertSkin) {
  private flame!: ShownClip;

  private get activityId(): number {
    return activityIdOf(this);
  }
  private get payment() {
    return cm.recharge[Number(cm.activitys[this.activityId]?.param)];
  }

  protected override myCreated(): void {
    this.list.selectable = false;
    this.flame = new ShownClip(this, { x: -14, y: 360, scale: 1 });
    this.addAutoEventListener(() => Logic.toPayByCfg(this.payment), this.btn_fire);

    this.hear(gd.activity, { pass: this.showGoals });
  }
  override refr(): void {
    showYuan(this.btn_fire, this.payment?.rmb, '点燃');
    if (gd.tianti.firstTorch) {
      gd.tianti.firstTorch = false;
      gd.angler.redraw();
    }
    this.showGoals();
  }

  private showGoals(): void {
    const { activityId } = this;
    this.list.data = torchRows(activityId);
    this.txt_max.text = `累计参与场次：${torchProcess(activityId)}`;
    const canLight = isFreeClaimed(torchGoals(activityId)) && !isTorchLit(activityId);
    this.img_txt.visible = !canLight;
    this.img_txt0.visible = this.btn_fire.visible = this.img_hint.visible = canLight;
    this.img_fire.source = canLight ? Torch.waits : Torch.burns;
    this.flame.show(canLight ? '' : 'torchEff');
  }
}
