import { cm, emIns } from '../core/live';
import { js_gameVars } from '../core/settings';
import { ActionLoader } from './ActionLoader';
import type { Entity } from './Entity';
import type { ModelRow } from './rows';

/** Developers try out here how models stand and move. Nothing happens unless the page's `debug` flag is set. */

/** Changes how an action of a model is shown; what isn't given stays as it was. */
function retouch(model: number, action: number, values: Partial<ModelRow>): void {
  const row = cm.modelInfo[model]?.[action];
  if (!row) return;
  for (const [key, value] of Object.entries(values)) if (value !== undefined) Object.assign(row, { [key]: value });
  ActionLoader.Instance.forget(model, action);
  for (const { animal } of emIns.getAllEntity()) animal?.setAction(animal.action, animal.facing, true);
}

/** A stand point counts only when both of its numbers are there. */
const standAt = (standx?: number, standy?: number): Partial<ModelRow> =>
  standx === undefined || standy === undefined ? {} : { standx, standy };

export function setModelInfo(
  model: number,
  value: number | undefined,
  x: number | undefined,
  y: number | undefined,
  action: number,
  intval?: number,
  key = 'modelSize',
): void {
  if (js_gameVars.debug) retouch(model, action, { [key]: value, intval, ...standAt(x, y) });
}

/** Takes hold of the NPC, or of the creature with that model, that was found last. */
export function setNpcId(id: number, scale?: number, x?: number, y?: number, action?: number): void {
  if (!js_gameVars.debug) return;
  const isWanted = ({ gameObject }: Entity) => {
    const { npcid, config } = gameObject as { npcid?: number; config?: { model?: unknown } };
    return npcid === undefined ? Number(config?.model) === id : npcid === id;
  };
  const animal = [...emIns.getAllEntity()].findLast(isWanted)?.animal;
  if (!animal) return;
  if (scale !== undefined) animal.scale = scale;
  retouch(animal.models[0]!, action ?? animal.action, standAt(x, y));
}

/** The same for a model that the own character wears. */
export function setPlayerInfo(model: number, value?: number, x?: number, y?: number, key = 'modelSize', action?: number): void {
  if (!js_gameVars.debug) return;
  const animal = emIns.firstPlayer?.animal;
  if (!animal) console.log('没有角色');
  else if (!animal.models.includes(model)) console.log('没有找到玩家这个模型', model);
  else retouch(model, action ?? animal.action, { [key]: value, ...standAt(x, y) });
}
