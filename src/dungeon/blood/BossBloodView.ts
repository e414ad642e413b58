import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { cm, emIns, gd, mStage, uim } from '../../core/live';
import { clock } from '../../engine/clock';
import { Rect } from '../../engine/Shape';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { Long } from '../../net/Long';
import { CommonbossModel } from '../../net/modules/CommonbossModel';
import type { ARpgBuffVO } from '../../scene/GameObject';
import type { Monster } from '../../scene/Monster';
import { headOf } from '../../ui/figures/BossFigure';
import { Notice12 } from '../../ui/notice/countdown';
import { UIBase } from '../../ui/UIBase';
import { BoxUtil } from '../../util/BoxUtil';
import { DateUtil } from '../../util/DateUtil';
import { BossHurtRank, hurtRanking } from './BossHurtRank';
import { BUFF_TIP, hearBuffs } from './BuffRender';
import { fillOf, layersOf } from './lifeLayers';
import { type OwnerLine, ownerOf, ownerText } from './owner';
import { bossParts } from './skins';
import { TALENT_TIP, TalentRender } from './TalentRender';

declare module '../../config/rows' {
  interface MonsterRow {
    showLevel?: number;
    /** The box with what it may drop. */
    bossDrop?: Cell;
    /** Its attackers are ranked. */
    rank?: number;
    /** "3": it can't be hurt while others live; or "kind#seconds": how long before it recovers the player is warned. */
    fightRec?: Cell;
    talent?: Cell;
  }
}

/** Names itself instead of its row. */
const NAMED_BY_ITSELF = 6;
const GUILD_WAR = 69;
/** The place of the sign that a creature can't be hurt yet, and its buff. */
const SPECIAL = { id: -1, buffId: 218 } as const;
/** Buffs that put a boss into a state for a time. */
const isTimed = ({ buffId }: { buffId: number }): boolean => buffId >= 64101 && buffId <= 64999;
const HIT = 400;
const REMIND_ABOVE = 260;
const PANEL = { x: 1, y: 42 } as const;
/** So many of its drops are shown. */
const DROPS = 6;

const seconds = (): number => Math.floor(DateUtil.serverNow() / 1000);

const BossBloodViewSkin = skin('BossBloodViewSkin', {
  w: 262,
  h: 39,
  parts: bossParts({ head: 36, x: 38, y: 23, w: 194, h: 13, size: 15, below: 41 }),
});

/** The life of a monster at the upper edge: the small layout, for common ones. */
export class BossBloodView extends withSkin(UIBase, BossBloodViewSkin) {
  headentity: Monster | null = null;
  hpCount = 1;
  endTime = 0;
  totalTime = 0;
  timeId = 0;
  /** Also one with a single layer of life tells it. */
  protected readonly tellsLayer: boolean = false;
  unionBossTime = 0;
  timekey1 = 0;
  uid?: string;
  bossHurtRank: BossHurtRank | null = null;
  touchedGrp = false;
  /** Uncovers the front layer as far as it is full. */
  private readonly cover = new Rect(0, 0);

  protected override myCreated(): void {
    hearBuffs(this);
    this.hear(gd.arpgInst, {
      owner: () => this.headentity && this.setowner(),
      recovers: () => this.headentity && this.setHeadiInfo(),
    });
    const { x, y, width, height } = this.img_blood0;
    this.cover.setSize(width, height).setPosition(x, y);
    this.img_blood0.mask = this.grp_life.addChild(this.cover);
    this.addAutoEventListener(() => emIns.selectEntity(), this.btn_close);
    this.addAutoEventListener(() => emIns.selectEntity(this.uid), this.setowner_btn);
    this.addAutoEventListener(() => this.foldHurtRank(), this.btn_hurtArrow);
    this.addAutoEventListener(touch => {
      touch.stop();
      if (this.item_grp.visible) this.hideitem();
      else this.showitem();
    }, this.img_look);
    this.img_look.handCursor = true;
    this.listen(this.item_grp, 'begin', () => {
      this.touchedGrp = true;
    });
    this.listen(mStage, 'tap', () => this.tapStage());
  }

