import { splitNum } from '../../config/split';
import { gd } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { askForServers, serversOfZone, toAncientCity } from '../ancientCity';
import { footButton, NpcPanel, panelSkin, WIDTH } from './NpcPanel';

const NpcDragonEmpireDialogSkin = panelSkin('NpcDragonEmpireDialogSkin', ['cap_zone', 'txt_zone', 'btn_go'], {
  cap_zone: { kind: 'label', style: 'heading', text: '参与区服' },
  txt_zone: { size: 17, w: WIDTH, wrap: true, pitch: 26 },
  btn_go: { ...footButton, text: '立即前往' },
});

/** The envoy of the city that several servers share: who takes part, and the way there. */
export class NpcDragonEmpireDialog extends withSkin(NpcPanel, NpcDragonEmpireDialogSkin) {
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.kuafu, { zone: this.showZone });
    this.btn_go.on('tap', () => void (toAncientCity(splitNum(this.npcCfg.deliver)[0] ?? 0) && this.closeUI()));
  }
  protected override offer(): void {
    this.showZone();
    askForServers();
  }
  private showZone(): void {
    this.txt_zone.text = serversOfZone().join('　') || '跨服战区尚未开启';
  }
}
