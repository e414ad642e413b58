import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { tile } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { UserModel } from '../../net/modules/UserModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { copyText } from '../copyText';
import { openPage } from '../host';
import {
  type Contact,
  codePicture,
  isForced,
  Kind,
  PICKED_CHANNEL,
  paidCharms,
  paidYuan,
  seniorContact,
  showsCodeOnly,
  superContact,
} from './contacts';

const ContactSkin = skin('FuliPopSuperMemberSkin', {
  w: 604,
  h: 484,
  parts: {
    img_bg: { w: 604, h: 176 },
    txt_head: { at: [24, 24], size: 25, font: 'title', color: '#FFF0C4', stroke: 1.5, text: '超级会员 · 专属客服' },
    txt_need: { at: [24, 78], size: 15, stroke: 1.2, text: '累计充值达到' },
    bit_num: { kind: 'label', horizontalCenter: -102, top: 68, style: 'number', stroke: 1.5 },
    img_person: { at: [420, 6], w: 164, h: 164 },
    list_gift: { at: [0, 196], cell: BagEquipRender, layout: tile({ columns: 8, gap: 8 }) },
    txt_charge: { at: [0, 276], w: 604, align: 'center', size: 16 },
    bit_qq: { kind: 'label', at: [0, 312], w: 604, align: 'center', size: 19, color: '#F4C566' },
    grp_ewm: { at: [0, 190], w: 604, h: 220 },
    grp_ew: { in: 'grp_ewm', at: [0, 0], w: 200, h: 200 },
    img_well: { in: 'grp_ew', source: 'ui:inset', w: 200, h: 200 },
    txt_code: { in: 'grp_ew', w: 200, h: 200, align: 'center', valign: 'middle', style: 'dim', text: '二维码暂未提供' },
    img_code: { in: 'grp_ew', at: [10, 10], w: 180, h: 180 },
    txt_canshow: { in: 'grp_ewm', at: [224, 40], w: 370, size: 17, wrap: true, pitch: 28, text: '扫码添加专属客服\n领取会员礼遇' },
    txt_gaoReTip: { in: 'grp_ewm', at: [224, 120], w: 370, style: 'dim', wrap: true, pitch: 22 },
    btn_consult: { text: '扫码咨询', look: 'next', at: [0, 440], w: 140, h: 44 },
    btn_copyQQ: { text: '复制号码', look: 'next', at: [300, 440], w: 140, h: 44 },
    btn_tj: { text: '立即添加', look: 'next', at: [300, 440], w: 140, h: 44 },
    btn_cz: { text: '前往充值', look: 'main', at: [460, 440], w: 144, h: 44 },
  },
});

const MISSING_COLOUR = 57;
const PREFIXES: Readonly<Record<number, string>> = {
  [Kind.account]: 'QQ公众号：',
  [Kind.number]: '美女QQ：',
  [Kind.wechat]: '美女微信：',
};
const NAMES: Readonly<Record<number, string>> = {
  [Kind.account]: 'QQ公众号',
  [Kind.number]: 'QQ号',
  [Kind.wechat]: '微信',
  [Kind.code]: '二维码',
};

/** A personal contact of the service for who has paid enough, and the gifts that come with it. */
abstract class ContactPage extends withSkin(UIBase, ContactSkin) {
  private contact?: Contact;
  /** Pictures behind the head: while something is missing, and afterwards. */
  protected abstract readonly grounds: readonly [below: number, reached: number];
  protected abstract readonly unit: string;
  protected abstract get paid(): number;
  protected abstract find(): Contact | undefined;

  protected override myCreated(): void {
    this.addAutoEventListener(() => Logic.checkOpenRecharge(false), this.btn_cz);
    this.addAutoEventListener(() => this.contact && copyText(this.contact.value), this.btn_copyQQ);
    this.addAutoEventListener(() => openPage(this.contact?.address), this.btn_tj);

    this.hear(gd.player, { membership: this.draw });
    this.hear(gd.recharge, { payments: () => this.draw() });
  }

  override refr(): void {
    this.draw();
  }

