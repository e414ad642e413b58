import { js_gameVars } from './settings';

/** Folder and ending of every kind of resource, below the content root. */
const kinds: Record<number, readonly [folder: string, ending: string]> = {
  0: ['action/', ''], // sheets of figures: the caller names the file of the pair
  6: ['map/mini/', '.png'],
  8: ['icon/item/', '.png'],
  9: ['icon/skill/', '.png'],
  10: ['icon/head/', '.png'],
  14: ['data/', '.dat'],
  17: ['data/', '.json'],
  18: ['icon/activityButton/', '.png'],
  21: ['title/', '.png'],
  22: ['icon/task/', '.png'],
  33: ['icon/activity/', '.png'],
  35: ['picture/', '.png'],
  46: ['contact/qr/', '.png'],
  49: ['contact/', '.png'],
  52: ['activity/tab/', '.png'],
  54: ['look/', '.png'],
  55: ['icon/soul/', '.png'],
  56: ['icon/boss/', '.png'],
  58: ['map/grid/', '.map'],
  59: ['map/tile/', ''],
  60: ['contact/code/', '.png'],
  62: ['activity/banner/', '.png'],
  63: ['activity/word/', '.png'],
  66: ['icon/series/', '.png'],
  67: ['icon/badge/', '.png'],
  68: ['icon/type/', '.png'],
  69: ['advance/button/', '.png'],
  70: ['advance/word/', '.png'],
  71: ['launcher/', '.png'],
  72: ['launcher/word/', '.png'],
  73: ['activity/title/', '.png'],
  74: ['activity/page/', '.png'],
  75: ['icon/catalogue/', '.png'],
  78: ['activity/picture/', '.png'],
  80: ['activity/mark/', '.png'],
};

/** Addresses of resources by name and kind. */
export const ResUrl = {
  JPGExt: '.jpg',
  /** Folder of the figures in use, where a build has several. */
  modelName: '',

  get ImageServer(): string {
    return js_gameVars.resUrl || 'assets/resource/';
  },

  /** Where the config packs lie. */
  get Data(): string {
    return `${ResUrl.ImageServer}data/`;
  },

  url(name: string | number, kind: number, model?: string | number | null, ending?: string): string {
    const [folder, usual] = kinds[kind] ?? [`other/${kind}/`, '.png'];
    return ResUrl.ImageServer + folder + (model ? `${model}/` : '') + name + (ending ?? usual);
  },

  /** Names one action sheet everywhere: the loader, the caches and the files. */
  getSourceID: (model: string | number, action: number, facing: number): string => `${model}_${action}_${facing}`,
};
