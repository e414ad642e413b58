import { emIns, gd } from '../../core/live';
import type { Monster } from '../../scene/Monster';
import { Html } from '../../util/Html';

declare module '../../config/rows' {
  interface MonsterRow {
    /** 1: everybody who fought shares what it drops; whoever stands near. */
    share?: number;
    isAllDrop?: number;
    /** The owner can be chosen from the bar. */
    belongers?: number;
  }
}

const GUILD_BOSS = 9;

/** Whose the drops of a boss are. */
export interface OwnerLine {
  readonly label: string;
  readonly name: string;
  /** The entity of the owner, when the bar may choose it. */
  readonly key?: string;
}

const belongs = (name: string): OwnerLine => ({ label: '归属：', name });

/** The line of a monster; `isWhole` says that everybody on the map owns it, `tellsNear` that sharing nearby is told. */
export function ownerOf({ uid, config }: Monster, isWhole: boolean, tellsNear: boolean): OwnerLine | null {
  if (isWhole) return belongs('全图归属');
  if (config.share === 1) return belongs('归属共享');
  if (tellsNear && config.isAllDrop === 1) return belongs('附近玩家共享');
  const owner = gd.arpgInst.ownerDic[uid];
  if (!owner?.name) return null;
  if (owner.unionName && config.type === GUILD_BOSS) return { label: '归属帮会：', name: owner.unionName };
  const key = owner.lid?.toString() ?? '';
  const player = emIns.getAllPlayer()[key] as { isDead?: boolean } | undefined;
  const mayChoose = player && !player.isDead && player !== emIns.firstPlayer && config.belongers;
  return { ...belongs(owner.name), ...(mayChoose && { key }) };
}

export const ownerText = ({ label, name }: OwnerLine): string => label + Html.str(Html.esc(name), Html.New101);
