import type { Cell, Table } from '../../config/cm';
import type { RechargeRow } from '../../config/rows';
import { lists, named, numbers } from '../../config/setting';
import { cm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { showClosed, showYuan } from '../../ui/yuanButton';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';

/** The form of the settings that say with which payment a fund begins. */
export const fundPayments = lists('&', named('turn#payment', numbers()));

/** The fund of a tower, as the player holds it in the present turn. */
export interface Fund {
  /** Of the tower. */
  name: string;
  turn: number;
  /** The next floor to climb. */
  storey: number;
  isActive: boolean;
  claimed: Readonly<Record<number, boolean>>;
  rows: Table<{ id?: number; nun: Cell; reward?: Cell }> | undefined;
  /** What begins it, by turn. */
  payments: readonly (readonly number[])[];
  claim(id: number): void;
}
interface Step {
  id: number;
  label: string;
  reward: Cell;
  state: keyof typeof STATES;
  claim(): void;
}

/** Words and numbered colours. */
const STATES = { inactive: ['未激活', 49], claimed: ['已领取', 50], ready: ['可领取', 50], open: ['未通关', 49] } as const;

/** One step of a fund. */
class GodTowerFundRender extends withSkin(
  ItemRenderer<Step>,
  skin('GodTowerFundRenderSkin', {
    frame: 'row',
    w: 560,
    h: 72,
    parts: {
      txt_need: { style: 'strong', at: [18, 24], w: 160 },
      list_items: { at: [186, 6], cell: BagEquipRender, layout: tile({ columns: 4, gap: 6 }) },
      txt_state: { size: 14, align: 'right', at: [452, 27], w: 90 },
      btn_get: { text: '领 取', look: 'main', at: [446, 16], w: 100, h: 40 },
      img_hint: { source: 'ui:dot', at: [538, 12], w: 12, h: 12 },
    },
  }),
) {
  protected override createChildren(): void {
    this.btn_get.on('tap', () => this.data?.claim());
  }
  protected override dataChanged(): void {
    const { data } = this;
    const isReady = data.state === 'ready';
    const [words, color] = STATES[data.state];
    this.txt_need.text = data.label;
    this.list_items.data = BoxUtil.getItemOrBox(data.reward);
    this.txt_state.html = Html.str(words, getCol(color));
    this.txt_state.visible = !isReady;
    this.btn_get.visible = this.img_hint.visible = isReady;
    this.shining = isReady;
  }
}

const GodTowerFundSkin = skin('GodTowerFundSkin', {
  frame: 'dialog',
  title: '登塔基金',
  w: 600,
  h: 480,
  parts: {
    txt_round: { style: 'heading', at: [22, 64] },
    txt_caption: { style: 'dim', text: '已通关', at: [120, 67] },
    txt_mylevel: { style: 'strong', at: [170, 65] },
    btn_active: { look: 'main', at: [440, 58], w: 136, h: 40 },
    list_fund: { at: [20, 106], w: 560, h: 350, scroll: 'down', cell: GodTowerFundRender, layout: vertical({ gap: 8 }) },
  },
});

/** A fund that pays for floors: it is bought anew for each turn. */
export abstract class FundPop extends withSkin(PopUpBase, GodTowerFundSkin) {
  protected abstract readonly fund: Fund;

  protected override myCreated(): void {
    this.addAutoEventListener(() => Logic.toPayByCfg(this.price), this.btn_active);
  }

  /** What the fund of the present turn costs. */
  private get price(): RechargeRow | undefined {
    const { payments, turn } = this.fund;
    const [, payment = 0] = payments.find(([of]) => of === turn) ?? [];
    return cm.recharge[payment];
  }

  protected showFund(): void {
    const { name, turn, storey, isActive, claimed, rows = {}, claim } = this.fund;
    this.txt_round.text = `第${turn}轮`;
    this.txt_mylevel.text = `${storey - 1}层`;
    if (isActive) showClosed(this.btn_active, '已激活');
    else showYuan(this.btn_active, this.price?.rmb, '激活');
    const steps = Object.keys(rows).map((key): Step => {
      const id = Number(key);
      const { nun, reward } = rows[id]!;
      const state = !isActive ? 'inactive' : claimed[id] ? 'claimed' : storey > Number(nun) ? 'ready' : 'open';
      return { id, label: Number(nun) ? `通关${name}${nun}层` : '激活后即可领取', reward, state, claim: () => claim(id) };
    });
    this.list_fund.data = steps.sort((a, b) => Number(!!claimed[a.id]) - Number(!!claimed[b.id]) || a.id - b.id);
  }
}
