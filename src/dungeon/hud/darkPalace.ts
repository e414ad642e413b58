import { MONSTER } from '../../core/entityType';
import { cm, emIns, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { UnionModel } from '../../net/modules/UnionModel';
import { fightNow, firstMonster, ownGuild, showBlood } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, life, line, lit, page, small, title } from '../../ui/HudPage';

const HELP_KIND = 10;
const HELPS = 1;
const REFRESH = 1000;

/** The boss of the map, by its play. */
const bossOfMap = () => cm.monster[String(cm.mapPlay[gd.map.curMapId]?.monsterId ?? '')];

interface Visitor {
  readonly uid: string;
  readonly name: string;
  /** Owns the boss. */
  readonly gui: boolean;
  readonly unionId: string;
}

/** Somebody on the map of the boss. */
class H5AnDianCtrlRender extends withSkin(
  ItemRenderer<Visitor>,
  skin('H5AnDianCtrlRenderSkin', {
    w: 188,
    h: 28,
    parts: {
      txt_name: { size: 14, at: [0, 4], w: 108 },
      img_gui: { source: 'h_yellow', w: 12, h: 12, at: [112, 8] },
      img_bh: { source: 'h_blue', w: 12, h: 12, at: [130, 8] },
      btn_atk: { look: 'bare', icon: 'ui:icon:crossed-swords:FF9A6A:CF4330', iconSize: 22, at: [156, 0], w: 30, h: 28 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_atk.on('tap', () => {
      emIns.selectEntity(this.data?.uid);
      fightNow();
    });
  }
  protected override dataChanged(): void {
    const { data } = this;
    this.txt_name.text = `${this.itemIndex + 1}、${data.name}`;
    this.btn_atk.visible = data.uid !== gd.player.uid?.toString();
    this.img_gui.visible = data.gui;
    this.img_bh.visible = gd.union.haveUnion && data.unionId === ownGuild();
  }
}

const H5AnDianCtrlSkin = skin('H5AnDianCtrlSkin', {
  ...page,
  parts: {
    txt_name: title,
    grp_list: {},
    list_role: { in: 'grp_list', cell: H5AnDianCtrlRender, layout: vertical({ gap: 0 }) },
    btn_xz: { ...small, text: '行会求助' },
    btn_atk: { ...lit, text: '攻击首领' },
  },
  rows: `txt_name
         grp_list
         btn_xz ~ btn_atk`,
});

/** The boss of a dark palace and everybody who is there. */
export class H5AnDianCtrl extends withSkin(HudPage, H5AnDianCtrlSkin) {
  /** The visitors as they are listed now. */
  private shown = '';

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.attack(), this.btn_atk);
    this.addAutoEventListener(() => this.checkBtnHelpClick(), this.btn_xz);
    this.every(REFRESH, () => this.showRoles());

    this.hear(gd.arpgInst, { owner: this.showRoles });
  }
  override refr(): void {
    this.setInfo();
    this.showRoles();
  }

  private setInfo(): void {
    this.txt_name.text = bossOfMap()?.name;
  }
  private showRoles(): void {
    const owners = Object.values(gd.arpgInst.ownerDic).map(({ lid }) => lid?.toString());
    const visitors = Object.values(emIns.getAllPlayer()).map(({ uid, playerObject: { name, unionId } }): Visitor => {
      const helped = this.getAssOwnerName(uid);
      return { uid, name: helped ? `${name}(${helped})` : name, gui: owners.includes(uid), unionId: unionId?.toString() ?? '0' };
    });
    const state = JSON.stringify(visitors);
    if (state !== this.shown) this.list_role.data = visitors;
    this.shown = state;
  }
  /** Whom somebody helps. */
  getAssOwnerName(key: string): string | undefined {
    const { assistState, assistTargetId } = emIns.getAllPlayer()[key]?.playerObject ?? {};
    return assistState === HELPS ? emIns.getAllPlayer()[assistTargetId?.toString() ?? '']?.playerObject.name : undefined;
  }

  private attack(): void {
    const monster = firstMonster();
    if (!monster) return ncm.err('BOSS不在视野中');
    emIns.selectEntity(monster.uid);
    fightNow();
  }

  /** Calls the guild to the boss that the player owns. */
  private checkBtnHelpClick(): void {
    if (!gd.union.haveUnion) return ncm.err('您还没有行会');
    if (!cm.mapPlay[gd.map.curMapId]) return;
    const { firstPlayer } = emIns;
    const target = emIns.getEntity(firstPlayer?._entityTargetId ?? '');
    const monster = target?.entityType === MONSTER ? emIns.getAllMonster()[target.uid]?.monsterObject : undefined;
    const isOwn = monster && gd.player.uid && gd.arpgInst.ownerDic[monster.uid]?.lid?.equals(gd.player.uid);
    UnionModel.ins().send85(HELP_KIND, gd.map.curMapId, isOwn ? monster.monsterid : 0, isOwn ? monster.id : Long.Zero);
  }
}

const H5AnDian3CtrlSkin = skin('H5AnDian3CtrlSkin', {
  ...page,
  parts: { img_head: { w: 40, h: 40 }, txt_name: { ...title, w: 140 }, txt_level: line, bar_hp: life },
  rows: `img_head txt_name
         txt_level
         bar_hp`,
});

/** A boss that everybody on the map owns. */
export class H5AnDian3Ctrl extends withSkin(HudPage, H5AnDian3CtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.eachSecond(() => this.showLife());

    this.hear(gd.arpgInst, { target: this.showLife });
  }
  override refr(): void {
    gd.arpgInst.isMaptype_35 = true;
    const row = bossOfMap();
    this.txt_name.text = row?.name;
    this.txt_level.text = row ? `${row.level}级` : '';
    this.img_head.source = headOf(row);
    this.showLife();
  }
  private showLife(): void {
    showBlood(this.bar_hp, firstMonster()?.uid);
  }
  override dispose(): void {
    gd.arpgInst.isMaptype_35 = false;
    super.dispose();
  }
}
