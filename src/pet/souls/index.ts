import { feature } from '../../core/features';
import { PlainPop } from '../../ui/PlainPop';
import { page } from '../../ui/PopCommon';
import { soulPets } from '../doors';
import * as controls from './controls';
import { SoulPetData } from './SoulPetData';
import { SoulPetPanel } from './SoulPetPanel';

/** The window of the soul pets. */
class SoulPetPop extends PlainPop {
  protected override onRadioSelected(value: number): void {
    this.changePage(page('SoulPetPanel'), '魂宠');
    super.onRadioSelected(value);
  }
}

feature({ controls, stage: 'river', windows: { [soulPets.type]: SoulPetPop }, pages: { SoulPetPanel }, stores: { soulPet: SoulPetData } });
