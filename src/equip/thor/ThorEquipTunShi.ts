import { type Cell, entriesOf } from '../../config/cm';
import { Item } from '../../config/item';
import type { LeishenRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { clock } from '../../engine/clock';
import { places } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { gainsIn } from '../../ui/growthSlots';
import { costLine, UseConsumptionOb } from '../../ui/item/UseConsumptionOb';
import { TextPanel } from '../../ui/TextPanel';
import { CommonUtils } from '../../util/CommonUtils';
import { type Gains, gainText } from '../../util/gains';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { canPayDevouring, devourCost, devoured, stageAt } from './devour';
import { type PartRecord, partRecord } from './steps';
import { thorSuitText } from './suit';
import { ThorEquip, thorParts, X } from './ThorEquip';
import { ThorEquipItem } from './ThorEquipItem';

/** A part whose rank also counts the stages that it has devoured. */
class ThorTunShiItem extends ThorEquipItem {
  /** The effect of what the rank costs. */
  protected override effectOf({ cost }: LeishenRow): number {
    return Logic.getIconEffect(cm.item[splitNum(cost)[0] ?? 0]?.[Item.iconEffect]);
  }
  protected override rankText({ info, part }: PartRecord): string {
    return `${Logic.SectionToChinese((info?.level ?? 0) + stageAt(gd.player.getTunShiLvBySub(part)).passed)}阶`;
  }
}

const SERIES = 11;
const SIDES = Array.from({ length: 8 }, (_, i) => [i < 4 ? 4 : 270, (i % 4) * 84] as const);

const gains = gainsIn(X, 46, 214, 148);

const TunShiSkin = skin('ThorEquipTunShiSkin', {
  w: 604,
  h: 484,
  parts: {
    ...thorParts,
    list_parts: { at: [0, 8], cell: ThorTunShiItem, layout: places(SIDES) },
    txt_name: { ...thorParts.txt_name, at: [X, 10], align: 'left' },
    txt_now: gains.heading,
    txt_next: gains.note,
    txt_cur: gains.rows,
    txt_devour: { at: [X, 198], style: 'heading', text: '吞噬' },
    tunshi_attr2: { kind: 'label', at: [X, 222], w: 214, h: 40, style: 'small', wrap: true, pitch: 20 },
    tunshi_pro: { kind: 'progress', at: [X, 265], w: 214, h: 16, fill: 'F4C566' },
    tunshi_attr: { kind: 'longText', at: [X, 286], w: 214, h: 82, pitch: 20 },
    tunshi_cost: { kind: 'group', at: [X, 370], w: 214, h: 32 },
    tunshi_price1: { kind: 'cost', in: 'tunshi_cost' },
    tunshi_price2: { kind: 'cost', in: 'tunshi_cost' },
    btn_tunshi: { at: [352, 432], look: 'next', text: '一键吞噬', w: 124 },
    grp_cost: { ...thorParts.grp_cost, at: [98, 442], w: 250 },
  },
});

const RULES = 10_003;
const NOTE = 10_004;
const NEXT = 500;

/** The series that devours: parts rise like all others, and eat on beside. */
export class ThorEquipTunShi extends withSkin(ThorEquip, TunShiSkin) {
  override selectRadioValue = SERIES;
  protected override readonly thorItem = new ThorTunShiItem();
  protected override readonly suitTitle = '当前套装效果';
  /** Devouring goes on by itself. */
  private req_tunshi = false;
  private selectShowLv = 0;
  private readonly rules = new TextPanel(340, 380);
  private waiting = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, {
      devoured: () => {
        const before = this.selectShowLv;
        this.setInfo();
        if (before < this.selectShowLv) CommonUtils.showonceEffect('qStarSuccessEff', this, 175, 200);
        clock.cancel(this.waiting);
        this.waiting = this.after(NEXT, () => this.goOn());
      },
    });
  }

  protected override wire(): void {
    super.wire();
    this.addChild(this.rules).setPosition(5, 12);
    this.txt_dissolve.visible = this.thorItem.visible = false;
    this.tunshi_attr2.html = Lang.getId(NOTE);
    this.btn_question.off('tap');
    this.btn_question.on('tap', () => this.rules.show('吞噬说明', Lang.getId(RULES)));
    this.listen(this.list_parts, 'change', () => this.stop());
    this.addAutoEventListener(this.devour, this.btn_tunshi);
  }
  override refr(): void {
    super.refr();
    RoleModel.ins().send101();
  }

  protected override records(): PartRecord[] {
    const parts = entriesOf(cm.leishen[SERIES]).sort(([, a], [, b]) => (a[1]?.position ?? 0) - (b[1]?.position ?? 0));
    return parts.map(([key]) => {
      const record = partRecord(this.heroType, SERIES, Number(key));
      return { ...record, bshow: record.bshow || canDevour(record) };
    });
  }

  protected override showPart(): void {
    super.showPart();
    const { part } = this;
    if (!part) return;
    const level = gd.player.getTunShiLvBySub(part.part);
    const { progress, size } = stageAt(level);
    this.selectShowLv = size;
    this.tunshi_pro.value = size ? progress / size : 1;
    this.tunshi_pro.labelDisplay.text = `${progress}/${size}`;
    this.tunshi_attr.html = gainText(withRank(part), true);
    this.showPrice();
    this.btn_tunshi.visible = this.tunshi_cost.visible = level !== limitOf(part);
    this.btn_tunshi.label = this.req_tunshi ? '停止吞噬' : '一键吞噬';
    this.updateHint(this.btn_tunshi, canDevour(part));
  }

  /** Of the first item it tells how much there is, too. */
  private showPrice(): void {
    const [first = '', second] = splitText(devourCost(), '&');
    this.tunshi_price1.data = costLine(first);
    this.tunshi_price2.data = second ? new UseConsumptionOb(second, '', null, false, false, false, 1, true) : null;
    this.tunshi_price2.x = this.tunshi_price1.width;
  }
  private devour(): void {
    const { part } = this;
    if (!part?.info) return ncm.err('请先激活装备');
    if (this.req_tunshi) return this.stop();
    this.req_tunshi = true;
    RoleModel.ins().send102(part.part, 0);
  }
  private goOn(): void {
    if (!this.req_tunshi || !this.part) return;
    if (canDevour(this.part)) RoleModel.ins().send102(this.part.part, 0);
    else this.stop();
  }
  private stop(): void {
    clock.cancel(this.waiting);
    this.req_tunshi = false;
    this.btn_tunshi.label = '一键吞噬';
  }

  protected override suitText(): string {
    const parts = (this.list_parts.data.items as PartRecord[]).map(
      ({ part, info }) => [gd.thor.getTunShiPosName(part), info?.level ?? 0] as const,
    );
    return thorSuitText({ group: SERIES, parts, lead: '激活', caption: () => '件吞噬装备' });
  }
}

/** What a part has devoured and, once it is active, what its rank gives. */
function withRank({ part, info }: PartRecord): Gains {
  const { attribute, percentage } = devoured(part);
  const row = info && gd.thor.getCfgByPartLevel(SERIES, part, info.level);
  const sum = (own: Cell, more: Cell) => (more ? CommonUtils.mergeAttrObj1(String(own ?? ''), String(more)) : own);
  return { attribute: sum(attribute, row?.attribute), percentage: sum(percentage, row?.percentage) };
}

/** How far a part may devour at its rank. */
const limitOf = ({ part, info }: PartRecord): number => gd.thor.getCfgByPartLevel(SERIES, part, info?.level || 1)?.tunshiLimit ?? 0;
const canDevour = (record: PartRecord): boolean =>
  !!record.info && canPayDevouring() && gd.player.getTunShiLvBySub(record.part) < limitOf(record);
