import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { buffTip } from '../../core/doors';
import { cm, gd, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import type { BuffEntry } from '../honour/HonourBattleData';

/** Seconds that players have to choose a boon before a fight. */
const choiceTime = setting(44101, number());
const ICONS = 9;

/** What a boon brings: a skill, else an effect. None: the tables don't know it. */
export function boonOf(id: number): { skillId?: number; buffId?: number; icon: string } | undefined {
  const boon = cm.buffchoose[id];
  const [skillId, level] = splitNum(boon?.skillId);
  const known = skillId ? cm.skills_condition[skillId]?.[level ?? 1] && cm.skill[skillId] : cm.buff[boon?.buffId ?? 0];
  return known && { ...(skillId ? { skillId } : { buffId: boon!.buffId! }), icon: ResUrl.url(String(known.icon ?? ''), ICONS) };
}

const CARD = { w: 190, h: 250 } as const;
class BoonCard extends withSkin(
  ItemRenderer<number>,
  skin('BoonCardSkin', {
    frame: 'row',
    ...CARD,
    parts: {
      img_icon: { at: [59, 24], w: 72, h: 72 },
      txt_name: { at: [10, 112], w: CARD.w - 20, size: 19, font: 'title', color: '#FFF0C4', align: 'center' },
      txt_desc: { at: [14, 148], w: CARD.w - 28, h: 90, size: 14, wrap: true, pitch: 21, align: 'center' },
      img_sel: { source: 'ui:select', ...CARD, touch: false, visible: false },
    },
  }),
) {
  protected override dataChanged(): void {
    const boon = cm.buffchoose[this.data ?? 0];
    const icon = boonOf(this.data ?? 0)?.icon;
    this.img_icon.source = icon ?? null;
    this.txt_name.text = icon ? boon?.name : '';
    this.txt_desc.html = icon ? boon?.txt : '';
  }
  protected override selectedChanged(): void {
    this.shining = this.img_sel.visible = this.selected;
  }
}

/** The cards side by side, and below them the time that is left and the button. */
export const choiceParts = (x: number, y: number) =>
  ({
    list_boons: { kind: 'list', at: [x, y], cell: BoonCard, layout: horizontal({ gap: 16 }) },
    txt_time: { kind: 'label', at: [x, y + 270], w: 300, h: 44, size: 17, valign: 'middle', color: '#F4C566' },
    btn_xz: { kind: 'button', look: 'main', at: [x + 452, y + 270], w: 150 },
  }) as const satisfies Record<string, Part>;

const BoonChoiceSkin = skin('BoonChoiceSkin', { frame: 'window', title: '选择增益', w: 650, h: 400, parts: choiceParts(24, 64) });

/** Before a fight the player picks one of three boons. */
export class BoonChoice extends withSkin(PopUpBase, BoonChoiceSkin) {
  protected override myCreated(): void {
    this.showRect();
    this.list_boons.selectedIndex = 0;
    this.addAutoEventListener(() => this.choose(), this.btn_xz);
    this.every(1000, () => this.count());

    this.hear(gd.honourbattle, { boons: this.showBoons });
  }
  override refr(): void {
    this.showBoons();
    this.count();
  }

  /** What the player may choose from, and what he chose. */
  protected get offer(): BuffEntry | undefined {
    return gd.honourbattle.myBuffPanelInfo;
  }

  protected showBoons(): void {
    const { offer } = this;
    if (!offer) return;
    const isOpen = !offer.select;
    this.list_boons.data = offer.cfgId;
    this.list_boons.selectable = isOpen;
    if (!isOpen) this.list_boons.selectedIndex = offer.cfgId.indexOf(offer.select);
    this.btn_xz.label = isOpen ? '确认选择' : '已选择';
    this.btn_xz.enabled = this.btn_xz.touchEnabled = isOpen;
  }
  private choose(): void {
    const id = this.offer?.cfgId[this.list_boons.selectedIndex];
    if (id) GamepvpModel.ins().send39(gd.arpgInst.cfgId ?? 0, id);
  }

  /** The fight begins when the time is up, whether the player has chosen or not. */
  private count(): void {
    const left = DateUtil.leftServerTime(choiceTime() + (gd.arpgInst.createTime ?? 0));
    this.txt_time.text = `${Math.max(0, left)}秒后开始战斗`;
    if (left <= 0) this.begin();
  }
  protected begin(): void {
    this.closeUI();
  }
  protected override closed(): void {
    tips.closeTip();
    buffTip.close();
  }
}
