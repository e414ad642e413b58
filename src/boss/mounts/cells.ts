import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { skin, withSkin } from '../../engine/skin';
import { nameOf } from '../../ui/figures/BossFigure';
import { met } from '../../ui/words';
import { Logic } from '../../util/Logic';
import { backAt, monsterOf } from '../gardens/rules';
import { attemptsLeft, type XingdouRow } from '../hints/floors';
import '../parts/Revival';
import { stripCell } from '../parts/strip';

export const isWanted = (row: XingdouRow): boolean => Logic.checkCondition(row.condition) && gd.boss.getXDBossReliveTip(monsterOf(row));
const hasDot = (row: XingdouRow): boolean => isWanted(row) && attemptsLeft(row.groupId);
/** What a boss asks for that the player can't fight yet. */
const need = ({ condition, showText = '' }: XingdouRow): string => (Logic.checkCondition(condition) ? '' : met(showText, false));

export const ShengYuRender = stripCell<XingdouRow>('ShengYuRenderSkin', row => ({
  monsterId: monsterOf(row),
  name: nameOf(monsterOf(row)),
  state: need(row),
  backAt: backAt(row),
  hasDot: hasDot(row),
}));

const CELL = { w: 146, h: 212 } as const;
/** One of a pair, with its picture. */
export class ShengYuRender2 extends withSkin(
  ItemRenderer<XingdouRow>,
  skin('ShengYuRender2Skin', {
    frame: 'row',
    ...CELL,
    parts: {
      grp_model: { kind: 'boss', at: [5, 5], w: CELL.w - 10, h: CELL.h - 36 },
      txt_time: { kind: 'revival', size: 14, align: 'center', at: [4, CELL.h - 26], w: CELL.w - 8 },
      img_flag: { source: 'xl_boss_flag', at: [8, CELL.h - 52], w: 44, h: 16 },
      img_hint: { source: 'ui:dot', at: [CELL.w - 14, 2], w: 12, h: 12 },
    },
  }),
) {
  protected override dataChanged(): void {
    const unmet = need(this.data);
    this.grp_model.show(monsterOf(this.data));
    if (unmet) this.txt_time.say(unmet);
    else this.txt_time.until(backAt(this.data));
    this.img_flag.visible = this.itemIndex === 1;
    this.img_hint.visible = hasDot(this.data);
  }
}
