import { partKinds } from '../engine/skin';
import { BagEquipRender } from './item/BagEquipRender';
import { UseConsumption } from './item/UseConsumption';

declare module '../engine/skin' {
  interface Kinds {
    /** An item cell of 60. */
    item: BagEquipRender;
    /** A cost line. */
    cost: UseConsumption;
  }
}

Object.assign(partKinds, {
  item: () => new BagEquipRender(),
  cost: () => new UseConsumption(),
});
