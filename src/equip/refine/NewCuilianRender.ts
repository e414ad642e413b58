import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { Logic } from '../../util/Logic';
import type { ReinForceVo } from '../ForgeData';

const JLForceRenderSkin = skin('JLForceRenderSkin', {
  w: 60,
  h: 60,
  parts: {
    img_cell: { source: 'ui:cell.0', w: 60, h: 60 },
    img_pos: { at: [6, 6], w: 48, h: 48 },
    txt_levelnext: { at: [8, 4], w: 46, align: 'right', size: 13, bold: true, stroke: 1.5, color: '#62E06A' },
    img_sel: { source: 'ui:select', w: 60, h: 60, visible: false, touch: false },
    img_hint: { at: [48, 0], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

const HERO = 2;
const WINGS = 404;
/** The second bracelet and the second ring look like the first ones. */
const TWINS: Record<number, number> = { 5: 4, 7: 6 };

export const slotPictureOf = ({ cindex, roletype }: ReinForceVo): string =>
  `forge_j${TWINS[cindex] ?? cindex}${roletype === HERO && cindex === WINGS ? '_1' : ''}`;

/** A slot with its refine level. */
export class NewCuilianRender extends withSkin(ItemRenderer<ReinForceVo>, JLForceRenderSkin) {
  protected override dataChanged(): void {
    const vo = this.data;
    const next = cm.refines[vo.index]?.[vo.level + 1];
    const condition = vo.roletype === HERO ? next?.condition1 : next?.condition;
    const isClosed = !!condition && !Logic.checkCondition(condition);
    this.img_pos.source = slotPictureOf(vo);
    this.img_pos.filter = isClosed ? 'grey' : null;
    this.txt_levelnext.visible = !isClosed;
    this.changeLv(vo.level);
  }

  changeLv(level: number): void {
    this.txt_levelnext.text = `+${level}`;
  }
  doMeSelect(on: boolean): void {
    this.img_sel.visible = on;
  }
  showHint(on: boolean): void {
    this.img_hint.visible = on;
  }
}
