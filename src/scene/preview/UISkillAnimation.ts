import type { Cell } from '../../config/cm';
import { splitNum } from '../../config/split';
import { cm, gd } from '../../core/live';
import { title_type } from '../../core/title_type';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { stopTweens, tween } from '../../engine/tween';
import { Logic } from '../../util/Logic';
import { Action } from '../AnimationType';
import { effectSize } from '../effects/playEffect';
import { BloodMovie } from '../info/BloodMovie';
import { fly } from '../info/motions';
import { type Blow, readSkillShow, type SkillShow, type SkillsShowRow } from './skillShow';
import { UIMonsterAnimation } from './UIMonsterAnimation';
import { UIPlayerAnimation } from './UIPlayerAnimation';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';

declare module '../../config/rows' {
  interface FashionlevelRow {
    /** The look of a companion at this level. */
    model?: Cell;
  }
}

type Actor = UIPlayerAnimation | UIMonsterAnimation;
type Place = readonly [x: number, y: number];

const { IDLE, RUN, ATTACK, CAST, DIE } = Action;
/** The caster looks to the right, the target to him; what is summoned comes from behind. */
const RIGHT = 2;
const LEFT = 6;
const FROM_BEHIND = 1;
const m_scale = 0.6;
const OWN: Place = [60, 112];
/** From the caster. */
const monsterPos: readonly Place[] = [
  [50, -30],
  [50, 30],
  [100, 0],
  [100, -60],
  [100, 60],
];
/** Where pulled monsters end, from the caster. */
const PULLED: readonly Place[] = [
  [0, -15],
  [0, 15],
  [15, 0],
  [-15, -10],
  [-15, 10],
];
/** Skills with a course of their own, by their show id. */
const SHOW = { charge: 10301, companions: 50007, otherBody: 50008, avatars: 50014, pull: 60001 };
const DASHES = [10701, 10702, 20801, 30801];
/** What belongs to them. */
const AVATAR_LOOK = 120165;
const OTHER_BODY = 120039;
const COMPANIONS = [
  { model: 135000, type: title_type.bingLong },
  { model: 4805, type: title_type.huolongshen },
];
const AVATAR_EFFECTS = [612, 16018, 9002];
/** Effects of those who stand on the caster's side face where their rows say; only plain casts look at the target. */
const OWN_SKILLS = 20_000;

const HIT = 250;
const CLOSE = 15;
const ABOVE = 72;
const BETWEEN_NUMBERS = 500;

/** Shows again and again what a skill does: the own character casts at a target, numbers fly, and the target falls. */
export class UISkillAnimation {
  /** The scene keeps its place in the container. */
  x = 0;
  y = 0;
  private showId = 0;
  private show!: SkillShow;
  private row!: SkillsShowRow;
  private other_xy: Place = [150, 0];
  private ownerPlayer!: UIPlayerAnimation;
  private otherPlayer: UIPlayerAnimation | null = null;
  private followPlayer: UIPlayerAnimation | null = null;
  /** What was summoned, or the companions that fight along. */
  private companions: UIMonsterAnimation[] = [];
  private monsterArr: UIMonsterAnimation[] = [];
  private ownEffect: UISceneEffectAnimation[] = [];
  private ownEffect2: UISceneEffectAnimation[] = [];
  private otherEffect: UISceneEffectAnimation[] = [];
  private followEffect: UISceneEffectAnimation[] = [];
  private oldBody = 0;
  private timeid = 0;
  /** Holds everything that is shown. */
  private readonly scene = new Group();

  constructor(container: Group) {
    this.scene.touchChildren = false;
    this.scene.setSize(0, 0);
    container.addChild(this.scene);
  }

