import { type Cell, rowsOf, type Table } from '../../config/cm';
import type { KillVipRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RechargeModel } from '../../net/modules/RechargeModel';
import { flyToBag } from '../../ui/flyToBag';
import { helpKey, offerHelp } from '../../ui/help';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { showWords, showYuan } from '../../ui/yuanButton';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';

/** A pack for members of a level. */
interface VipfuliRow {
  level: number;
  recharge: number;
  showcondition?: Cell;
  /** How often it can be bought. */
  time: number;
  reward: Cell;
  rmb: number;
  payrmb: number;
}

declare module '../../config/rows' {
  interface KillVipRow {
    /** What the tier brings; the words before the first "@" are for its pack. */
    explain?: string;
  }
}

declare module '../../config/cm' {
  interface Cm {
    vipfuli: Table<VipfuliRow>;
    /** The texts of the tiers on some platforms. */
    killVipPlatform: Table<KillVipRow>;
  }
}
const HELP = { text: 1210 } as const;
const READY = 1;

const VipStore2Skin = skin('VipStore2Skin', {
  w: 656,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 236, h: 484 },
    img_level: { at: [58, 90], w: 120, h: 120 },
    txt_level: { at: [0, 16], w: 236, align: 'center', style: 'heading', stroke: 1.5 },
    btn_left: { at: [14, 420], w: 96, h: 44, look: 'quiet', text: '上一档' },
    btn_right: { at: [126, 420], w: 96, h: 44, look: 'quiet', text: '下一档' },
    img_words: { source: 'ui:inset', at: [252, 0], w: 404, h: 130 },
    txt_desc: { kind: 'longText', at: [268, 14], w: 334, h: 102, pitch: 22 },
    btn_help: { ...helpKey, at: [606, 8] },
    txt_reward: { at: [252, 146], style: 'heading', text: '礼包内容' },
    list_reward: { at: [252, 178], cell: BagEquipRender, layout: tile({ columns: 6, gap: 8 }) },
    txt_price: { at: [252, 420], w: 210, h: 56, valign: 'middle', pitch: 24 },
    btn_buy: { at: [490, 426], w: 166, h: 46, look: 'main' },
  },
});

/** One cheap pack for each level of the members. */
export class VipStore2 extends withSkin(UIBase, VipStore2Skin) {
  private at = 0;
  private canClaim = false;

  private get packs(): VipfuliRow[] {
    const rows = rowsOf(cm.vipfuli);
    const closed = rows.findIndex(({ showcondition }) => !Logic.checkCondition(showcondition));
    return closed < 0 ? rows : rows.slice(0, closed);
  }
  private get state(): { state: number; hasBuyTimes: number } | undefined {
    return gd.recharge.vipfuliInfo[this.packs[this.at]?.recharge ?? 0];
  }

  protected override myCreated(): void {
    const step = (by: number) => () => {
      this.at = Math.max(0, Math.min(this.packs.length - 1, this.at + by));
      this.refr();
    };
    this.addAutoEventListener(step(-1), this.btn_left);
    this.addAutoEventListener(step(1), this.btn_right);
    this.addAutoEventListener(this.take, this.btn_buy);
    offerHelp(this, this.btn_help, HELP.text);

    this.hear(gd.player, { membership: this.refr });
    this.hear(gd.recharge, {
      packs: () => {
        const could = this.canClaim;
        this.refr();
        if (could && this.isBought) flyToBag(this.list_reward);
      },
    });
  }

  private get isBought(): boolean {
    return this.state?.state === 0 && this.state.hasBuyTimes === this.packs[this.at]?.time;
  }

  override refr(): void {
    const { at, packs } = this;
    const pack = packs[at];
    if (!pack) return;
    const texts = (Logic.isShowKVP() ? cm.killVipPlatform : cm.killVip)[at + 1];
    this.txt_desc.html = splitText(texts?.explain || '', '@')[0] ?? '';
    this.img_level.source = `gVip_${at + 1}`;
    this.img_level.caption = String(at + 1);
    this.txt_level.text = `会员${pack.level}级`;
    this.list_reward.data = BoxUtil.getItemOrBox(pack.reward);
    this.txt_price.html = `原价：${pack.rmb}人民币<br>现价：${Html.str(`${pack.payrmb}人民币`, ink.good)}`;
    this.btn_left.enabled = at > 0;
    this.btn_right.enabled = at < packs.length - 1;
    this.showButton(pack);
  }

  private showButton(pack: VipfuliRow): void {
    const isReady = this.state?.state === READY;
    const isMember = gd.player.vipLevel >= pack.level - 1;
    this.canClaim = isReady && !this.isBought;
    if (this.isBought) showWords(this.btn_buy, '已购买');
    else if (isReady) showWords(this.btn_buy, '领 取');
    else showYuan(this.btn_buy, pack.payrmb);
    this.btn_buy.enabled = !this.isBought && (isReady || isMember);
    this.updateUIEff(this.btn_buy, this.btn_buy.enabled ? UIEffect.BUTTON_EFF_RED : null);
  }

  private take(): void {
    const pack = this.packs[this.at];
    if (this.canClaim && pack) RechargeModel.ins().send14(pack.recharge);
    else Logic.toPayByCfg(cm.recharge[pack?.recharge ?? 0]);
  }
}
