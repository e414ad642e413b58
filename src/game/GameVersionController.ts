import { isMiniGame } from '../core/host';
import { cm } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { addresses, load, ResourceGroups, type ResourceList } from '../engine/resources';
import type { Manifest } from '../shell/settings';
import { isRemotePath } from '../util/logic/host';

declare module '../config/cm' {
  interface Cm {
    /** Folders of replaced pictures, by the name that replaces. */
    version: Table<string>;
  }
}

/** The list that gives the files of the interface their short names. An operator without one lets the game draw everything. */
const LIST = 'resource/default.res.json';
let names = new Map<string, string>();

/** Names in the manifests begin at the content root. */
const entryOf = (manifest: Manifest | undefined, name: string) =>
  manifest?.[name] ?? (js_gameVars.resUrl ? manifest?.[name.replace(js_gameVars.resUrl, '')] : undefined);

/** Finds every file of the game: by its version and size on the content server, or where a mini-game host keeps it. */
export const GameVersionController = {
  /** The resource root of a mini-game host, once it has been found. */
  hostRoot: '',

  /** From here on names lead where the game's files are. */
  init(): void {
    addresses.of = GameVersionController.of;
    addresses.versioned = GameVersionController.getVirtualUrl;
  },

  getVirtualUrl(asked: string): string {
    const name = replaced(asked);
    return isMiniGame() ? inHost(name) : onServer(name);
  },

  /** The address of a picture that the operator has; none for what the game draws. */
  of(name: string): string | null {
    if (isRemotePath(name) && !(js_gameVars.resUrl && name.startsWith(js_gameVars.resUrl))) return name;
    const file = names.get(name) ?? name;
    return entryOf(js_gameVars.allManifast, file) || entryOf(js_gameVars.allbsManifast, file) ? file : null;
  },
};

/** Loads the interface's files of a group ahead of their use, as far as the operator has any. */
export async function loadUiGroup(group: string, progress: (loaded: number, total: number) => void): Promise<void> {
  if (!GameVersionController.of(LIST)) return;
  const file = await load(LIST, 'json');
  if (!file.ok) return console.warn('list of the interface:', file.error);
  const list = file.data as ResourceList;
  names = new Map(list.resources.map(({ name, url }) => [name, `resource/${url}`]));
  for (const fault of await new ResourceGroups(list, 'resource/').loadGroup(group, progress)) console.warn(fault);
}

/** Builds replace single pictures: by name, or icons by the path behind "/icon/". */
function replaced(name: string): string {
  const { uiModState, resmodData } = js_gameVars;
  if (!uiModState || !resmodData) return name;
  if (Object.hasOwn(resmodData, name)) return resmodData[name]!;
  const at = name.indexOf('/icon/');
  const icon = at < 0 ? undefined : resmodData[name.slice(at + 1)];
  if (!icon) return name;
  const folder = cm?.version?.[icon];
  return [name.slice(0, at), ...(folder ? [folder] : []), icon].join('/');
}

function inHost(name: string): string {
  const { resVersion, resUrl, miniGameRoot } = js_gameVars;
  const { cdnServer } = Vars;
  if (isRemotePath(name)) return name;
  if (name.includes('resource/assets/')) return `${cdnServer}${name}?v=${resVersion}`;
  if (!miniGameRoot || !resUrl || !name.includes(resUrl)) return cdnServer + name;
  GameVersionController.hostRoot ||= cdnServer.split(miniGameRoot)[0]!;
  return GameVersionController.hostRoot + name;
}

/** Files lie under their version and size, so that no cache ever gives an old one. */
function onServer(name: string): string {
  const { allManifast, allbsManifast } = js_gameVars;
  const own = entryOf(allManifast, name);
  const second = entryOf(allbsManifast, name);
  const root = `${Vars.cdnServer}resource/`;
  const ending = name.slice(name.lastIndexOf('.'));
  const same = own && second && own.v === second.v && String(own.s) === String(second.s);
  if (second && (same || !own)) return `${root}${second.v}${allbsManifast!.hashKey ?? ''}_${second.s}${ending}`;
  if (own) return `${root}${own.v.slice(0, 2)}/${own.v}_${own.s}${ending}`;
  return isRemotePath(name) ? name : Vars.cdnServer + name;
}
