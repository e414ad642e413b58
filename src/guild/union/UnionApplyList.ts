import { gd } from '../../core/live';
import { UnionModel } from '../../net/modules/UnionModel';
import { type People, PeopleDialog } from '../../ui/people/PeopleDialog';
import { type Person, PersonRow, yesOrNo } from '../../ui/people/PersonRow';
import { Logic } from '../../util/Logic';
import type { Applicant } from './UnionData';

/** Somebody who asks to join the guild. */
class UnionApplyRender extends PersonRow<Applicant> {
  protected facts({ id, name, level, career }: Applicant): Person {
    const note = `${level}级  ${Logic.getCareerName(career)}`;
    return { name, career, note, acts: yesOrNo(yes => UnionModel.ins().send14(id, yes)) };
  }
}

/** Who asks to join the guild. */
export class UnionApplyList extends PeopleDialog {
  protected override get people(): People {
    const rows = () => gd.union.applicants;
    return { title: '入会申请', none: '没有新的申请', Row: UnionApplyRender, store: gd.union, rows, ends: true };
  }
  override refr(): void {
    super.refr();
    UnionModel.ins().send11();
  }
}
