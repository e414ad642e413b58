import type { Cell } from '../../config/cm';
import type { TitleRow, ZhanhunqiheRow } from '../../config/rows';
import { splitCosts } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { NewzhanlingModel } from '../../net/modules/NewzhanlingModel';
import { TitleModel } from '../../net/modules/TitleModel';
import { numbered, PAGE, slots, stepLine } from '../../ui/growthSlots';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { buffWords } from '../../ui/tellOnTap';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { type Gains, gainLines } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { spiritEquipment } from '../doors';
import { type FormFace, listFaces, markFaces } from './FormCard';
import { tellFit } from './fit';
import { COST_AT, costAbove, formSlots } from './formSlots';
import { firstBuff, isOwned, mountPicture, mounts } from './mountRows';
import { Rider } from './Rider';

/** The icons of what a well-fitting mount gives: from which percent on, and the picture. */
const FITS = {
  0: { percent: 100, icon: 'horseshoe' },
  1: { percent: 200, icon: 'paw' },
  3: { percent: 300, icon: 'horse-head' },
  4: { percent: 500, icon: 'feathered-wing' },
} as const;
const ICONS = [0, 1, 3, 4] as const;

const ZhanlingHuanhuaSkin = skin('ZhanlingHuanhuaSkin', {
  ...PAGE,
  parts: {
    img_stage: formSlots.stage,
    grp_model: formSlots.model,
    img_title: { at: [115, 14], w: 120, h: 34, touch: false },
    txt_name: slots.title,
    ...numbered('buff_icon', ICONS, i => ({
      kind: 'image',
      source: `ui:icon:${FITS[i].icon}:FFE066`,
      w: 40,
      h: 40,
      at: [14, 66 + ICONS.indexOf(i) * 54],
    })),
    img_juexing: { kind: 'button', at: [14, 326], text: '觉 醒', look: 'quiet', w: 104, h: 36 },
    img_huanhua: { ...formSlots.wear, text: '骑 乘' },
    img_huanhua1: { source: 'xg_cdz', at: [244, 328], w: 84, h: 30, touch: false },
    img_side: formSlots.side,
    txt_now: slots.gainsHeading,
    txt_steps: slots.steps,
    txt_gains: formSlots.gains,
    img_line: formSlots.line,
    txt_desc: formSlots.words,
    s1: formSlots.scroller,
    itemlist: formSlots.list,
    btn_up0: formSlots.button,
  },
});
const AWAKENING = { tab: 5 } as const;
const CYAN = 0x00ffff;

const sum = (one: Gains | undefined, other: Gains | undefined): Gains => ({
  attribute: CommonUtils.mergeAttrObj1(one?.attribute, other?.attribute),
  percentage: CommonUtils.mergeAttrObj1(one?.percentage, other?.percentage),
});
const words = ({ attribute, percentage }: Gains, color: number): string => gainLines(attribute, percentage, ink.plain, color);
const awakened = (id: number) => cm.fashionlevel[id]?.[gd.fame.getFashionLevel(id)];

/** Whether the bag holds what a mount grows with. */
const calls = (mount: number): boolean => gd.angler.checkHhRongheByTitleid(mount) || gd.angler.checkJueXingByTitleId(mount);

/** The mounts: how to get them, how well they fit, and which one is ridden. */
export class ZhanlingHuanhuaPanel extends withSkin(UIBase, ZhanlingHuanhuaSkin) {
  private rider!: Rider;

