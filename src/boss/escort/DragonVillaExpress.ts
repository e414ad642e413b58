import type { BossTiaoZhanRow } from '../../config/rows';
import { costs, least, setting, text } from '../../config/setting';
import { Answer } from '../../core/Answer';
import { challengePage, worldGarden } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { EscortModel } from '../../net/modules/EscortModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { CostComponent } from '../../ui/item/CostComponent';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { firstOf } from '../parts/words';
import { countsOf, Kind } from './carts';

const ROW = 404;
const MAP = 5279;
/** From which day of the server on an escort of the villa can be finished at once. */
const finishDay = setting(16501, least);
/** What finishing an escort of the villa at once costs, beside the price of its cart. */
const finishCost = setting(16502, { ...costs, read: text.read });
const BETTER = 1;
/** Where the cost and the button of the cart stand: beside those for finishing, or alone. */
const Left = { beside: { cost: 154, go: 135 }, alone: { cost: 255, go: 237 } } as const;

const CART = { w: 212, h: 228 } as const;
/** Where each cart stands, and who carries its goods. */
const CARRIERS = [
  ['gate', '玄龟'],
  ['vault', '宝箱'],
] as const;
/** The foot of the picture, for the name. */
const FOOT = 44;
const name = { kind: 'label', style: 'heading', align: 'center', at: [6, CART.h - 34], w: CART.w - 12 } as const;

const DragonVillaExpressSkin = skin('DragonVillaExpressSkin', {
  w: 432,
  h: 484,
  parts: {
    gp_car0: { kind: 'group', ...CART, touch: true },
    img_car0: { in: 'gp_car0', ...CART },
    name_car0: { ...name, in: 'gp_car0', text: '低级镖车' },
    gp_car1: { kind: 'group', at: [220, 0], ...CART, touch: true },
    img_car1: { in: 'gp_car1', ...CART },
    name_car1: { ...name, in: 'gp_car1', text: '高级镖车' },
    cap_reward: { kind: 'label', style: 'heading', text: '护送奖励', at: [4, 244] },
    txt_times: { size: 14, align: 'right', at: [200, 246], w: 228 },
    list_reward: { at: [4, 276], w: 424, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 12 }) },
    img_rule: { source: 'ui:rule', at: [0, 356], w: 432, h: 2 },
    gp_cost0: { kind: 'group', at: [293, 402] },
    gp_cost: { kind: 'group', at: [Left.alone.cost, 402] },
    btn_go: { look: 'main', at: [Left.alone.go, 440], w: 150, h: 44 },
    btn_finish: { text: '一键完成', look: 'next', at: [293, 440], w: 136, h: 44 },
  },
});

/** The escort of the villa: the player chooses a cart, and on an older server can have it arrive at once. */
export class DragonVillaExpress extends withSkin(UIBase, DragonVillaExpressSkin) {
  private _config: BossTiaoZhanRow | undefined;
  private _selectedCar = BETTER;
  private _inExpressMap = false;
  private _showFinish = false;
  private _costComponent!: CostComponent;
  private _finishCost!: CostComponent;

  protected override myCreated(): void {
    this._costComponent = new CostComponent(this.gp_cost);
    this._finishCost = new CostComponent(this.gp_cost0);
    this.addAutoEventListener(() => this.selectCar(0), this.gp_car0);
    this.addAutoEventListener(() => this.selectCar(BETTER), this.gp_car1);
    this.addAutoEventListener(() => this.onTouchGo(), this.btn_go);
    this.addAutoEventListener(() => this.onTouchFinish(), this.btn_finish);

    this.hear(gd.yabiao, { counts: this.updateTimes });
    this.hear(gd.bag, {
      items: () => {
        this._costComponent.update();
        this._finishCost.update();
      },
    });
  }
  override refr(): void {
    EscortModel.ins().send9(Kind.local);
    this._inExpressMap = gd.map.curMapId === MAP;
    this._config = challengePage.toldTo(this)[0] ?? cm.bossTiaoZhan[ROW];
    this._showFinish = gd.serv.openDay >= finishDay();
    this.gp_cost0.visible = this.btn_finish.visible = this._showFinish;
    const { cost, go } = this._showFinish ? Left.beside : Left.alone;
    this.gp_cost.x = cost;
    this.btn_go.x = go;
    this.selectCar(BETTER);
    this.updateTimes();
  }

  private get cart() {
    return cm.biaoche[this._selectedCar];
  }
  private selectCar(index: number): void {
    this._selectedCar = index;
    for (const [at, [place, carrier]] of CARRIERS.entries())
      this[`img_car${at as 0 | 1}`].source = `ui:card.${place}.${at === index ? 'on' : 'off'}:${carrier}:${FOOT}`;
    this.list_reward.data = BoxUtil.getItemOrBox(this.cart?.reward);
    this.updateCost();
  }
  private updateTimes(): void {
    const { made, most } = countsOf(Kind.local);
    this.txt_times.html = `今日押镖次数：${met(`${made}/${most}`, made < most)}`;
  }
  private updateCost(): void {
    const cost = this.cart?.cost;
    this._costComponent.setCost(cost || '');
    this.btn_go.label = this._inExpressMap ? `接取${this._selectedCar === BETTER ? '高级' : '低级'}镖车` : '立即前往';
    if (this._showFinish) this._finishCost.setCost([finishCost(), cost].filter(Boolean).join('&'));
  }

  private travel(): void {
    Logic.deliverToFindNpc(firstOf(this._config?.deliver));
    worldGarden.close();
  }
  private onTouchGo(): void {
    if (!this._inExpressMap) this.travel();
    else if (this._costComponent.satisfied(true)) gd.yabiao.requestStart(this._selectedCar, Kind.local);
  }
  private onTouchFinish(): void {
    if (!this._inExpressMap) this.travel();
    else if (this._finishCost.satisfied(true)) this.onekeyCallback(Answer.AGREE);
  }
  /** The better cart is taken first; then whatever is on its way arrives. */
  private onekeyCallback(answer: unknown): void {
    if (answer !== Answer.AGREE) return;
    if (this._selectedCar === BETTER) EscortModel.ins().send5(0, 0, 1);
    EscortModel.ins().send8();
  }
}
