import { rowsOf } from '../../config/cm';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { PurchaseButton } from '../../ui/PurchaseButton';
import { pictureCell } from '../../ui/pictureCell';
import { buffIcon, buffWords, tellOnTap } from '../../ui/tellOnTap';
import { MARK } from './TrackMark';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK, TRACKS } from './trackTable';

const POINTS = 10;

const JianZhongPanelSkin = skin('JianZhongPanelSkin', {
  ...PAGE,
  parts: {
    ...trackParts,
    list_threads: { at: [47, 370], cell: pictureCell(14, 4), layout: horizontal({ gap: MARK + 6 - 14 }), touch: false },
    bit_buff: { at: [12, 14], w: 48, h: 48 },
    lab_buff: { at: [2, 64], w: 68, align: 'center', size: 13, stroke: 1, text: '未激活' },
    btn_buy: { at: [STAGE.w - 100, 12], text: '礼包', look: 'next', w: 88, h: 36 },
  },
});

const PACKS = 900_562;

/** Sword intent: ten points a stage, joined by threads. */
export class JianZhongPanel extends withSkin(TrackPage, JianZhongPanelSkin) {
  override readonly FsType = TRACK.intent;
  private packs!: PurchaseButton;

  protected override myCreated(): void {
    super.myCreated();
    this.packs = new PurchaseButton(this, this.btn_buy, PACKS, 'jianzhongGiftHint');
    this.addAutoEventListener(touch => tellOnTap(touch, buffWords(this.buff)), this.bit_buff);

    this.hear(gd.recharge, { purchases: this.showLevel });
  }

  /** The buff of the level, else the first one that will come. */
  private get buff(): number {
    return this.curCfg?.buff || rowsOf(cm.fashenlv[this.FsType]).find(({ buff }) => buff)?.buff || 0;
  }

  protected override showLevel(): void {
    super.showLevel();
    const { buff } = this;
    const isActive = !!this.curCfg?.buff;
    const lit = TRACKS[this.FsType].marks!.lit(this.level, this.curCfg);
    // What joins two points burns when both are lit.
    this.list_threads.data = Array.from({ length: POINTS - 1 }, (_, thread) => (thread + 1 < lit ? 'fj_xian1' : 'fj_xian2'));
    this.bit_buff.source = buffIcon(buff);
    this.bit_buff.filter = isActive ? null : 'grey';
    this.lab_buff.visible = buff > 0 && !isActive;
    this.packs.refresh();
  }
}
