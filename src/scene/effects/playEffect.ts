import { cm } from '../../core/live';
import { ActionLoader } from '../ActionLoader';
import { AnimationPlayer } from '../AnimationPlayer';
import { Action, AnimationType } from '../AnimationType';
import type { EffectRow } from '../rows';

/** Plays a row of the effect table for ever, or a number of times; `end` runs when it has played often enough. */
export function playEffect(
  row: EffectRow,
  facing = row.dir ?? 0,
  times = -1,
  end: (() => void) | null = null,
  inUI = false,
  action = row.action ?? Action.SHOW,
): AnimationPlayer {
  const player = new AnimationPlayer({ name: row.name }, inUI);
  player.playMaxCount = times;
  player.endHandler = end;
  // A blow is over soon: its light can't wait.
  player.urgent = times > 0;
  player.setAction(action, facing, true);
  player.setModel(AnimationType.Effect, row.model);
  player.additive = row.blendmode === 'add';
  return player;
}

/** How large an effect's files are meant to be shown, as a part of their own size. */
export const effectSize = ({ model, action = Action.SHOW }: EffectRow): number => (cm.modelInfo[model]?.[action]?.modelSize || 100) / 100;

/** Whether the operator has drawn an effect; what it lacks is painted. */
export const hasFiles = ({ model, action = Action.SHOW, dir = 0 }: EffectRow): boolean =>
  ActionLoader.Instance.skinOf({ layer: 'effect', model, action, facing: dir }).files !== null;

/**
 * The operator's files have room around them, which their rows and those who show them take back. A drawing stands right
 * on its place.
 */
export const fileOffset = (row: EffectRow | undefined, x = row?.x ?? 0, y = row?.y ?? 0): { x: number; y: number } =>
  row && hasFiles(row) ? { x, y } : { x: 0, y: 0 };
