import type { Cell, Table } from '../../config/cm';
import { wheelReward } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { ResultPop, resultButton, resultParts, resultText } from './ResultPop';

declare module '../../config/cm' {
  interface Cm {
    /** Fields of the wheel by activity, round and place: a box, and how often it pays. */
    activityCrtgift: Table<Table<Table<{ box: Cell; multiple: number }>>>;
  }
}

const ZhuanpanRewardSkin = skin('ZhuanpanRewardSkin', {
  w: 1000,
  h: 600,
  parts: {
    ...resultParts,
    txt_desc: resultText(320, 18),
    list_items: { at: [200, 372], cell: BagEquipRender, layout: tile({ columns: 9, gap: 10 }), horizontalCenter: 0 },
    btn_go: resultButton('确定', 'middle'),
  },
});

/** Where the wheel has stopped, and what that pays. */
export class ZhuanpanReward extends withSkin(ResultPop, ZhuanpanRewardSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.showVerdict(true, '中');
    this.addAutoEventListener(() => this.closeUI(), this.btn_go);
  }

  override refr(): void {
    super.refr();
    const { num = 0, index = 0 } = (gd.activity as { baojiZP?: { num: number; index: number } }).baojiZP ?? {};
    const row = cm.activityCrtgift[wheelReward.toldTo(this)[0]?.id ?? 0]?.[num]?.[index];
    if (!row) return;
    const cells = BoxUtil.getBoxList(row.box);
    for (const cell of cells) cell.count = Number(cell.count) * row.multiple;
    this.list_items.data = cells;
    const words: [string, number][] = [
      ['恭喜你抽中了', Html.New105],
      [`${row.multiple}倍`, Html.New101],
      ['奖励！', Html.New105],
    ];
    this.txt_desc.html = words.map(([text, color]) => Html.str(text, color)).join('');
  }
}
