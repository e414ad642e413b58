import { distance, facing } from './Body';
import { Buff, give, has } from './buffs';
import { groupMembers } from './groups';
import { CASTLE, sameGuild } from './guild';
import { losePiece } from './insurance';
import { guardLord, isGuarded, spiritOf } from './lords';
import type { Monster } from './Monster';
import { happens } from './moments';
import type { Player } from './Player';
import { refuse } from './refuse';
import { areAllied } from './relations';
import { attackOf, damageOf, skillsOf } from './rules';

/** Kinds of floating numbers, rows of the `damage` table. */
const HIT = 0;
const CRITICAL = 3;
const HEALED = 4;
const RELIVE = 30_000;
/** The plain attack, and the rows that say what it is for each career. */
const PLAIN = 10101;
const PLAIN_OF_CAREER = 10000;
/** The attack mode of matches between two sides. */
const SIDES = 13;
/** The one that spares the own guild and its allies. */
const ALLIES = 7;
/** Whom each attack mode spares; without a row it is nobody. Nobody here has a bad name, whom justice would seek. */
const SPARED: Readonly<Record<number, (player: Player, other: Player) => boolean>> = {
  0: () => true,
  1: (player, other) => groupMembers(player).includes(other),
  2: sameGuild,
  3: () => true,
  [ALLIES]: (player, other) => sameGuild(player, other) || areAllied(player, other),
  [SIDES]: ({ world }) => world.hasSides,
};

/** Whom somebody attacks where he is. The castle lets nobody choose: there guilds fight each other. */
export const modeOf = ({ mode, world }: Player): number => (world.hasSides ? SIDES : world.id === CASTLE ? ALLIES : mode);

type Fighter = Player | Monster;

const defenceOf = (target: Fighter): number =>
  target.kind === 'monster' ? target.facts.defence : Math.round((target.attributes[6] + target.attributes[7]) / 2);

/** Tells everybody who sees it what a fighter's life is now. */
export function showLife(one: Fighter): void {
  one.world.tellAll(one, 69004, { lid: one.lid, hp: one.hp, mp: one.kind === 'player' ? one.character.mp : 0 });
}

/** One blow or skill on a target; `percent` is its share of a plain attack. */
export function strike(attacker: Fighter, target: Fighter, skillId: number, now: number, level = 1, percent = 100): void {
  const critical = Math.random() < 0.12;
  const attack = attacker.kind === 'monster' ? attacker.facts.attack : attackOf(attacker.character.career, attacker.attributes);
  const spirit = attacker.kind === 'player' ? spiritOf(attacker) / 100 : 1;
  const blow = damageOf(attack, defenceOf(target), percent * spirit * (critical ? 2 : 1));
  const before = target.hp;
  const isUnharmed = isGuarded(target, now) || (target.kind === 'monster' && target.retreatsUntil > 0);
  const hurt = isUnharmed ? 0 : Math.min(before, has(target, Buff.guarded, now) ? Math.ceil(blow / 2) : blow);
  showSkill(attacker, skillId, level, target, [{ targetId: target.lid, hurt, effectValue: critical ? CRITICAL : HIT, plus: 0, mp: 0 }]);
  target.hp -= hurt;
  showLife(target);
  const number = {
    casterId: attacker.lid,
    targetId: target.lid,
    hurtType: 1,
    param: hurt,
    piaozi: critical ? CRITICAL : HIT,
  };
  target.world.tellAll(target, 67055, number);
  if (target.kind === 'monster') guardLord(target, before, now);
  if (target.kind === 'monster' && attacker.kind === 'player') target.provoke(attacker, hurt);
  if (target.hp > 0) return;
  target.world.tellAll(target, 69006, { lid: target.lid, killerId: attacker.lid });
  if (target.kind === 'player') return fall(target, attacker, now);
  target.die(now);
  if (attacker.kind === 'player') (target.claimant ?? attacker).rewardFor(target, now);
  else happens('fells', attacker, target);
}

