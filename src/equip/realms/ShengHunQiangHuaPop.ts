import { pageWindow } from '../../ui/pageWindow';
import { ShengHunQiangHuaPanel } from './ShengHunQiangHuaPanel';

/** The window that strengthens realm equipment, of whichever tier. */
export const ShengHunQiangHuaPop = pageWindow('ShengHunQiangHuaPopSkin', ShengHunQiangHuaPanel, { w: 604, h: 484, title: '境界淬炼' });
