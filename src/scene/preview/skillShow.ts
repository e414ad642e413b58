import type { Cell, Table } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';

declare module '../../config/cm' {
  interface Cm {
    skillsShow: Table<SkillsShowRow>;
  }
}

/** How a skill is demonstrated. Actors are told apart by the ids that the row gives them. */
export interface SkillsShowRow {
  /** The caster, a follower and the target. */
  selfid: number;
  selfid1?: number;
  targetid1?: number;
  /** "|": steps of "actor#kind#time#number kind#number##effects by &" */
  action: Cell;
  /** The target's place from the caster. */
  x: number;
  y: number;
  /** "|": places of followers, "x#y". */
  start?: Cell;
  /** "actor#number kinds by &" */
  extrapiaozi?: Cell;
  /** "#": the second value is the monster that is summoned. */
  summon?: Cell;
  /** "#": the first value is the appearance of the target. */
  mod?: Cell;
  /** Monsters that are hit, and how many of them. */
  targetid?: number;
  targetnumber?: number;
}

/** A number that flies, and the effects that come with it. */
export interface Blow {
  kind: number;
  value: number;
  effects: number[];
}

/** What happens in a demonstration. */
export interface SkillShow {
  /** The caster's first and second blow, and what the target suffers. */
  own: Blow | null;
  own2: Blow | null;
  other: Blow | null;
  /** The target falls this long after it was hit. */
  otherDieTime: number;
  otherAtt: boolean;
  /** A follower takes part: its effect, and whether it casts. */
  isFollow: boolean;
  followEff: number;
  followAtt: boolean;
  ownExPiaoziType: number[];
  otherExPiaoziType: number[];
  followXY: readonly (readonly [x: number, y: number])[];
}

const FIRST = 1;
const SECOND = 2;
const FALL = 3;

export function readSkillShow(row: SkillsShowRow): SkillShow {
  const steps = splitText(row.action, '|').map(step => {
    const [actor, kind, time, number, value, , effects] = splitText(step);
    const blow: Blow = { kind: Number(number) || 0, value: Number(value) || 0, effects: splitNum(effects, '&') };
    return { actor: Number(actor), kind: Number(kind), time: Number(time) || 0, blow };
  });
  const step = (actor: number | undefined, kind: number) => steps.find(one => one.actor === actor && one.kind === kind);
  const follower = row.selfid1 ? steps.find(one => one.actor === row.selfid1) : undefined;
  const [extraActor, extra] = splitText(row.extrapiaozi);
  const extraOf = (actor: number | undefined): number[] => (actor && Number(extraActor) === actor ? splitNum(extra, '&') : []);
  return {
    own: step(row.selfid, FIRST)?.blow ?? null,
    own2: step(row.selfid, SECOND)?.blow ?? null,
    other: step(row.targetid1, SECOND)?.blow ?? null,
    otherDieTime: step(row.targetid1, FALL)?.time ?? 0,
    otherAtt: step(row.targetid1, FIRST) !== undefined,
    isFollow: follower !== undefined,
    followEff: follower?.blow.effects[0] ?? 0,
    followAtt: follower !== undefined && step(row.selfid1, FIRST) !== undefined,
    ownExPiaoziType: extraOf(row.selfid),
    otherExPiaoziType: extraOf(row.targetid1),
    followXY: splitText(row.start, '|').map(place => splitNum(place) as [number, number]),
  };
}
