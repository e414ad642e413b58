import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { askForServers, serversOfZone } from '../../map/ancientCity';
import { PlayModel } from '../../net/modules/PlayModel';
import { PopUpBase } from '../../ui/PopUpBase';

const DragonEmpireDialogSkin = skin('DragonEmpireDialogSkin', {
  frame: 'dialog',
  title: '跨服战场',
  w: 480,
  h: 340,
  parts: {
    img_stage: { source: 'ui:stage.market', at: [20, 64], w: 150, h: 190, touch: false },
    txt_where: { at: [188, 70], w: 272, size: 18, pitch: 28, wrap: true, style: 'strong' },
    cap_zone: { kind: 'label', style: 'heading', text: '参与区服', at: [188, 138] },
    txt_zone: { at: [188, 168], w: 272, h: 86, size: 16, pitch: 24, wrap: true },
    btn_stay: { at: [110, 276], w: 120, text: '留在这里', look: 'quiet' },
    btn_home: { at: [250, 276], w: 120, text: '返回本服', look: 'main' },
  },
});

/** Told at the login of somebody who is still on the other side of a battle between servers: where he is, and the way home. */
export class DragonEmpireDialog extends withSkin(PopUpBase, DragonEmpireDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_stay);
    this.addAutoEventListener(() => {
      PlayModel.ins().send24();
      this.closeUI();
    }, this.btn_home);

    this.hear(gd.kuafu, { zone: this.showPlace });
    this.hear(gd.arpgInst, { entered: this.showPlace });
  }
  override refr(): void {
    askForServers();
    this.showPlace();
  }
  private showPlace(): void {
    this.txt_where.text = `你正身处 ${cm.map[gd.map.curMapId]?.name ?? '跨服地图'}\n这里的人来自不同的区服`;
    this.txt_zone.text = serversOfZone().join('　') || '跨服战区尚未开启';
  }
}
