import { setting, texts } from '../../config/setting';
import { question } from '../../core/Answer';
import { cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import type { Button } from '../../engine/Button';
import type { Input } from '../../engine/Input';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { helpKey, offerHelp } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { EIGHTS, luckySum } from './eights';
import type { RedPacket } from './UnionData';

const MONEY = 2;
const LEAST = 1000;
const CARD = { w: 140, h: 172 } as const;

const PacketSkin = skin('UnionPopRedInfoRenderSkin', {
  frame: 'row',
  ...CARD,
  parts: {
    img_icon: { at: [46, 14], w: 48, h: 48, source: 'ui:icon:envelope:FF9A7A:CF4330' },
    txt_name: { at: [8, 68], w: 124, size: 15, align: 'center', color: '#F4EAD3' },
    txt_message: { at: [8, 92], w: 124, style: 'small', align: 'center' },
    btn_grab: { at: [22, 122], w: 96, h: 36, text: '抢', look: 'main' },
    txt_state: { at: [8, 130], w: 124, align: 'center', style: 'dim' },
  },
});

/** A red packet of the guild: grabbed once, as long as something is left. */
class UnionPopRedInfoRender extends withSkin(ItemRenderer<RedPacket>, PacketSkin) {
  protected override createChildren(): void {
    this.btn_grab.on('tap', () => this.data && UnionModel.ins().send41(this.data.id));
  }
  protected override dataChanged(): void {
    const { name = '', message = '', isGet, isNull } = this.data ?? {};
    this.txt_name.text = name;
    this.txt_message.text = message;
    this.btn_grab.visible = !isGet && !isNull;
    this.txt_state.text = isGet ? '已抢到' : isNull ? '已抢完' : '';
    this.img_icon.alpha = this.btn_grab.visible ? 1 : 0.5;
  }
}

type Grab = NonNullable<RedPacket['records'][number]>;
const SIDE = 272;

const RecordSkin = skin('UnionPopRedInfoRecordRenderSkin', {
  w: SIDE - 24,
  h: 26,
  parts: {
    txt_name: { w: 150, h: 26, valign: 'middle' },
    txt_money: { at: [150, 0], w: SIDE - 174, h: 26, valign: 'middle', align: 'right', color: '#F4C566' },
  },
});

/** Who got how much out of a packet. */
class UnionPopRedInfoRecordRender extends withSkin(ItemRenderer<Grab>, RecordSkin) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data?.name ?? '';
    this.txt_money.text = this.data?.money ?? '';
  }
}

const LEFT = 752 - SIDE - 12;
const RIGHT = LEFT + 12;
const field = (y: number) => ({ at: [RIGHT + 70, y], w: SIDE - 82, h: 36 }) as const;
const caption = (y: number, text: string) =>
  ({ kind: 'label', at: [RIGHT + 12, y], h: 36, valign: 'middle', style: 'dim', text }) as const satisfies Part;

const UnionPopRedInfoSkin = skin('UnionPopRedInfoSkin', {
  w: 752,
  h: 464,
  parts: {
    img_ground: { source: 'ui:inset', w: LEFT, h: 464 },
    scro_list: { at: [10, 10], w: LEFT - 20, h: 444 },
    list: { kind: 'list', in: 'scro_list', cell: UnionPopRedInfoRender, layout: tile({ columns: 3, gap: 10 }) },
    img_nored: { source: 'ui:icon:envelope:3E5763:263944', at: [LEFT / 2 - 50, 170], w: 100, h: 100 },
    img_side: { source: 'ui:inset', at: [RIGHT, 0], w: SIDE, h: 464 },
    spt_qred: { kind: 'image', visible: false },
    txt_sum: { at: [RIGHT + 12, 14], w: SIDE - 60, pitch: 22 },
    btn_rules: { ...helpKey, at: [RIGHT + SIDE - 46, 6] },
    cap_records: { kind: 'label', at: [RIGHT + 12, 70], style: 'heading', text: '领取记录' },
    scro_records: { at: [RIGHT + 12, 98], w: SIDE - 24, h: 156 },
    list_records: { in: 'scro_records', cell: UnionPopRedInfoRecordRender, empty: '还没有人领取', layout: vertical({ gap: 0 }) },
    img_rule: { source: 'ui:rule', at: [RIGHT + 12, 262], w: SIDE - 24, h: 2 },
    cap_rmb: caption(274, '灵符'),
    txt_rmb: { kind: 'input', ...field(274), digits: true, maxChars: 8 },
    cap_num: caption(316, '个数'),
    txt_num: { kind: 'input', ...field(316), digits: true, maxChars: 3, prompt: '10' },
    cap_ly: caption(358, '留言'),
    txt_ly: { kind: 'input', ...field(358), maxChars: 12, prompt: '恭喜发财' },
    btn_send: { at: [RIGHT + 50, 408], w: SIDE - 100, h: 44, text: '发红包', look: 'main' },
  } satisfies Record<string, Part>,
});

