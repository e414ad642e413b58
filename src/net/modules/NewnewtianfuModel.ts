import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/** One talent. */
const TianfuBean = rec({ mainPanel: 'v', subPanel: 'v', group: 'v', level: 'v' });

/** Talent trees. */
export const NewnewtianfuModel = defineModel('NewnewtianfuModel', 323, {
  in: {
    323002: { remainCount: 'v', mainPanel: 'v', tianfuBean: opt(TianfuBean) },
    323004: { panelBeans: list({ mainPanel: 'v', beanlist: list(TianfuBean), remainCount: 'v' }), effectCls: 'v', activeItemId: 'v' },
    323006: list({ mainPanel: 'v', remainCount: 'v' }),
    323008: 'v',
  },
  out: {
    1: ['v', 'v'], // class, group
    3: ['v'], // class
    5: ['v', arr('v')], // class, main panels
    7: ['v'], // class
  },
});