function showSkill(
  attacker: Fighter,
  skillId: number,
  level: number,
  at: { lid?: number; x: number; y: number },
  hurtList: object[],
): void {
  const record = {
    attackerId: attacker.lid,
    targetId: at.lid ?? 0,
    type: attacker.kind === 'player' || attacker.figure ? 1 : 2,
    skillId,
    level,
    x: at.x,
    y: at.y,
    dir: attacker.dir,
    hurtList,
    bufferList: [],
  };
  attacker.world.tellAll(attacker, 69002, record);
}

/**
 * The own role dies: unless that ends what it fought for, it may pay to stand up at once, or is carried home after a while. Only whoever could
 * have struck the other player as well has something to lose.
 */
function fall(player: Player, killer: Fighter, now: number): void {
  happens('loses', player);
  if (player.hp > 0) return;
  if (killer.kind === 'player' && !shield(player, killer)) losePiece(player, killer);
  player.reliveAt = now + RELIVE;
  player.death = {
    dieCount: 1,
    killerConfigId: killer.kind === 'monster' && !killer.figure ? killer.monsterId : 0,
    killerName: killer.kind === 'monster' ? killer.name : killer.character.name,
    autoReliveTime: RELIVE,
    leftFreeReliveCount: 0,
    currentDieCount: 1,
  };
  player.send(67026, player.death);
}

/** Why a player can't hurt another one. */
function shield(player: Player, foe: Player): string | undefined {
  if (foe.safe || player.safe) return '安全区内不能攻击玩家';
  const spares = SPARED[modeOf(player)];
  return spares?.(player, foe) ? '当前攻击模式不能攻击该玩家' : undefined;
}
/** Whom a player may hurt: the living, no plants, and other players as his mode says. */
function mayHit(player: Player, foe: Fighter): boolean {
  if (foe.hp <= 0) return false;
  if (foe.kind === 'monster') return foe.isPreyOf(player);
  const why = shield(player, foe);
  if (why) refuse(player, why);
  return !why;
}

/** A player casts a skill at a target or a cell; what is out of reach, unknown or not ready yet does nothing. */
export function cast(player: Player, wanted: number, targetId: number, x: number, y: number, now: number): void {
  const skillId = wanted === PLAIN ? PLAIN_OF_CAREER + player.character.career : wanted;
  const skill = skillsOf(player.zone.content, player.character).find(one => one.skillId === skillId);
  if (!skill || !player.alive || now < (player.ready.get(skillId) ?? 0)) return;
  const { power, reach, radius, mana, pause } = skill.facts;
  if (player.character.mp < mana) return;

  const target = player.world.bodies.get(targetId);
  const foe = (target?.kind === 'monster' || target?.kind === 'player') && target !== player ? (target as Fighter) : undefined;
  const at = foe ?? { x, y };
  if (power > 0 && (distance(player, at) > reach + 1 || (foe && !mayHit(player, foe)))) return;
  player.character.mp -= mana;
  // A little grace, since the client counts from its own clock.
  player.ready.set(skillId, now + pause - 100);
  player.dir = facing(player, at, player.dir);
  const { buff } = skill.facts;
  if (power < 0) {
    heal(player, skillId, skill.level, -power);
    return buff && give(player, buff, now);
  }

  const crowd = radius ? player.world.monsters.filter(one => one !== foe && mayHit(player, one) && distance(one, at) <= radius) : [];
  const targets = foe ? [foe, ...crowd] : crowd;
  if (!targets.length) showSkill(player, skillId, skill.level, at, []);
  for (const one of targets) {
    strike(player, one, skillId, now, skill.level, power + (skill.level - 1) * 15);
    if (buff && one.hp > 0) give(one, buff, now);
  }
  if (mana) showLife(player);
}

function heal(player: Player, skillId: number, level: number, percent: number): void {
  const gain = Math.round((attackOf(player.character.career, player.attributes)[1] * percent) / 100);
  showSkill(player, skillId, level, player, []);
  player.hp = Math.min(player.attributes[1], player.hp + gain);
  showLife(player);
  player.world.tellAll(player, 67055, { casterId: player.lid, targetId: player.lid, hurtType: 0, param: gain, piaozi: HEALED });
}
