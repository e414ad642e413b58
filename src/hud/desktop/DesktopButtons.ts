import { askFirst } from '../../core/Answer';
import { reloadPage } from '../../core/host';
import { type Key, keyboard, PcKeyCode } from '../../core/keyboard';
import { emIns, gd, ncm, uim } from '../../core/live';
import type { Part, PartsOf } from '../../engine/skin';
import { SlaveModel } from '../../net/modules/SlaveModel';
import type { AnglerData } from '../../ui/AnglerData';
import { shines } from '../../ui/hints/hint';
import { tellOnHover } from '../../ui/tellOnHover';
import type { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import type { autoParts } from '../bar/AutoButtons';
import type { bagParts } from '../bar/BagButton';
import type { fightModeParts } from '../bar/FightModes';
import { SYSTEM_BUTTONS, type SystemRow } from '../bar/systemTable';
import { buttonParts } from '../buttonParts';
import { from, type WindowPart } from '../WindowPart';

interface DesktopRow {
  part: string;
  text: string;
  icon: string;
  /** The window that it opens, or what else it does. */
  window?: number;
  tap?(): void;
  /** What stands on its key of the keyboard; or the link that it follows, whose key the player chooses. */
  key?: string;
  link?: string;
  /** Where it differs from the same button of the phone: another rule, or flags that don't count here. */
  hint?(flags: AnglerData): unknown;
  without?: readonly (keyof AnglerData)[];
  dot?: readonly [x: number, y: number];
}

/** What a summoned creature can be told. */
const ORDERS = 4;

const leave = (): void => askFirst('是否退出角色？', () => reloadPage());

const BAG = '541#0';
const STAR_ARMS = ['starArmBuild', 'herostarArmBuild', 'bagstarArmBuild'] as const;

/** The buttons of the desktop by subject: the character, its growth, people and trade, the system. */
const GROUPS = [
  [
    { part: 'btn_role', text: '状态信息', icon: 'person', window: 501, link: '501#0' },
    { part: 'btn_skill', text: '技能信息', icon: 'spell-book', link: '501#3' },
    {
      part: 'btn_cosplay',
      text: '装扮',
      icon: 'cloak',
      window: 545,
      key: 'K',
      hint: a =>
        a.huijiHint ||
        [1, 2].some(slot => gd.fame.checkTitleCaoAngle(slot)) ||
        Object.keys(a.cosPlayDevourRedHit).length > 0 ||
        a.bzscHint ||
        Object.keys(a.cosPlayRewardRedHit).length > 0,
    },
    { part: 'btn_wuhun', text: '武魂', icon: 'soul', window: 3061 },
  ],
  [
    { part: 'btn_hecheng', text: '合成', icon: 'cauldron', window: 518, key: 'I', without: ['resolveRed', ...STAR_ARMS] },
    {
      part: 'btn_smelt',
      text: '光翼',
      icon: 'feathered-wing',
      window: 560,
      key: 'U',
      hint: a =>
        a.zhuHunHint ||
        STAR_ARMS.some(flag => a[flag]) ||
        [a.wingLvlUp, a.wingZengFu, a.wingHeroZengFu].includes(1) ||
        a.shenZhuHint ||
        shines('Talent0Panel', a),
    },
    {
      part: 'btn_rein',
      text: '转生',
      icon: 'cycle',
      window: 507,
      key: 'J',
      without: ['zhanwenHint', 'xiangYaoPuRedHint'],
      dot: [20, 5],
    },
    { part: 'btn_qianghua', text: '强星', icon: 'round-star', window: 708, key: '-', without: ['jinalianHint', 'awakeSoulHint'] },
    { part: 'btn_zhiZun', text: '至尊', icon: 'crown', window: 3012, key: 'L' },
    { part: 'btn_zl', text: '坐骑', icon: 'horse-head', window: 596, key: '=' },
    { part: 'btn_zl2', text: '战灵', icon: 'tiger-head', window: 3005, key: 'PAGE_DOWN' },
    { part: 'btn_gujian', text: '魔装', icon: 'ancient-sword', window: 465, key: 'PAGE_UP' },
  ],
  [
    { part: 'btn_union', text: '行会', icon: 'flying-flag', window: 506, key: 'F' },
    { part: 'btn_friend', text: '社交', icon: 'chat-bubble', window: 526, key: 'G' },
    { part: 'btn_xianLing', text: '游侠', icon: 'run', window: 674, key: "'" },
    { part: 'btn_rank', text: '排名', icon: 'podium', window: 529, key: 'N' },
    { part: 'btn_store', text: '商铺', icon: 'shop', window: 520, key: 'O' },
    { part: 'btn_paimai', text: '拍卖', icon: 'trade', window: 591, key: 'P', hint: () => gd.paimai.paimaiUnionHit },
  ],
  [
    { part: 'btn_map', text: '地图', icon: 'treasure-map', window: 547, key: 'M' },
    { part: 'btn_setting', text: '设置', icon: 'gears', window: 579, link: '579#0' },
    { part: 'btn_out', text: '退出角色', icon: 'exit-door', key: 'ALT+X', tap: leave },
    { part: 'btn_quit', text: '右上角关闭', icon: 'return-arrow', tap: () => ncm.show('右上角关闭') },
  ],
] as const satisfies readonly (readonly DesktopRow[])[];
const BUTTONS = GROUPS.flat();

type ButtonName = (typeof BUTTONS)[number]['part'];

const SIDE = 36;
const PITCH = 38;
/** Between two groups. */
const GAP = 10;

/** Each group fills columns of two. */
function places(): [x: number, y: number][] {
  let left = -GAP;
  return GROUPS.flatMap(group => {
    const from = left + GAP;
    left = from + PITCH * Math.ceil(group.length / 2);
    return group.map((_, at): [number, number] => [from + PITCH * Math.floor(at / 2), PITCH * (at % 2)]);
  });
}
const PLACES = places();

export const desktopParts = {
  /** Gray while the player can't use the menu. */
  group_cd: { w: PLACES.at(-1)![0] + PITCH, h: 2 * PITCH, right: 4, bottom: 31 },
  ...buttonParts(BUTTONS, ({ icon }, at) => ({
    look: 'hudKey',
    icon: `ui:icon:${icon}:F4EAD3:E9CF95`,
    iconSize: 22,
    w: SIDE,
    h: SIDE,
    in: 'group_cd',
    at: PLACES[at]!,
  })),
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof desktopParts & typeof fightModeParts & typeof autoParts & typeof bagParts>;

/** The system buttons of the desktop: they tell their key under the mouse, and the keys do the same as they. */
export class DesktopButtons implements WindowPart {
  readonly hears = [
    from(gd.player, { offlineGains: () => this.updaRedHint() }),
    from(gd.angler, { hints: () => this.updaRedHint() }),
    from(gd.paimai, { guildSale: () => this.updaRedHint() }),
  ];

  /** Keys that open no window. */
  private readonly deeds: Readonly<Record<number, () => void>> = {
    [PcKeyCode.H]: () => keyboard.tap(this.bar.btn_ms),
    [PcKeyCode.Y]: selectNext,
    [PcKeyCode.A]: () => gd.arpgInst.SlaveState && SlaveModel.ins().send1((gd.arpgInst.SlaveState % ORDERS) + 1),
    [PcKeyCode.SPACE]: () => gd.player.useSkillKey(gd.skill.hejiskillID),
  };

  constructor(private readonly bar: Bar) {
    for (const row of BUTTONS as readonly DesktopRow[]) {
      const button = bar[row.part as ButtonName];
      bar.addAutoEventListener(
        () => (row.tap ? row.tap() : row.link ? Logic.checkLinkOpen(row.link) : uim.showOrHide(row.window!)),
        button,
      );
      tellOnHover(button, () => `${row.text}${keyOf(row)}`, undefined, bar.group_cd);
    }
    tellOnHover(bar.btn_bag, () => `包裹背包${keyOf({ link: BAG })}`);
    tellOnHover(bar.btn_ms, '模式切换(H)');
    tellOnHover(bar.btn_xh, '挂机(;)');
    keyboard.take(bar, key => this.press(key));
  }

  refr(): void {
    this.updaRedHint();
  }

  /** A key that the player chose comes before the fixed ones. */
  private press({ keyCode, altKey, repeat }: Key): boolean {
    if (repeat) return false;
    const chosen = gd.player.customShortCutkeyDic[keyCode];
    const deed = this.deeds[keyCode];
    const window = CommonUtils.getUIByKey(keyCode);
    if (altKey) leave();
    else if (deed && !chosen) deed();
    else if (chosen || window) keyboard.tap(this.bar, () => gd.player.checkCustomShortCutKey(keyCode) || uim.showOrHide(window));
    else return false;
    return true;
  }

  private updaRedHint(): void {
    for (const { part, window, hint, without = [], dot = [] } of BUTTONS as readonly DesktopRow[]) {
      const flags: AnglerData = Object.create(gd.angler, Object.fromEntries(without.map(flag => [flag, { value: false }])));
      const system: SystemRow | undefined = SYSTEM_BUTTONS.find(row => row.window === window);
      const lit = hint ? hint(flags) : system && (shines(window, flags) || system.hint?.(flags));
      this.bar.updateHint(this.bar[part as ButtonName], lit, ...dot);
    }
  }
}

/** The next monster, or the next player where there is none. */
function selectNext(): void {
  const ai = emIns.firstPlayer?.ai;
  const next = ai?.tabSelectMonster() ?? ai?.tabSelectPlayer();
  if (next) emIns.selectEntity(next.id);
}

/** The key of a button in brackets, as its tip tells it. */
function keyOf({ key, link }: Pick<DesktopRow, 'key' | 'link'>): string {
  const chosen = link && gd.player.getCustomShortCutkeyByUIType(link);
  const name = key ?? (chosen ? PcKeyCode.getStrByCode(chosen) : '');
  return name && `(${name})`;
}
