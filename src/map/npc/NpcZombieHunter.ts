import { cm, gd } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { Logic } from '../../util/Logic';
import { footButton, NpcPanel, panelSkin, placesOf, WIDTH } from './NpcPanel';

const NpcZombieHunterSkin = panelSkin('NpcZombieHunterSkin', ['txt_hunt', 'btn_go'], {
  txt_hunt: { size: 17, w: WIDTH, wrap: true, align: 'center', color: '#F4C566' },
  btn_go: footButton,
});

/** Leads to the hunt; on its map he tells whom all are after, and shows the way to the next prey. */
export class NpcZombieHunter extends withSkin(NpcPanel, NpcZombieHunterSkin) {
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.arpgInst, { hunt: this.showHunt });
    this.btn_go.on('tap', () => this.go());
  }
  protected override offer(): void {
    this.btn_go.label = this.isThere ? '追踪猎物' : '前往猎场';
    this.showHunt();
  }
  private get ground() {
    return placesOf(this.npcCfg.deliver)[0];
  }
  private get isThere(): boolean {
    return this.ground?.toMapId === gd.map.curMapId;
  }
  private showHunt(): void {
    const { wave, rewardPlayerName } = gd.arpgInst.zombieHunterInfo ?? {};
    const hunted = rewardPlayerName ? `众人正追猎 ${rewardPlayerName}` : '猎物还没有主人';
    const place = cm.map[this.ground?.toMapId ?? 0]?.name ?? '';
    this.txt_hunt.text = this.isThere ? `第${wave ?? 1}波　${hunted}` : `猎场：${place}`;
  }

  private go(): void {
    if (this.isThere) MapModel.ins().send82();
    else if (!this.ground || !Logic.deliverToFindNpc(this.ground.id, true)) return;
    this.closeUI();
  }
}
