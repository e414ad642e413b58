import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { askForServers, serversOfZone, toAncientCity } from '../../map/ancientCity';
import { mapPicture } from '../../map/ground/mapPicture';
import { UIBase } from '../../ui/UIBase';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';
import { firstOf } from '../parts/words';

const ROW = 405;
const EFFECT = 'dragonEmpireEff';
/** Where the operator's frames begin, for a few servers and for more than four; drawn ones lie around the middle. */
const Corner = { few: [-60, -20], many: [-60, 30] } as const;
const MANY = 4;
const STAGE = { w: 432, h: 300 } as const;

const DragonEmpireSkin = skin('DragonEmpireSkin', {
  w: 432,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage:pagoda', ...STAGE },
    grp_eff: { kind: 'group', ...STAGE, touch: false },
    img_map: { ...STAGE, visible: false },
    img_side: { source: 'ui:inset', at: [0, 310], w: 432, h: 118 },
    cap_zone: { kind: 'label', style: 'heading', text: '参与区服', at: [16, 320] },
    txt_zone: { size: 14, pitch: 22, at: [16, 350], w: 400, h: 70, wrap: true },
    txt_map: { kind: 'button', text: '查看地图', look: 'quiet', at: [144, 440], w: 120, h: 44 },
    txt_deliver: { kind: 'button', text: '立即前往', look: 'main', at: [276, 440], w: 156, h: 44 },
  },
});

/** The ancient city, which the servers of a zone share: who takes part, a look at its map, and the way there. */
export class DragonEmpire extends withSkin(UIBase, DragonEmpireSkin) {
  private readonly row = cm.bossTiaoZhan[ROW];
  private clip: NameMovieClip | undefined;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.goTo(), this.txt_deliver);
    this.addAutoEventListener(() => (this.img_map.visible = !this.img_map.visible), this.txt_map);

    this.hear(gd.kuafu, { zone: this.showData });
  }
  override refr(): void {
    askForServers();
    const map = cm.map[cm.deliver[firstOf(this.row?.deliver)]?.toMapId ?? 0];
    this.txt_map.visible = !!map;
    this.img_map.source = map ? mapPicture(map, STAGE.w, STAGE.h) : null;
    this.showData();
  }

  private showData(): void {
    const servers = serversOfZone();
    this.txt_zone.text = servers.join('　') || '跨服战区尚未开启';
    this.addSpiralEff(servers.length);
  }
  private addSpiralEff(count: number): void {
    const { Instance } = NameMovieClipResManager;
    this.clip ??= this.grp_eff.addChild(new NameMovieClip());
    Instance.getMcByRes(EFFECT, this.clip);
    const corner = count > MANY ? Corner.many : Corner.few;
    this.clip.setPosition(...(Instance.hasFile(EFFECT) ? corner : ([STAGE.w / 2, STAGE.h * 0.62] as const)));
    this.clip.play(-1);
  }

  private goTo(): void {
    if (this.row) toAncientCity(firstOf(this.row.deliver));
  }
}
