import { type Cell, rowsOf } from '../../config/cm';
import { number, setting } from '../../config/setting';
import { crossServerHub, rules } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { MapModel } from '../../net/modules/MapModel';
import type { In } from '../../net/records';
import { BossFight, choose, fightForGuild, fightNow, isMe, isOwnGuild, latestOwner, ownerOf, showBlood } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, inColor, life, line, lit, page, title } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { Html } from '../../util/Html';
import { invasionResult } from '../doors';
import { H5CtrlInTaskBase } from './H5CtrlInTaskBase';
import type { GroupCount } from './trackedBosses';

const H5GSBossSkin = skin('H5GSBossSkin', {
  ...page,
  parts: {
    txt_name: title,
    bar_hp: life,
    img_gu: { w: 24, h: 18, source: 'h_yellow' },
    txt_gs: { ...line, w: 150 },
    txt_hang: line,
    btn_go: { ...lit, w: 120, text: '攻击怪物' },
  },
  rows: `txt_name
         bar_hp
         img_gu txt_gs
         txt_hang
         ~ btn_go`,
});

/** A listed boss in view: guilds fight for it. */
export class H5GSBoss extends withSkin(HudPage, H5GSBossSkin) {
  private get boss(): { mid: number; lid: Long } | undefined {
    return gd.boss.nowGSBossData;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => fightForGuild(ownerOf(this.boss?.lid)), this.btn_go);
    this.eachSecond(() => this.showLife());

    this.hear(gd.arpgInst, { target: this.showLife, owner: this.updateInfo });
    this.hear(gd.boss, { garden: this.updateInfo, gardenCounts: this.updateInfo });
  }
  override refr(): void {
    if (this.boss) MapModel.ins().send35(this.boss.lid);
  }

  private updateInfo(): void {
    this.txt_name.text = cm.monster[this.boss?.mid ?? 0]?.name;
    const owner = ownerOf(this.boss?.lid);
    this.img_gu.visible = !!owner?.name;
    this.showLife();
    if (!owner?.name) {
      this.txt_gs.text = this.txt_hang.text = '';
      return;
    }
    const isOwn = isOwnGuild(owner);
    const style = isOwn ? 50 : 49;
    this.btn_go.label = isOwn ? '攻击怪物' : '抢夺归属';
    this.txt_gs.html = inColor(Html.esc(owner.name), style);
    this.txt_hang.html = inColor(Html.esc(owner.unionName || '无'), style);
  }
  private showLife(): void {
    showBlood(this.bar_hp, this.boss?.lid);
  }
}

declare module '../../config/rows' {
  interface HunshouRuqinRow {
    monster?: Cell;
  }
}
/** With 1 the whole guild of its owner shares a beast of the invasion, so that its members don't fight him for it. */
const sharedByGuild = setting(370018, number());
const GUILD_MODE = 2;
const WHITE = 0xf1f1f1;
const OWNER = 0x28ef01;

const H5RuQinRightSkin = skin('H5RuQinRightSkin', {
  ...page,
  parts: {
    img_head: { w: 56, h: 56 },
    txt_dead: { ...title, w: 110, text: '已击杀', color: '#FF7A66' },
    txt_gs: line,
    btn_go: { ...lit, w: 120, text: '抢夺归属' },
  },
  rows: `img_head txt_dead
         txt_gs
         ~ btn_go`,
});

/** An invader from beyond: whose it is, and the way to take it. */
export class H5RuQinRight extends withSkin(HudPage, H5RuQinRightSkin) {
  private readonly fight = this.keep(new BossFight(() => latestOwner()?.bossLid));

  protected override myCreated(): void {
    super.myCreated();
    crossServerHub.close();
    const invader = rowsOf(cm.hunshou_ruqin).find(({ xingdou }) => cm.xingdou[xingdou]?.map === (gd.map.prepareMapid || gd.map.curMapId));
    this.img_head.source = headOf(cm.monster[String(invader?.monster ?? '')]);
    this.withMonsters(
      ({ config }) => config.id === Number(invader?.monster),
      ([beast]) => beast && MapModel.ins().send35(beast.monsterObject.id),
    );
    this.addAutoEventListener(() => this.qiangGuiShu(), this.btn_go);

    this.hear(gd.arpgInst, {
      owner: () => {
        this.setGuiShu();
        this.fight.goKillOwner(latestOwner());
      },
      invasionRewards: (data: In<73046>) => {
        const { type1, itemList1, type2, itemList2 } = data;
        invasionResult.toggle(null, { type: type1, list: itemList1 }, { type: type2, list: itemList2 });
      },
    });
  }
  override refr(): void {
    this.setGuiShu();
  }

  private get byGuild(): boolean {
    return sharedByGuild() === 1;
  }
  private setGuiShu(): void {
    const owner = latestOwner();
    const isDead = !!owner?.minsterIsDead;
    const name = Html.str(Html.esc(owner?.name || '暂无归属'), OWNER, !!owner?.name);
    this.txt_gs.html = `${Html.str('当前归属者 ：', WHITE)}\n${name}`;
    this.txt_gs.visible = !isDead;
    this.txt_dead.visible = isDead;
    this.img_head.filter = isDead ? 'grey' : null;
    if (!owner) return;
    const isOwn = this.byGuild || gd.arpgInst.fightModel === GUILD_MODE ? isOwnGuild(owner) : isMe(owner);
    this.btn_go.label = isOwn ? '攻击怪物' : '抢夺归属';
  }

  private qiangGuiShu(): void {
    const owner = latestOwner();
    if (this.byGuild) return fightForGuild(owner);
    fightNow();
    if (!owner) return;
    const isFoe = !!owner.name && !(gd.arpgInst.fightModel === GUILD_MODE ? isOwnGuild(owner) : isMe(owner));
    if (!isFoe) choose(owner.bossId);
    else if (!choose(owner.lid)) this.fight.askForOwner();
  }
}

const H5CrownFallCtrlSkin = skin('H5CrownFallCtrlSkin', {
  ...page,
  parts: { txt_caption: { ...title, text: '当前归属' }, txt_gs: line, btn_rule: helpKey },
  rows: `txt_caption
         txt_gs
         ~ btn_rule`,
});

/** Who wears the crown. */
export class H5CrownFallCtrl extends withSkin(HudPage, H5CrownFallCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => rules.open(2049), this.btn_rule);

    this.hear(gd.arpgInst, { crownOwner: this.refr });
  }
  override refr(): void {
    const { name = '', unionName = '' } = (gd.arpgInst.crownFallInfo ?? {}) as { name?: string; unionName?: string };
    const text = Html.esc(name) + (unionName && `\n行会：${Html.esc(unionName)}`);
    this.txt_gs.html = name ? inColor(text, 90) : '暂无归属';
  }
}

const H5ShowCountSkin = skin('H5ShowCountSkin', { ...page, parts: { txt_count: line }, rows: 'txt_count' });

/** The attempts that are left at the boundless sea. */
export class H5ShowCount extends withSkin(H5CtrlInTaskBase, H5ShowCountSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.boss, { gardenCounts: this.showCount });
  }

  override refr(): void {
    this.showCount();
  }
  private showCount(): void {
    const left = gd.boss.getWJHYBossCount() as GroupCount | undefined;
    if (left) this.txt_count.html = `剩余归属次数：${inColor(`${left.count}/${left.countLimit}`, left.count > 0 ? 50 : 49)}`;
  }
}
