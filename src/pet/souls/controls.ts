import { defineControl } from '../../control/defineControl';
import { gd } from '../../core/live';

export const SoulPetControl = defineControl('SoulPetControl', {
  46001: r => gd.soulPet.setInfo(r),
  46002: r => gd.soulPet.changeLevel(r),
});