  setselect(entity: Monster): void {
    if (entity !== this.headentity) this.clearBossHurtRank();
    this.headentity = entity;
    this.hideitem();
    stopTweens(this.img_hit);
    this.img_hit.width = 0;
    this.setHeadiInfo();
    this.initBuff();
    this.initTalent();
  }

  setHeadiInfo(): void {
    const object = this.headentity?.monsterObject;
    if (!this.isInit() || !object?.config) return;
    const { config, truehp, maxHp } = object;
    this.hpCount = splitNum(config.hpType)[1] || 1;
    this.txt_name.text = config.type === NAMED_BY_ITSELF ? object.name : config.name;
    this.img_head.source = headOf(config);
    this.txt_level.text = `lv${config.showLevel || config.level || ''}`;
    this.remindOfRecovery();
    const { layer, front, below } = layersOf(truehp, maxHp, this.hpCount);
    this.txt_value1.text = this.hpCount > 1 || this.tellsLayer ? `x${layer}` : '';
    this.img_blood0.source = `monster_hp${front}`;
    this.show_blood.source = below ? `monster_hp${below}` : null;
    const life = this.guildBossLife(truehp, maxHp);
    this.showFill(fillOf(life, maxHp / this.hpCount, layer) * this.img_blood0.width);
    this.txt_value0.text = `${Math.ceil((life / maxHp) * 100)}%`;
    this.img_look.visible = !!config.bossDrop;
    this.grp_hurt.visible = !!config.rank;
    this.setowner();
  }

  /** What a blow took stays pale for a moment. */
  private showFill(width: number): void {
    const lost = this.cover.width;
    this.cover.width = width;
    if (lost <= width) return;
    stopTweens(this.img_hit);
    this.img_hit.width = Math.max(lost, this.img_hit.width);
    tween(this.img_hit).to({ width }, HIT);
  }

  /** The dragon of a guild war keeps its life in the guild's store, which changes without the creature. */
  private guildBossLife(life: number, whole: number): number {
    const isGuildBoss = gd.map.config?.cls === GUILD_WAR && gd.union.checkIsUnionLzBoss(this.headentity!.monsterObject.id);
    if (!isGuildBoss) return life;
    const left = Number(gd.union.getUnionBossTrueHp(whole)) || 0;
    if (left > 0) this.unionBossTime ||= this.every(1000, () => this.setHeadiInfo());
    else {
      clock.cancel(this.unionBossTime);
      this.unionBossTime = 0;
    }
    return left;
  }

  private remindOfRecovery(): void {
    const { config, nextRecoverHpTime } = this.headentity!.monsterObject;
    const warning = Number.parseInt(splitText(config.fightRec)[1] ?? '', 10) || 0;
    const left = nextRecoverHpTime - seconds();
    this.remind_grp.visible = left > 0 && left <= warning;
    if (!this.remind_grp.visible) {
      clock.cancel(this.timekey1);
      this.timekey1 = 0;
      return;
    }
    this.txt_remind.text = `${left}秒后首领将恢复生命`;
    if (!this.timekey1) this.timekey1 = this.every(1000, () => this.remindOfRecovery());
  }

  /** Whose the drops are. */
  setowner(): void {
    if (!this.headentity?.monsterObject) return;
    const line = this.ownerLine(this.headentity);
    this.grp_gs.visible = line !== null;
    this.txt_gs.html = line ? ownerText(line) : '';
    this.uid = line?.key;
    this.setowner_btn.visible = this.uid !== undefined;
  }
  protected ownerLine(entity: Monster): OwnerLine | null {
    return ownerOf(entity, gd.arpgInst.isSKLFMap || gd.arpgInst.isMaptype_35, true);
  }

