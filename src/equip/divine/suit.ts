import { rowsOf } from '../../config/cm';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { gainLines } from '../../util/gains';
import { ink } from '../../util/logic/colours';
import { gainsOf } from './pieces';

/** What a suit skill counts: the pieces of its own weapon, those of all deployed ones, or none. */
export const SuitKind = { weapon: 1, all: 2, plain: 3 } as const;
const WHOLE = 10_000;

/** The weapons that a suit skill of a weapon counts on. */
export function suitWeapons(suit: number, weapon: number): number[] {
  const deployed = gd.shenbing.deployed();
  return cm.sbtaozhang[suit]?.type === SuitKind.all ? deployed : deployed.filter(id => id === weapon);
}

/** What a suit skill adds, as rich texts: bonuses in percent, or shares of what the pieces of some weapons give. */
export function suitGains(suit: number, weapons: readonly number[]): string {
  const { type, attribute } = cm.sbtaozhang[suit] ?? {};
  const [name, value] = [ink.plain, ink.good];
  if (type === SuitKind.plain) return gainLines(null, attribute, name, value);
  const pieces = weapons.flatMap(id => rowsOf(gd.shenbing.allSBInfo[id]?.zbDic).flatMap(piece => piece ?? []));
  const sums = CommonUtils.getAttrMapByStr(CommonUtils.getNewAttr(pieces.flatMap(gainsOf)));
  const shares = splitText(attribute, '|').map(entry => entry.split('#').map(Number) as [number, number]);
  const gains = shares.filter(([id]) => sums[id]).map(([id, share]) => `${id}#${Math.floor((sums[id]! * share) / WHOLE)}`);
  return gainLines(gains.join('|'), null, name, value);
}
