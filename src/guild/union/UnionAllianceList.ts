import { gd } from '../../core/live';
import type { ItemRenderer } from '../../engine/List';
import { UnionModel } from '../../net/modules/UnionModel';
import { type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow, yesOrNo } from '../../ui/people/PersonRow';
import type { Affair } from './UnionData';

class AffairRow extends PersonRow<Affair> {
  protected facts({ unionId, unionName }: Affair): Person {
    return { name: unionName, note: '希望与你的行会结盟', acts: yesOrNo(yes => UnionModel.ins().send132(unionId, yes)) };
  }
}

/** Guilds that ask the own one for an alliance. It closes with the last of them. */
export class UnionAllianceList extends PeopleDialog {
  protected override get people(): People {
    const rows = () => gd.union.unionAffairApply;
    const Row = AffairRow as new () => ItemRenderer<unknown>;
    return { title: '结盟申请', none: '没有新的申请', Row, store: gd.union, rows, ends: true };
  }
}
