/*
 * Runs `loadHostPacks` against four fake hosts that share one in-memory record of files and answer
 * in their own ways: by return value, by throwing or through callbacks. Before each test that
 * record, the failure count and the list of taken packs are reset and the clock is frozen. `load`
 * then puts the chosen host on the page, switches on its setting and moves the clock until the
 * loading settles. The tests compare the result, the packs taken and the files left behind.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { js_gameVars, zara } from '../core/settings';
import { clock } from '../engine/clock';
import { loadHostPacks } from './hostPacks';

const page = globalThis as unknown as Record<string, unknown>;
/**
 * Copied before any test runs, so that `afterEach` can restore the settings.
 */
const settings = { ...js_gameVars };
const ROOT = '/user/';
const ARCHIVE = '/user/cfg/packs.zip';
const PACKS = { '/user/cfg/0config.json': '{"a":1}', '/user/cfg/1config.json': '{"b":2}' };

/** The files of a host in memory. Unpacking an archive brings its packs, after failing a number of times. */
let files: Record<string, string>;
let failures: number;
let taken: string[];

const file = (path: string): string => {
  if (!(path in files)) throw new Error(`${path}: no such file`);
  return files[path]!;
};
function unzip(archive: string): void {
  file(archive);
  // A missing archive has already thrown above, without using up one of the failures.
  if (failures-- > 0) throw new Error('busy');
  Object.assign(files, PACKS);
}
type Answer = { success(data?: unknown): void; fail(error: unknown): void };
/**
 * Turns a plain function into a host call with callbacks: what it returns goes to `success`, what
 * it throws to `fail`.
 */
const answering =
  <T extends object>(run: (options: T) => unknown) =>
  (options: T & Answer) => {
    try {
      options.success(run(options));
    } catch (error) {
      options.fail(error);
    }
  };

const common = {
  accessSync: (path: string) => void file(path),
  readFileSync: (path: string): unknown => file(path),
  writeFileSync: (path: string, text: string) => void (files[path] = text),
  unlinkSync: (path: string) => file(path) && delete files[path],
  unzip: answering(({ zipFilePath }: { zipFilePath: string }) => unzip(zipFilePath)),
};
const manager = (more: object = {}) => ({ env: { USER_DATA_PATH: '/user' }, getFileSystemManager: () => ({ ...common, ...more }) });

const hosts = {
  isWX: ['wx', manager()],
  isXIAOMI: [
    'qg',
    manager({
      // This host reports a missing file in its answer instead of throwing, and the reader looks
      // for the words "not exists".
      accessSync: (path: string) => (path in files ? 'ok' : `${path} not exists`),
      readFileSync: (path: string) => ({ data: file(path) }),
    }),
  ],
  isMY: [
    'my',
    manager({
      access: answering(({ path }: { path: string }) => file(path)),
      readFile: answering(({ filePath }: { filePath: string }) => ({ data: file(filePath.replace('.gz', '.json')) })),
      unlink: answering(({ filePath }: { filePath: string }) => common.unlinkSync(filePath)),
    }),
  ],
  isVIVO: [
    'qg',
    {
      env: { USER_DATA_PATH: '/user' },
      accessFile: ({ uri }: { uri: string }) => String(uri in files),
      // A bare string stands for an error here; a file that was read comes as an object with
      // `text`.
      readFileSync: ({ uri }: { uri: string }) => (uri in files ? { text: files[uri] } : 'no such file'),
      writeFileSync: ({ uri, text }: { uri: string; text: string }) => (files[uri] = text) && 'success',
      deleteFile: answering(({ uri }: { uri: string }) => common.unlinkSync(uri)),
      unzipFile: answering(({ srcUri }: { srcUri: string }) => unzip(srcUri)),
    },
  ],
} as const;

