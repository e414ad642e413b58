import { cm } from '../../core/live';
import { stopTweens, tween } from '../../engine/tween';
import type { Entity } from '../Entity';
import { layer, SceneLayer } from '../layers';
import { BloodMovie } from './BloodMovie';
import { fly } from './motions';
import { asideOf } from './restingPlace';

/** A word that stays over its figure. */
const FIXED = 1;
/** A number that stops on the way that its row describes. */
const RESTS = 0;

/** Lets a number or word fly up from an entity, as the row of its kind wants it. A kind without a row shows nothing. */
export function showBloodEffect(entity: Entity, value: number, lane: number, kind: number): void {
  const row = cm.damage[kind];
  const info = entity._entityInfo;
  if (!row || !info) return;
  const performance = (globalThis as { damage_type?: number }).damage_type ?? row.performance;
  if (performance === FIXED) {
    const word = info.fixedWord;
    word.show(kind, 0);
    word.setPosition(row.offsetX ?? 0, row.offsetY ?? 0);
    return showSkillWord(word);
  }
  const movie = BloodMovie.create();
  movie.show(kind, value);
  const numbers = layer(SceneLayer.hurtEffect);
  numbers.addChildAt(movie, placeFor(movie, numbers.children));
  const [x, y] = [Math.round(entity.x), Math.round(entity.y - info._nameY)];
  const [dx, dy] = performance === RESTS ? asideOf(movie, row, x, y, numbers.children) : [0, 0];
  fly(movie, row, x + dx, y + dy, lane, 1, performance);
}

/** Important numbers lie above all others. */
function placeFor({ hierarchy }: BloodMovie, others: readonly object[]): number {
  const isImportant = (one: object | undefined) => one instanceof BloodMovie && one.hierarchy === 1;
  let at = others.length;
  if (hierarchy !== 1) while (isImportant(others[at - 1])) at--;
  return at;
}

/** Pops up, stays a moment and fades. */
function showSkillWord(word: BloodMovie): void {
  stopTweens(word);
  Object.assign(word, { scale: 3, alpha: 1, visible: true });
  tween<BloodMovie>(word).to({ scale: 1 }, 200).wait(600).to({ alpha: 0 }, 350).set({ visible: false });
}
