import type { LeishenRow } from '../../config/rows';
import { thunderParts } from '../../config/sharedSettings';
import { gd, tips } from '../../core/live';
import { TabbedPop } from '../../ui/TabbedPop';
import { gainText } from '../../util/gains';
import type { PartRecord } from './steps';
import { ThorEquip } from './ThorEquip';

/** The tooltip of what all parts give together. */
const ATTRIBUTES = 29;

/** The same of another player: to be looked at only. */
export class OtherThorEquip extends ThorEquip {
  protected override wire(): void {
    for (const part of [this.txt_dissolve, this.btn_sj, this.grp_cost]) part.visible = false;
    this.img_attr.visible = true;
    // Nothing stands below the rule: the page ends with its content.
    this.img_rule.visible = false;
    this.img_stage.height = this.img_side.height = this.height;
    this.img_attr.setPosition(159, 424);
    this.addAutoEventListener(({ stageX, stageY }) => tips.showTips(ATTRIBUTES, this.selectRadioValue, 3, stageX, stageY), this.img_attr);
  }
  protected override setInfo(): void {
    super.setInfo();
    this.btn_ls.visible = false;
  }
  protected override showStep(): void {}
  protected override lift(): number {
    return 0;
  }
  protected override nextRank({ info }: PartRecord): number {
    return (info?.level ?? 0) + 1;
  }
  protected override gains(row: LeishenRow, now: boolean): string {
    return gainText(row, now, row.baseaddtext);
  }
  protected override records(): PartRecord[] {
    const { index = [], ll = [] } = gd.player.otherPlayLeiShenData?.[this.selectRadioValue] ?? {};
    return thunderParts().map(part => {
      const level = ll[index.indexOf(part)] ?? 0;
      const info = level > 0 ? { index: part, level } : undefined;
      return { heroType: 1, group: this.selectRadioValue, part, info, bshow: false };
    });
  }
}

const series = (group: number) => ({ page: 'OtherThorEquip', data: group });

/** The series of another player; who opens the window names one. */
export class OtherThorEquipPop extends TabbedPop {
  protected override readonly tabs = {
    0: { name: '光明', ...series(1) },
    2: { name: '雷神2', ...series(2) },
    3: { name: '雷神3', ...series(3) },
    4: { name: '雷神4', ...series(4) },
  };
  protected override showRadio(): void {}
}
