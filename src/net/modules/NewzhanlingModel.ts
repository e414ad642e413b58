import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

/** A form and its stage. */
const Form = rec({ type: 'v', level: 'v' });

/** War spirits: their levels and forms. All messages of the zone are ours. */
export const NewzhanlingModel = defineModel('NewzhanlingModel', 210, {
  in: {
    210002: 'v', // level
    210003: { huanHuanList: list(Form), moduleType: 'v' },
    210005: Form,
    210007: 'v', // form that is worn
    210009: list(Form),
    210010: Form,
    210012: Form,
    210014: list(Form),
    210016: 'v', // level of the second track
    210020: { huanHuanList: list(Form), moduleType: 'v' },
  },
  out: {
    1: [],
    4: ['v'],
    6: ['v'], // kind
    8: ['v'], // kind
    11: ['v'], // mount row id
    15: [],
    21: ['v', 'v'], // kind, action
  },
});
