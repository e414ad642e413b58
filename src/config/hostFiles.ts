import { offered } from '../core/host';
import { js_gameVars } from '../core/settings';

/** The files that a mini-game host keeps for the game. A path that can't be used rejects. */
export interface HostFiles {
  exists(path: string): Promise<boolean>;
  read(path: string): Promise<string>;
  write(path: string, text: string): Promise<void>;
  remove(path: string): Promise<void>;
  unzip(archive: string, folder: string): Promise<void>;
}

/** A host's own object: functions that take one record with callbacks, or plain arguments. */
type Api = Record<string, (...args: never[]) => unknown> & { env?: { USER_DATA_PATH?: string } };

/** Calls a function that answers through `success` and `fail`. */
const ask = (api: Api, method: string, options: object): Promise<never> =>
  new Promise((success, fail) => api[method]!({ ...options, success, fail } as never));

const now = (api: Api, method: string, ...args: unknown[]): unknown => api[method]!(...(args as never[]));

const common = (api: Api): HostFiles => {
  const files = now(api, 'getFileSystemManager') as Api;
  return {
    async exists(path) {
      try {
        now(files, 'accessSync', path);
        return true;
      } catch {
        return false;
      }
    },
    read: async path => String(now(files, 'readFileSync', path, 'utf8')),
    write: async (path, text) => void now(files, 'writeFileSync', path, text, 'utf8'),
    remove: async path => void now(files, 'unlinkSync', path),
    unzip: async (zipFilePath, targetPath) => void (await ask(files, 'unzip', { zipFilePath, targetPath })),
  };
};

const xiaomi = (api: Api): HostFiles => {
  const files = now(api, 'getFileSystemManager') as Api;
  return {
    ...common(api),
    exists: async path => !String(now(files, 'accessSync', path)).includes('not exists'),
    read: async path => String((now(files, 'readFileSync', path, 'utf8') as { data: string }).data),
  };
};

const alipay = (api: Api): HostFiles => {
  const files = now(api, 'getFileSystemManager') as Api;
  return {
    ...common(api),
    exists: path =>
      ask(files, 'access', { path }).then(
        () => true,
        () => false,
      ),
    async read(filePath) {
      const { data } = (await ask(files, 'readFile', { filePath })) as { data: ArrayBuffer };
      return String(hostObject('arrayBuffer2Json')?.(data));
    },
    remove: async filePath => void (await ask(files, 'unlink', { filePath })),
  };
};

const vivo = (api: Api): HostFiles => ({
  exists: async uri => now(api, 'accessFile', { uri }) === 'true',
  async read(uri) {
    const answer = now(api, 'readFileSync', { uri, encoding: 'utf8' });
    if (typeof answer === 'string') throw new Error(answer);
    return (answer as { text: string }).text;
  },
  async write(uri, text) {
    const answer = now(api, 'writeFileSync', { uri, text });
    if (answer !== 'success') throw new Error(String(answer));
  },
  remove: async uri => void (await ask(api, 'deleteFile', { uri })),
  unzip: async (srcUri, dstUri) => void (await ask(api, 'unzipFile', { srcUri, dstUri })),
});

/** Each host by its start setting: the name of its object on the page, and how that one speaks of files. */
const dialects = [
  ['isWX', 'wx', common],
  ['isQQ', 'qq', common],
  ['isTT', 'tt', common],
  ['isVIVO', 'qg', vivo],
  ['isXIAOMI', 'qg', xiaomi],
  ['isOPPO', 'qg', common],
  ['isHUAWEI', 'qg', common],
  ['isRONGYAO', 'qg', common],
  ['isMY', 'my', alipay],
] as const;

/** A function of the host object that the page brings. */
export const hostObject = (name: string) => offered(name, (globalThis as { platform?: object }).platform);

/** The files of the running host and the folder that is the game's own; none when the page has no such host. */
export function hostFiles(): { files: HostFiles; root: string } | null {
  const [, name, speak] = dialects.find(([setting]) => js_gameVars[setting]) ?? [];
  const page = globalThis as unknown as Record<string, Api | undefined> & { SYS_ROOT?: string };
  const api = name && page[name];
  if (!api) return null;
  return { files: speak(api), root: page.SYS_ROOT || `${api.env?.USER_DATA_PATH ?? ''}/` };
}
