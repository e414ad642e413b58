import { Capability } from '../../core/Capability';
import { cm, emIns, gd, guim, sceneManager, sounds } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars } from '../../core/settings';
import { RoleModel } from '../../net/modules/RoleModel';
import type { In } from '../../net/records';
import { Logic } from '../../util/Logic';
import type { PlayerData } from './PlayerData';

/** A setting of the role, as the server keeps it. */
export type RoleSetting = In<8024>;

declare module '../../config/cm' {
  interface Cm {
    /** Role settings that filter what is picked up. */
    pickup_id: Table<{ itemid: number; type?: number }>;
  }
}

/** Below this the keys count how often a tutorial guide has run. */
const GUIDES_BELOW = 1100;
/** The switch of all display options, and the options in the order in which it changes them. */
const ALL_OPTIONS = 1152;
const OPTIONS = [1152, 1153, 1154, 1155, 1156, 1157, 1158, 1159, 1160, 1165, 1168, 1150, 1151, 1171, 1172];
/** What is hidden while other characters show in full. */
const LESS = [1201, 2510, 1172, 1165, 1154, 2007, 1155, 2014, 2010];
const SHORTCUTS = [1227, 1229];

type Effect = (setting: RoleSetting, atLogin: boolean) => void;

const setScale = ({ value }: RoleSetting, atLogin: boolean): void => {
  const steps = atLogin ? Math.round(value / 10) : Math.floor(value / 10);
  sceneManager.setRootScale(1 + (5 * steps) / 100);
};

/** What a setting switches, by its key. */
const effects = new Map<number, Effect>([
  [
    1121,
    ({ state }, atLogin) => {
      sounds.isSoundMute = state;
      if (atLogin) return;
      if (state) sounds.stopAllSound();
      else sounds.playNormal(3, gd.map.curMapId);
    },
  ],
  [1124, ({ state }) => void (gd.setting.autoHJBol_arpg = state)],
  [1147, (_, atLogin) => atLogin || gd.setting.initSetting()],
  [1148, (_, atLogin) => atLogin || gd.setting.initSetting()],
  [1162, ({ value }) => sounds.changeCityAudioVol(value / 100)],
  [1163, ({ value }) => sounds.setSoundVolumn(value / 100)],
  [
    1171,
    ({ state }, atLogin) => {
      gd.player.setPreferredFramesPerSecond(state);
      if (atLogin) return; // the player may have set the others anew since
      RoleModel.ins().send23(1159, state, undefined, -1, -1);
      for (const key of LESS) RoleModel.ins().send23(key, !state, undefined, -1, -1);
    },
  ],
  [1175, ({ value }) => void (gd.setting.xunbaoCKLv = value)],
  [1178, (_, atLogin) => atLogin || gd.setting.checkSuperGuajia()],
  [1182, ({ state }) => void (gd.bag.longhuangEffHide = state)],
  [1185, (setting, atLogin) => (atLogin && Capability.mobileUI) || setScale(setting, atLogin)],
  [1189, (setting, atLogin) => (atLogin && !Capability.mobileUI) || setScale(setting, atLogin)],
  [
    2006,
    ({ state }, atLogin) => {
      gd.bag.autoRonglianBoo = state;
      if (atLogin) return;
      gd.player.autoSmeltChanged(2006);
      if (state) gd.bag.makeRoom();
    },
  ],
  [2007, () => gd.arpgInst.changeMonsterSModel()],
  [2016, ({ state }, atLogin) => atLogin && (gd.setting.showInGroup = state)],
]);
for (const key of SHORTCUTS) effects.set(key, () => gd.player.bindShortcuts());
for (const [first, last] of [
  [3000, 3006],
  [3015, 3019],
  [3027, 3032],
] as const) {
  for (let key = first; key <= last; key++) effects.set(key, setting => gd.xunhang.setInfo(setting));
}
for (let key = 3007; key <= 3011; key++) effects.set(key, setting => gd.gossip.setFenJieInfo(setting));

