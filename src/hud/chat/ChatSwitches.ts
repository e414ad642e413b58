import { gd } from '../../core/live';
import type { Part } from '../../engine/skin';
import { RoleModel } from '../../net/modules/RoleModel';
import { folders } from '../../ui/onePress';
import { from, type WindowPart } from '../WindowPart';
import type { H5ChatmaxCtrl } from './H5ChatmaxCtrl';

const knob = { kind: 'toggle', look: 'switch', in: 'grp_setting' } as const;

export const switchParts = {
  img_setting: { kind: 'button', look: 'bare', icon: 'ui:icon:gears:C9A25E', iconSize: 22, w: 32, h: 32, at: [8, 14] },
  grp_setting: { at: [112, 62], w: 180, h: 204, visible: false },
  settingGround: { kind: 'image', source: 'ui:tip.0', w: 180, h: 204, in: 'grp_setting' },
  huntSetting0: { ...knob, text: '世界', at: [18, 16] },
  huntSetting1: { ...knob, text: '附近', at: [18, 52] },
  huntSetting2: { ...knob, text: '行会', at: [18, 88] },
  huntSetting3: { ...knob, text: '队伍', at: [18, 124] },
  huntSetting4: { ...knob, text: '跨服', at: [18, 160] },
} as const satisfies Record<string, Part>;

/** The settings of the role behind the switches. */
const KEYS = [2024, 2025, 2027, 2028, 2029];

/** Which channels the player wants to hear. */
export class ChatSwitches implements WindowPart {
  readonly hears = [from(gd.chat, { unreadOthers: () => this.refr() }), from(gd.player, { setting: () => this.refr() })];

  constructor(private readonly box: H5ChatmaxCtrl) {
    for (const [at, knob] of this.knobs.entries()) box.listen(knob, 'change', () => this.change(KEYS[at]!));
    folders.add(box.img_setting);
    box.addAutoEventListener(() => {
      box.grp_setting.visible = !box.grp_setting.visible;
    }, box.img_setting);
  }

  private get knobs() {
    const { huntSetting0, huntSetting1, huntSetting2, huntSetting3, huntSetting4 } = this.box;
    return [huntSetting0, huntSetting1, huntSetting2, huntSetting3, huntSetting4];
  }

  refr(): void {
    for (const [at, knob] of this.knobs.entries()) knob.selected = gd.player.getSetState(KEYS[at]!) === true;
  }

  /** The zone keeps the setting; its answer moves the switch. */
  private change(key: number): void {
    RoleModel.ins().send23(key, !gd.player.getSetState(key), undefined, gd.player.settingDic[key]?.value ?? -1, -1);
  }
}
