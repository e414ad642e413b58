import { Item } from '../../config/item';
import { numbers, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { Answer, agreed, question } from '../../core/Answer';
import { Capability } from '../../core/Capability';
import { cm, gd, mStage, ncm } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { NewgeniusModel } from '../../net/modules/NewgeniusModel';
import { ShownClip } from '../../ui/figures/ShownClip';
import { fitting } from '../../ui/fitHeight';
import { costLine } from '../../ui/growthSlots';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { cellRecord } from '../../ui/item/CellRecord';
import { iconOf } from '../../ui/item/itemTip';
import { PopUpBase } from '../../ui/PopUpBase';
import { wordPicture } from '../../ui/wordPicture';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { talentDetail } from '../doors';
import { ENDLESS, highest, isOpen, learned, rowAt, rowsOfNode } from './nodes';

const W = 400;
const words = { w: W - 48, h: 66, pitch: 22 } as const;

const Talent0SeePanelSkin = skin('Talent0SeePanelSkin', {
  frame: 'dialog',
  title: '天赋',
  w: W,
  h: 380,
  parts: {
    img_disc: { at: [24, 62], source: 'ui:disc', w: 72, h: 72 },
    talentIcon: { kind: 'image', at: [36, 74], w: 48, h: 48 },
    talentName: { kind: 'label', at: [112, 74], w: 260, style: 'heading' },
    txt_condition: { at: [112, 104], w: 260, color: '#FF7A66' },
    txt_now: { at: [24, 146], style: 'heading', text: '当前效果' },
    txt_descCur: { kind: 'longText', at: [24, 172], ...words },
    txt_next: { at: [24, 236], style: 'heading', text: '下一级' },
    txt_descNext: { kind: 'longText', at: [24, 262], ...words },
    txt_cost: { at: [24, 332], w: 200, style: 'strong' },
    Btn: { kind: 'button', at: [W - 144, 322], look: 'main', text: '学 习', w: 120 },
  },
});
const GREEN = 0x01f801;
/** What each level of the last node adds. */
const EACH = { attack: [8064, 10_080], defence: [4032, 5040], life: 126_000 } as const;

function endlessWords(level: number): string {
  const green = (value: number) => Html.str(value * level, GREEN);
  const span = ([low, high]: readonly [number, number]) => `${green(low)}-${green(high)}`;
  return `角色攻魔道增加${span(EACH.attack)}\n角色双防增加${span(EACH.defence)}\n角色血量增加${green(EACH.life)}`;
}

/** A node of the graph, and the way to learn it. */
export class Talent0SeePanel extends withSkin(PopUpBase, Talent0SeePanelSkin) {
  private get node(): number {
    return talentDetail.toldTo(this)[0] ?? 0;
  }
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.learn(), this.Btn);

    this.hear(gd.talent, {
      talents: () => {
        this.refr();
        CommonUtils.showonceEffect('upgradeSuccess', this, W / 2, 100);
      },
    });
  }

  override refr(): void {
    const { node } = this;
    const row = rowAt(node);
    const level = learned(node) ?? 0;
    const isEndless = node === ENDLESS && level > 0;
    const next = isEndless || rowsOfNode(node)[level + 1];
    const canLearn = isOpen(node) && !!next;
    this.talentIcon.source = iconOf({ [Item.icon]: row?.icon });
    this.talentName.text = `${row?.name ?? ''} Lv.${level}${node === ENDLESS ? '' : `/${highest(node)}`}`;
    this.txt_condition.html = !next ? '已满级' : canLearn ? '' : (row?.levelUpCondition ?? '');
    this.txt_descCur.html = (isEndless ? endlessWords(level) : row?.tips) || '无';
    this.txt_descNext.html = (next === true ? endlessWords(level + 1) : next?.tips) || '无';
    this.Btn.visible = this.txt_cost.visible = canLearn;
    this.txt_cost.text = `消耗天赋点：${row?.cost ?? 0}`;
  }
  private learn(): void {
    if ((gd.talent.talentInfo?.geniusCount ?? 0) >= (rowAt(this.node)?.cost ?? 0)) NewgeniusModel.ins().send3(this.node);
    else ncm.err('天赋点不足！');
  }
}

const Talent0AttrPanelSkin = skin('Talent0AttrPanelSkin', {
  frame: 'dialog',
  title: '等级属性',
  w: 300,
  h: 300,
  parts: { txt_curAttr: { kind: 'longText', at: [28, 66], w: 244, h: 214, pitch: 23 } },
});

/** What the level of the talents gives. */
export class Talent0AttrPanel extends withSkin(PopUpBase, Talent0AttrPanelSkin) {
  private fit = (): void => {};

  protected override myCreated(): void {
    this.fit = fitting(this, this.txt_curAttr);
  }

  override refr(): void {
    const level = gd.talent.talentInfo?.geniusLevel;
    const gains = level === undefined ? '' : CommonUtils.getUIShowAttr(cm.talentLevel[level]?.attribute);
    this.txt_curAttr.html = gains || '天赋升级后，这里会列出属性';
    this.fit();
    if (Capability.mobileUI) this.listen(mStage, 'tap', () => this.closeUI());
  }
}

const TalentBuySkillSkin = skin('TalentBuySkillSkin', {
  frame: 'dialog',
  title: '天赋秘籍',
  w: 480,
  h: 380,
  parts: {
    txt_title: {},
    img_title: { at: [140, 10], w: 200, h: 36, touch: false },
    img_bg: { at: [20, 62], w: 440, h: 190, touch: false },
    grp_eff: { at: [20, 62], touch: false },
    list_items: { at: [20, 262], w: 440, h: 60, cell: BagEquipRender, layout: horizontal({ gap: 8, align: 'center' }) },
    btn_buy: { at: [336, 326], look: 'main', text: '购 买', w: 124 },
  },
});

/** Where each career buys the book of talent skills: rows of `store`. */
const books = setting(196003, numbers());
/** Before the book is bought while its `buyCondition` doesn't hold. Yes closes the offer, no buys. */
const ask = question(1207);

/** The book with the skills of the own career. */
export class TalentBuySkill extends withSkin(PopUpBase, TalentBuySkillSkin) {
  protected override myCreated(): void {
    const picture = `resource/jpg/talentSkill/bg${gd.player.career}.jpg`;
    this.img_bg.source = addresses.of(picture) ? picture : 'ui:stage.library:spell-book';
    wordPicture(this.img_title, this.txt_title, `tlt_ski_career${gd.player.career}`);
    new ShownClip(this.grp_eff, { x: 80, y: 20 }).show('talentSkillEff');
    this.addAutoEventListener(() => this.buy(), this.btn_buy);
  }
  private get row() {
    return cm.store[books()[gd.player.career - 1] ?? 0];
  }
  override refr(): void {
    const { row } = this;
    this.list_items.data = splitCosts(row?.itemId).map(([itemId, count]) => cellRecord(itemId, count));
    this.addUseConsumption(row?.price ? costLine(`${row.moneyType}#${row.price}`) : null, 20, 332);
  }
  private buy(): void {
    const { row } = this;
    const buy = () => gd.store.commonBuy(row, 1);
    if (!row?.buyCondition || Logic.checkCondition(row.buyCondition)) buy();
    else
      ask.answered(answer => {
        if (agreed(answer)) this.closeUI();
        else if (answer !== Answer.CLOSE_SELECT) buy();
      });
  }
}
