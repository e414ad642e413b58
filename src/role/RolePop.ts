import { Capability } from '../core/Capability';
import { gd } from '../core/live';
import type { RadioButton } from '../engine/Button';
import type { List } from '../engine/List';
import { skin, withSkin } from '../engine/skin';
import { PopCommon, page } from '../ui/PopCommon';
import { LowTab, type TabRecord } from '../ui/tabs';
import { Logic } from '../util/Logic';
import { artefacts, divineArtefacts, sixPaths, zodiac } from './doors';

/** The tabs of the character window. */
const RolePopRadio = {
  begin: -1,
  zb: 0,
  zt: 1,
  sx: 2,
  jn: 3,
  FASHION: 4,
  sz: 5,
  pm: 6,
  hz: 7,
  shenZhuang: 8,
  zhuanShu: 9,
} as const;

/** The names and pages of the tabs, by their value. */
export const OWN_TABS: readonly (readonly [name: string, page: string])[] = [
  ['装备', 'RolePop_zb'],
  ['状态', 'RolePop_zt'],
  ['属性', 'RolePop_role'],
  ['技能', 'RolePop_jn'],
  ['法宝', 'RolePopFashion'],
  ['圣灵', 'RolePopShengZhuan'],
  ['破魔', 'RolePop_pmzb'],
  ['魂装', 'RolePopHunZhuan'],
  ['神装', 'RolePopShenZhuang'],
  ['专属', 'RolePop_zhuanShu'],
];

/** Windows that stand beside this one and close with it. */
const BESIDE = [zodiac, sixPaths, divineArtefacts, artefacts];

const MANY = 6;
/** How far tabs reach over each other, and where the first one stands. */
const HIGH = { cell: null, height: 92, overlap: 24, top: 125 };
const LOW = { cell: LowTab, height: 50, overlap: 42, top: 58 };

const RolePopSkin = skin('RolePopSkin', {
  frame: 'window',
  w: 660,
  h: 564,
  parts: {
    topBg: { kind: 'image' },
    txt_title: {},
    txt_name: { at: [22, 15], w: 190, size: 16, font: 'title', color: '#F4EAD3' },
    btn_close: {},
    group_page: { left: 16, right: 16, top: 60, bottom: 16 },
  },
});

/** The player's window onto the own character. */
export class RolePop extends withSkin(PopCommon, RolePopSkin) {
  protected readonly tabs = OWN_TABS;

  protected override myCreated(): void {
    super.myCreated();
    this.alsoCloses(...BESIDE);
    this.radioName = this.tabs.map(([name]) => name);
    if (!Capability.mobileUI) this.btn_close.top = 2; // the window stands at the upper edge there
  }
  protected override setBtnRadioGrp(): void {}

  /** The tabs stand outside of the frame, behind the page. Where there are many, they are low, so that all have room. */
  override createRadio(records: TabRecord[]): List<TabRecord> {
    const { height, overlap, top, cell } = records.length > MANY ? LOW : HIGH;
    this.tabButtonRender = cell;
    this.comVerticalGap = -overlap;
    const list = super.createRadio(records, 0);
    const scro = this.scro!;
    scro.vertical = false;
    scro.setPosition(this.width - 3, top).setSize(53, records.length * height);
    this.setChildIndex(scro, this.children.indexOf(this.group_page));
    return list;
  }

  override refr(): void {
    super.refr();
    this.txt_name.text = gd.player.roleName;
  }

  protected override onRadioSelected(value: number): void {
    this.currSelectRadioIndex = value;
    const [name = '', pageName] = this.tabs[value] ?? [];
    this.changePage(pageName ? page(pageName) : null, name);
    super.onRadioSelected(value);
  }

  protected override showBtnHint(radio: RadioButton): void {
    const { zb, hz } = RolePopRadio;
    const lit = radio.value === zb ? gd.angler.checkShenQiHint() : radio.value === hz && gd.angler.awakeUpHint0;
    this.updateHint(radio, lit, 21, 2);
  }

  /** Left, so that the bag has room beside it. */
  override onResize(): void {
    this.setPosition(90, Capability.mobileUI || Logic.isMiniGame() ? 30 : 0);
  }
}