  /** Builds the scene of a row of the `skillsShow` table and starts it. */
  init(showId: number): void {
    const row = cm.skillsShow[showId];
    if (!row) return console.warn(`no skill demonstration ${showId}`);
    this.showId = showId;
    this.row = row;
    this.show = readSkillShow(row);
    this.other_xy = [OWN[0] + row.x, OWN[1] + row.y];
    this.ownerPlayer = this.person(OWN, RIGHT, showId === SHOW.avatars ? AVATAR_LOOK : undefined);
    const { equipInfo, sex, fashionId } = gd.player;
    if (showId === SHOW.otherBody) this.oldBody = Logic.getEquipId(sex, equipInfo[5]?.itemId, 0, fashionId);
    this.castActors();
    const [run, every] = showId === SHOW.charge ? [() => this.onEnterYeMan(), 1000] : [() => this.playAct(), this.isLong ? 3000 : 2000];
    if (showId === SHOW.charge) {
      this.ownerPlayer.setAction(RUN, RIGHT);
      this.otherPlayer?.setAction(RUN, LEFT);
    }
    run();
    this.timeid = clock.every(every, run);
  }

  private get isLong(): boolean {
    return this.showId === SHOW.otherBody || this.showId === SHOW.avatars;
  }
  private get shibuyisha(): boolean {
    return DASHES.includes(this.showId);
  }
  /** Where the caster's side looks when it fights along. */
  private get side(): number {
    return this.showId === SHOW.avatars ? LEFT : RIGHT;
  }

  /** Who stands around the caster. */
  private castActors(): void {
    const { showId, row, show } = this;
    if (show.isFollow && !this.fightsAlong) {
      const summoned = splitNum(row.summon)[1];
      if (summoned) this.companions = [this.monster(this.followPlace(0), RIGHT, summoned)];
      else this.createFollow(RIGHT);
      if (show.other?.kind) this.showOtherPlayer();
    } else if (row.targetid) {
      const count = row.targetnumber || 1;
      this.monsterArr = monsterPos.slice(0, count).map((_, i) => this.monster(this.monsterPlace(i), LEFT, row.targetid!));
    } else this.showOtherPlayer();
    if (!this.fightsAlong) return;
    this.createFollow(this.side);
    this.followPlayer!.showOrHideAnimal(true);
    this.companions = COMPANIONS.map(({ model, type }, i) => {
      const shown = showId === SHOW.companions ? companionModel(model, type) : model;
      return this.monster(this.followPlace(i + 1), this.side, 0, shown);
    });
  }

  private person(place: Place, facing: number, fashion?: number, special = false): UIPlayerAnimation {
    const player = new UIPlayerAnimation(this.scene);
    player.initAction(gd.player, m_scale, IDLE, facing, fashion, special);
    player.removeModelBg();
    return put(player, place);
  }
  private monster(place: Place, facing: number, monsterId: number, model = 0): UIMonsterAnimation {
    const animal = new UIMonsterAnimation();
    if (model) animal.init2(this.scene, model, IDLE, facing, m_scale);
    else animal.init(this.scene, monsterId, IDLE, facing, m_scale);
    return put(animal, place);
  }
  /** A copy of the own character that fights along; one that looks back wears what the target wears. */
  private createFollow(facing: number): void {
    const looksBack = facing === LEFT;
    this.followPlayer?.dispose();
    this.followPlayer = this.person(this.followPlace(0), facing, looksBack ? this.targetLook : undefined, looksBack);
    this.followPlayer.showOrHideAnimal(false);
  }
  private showOtherPlayer(): void {
    this.otherPlayer = this.person(this.other_xy, LEFT, this.targetLook, true);
  }

  private get targetLook(): number | undefined {
    return splitNum(this.row.mod)[0];
  }
  private followPlace(index: number): Place {
    const [x = 0, y = 50] = this.show.followXY[index] ?? [];
    return [OWN[0] + x, OWN[1] + y];
  }
  private monsterPlace(index: number): Place {
    const [x, y] = this.row.targetnumber === 1 || !this.row.targetnumber ? [100, 0] : monsterPos[index]!;
    return [OWN[0] + x, OWN[1] + y];
  }
  /** Right before the target. */
  private get dashPlace(): Place {
    return [this.other_xy[0] - CLOSE, this.other_xy[1]];
  }

