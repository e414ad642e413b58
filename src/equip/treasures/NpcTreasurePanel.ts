import { npcDialog, npcTreasures } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { TreasureRow } from '../../growth/TreasureData';
import { TreasureModel } from '../../net/modules/TreasureModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { PopUpBase } from '../../ui/PopUpBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { type Kind, KindCell } from '../forge/KindCell';

const gains = gainsIn(372, 118, 214, 218);

const NpcTreasureSkin = skin('NpcTreasurePanelSkin', {
  frame: 'dialog',
  w: 620,
  h: 420,
  parts: {
    txt_title: {},
    list_roles: { at: [20, 62], cell: KindCell, layout: horizontal({ gap: 6 }) },
    img_stage: { at: [20, 106], source: 'ui:stage.temple', w: 330, h: 236, touch: false },
    img_body: { at: [105, 144], w: 160, h: 160, touch: false },
    img_side: { at: [358, 106], source: 'ui:inset', w: 242, h: 236 },
    txt_now: gains.heading,
    txt_attr10: gains.note,
    txt_attr00: gains.rows,
    btn_up: { at: [480, 358], look: 'main', text: '提 升', w: 120 },
  },
});

const ROLES: readonly Kind[] = [
  { type: 1, name: '主角' },
  { type: 2, name: '英雄' },
];
/** The body treasures and what stands for them. */
const BODIES: Readonly<Record<number, readonly [title: string, picture: string]>> = {
  1: ['血魔圣体', 'ui:subject:daemon-skull:E0533F'],
  2: ['金刚神体', 'ui:subject:meditation:F4C566'],
};
const HERO = 2;
const [NAME, NOW, NEXT] = [196, 184, 50];

/** A body treasure that an NPC raises. Its dialog waits behind the panel. */
export class NpcTreasurePanel extends withSkin(PopUpBase, NpcTreasureSkin) {
  private get curType(): number {
    return npcTreasures.toldTo(this)[1] || 1;
  }

  protected override myCreated(): void {
    this.txt_attr00.note = this.txt_attr10;
    this.list_roles.data = ROLES;
    this.list_roles.selectedIndex = 0;
    this.listen(this.list_roles, 'change', role => {
      this.heroType = role.type;
      this.refr();
    });
    this.addAutoEventListener(() => TreasureModel.ins().send3(this.curType), this.btn_up);

    this.hear(gd.trea, { treasures: this.refr });
    this.hear(gd.player, { treasures: this.refr });
    this.hear(gd.bag, { items: this.refr });
  }
  override onResize(): void {
    this.setPosition(220, 181);
  }

  override refr(): void {
    const now: TreasureRow | undefined = cm.treasure[gd.trea.resureIdByType[this.curType] ?? 0];
    const next = cm.treasure[now?.newId ?? 0];
    const gains = (row: TreasureRow | undefined, color: number) =>
      CommonUtils.attrText(row?.attribute, { nameColor: getCol(NAME), valueColor: getCol(color), levelShare: this.heroType === HERO });
    const [title, picture] = BODIES[this.curType] ?? BODIES[1]!;
    this.txt_title.text = title;
    this.img_body.source = picture;
    this.txt_attr00.tellStep(gains(now, NOW), next && gains(next, NEXT));
    this.btn_up.enabled = !!next && Logic.checkCondition(now?.condition);
    this.btn_up.label = next ? '提 升' : '已满级';
    this.updateHint(this.btn_up, next && gd.trea.checkAngerByType(this.curType));
    this.addUseConsumption(next ? costLine(now?.cost, { priceOnly: true }) : null, 24, 364);
  }

  override dispose(): void {
    const dialog = npcDialog.window as PopUpBase | undefined;
    if (dialog) dialog.visible = true;
    super.dispose();
    gd.player.treasuresClosed();
  }
}
