import type { Cell } from '../../../../config/cm';
import { splitNum } from '../../../../config/split';
import { question } from '../../../../core/Answer';
import { cm, gd, ncm } from '../../../../core/live';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { ActivityModel } from '../../../../net/modules/ActivityModel';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../../util/BoxUtil';
import { hallBox, hallWinner } from '../../../doors';
import { PAGE } from '../../head';
import { askFirst } from '../askFirst';
import type { Hidden } from './HallCell';
import { HallPage, hallParts } from './HallPage';
import { askToGoOn, chosenFor, layerKind, layerOf } from './treasures';

const CHESTS = 24;
/** Before the player leaves a layer of the hall; can be ticked away. */
const askToLeave = question(222);

const ShengdianbaoxiaSkin = skin('ShengdianbaoxiaSkin', {
  ...PAGE,
  parts: {
    ...hallParts,
    lisAward: { kind: 'list', at: [268, 21], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    lab_tip: { at: [268, 32], w: 180, h: 38, wrap: true, text: '还没有选择本层的宝物', valign: 'middle' },
    btn_0: { at: [474, 33], w: 60, h: 36, look: 'next', text: '更换' },
  },
});

/** Layers of chests: the player chooses three treasures, and whichever he finds opens the next layer. */
export class Shengdianbaoxia extends withSkin(HallPage, ShengdianbaoxiaSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => {
      if (this.opened.length > 0) ncm.err('暂时无法变更特殊奖励');
      else this.choose();
    }, this.btn_0);

    this.hear(gd.activity, {
      cardPages: () => {
        this.clearEffects();
        this.updateInfo();
      },
      cardTurned: () => {
        this.playEffects();
        this.updateInfo();
      },
      cardBonus: this.showTreasures,
    });
  }

  private get opened() {
    return gd.activity.cellBeans?.[this.actMsg.id] ?? [];
  }
  private get found(): readonly number[] {
    return gd.activity.specialIndex?.[this.actMsg.id] ?? [];
  }
  private get chosen(): readonly number[] {
    return chosenFor(this.actMsg.id, layerKind(this.actMsg.id));
  }
  /** The item and how many of it open a chest. */
  private get price(): [itemId: number, count: number] {
    const [, itemId = 0, count = 0] = splitNum(this.actMsg.param2);
    return [itemId, count];
  }
  protected override get cost(): Cell {
    return this.price.join('#');
  }

  private choose(): void {
    hallBox.open(null, this.actMsg.id);
  }

  protected override showPage(): void {
    if (this.chosen.length === 0) this.choose();
  }

  protected override updateInfo(): void {
    const door = gd.activity.nextIndex?.[this.actMsg.id];
    this.list.data = Array.from({ length: CHESTS }, (_, at): Hidden => {
      const index = at + 1;
      const chest = this.opened.find(one => one.index === index);
      if (!chest) return { index };
      return { index, prize: { itemId: chest.itemId, count: chest.itemCount }, isDoor: chest.specialIndex > 0 && index === door };
    });
    this.lab_ceng.text = String(layerOf(this.actMsg.id));
    this.updateCost();
    this.showTreasures();
  }

  private showTreasures(): void {
    const { chosen, found } = this;
    this.lab_tip.visible = chosen.length === 0;
    this.lisAward.data = chosen.map((id, at) => ({
      ...BoxUtil.getItemOrBox(cm.activitycard[this.actMsg.id]?.[id]?.item)[0],
      selected: found.includes(at + 1),
    }));
  }

  protected override touched({ index, prize, isDoor }: Hidden): void {
    const { id } = this.actMsg;
    if (isDoor) askFirst('fanpaiTips', askToLeave, () => ActivityModel.ins().send181(id));
    else if (!prize) this.open(() => ActivityModel.ins().send177(id, index));
  }

  protected override openAll(): void {
    const isFull = this.opened.length >= CHESTS;
    this.open(() => ActivityModel.ins().send182(this.actMsg.id), isFull);
  }

  /** Chests are opened for a price, with treasures in them; once one was found the player is asked whether he goes on. */
  private open(send: () => void, isFull = false): void {
    const [itemId, count] = this.price;
    if (gd.bag.getCount(itemId, true) < count) gd.bag.showLack(itemId);
    else if (this.chosen.length === 0) this.choose();
    else if (isFull) ncm.err('当前层已翻完');
    else if (this.found.length > 0) askFirst('fanpaiTips1', askToGoOn, send);
    else send();
  }

  private playEffects(): void {
    const { isplayIndex = [], baojises = [] } = gd.activity;
    for (const cell of this.cellsAt(isplayIndex.splice(0))) cell.flash();
    for (const cell of this.cellsAt(baojises.splice(0))) cell.showCrit();
  }

  protected override closed(): void {
    for (const door of [hallBox, hallWinner]) door.close();
  }
}
