import { nestResult } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { QunxingModel } from '../../net/modules/QunxingModel';
import { countDown } from '../../ui/dialogs/countDown';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { BUTTON_X, ResultPop, resultButton, resultParts, resultTitle } from './ResultPop';
import { itemsOf, runCells } from './rewards';

const Kind = { nest: 1, trial: 2 } as const;
const FEW = 6;
const MOST = 12;
const WAIT = 5;

export const FightNestResultPopSkin = skin('FightNestResultPopSKin', {
  w: 1000,
  h: 600,
  parts: {
    ...resultParts,
    img_shibai: resultTitle,
    grp: { at: [100, 310], w: 800, h: 180 },
    txt_heading: { in: 'grp', style: 'heading', text: '获得奖励', at: [70, -2], w: 660, align: 'center' },
    itemContainer: {
      kind: 'list',
      in: 'grp',
      at: [70, 34],
      w: 663,
      cell: BagEquipRender,
      layout: tile({ columns: 10, gap: 7, centered: true }),
    },
    txt_left: { style: 'dim', in: 'grp', at: [0, 150], w: 800, align: 'center' },
    btn_back: resultButton('离开', 'left', 'quiet'),
    btn_next: resultButton('下一层', 'right'),
    btn_continue: { ...resultButton('继续', 'right'), visible: false },
  },
});

/** How a run through a nest or a floor of the trial has ended. */
export class FightNestResultPop extends withSkin(ResultPop, FightNestResultPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.goOn(), this.btn_next);
    this.addAutoEventListener(() => this.leave(), this.btn_back);
  }

  private get kind(): number | undefined {
    return nestResult.toldTo(this)[2];
  }

  override refr(): void {
    super.refr();
    const [record = {}] = nestResult.toldTo(this);
    const items = itemsOf(record);
    const won = !!record.success;
    this.showVerdict(won);
    this.grp.visible = won && items.length > 0;
    this.itemContainer.data = runCells(items, items.length > FEW ? MOST : FEW);
    this.itemContainer.horizontalCenter = items.length > FEW ? undefined : 0;
    this.img_shibai.visible = !items.length;
    this.img_shibai.source = won ? 'word_fubentg_1' : 'word_fubentg_2';
    this.btn_next.visible = this.kind === Kind.trial;
    this.btn_back.x = this.btn_next.visible ? BUTTON_X.left : BUTTON_X.middle;
    if (this.btn_next.visible)
      countDown(this, WAIT, left => {
        this.btn_next.label = `下一层${left}s`;
        if (left === 0) this.goOn();
      });
    else if (won && !items.length) countDown(this, WAIT, left => left || this.closeUI());
  }

  private goOn(): void {
    QunxingModel.ins().send3();
    this.closeUI();
  }

  private leave(): void {
    if (cm.duplicate[gd.arpgInst.cfgId ?? 0]) DuplicateModel.ins().send3();
    else PlayModel.ins().send24();
    if (this.kind === Kind.nest) gd.player.openNest = true;
    this.closeUI();
  }
}
