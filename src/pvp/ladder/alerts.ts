import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { TiantiModel } from '../../net/modules/TiantiModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { getCol } from '../../util/logic/colours';

/** How many of his fights somebody has won, in percent. */
export const winRate = ({ sucCount, attendCount }: { sucCount: number; attendCount: number }, none = 0): number =>
  attendCount ? Math.round((100 * sucCount) / attendCount) : none;

const line = (y: number) => ({ at: [24, y], w: 312, align: 'center', size: 16 }) as const;
const KuafuWzzbPipeiAlertSKin = skin('KuafuWzzbPipeiAlertSKin', {
  frame: 'dialog',
  title: '匹配对手',
  w: 360,
  h: 260,
  parts: {
    lab_name: { ...line(72), size: 20, font: 'title' },
    lab_dw: line(112),
    lab_slv: line(142),
    btn_kspp: { text: '开始匹配', look: 'main', at: [110, 192], w: 140 },
  },
});

/** The player before a match: his tier and how often he wins. */
export class KuafuWzzbPipeiAlert extends withSkin(PopUpBase, KuafuWzzbPipeiAlertSKin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => TiantiModel.ins().send3(), this.btn_kspp);

    this.hear(gd.tianti, { match: this.refr });
  }
  override refr(): void {
    const { tiantiInfo, tier } = gd.tianti;
    this.lab_name.style({ color: getCol(256) }).text = gd.player.roleName;
    this.lab_dw.style({ color: getCol(57) }).text = `段位：${tier?.name ?? '无'}`;
    this.lab_slv.style({ color: getCol(57) }).text = `胜率：${tiantiInfo ? winRate(tiantiInfo) : 0}%`;
  }
}

const KuafuWzzbReportSkin = skin('KuafuWzzbReportSkin', {
  frame: 'dialog',
  title: '战报',
  w: 440,
  h: 300,
  parts: {
    lab_none: { style: 'dim', text: '暂无战报', at: [20, 140], w: 400, align: 'center' },
    btn: { kind: 'button', text: '关闭', look: 'main', at: [150, 236], w: 140 },
  },
});

/** Reports of the fights on the ladder: the zone keeps none. */
export class KuafuWzzbReportAlert extends withSkin(PopUpBase, KuafuWzzbReportSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn);
  }
}
