import { offered } from '../core/host';
import { js_gameVars } from '../core/settings';
import type { NServerData } from './NServerData';
import { shell } from './namespace';
import { QFPlatformManager } from './QFPlatformManager';

/** The files that a mini-game host keeps for the game on the device. */
export interface FileArea {
  exists(path: string): Promise<boolean>;
  readText(path: string): Promise<string>;
  writeText(path: string, text: string): Promise<void>;
  /** Removes a folder with all that is in it. */
  remove(path: string): Promise<void>;
}

/** The host loads its file utility by the path of its module. */
const fileArea = (): FileArea => {
  const area = offered('require')?.(shell.wxFileUnitPath) as FileArea | undefined;
  if (!area) throw new Error('the host has no file utility');
  return area;
};

const VERSION_FILE = 'version.txt';
const [FILES, PACKS] = ['temp_local', 'temp_root'] as const;

/** Removes the folders of cached files and packs that are asked for. */
export async function clearLocalCacheFile(files: boolean, packs: boolean): Promise<void> {
  const area = fileArea();
  for (const folder of [...(files ? [FILES] : []), ...(packs ? [PACKS] : [])]) {
    if (!(await area.exists(folder))) continue;
    console.log('清理', folder);
    await area.remove(folder);
  }
}

/**
 * Clears what the device keeps when the zone has other content than the last time. The file that says so is written
 * when the new configuration has been unpacked, so that a start that breaks off clears again.
 */
export async function checkVersionZFB({ cdn_version }: NServerData): Promise<void> {
  const version = `${shell.resver}#${cdn_version}`;
  try {
    const area = fileArea();
    if (!(await area.exists(VERSION_FILE))) {
      console.log('1找不到version.txt文件');
      await area.writeText(VERSION_FILE, version);
      return await clearLocalCacheFile(true, true);
    }
    const old = await area.readText(VERSION_FILE);
    console.log(`oldVersionInfo=${old}    newVersionInfo=${version}`);
    const always = !!js_gameVars.isLHCSGX;
    if (old === version && !always) return console.log('资源版本号相同直接进入游戏');
    js_gameVars.MVersionTxt = version;
    const [query, content] = old.split('#');
    const newContent = content !== cdn_version || always;
    if (newContent && (!js_gameVars.newCfgZip || always)) {
      console.log('更新配置文件');
      QFPlatformManager.Instance.downLoadCfgZip();
    }
    await clearLocalCacheFile(newContent, newContent || query !== shell.resver || always);
  } catch (error) {
    console.log('清理缓存出现异常', error);
  }
}