  initBuff(): void {
    this.buffGro.clear();
    this.endTimed();
    const buffs = this.headentity?.fighterObject.arpgBuffList;
    if (!buffs) this.removeAll();
    this.initTsBuff();
    for (const [id, buff] of Object.entries(buffs ?? {})) this.addCell(id, buff);
  }
  initTsBuff(): void {
    if (String(this.headentity?.config.fightRec) === '3' && !this.buffGro.has(SPECIAL.id)) this.buffGro.addCell(SPECIAL.id, SPECIAL);
  }
  addBuff(id: number): void {
    this.initTsBuff();
    const buff = this.headentity?.fighterObject.arpgBuffList?.[id];
    if (buff && !this.buffGro.has(id)) this.addCell(id, buff);
    else this.buffGro.updateBuffInfo();
  }
  private addCell(id: number | string, buff: ARpgBuffVO): void {
    this.buffGro.addCell(id, buff);
    if (!isTimed(buff)) return;
    this.endTime = buff.endTime;
    this.totalTime = buff.endTime - seconds();
    if (this.totalTime > 0) Notice12.show(this.totalTime);
    this.startTimed(this.totalTime > 0);
  }
  removeBuff(id: number): void {
    const buff = this.buffGro.removeCell(id);
    if (buff && isTimed(buff)) this.endTimed();
  }

  /** The state of a boss begins, or is over already. */
  protected startTimed(runs: boolean): void {
    this.clearTime();
    this.grp_shbuff.visible = runs;
    if (!runs) return;
    this.toUpdateTime();
    this.timeId = clock.every(1000, () => this.toUpdateTime());
  }
  protected endTimed(): void {
    this.clearTime();
    this.grp_shbuff.visible = false;
    Notice12.clear();
  }
  toUpdateTime(): void {
    const left = this.endTime - seconds();
    this.grp_shbuff.visible = left >= 0;
    if (left >= 0) this.showTimeLeft(left);
  }
  protected showTimeLeft(left: number): void {
    this.boss_time.text = Math.floor(left);
  }
  clearTime(): void {
    clock.cancel(this.timeId);
    this.timeId = 0;
  }

  initTalent(): void {
    this.talentGro.disposeChildren();
    for (const id of splitNum(this.headentity?.config.talent)) {
      const row = cm.monstertalent[id];
      if (row) this.talentGro.addChild(new TalentRender(row)).x = 35 * (this.talentGro.numChildren - 1);
    }
  }
  removeAll(): void {
    this.buffGro.clear();
    this.talentGro.disposeChildren();
  }

  private showitem(): void {
    this.list_items.data = BoxUtil.getBoxList(this.headentity?.config.bossDrop ?? '').slice(0, DROPS);
    this.item_grp.visible = true;
  }
  hideitem(): void {
    this.item_grp.visible = this.touchedGrp = false;
  }
  private tapStage(): void {
    if (this.touchedGrp) this.touchedGrp = false;
    else this.hideitem();
  }

  private foldHurtRank(): void {
    if (this.bossHurtRank) this.clearBossHurtRank();
    else if (this.headentity) this.setShowBossHurtRank(this.headentity.monsterObject.id);
  }
  setShowBossHurtRank(bossId: Long): void {
    if (this.bossHurtRank) return;
    this.bossHurtRank = this.grp_hurt.addChild(new BossHurtRank());
    this.bossHurtRank.setPosition(PANEL.x, PANEL.y);
    CommonbossModel.ins().send2(bossId);
    this.bossHurtRank.show(hurtRanking.tell(bossId));
  }
  clearBossHurtRank(): void {
    this.bossHurtRank?.removeSelf();
    this.bossHurtRank?.preDis();
    this.bossHurtRank = null;
  }

  override onResize(_width: number, height: number): void {
    this.remind_grp.y = height - this.remind_grp.height - REMIND_ABOVE;
  }

  /** The ranks stand at the left edge of the screen, wherever the bar is. */
  setLeft(x: number): void {
    this.grp_hurt.x = mStage.safeLeft - x;
    this.takePlace();
  }

  override dispose(): void {
    this.clearBossHurtRank();
    for (const tip of [BUFF_TIP, TALENT_TIP]) if (uim.getUI(tip)) uim.hide(tip);
    stopTweens(this.img_hit);
    this.clearTime();
    Notice12.clear();
    this.headentity = null;
    super.dispose();
  }
}
