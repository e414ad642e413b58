import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import type { TianguanRow } from '../../util/conditions/events';
import { NameMovieClip, NameMovieClipResManager } from '../../util/NameMovieClip';

const SIZE = 66;
const EFFECT = 'tg_effect';

/** A storey on the map of its group. */
export interface StoreyMark {
  row: TianguanRow;
  isChosen: boolean;
  choose(): void;
}

const TianGuanStarItemSkin = skin('TianGuanStarItemSkin', {
  w: SIZE,
  h: 84,
  parts: {
    img_key: { source: 'ui:skill.off', w: SIZE, h: SIZE },
    txt_storey: { size: 24, font: 'title', align: 'center', stroke: 1.5, at: [0, 17], w: SIZE },
    img_lock: { source: 'ui:icon:padlock:9AA7A3:5D6B70', at: [44, 42], w: 22, h: 22 },
    img_pass: { source: 'ui:seal', at: [3, 60], w: 60, h: 24, text: '已通关' },
    img_hint: { source: 'ui:dot', at: [50, 2], w: 12, h: 12 },
  },
});

/** A storey: locked, the next one, or won. Light runs round the chosen one. */
export class TianGuanStarItem extends withSkin(ItemRenderer<StoreyMark>, TianGuanStarItemSkin) {
  private light: NameMovieClip | null = null;

  protected override createChildren(): void {
    this.on('tap', () => this.data?.choose());
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { group = 0, storey = 0 } = gd.boss.tianGuanData ?? {};
    const { row } = data;
    const isLocked = row.group > group || (row.group === group && row.storey > storey);
    const isNext = row.group === group && row.storey === storey;
    this.txt_storey.text = row.storey;
    this.img_key.source = isNext ? 'ui:skill.on' : 'ui:skill.off';
    this.img_lock.visible = isLocked;
    this.filter = isLocked ? 'grey' : null;
    this.img_pass.visible = !isLocked && !isNext;
    this.img_hint.visible = isNext && gd.angler.tianguanHint;
    this.shine(data.isChosen);
  }

  private shine(on: boolean): void {
    if (on === !!this.light) return;
    this.light?.dispose();
    this.light = null;
    if (!on) return;
    const clips = NameMovieClipResManager.Instance;
    this.light = this.addChildAt(new NameMovieClip(), 0);
    clips.getMcByRes(EFFECT, this.light);
    if (clips.hasFile(EFFECT)) this.light.setPosition(-16, -10);
    else Object.assign(this.light.setPosition(SIZE / 2, SIZE / 2), { scale: 1.4 });
    this.light.play();
  }
}
