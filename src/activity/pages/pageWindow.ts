import { pageWindow as windowOf } from '../../ui/pageWindow';
import type { UIBase } from '../../ui/UIBase';
import { PAGE } from './head';

/** A page of the hub as a window of its own. */
export const pageWindow = (name: string, Page: new () => UIBase, look: Parameters<typeof windowOf>[2] = PAGE) => windowOf(name, Page, look);
