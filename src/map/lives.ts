import { newcomerLevel } from '../config/sharedSettings';
import { notice } from '../core/Answer';
import { FIGHTS } from '../core/autoFight';
import { revival } from '../core/doors';
import { arpgControl, gd, sceneManager } from '../core/live';
import type { In } from '../net/records';
import { EntityDeadFsm } from '../scene/fsm';
import { Player } from '../scene/Player';
import { turns } from '../ui/turns';
import { Logic } from '../util/Logic';
import type { ARPGInstanceBase } from './ARPGInstanceBase';
import { find, findFighter } from './find';

/** Kinds of maps where two camps fight, and where the character goes on by itself after a death. */
const KING_CONTEST = 58;
const FIGHTS_ON = [92, 36];
const INSTANCE = 1;
const COMFORT = 98;
/** A word of comfort for newcomers who live again; setting 20001 says who they are. */
const comfortNewcomer = notice(98);

/** A newcomer reads a word of comfort before the fight goes on, however it is closed. A new death closes it as well: then it comes again. */
function comfort(goOn: () => void): void {
  if (gd.player.level > newcomerLevel()) return goOn();
  turns.offer(COMFORT, () => {
    const word = comfortNewcomer();
    if (word) word.once('removed', () => revival.window || goOn());
    else goOn();
    return word;
  });
}

/** What the zone tells about death and new life. */
export const lives = {
  die(this: ARPGInstanceBase, { lid }: In<69006>): void {
    const entity = find(lid);
    if (!entity) return;
    entity._entityAI?.die(entity);
    entity.changeFSMState(EntityDeadFsm);
  },

  relive(this: ARPGInstanceBase, { lid, hp, mp, inner, x, y }: In<67014>): void {
    const entity = findFighter(lid);
    if (!entity) return;
    const { fighterObject: fighter } = entity;
    fighter.truehp = fighter.delayhp = hp.toNumber();
    fighter.trueMp = fighter.delayMp = mp.toNumber();
    fighter.trueInner = fighter.delayInner = fighter.maxInner = inner.toNumber();
    entity.relive();
    // Only the living hold the cell on which they stand.
    entity.standOn(x, y);
    entity._entityAI?.relive(entity);
    if (entity instanceof Player) this.decorate(entity);
    if (entity.isFirst) this.goOn();
  },

  /** The own character lives again: what its death has stopped begins anew. */
  goOn(this: ARPGInstanceBase): void {
    const { cls, duplicate } = sceneManager.mapConfig ?? {};
    const { arpgInst, player, setting, skill, honourbattle } = gd;
    setting.checkSuperGuajia();
    skill.arpgNextSkill = 0;
    const me = honourbattle.wzzbrolearr[player.uid?.toString() ?? ''] as { reliveCount?: number } | undefined;
    if (cls === KING_CONTEST && me?.reliveCount === 0) honourbattle.noLivesLeft();
    if (FIGHTS_ON.includes(cls ?? 0)) {
      this.autoType = FIGHTS;
      arpgInst.setAutoFight(FIGHTS);
    }
    arpgControl.stopDelayFindPath();
    if (duplicate !== INSTANCE) comfort(() => arpgInst.autoFightType === FIGHTS && gd.task.fightOn());
    arpgInst.isAtkPlayer = arpgInst.shiftKey = false;
    Logic.hideReliveDialog();
    arpgInst.manaChanged();
    arpgInst.lifeChanged();
    arpgInst.viewChanged();
  },
};
