import { cm, gd, uim } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { TreasureRow } from '../../growth/TreasureData';
import { TreasureModel } from '../../net/modules/TreasureModel';
import { UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { type Kind, KindCell } from '../forge/KindCell';

/** The treasure stands above what it gives. */
const HIGH = 150;
const text = { w: 180, pitch: 22, size: 15, wrap: true } as const;

const NpcTreasureSkin = skin('NpcTreasurePanelSkin', {
  frame: 'dialog',
  w: 460,
  h: 380 + HIGH,
  parts: {
    txt_title: {},
    img_stage: { at: [20, 62], source: 'ui:stage', w: 420, h: HIGH - 8, touch: false },
    img_treasure: { at: [178, 62 + 20], w: 104, h: 104, touch: false },
    list_roles: { at: [20, 62 + HIGH], cell: KindCell, layout: horizontal({ gap: 6 }) },
    img_now: { at: [20, 106 + HIGH], source: 'ui:inset', w: 206, h: 190 },
    img_next: { at: [234, 106 + HIGH], source: 'ui:inset', w: 206, h: 190 },
    txt_now: { at: [32, 114 + HIGH], style: 'heading', text: '当前' },
    txt_next: { at: [246, 114 + HIGH], style: 'heading', text: '下一级' },
    txt_attr00: { at: [32, 142 + HIGH], ...text },
    txt_attr10: { at: [246, 142 + HIGH], ...text },
    btn_up: { at: [320, 318 + HIGH], look: 'main', text: '提 升', w: 120 },
  },
});

const ROLES: readonly Kind[] = [
  { type: 1, name: '主角' },
  { type: 2, name: '英雄' },
];
const TITLES: Readonly<Record<number, string>> = { 1: '血魔圣体', 2: '金刚神体' };
const PICTURES: Readonly<Record<number, string>> = { 1: 'ui:icon:daemon-skull:E0533F', 2: 'ui:icon:meditation:F4C566' };
const HERO = 2;
const DIALOG = 617;
const CLOSED = 48;
const Changed = [744, 47, 14];
const [NAME, NOW, NEXT] = [196, 184, 50];

/** A body treasure that an NPC raises. Its dialog waits behind the panel. */
export class NpcTreasurePanel extends withSkin(PopUpBase, NpcTreasureSkin) {
  private get curType(): number {
    return Number(this.opd?.args[0]) || 1;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_roles.data = ROLES;
    this.list_roles.selectedIndex = 0;
    this.listen(this.list_roles, 'change', role => {
      this.heroType = (role as Kind).type;
      this.showLevel();
    });
    this.addAutoEventListener(() => TreasureModel.ins().send3(this.curType), this.btn_up);
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.trea, gd.bag, gd.player, gd.angler);
    this.showLevel();
  }
  override update(id: number): void {
    if (Changed.includes(id)) this.showLevel();
  }
  override onResize(): void {
    this.setPosition(220, 181 - HIGH);
  }

  private showLevel(): void {
    const now: TreasureRow | undefined = cm.treasure[gd.trea.resureIdByType[this.curType] ?? 0];
    const next = cm.treasure[now?.newId ?? 0];
    const gains = (row: TreasureRow | undefined, color: number) =>
      Html.toEle(
        CommonUtils.attrText(row?.attribute, { nameColor: getCol(NAME), valueColor: getCol(color), levelShare: this.heroType === HERO }),
      );
    this.txt_title.text = TITLES[this.curType];
    this.img_treasure.source = PICTURES[this.curType] ?? null;
    this.txt_attr00.runs = gains(now, NOW);
    this.txt_attr10.runs = gains(next ?? now, NEXT);
    this.btn_up.enabled = !!next && Logic.checkCondition(now?.condition);
    this.btn_up.label = next ? '提 升' : '已满级';
    this.updateHint(this.btn_up, next && gd.trea.checkAngerByType(this.curType));
    this.addUseConsumption(
      next && now?.cost ? new UseConsumptionOb(String(now.cost), null, null, false, false, false) : null,
      24,
      326 + HIGH,
    );
  }

  override dispose(): void {
    const dialog = uim.getUI(DIALOG) as PopUpBase | undefined;
    if (dialog) dialog.visible = true;
    super.dispose();
    gd.player.sendNotif(CLOSED);
  }
}
