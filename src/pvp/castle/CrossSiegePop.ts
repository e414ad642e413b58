import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { RankRow, ROW } from '../../ui/ranking/RankRow';
import { met, plain } from '../../ui/words';
import { Html } from '../../util/Html';
import type { KuafuSbkData } from '../cross/KuafuSbkData';

const LORD = { w: 181, h: 62 } as const;
const TITLES = ['城主', '副城主', '副城主'];

/** Who rules the castle; a place may be free. */
class LordCell extends withSkin(
  ItemRenderer<KuafuSbkData['sbkLeaderBean'] | null>,
  skin('CrossSiegeLordSkin', {
    frame: 'row',
    ...LORD,
    parts: {
      img_face: { at: [8, 9], w: 44, h: 44 },
      txt_name: { at: [60, 9], w: 114, size: 16, color: '#F4EAD3' },
      txt_title: { at: [60, 33], w: 114, style: 'small' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { data: lord } = this;
    this.img_face.source = lord ? `ui:face:${lord.career}:${lord.sex}` : 'ui:face:0';
    this.txt_name.text = lord?.name || '暂未任命';
    this.txt_title.text = [TITLES[this.itemIndex], lord?.unionName].filter(Boolean).join('  ');
  }
}

interface Point {
  index: number;
  unionName: string;
}
/** A point of the castle, and whose it is. */
class PointCell extends withSkin(
  ItemRenderer<Point>,
  skin('CrossSiegePointSkin', {
    frame: 'row',
    w: LORD.w,
    h: 40,
    parts: {
      txt_text: { at: [12, 0], w: LORD.w - 24, h: 40, size: 16, valign: 'middle' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { index = 0, unionName = '' } = this.data ?? {};
    const name = cm.sbkjudian[index]?.name ?? `据点${index}`;
    this.txt_text.html = plain(`${Html.esc(name)}：`) + met(Html.esc(unionName) || '无', !!unionName);
  }
}

const H = 560;
/** Where the points of the castle stand; the guilds follow them. */
const POINTS = 166;
const CrossSiegeSkin = skin('CrossSiegeSkin', {
  frame: 'dialog',
  title: '跨服攻城',
  w: ROW.w + 40,
  h: H,
  parts: {
    txt_holder: { at: [20, 62], w: ROW.w, size: 18, font: 'title', align: 'center' },
    list_lords: { at: [20, 94], cell: LordCell, layout: horizontal({ gap: 8 }) },
    list_points: { at: [20, POINTS], w: ROW.w, cell: PointCell, layout: tile({ columns: 3, gap: 8, rowGap: 6 }), empty: '据点还无人占领' },
    scro_ranks: { at: [20, POINTS + 52], w: ROW.w, h: H - POINTS - 70 },
    list_ranks: { in: 'scro_ranks', cell: RankRow, layout: vertical({ gap: 6 }), empty: '还没有行会得分' },
  },
});

/** The siege between servers: who holds the castle and its points, and which guilds have the most points. */
export class CrossSiegePop extends withSkin(PopUpBase, CrossSiegeSkin) {
  protected override myCreated(): void {
    for (const list of [this.list_lords, this.list_points, this.list_ranks]) list.selectable = false;
    this.hear(gd.kuafusbk, { map: this.showPoints, ranks: this.showRanks, page: this.showLords });
  }
  override refr(): void {
    this.showLords();
    this.showPoints();
    this.showRanks();
  }

  private showLords(): void {
    const { skbUnionName, sbkLeaderBean, sbkSecondBean, sbkThirdBean } = gd.kuafusbk;
    this.txt_holder.html = plain('占领战盟方：') + met(Html.esc(skbUnionName) || '无', !!skbUnionName);
    this.list_lords.data = [sbkLeaderBean ?? null, sbkSecondBean ?? null, sbkThirdBean ?? null];
  }
  private showPoints(): void {
    this.list_points.data = present(gd.kuafusbk.mapPanelInfo?.points);
    this.list_points.draw();
    this.scro_ranks.y = POINTS + this.list_points.height + 12;
    this.scro_ranks.height = H - this.scro_ranks.y - 18;
  }
  private showRanks(): void {
    this.list_ranks.data = present(gd.kuafusbk.scoreRankInfo?.list).map(({ rank, unionName, score }) => ({
      place: rank,
      name: unionName,
      value: score,
    }));
  }
}
