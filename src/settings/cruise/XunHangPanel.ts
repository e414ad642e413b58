import { gd, ncm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { Button, CheckBox, RadioButton } from '../../engine/Button';
import { RadioGroup } from '../../engine/Button';
import type { Group } from '../../engine/Group';
import type { Image } from '../../engine/Image';
import { horizontal, tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { helpKey, offerHelp } from '../../ui/help';
import { folders } from '../../ui/onePress';
import { UIBase } from '../../ui/UIBase';
import { change } from '../roleSettings';
import { mapGroups, XunHangItem, XunHangSetRenger, XunHangTitle } from './cruiseCells';

const option = (text: string, column: number, line: number) =>
  ({ kind: 'check', text, at: [column * 200, 290 + line * 36], w: 180, h: 30 }) as const;
const choice = (text: string, value: number, group: string) =>
  ({ kind: 'radio', look: 'row', text, value, in: group, w: 112, h: 34 }) as const;
const menu = (x: number) => ({ at: [x, 222], layout: vertical({ gap: 2 }), visible: false }) as const;

const XunHangSkin = skin('XunHangSkin', {
  w: 604,
  h: 484,
  parts: {
    sel_num: { kind: 'label', at: [0, 0], w: 176, h: 42, align: 'center', valign: 'middle', size: 15 },
    mapList: { kind: 'list', at: [0, 48], w: 176, h: 222, scroll: 'down', cell: XunHangItem, layout: vertical({ gap: 4 }) },
    titleList: { kind: 'list', at: [188, 0], w: 416, h: 42, scroll: 'sideways', cell: XunHangTitle, layout: horizontal({ gap: 4 }) },
    s2: { kind: 'scroller', at: [188, 48], w: 416, h: 222 },
    list_sel: { in: 's2', cell: XunHangSetRenger, layout: tile({ columns: 2, gap: 8, rowGap: 4 }) },
    img_rule: { source: 'ui:rule', at: [0, 279], w: 604, h: 2 },
    relive_ck: option('自动复活', 0, 0),
    attack_ck: option('自动反击', 1, 0),
    auto_ck: option('自动开始巡航', 2, 0),
    monster_ck: option('自动寻找怪物', 0, 1),
    call_ck: option('自动召唤', 1, 1),
    buy_ck: option('自动购买随机石', 2, 1),
    cap_min: { kind: 'label', style: 'dim', at: [0, 370], h: 36, valign: 'middle', text: '每图停留' },
    btn_min: { at: [80, 370], w: 112, h: 36 },
    img_arrow: { source: 'ui:arrow.up', at: [196, 378], w: 20, h: 20 },
    cap_rand: { kind: 'label', style: 'dim', at: [232, 370], h: 36, valign: 'middle', text: '随机石间隔' },
    btn_rand: { at: [332, 370], w: 112, h: 36 },
    img_arrow2: { source: 'ui:arrow.up', at: [448, 378], w: 20, h: 20 },
    auto_txt: { kind: 'label', style: 'dim', at: [0, 434], w: 214, h: 44, valign: 'middle' },
    cancel_map: { kind: 'button', text: '清空地图', look: 'quiet', at: [330, 434], w: 126, h: 44 },
    xunhang_btn: { kind: 'button', look: 'main', at: [468, 434], w: 136, h: 44 },
    grp_buy: { at: [224, 434], w: 380, h: 44 },
    txt_buy: { in: 'grp_buy', w: 230, h: 44, valign: 'middle', align: 'right', style: 'dim', text: '激活后可自动巡航多张地图' },
    buy_btn: { kind: 'button', in: 'grp_buy', text: '激活', look: 'main', at: [244, 0], w: 136, h: 44 },
    grp_mask: { w: 604, h: 272 },
    img_mask: { in: 'grp_mask', source: 'ui:backdrop', w: 604, h: 272 },
    txt_mask: { in: 'grp_mask', style: 'heading', at: [0, 126], w: 604, align: 'center', text: '巡航中' },
    btn_desc: { ...helpKey, at: [564, 0] },
    grp_minBtns: menu(80),
    min_radio0: choice('15分钟', 0, 'grp_minBtns'),
    min_radio1: choice('30分钟', 1, 'grp_minBtns'),
    min_radio2: choice('60分钟', 2, 'grp_minBtns'),
    min_radio3: choice('不限', 3, 'grp_minBtns'),
    grp_randBtns: menu(332),
    rand_radio0: choice('5秒', 0, 'grp_randBtns'),
    rand_radio1: choice('10秒', 1, 'grp_randBtns'),
    rand_radio2: choice('20秒', 2, 'grp_randBtns'),
    rand_radio3: choice('不使用', 3, 'grp_randBtns'),
  },
});

const RULES = { text: 6033 };
const Cruise = { running: 2 } as const;

/** Where and how the character cruises. */
export class XunHangPanel extends withSkin(UIBase, XunHangSkin) {
  protected override myCreated(): void {
    const { xunhang } = gd;
    this.auto_txt.text = `${xunhang.autoStartTime / 60}分钟无操作自动巡航`;
    this.listen(this.titleList, 'change', () => this.showMaps());
    this.addAutoEventListener(() => xunhang.activeXunHang(), this.buy_btn);
    offerHelp(this, this.btn_desc, RULES.text);
    this.addAutoEventListener(() => xunhang.clearMap(), this.cancel_map);
    this.addAutoEventListener(this.startOrStop, this.xunhang_btn);
    this.offer(3000, this.relive_ck, false);
    this.offer(3001, this.attack_ck, false);
    this.offer(3027, this.auto_ck, true);
    this.offer(3028, this.monster_ck, true);
    this.offer(3029, this.call_ck, true);
    this.offer(3032, this.buy_ck, true);
    const { min_radio0, min_radio1, min_radio2, min_radio3, rand_radio0, rand_radio1, rand_radio2, rand_radio3 } = this;
    this.choose(3030, this.btn_min, this.grp_minBtns, this.img_arrow, [min_radio0, min_radio1, min_radio2, min_radio3]);
    this.choose(3031, this.btn_rand, this.grp_randBtns, this.img_arrow2, [rand_radio0, rand_radio1, rand_radio2, rand_radio3]);

    this.hear(gd.xunhang, { state: this.updateContent, started: this.updateContent, ended: this.updateContent });
    this.hear(gd.activity, { assistants: this.updateContent });
    this.hear(gd.player, {
      setting: () => {
        this.updateContent();
        this.list_sel.redraw();
      },
    });
  }

  /** An option. Some need the advanced cruise. */
  private offer(key: number, box: CheckBox, advanced: boolean): void {
    this.listen(box, 'change', () => {
      if (!advanced || gd.xunhang.highstate) return change.state(key, box.selected);
      box.selected = !box.selected;
      ncm.err('请先激活高级巡航');
    });
  }

  /** A button with a menu of values. */
  private choose(key: number, button: Button, menu: Group, arrow: Image, values: RadioButton[]): void {
    const group = new RadioGroup();
    const open = (on: boolean) => {
      menu.visible = on;
      arrow.source = on ? 'ui:arrow.down' : 'ui:arrow.up';
    };
    for (const value of values) {
      value.group = group;
      this.addAutoEventListener(() => open(false), value); // also when it is the present one
    }
    folders.add(button);
    this.addAutoEventListener(() => {
      group.selectedValue = key === 3030 ? gd.xunhang.setMin : gd.xunhang.setRand;
      open(!menu.visible);
    }, button);
    this.listen(group, 'change', chosen => {
      const { value, label } = chosen;
      change.value(key, Number(value));
      button.label = label;
    });
  }

  override refr(): void {
    const { xunhang } = gd;
    xunhang.updateMap();
    if (xunhang.firstOpen) {
      xunhang.firstOpen = false;
      gd.angler.sawPage('cruise');
    }
    this.updateContent();
    this.titleList.data = mapGroups().sort((one, other) => one.group - other.group);
    this.titleList.selectedIndex = 0;
    this.showMaps();
  }

  private showMaps(): void {
    this.s2.scrollV = 0;
    this.list_sel.data = this.titleList.selectedItem?.maps ?? [];
  }

  private updateContent(): void {
    const { xunhang } = gd;
    const { state, highstate, mapSetNum } = xunhang;
    this.mapList.data = Array.from({ length: mapSetNum }, (_, slot) => slot);
    this.grp_buy.visible = state === 0 && !js_gameVars.WXGS;
    for (const part of [this.xunhang_btn, this.cancel_map]) part.visible = state > 0;
    this.grp_mask.visible = state === Cruise.running;
    this.xunhang_btn.label = state === Cruise.running ? '停止巡航' : '开始巡航';
    this.sel_num.text = `已选地图\n(${xunhang.getNowMapNum()}/${mapSetNum})`;
    this.relive_ck.selected = xunhang.autoRelive;
    this.attack_ck.selected = xunhang.autoAttack;
    this.buy_ck.selected = xunhang.autoBuy;
    for (const [key, box, on] of [
      [3027, this.auto_ck, xunhang.autoStart],
      [3028, this.monster_ck, xunhang.findMonster],
      [3029, this.call_ck, xunhang.autoCall],
    ] as const) {
      box.selected = on;
      if (on && !highstate) change.state(key, false); // the advanced cruise has ended
    }
    this.btn_min.label = [this.min_radio0, this.min_radio1, this.min_radio2, this.min_radio3][xunhang.setMin]?.label ?? '';
    this.btn_rand.label = [this.rand_radio0, this.rand_radio1, this.rand_radio2, this.rand_radio3][xunhang.setRand]?.label ?? '';
  }

  private startOrStop(): void {
    const { xunhang } = gd;
    if (xunhang.state === Cruise.running) xunhang.endXunHang();
    else if (!xunhang.isSetMap()) ncm.err('请先设置挂机地图');
    else xunhang.startXunHang();
    this.updateContent();
  }
}
