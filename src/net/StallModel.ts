import { defineModel, open } from './defineModel';

export const StallModel = defineModel('StallModel', 332, {
  in: {
    332002: open(),
    332003: open(),
  },
  out: {
    1: ['v'], // kind
    4: open(),
    5: ['L'], // item `lid`
    6: ['v'], // mode
    7: ['L', 'L'], // seller `rid`, item `lid`
  },
});
