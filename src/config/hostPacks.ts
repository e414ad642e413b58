import { js_gameVars, zara } from '../core/settings';
import { clock } from '../engine/clock';
import { type HostFiles, hostFiles, hostObject } from './hostFiles';

declare module '../core/settings' {
  interface StartSettings {
    /** A new archive with the config packs was announced; the host has stored it. */
    newCfgZip?: string;
    loadedCfgZip?: boolean;
    /** Folder for the packs, name of the archive in it, and how many packs it holds. */
    zipTargetDir?: string;
    cfgZipName?: string;
    cfgTotalCount?: number;
    /** The version that the announced archive brings. */
    MVersionTxt?: string;
  }
  interface ShellFacts {
    showMiniGameModal?(title: string, text: string, button: string, confirm: () => void): void;
  }
}

const FREE_DOWNLOADS = 6;
const UNPACK_TRIES = 22;
const VERSION = 'version.txt';

const pause = (ms: number): Promise<void> => new Promise(done => clock.after(ms, done));

/** Asks the player to go on. Without a shell that can ask, some time passes. */
function confirmed(text: string, button: string): Promise<void> {
  if (!zara.showMiniGameModal) return pause(5000);
  return new Promise(done => zara.showMiniGameModal!('温馨提示', text, button, done));
}

/** Has the host download the announced archive: first by itself, later when the player wants to try again. */
async function download(tip: (text: string) => void): Promise<void> {
  for (let tries = 1; !js_gameVars.loadedCfgZip; tries++) {
    console.warn('配置zip文件未下载完成');
    if (tries > FREE_DOWNLOADS) await confirmed('当前网络不给力！', '尝试重连');
    else tip('资源加载中...');
    const answer = new Promise<void>(done => hostObject('downLoadCfgZip')?.(done));
    await Promise.race([answer, pause(60_000)]);
  }
}

/** Unpacks the archive. Two hosts fail now and then, so they try for a while. */
async function unpack(files: HostFiles, archive: string, folder: string, patient: boolean): Promise<boolean> {
  const tries = patient && (js_gameVars.isWX || js_gameVars.isTT) ? UNPACK_TRIES : 1;
  for (let attempt = 1; attempt <= tries; attempt++) {
    if (attempt > 1) await pause(500);
    try {
      await files.unzip(archive, folder);
      return true;
    } catch (error) {
      console.warn('unzip 解压失败', error);
    }
  }
  if (tries > 1) {
    await confirmed('当前网络不给力，切换网络重新进入！', '确 定');
    hostObject('wxClearCache')?.();
  }
  return false;
}

/** Tells the next start which version lies here, and frees the room of the archive. */
async function settle(files: HostFiles, archive: string, version: string): Promise<void> {
  try {
    if (typeof js_gameVars.MVersionTxt === 'string') await files.write(version, js_gameVars.MVersionTxt);
  } catch (error) {
    console.warn('写入新的version信息 fail!!!', error);
  }
  await files.remove(archive).catch(error => console.warn('the archive stays:', error));
}

interface Steps {
  tip(text: string): void;
  progress(done: number): void;
  /** Takes the text of one pack; throws when it is none. */
  take(text: string): void;
}

/**
 * Takes the config packs from the host's own files, after unpacking a new archive or one that an earlier start left.
 * False when they can't be had: the normal download has to bring them.
 */
export async function loadHostPacks({ tip, progress, take }: Steps): Promise<boolean> {
  const host = hostFiles();
  if (!host) return false;
  const { files, root } = host;
  const folder = root + (js_gameVars.zipTargetDir ?? '');
  const archive = folder + (js_gameVars.cfgZipName ?? '');
  progress(10);
  if (js_gameVars.newCfgZip) {
    tip('资源加载中.');
    await download(tip);
  }
  try {
    if (js_gameVars.newCfgZip || (await files.exists(archive))) {
      tip('资源解压中.');
      const patient = !!js_gameVars.newCfgZip;
      if (!(await unpack(files, archive, folder, patient))) return false;
      await settle(files, archive, root + VERSION);
    }
    const ending = js_gameVars.isMY ? 'gz' : 'json';
    for (let n = 0; n < (js_gameVars.cfgTotalCount ?? 0); n++) {
      progress(n + 1);
      tip('配置加载中.');
      await pause(10); // the loading window draws meanwhile
      take(await files.read(`${folder}${n}config.${ending}`));
    }
  } catch (error) {
    console.error('the packs of the host are damaged:', error);
    await files.remove(root + VERSION).catch(() => {}); // or the next start would take them for good
    return false;
  }
  progress(10);
  return !!js_gameVars.cfgTotalCount;
}
