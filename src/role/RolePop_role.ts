import { Capability } from '../core/Capability';
import { cm, emIns, gd, tips } from '../core/live';
import type { Touch } from '../engine/events';
import { Image } from '../engine/Image';
import { Label } from '../engine/Label';
import { ItemRenderer } from '../engine/List';
import { tile } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { UIBase } from '../ui/UIBase';
import { CommonUtils } from '../util/CommonUtils';
import { Logic } from '../util/Logic';

declare module '../config/rows' {
  interface AttributeScoreRow {
    /** The row shows only while this holds. */
    condition?: number;
    tips?: string;
  }
}

/** A line of the page: rich words about it come with a touch. */
interface AttributeLine {
  id?: number;
  name: string;
  value: string;
  tips?: string;
}

const LIFE = 1;
const MANA = 36;
/** Attributes that everybody has some of. */
const GIVEN: Readonly<Record<number, number | undefined>> = { 531: 5000, 2031: 15_000 };
const PERCENT = 2;
const SHARE = 3;
const TIP = { x: -40, y: 46 };
const WIDTH = 298;
const HEIGHT = 52;

/** One attribute. A touch tells what it does. */
class AttributeRow extends ItemRenderer<AttributeLine> {
  private readonly caption = new Label({ size: 17, color: '#9AA7A3' });
  private readonly attribute = new Label({ size: 18, align: 'right' });

  protected override createChildren(): void {
    this.setSize(WIDTH, HEIGHT);
    this.touchArea = true; // the mouse finds it between its words as well
    this.addChild(new Image('role_txtbg', WIDTH, HEIGHT)).touchEnabled = false;
    this.addChild(this.caption).setPosition(14, 15);
    this.addChild(this.attribute).setPosition(112, 14).width = WIDTH - 126;
    if (Capability.mobileUI) this.on('tap', this.overs, this);
    else this.on('over', this.overs, this).on('out', () => tips.closeTip());
  }

  protected override dataChanged(): void {
    this.touchEnabled = !!this.data?.tips;
    this.caption.text = this.data && `${this.data.name}  :`;
    this.attribute.text = this.data?.value;
  }

  private overs(touch: Touch): void {
    const { x, y } = this.localToGlobal();
    tips.showTips(8, this.data!.tips, 3, x + TIP.x, y + TIP.y);
    if (Capability.mobileUI) touch.stop();
  }
}

const NewheroPop_roleSkin = skin('NewheroPop_roleSkin', {
  w: 628,
  h: 488,
  parts: {
    img_panel: { source: 'ui:inset', w: 628, h: 488 },
    grp_attr: {
      kind: 'list',
      at: [12, 12],
      w: 604,
      h: 464,
      scroll: 'down',
      cell: AttributeRow,
      layout: tile({ columns: 2, gap: 8, rowGap: 6 }),
    },
  },
});

/** A hundredth of a percent, with as many decimals as it needs. */
const percent = (value: number): string => `${(value / 100).toFixed(value % 100 === 0 ? 0 : value % 10 === 0 ? 1 : 2)}%`;

/** Every attribute that the table lets the player see, in its order. `told` writes the amounts. */
export function attributeLines(told: (amount: number) => string = String): AttributeLine[] {
  const { attribute, punishmentNum } = gd.player;
  const own = emIns.firstPlayer?.playerObject;
  const lines: AttributeLine[] = [];
  for (const id of CommonUtils.getAttrIndex(Object.keys(attribute))) {
    const row = cm.attribute_score[id];
    if (!row?.display || CommonUtils.isSpecialAttrMax(id) || !Logic.checkCondition(row.condition)) continue;
    const value = (attribute[id] ?? 0) + (GIVEN[id] ?? 0);
    if (CommonUtils.isSpecialAttr(id)) {
      const most = CommonUtils.getMaxAttrId(id);
      const upper = attribute[most];
      const range = upper ? `${told(value)}﹣${told(upper)}` : '0';
      lines.push({ id, name: CommonUtils.getSpecialAttrName(id), value: range, tips: cm.attribute_score[most]?.tips });
      continue;
    }
    const share = () => `${value}(${((100 * value) / gd.player.getLvParam()).toFixed(2)}%)`;
    let text = row.type === SHARE ? share() : row.type === PERCENT ? percent(value) : told(value);
    if (id === LIFE) text = `${told(own?.delayhp ?? 0)}/${told(value)}`;
    if (id === MANA) text = `${told(own?.delayMp ?? 0)}/${told(value)}`;
    lines.push({ name: row.description, value: text, tips: row.tips });
  }
  return [...lines, { name: '罪恶值', value: String(punishmentNum) }];
}

/** All attributes of the character. */
export class RolePop_role extends withSkin(UIBase, NewheroPop_roleSkin) {
  protected override myCreated(): void {
    this.hear(gd.player, { power: this.showDetailAttr, life: this.showDetailAttr });
    this.hear(gd.arpgInst, { life: this.showDetailAttr, mana: this.showDetailAttr });
  }

  override refr(): void {
    this.showDetailAttr();
  }

  private showDetailAttr(): void {
    if (gd.player.uid) this.grp_attr.data = attributeLines();
  }
}
