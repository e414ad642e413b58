import { Capability } from '../../core/Capability';
import { personMenu } from '../../core/doors';
import { HERO } from '../../core/entityType';
import { cm, emIns, gd } from '../../core/live';
import { Rect } from '../../engine/Shape';
import { type Part, skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import type { AnimalEntity } from '../../scene/AnimalEntity';
import type { ARpgBuffVO, PlayerObject } from '../../scene/GameObject';
import { dealings } from '../../ui/dealings';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import type { BuffRecord } from './BuffRender';
import { hearBuffs } from './BuffRender';
import './skins';

const INVULNERABLE = 140;
/** Maps on which nobody is known by name: masked, and without buttons. */
const MASKED = 65;
const SECRET = { cls: 93, mapId: 4401 } as const;
/** Where the row of buttons and the buffs begin, without a shield; one moves them down. */
const BELOW = { phone: 41, desktop: 71, shield: 11 } as const;

/** The buttons of the desktop; a phone opens its menu instead. */
const DEALINGS = {
  btn_cha: dealings.look,
  btn_zu: dealings.team,
  btn_liao: dealings.talk,
  btn_you: dealings.befriend,
  btn_yi: dealings.trade,
} as const;

const word = (text: string, at: number) =>
  ({ kind: 'button', text, look: 'quiet', in: 'grp_btns', at: [at, 0], w: 30, h: 26 }) as const satisfies Part;

const PlayerBloodViewSkin = skin('PlayerBloodViewSkin', {
  w: 300,
  h: 56,
  parts: {
    p_group: { kind: 'group', w: 300, h: 54 },
    statics_grp: { kind: 'group', in: 'p_group' },
    img_disc: { in: 'statics_grp', source: 'ui:skill.off', at: [0, 2], w: 52, h: 52 },
    img_head: { in: 'statics_grp', at: [5, 7], w: 42, h: 42 },
    img_back: { in: 'statics_grp', source: 'ui:bar', at: [54, 22], w: 240, h: 14 },
    txt_name: { in: 'p_group', size: 15, font: 'title', color: '#FFF0C4', stroke: 1.4, at: [58, 0], w: 160 },
    txt_level: { in: 'p_group', size: 13, stroke: 1.4, align: 'right', at: [214, 3], w: 78 },
    img_blood0: { in: 'p_group', source: 'ui:bar.fill:CF4330', at: [54, 22], w: 240, h: 14 },
    txt_value0: { in: 'p_group', size: 12, bold: true, color: '#FFFFFF', stroke: 1.4, align: 'center', at: [54, 21], w: 240 },
    img_hud_bg: { in: 'p_group', source: 'ui:bar', at: [54, 38], w: 240, h: 10 },
    img_hudun: { in: 'p_group', source: 'ui:bar.fill:7FDCC0', at: [54, 38], w: 240, h: 10 },
    txt_value1: { in: 'p_group', size: 11, bold: true, color: '#FFFFFF', stroke: 1.4, align: 'center', at: [54, 36], w: 240 },
    wudiGro: { kind: 'group', in: 'p_group', at: [54, 22], visible: false },
    wudiLight: { kind: 'rect', in: 'wudiGro', w: 240, h: 14, color: '0xFFF3B8', opacity: 0.6 },
    grp_btns: { at: [54, BELOW.phone], w: 240, h: 26 },
    btn_cha: word('查', 0),
    btn_zu: word('组', 31),
    btn_liao: word('聊', 62),
    btn_you: word('友', 93),
    btn_yi: word('易', 124),
    btn_close: { kind: 'button', look: 'bare', icon: 'ui:close', iconSize: 20, at: [298, 18], w: 22, h: 22 },
    buffGro: { kind: 'buffs', at: [54, BELOW.phone] },
  },
});

/** A chosen player, or the hero of one. */
type Chosen = AnimalEntity & { readonly gameObject: PlayerObject };

/** The life of a chosen player or hero at the upper edge. */
export class PlayerBloodView extends withSkin(UIBase, PlayerBloodViewSkin) {
  headentity: Chosen | null = null;
  private readonly life = new Rect(0, 14);
  private readonly shield = new Rect(0, 10);
  private readonly light_mask = new Rect(240, 14);

  protected override myCreated(): void {
    hearBuffs(this);
    const { img_blood0, img_hudun, p_group, wudiGro, wudiLight } = this;
    for (const [picture, mask] of [
      [img_blood0, this.life],
      [img_hudun, this.shield],
    ] as const) {
      p_group.addChild(mask).setPosition(picture.x, picture.y);
      picture.mask = mask;
    }
    wudiLight.mask = wudiGro.addChild(this.light_mask);
    p_group.touchArea = true;
    if (Capability.mobileUI) this.addAutoEventListener(() => this.openMenu(), p_group);
    this.addAutoEventListener(() => emIns.selectEntity(), this.btn_close);
    for (const [button, deal] of Object.entries(DEALINGS))
      this.addAutoEventListener(
        () => {
          const { id, name } = this.headentity?.gameObject ?? {};
          if (id) deal(id, name ?? '');
        },
        this[button as keyof typeof DEALINGS],
      );
  }

  private openMenu(): void {
    if (this.headentity && this.headentity.entityType !== HERO) personMenu.open(this.headentity);
  }

  setselect(entity: Chosen): void {
    this.headentity = entity;
    this.endWuDi();
    this.setHeadiInfo();
    this.initBuff();
  }

  setHeadiInfo(): void {
    const object = this.headentity?.gameObject;
    if (!this.isInit() || !object) return;
    const { curMapId, config } = gd.map;
    const isMasked = config?.cls === MASKED;
    const isSecret = !isMasked && (config?.cls === SECRET.cls || curMapId === SECRET.mapId);
    const isCopy = !!object.userId && !!object.id && !object.userId.equals(object.id);
    this.txt_name.text = isMasked ? '蒙面人' : isSecret ? '神秘人' : object.name;
    this.txt_value0.visible = !isMasked;
    this.grp_btns.visible = !Capability.mobileUI && !isSecret && !isCopy && this.headentity!.entityType !== HERO;
    this.txt_level.text = `lv${object.level}`;
    const part = object.truehp / object.maxHp || 0;
    this.txt_value0.text = `${Math.round(100 * part)}%`;
    this.life.width = part * this.img_blood0.width;
    this.img_head.source = `killR_wjtx${object.career}`;
    this.showShield(object);
  }

  private showShield({ hudun, hudunMax }: PlayerObject): void {
    const width = (hudun / hudunMax) * this.img_blood0.width;
    const has = width > 0;
    for (const part of [this.img_hud_bg, this.img_hudun, this.txt_value1]) part.visible = has;
    const lower = has ? BELOW.shield : 0;
    this.grp_btns.y = BELOW.phone + lower;
    this.buffGro.y = (Capability.mobileUI ? BELOW.phone : BELOW.desktop) + lower;
    if (!has) return;
    this.shield.width = width;
    this.txt_value1.text = hudun;
  }

  initBuff(): void {
    this.buffGro.clear();
    for (const [id, buff] of Object.entries(this.headentity?.fighterObject.arpgBuffList ?? {})) this.addCell(id, buff);
  }
  addBuff(id: number): void {
    const buff = this.headentity?.fighterObject.arpgBuffList?.[id];
    if (buff && !this.buffGro.has(id) && cm.buff[buff.buffId]?.isshow === 1) this.addCell(id, buff);
    else this.buffGro.updateBuffInfo();
  }
  private addCell(id: number | string, buff: ARpgBuffVO): void {
    this.buffGro.addCell(id, buff);
    const row = cm.buff[buff.buffId];
    if (row?.buffeffect === INVULNERABLE) this.showWuDi(buff, row.totalTime ?? 0);
  }
  removeBuff(id: number): void {
    const buff = this.buffGro.removeCell(id);
    if (buff && cm.buff[buff.buffId]?.buffeffect === INVULNERABLE) this.endWuDi();
  }

  /** A light over the bar runs down while the target can't be hurt. */
  showWuDi({ endTime = 0 }: BuffRecord, totalTime: number): void {
    if (this.wudiGro.visible) return;
    const left = 1000 * (endTime - Math.floor(DateUtil.serverNow() / 1000));
    if (left <= 0 || !totalTime) return;
    this.wudiGro.visible = true;
    this.light_mask.scaleX = left / totalTime;
    tween(this.light_mask)
      .to({ scaleX: 0 }, left)
      .call(() => this.endWuDi());
  }
  private endWuDi(): void {
    stopTweens(this.light_mask);
    this.wudiGro.visible = false;
  }

  override onResize(): void {}

  override dispose(): void {
    stopTweens(this.light_mask);
    super.dispose();
  }
}
