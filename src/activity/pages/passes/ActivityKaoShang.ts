import { gd } from '../../../core/live';
import { KaoshangRender, kaoshangParts, type PassItem, PassRow, passRowParts } from '../../../ui/PassRow';
import { ActivityTimeUtil } from '../../ActivityTimeUtil';
import { limitedTime } from '../Countdown';
import { chosenLevels, isUnlocked, tabledLevels } from './goalPass';
import { PassPage } from './PassPage';

/** Passes with rules of their own, and the texts of theirs and of all others. */
const DAILY_PASSES = [901_007, 901_008];
const Rules = { daily: 1374, usual: 1373 } as const;

/** A pass whose levels have goals. */
export class ActivityKaoShang extends PassPage {
  protected override readonly rules = (): number | string | undefined =>
    DAILY_PASSES.includes(this.actMsg.id) ? Rules.daily : Rules.usual;

  protected override myCreated(): void {
    super.myCreated();
    this.useRows(KaoshangRender, kaoshangParts);
  }

  /** The captions stand over the rewards of the rows. */
  protected useRows(Row: new () => PassRow, { scro_item, scro_paid }: typeof kaoshangParts | typeof passRowParts): void {
    this.list.renderer = Row;
    this.txt_free.x = scro_item.at[0];
    this.txt_paid.x = scro_paid.at[0];
  }

  /** The pass was seen: the red dot that called for it goes. */
  protected override ask(): void {
    const { kaoshangFirst } = gd.activity;
    if (!kaoshangFirst) return;
    kaoshangFirst[this.actMsg.id] = false;
    gd.angler.checkKaoshangHint();
  }

  protected override levels(): readonly PassItem[] {
    return tabledLevels(this.pass);
  }
  protected override isUnlocked(): boolean {
    return isUnlocked(this.pass);
  }
}

/** The same with rewards that the server chose, and one button for both sides. */
export class ActivityKaoShang1 extends ActivityKaoShang {
  protected override myCreated(): void {
    super.myCreated();
    this.useRows(PassRow, passRowParts);
  }

  protected override isOnSale(): boolean {
    const isEndless = !limitedTime(this.actMsg);
    return super.isOnSale() || (isEndless && ActivityTimeUtil.checkActivityLastTime(this.actMsg)?.open === true);
  }

  protected override levels(): readonly PassItem[] {
    return chosenLevels(this.pass, { open: () => ({ status: 0, side: '未达成', color: 49 }), unlock: () => this.unlock() });
  }
}
