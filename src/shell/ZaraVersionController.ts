import { js_gameVars } from '../core/settings';
import type { ResourceList } from '../engine/resources';

const isRemote = (name: string): boolean => /^https?:\/\//.test(name);

/** Finds the files of the shell. The game brings a controller of its own. */
export class ZaraVersionController {
  constructor(
    private readonly list: ResourceList,
    private readonly root: string,
  ) {}

  /** The address of a picture that the build lists; none for what the house draws. */
  of(name: string): string | null {
    if (isRemote(name)) return name;
    const entry = this.list.resources?.find(one => one.name === name || one.url === name);
    return entry ? this.root + entry.url : null;
  }

  getVirtualUrl(name: string): string {
    const { uiModState, resmodData, isAdroid, resVersion, cdnServer = '', resver = '', zaraCdnServer, zara_version } = js_gameVars;
    if (uiModState && resmodData?.[name]) name = resmodData[name];
    if (isAdroid || isRemote(name)) return name;
    if (name === `allmanifest${resVersion}.json`) return `${cdnServer}${name}${resver}`;
    const root = zaraCdnServer || cdnServer;
    return root ? `${root}${name}?zara_version=${zara_version}` : name;
  }
}
