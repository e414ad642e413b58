import { gd } from '../../core/live';
import type { BuffEntry } from '../honour/HonourBattleData';
import { BoonChoice } from '../parts/BoonChoice';

/** The boon for the fight for a nest. */
export class MoChaoChooseSkillPop extends BoonChoice {
  protected override get offer(): BuffEntry | undefined {
    return gd.honourbattle.mochaoBuffPanelInfo;
  }
  protected override begin(): void {
    gd.arpgInst.fightBegins();
    super.begin();
  }
}
