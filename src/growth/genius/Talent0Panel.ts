import { Item } from '../../config/item';
import { condition, lists, numbers, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { places } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { NewgeniusModel } from '../../net/modules/NewgeniusModel';
import { PAGE, slots } from '../../ui/growthSlots';
import { helpKey, offerHelp } from '../../ui/help';
import { iconOf } from '../../ui/item/itemTip';
import { repeatWhileHeld } from '../../ui/repeatWhileHeld';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { talentAttributes, talentDetail, talentSkill } from '../doors';
import { lay, THICK } from '../talents/lines';
import { canRise, ENDLESS, highest, learned, rowsOfNode } from './nodes';

/** The nodes from 1 on: three ways lead to the ninth, three more to the fifteenth. */
const PLACES = [
  [220, 15],
  [207, 100],
  [90, 200],
  [90, 300],
  [220, 200],
  [350, 200],
  [350, 300],
  [220, 300],
  [207, 390],
  [90, 480],
  [90, 580],
  [220, 500],
  [350, 480],
  [350, 580],
  [207, 600],
  [207, 710],
] as const;
const EDGES = '1-2 2-3 3-4 4-9 2-5 5-8 8-9 2-6 6-7 7-9 9-10 10-11 11-15 9-12 12-15 9-13 13-14 14-15 15-16'
  .split(' ')
  .map(edge => splitNum(edge, '-') as [number, number]);
const GREAT = [2, 9, 15, 16];
const SIZE = 70;
const LARGER = 1.35;
/** The tree begins this far left of its first node. */
const LEFT = 70;
const TREE = { w: 376, h: 820 };
const half = (node: number): number => (SIZE / 2) * (GREAT.includes(node) ? LARGER : 1);
const centre = (node: number) => ({ x: PLACES[node - 1]![0] - LEFT + half(node), y: PLACES[node - 1]![1] + half(node) });

const NodeSkin = skin('Talent0NodeSkin', {
  w: SIZE,
  h: SIZE,
  parts: {
    img_frame: { source: 'equip_grid', w: SIZE, h: SIZE },
    img_icon: { at: [13, 8], w: 44, h: 44 },
    txt_level: { at: [3, 50], w: SIZE - 6, align: 'center', size: 13, stroke: 1.5 },
    img_red: { at: [SIZE - 14, 2], source: 'h_hint', w: 12, h: 12, visible: false },
  },
});

/** A node of the graph by its number: grey until it is learned. */
class GeniusNode extends withSkin(ItemRenderer<number>, NodeSkin) {
  protected override dataChanged(): void {
    const node = this.data ?? 0;
    const level = learned(node);
    const isGreat = GREAT.includes(node);
    this.scale = isGreat ? LARGER : 1;
    this.img_frame.source = isGreat ? 'role_icon' : 'equip_grid';
    this.img_icon.source = iconOf({ [Item.icon]: rowsOfNode(node)[0]?.icon });
    this.img_icon.filter = level === undefined ? 'grey' : null;
    this.txt_level.text = node === ENDLESS ? String(level ?? 0) : `${level ?? 0}/${highest(node)}`;
    this.img_red.visible = canRise(node);
  }
}

const SIDE = 400;
const Talent0PanelSkin = skin('Talent0PanelSkin', {
  ...PAGE,
  parts: {
    img_stage: { ...slots.stage, source: 'ui:stage:far', w: 386, h: PAGE.h },
    scro_tree: { at: [5, 5], w: TREE.w, h: PAGE.h - 10 },
    grp_tree: { in: 'scro_tree', ...TREE },
    grp_lines: { in: 'grp_tree', ...TREE, touch: false },
    list_nodes: { in: 'grp_tree', ...TREE, cell: GeniusNode, layout: places(PLACES.map(([x, y]) => [x - LEFT, y] as const)) },
    img_more: { at: [180, PAGE.h - 26], source: 'ui:arrow.down', w: 26, h: 20, touch: false },
    img_side: { ...slots.side, at: [SIDE - 6, 0], w: 210, h: 330 },
    btn_question: { ...helpKey, at: [SIDE + 158, 6] },
    talentLv: { kind: 'label', at: [SIDE + 8, 14], style: 'heading' },
    talentPoint: { kind: 'label', at: [SIDE + 8, 44], style: 'strong' },
    btn_attr: { at: [SIDE + 8, 76], look: 'quiet', text: '等级属性', w: 104, h: 32 },
    txt_attr0: { ...slots.now, at: [SIDE + 8, 122], w: 180, h: 126 },
    talentskill0: { kind: 'image', at: [SIDE + 30, 258], w: 60, h: 60 },
    talentskill1: { kind: 'image', at: [SIDE + 108, 258], w: 60, h: 60 },
    expGroup: { at: [SIDE - 6, 340], w: 210, h: 80 },
    img_exp: { in: 'expGroup', source: 'ui:plate.lit', w: 210, h: 80 },
    expValue: { kind: 'label', in: 'expGroup', at: [10, 12], w: 190, align: 'center', style: 'strong', pitch: 20 },
    rect_exp: { kind: 'progress', in: 'expGroup', at: [14, 58], w: 182, h: 10 },
    upstarBtnRed: { kind: 'image', in: 'expGroup', at: [194, 3], source: 'h_hint', w: 12, h: 12 },
    btn_skill: { at: [SIDE + 22, 432], look: 'main', text: '天赋秘籍', w: 150 },
  },
});

const EXPERIENCE = 8001;
/** Milliseconds before a held touch counts again: a slow one still raises a single level. */
const PAUSES = [400, 100];
const HELP = 1590;
/** Who is offered the book of talent skills, as long as he has learned none of them. */
const bookOpen = setting(196001, condition);
/** The two talent skills of each career. */
const bookSkills = setting(196002, lists('|', numbers()));

/** Sixteen talents that branch and meet again, and the level that brings their points. */
export class Talent0Panel extends withSkin(UIBase, Talent0PanelSkin) {
  private readonly lines: Image[] = [];
  private levelSeen = 0;

  protected override myCreated(): void {
    for (const [from, to] of EDGES) {
      const line = this.grp_lines.addChild(new Image(null, 1, THICK));
      lay(line, centre(from), centre(to));
      this.lines.push(line);
    }
    this.list_nodes.selectable = false;
    this.listen(this.scro_tree, 'scrollEnd', () => {
      this.img_more.visible = this.scro_tree.scrollV < this.scro_tree.maxV;
    });
    this.expGroup.touchArea = true;
    this.listen(this.list_nodes, 'itemTap', ({ item }) => talentDetail.toggle(item));
    repeatWhileHeld(this, this.expGroup, { act: () => this.rise(), within: true, pauses: PAUSES });
    offerHelp(this, this.btn_question, HELP);
    this.addAutoEventListener(() => talentAttributes.toggle(), this.btn_attr);
    this.addAutoEventListener(() => talentSkill.toggle(), this.btn_skill);

    this.hear(gd.talent, { talents: this.showTalents });
    this.hear(gd.bag, { items: this.showTalents });
    this.hear(gd.skill, { skills: this.showBook });
  }
  override refr(): void {
    this.showTalents();
    this.showBook();
  }

  private showTalents(): void {
    const { geniusCount = 0, geniusLevel } = gd.talent.talentInfo ?? {};
    const row = geniusLevel === undefined ? undefined : cm.talentLevel[geniusLevel];
    this.talentskill0.source = `talent_skill_${gd.player.career}_0`;
    this.talentskill1.source = `talent_skill_${gd.player.career}_1`;
    this.talentPoint.text = `天赋点：${geniusCount}`;
    this.talentLv.text = `天赋等级 ${geniusLevel ?? 0}`;
    this.showExperience(Math.floor(row?.upgrade ?? 0));
    if (geniusLevel && this.levelSeen && geniusLevel > this.levelSeen) CommonUtils.showonceEffect('upgradeSuccess', this, 193, 200);
    this.levelSeen = geniusLevel ?? 0;
    this.txt_attr0.html = row?.attribute ? CommonUtils.getUIShowAttr(CommonUtils.getNewAttr([row.attribute])) : '暂无属性';
    this.list_nodes.data = PLACES.map((_, at) => at + 1);
    for (const [at, [, to]] of EDGES.entries()) {
      const [picture, drawn] = learned(to) === undefined ? ['talent_line6', 'ui:thread.off'] : ['talent_line5', 'ui:thread.on'];
      this.lines[at]!.source = addresses.of(picture!) ? picture : drawn;
    }
  }
  private showExperience(needed: number): void {
    const held = gd.bag.getCount(EXPERIENCE, true);
    this.expGroup.visible = needed > 0;
    this.expValue.html = met(`${held}/${needed}\n经验值`, held >= needed);
    this.rect_exp.value = held / needed;
    this.upstarBtnRed.visible = held >= needed;
    this.img_exp.source = held >= needed ? 'ui:plate.lit' : 'ui:plate';
  }

  /** Spends experience on a level; false when it can't. */
  private rise(): boolean {
    const row = cm.talentLevel[gd.talent.talentInfo?.geniusLevel ?? 0];
    if (!row?.upgrade) return false;
    const enough = gd.bag.getCount(EXPERIENCE, true) >= row.upgrade;
    if (enough) NewgeniusModel.ins().send1();
    else ncm.err('经验不足！');
    return enough;
  }

  /** The book is offered until one of its skills is learned. */
  private showBook(): void {
    const hasSkill = bookSkills()[gd.player.career - 1]?.some(id => (gd.skill.roleSkillObject.skillDic[id]?.level ?? 0) > 0);
    this.btn_skill.visible = !hasSkill && Logic.checkCondition(bookOpen());
  }
}
