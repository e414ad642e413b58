import { monsterTalentTip } from '../../core/doors';
import type { Section } from '../TipPanel';
import { SmallTip } from './SmallTip';

/** Explains a talent of a monster. */
export class monsterTalentTips extends SmallTip {
  protected override tell(): Section[] {
    const { name, desc } = monsterTalentTip.neededBy(this).info;
    return [{ title: name, text: desc }];
  }
}
