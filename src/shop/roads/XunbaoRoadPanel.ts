import { cm, gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { headOf } from '../../ui/figures/BossFigure';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import type { KillSBRow } from '../../util/logic/links';
import './RoadLevel';

const TRIALS = 2;
const PITCH = 103;
const SCROLL = 400;
const RED = 16_711_680;

const XunBaoRoadButtonSkin = skin('XunBaoRoadButtonSkin1', {
  frame: 'row',
  w: 112,
  h: PITCH - 6,
  parts: {
    img_head: { at: [25, 6], w: 62, h: 62 },
    txt_name: { at: [4, 70], w: 104, h: 24, align: 'center', valign: 'middle' },
    img_dot: { source: 'h_hint', at: [98, 2], w: 12, h: 12, touch: false },
  },
});

/** A level of the road, with the beast that waits there. */
class XunBaoRoadButtonRender extends withSkin(ItemRenderer<KillSBRow>, XunBaoRoadButtonSkin) {
  protected override dataChanged(): void {
    const { level, name, monsters = 0 } = this.data;
    this.img_head.source = headOf(monsters);
    this.txt_name.text = name;
    this.img_dot.visible = gd.newFakeVipData.checkHintByLv(level);
    this.selectedChanged();
  }
}

const XunbaoRoadPanelSkin = skin('XunbaoRoadPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    scro_menu: { w: 112, h: 480 },
    list_menu: { in: 'scro_menu', cell: XunBaoRoadButtonRender, layout: vertical({ gap: 6 }) },
    group_model: { kind: 'boss', at: [124, 0], w: 276, h: 480 },
    road: { kind: 'roadLevel', at: [414, 0], w: 330, h: 480 },
  },
});

/** Why a level can't be chosen yet; nothing when it can. */
export function refusal({ level, condition2 }: KillSBRow): { text: string; color?: number } | undefined {
  const { newFakeVipData } = gd;
  const next = newFakeVipData.getNextLVInfo();
  if (next && level > next.level) return { text: '请先完成前面的章节任务', color: RED };
  if (next && level === next.level && newFakeVipData.checkHintByLv(newFakeVipData.NewViplv))
    return { text: '请先领取前面的章节奖励', color: RED };
  return Logic.checkCondition(condition2) ? undefined : { text: Logic.getConditionListShow(condition2) };
}

/** The road level by level: nobody goes on before the levels behind him are done. */
export class XunbaoRoadPanel extends withSkin(UIBase, XunbaoRoadPanelSkin) {
  private chosen?: KillSBRow;

  protected override myCreated(): void {
    this.listen(this.list_menu, 'change', row => this.choose(row));

    const changed = () => {
      this.list_menu.redraw();
      this.showLevel();
    };
    this.hear(gd.newFakeVipData, changed);
  }

  override refr(): void {
    const { newFakeVipData } = gd;
    const rows = newFakeVipData.levels(TRIALS);
    const at = rows.findIndex(({ level }) => newFakeVipData.checkHintByLv(level) || level === newFakeVipData.NewViplv + 1);
    this.chosen = rows[Math.max(0, at)];
    this.list_menu.data = rows;
    this.list_menu.selectedItem = this.chosen;
    if (at > 0) this.scro_menu.glideTo({ v: at * PITCH }, SCROLL);
    this.showLevel();
  }

  private choose(row: KillSBRow): void {
    const refused = refusal(row);
    if (refused) {
      ncm.err(refused.text, refused.color);
      this.list_menu.selectedItem = this.chosen;
      return;
    }
    this.chosen = row;
    this.showLevel();
  }
  private showLevel(): void {
    const { chosen } = this;
    if (!chosen) return;
    this.group_model.show(cm.killSB[chosen.level]?.monsters ?? 0, chosen.name);
    this.road.show(chosen.level, '');
    this.road.point((gd.newFakeVipData.lv ?? 0) + 1);
  }
}
