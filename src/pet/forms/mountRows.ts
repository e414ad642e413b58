import type { Cell } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import type { TitleRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { title_type } from '../../core/title_type';
import { addresses } from '../../engine/resources';
import type { Gains } from '../../util/gains';

declare module '../../config/rows' {
  interface TitleRow extends Gains {
    /** Number of the picture with its name. */
    nametype?: number;
    /** "buff#…": what it is famous for. */
    buffers?: Cell;
  }
  interface ZhanhunqiheRow extends Gains {
    titleid: number;
    level: number;
    /** On the first row: 1 listed always, 0 once it is owned. */
    isshow?: number;
  }
}

const LOOKS = 54;

export const isOwned = (mount: number): boolean => mount in gd.fame.titleDic;
/** All mounts, in the order of the table. */
export const mounts = (): TitleRow[] => rowsOf(cm.title).filter(({ type }) => type === title_type.zuoqi);
/** The operator's picture of a mount for the own sex, else its head. */
export function mountPicture({ model, name = '' }: TitleRow): string {
  const models = splitText(model, '/');
  const address = ResUrl.url(models[gd.player.sex - 1] ?? models[0] ?? '', LOOKS);
  return addresses.of(address) ? address : `ui:head:${name}`;
}
export const firstBuff = (buffs: Cell): number => splitNum(buffs)[0] ?? 0;