/** The settings that the server keeps for the role. */
export const settings = {
  /** All settings: at login and after every reconnection. */
  setRoleSettingInfo(list: In<8025>): void {
    for (const setting of present(list)) {
      this.keepSetting(setting);
      const guide = setting.key < GUIDES_BELOW && guim?.get(setting.key);
      if (guide) guide.curActivedTimes = setting.value;
      effects.get(setting.key)?.(setting, true);
      this.filterItem(setting);
    }
    gd.setting.initSetting();
    this.tell('settings');
  },

  changeRoleSettingInfo(setting: In<8024>): void {
    this.keepSetting(setting);
    if (setting.key === ALL_OPTIONS) {
      this.switchAllOptions(setting.state);
      return;
    }
    const effect = effects.get(setting.key);
    if (effect) effect(setting, false);
    else {
      const itemId = this.filterItem(setting);
      const drops = itemId ? Object.values(emIns.getAllDrop()) : [];
      for (const drop of drops) if (drop.dropObject.dropdata?.[0] === itemId) drop.updateNameShow();
    }
    this.tell('setting', setting);
    this.tell('shortcuts');
  },

  keepSetting(setting: RoleSetting): void {
    this.settingDic[setting.key] = setting;
    this.settingDic2[`${setting.key}-${setting.value}`] = setting;
  },

  /** Takes over whether an item is picked up and named, when the setting stands for one, and gives the item. */
  filterItem({ key, state, state1 }: RoleSetting): number | undefined {
    const itemId = cm.pickup_id[key]?.itemid;
    if (itemId === undefined) return undefined;
    this.settingSqDic[itemId] = state;
    this.settingXsDic[itemId] = state1;
    return itemId;
  },

  /** The master switch changes only what is kept here: the server knows it by the one setting. */
  switchAllOptions(state: boolean): void {
    for (const key of OPTIONS) {
      const setting = this.settingDic[key];
      if (!setting) continue;
      setting.state = state;
      this.tell('setting', setting);
    }
    this.tell('shortcuts');
  },

  /** Shows a setting otherwise than the player has chosen it: the server keeps his choice. */
  showAs(key: number, state: boolean): void {
    const setting = { ...(this.settingDic[key] ?? { key, state1: false, value: 0, value2: 0 }), state };
    this.settingDic[key] = setting;
    this.tell('setting', setting);
  },

  /** Whether a setting is on; undefined when the server never sent it. */
  getSetState(key: number): boolean | undefined {
    return this.settingDic[key]?.state;
  },

  checkPinkuUp(itemId: number): boolean {
    return this.settingSqDic[itemId] ?? true;
  },

  checkShowDropName(itemId: number): boolean {
    return this.settingXsDic[itemId] ?? true;
  },

  /** The keys that the player chose for windows: two in each of the two settings. */
  bindShortcuts(): void {
    const keys = SHORTCUTS.flatMap(key => [this.settingDic[key]?.value ?? 0, this.settingDic[key]?.value2 ?? 0]);
    this.customShortCutkeyDic = {};
    for (const [at, link] of this.customShortCutkeyUItypes.entries()) if (keys[at]! > 0) this.customShortCutkeyDic[keys[at]!] = link;
  },

  getCustomShortCutkeyByUIType(link: string): number | undefined {
    const key = Object.keys(this.customShortCutkeyDic).find(one => this.customShortCutkeyDic[Number(one)] === link);
    return key === undefined ? undefined : Number(key);
  },

  /** Opens the window that the player bound to a key; false when there is none. */
  checkCustomShortCutKey(key: number): boolean {
    const link = this.customShortCutkeyDic[key];
    if (link) Logic.checkLinkOpen(link);
    return !!link;
  },

  /** Mini-game hosts on iOS run at half the rate while little is shown. */
  setPreferredFramesPerSecond(on: boolean): void {
    const { isIOS, isWX, isTT } = js_gameVars;
    const hosts = globalThis as { wx?: FrameHost; tt?: FrameHost };
    if (isIOS) (isWX ? hosts.wx : isTT ? hosts.tt : undefined)?.setPreferredFramesPerSecond(on ? 60 : 30);
  },
} satisfies ThisType<PlayerData>;

interface FrameHost {
  setPreferredFramesPerSecond(rate: number): void;
}