  /** The charge: the caster pushes the target before him. */
  private onEnterYeMan(): void {
    const { ownerPlayer, otherPlayer, show } = this;
    const [x, y] = OWN;
    this.showBlow(show.own, OWN);
    for (const [actor, from] of [
      [ownerPlayer, x],
      [otherPlayer, x + CLOSE],
    ] as const) {
      if (!actor) continue;
      put(actor, [from, y]);
      stopTweens(actor);
      tween<Actor>(actor).to({ x: from + 50 }, 750);
    }
  }

  /** Runs a step of the demonstration after some time. */
  private later(ms: number, run: () => void): void {
    tween(this).wait(ms).call(run);
  }

  /** The demonstration, once. */
  private playAct(): void {
    const { show, showId, ownerPlayer, otherPlayer, followPlayer } = this;
    end(this.otherEffect);
    if (showId === SHOW.otherBody) ownerPlayer.changeBody(this.oldBody, m_scale);
    if (show.otherAtt) otherPlayer?.setAction(CAST, LEFT, true, [IDLE, LEFT]);
    else put(ownerPlayer, OWN).setAction(CAST, RIGHT);
    if (this.fightsAlong) this.actAlong(CAST, ATTACK);
    if (show.isFollow) for (const actor of [followPlayer, ...this.companions]) actor?.showOrHideAnimal(false);
    for (const [i, monster] of this.monsterArr.entries()) put(monster, this.monsterPlace(i));
    this.showBlow(show.own, OWN);
    this.showExtras(show.ownExPiaoziType, OWN);
    this.showOwnEffect(show.own, this.ownEffect);
    this.later(HIT, () => this.hit());
    if (showId === SHOW.avatars) return this.avatarsStrike();
    if (otherPlayer && !show.otherAtt) this.later(HIT + show.otherDieTime, () => this.fall());
  }

  /** The blow lands. */
  private hit(): void {
    const { show, showId, ownerPlayer, otherPlayer, other_xy } = this;
    if (show.isFollow) this.followersAppear();
    if (this.shibuyisha) put(ownerPlayer, this.dashPlace);
    if (show.own2?.kind) {
      this.showBlow(show.own2, OWN);
      this.showOwnEffect(show.own2, this.ownEffect2);
    }
    if (showId !== SHOW.avatars) ownerPlayer.setAction(IDLE, RIGHT);
    if (showId === SHOW.otherBody) ownerPlayer.changeBody(OTHER_BODY, m_scale);
    if (this.fightsAlong) {
      this.actAlong(IDLE, IDLE);
      this.effectsAlong(showId === SHOW.avatars ? AVATAR_EFFECTS : Array(3).fill(show.own?.effects[0] ?? 0));
    }
    if (showId === SHOW.pull) this.pullMonsters();
    for (const effect of show.other?.effects ?? []) this.playEffect(this.otherEffect, effect, other_xy, m_scale * 100);
    if (otherPlayer) this.showBlow(show.other, other_xy);
    this.showExtras(show.otherExPiaoziType, other_xy);
  }

  private fall(): void {
    this.otherPlayer?.setAction(DIE, LEFT, true, [IDLE, LEFT]);
  }

  /** Followers come with their effect, and cast. */
  private followersAppear(): void {
    const { show, followPlayer, companions } = this;
    end(this.followEffect);
    for (const [actor, facing] of [[followPlayer, -1] as const, ...companions.map(one => [one, FROM_BEHIND] as const)]) {
      if (!actor) continue;
      actor.showOrHideAnimal(true);
      this.playEffect(this.followEffect, show.followEff, [actor.x, actor.y], m_scale * 100, facing);
    }
    if (show.followAtt) followPlayer?.setAction(CAST, RIGHT, true, [IDLE, RIGHT]);
  }

