import { splitNum } from '../../config/split';
import { cm, gd, tips, uim } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';

const CHOICE_SECONDS = 44101;
const SMALL_TIP = 856;
const OFFER = 528;
/** The fight begins. */
const BEGINS = 706;
const ICONS = 9;

/** The picture of a boon: that of its skill, else that of its effect. None: the tables don't know it. */
function iconOf(id: number): string | undefined {
  const boon = cm.buffchoose[id];
  const [skill, level] = splitNum(boon?.skillId);
  if (!skill)
    return boon?.buffId === undefined ? undefined : cm.buff[boon.buffId] && ResUrl.url(String(cm.buff[boon.buffId]!.icon ?? ''), ICONS);
  const isKnown = !!cm.skill[skill] && !!cm.skills_condition[skill]?.[level ?? 1];
  return isKnown ? ResUrl.url(String(cm.skill[skill]!.icon ?? ''), ICONS) : undefined;
}

const CARD = { w: 190, h: 250 } as const;
class BoonCard extends withSkin(
  ItemRenderer<number>,
  skin('BoonCardSkin', {
    ...CARD,
    parts: {
      img_ground: { source: 'ui:plate', ...CARD },
      img_icon: { at: [59, 24], w: 72, h: 72 },
      txt_name: { at: [10, 112], w: CARD.w - 20, size: 19, font: 'title', color: '#FFF0C4', align: 'center', fit: true },
      txt_desc: { at: [14, 148], w: CARD.w - 28, h: 90, size: 14, wrap: true, pitch: 21, align: 'center' },
      img_sel: { source: 'ui:select', ...CARD, touch: false, visible: false },
    },
  }),
) {
  protected override dataChanged(): void {
    const boon = cm.buffchoose[this.data ?? 0];
    const icon = iconOf(this.data ?? 0);
    this.img_icon.source = icon ?? null;
    this.txt_name.text = icon ? boon?.name : '';
    this.txt_desc.runs = Html.toEle(icon ? boon?.txt : '');
  }
  protected override selectedChanged(): void {
    this.img_sel.visible = this.selected;
    this.img_ground.source = this.selected ? 'ui:plate.lit' : 'ui:plate';
  }
}

const MoChaoChooseSkillPopSkin = skin('MoChaoChooseSkillPopSkin', {
  frame: 'window',
  title: '选择增益',
  w: 650,
  h: 400,
  parts: {
    list_boons: { at: [24, 64], cell: BoonCard, layout: horizontal({ gap: 16 }) },
    txt_time: { at: [24, 334], w: 300, h: 44, size: 17, valign: 'middle', color: '#F4C566' },
    btn_ok: { look: 'main', at: [476, 334], w: 150 },
  },
});

/** Before the fight for a nest the player picks one of three boons. */
export class MoChaoChooseSkillPop extends withSkin(PopUpBase, MoChaoChooseSkillPopSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.showRect();
    this.list_boons.selectedIndex = 0;
    this.addAutoEventListener(() => this.choose(), this.btn_ok);
    this.every(1000, () => this.count());
  }
  override refr(): void {
    super.refr();
    this.bindSubject(gd.honourbattle);
    this.showBoons();
    this.count();
  }
  override update(id: number): void {
    if (id === OFFER) this.showBoons();
  }

  private showBoons(): void {
    const offer = gd.honourbattle.mochaoBuffPanelInfo;
    if (!offer) return;
    const isOpen = !offer.select;
    this.list_boons.data = offer.cfgId;
    this.list_boons.selectable = isOpen;
    if (!isOpen) this.list_boons.selectedIndex = offer.cfgId.indexOf(offer.select);
    this.btn_ok.label = isOpen ? '确认选择' : '已选择';
    this.btn_ok.enabled = this.btn_ok.touchEnabled = isOpen;
  }
  private choose(): void {
    const id = gd.honourbattle.mochaoBuffPanelInfo?.cfgId[this.list_boons.selectedIndex];
    if (id) GamepvpModel.ins().send39(gd.arpgInst.cfgId ?? 0, id);
  }

  /** The fight begins when the time is up, whether the player has chosen or not. */
  private count(): void {
    const [seconds = 0] = splitNum(cm.global[CHOICE_SECONDS]?.value);
    const left = DateUtil.leftServerTime(seconds + (gd.arpgInst.createTime ?? 0));
    this.txt_time.text = `${Math.max(0, left)}秒后开始战斗`;
    if (left > 0) return;
    gd.arpgInst.sendNotif(BEGINS);
    this.closeUI();
  }
  protected override closed(): void {
    tips.closeTip();
    uim.hide(SMALL_TIP);
  }
}
