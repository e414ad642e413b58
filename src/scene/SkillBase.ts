import { numbers, setting } from '../config/setting';
import { MONSTER, PLAYER } from '../core/entityType';
import { GameDefine } from '../core/GameDefine';
import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { clock } from '../engine/clock';
import type { In } from '../net/records';
import type { AnimalEntity } from './AnimalEntity';
import { Action } from './AnimationType';
import { cellCenter, type Entity } from './Entity';
import { type EffectOptions, SceneEffectManager } from './effects/SceneEffectManager';
import { SceneLayer } from './layers';
import { Player } from './Player';
import type { SkillEffectRow } from './rows';
import { isOn } from './settings';

/** What a row of skill effects shows: on who casts, on the target, or on its way between them. */
const CASTER = 0;
const TARGET = 1;
const FLIES = 2;

/** Settings of the role that leave out what others cast. */
const S = { noEffects: 1155, full: 1171, noInscriptions: 2037, fewSkills: 2510 } as const;
/** Skill effects that the simplified display leaves out. */
const leftOut = setting(390001, numbers());
/** An answer of the zone comes within this time. */
const ANSWER_TIME = 800;
const WOMAN = 2;
/** The cry of a man, and that of a woman. */
const CRIES = [6, 7] as const;

/** Blows that are as quick as who strikes them. */
const QUICK = [11031, 11041];

const layerOf = ({ pos }: SkillEffectRow): number => (pos === 1 ? SceneLayer.effectAbove : SceneLayer.effectBelow);

/** Plays one skill: the caster's action, what shows on it, what flies to the target, and what shows there. */
export class SkillBase {
  /** The skill concerns the own side: its effects show even when memory is short. */
  private _attantion = false;
  private _needSound = false;
  private targetEffect: readonly SkillEffectRow[] = [];
  private readonly aim: { x: number; y: number };

  constructor(
    private readonly skill: Pick<In<69002>, 'skillId' | 'level' | 'x' | 'y' | 'dir'>,
    private readonly from: AnimalEntity | undefined,
    private readonly target: Entity | undefined,
  ) {
    this.aim = target ? { x: target.x, y: target.y } : cellCenter(skill.x, skill.y);
    this._attantion = Boolean(target?.mine || from?.mine);
  }

  private get config() {
    return cm.skill[this.skill.skillId];
  }

  release(): void {
    const { from, config, skill } = this;
    if (from && !from.isDead && config && !this.hasStruck()) {
      const action = config.action === 1 ? Action.CAST : Action.ATTACK;
      from.setAction(action, skill.dir, true, false, action === Action.ATTACK && QUICK.includes(skill.skillId));
    }
    if (this.isSeen()) this.initEffects();
  }

  /** The own character strikes before the zone has answered. */
  private hasStruck(): boolean {
    return this.from instanceof Player && clock.now - this.from.castAt < ANSWER_TIME;
  }

  /** Skills of others can be left out: all of them, or those that inscriptions add. */
  private isSeen(): boolean {
    const { from } = this;
    if (!from || from.mine) return true;
    if (isOn(S.noEffects) || gd.map.isMapSimple) return false;
    const isInscription = gd.mingwen.checkIsMingwenSkill(this.skill.skillId) === true;
    return isInscription ? !isOn(S.noInscriptions) : isOn(S.full);
  }

  private initEffects(): void {
    const { from } = this;
    this._needSound = from?.mine ?? false;
    const rows = this.rows().filter(({ fromcareer }) => !fromcareer || fromcareer === from?.fighterObject.career);
    this.targetEffect = rows.filter(({ type }) => type === TARGET);
    const effects = SceneEffectManager.Instance;
    if (from)
      for (const row of rows)
        if (row.type === CASTER) effects.addEffect(row.effect, from.x, from.y, layerOf(row), { ...this.options(row), facing: from.dir });
    const flying = rows.findLast(({ type }) => type === FLIES);
    if (!flying || !from || !this.fly(flying, from)) this.flyComplete();
  }

  /** The rows of the skill's level; a monster without any has those of its model. */
  private rows(): readonly SkillEffectRow[] {
    const { from, skill } = this;
    const look = cm.skills_condition[skill.skillId]?.[skill.level]?.effLevelID ?? 0;
    const few = isOn(S.fewSkills) || gd.map.isMapSimple;
    if (few && from?.entityType === PLAYER && leftOut().includes(look)) return [];
    const rows = present(cm.skillEffects[look]);
    if (rows.length > 0 || from?.entityType !== MONSTER) return rows;
    return present(cm.monsterSkillEffects?.[from.animal?.modelOf(0) ?? 0]);
  }

  /** False when nothing can fly. */
  private fly(row: SkillEffectRow, from: AnimalEntity): boolean {
    const { target, aim } = this;
    const flight = {
      ...this.options(row),
      target,
      aimX: aim.x,
      aimY: aim.y - GameDefine.SKILL_HitTestY,
      bindex: 1 + Math.floor(Math.random() * 1_000_000),
      arrived: () => this.flyComplete(),
    };
    return (
      SceneEffectManager.Instance.addSkillBullet(row.effect, from.x, from.y - GameDefine.SKILL_HitTestY, layerOf(row), flight) !== undefined
    );
  }

  /** What flew has arrived, or nothing flies. */
  private flyComplete(): void {
    const { target, config } = this;
    const stays = config?.notargeteff === 1 || !target || target.disposed;
    const { x, y } = stays || !target ? this.aim : target;
    for (const row of this.targetEffect) {
      if (row.param === 1) continue;
      const options = { ...this.options(row), rotation: row.rotation, target: stays ? null : target };
      SceneEffectManager.Instance.addEffect(row.effect, x, y, layerOf(row), options);
    }
  }

  private options({ delaytime, sound = 0, scale, x, y }: SkillEffectRow): EffectOptions {
    const { from } = this;
    const cry = sound === CRIES[0] && from?.fighterObject.sex === WOMAN ? CRIES[1] : sound;
    return {
      loop: 1,
      delay: delaytime,
      sound: this._needSound ? cry : 0,
      scale,
      dx: x,
      dy: y,
      force: this._attantion,
    };
  }
}
