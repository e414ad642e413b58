import { gd } from '../../core/live';
import type { ItemRenderer } from '../../engine/List';
import { UnionModel } from '../../net/modules/UnionModel';
import { DIALOG_ROW, type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow } from '../../ui/people/PersonRow';
import type { Affair } from './UnionData';

class AffairRow extends PersonRow<Affair> {
  protected override get wide(): number {
    return DIALOG_ROW;
  }
  protected facts({ unionId, unionName }: Affair): Person {
    const answer = (yes: boolean) => () => UnionModel.ins().send132(unionId, yes);
    return {
      name: unionName,
      note: '希望与你的行会结盟',
      acts: [
        { text: '同意', look: 'main', run: answer(true) },
        { text: '拒绝', run: answer(false) },
      ],
    };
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
