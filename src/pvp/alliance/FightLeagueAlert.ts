import { rules } from '../../core/doors';
import { cm } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import type { In } from '../../net/records';
import { endHelpWith, helpKey } from '../../ui/help';
import { allianceBoss } from '../doors';
import '../../ui/figures/BossFigure';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { inAllianceColour, sideOf } from '../../util/alliances';
import { BoxUtil } from '../../util/BoxUtil';
import { wordsOf } from './territories';

type Fighter = NonNullable<In<67113>['beans'][number]>;

const ROW = { w: 372, h: 40 } as const;
const cell = { size: 15, h: ROW.h, valign: 'middle' } as const;

/** Somebody who stands in a territory. */
class FightLeagueAlertItem extends withSkin(
  ItemRenderer<Fighter>,
  skin('FightLeagueAlertItemSkin', {
    frame: 'row',
    ...ROW,
    parts: {
      lab_qfname: { ...cell, at: [14, 0], w: 76 },
      lab_name: { ...cell, at: [96, 0], w: 160, color: '#F4EAD3' },
      lab_comp: { ...cell, at: [264, 0], w: 94, align: 'right' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { sid, name, group } = this.data;
    this.lab_qfname.text = `S.${sid}`;
    this.lab_name.text = name;
    this.lab_comp.html = inAllianceColour(sideOf(group));
  }
}

const RIGHT = 252;
const FightLeagueAlertSkin = skin('FightLeagueAlertSkin', {
  frame: 'dialog',
  title: ' ',
  w: RIGHT + ROW.w + 16,
  h: 480,
  parts: {
    txt_title: {},
    boss: { kind: 'boss', at: [16, 62], w: 224, h: 336 },
    list_players: { at: [RIGHT, 62], w: ROW.w, h: 224, scroll: 'down', cell: FightLeagueAlertItem, layout: vertical({ gap: 4 }) },
    lab_tip: { style: 'dim', size: 16, at: [RIGHT, 160], w: ROW.w, align: 'center' },
    lab_reward: { style: 'heading', text: '领地奖励', at: [RIGHT, 302] },
    list_reward: { at: [RIGHT, 334], cell: BagEquipRender, layout: horizontal({ gap: 2 }) },
    btn_des: { ...helpKey, right: 40, top: 3 },
    btn_qw: { text: '前 往', look: 'main', at: [RIGHT + ROW.w - 150, 418], w: 150 },
  },
});

const CELLS = 6;
const GO = 0;

/** A territory: its boss, what it pays, and who stands there. */
export class FightLeagueAlert extends withSkin(PopUpBase, FightLeagueAlertSkin) {
  /** The window keeps the record that it was opened with. */
  private get record(): Partial<In<67113>> {
    return allianceBoss.toldTo(this)[0] ?? {};
  }
  private get territory() {
    return cm.duplicate[this.record.dupId ?? 0];
  }

  protected override myCreated(): void {
    this.list_players.selectable = false;
    this.addAutoEventListener(() => this.territory && MapModel.ins().send108(this.territory.id, GO), this.btn_qw);
    this.addAutoEventListener(() => this.territory && rules.toggle(0, wordsOf(this.territory)[1]), this.btn_des);
    endHelpWith(this);
  }
  override refr(): void {
    const { territory } = this;
    const fighters = present(this.record.beans);
    this.list_players.data = fighters;
    this.lab_tip.text = fighters.length ? '' : '暂无玩家';
    if (!territory) return;
    this.txt_title.text = wordsOf(territory)[0];
    this.boss.show(Number(territory.monsterId));
    this.list_reward.data = territory.showRewards ? BoxUtil.getBoxList(territory.showRewards).slice(0, CELLS) : [];
  }
}
