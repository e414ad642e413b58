import { setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { crossServerHub } from '../../core/doors';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import { headOf, nameOf } from '../../ui/figures/BossFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import '../parts/Revival';
import { type Privilege, privilege, privilegeLink, privilegeOf, tellPrivilege } from '../parts/privilege';
import { onServersMet } from '../parts/serversMet';
import { reminderBox, showBoxes } from '../parts/switches';

const MAP_TYPE = 46;
const RULES = 6055;
/** The privilege that the battlefield of the spirit realm links to: when, and the item that tells what it gives. */
const offered = setting(230004, privilege);
/** Where the bosses stand around the moon. */
const PLACES = [
  [90, 7],
  [50, 137],
  [168, 231],
  [385, 194],
  [399, 16],
] as const;
const SLOT = { w: 112, h: 122 } as const;

/** A boss of the battlefield, and when it is back. */
export class ZhBossRender extends withSkin(
  ItemRenderer<number>,
  skin('ZhBossRenderSkin', {
    ...SLOT,
    parts: {
      img_select: { at: [20, 0], w: 72, h: 72 },
      img_head: { at: [26, 6], w: 60, h: 60 },
      txt_name: { size: 15, color: '#F4EAD3', stroke: 1.5, align: 'center', at: [0, 76], w: SLOT.w },
      txt_state: { kind: 'revival', size: 14, stroke: 1.5, align: 'center', at: [0, 98], w: SLOT.w },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = nameOf(this.data);
    this.img_head.source = headOf(this.data);
    this.txt_state.until(gd.boss.getBossInfoByMonsterID(this.data)?.reliveTime);
  }
  protected override selectedChanged(): void {
    this.img_select.source = this.selected ? 'mojie3' : null;
  }
}

const ZhBossPanelSkin = skin('ZhBossPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 604, h: 360 },
    bossList: { kind: 'group', w: 604, h: 360 },
    img_ing: { source: 'kuafutip_txt', at: [202, 150], w: 200, h: 60 },
    btn_tips: { ...helpKey, at: [558, 6] },
    list_rewards: { at: [0, 372], w: 360, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 10 }) },
    txt_count: { size: 14, at: [0, 452], w: 160 },
    lab_tip: { size: 14, at: [170, 452], w: 190, touch: true },
    checkbox: { kind: 'check', text: '复活提醒', at: [462, 384] },
    btn_tz: { text: '前往挑战', look: 'main', at: [448, 440], w: 156, h: 44 },
  },
});

/** The battlefield of the spirit realm, where servers fight over five bosses. */
export class ZhBossPanel extends withSkin(UIBase, ZhBossPanelSkin) {
  private readonly row = gd.boss.getXingDouByMapType(MAP_TYPE)[0];
  private slots: ZhBossRender[] = [];

  protected override myCreated(): void {
    reminderBox(this, this.checkbox, () => this.monster);
    offerHelp(this, this.btn_tips, RULES);
    this.addAutoEventListener(() => this.go(), this.btn_tz);
    this.addAutoEventListener(() => tellPrivilege(this.privilege), this.lab_tip);

    onServersMet(this, this.img_ing);
    this.hear(gd.boss, { garden: this.initInfo, gardenCounts: this.showCount, drops: this.showCount });
    this.hear(gd.player, { reminders: this.showReminder });
  }
  override refr(): void {
    const isOpen = gd.kuafu.iskuafu;
    this.img_ing.visible = !isOpen;
    this.bossList.visible = this.list_rewards.visible = isOpen;
    for (const part of [this.txt_count, this.checkbox, this.btn_tz]) part.visible = isOpen && !!this.row;
    if (isOpen) {
      PlayModel.ins().send9(MAP_TYPE);
      this.initInfo();
      if (this.row) WorldGardenModel.ins().send2(this.row.map);
    }
    this.lab_tip.visible = !!this.privilege.item;
    this.lab_tip.html = privilegeLink(this.privilege);
  }

  private get monster(): number {
    return this.slots.find(({ selected }) => selected)?.data ?? 0;
  }
  private initInfo(): void {
    for (const [at, monster] of splitNum(this.row?.monsterId).slice(0, PLACES.length).entries()) {
      this.slots[at] ??= this.addSlot(at);
      this.slots[at].data = monster;
    }
    this.choose(0);
    this.showCount();
  }
  private addSlot(at: number): ZhBossRender {
    const [x, y] = PLACES[at]!;
    const slot = this.bossList.addChild(new ZhBossRender()).setPosition(x, y);
    this.addAutoEventListener(() => this.choose(at), slot);
    return slot;
  }
  private choose(at: number): void {
    for (const [index, slot] of this.slots.entries()) slot.selected = index === at;
    this.showReminder();
    const rewards = splitText(this.row?.showRewards, '|')[at];
    if (rewards) this.list_rewards.data = splitNum(rewards).map(itemId => cellRecord(itemId, 1));
  }
  private showReminder(): void {
    showBoxes(this.checkbox);
    this.showHint();
  }
  private showCount(): void {
    this.txt_count.text = `剩余归属次数：${gd.boss.getXdCountBean(this.row?.groupId ?? 0)?.count ?? 0}`;
    this.showHint();
  }
  private showHint(): void {
    this.updateHint(this.btn_tz, gd.angler.zhBossHint);
  }

  private go(): void {
    if (!this.row) return;
    Logic.deliverToFindNpc(Number(this.row.deliver1));
    crossServerHub.close();
  }
  private get privilege(): Privilege {
    return privilegeOf(offered(), gd.boss.getXdCountBean(this.row?.groupId ?? 0));
  }
}
