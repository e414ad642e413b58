import { defineModel, open } from './defineModel';

export const ServantModel = defineModel('ServantModel', 103, {
  in: {
    103010: open(),
    103012: open(),
    103013: open(),
  },
  out: {
    9: open(),
    11: open(),
  },
});
