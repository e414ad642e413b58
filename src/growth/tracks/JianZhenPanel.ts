import { rowsOf } from '../../config/cm';
import type { FashenlvRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { cm, gd, mStage, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PAGE, STAGE } from '../../ui/growthSlots';
import { PurchaseButton } from '../../ui/PurchaseButton';
import { Html } from '../../util/Html';
import { TrackPage, trackParts } from './TrackPage';
import { TRACK } from './trackTable';

const SKILL_ICON = 9;

const SkillSkin = skin('JianZhenSkillSkin', {
  w: 76,
  h: 70,
  parts: {
    img_icon: { at: [14, 0], w: 48, h: 48 },
    lab_level: { at: [0, 50], w: 76, align: 'center', size: 13, stroke: 1 },
  },
});

/** A special skill that a level unlocks. */
class TrackSkill extends withSkin(ItemRenderer<FashenlvRow>, SkillSkin) {
  protected override dataChanged(): void {
    const { skillicon, lv = 0 } = this.data ?? {};
    const isOpen = (gd.fashen.typeList[TRACK.formation] ?? 0) >= lv;
    this.img_icon.source = ResUrl.url(String(skillicon ?? ''), SKILL_ICON);
    this.img_icon.filter = isOpen ? null : 'grey';
    this.lab_level.text = isOpen ? '' : `${lv}阶激活`;
  }
}

const JianZhenPanelSkin = skin('JianZhenPanelSkin', {
  ...PAGE,
  parts: {
    ...trackParts,
    list_skills: { at: [8, 84], cell: TrackSkill, layout: vertical({ gap: 6 }) },
    btn_buy: { at: [STAGE.w - 100, 12], text: '礼包', look: 'next', w: 88, h: 36 },
  },
});

const PACKS = 900_514;
const SKILLS = 4;
const CYAN = 0x00ffff;
const TEXT_TIP = { type: 8, style: 27 };

/** The sword formation: some of its levels unlock skills. */
export class JianZhenPanel extends withSkin(TrackPage, JianZhenPanelSkin) {
  override readonly FsType = TRACK.formation;
  private packs!: PurchaseButton;

  protected override myCreated(): void {
    super.myCreated();
    this.packs = new PurchaseButton(this, this.btn_buy, PACKS, 'jianzhenGiftHint');
    this.list_skills.selectable = false;
    this.listen(this.list_skills, 'itemTap', ({ item }) => {
      const [, skill = 0] = splitNum(item.skillsepcial);
      const text = Html.str(cm.skillSpecial[skill]?.desc ?? '', CYAN);
      tips.showTips(TEXT_TIP.type, text, TEXT_TIP.style, mStage.touches.x, mStage.touches.y);
    });

    this.hear(gd.recharge, { purchases: this.showLevel });
  }

  protected override showLevel(): void {
    super.showLevel();
    this.grp_eff.filter = this.img_picture.filter = this.level > 0 ? null : 'grey';
    this.packs.refresh();
    const unlocking = rowsOf(cm.fashenlv[this.FsType]).filter(({ skillsepcial }) => skillsepcial);
    this.list_skills.data = unlocking.filter((row, i) => row.skillsepcial !== unlocking[i - 1]?.skillsepcial).slice(0, SKILLS);
  }
}