  /** A copy of the character and two companions fight beside the caster. */
  private get fightsAlong(): boolean {
    return this.showId === SHOW.companions || this.showId === SHOW.avatars;
  }
  private actAlong(person: number, companion: number, facing = this.side): void {
    this.followPlayer?.setAction(person, facing);
    for (const one of this.companions) one.setAction(companion, facing);
  }
  private effectsAlong(effects: readonly number[]): void {
    end(this.followEffect);
    for (const [i, effect] of effects.entries()) this.playEffect(this.followEffect, effect, this.followPlace(i));
  }
  /** The avatars turn round and answer after the caster, and the target falls last. */
  private avatarsStrike(): void {
    this.later(1000, () => {
      this.ownerPlayer.setAction(IDLE, RIGHT);
      this.actAlong(ATTACK, ATTACK, RIGHT);
      this.effectsAlong(AVATAR_EFFECTS);
    });
    this.later(1950, () => this.actAlong(IDLE, IDLE, RIGHT));
    this.later(1950 + this.show.otherDieTime + 500, () => this.fall());
  }

  private pullMonsters(): void {
    for (const [i, monster] of this.monsterArr.entries()) {
      const [x, y] = [OWN[0] + PULLED[i]![0], OWN[1] + PULLED[i]![1]];
      stopTweens(monster);
      tween(monster)
        .to({ x, y }, 750)
        .call(() => this.showBlow(this.show.other, [x, y]));
    }
  }

  /** The effects of a blow around the caster, or before the target when he dashes there. */
  private showOwnEffect(blow: Blow | null, list: UISceneEffectAnimation[]): void {
    end(list);
    const plain = this.showId < OWN_SKILLS && !this.shibuyisha;
    for (const effect of blow?.effects ?? [])
      this.playEffect(list, effect, this.shibuyisha ? this.dashPlace : OWN, undefined, plain ? RIGHT : -1);
  }

  private playEffect(list: UISceneEffectAnimation[], effectId: number, [x, y]: Place, size?: number, facing = -1): void {
    const row = cm.effect[effectId];
    if (!row) return;
    const effect = new UISceneEffectAnimation();
    effect.init(this.scene, effectId, size ?? m_scale * 100 * effectSize({ ...row, action: IDLE }), facing, 1);
    list.push(effect.setPosition(x, y));
  }

  private showBlow(blow: Blow | null, place: Place): void {
    if (blow?.kind) this.showPiaozi(blow.value, 0, blow.kind, place);
  }
  /** Further words, one after the other. */
  private showExtras(kinds: readonly number[], place: Place): void {
    for (const [i, kind] of kinds.entries()) this.showPiaozi(0, 0, kind, place, BETWEEN_NUMBERS * i);
  }

  /** Lets a number fly up from a place. */
  private showPiaozi(value: number, lane: number, kind: number, [x, y]: Place, delay = 0): void {
    const row = cm.damage[kind];
    if (!row) return;
    const start = () => {
      const movie = this.scene.addChild(BloodMovie.create());
      movie.show(kind, value);
      fly(movie, row, x, y - ABOVE, lane, m_scale, row.performance === 0 ? 0 : 1);
    };
    if (delay > 0) this.later(delay, start);
    else start();
  }

  dispose(): void {
    clock.cancel(this.timeid);
    const actors = [this.ownerPlayer, this.otherPlayer, this.followPlayer, ...this.companions, ...this.monsterArr];
    stopTweens(this);
    for (const list of [this.ownEffect, this.ownEffect2, this.otherEffect, this.followEffect]) end(list);
    for (const actor of actors) {
      if (!actor) continue;
      stopTweens(actor);
      actor.dispose();
    }
    // Numbers are lent: those that still fly go back.
    for (const movie of [...this.scene.children]) {
      if (!(movie instanceof BloodMovie)) continue;
      stopTweens(movie);
      movie.recycle();
    }
    this.scene.dispose();
  }
}

function put<A extends Actor>(actor: A, [x, y]: Place): A {
  actor.x = x;
  actor.y = y;
  return actor;
}

function end(effects: UISceneEffectAnimation[]): void {
  for (const effect of effects.splice(0)) effect.die();
}

/** The look of the player's companion: that of its level, of its appearance, or the plain one. */
function companionModel(plain: number, type: number): number {
  const look = gd.player.showFashion[type];
  if (!look) return plain;
  const level = Number(gd.fame.getFashionLevel(look)) || 0;
  return Number(cm.fashionlevel?.[look]?.[level]?.model || cm.title[look]?.model) || plain;
}