  protected draw(): void {
    const contact = this.find();
    this.contact = contact;
    const { need = 0, kind = 0, value = '', tip = '', picture = '', gifts = [] } = contact ?? {};
    const missing = isForced() ? 0 : need - this.paid;
    const isReached = missing <= 0 && contact !== undefined;
    const isCode = kind === Kind.code || kind === Kind.linkedCode;
    this.showGround(this.grounds[isCode && isReached ? 1 : 0]);
    this.bit_num.text = String(need);
    this.bit_num.horizontalCenter = kind === Kind.code && isReached ? -72 : -102;
    this.img_person.source = picture || null;
    this.list_gift.data = gifts;
    this.list_gift.visible = !(isCode && isReached);
    this.txt_need.visible = this.bit_num.visible = contact !== undefined;
    this.txt_charge.visible = missing > 0 || !contact;
    const lacking = Html.str(`${missing}${this.unit}`, getCol(MISSING_COLOUR));
    this.txt_charge.html = contact ? `您当前还需充值${lacking}，即可显示${NAMES[kind] ?? '信息'}` : '暂无专属客服';
    this.bit_qq.visible = isReached && !isCode;
    this.bit_qq.text = (PREFIXES[kind] ?? 'Q') + value;
    this.btn_copyQQ.visible = isReached && kind === Kind.number;
    this.btn_tj.visible = isReached && kind === Kind.linkedCode;
    this.grp_ewm.visible = isCode && isReached;
    this.img_code.source = isCode ? addresses.of(codePicture(value)) : null;
    this.txt_code.visible = !this.img_code.source;
    this.txt_gaoReTip.text = tip;
    this.btn_consult.visible = isCode && !isReached;
    this.btn_consult.enabled = false;
  }

  protected showGround(number: number): void {
    this.img_bg.source = `resource/jpg/superVip/supervip${number}.jpg`;
  }
}

/** Platforms whose players are told to scan the code on the left. */
const SCANNING = [12, 34];
const CODE_ONLY_GROUND = 5;

/** The page of the super members. */
export class FuliPopSuperMember extends ContactPage {
  protected override readonly grounds = [1, 2] as const;
  protected override readonly unit = '元';
  protected override get paid(): number {
    return paidYuan();
  }
  protected override find(): Contact | undefined {
    return superContact(this.paid);
  }

  override refr(): void {
    super.refr();
    if (!gd.player.tw_supervip_hint) return;
    gd.player.tw_supervip_hint = false;
    gd.angler.redraw();
  }

  protected override draw(): void {
    super.draw();
    if (SCANNING.includes(Number(Vars.platform))) this.txt_canshow.text = '扫码左侧二维码\n领取神秘大礼';
    if (!showsCodeOnly()) return;
    this.showGround(CODE_ONLY_GROUND);
    const { bit_num, txt_need, txt_charge, btn_cz, btn_consult, txt_canshow, list_gift, img_person, txt_gaoReTip } = this;
    for (const part of [bit_num, txt_need, txt_charge, btn_cz, btn_consult, txt_canshow, list_gift, img_person, txt_gaoReTip])
      part.visible = false;
    this.grp_ewm.visible = true;
    this.grp_ew.setPosition(7, 68);
    this.img_code.source = codePicture(superContact()?.value ?? '');
  }
}
/** Who answers on the channel that has several. */
const PEOPLE = [14, 11, 17];
const USUAL = 11;

/** The page of the highest tier. */
export class FuliPopNewSuperMember extends ContactPage {
  syid = 0;
  protected override readonly grounds = [3, 4] as const;
  protected override readonly unit = '灵符';

  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, {
      answerer: (data: unknown) => {
        this.syid = chosenIn(String(data));
        this.draw();
      },
    });
  }

  protected override get paid(): number {
    return paidCharms();
  }
  protected override find(): Contact | undefined {
    return seniorContact(this.syid);
  }

  /** Where the zone chooses who answers, the page waits for it. */
  override refr(): void {
    super.refr();
    if (Number(Vars.$channel) === PICKED_CHANNEL) UserModel.ins().send38();
  }
}

function chosenIn(answer: string): number {
  try {
    const { status, data } = JSON.parse(answer) as { status?: number; data?: { id?: number } };
    const id = Number(data?.id);
    return status === 1 && PEOPLE.includes(id) ? id : USUAL;
  } catch {
    return USUAL;
  }
}
