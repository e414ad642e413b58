import { type Key, keyboard, PcKeyCode } from '../../core/keyboard';
import { gd, ncm } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { UIBase } from '../../ui/UIBase';

/** A shortcut: its key, or the window whose key the player chooses. */
interface Shortcut {
  name: string;
  key?: string;
  link?: string;
  /** The next key that is pressed becomes this one. */
  waits?: boolean;
}

const CHOSEN: readonly Shortcut[] = [
  { name: '背包', link: '541#0' },
  { name: '角色', link: '501#0' },
  { name: '技能', link: '501#3' },
  { name: '设置', link: '579#0' },
];
const FIXED = (
  '挂机 Z,地图 M,商铺 O,拍卖 P,合成 I,行会 F,至尊 L,组队 G,转生 J,装扮 K,排行 N,熔炉 U,社交 G,模式切换 H,切换目标 Y,宠物切换 A,' +
  "关闭界面 Esc,返回创角 Alt+X,骑乘 D,合击 Space,强星 -,图鉴 HOME,坐骑 =,战灵 PAGE_DOWN,古剑 PAGE_UP,挂机 ;,红颜 '"
)
  .split(',')
  .map((row): Shortcut => {
    const [name, key] = row.split(' ');
    return { name: name!, key };
  });

const SystemSetKeyItemSkin = skin('SystemSetKeyItemSkin', {
  frame: 'row',
  w: 194,
  h: 40,
  parts: {
    txt_name: { at: [14, 0], w: 84, h: 40, valign: 'middle', size: 15 },
    txt_key: { at: [90, 0], w: 92, h: 40, valign: 'middle', align: 'right', size: 15, color: '#F4C566' },
  },
});

/** A shortcut and its key. */
class SystemSetKeyItem extends withSkin(ItemRenderer<Shortcut>, SystemSetKeyItemSkin) {
  protected override dataChanged(): void {
    const { name, key, link = '', waits } = this.data ?? {};
    const code = gd.player.getCustomShortCutkeyByUIType(link);
    this.shining = !!waits;
    this.txt_name.text = name;
    this.txt_key.text = waits ? '请按键…' : (key ?? (code ? PcKeyCode.getStrByCode(code) : '未设置'));
  }
}

const KeySkin = skin('SystemSet_keySkin', {
  w: 604,
  h: 484,
  parts: {
    txt_hint: { style: 'dim', at: [0, 4], text: '点选一项，再按下想用的键；Esc 放弃' },
    list_chosen: { at: [0, 32], cell: SystemSetKeyItem, layout: tile({ columns: 3, gap: 11, rowGap: 6 }) },
    img_rule: { source: 'ui:rule', at: [0, 130], w: 604, h: 2 },
    list_fixed: { at: [0, 142], w: 604, h: 342, scroll: 'down', cell: SystemSetKeyItem, layout: tile({ columns: 3, gap: 11, rowGap: 6 }) },
  },
});
const KEEP = -1;
const NONE = 0;
/** Each of these settings keeps two keys, in the order of the windows that have one. */
const SETTINGS = [1227, 1229];

/** The keys of the desktop. Those of some windows are the player's choice. */
export class SystemSet_key extends withSkin(UIBase, KeySkin) {
  private waiting = '';

  protected override myCreated(): void {
    this.list_fixed.data = FIXED;
    this.listen(this.list_chosen, 'itemTap', ({ item }) => this.wait(item.link!));
    keyboard.take(this, key => this.press(key));

    this.hear(gd.player, { shortcuts: this.updatePanel });
  }

  override refr(): void {
    this.updatePanel();
  }

  private updatePanel(): void {
    this.list_chosen.data = CHOSEN.map(shortcut => ({ ...shortcut, waits: shortcut.link === this.waiting }));
  }

  private wait(link: string): void {
    this.waiting = link;
    this.updatePanel();
  }

  private press({ keyCode }: Key): boolean {
    const link = this.waiting;
    this.wait('');
    if (link && keyCode !== PcKeyCode.ESCAPE) this.choose(link, keyCode);
    return !!link;
  }

  private choose(link: string, keyCode: number): void {
    const name = PcKeyCode.getStrByCode(keyCode);
    const isTaken = FIXED.some(({ key }) => key === name) || [PcKeyCode.ENTER, ...gd.player.handItemKeys].includes(keyCode);
    if (!name || isTaken) return ncm.err('该按键不可用');
    const before = gd.player.customShortCutkeyDic[keyCode];
    if (before && before !== link) this.bind(before, NONE);
    this.bind(link, keyCode);
  }

  private bind(link: string, keyCode: number): void {
    const place = gd.player.customShortCutkeyUItypes.indexOf(link);
    const [first, second] = place % 2 ? [KEEP, keyCode] : [keyCode, KEEP];
    RoleModel.ins().send23(SETTINGS[place >> 1]!, undefined, undefined, first, second);
  }
}
