import { defineModel, open } from '../defineModel';

/** Deliveries to the city; nobody reads them yet. */
export const CityDeliveryModel = defineModel('CityDeliveryModel', 72, {
  in: {
    72002: open(),
  },
  out: {},
});
