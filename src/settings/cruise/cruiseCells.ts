import type { MapRow } from '../../config/rows';
import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { Logic } from '../../util/Logic';

const XunHangItemSkin = skin('XunHangItemSkin', {
  frame: 'row',
  w: 176,
  h: 40,
  parts: {
    txt_name: { at: [8, 0], w: 130, h: 40, valign: 'middle' },
    btn_remove: { look: 'minus', at: [138, 5], w: 30, h: 30 },
    img_lock: { source: 'ui:icon:padlock:9AA7A3', at: [144, 9], w: 22, h: 22, touch: false },
  },
});

/** One slot of the cruise: the map in it, which can be taken out. It is closed until the cruise is bought. */
export class XunHangItem extends withSkin(ItemRenderer<number>, XunHangItemSkin) {
  protected override createChildren(): void {
    this.btn_remove.on('tap', () => gd.xunhang.setMap(this.data!, 0));
    this.on('tap', () => gd.xunhang.state === 0 && gd.xunhang.activeXunHang());
  }

  protected override dataChanged(): void {
    const map = gd.xunhang.setlist[this.data ?? 0] ?? 0;
    const isClosed = gd.xunhang.state === 0;
    this.txt_name.text = isClosed ? '未激活' : (cm.map[map]?.name ?? '未选择');
    this.txt_name.color = map ? '#F4EAD3' : '#84949A';
    this.btn_remove.visible = map > 0 && !isClosed;
    this.img_lock.visible = isClosed;
  }
}

const XunHangSetRenderSkin = skin('XunHangSetRenderSkin', {
  frame: 'row',
  w: 204,
  h: 44,
  parts: {
    img_check: { at: [12, 10], w: 24, h: 24 },
    txt_name: { at: [42, 0], w: 156, h: 44, valign: 'middle', size: 15 },
    img_tuijian: { source: 'ui:tag', at: [160, 0], w: 42, h: 14, text: '推荐' },
  },
});

/** Maps of this group may be recommended, once a condition holds. */
const RECOMMENDED_GROUP = 3;
const RECOMMENDS = 1200017;

/** A map on which the player may cruise. A tap chooses it, or gives it up. */
export class XunHangSetRenger extends withSkin(ItemRenderer<MapRow>, XunHangSetRenderSkin) {
  protected override createChildren(): void {
    this.on('tap', this.choose, this);
  }

  protected override dataChanged(): void {
    const map = this.data;
    if (!map) return;
    this.txt_name.text = map.name;
    this.img_check.source = this.isChosen(map) ? 'ui:check.on' : 'ui:check.off';
    this.img_tuijian.visible = this.isRecommended(map);
  }

  protected isChosen({ id }: MapRow): boolean {
    return Object.values(gd.xunhang.setlist).includes(id);
  }
  protected isRecommended({ id, group }: MapRow): boolean {
    const isBest = group === RECOMMENDED_GROUP && gd.map.getTuijianMap()[0]?.id === id;
    return isBest && Logic.checkCondition(RECOMMENDS);
  }

  protected choose(): void {
    const { xunhang } = gd;
    const map = this.data!;
    if (xunhang.state === 0) return xunhang.activeXunHang();
    if (!Logic.checkCondition(map.condition)) return ncm.err('未满足进入条件');
    const slot = xunhang.isSelMap(map.id);
    const next = xunhang.getNextMapIndex();
    if (slot >= 0) xunhang.setMap(slot, 0);
    else if (next < 0) ncm.err('已选地图已达上限');
    else xunhang.setMap(next, map.id);
  }
}

const XunHangTitleSkin = skin('XunHangTitleSkin', {
  w: 110,
  h: 38,
  parts: {
    img_ground: { w: 110, h: 38 },
    txt_name: { at: [8, 0], w: 94, h: 38, align: 'center', valign: 'middle', font: 'title', size: 16 },
  },
});

export interface MapGroup {
  group: number;
  name: string;
  maps: MapRow[];
}

/** The allowed maps by group, each where its first map stands. */
export function mapGroups(): MapGroup[] {
  const groups = new Map<number, MapGroup>();
  for (const id of gd.xunhang.mapList) {
    const map = cm.map[id];
    if (!map) continue;
    const group = map.group ?? 0;
    if (!groups.has(group)) groups.set(group, { group, name: map.groupName ?? '', maps: [] });
    groups.get(group)!.maps.push(map);
  }
  return [...groups.values()];
}

/** The tab of a group of maps. */
export class XunHangTitle extends withSkin(ItemRenderer<MapGroup>, XunHangTitleSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.name;
    this.selectedChanged();
  }
  protected override selectedChanged(): void {
    this.img_ground.source = this.selected ? 'xh_sel_pagebg' : 'xh_sel_pagebg1';
    this.txt_name.color = rowInk(this.selected);
  }
}