/** Platforms on which a red packet can hold any sum from 1000 灵符 on. Elsewhere it holds 8888 or more eights. */
const anySum = setting(370110, texts());
const SUM_COLOR = 57;
/** When a red packet can't hold the sum: whether to give another one. */
const askForOther = question<[sum: unknown]>(246);
/** Before a red packet is given. */
const askToSend = question<[sum: number]>(92);
const RULES_TEXT = 156;

/** What stands in a field, else what it proposes. */
const typed = (field: Input): string => field.text || field.promptDisplay.text;
const numberOf = (field: Input): number => (typed(field) === '' ? Number.NaN : Number(typed(field)));

/** Red packets: members give, the others grab. */
export class UnionPopRedInfo extends withSkin(UIBase, UnionPopRedInfoSkin) {
  private minRmb = LEAST;
  private first = true;
  /** The first packet from which the player can still grab. */
  canGetIndex = -1;

  protected override myCreated(): void {
    this.txt_rmb.prompt = String(LEAST);
    this.listen(this.list, 'change', packet => this.showRecords(packet));
    this.addAutoEventListener(() => this.give(), this.btn_send);
    offerHelp(this, this.btn_rules, RULES_TEXT);

    this.hear(gd.union, { redPackets: this.showList });
  }

  override refr(): void {
    UnionModel.ins().send39();
    if (!anySum().includes(String(Vars.platform))) {
      this.minRmb = EIGHTS;
      this.txt_rmb.text = EIGHTS;
      this.txt_rmb.prompt = String(EIGHTS);
    }
    this.showList();
  }

  override get main(): Button {
    return this.btn_send;
  }

  private showList(): void {
    const { unionRedPackList: packets, todayCount, todayMoney } = gd.union;
    const chosen = this.list.selectedItem?.id;
    this.canGetIndex = packets.findIndex(({ isGet, isNull }) => !isGet && !isNull);
    this.list.data = packets;
    this.scro_list.visible = packets.length > 0;
    this.img_nored.visible = !packets.length;
    const inColor = (value: number) => Html.str(value, getCol(SUM_COLOR));
    this.txt_sum.html = `今日共抢到${inColor(todayCount)}个红包\n共计${inColor(todayMoney)}灵符`;
    const shown = packets.find(({ id }) => chosen && id.equals(chosen)) ?? packets[0];
    this.list.selectedItem = shown;
    this.showRecords(shown);
    // The first time the rows stand only after the next picture.
    if (this.first) this.after(50, () => this.toCanGet());
    else this.toCanGet();
    this.first = false;
  }
  private toCanGet(): void {
    const row = Math.floor(Math.max(0, this.canGetIndex) / 3);
    this.scro_list.scrollV = Math.min(this.scro_list.maxV, row * (CARD.h + 10));
  }
  private showRecords(packet: RedPacket | undefined): void {
    this.list_records.data = present(packet?.records);
  }

  /** Looks at the sum first: where only eights are given, another one is proposed. */
  private give(): void {
    const amount = numberOf(this.txt_rmb);
    if (Number.isNaN(amount)) return ncm.err('请输入红包金额');
    const lucky = this.minRmb === EIGHTS ? luckySum(amount) : null;
    if (lucky !== null) {
      const accept = () => {
        this.txt_rmb.text = lucky;
        this.checkAndSend(lucky);
      };
      askForOther(accept, lucky);
    } else if (amount < this.minRmb) ncm.err(`红包最低额度为${this.minRmb}灵符`);
    else this.checkAndSend(amount);
  }

  private checkAndSend(amount: number): void {
    const held = gd.bag.getCount(MONEY);
    const count = numberOf(this.txt_num);
    if (amount > held) return ncm.err(`你的灵符不足，你的当前不绑定灵符为${held}`);
    if (Number.isNaN(count)) return ncm.err('请输入红包个数');
    if (count > (cm.union[gd.union.unionInfo?.unionLevel ?? 0]?.member ?? 0)) return ncm.err('红包个数不能超过本行会人数上限');
    const send = () => UnionModel.ins().send36(Math.trunc(amount), typed(this.txt_ly), Math.trunc(count));
    askToSend(send, Math.floor(amount * 100) / 100);
  }
}
