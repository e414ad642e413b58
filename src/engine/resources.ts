import { clock } from './clock';
import { Picture } from './pictures';
import { canPaint, renderer, type Texture } from './view';

/** What came of a request: an error is a result, never an exception. */
export type Loaded<T> = { ok: true; data: T } | { ok: false; error: string };

interface Forms {
  text: string;
  json: unknown;
  bytes: ArrayBuffer;
  image: HTMLImageElement;
}

/** Where names lead. The shell and the game replace these when they know the manifest. */
export const addresses = {
  /** The address of a picture or file by its name; none when the operator has no such file. Other servers' addresses stay. */
  of: (name: string): string | null => (name.includes('://') ? name : null),
  /** Turns an address into the one to ask for (version, content server). */
  versioned: (address: string): string => address,
};

/** A file that couldn't be had is asked for again after this time. */
export const ASK_AGAIN = 30_000;
/** A server that says nothing for so long isn't there. */
const SILENCE = 20_000;
/** A file has as long as the slowest line needs for it, at so many bytes a millisecond. */
const SLOWEST = 8;
/** So large is a file whose server doesn't tell. */
const UNTOLD = 5_000_000;

/** Answers that came before anybody asked, by their addresses: each waits for the one who does. */
const early = new Map<string, Promise<Response | null>>();
/** More bytes than this don't wait: the rest is fetched when it is needed. */
const KEPT = 64_000_000;

/** Fetches files one after another and keeps them in the page. What fails is asked for again by whoever needs it. */
export async function fetchAhead(files: string[]): Promise<void> {
  let kept = 0;
  const keep = async (url: string): Promise<Response | null> => {
    const answer = await request(url);
    if (!answer.ok) return null;
    const file = await answer.blob();
    kept += file.size;
    return new Response(file);
  };
  for (const url of files.map(file => addresses.versioned(file))) {
    if (early.has(url) || kept > KEPT) continue;
    early.set(
      url,
      keep(url).catch(() => null),
    );
    await early.get(url);
  }
}

async function request(url: string, priority?: RequestPriority): Promise<Response> {
  const control = new AbortController();
  const endAfter = (ms: number) => setTimeout(() => control.abort(new Error(`no end after ${ms} ms`)), ms);
  const silence = endAfter(SILENCE);
  const answer = await fetch(url, { signal: control.signal, priority });
  clearTimeout(silence);
  endAfter(SILENCE + (Number(answer.headers.get('content-length')) || UNTOLD) / SLOWEST);
  return answer;
}

/**
 * Loads an address. `versioned` addresses are asked for as the content server names them. Of a slow line files of a low priority
 * take what the others leave.
 */
export async function load<F extends keyof Forms>(address: string, form: F, priority?: RequestPriority): Promise<Loaded<Forms[F]>> {
  const url = addresses.versioned(address);
  try {
    if (form === 'image') return { ok: true, data: (await loadImage(url)) as Forms[F] };
    const waiting = early.get(url);
    early.delete(url);
    const answer = (waiting && (await waiting)) || (await request(url, priority));
    if (!answer.ok) return { ok: false, error: `${url}: status ${answer.status}` };
    // Read directly, a large file gives the page work with each of its pieces.
    const file = await answer.blob();
    const data = form === 'bytes' ? await file.arrayBuffer() : form === 'text' ? await file.text() : JSON.parse(await file.text());
    return { ok: true, data: data as Forms[F] };
  } catch (error) {
    return { ok: false, error: `${url}: ${error instanceof Error ? error.message : error}` };
  }
}

const loadImage = (url: string): Promise<HTMLImageElement> =>
  new Promise((done, fail) => {
    const image = new Image();
    image.crossOrigin = 'anonymous';
    image.fetchPriority = 'high'; // else the pictures of a map come after its music
    image.onload = () => done(image);
    image.onerror = () => fail(new Error('no picture'));
    image.src = url;
  });

const COMPRESSED = /\.ktx(\?|$)/i;

async function textureOf(address: string): Promise<Texture | null> {
  if (COMPRESSED.test(address)) {
    const file = await load(address, 'bytes');
    // Few operators have such pictures: the first page does without their reader.
    const { readKtx } = await import('./ktx');
    const blocks = file.ok && readKtx(file.data);
    return blocks ? renderer.compressed(blocks) : null;
  }
  const file = await load(address, 'image');
  return file.ok && canPaint ? renderer.texture(file.data, 1) : null;
}

const files = new Map<string, Picture | null>();
const listeners = new Map<string, ((picture: Picture | null) => void)[]>();

/** The picture file at an address; `done` gets none when it can't be had. A failed address is asked for again after a while. */
export function filePicture(address: string, done: (picture: Picture | null) => void): void {
  const known = files.get(address);
  if (known !== undefined) return done(known);
  const waiting = listeners.get(address);
  if (waiting) return void waiting.push(done);
  listeners.set(address, [done]);
  void textureOf(address).then(texture => {
    const picture = texture && new Picture(address, texture.width, texture.height);
    if (texture) picture?.ready(texture);
    else clock.after(ASK_AGAIN, () => files.delete(address));
    files.set(address, picture);
    for (const run of listeners.get(address) ?? []) run(picture);
    listeners.delete(address);
  });
}

/** The picture files that are held in memory. */
export const loadedFiles = (): Picture[] => [...files.values()].filter(picture => picture !== null);

/** Frees picture files that nobody shows: all, or at most so many at once. */
export function sweepFiles(most = Number.POSITIVE_INFINITY): void {
  let left = most;
  for (const [address, picture] of files) {
    if (left <= 0) return;
    if (!picture || picture.users > 0) continue;
    left--;
    picture.texture?.destroy(true);
    files.delete(address);
  }
}

/** A list of files with named groups, as the shell and the game have one each. */
export interface ResourceList {
  resources: { name: string; type: string; url: string }[];
  groups: { name: string; keys: string }[];
}

/** Loads named groups of files ahead of their use and tells how far it has come. */
export class ResourceGroups {
  private readonly data = new Map<string, unknown>();

  constructor(
    private readonly list: ResourceList,
    private readonly root = '',
  ) {}

  /** Loads every file of the group; files that fail are named in the result and don't stop the rest. */
  async loadGroup(name: string, progress: (loaded: number, total: number) => void = () => {}): Promise<string[]> {
    const keys =
      this.list.groups
        .find(group => group.name === name)
        ?.keys.split(',')
        .filter(Boolean) ?? [];
    const failed: string[] = [];
    let loaded = 0;
    progress(0, keys.length);
    await Promise.all(
      keys.map(async key => {
        const entry = this.list.resources.find(one => one.name === key);
        const form = entry?.type === 'json' || entry?.type === 'sheet' ? 'json' : entry?.type === 'image' ? 'image' : 'text';
        const result = entry ? await load(this.root + entry.url, form) : { ok: false as const, error: `no file is called "${key}"` };
        if (result.ok) this.data.set(key, result.data);
        else failed.push(result.error);
        progress(++loaded, keys.length);
      }),
    );
    return failed;
  }

  get(key: string): unknown {
    return this.data.get(key);
  }

  destroy(key: string): void {
    this.data.delete(key);
  }
}
