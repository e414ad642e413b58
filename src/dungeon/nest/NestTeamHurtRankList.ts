import { emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { Player } from '../../scene/Player';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';

const WIDTH = 212;
const ROW = 26;
/** Above the rows, and below them. */
const HEAD = 30;
const FOOT = 6;
const ARROW = 24;
/** Where the list lies, and where its arrow waits. */
const OPEN = { list: 0, arrow: 252 } as const;
const FOLDED = { list: -280, arrow: 20 } as const;

interface Hurt {
  name: string;
  hurt: number;
}

/** What one member of the team did. */
class NestTeamHurtRankListRender extends withSkin(
  ItemRenderer<Hurt>,
  skin('NestTeamHurtRankListRenderSkin', {
    w: WIDTH,
    h: ROW,
    parts: {
      txt_name: { size: 14, color: '#F4EAD3', at: [12, 4], w: 112 },
      txt_hurt: { size: 14, color: '#F4C566', align: 'right', at: [124, 4], w: 76 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.name;
    this.txt_hurt.text = Html.numToWan(this.data?.hurt ?? 0);
  }
}

const NestTeamHurtRankListSkin = skin('NestTeamHurtRankListSkin', {
  w: 280,
  parts: {
    grp_show: { w: WIDTH },
    img_ground: { in: 'grp_show', source: 'ui:glass', w: WIDTH },
    txt_title: { in: 'grp_show', size: 14, color: '#F4C566', text: '队伍伤害', at: [12, 7] },
    list_hurts: { in: 'grp_show', at: [0, HEAD], cell: NestTeamHurtRankListRender, layout: vertical({ gap: 0 }) },
    btn_jt: { look: 'bare', icon: 'ui:arrow.left', iconSize: ARROW, at: [OPEN.arrow, 52], w: 28, h: 44 },
  },
});

/** How much each member of the team does in a nest. It can be folded away to the left. */
export class NestTeamHurtRankList extends withSkin(UIBase, NestTeamHurtRankListSkin) {
  private isFolded = false;
  /** Names by role: who left the view keeps the name. */
  private readonly names = new Map<string, string>();

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.fold(), this.btn_jt);

    this.hear(gd.nest, { nestTeamHurtData: this.refr });
  }

  override refr(): void {
    this.list_hurts.data = present(gd.nest.nestTeamHurtData).map(({ rid, hurt }) => ({
      name: this.nameOf(rid.toString()),
      hurt: hurt.toNumber(),
    }));
    this.height = this.grp_show.height = this.img_ground.height = HEAD + ROW * this.list_hurts.data.length + FOOT;
  }
  private nameOf(role: string): string {
    const name = this.names.get(role) ?? (emIns.getEntity(role) as Player | undefined)?.playerObject.name ?? '';
    if (name) this.names.set(role, name);
    return name;
  }

  private fold(): void {
    this.isFolded = !this.isFolded;
    const { list, arrow } = this.isFolded ? FOLDED : OPEN;
    this.btn_jt.visible = false;
    this.grp_show.visible = true;
    stopTweens(this.grp_show);
    tween(this.grp_show)
      .to({ x: list }, 300)
      .call(() => {
        this.grp_show.visible = !this.isFolded;
        this.btn_jt.visible = true;
        this.btn_jt.x = arrow;
        this.btn_jt.setIcon(this.isFolded ? 'ui:arrow.right' : 'ui:arrow.left', ARROW);
      });
  }
}
