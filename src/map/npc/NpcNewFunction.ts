import { lists, named, setting, texts } from '../../config/setting';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { merchant, npcWindow } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { CureModel } from '../../net/modules/CureModel';
import { MapModel } from '../../net/modules/MapModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { UnionModel } from '../../net/modules/UnionModel';
import type { NpcRow } from '../../scene/rows';
import { sayIn } from '../../ui/fitHeight';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { NpcFunction } from './NpcId';

const QUICK_CURE = 124;
/** Before a quick cure that costs something. */
const askToPay = question<[price: number | undefined]>(124);
/** What quick cures cost, from which one on. Before the first step it is the `cost` of question 124. */
const priceSteps = setting(23002, lists('&', named('from|item#count', texts('|'))));
const ABYSS_MAP = 418;

const NpcNewFunctionSkin = skin('NpcNewFunctionSkin', {
  frame: 'dialog',
  w: 420,
  parts: {
    txt_title: {},
    txt_desc: { w: 380, wrap: true, size: 16, pitch: 25, style: 'strong' },
    txt_special0: { w: 380, size: 15, align: 'center' },
    btn_cure0: { text: '免费治疗', look: 'next', w: 150 },
    btn_cure1: { text: '快速治疗', look: 'main', w: 150 },
    btn_g: { text: '前往', look: 'main', w: 170 },
  },
  rows: `txt_desc
         txt_special0
         ~ btn_cure0 btn_cure1 btn_g ~`,
});

/** What the next quick cure costs, "item#count": the last step that is reached counts. */
export function curePrice(base: string, steps: readonly (readonly string[])[], taken: number): string {
  const [, price = base] = steps.findLast(([from]) => Number(from) <= taken + 1) ?? [];
  return price;
}

/** The healer, and NPCs whose one button starts what they are there for. */
export class NpcNewFunction extends withSkin(PopUpBase, NpcNewFunctionSkin) {
  private npcCfg!: NpcRow;
  /** The activity that an NPC of activities stands for. */
  private type = 0;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.cureFree(), this.btn_cure0);
    this.addAutoEventListener(() => this.cureQuickly(), this.btn_cure1);
    this.addAutoEventListener(() => this.onTouchClick(), this.btn_g);
    this.eachSecond(() => this.showYiShiCdTime());

    this.hear(gd.cure, { cooldown: this.showYiShiCdTime, counts: this.updatetimes });
  }

  override refr(): void {
    const [npc] = npcWindow.toldTo(this);
    if (!npc) return;
    this.npcCfg = npc;
    this.type = Number(this.npcCfg.param) || 0;
    this.showInfo();
  }

  private get isHealer(): boolean {
    return !(Object.values(NpcFunction) as number[]).includes(this.npcCfg.id);
  }

  private showInfo(): void {
    const { npcCfg, isHealer } = this;
    this.txt_title.text = npcCfg.title || npcCfg.name;
    sayIn(this, this.txt_desc, npcCfg.depiction ?? '');
    for (const part of [this.btn_cure0, this.btn_cure1]) part.visible = part.includeInLayout = isHealer;
    this.btn_g.visible = this.btn_g.includeInLayout = !isHealer;
    this.txt_special0.visible = isHealer;
    if (isHealer) this.showYiShiCdTime();
    this.updatetimes();
  }

  /** Seconds until the next free cure. */
  private get time(): number {
    return Math.max(0, DateUtil.leftServerTime(gd.cure.readyAt));
  }
  private showYiShiCdTime(): void {
    const { time } = this;
    this.txt_special0.html = `冷却CD: ${Html.str(`${time}秒`, time > 0 ? Html.New165 : Html.New161)}`;
  }
  /** The button tells when a quick cure costs something. */
  private updatetimes(): void {
    this.btn_cure1.label = gd.cure.quickcurebol ? '快速治疗' : '免费速治';
  }

  private cureFree(): void {
    if (this.time > 0) ncm.err('【提示】60秒内只能治疗一次！！！');
    else CureModel.ins().send2(0);
  }
  private cureQuickly(): void {
    if (!gd.cure.quickcurebol) return MapModel.ins().send54();
    const price = curePrice(String(cm.tipsBox[QUICK_CURE]?.cost ?? ''), priceSteps(), gd.cure.curetimes);
    askToPay.costing(price, () => MapModel.ins().send54(), splitNum(price)[1]);
  }

  /** Starts what the NPC is there for. */
  private onTouchClick(): void {
    const { npcCfg } = this;
    if (npcCfg.id === NpcFunction.biqi) gd.inst.sendReqEnterArpgMapMessaged(ABYSS_MAP);
    else if (npcCfg.id === NpcFunction.qmxbsz && this.type > 1) {
      const activity = cm.dailyActivityTime[this.type];
      if (!activity) return;
      if (activity.param) gd.inst.sendReqEnterArpgMapMessaged(splitNum(activity.param)[0]!);
    } else if (npcCfg.id === NpcFunction.banghui) UnionModel.ins().send72();
    else if (npcCfg.id === NpcFunction.shenlong) RoleModel.ins().send46();
    else if (npcCfg.id === NpcFunction.npcstore) merchant.open(npcCfg);
    this.closeUI();
  }
}
