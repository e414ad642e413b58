import type { SeenBoss } from '../../boss/BossData';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { MapModel } from '../../net/modules/MapModel';
import { UnionModel } from '../../net/modules/UnionModel';
import { BossFight, choose, fightNow, isMe, ownerOf, showBlood } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, inColor, life, line, lit, page, small, title } from '../../ui/HudPage';
import { Html } from '../../util/Html';
import { countOf } from './trackedBosses';

const HELP_KIND = 5;
const OVERLORD = { type: 49, group: 322002 } as const;
const DROP_TYPES = [41, 49];
const NO_HELP = { types: [41, 49, 76], cls: 195 } as const;
const UNCOUNTED_MAP = 31902;

const parts = {
  img_head: { w: 40, h: 40 },
  txt_name: { ...title, w: 140 },
  bar_hp: life,
  txt_hang: line,
  txt_gs: line,
  txt_count: line,
  btn_call: { ...small, text: '行会求助' },
  btn_go: { ...lit, text: '抢归属' },
} as const;
const rows = `img_head txt_name
              bar_hp
              txt_hang
              txt_gs
              txt_count
              btn_call ~ btn_go`;

/** A boss of the stars: the attempts of the day belong to its group. */
class StarPage extends withSkin(HudPage, skin('StarPageSkin', { ...page, parts, rows })) {
  protected readonly fight = this.keep(new BossFight(() => this.bossId));
  protected bossId?: Long;

  protected get boss(): SeenBoss | undefined {
    return gd.boss.xingdouData;
  }
  /** The boss that is followed where the list between servers doesn't know it. */
  protected get fallback(): Long | undefined {
    return undefined;
  }
  protected get holder() {
    return ownerOf(this.bossId ?? this.boss?.lid);
  }
  protected updateInfo(): void {}
  /** Against another owner, wherever that one is, else against the boss. */
  private goOn(): void {
    fightNow();
    const owner = this.holder;
    if (!owner?.name || isMe(owner)) choose(owner?.bossId);
    else if (!choose(owner.lid)) this.fight.askForOwner();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.boss, { crossBosses: this.XdInit, garden: this.updateInfo, gardenCounts: this.updateInfo });
    this.hear(gd.arpgInst, {
      blood: () => {
        this.showLife();
        this.updateInfo();
      },
      target: this.showLife,
      owner: this.showOwner,
    });
    this.addAutoEventListener(() => this.checkBtnHelpClick(), this.btn_call);
    this.addAutoEventListener(() => this.goOn(), this.btn_go);
    this.eachSecond(() => this.showLife());
  }
  override refr(): void {
    const row = cm.monster[this.boss?.mid ?? 0];
    this.txt_name.text = row?.name;
    this.img_head.source = headOf(row);
    this.XdInit();
    if (!this.bossId) this.follow(this.fallback);
  }

  /** Follows the boss that is known between servers, and asks whose it is. */
  private XdInit(): void {
    const known = gd.boss.kuafuyjDic[this.boss?.mid ?? 0];
    if (known) this.follow(known.uniqueId);
  }
  private follow(bossId: Long | undefined): void {
    this.bossId = bossId;
    this.showLife();
    if (bossId) MapModel.ins().send35(bossId);
  }

  private showOwner(): void {
    this.updateInfo();
    this.fight.goKillOwner();
  }
  protected showLife(): void {
    showBlood(this.bar_hp, this.bossId);
  }

  /** The attempts of the boss's group; 0 without any. */
  protected get starCount(): number {
    const row = gd.boss.getIsXingdslMap(this.boss?.mid ?? 0, gd.map.curMapId);
    return Math.max(0, (row && countOf(row.groupId)?.count) ?? 0);
  }
  protected showCount(count: number): void {
    this.txt_count.html = inColor('今日剩余归属次数：', 46) + inColor(count, count > 0 ? 50 : 49);
  }

  private checkBtnHelpClick(): void {
    if (!gd.union.haveUnion) return ncm.err('您还没有行会');
    if (this.boss && this.bossId) UnionModel.ins().send85(HELP_KIND, gd.map.curMapId, this.boss.mid, this.bossId);
  }
}

/** The overlord of a star map. */
export class H5XingDou extends withSkin(StarPage, skin('H5XingDouSkin', { ...page, parts, rows })) {
  protected override get fallback(): Long | undefined {
    return this.boss?.lid;
  }

  protected override updateInfo(): void {
    const { config, curMapId } = gd.map;
    const type = config?.mapType ?? 0;
    const owner = this.holder;
    this.btn_call.visible = gd.union.haveUnion && !(NO_HELP.types as readonly number[]).includes(type) && config?.cls !== NO_HELP.cls;
    this.showLife();
    const isOverlord = type === OVERLORD.type && cm.mapPlay[curMapId]?.groupId === OVERLORD.group;
    this.txt_hang.html = isOverlord ? `行会：${inColor(Html.esc(owner?.unionName || '无'), 50)}` : '';
    if (isOverlord) this.txt_count.html = inColor('每日只能击杀一只霸主', 50);
    else this.showCount(this.starCount || this.dropCount(type));
    this.txt_count.visible = curMapId !== UNCOUNTED_MAP;
    this.fight.showOwner(this.txt_gs, owner && `(${gd.arpgInst.getPlayerBloodPercent(String(owner.lid))}%)`);
    this.fight.showButton(this.btn_go);
  }
  private dropCount(type: number): number {
    if (!DROP_TYPES.includes(type)) return 0;
    const [first] = gd.boss.getBossListByType1(type, gd.boss.Play_Arpg);
    return Math.max(0, first?.ownerDropCount ?? 0);
  }
}

/** The boss of the spirit battlefield. */
export class H5LingJieZhanChang extends withSkin(StarPage, skin('H5LingJieZhanChangSkin', { ...page, parts, rows })) {
  protected override updateInfo(): void {
    const owner = this.holder;
    const count = this.starCount;
    this.btn_call.visible = gd.union.haveUnion;
    this.txt_hang.visible = false;
    this.txt_gs.text = owner?.name ? `归属：${owner.name}` : '';
    this.showCount(count);
    this.btn_go.label = isMe(owner) ? '我是归属者' : '抢归属';
    this.btn_go.enabled = this.btn_go.touchEnabled = !isMe(owner) && count > 0;
  }
}
