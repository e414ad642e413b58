import { defineModel, open } from '../defineModel';

export const CityDeliveryModel = defineModel('CityDeliveryModel', 72, {
  in: {
    72002: open(),
  },
  out: {},
});
