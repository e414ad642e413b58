import type { StoreRow } from '../../config/rows';
import { Logic } from '../../util/Logic';
import { StoreItemRender } from './StoreItemRender';

/** A row of the guild store: it tells its own note, with a limit only while it can't be bought. */
export class UnionStoreItemRender extends StoreItemRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const row = this.data?.cfg;
    if (row && this.hasNote(row)) this.limit = row.showText!;
  }

  private hasNote({ showText, showCondition, singleLimit, buyCondition }: StoreRow): boolean {
    return Boolean(showText) && Logic.checkCondition(showCondition) && !(singleLimit && Logic.checkCondition(buyCondition));
  }
}
