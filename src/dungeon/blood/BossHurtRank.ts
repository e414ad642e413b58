import { Brief } from '../../core/door';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';

type HurtRecord = In<314001>[number] & object;
type HurtRow = NonNullable<HurtRecord['rankInfos'][number]>;

const WIDTH = 212;
const ROW = 32;

const row = {
  w: WIDTH,
  h: ROW,
  parts: {
    img_bg: { w: WIDTH, h: ROW },
    txt_rank: { size: 16, font: 'title', color: '#F4C566', align: 'center', at: [4, 6], w: 26 },
    txt_name: { size: 14, color: '#F4EAD3', at: [34, 7], w: 92 },
    txt_score: { size: 14, color: '#F4EAD3', align: 'right', at: [124, 7], w: 80 },
  },
} as const;

/** One of those who hurt a boss most. */
class BossHurtRender extends withSkin(ItemRenderer<HurtRow>, skin('BossHurtRenderSkin', row)) {
  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    this.txt_rank.text = data.rank;
    this.txt_name.text = data.roleName;
    this.txt_score.text = Html.numToWan7(data.selfHurt.toNumber());
    this.img_bg.source = this.itemIndex % 2 ? 'valdorBoss_0' : null;
  }
}

/** The same row in the panel of the world boss. */
export class BossHurtRender2 extends withSkin(BossHurtRender, skin('BossHurtRender2Skin', row)) {}

const BossHurtRankSkin = skin('BossHurtRankSkin', {
  w: WIDTH,
  h: 216,
  parts: {
    /** It lies over what the left edge shows. */
    img_shade: { kind: 'rect', at: [2, 2], w: WIDTH - 4, h: 212, color: '0x0E171D', opacity: 0.94 },
    img_ground: { source: 'ui:glass', w: WIDTH, h: 216 },
    rankList: { kind: 'list', cell: BossHurtRender, layout: vertical({ gap: 0 }), at: [0, 4], w: WIDTH, h: 5 * ROW },
    img_own: { source: 'ui:plate.lit', at: [2, 168], w: WIDTH - 4, h: 44 },
    txt_rank: { size: 14, color: '#F4C566', at: [8, 181], w: 92 },
    txt_hurt: { size: 14, color: '#F4EAD3', align: 'right', at: [102, 181], w: 102 },
  },
});

export const hurtRanking = new Brief<[boss: Long]>();

/** Who hurt a boss most, and how the player stands among them. */
export class BossHurtRank extends withSkin(UIBase, BossHurtRankSkin) {
  protected override myCreated(): void {
    this.hear(gd.boss, { damageRanks: this.refr });
  }

  override refr(): void {
    const [bossId] = hurtRanking.toldTo(this);
    const record = gd.boss.bossHurtRankInfo[bossId?.toString() ?? ''];
    const rows = (record?.rankInfos ?? []).filter(one => one !== null).sort((a, b) => a.rank - b.rank);
    const own = rows.find(({ rId }) => gd.player.uid?.equals(rId));
    this.txt_rank.text = `我的排名：${own?.rank ?? 0}`;
    this.txt_hurt.text = `伤害：${Html.numToWan(record?.selfHurt.toNumber() ?? 0)}`;
    this.rankList.data = rows;
  }
}
