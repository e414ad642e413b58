import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { skin, withSkin } from '../../engine/skin';
import { BagModel } from '../../net/modules/BagModel';
import type { In } from '../../net/records';
import { PopUpBase } from '../../ui/PopUpBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { wealthGod } from '../doors';
import { LIMITED, type LimitedRecord } from '../store/use';

const CaiShenDialogSkin = skin('CaiShenDialogSkin', {
  frame: 'dialog',
  title: '小财神',
  w: 440,
  h: 348,
  parts: {
    btn_close: {},
    img_stage: { source: 'ui:stage:receive-money', at: [20, 62], w: 400, h: 140, touch: false },
    txt_count: { horizontalCenter: 0, top: 214, w: 400, size: 17, align: 'center' },
    txt_time: { horizontalCenter: 0, top: 244, w: 400, size: 15, align: 'center' },
    btn_use: { horizontalCenter: 0, bottom: 20, w: 150, h: 44, look: 'main', text: '使 用' },
  },
});

/** The little wealth god: an item that can be used some times a day, until he leaves. */
export class CaiShenDialog extends withSkin(PopUpBase, CaiShenDialogSkin) {
  private visit!: LimitedRecord;
  private used = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => BagModel.ins().send4(1, this.visit.itemid, this.visit.lid, 0), this.btn_use);
    this.eachSecond(() => this.showTime());

    this.hear(gd.bag, {
      uses: (data: In<10070>) => {
        const lid = String(this.visit.lid); // of two gods of one kind each has uses of his own
        const entry = present(data).find(({ itemId, itemLid }) => String(itemLid) === lid && cm.item[itemId]?.[Item.useType] === LIMITED);
        if (entry) this.showUses(entry.surplusCount);
      },
    });
  }
  override refr(): void {
    this.receive(wealthGod.neededBy(this));
  }

  private get most(): number {
    return splitNum(this.visit.useParam)[2] ?? 0;
  }
  private receive(visit: LimitedRecord): void {
    this.visit = visit;
    const { ItemLidData, isOpenData } = gd.bag;
    const lid = String(visit.lid);
    const known = [visit.surplusCount, ItemLidData[lid]?.surplusCount].find(count => (count ?? -1) >= 0);
    if (!isOpenData.includes(lid)) isOpenData.push(lid);
    this.showUses(known ?? 1);
    this.showTime();
  }
  private showUses(left: number): void {
    this.used = this.most - left;
    const isLeft = this.used < this.most;
    this.txt_count.html = plain('今日次数：') + met(`${this.used}/${this.most}`, true);
    this.btn_use.enabled = isLeft;
    this.updateHint(this.btn_use, isLeft, this.btn_use.width - 10);
  }
  private showTime(): void {
    const left = DateUtil.leftServerTime(this.visit.endtime ?? 0);
    this.txt_time.visible = left > 0;
    if (left > 0) this.txt_time.html = `${plain('小财神将在')}${met(DateUtil.getLeftTimeStr3(left), true)}${plain('后离去')}`;
  }

  /** The next one who waits takes his place. */
  override closeUI(): void {
    const next = gd.bag.CheckItemUseNumLid();
    if (next) this.receive(next);
    else super.closeUI();
  }
}