beforeEach(() => {
  clock.freeze();
  files = {};
  failures = 0;
  taken = [];
  Object.assign(js_gameVars, { zipTargetDir: 'cfg/', cfgZipName: 'packs.zip', cfgTotalCount: 2 });
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  clock.release();
  vi.restoreAllMocks();
  for (const name of ['wx', 'qg', 'my', 'platform']) delete page[name];
  // Assigning the old settings alone would leave added keys behind: a host switched on by one test
  // could then be picked in the next.
  for (const name in js_gameVars) delete js_gameVars[name as 'ip'];
  Object.assign(js_gameVars, settings);
  delete zara.showMiniGameModal;
});

/** Runs the loading on a host to its end while time passes. */
async function load(host: keyof typeof hosts): Promise<boolean> {
  const [name, api] = hosts[host];
  page[name] = api;
  js_gameVars[host] = true;
  let result: boolean | undefined;
  // Notes the first key of each pack, which shows the order of reading. Damaged text makes
  // `JSON.parse` throw, as `take` must.
  const take = (text: string) => void taken.push(Object.keys(JSON.parse(text))[0]!);
  void loadHostPacks({ tip() {}, progress() {}, take }).then(loaded => (result = loaded));
  // The loading waits on promises and on the clock in turn, so each round lets promises continue
  // before time moves. If it hasn't settled after 2000 rounds, the result stays undefined and the
  // expectation fails.
  for (let i = 0; i < 2000 && result === undefined; i++) {
    await Promise.resolve();
    clock.advance(100, 100);
  }
  return result!;
}

test.each(Object.keys(hosts) as (keyof typeof hosts)[])('on the host %s an archive is unpacked, noted and removed', async host => {
  page.platform = { arrayBuffer2Json: String };
  files = { [ARCHIVE]: 'zip' };
  js_gameVars.MVersionTxt = '7#1';
  expect(await load(host)).toBe(true);
  expect(taken).toEqual(['a', 'b']);
  // The archive is gone and the version written, while the packs stay for the next start.
  expect(files).toEqual({ ...PACKS, [`${ROOT}version.txt`]: '7#1' });
});

test('without an archive the packs of the last start are read', async () => {
  files = { ...PACKS };
  expect([await load('isWX'), taken]).toEqual([true, ['a', 'b']]);
});

test('an announced archive is downloaded, at last when the player asks, and unpacked with patience', async () => {
  let downloads = 0;
  const asked: string[] = [];
  zara.showMiniGameModal = (_title, _text, button, confirm) => {
    asked.push(button);
    confirm();
  };
  const downLoadCfgZip = (done: () => void) => {
    // Six downloads run unasked, so success at the eighth takes two confirmations. `done` is
    // called after the unsuccessful ones too, since only `loadedCfgZip` ends the loop.
    if (++downloads === 8) {
      files[ARCHIVE] = 'zip';
      js_gameVars.loadedCfgZip = true;
    }
    done();
  };
  page.platform = { downLoadCfgZip };
  js_gameVars.newCfgZip = '1';
  // An announced archive gets 22 tries on this host, so 21 failures are the most that still end
  // well.
  failures = 21;
  expect(await load('isWX')).toBe(true);
  expect([downloads, asked]).toEqual([8, ['尝试重连', '尝试重连']]);
});

// Without `newCfgZip` the archive is tried only once, and it stays in place. In the second case
// pack 0 is taken before pack 1 fails; only the version file is removed, not the packs.
test.each([
  ['an archive that never opens', { [ARCHIVE]: 'zip' }, 99, { [ARCHIVE]: 'zip' }],
  [
    'a damaged pack, whose version is forgotten',
    { ...PACKS, '/user/cfg/1config.json': '{"b', [`${ROOT}version.txt`]: '7' },
    0,
    { ...PACKS, '/user/cfg/1config.json': '{"b' },
  ],
])('the normal download follows %s', async (_what, stored, busy, left) => {
  files = { ...stored };
  failures = busy;
  expect(await load('isWX')).toBe(false);
  expect(files).toEqual(left);
});
