import { PcKeyBoardEvent, PcKeyBoardManager, PcKeyCode } from '../../core/keyboard';
import { gd, uim } from '../../core/live';
import { toStore } from '../../core/toStore';
import type { Part, PartsOf } from '../../engine/skin';
import type { AnglerData } from '../../ui/AnglerData';
import { normalTips } from '../../ui/normalTips';
import type { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { SYSTEM_BUTTONS } from '../bar/systemTable';
import { buttonParts } from '../buttonParts';
import type { WindowPart } from '../WindowPart';

interface DesktopRow {
  part: string;
  text: string;
  icon: string;
  window: number;
  /** What stands on its key of the keyboard; a link whose key the player chooses. */
  key?: string;
  link?: string;
  /** Where it differs from the same button of the phone. */
  hint?(flags: AnglerData): unknown;
}

/** The buttons of the desktop, row by row. */
const BUTTONS = [
  { part: 'btn_role', text: '状态信息', icon: 'person', window: 501, link: '501#0' },
  { part: 'btn_bag', text: '包裹背包', icon: 'knapsack', window: 541, link: '541#0', hint: a => a.bag_hasItemCanBeUse === 1 },
  { part: 'btn_skill', text: '技能信息', icon: 'spell-book', window: 504, link: '501#3', hint: a => a.skillWakeHint },
  { part: 'btn_map', text: '地图', icon: 'treasure-map', window: 547, key: 'M' },
  { part: 'btn_union', text: '行会', icon: 'flying-flag', window: 506, key: 'F' },
  { part: 'btn_friend', text: '社交', icon: 'chat-bubble', window: 526, key: 'G' },
  { part: 'btn_rank', text: '排名', icon: 'podium', window: 529, key: 'N' },
  { part: 'btn_store', text: '商铺', icon: 'shop', window: 520, key: 'O' },
  { part: 'btn_paimai', text: '拍卖', icon: 'trade', window: 591, key: 'P' },
  { part: 'btn_setting', text: '设置', icon: 'gears', window: 579, link: '579#0' },
  { part: 'btn_hecheng', text: '合成', icon: 'cauldron', window: 518, key: 'I' },
  {
    part: 'btn_cosplay',
    text: '装扮',
    icon: 'cloak',
    window: 545,
    key: 'K',
    hint: a =>
      a.huijiHint ||
      a.huijiHeroHint ||
      [1, 2].some(slot => toStore('fame', 'checkTitleCaoAngle', slot)) ||
      Object.keys(a.cosPlayDevourRedHit).length > 0 ||
      a.bzscHint ||
      Object.keys(a.cosPlayRewardRedHit).length > 0,
  },
  {
    part: 'btn_smelt',
    text: '光翼',
    icon: 'feathered-wing',
    window: 560,
    key: 'U',
    hint: a =>
      a.zhuHunHint ||
      a.starArmBuild ||
      a.herostarArmBuild ||
      a.bagstarArmBuild ||
      [a.wingLvlUp, a.wingZengFu, a.wingHeroZengFu].includes(1) ||
      a.shenZhuHint ||
      a.talentHint,
  },
  { part: 'btn_rein', text: '转生', icon: 'cycle', window: 507, key: 'J' },
  { part: 'btn_qianghua', text: '强星', icon: 'round-star', window: 708, key: '-' },
  { part: 'btn_zhiZun', text: '至尊', icon: 'crown', window: 3012, key: 'L' },
  { part: 'btn_zl', text: '坐骑', icon: 'horse-head', window: 596, key: '=' },
  { part: 'btn_zl2', text: '战灵', icon: 'tiger-head', window: 3005, key: 'PAGE_DOWN' },
  { part: 'btn_gujian', text: '魔装', icon: 'ancient-sword', window: 465, key: 'PAGE_UP' },
  { part: 'btn_xianLing', text: '游侠', icon: 'run', window: 674, key: "'" },
  { part: 'btn_wuhun', text: '武魂', icon: 'soul', window: 3061 },
] as const satisfies readonly DesktopRow[];

type ButtonName = (typeof BUTTONS)[number]['part'];

const SIDE = 36;
const PITCH = 38;
const IN_A_ROW = 11;

export const desktopParts = {
  grp_system: { w: IN_A_ROW * PITCH, h: 2 * PITCH, right: 4, bottom: 31 },
  ...buttonParts(BUTTONS, ({ icon }, at) => ({
    ...{ look: 'hudKey', icon: `ui:icon:${icon}:F4EAD3:E9CF95`, iconSize: 22, w: SIDE, h: SIDE, in: 'grp_system' },
    at: [(at % IN_A_ROW) * PITCH, Math.floor(at / IN_A_ROW) * PITCH],
  })),
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof desktopParts>;

/** The system buttons of the desktop: they tell their key under the mouse, and the keys do the same as they. */
export class DesktopButtons implements WindowPart {
  readonly hears = { 67: () => this.updaRedHint(), 151: () => this.updaRedHint() };

  constructor(private readonly bar: Bar) {
    for (const row of BUTTONS as readonly DesktopRow[]) {
      const button = bar[row.part as ButtonName];
      bar.addAutoEventListener(() => uim.showOrHide(row.window), button);
      normalTips(button, () => `${row.text}${keyOf(row)}`);
    }
    PcKeyBoardManager.on(PcKeyBoardEvent.PCKeyDown, this.press, this);
  }

  refr(): void {
    this.updaRedHint();
  }

  /** A key that the player chose comes before the fixed ones. */
  private press({ keyCode, ctrlKey, altKey }: KeyboardEvent): void {
    if (ctrlKey || altKey || gd.player.checkCustomShortCutKey(keyCode)) return;
    const window = CommonUtils.getUIByKey(keyCode);
    if (window) uim.showOrHide(window);
  }

  private updaRedHint(): void {
    for (const { part, window, hint } of BUTTONS as readonly DesktopRow[]) {
      const test = hint ?? SYSTEM_BUTTONS.find(row => row.window === window)?.hint;
      this.bar.updateHint(this.bar[part as ButtonName], test?.(gd.angler));
    }
  }

  dispose(): void {
    PcKeyBoardManager.off(PcKeyBoardEvent.PCKeyDown, this.press, this);
  }
}

/** The key of a button in brackets, as its tip tells it. */
function keyOf({ key, link }: DesktopRow): string {
  const chosen = link && gd.player.getCustomShortCutkeyByUIType(link);
  const name = key ?? (chosen ? PcKeyCode.getStrByCode(chosen) : '');
  return name && `(${name})`;
}
