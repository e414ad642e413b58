import type { Cell, Table } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { splitCosts } from '../../config/split';
import { guildAssists } from '../../core/doors';
import { cm, gd, ncm, uim } from '../../core/live';
import { Long } from '../../net/Long';
import { AssistModel } from '../../net/modules/AssistModel';
import { UnionModel } from '../../net/modules/UnionModel';
import { nameOf } from '../../ui/figures/BossFigure';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { shownName } from '../../util/logic/names';
import { assistCall } from '../doors';
import type { HelpCall } from './UnionData';

/** Words and rewards of a kind of help, on one map or on all. */
export interface XiezhuRow {
  mapId?: number;
  /** What the kind is called. */
  remarks?: string;
  txt?: string;
  reward?: Cell;
  condition?: Cell;
}

declare module '../../config/rows' {
  interface MonsterRow {
    /** Of its name. */
    color?: number;
  }
}

declare module '../../config/cm' {
  interface Cm {
    xiezhu: Table<Table<XiezhuRow>>;
  }
}

export const SUMMONS = 11;
export const assistType = { emjt: 2, wzad: 10 } as const;

export const rowOf = ({ assistType: kind, assistMapId }: HelpCall): XiezhuRow | undefined => {
  const rows = rowsOf(cm.xiezhu[kind]);
  return rows.find(({ mapId }) => mapId === assistMapId) ?? rows[0];
};

const mapName = (mapId: number): string => shownName(cm.map[mapId]);
const boss = ({ assistMonsterId: id }: HelpCall): string => Html.str(nameOf(id), cm.monster[id]?.color || 0xf4ead3);

/** What somebody needs help with, by the kind of his call. */
export function textOf(call: HelpCall): string {
  const { assistType: kind, assistMonsterId, assistMapId, goldWashAssistInfo: robbery } = call;
  const seeker = Html.esc(call.seekerName);
  const row = rowOf(call);
  if (!row) return '';
  const words = row.txt ?? '';
  if (kind === 1 || kind === 10) return `击杀${boss(call)}`;
  if (kind === 2 || kind === 5) return assistMonsterId ? `击杀${boss(call)}` : words;
  if (kind === 3) return Lang.get(words, seeker, Html.esc(robbery?.robberName ?? ''));
  const level = cm.getMonsterConfig(assistMonsterId)?.level ?? 0;
  return Lang.get(words, seeker, mapName(assistMapId), kind === 9 ? `${nameOf(assistMonsterId)}(${level}级)` : '');
}

/** Kinds whose map decides who may help, and those whose own row does. */
const BY_MAP = [1, 2, 5, 10];
const BY_ROW = [3, 9];
const ALWAYS = [6, 7, 8];

/** Whether the player may help, and else why not. Without anything to check nobody can. */
export function availability(call: HelpCall): { open: boolean; why: string } {
  const { assistType: kind } = call;
  if (!rowOf(call)) return { open: false, why: '' };
  if (ALWAYS.includes(kind)) return { open: true, why: '' };
  const map = BY_MAP.includes(kind) ? cm.mapPlay[call.assistMapId] : undefined;
  const condition = map ? map.condition : BY_ROW.includes(kind) ? rowOf(call)?.condition : undefined;
  if (!map && (!condition || !BY_ROW.includes(kind))) return { open: kind === 9 && rowOf(call) !== undefined, why: '' };
  const open = Logic.checkCondition(condition);
  return { open, why: open ? '' : Logic.getConditionListShow(condition) };
}

export const rewardOf = (call: HelpCall): string =>
  splitCosts(rowOf(call)?.reward)
    .map(([itemId, count]) => `${cm.item[itemId]?.[Item.name] ?? ''}*${count}`)
    .join('');

/** The leader calls everybody to a place. */
export interface Summons {
  mapId: number;
  x: number;
  y: number;
  name: string;
}
export const isSummons = (call: HelpCall | Summons): call is Summons => 'mapId' in call;
export const summonsText = ({ name, mapId }: Pick<Summons, 'name' | 'mapId'>): string =>
  Html.safe`${name}召集行会成员前往${mapName(mapId)}`;

export function follow({ mapId, x, y }: Summons): void {
  if (mapId === gd.map.curMapId) gd.map.gotoStagePoint(x, y);
  else AssistModel.ins().send1(Long.Zero, mapId, Long.Zero, SUMMONS);
  assistCall.close();
}

/** Sets out to help: on the same map on foot, to other maps with the zone's help. */
export function answer(call: HelpCall): void {
  const { seekerId, assistMapId, assistType: kind, recordId, uniqueMid, x, y } = call;
  if (gd.player.uid?.equals(seekerId)) return void ncm.err('您无法协助自己');
  if (BY_MAP.includes(kind) && kind !== 2 && kind !== 5 && assistMapId === gd.map.curMapId) {
    UnionModel.ins().send88(recordId);
    gd.map.gotoStagePoint(x, y, assistMapId, { monster: call.assistMonsterId });
  } else AssistModel.ins().send1(seekerId, assistMapId, kind === 8 || kind === 9 ? uniqueMid : Long.Zero, kind);
  for (const door of [guildAssists, assistCall]) door.close();
  uim.showWay();
}
