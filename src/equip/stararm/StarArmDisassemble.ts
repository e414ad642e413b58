import { Item } from '../../config/item';
import { cm, gd, ncm } from '../../core/live';
import { StarequipsModel } from '../../net/modules/StarequipsModel';
import { cellRecord } from '../../ui/item/CellRecord';
import { bagTargets, Menu, StarArmPage, type Target, wornTargets } from './StarArmPage';

const WORN = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 408, 409, 410, 411, 412, 413, 421, 406];

/** Takes a star-arm out of its piece again. */
export class StarArmDisassemble extends StarArmPage {
  private origin?: Target;

  protected override myCreated(): void {
    super.myCreated();
    this.btn_act.label = '拆 分';
    this.img_arrow.source = 'ui:arrow.down';
    this.txt_step.text = '选择带有星装的装备';
    this.addAutoEventListener(this.split, this.btn_act);

    this.hear(gd.forge, { disassembled: () => this.start(this.menu) });
  }
  override refr(): void {
    this.start(gd.bag.equipList.some(piece => gd.forge.isStarDisassemble(piece)) ? Menu.bag : Menu.worn);
  }
  btnChangeHero(): void {
    this.start(Menu.worn);
  }

  private start(menu: number): void {
    this.tell(undefined);
    this.openMenu(menu);
  }

  protected override targets(): Target[] {
    const test = (piece: Parameters<typeof gd.forge.isStarDisassemble>[0]) => gd.forge.isStarDisassemble(piece);
    return this.menu === Menu.worn ? wornTargets(WORN, test) : bagTargets(test);
  }
  protected override choose(target: Target): void {
    this.tell(target);
  }

  /** Shows a piece, and what it gives back. */
  private tell(origin: Target | undefined): void {
    const star = origin && cm.star[origin.starArm];
    this.origin = origin;
    this.put('whole', origin);
    this.put('base', origin && { ...cellRecord(origin.itemId ?? 0), lid: origin.lid });
    this.put('special', star && cellRecord(star.itemid));
    this.grp_cost.visible = !!star;
    if (star) this.cost.setCost(star.cost);
  }

  private split(): void {
    const { origin } = this;
    if (!origin?.lid) return ncm.err('请放入要拆分的装备');
    if (this.cost.satisfied(true)) StarequipsModel.ins().send3(origin.lid, origin.config?.[Item.slot] ?? 0);
  }
}
