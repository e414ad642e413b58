import { defineModel, open } from './defineModel';

export const NiepanModel = defineModel('NiepanModel', 95, {
  in: {
    95002: open(),
    95003: open(),
  },
  out: {
    1: open(),
  },
});
