import type { ActivityRow } from '../../config/rows';
import { packs } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { SpiritmonsterModel } from '../../net/modules/SpiritmonsterModel';
import { Logic } from '../../util/Logic';
import { type NestFacts, offerOf } from './nests';

const SWEEP = 1;
/** The words of the grades, best first. */
const GRADES = 'SABCDE';
export const NEST_ROW = { w: 264, h: 76 } as const;

const NestItemRenderSkin = skin('NestItemRenderSkin', {
  frame: 'row',
  ...NEST_ROW,
  parts: {
    img_bg1: { source: 'ui:inset', at: [194, 8], w: 60, h: 60 },
    img_select: { source: 'ui:select', ...NEST_ROW, touch: false },
    txt_name: { style: 'strong', at: [14, 9], w: 138 },
    txt_desc0: { size: 13, color: '#F4C566', at: [14, 33], w: 170 },
    txt_desc: { style: 'small', at: [14, 52], w: 170 },
    img_point: { at: [204, 16], w: 44, h: 44 },
    txt_point: { style: 'small', text: '未评级', align: 'center', at: [184, 10], w: 74 },
    btn_sd: { text: '扫荡', look: 'next', at: [186, 34], w: 70, h: 32 },
    btn_act: { look: 'bare', icon: 'ui:icon:present:F4C566', iconSize: 26, at: [152, 2], w: 34, h: 32 },
    img_hint: { source: 'ui:dot', at: [176, 2], w: 12, h: 12 },
  },
});

/** One nest: how far the player is with it, and what can be done at once. */
export class NestItemRender extends withSkin(ItemRenderer<NestFacts>, NestItemRenderSkin) {
  private offer?: ActivityRow;

  protected override createChildren(): void {
    this.btn_sd.on('tap', touch => {
      touch.stop();
      if (this.data) SpiritmonsterModel.ins().send22(SWEEP, this.data.id);
    });
    this.btn_act.on('tap', touch => {
      touch.stop();
      packs.toggle(this.offer);
    });
    this.selectedChanged();
  }

  protected override dataChanged(): void {
    const { data } = this;
    const { id, mapId, showText = '', sweepCondition, isKilled, isCanFight } = data;
    const grade = gd.nest.nowscore;
    const hasGrade = isKilled || (isCanFight && grade !== 0);
    this.txt_name.html = cm.map[mapId]?.name;
    this.txt_desc0.html = showText;
    this.txt_desc.html = cm.map[mapId]?.showText;
    this.img_bg1.visible = this.img_point.visible = hasGrade;
    const place = isKilled ? 0 : grade - 1;
    this.img_point.source = hasGrade ? `icon_pinji_${place}` : null;
    this.img_point.caption = GRADES[place] ?? '';
    this.filter = isKilled || isCanFight ? null : 'grey';
    this.txt_point.visible = !hasGrade;
    this.btn_sd.visible = !hasGrade && isCanFight && Logic.checkCondition(sweepCondition);
    this.offer = offerOf(id);
    this.btn_act.visible = this.img_hint.visible = !!this.offer;
  }

  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }
}
