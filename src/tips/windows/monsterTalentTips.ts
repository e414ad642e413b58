import type { TalentRow } from '../rows';
import type { Section } from '../TipPanel';
import { SmallTip, type TipPoint } from './SmallTip';

/** Explains a talent of a monster. */
export class monsterTalentTips extends SmallTip {
  protected override tell(): Section[] {
    const { name, desc } = (this.opd!.data as TipPoint & { info: TalentRow }).info;
    return [{ title: name, text: desc }];
  }
}
