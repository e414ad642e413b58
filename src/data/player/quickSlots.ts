import { Capability } from '../../core/Capability';
import { cm, emIns, gd, mStage, sceneManager } from '../../core/live';
import { present } from '../../core/present';
import { clock } from '../../engine/clock';
import type { In } from '../../net/records';
import type { HandyKey, PlayerData } from './PlayerData';

declare module '../../config/rows' {
  interface SkillRow {
    /** 2 is aimed at a point. */
    releaseType?: number;
  }
}

const SKILL = 1;
const ITEM = 2;
const CELL_WIDTH = 48;
const CELL_HEIGHT = 32;
/** Skills that are used without a target. */
const WITHOUT_TARGET = [11051, 21051];

/** The quick slots: skills and items on the skill bar. */
export const quickSlots = {
  /** All slots, as the server keeps them. Two skills have places of their own on the phone's bar. */
  sethandyKeys(list: In<8033>): void {
    const { hejiskillID, tunShiSkillID } = gd.skill;
    const slots = new Map<number, HandyKey>(
      present(list)
        .filter(key => key.param !== tunShiSkillID)
        .map(key => [key.index, key]),
    );
    const devour = this.mSkillHandKeyStartIndex + this.mSkillTunShiIndex;
    slots.set(this.mSkillHandKeyStartIndex + this.mSkillHandHjIndex, { index: this.mSkillHandHjIndex, type: SKILL, param: hejiskillID });
    slots.set(devour, { index: devour, type: SKILL, param: tunShiSkillID });
    const range = (first: number, count: number): HandyKey[] =>
      Array.from({ length: count }, (_, at) => slots.get(first + at) ?? { index: first + at, type: 0, param: 0 });

    this.itemKeys = {};
    if (Capability.mobileUI) {
      this.mSkillHandKeysArr = [...range(this.mSkillHandKeyStartIndex, 2 * this.mSkillHandCount), slots.get(devour)!];
      this.mSkillHandDic = Object.fromEntries(this.mSkillHandKeysArr.map((key, at) => [this.mSkillHandKeyStartIndex + at, key]));
    } else {
      this.handyKeys = range(0, this.handyCount);
      for (const key of this.handyKeys) if (key.type === ITEM) this.itemKeys[key.param] = key.index;
    }
    this.tell('handyKeys');
    if (this.keysindex.length === 0) this.keysindex = [...this.handItemKeys.slice(5), ...this.handItemKeys.slice(0, 5)];
  },

  /** Presses a quick slot. */
  usehandyKey(index: number): void {
    const key = Capability.mobileUI ? this.mSkillHandDic[index] : this.handyKeys[index];
    if (key?.type === SKILL) this.useSkillKey(key.param);
    if (key?.type === ITEM && !(gd.bag.itemCDs[key.param]! > clock.now)) gd.bag.sendReqUseItem(1, key.param);
  },

  /** On phones a skill finds its own target, or waits for a touch; on the desktop it goes where the mouse is. */
  useSkillKey(skillId: number): void {
    const own = emIns.firstPlayer;
    if (!own) return;
    if (!Capability.mobileUI) {
      if (!gd.skill.isCd(skillId) && emIns.mouseRole && !own._entityTargetId) emIns.selectEntity(emIns.mouseRole.id);
      own.ai.WaiuseSkill(skillId, mouseCell());
      return;
    }
    if (!WITHOUT_TARGET.includes(skillId)) {
      const enemy = own._entityTargetId ? undefined : own.ai.findAttEnemy();
      if (enemy) emIns.selectEntity(enemy.id);
      if (cm.skill[skillId]?.releaseType === 2) {
        gd.skill.usingSkillid = skillId;
        return;
      }
    }
    own.ai.WaiuseSkill(skillId);
  },
} satisfies ThisType<PlayerData>;

function mouseCell(): { x: number; y: number } {
  const { root, scrollX, scrollY } = sceneManager;
  const { x, y } = mStage.touches;
  return { x: Math.floor((x / root.scaleX - scrollX) / CELL_WIDTH), y: Math.floor((y / root.scaleX - scrollY) / CELL_HEIGHT) };
}