  protected override myCreated(): void {
    this.rider = new Rider(this.grp_model, 190, 330);
    const raise = () => this.mount && this.fitRow?.cost && NewzhanlingModel.ins().send11(this.mount.id);
    const answered = repeatWhileHeld(this, this.btn_up0, { act: raise });
    this.listen(this.itemlist, 'change', () => this.showMount());
    this.addAutoEventListener(this.activate, this.btn_up0);
    this.addAutoEventListener(() => this.mount && TitleModel.ins().send6(this.mount.id), this.img_huanhua);
    this.addAutoEventListener(this.openAwakening, this.img_juexing);
    for (const i of ICONS) {
      this[`buff_icon${i}`].touchEnabled = true;
      this.addAutoEventListener(
        touch => this.mount && tellFit(touch, this.mount.id, { ...FITS[i], index: i }, this.fit),
        this[`buff_icon${i}`],
      );
    }

    this.hear(gd.zhanling, {
      fit: () => {
        this.refr();
        answered();
      },
    });
    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.bag, { items: () => markFaces(this.itemlist, calls) });
    this.hear(gd.fame, { titleWorn: this.refr, titleTakenOff: this.refr, titleOnRole: this.refr, fashion: this.refr });
  }

  /** Lists the mounts anew; the chosen one stays. */
  override refr(): void {
    const listed = mounts().filter(({ id }) => {
      const first = cm.zhanhunqihe[id]?.[0];
      return first?.isshow === 1 || (first && !first.isshow && isOwned(id));
    });
    const faces = listed.map((row): FormFace => {
      const { id, name = '' } = row;
      const level = isOwned(id) ? `契合${gd.zhanling.newHuanhuaZLDic[id] ?? 0}%` : '未获得';
      return { id, name, icon: mountPicture(row), level, isOwned: isOwned(id), isWorn: gd.player.zuoqi === id, hint: calls(id) };
    });
    listFaces(this.itemlist, faces);
    this.showMount();
  }

  private get mount(): TitleRow | undefined {
    return cm.title[this.itemlist.selectedItem?.id ?? 0];
  }
  private get fit(): number {
    return gd.zhanling.newHuanhuaZLDic[this.mount?.id ?? 0] ?? 0;
  }
  /** The row of the present fit; none for a mount that isn't owned. */
  private get fitRow(): ZhanhunqiheRow | undefined {
    const { id = 0 } = this.mount ?? {};
    return this.fit > 0 || isOwned(id) ? cm.zhanhunqihe[id]?.[this.fit] : undefined;
  }
  private get cost(): Cell {
    return this.fitRow ? this.fitRow.cost : this.mount?.cost;
  }

  private showMount(): void {
    const { mount, fitRow } = this;
    if (!mount) return;
    const { id, nametype } = mount;
    const level = awakened(id);
    const base = level ? { attribute: level.attr, percentage: level.percent } : mount;
    this.img_title.visible = !!nametype;
    this.img_title.source = nametype ? `zl_name${nametype}` : null;
    this.txt_name.text = nametype ? '' : mount.name;
    const text = level ? level.bufftxt || cm.buff[level.buffers ?? 0]?.tipstxt : undefined;
    const skill = level ? text && Html.str(text, CYAN) : buffWords(firstBuff(mount.buffers));
    this.txt_desc.html = skill ?? '';
    this.img_line.visible = Boolean(skill);
    this.showState(fitRow);
    this.showGains(fitRow, base);
    for (const i of ICONS) this[`buff_icon${i}`].filter = (fitRow?.level ?? 0) < FITS[i].percent ? 'grey' : null;
    this.addUseConsumption(costAbove(this.cost), COST_AT.x, COST_AT.y);
    this.showHints();
    this.rider.show(id);
  }
  private showHints(): void {
    const { id = 0 } = this.mount ?? {};
    this.updateHint(this.btn_up0, gd.angler.checkHhRongheByTitleid(id));
    this.updateHint(this.img_juexing, gd.angler.checkJueXingByTitleId(id));
  }
  private showState(row: ZhanhunqiheRow | undefined): void {
    const { id = 0 } = this.mount ?? {};
    const rides = gd.player.zuoqi === id;
    const isFull = !!row && !cm.zhanhunqihe[id]?.[this.fit + 1];
    this.btn_up0.label = isFull ? '已满阶' : row ? '升 阶' : '激 活';
    this.btn_up0.enabled = !isFull;
    this.img_huanhua.visible = !rides;
    this.img_huanhua1.visible = rides;
    this.img_huanhua.enabled = !!row;
    this.img_juexing.enabled = !!row;
    this.img_juexing.filter = row && cm.fashionlevel[id] ? null : 'grey';
  }
  /** The present fit and the next one; for a mount that isn't owned what it gives itself. */
  private showGains(row: ZhanhunqiheRow | undefined, base: Gains): void {
    const next = row && cm.zhanhunqihe[row.titleid]?.[this.fit + 1];
    this.txt_steps.text = stepLine(`${this.fit}%`, next && `${next.level}%`);
    const later = next ? words(sum(next, base), ink.good) : row || !this.mount ? undefined : words(this.mount, ink.good);
    this.txt_gains.tellStep(row ? words(sum(row, base), ink.plain) : '', later, { none: '尚未获得', highest: '已满阶' });
  }

  /** A mount that isn't owned comes out of its items. */
  private activate(): void {
    if (this.fitRow) return;
    for (const [itemId, count] of splitCosts(this.cost)) gd.bag.sendReqUseItem(count, itemId);
  }
  private openAwakening(): void {
    if (cm.fashionlevel[this.mount?.id ?? 0]) spiritEquipment.open(null, AWAKENING.tab);
    else ncm.err('已满级');
  }
}
