/** Drives the browsers that Playwright can't: Firefox and WebKit as Debian has them, over WebDriver. */
import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import type { Readable } from 'node:stream';
import type { Page } from 'playwright-core';
import { WebSocket } from 'ws';

export interface Remote {
  /** As much of a page as finding, tapping, typing and reading need. */
  page: Page;
  /** Opens a window in front of the page, and closes it again. */
  cover(): Promise<() => Promise<unknown>>;
  close(): Promise<void>;
}

interface Driver {
  open(url: string): Promise<unknown>;
  /** Calls a function, given by its source, in the page. */
  call(source: string, args: unknown[]): Promise<unknown>;
  act(actions: object[]): Promise<unknown>;
  picture(): Promise<string>;
}

/** Each driver of WebKit listens at a port of its own. */
let port = 20_000 + (process.pid % 20_000);
const SIZE = { width: 1136, height: 640 };
const pause = (ms: number): Promise<void> => new Promise(done => setTimeout(done, ms));

function pageOf(driver: Driver): Page {
  const click = async (x: number, y: number) => {
    const move = { type: 'pointerMove', x: Math.round(x), y: Math.round(y), duration: 0 };
    const actions = [move, { type: 'pointerDown', button: 0 }, { type: 'pause', duration: 50 }, { type: 'pointerUp', button: 0 }];
    await driver.act([{ type: 'pointer', id: 'mouse', parameters: { pointerType: 'mouse' }, actions }]);
  };
  const type = (text: string) => {
    const actions = [...text].flatMap(value => ['keyDown', 'keyUp'].map(way => ({ type: way, value })));
    return driver.act([{ type: 'key', id: 'keys', actions }]);
  };
  return {
    goto: (url: string) => driver.open(url),
    evaluate: (what: unknown, ...args: unknown[]) => driver.call(typeof what === 'function' ? String(what) : `() => (${what})`, args),
    waitForTimeout: pause,
    mouse: { click },
    keyboard: { type },
    async screenshot({ path }: { path: string }) {
      writeFileSync(path, Buffer.from(await driver.picture(), 'base64'));
    },
  } as unknown as Page;
}

/** A program that ends with this one, whatever happens. */
function run(program: string, args: string[], options: SpawnOptions): ChildProcess {
  const child = spawn(program, args, options);
  process.once('exit', () => child.kill());
  return child;
}

/** The first line of a program's output that fits, as long as it lives. */
function hear(stream: Readable | null, line: RegExp): Promise<string> {
  return new Promise((done, fail) => {
    const lines = createInterface({ input: stream! });
    lines.on('line', text => line.test(text) && done(line.exec(text)![1] ?? text));
    lines.on('close', () => fail(new Error(`a browser's program ended without ${line}`)));
  });
}

async function ended(...programs: ChildProcess[]): Promise<void> {
  for (const program of programs) {
    if (program.exitCode !== null || program.signalCode) continue;
    const gone = new Promise(done => program.once('exit', done));
    program.kill();
    await gone;
  }
}

/** Without a screen neither has WebGL: each gets one of its own. */
async function openScreen(): Promise<{ screen: ChildProcess; env: NodeJS.ProcessEnv }> {
  const screen = run('Xvfb', ['-displayfd', '1', '-screen', '0', '1400x900x24'], { stdio: ['ignore', 'pipe', 'ignore'] });
  return { screen, env: { ...process.env, DISPLAY: `:${await hear(screen.stdout, /^(\d+)$/)}` } };
}

async function openFirefox(program: string): Promise<Remote> {
  const profile = mkdtempSync(join(tmpdir(), 'firefox-'));
  writeFileSync(
    join(profile, 'user.js'),
    'user_pref("webgl.force-enabled", true);\nuser_pref("datareporting.policy.dataSubmissionEnabled", false);\n',
  );
  const { screen, env } = await openScreen();
  const browser = run(program, ['--no-remote', '--profile', profile, '--remote-debugging-port=0'], {
    stdio: ['ignore', 'ignore', 'pipe'],
    env,
  });
  const socket = new WebSocket(`${await hear(browser.stderr, /BiDi listening on (\S+)/)}/session`);
  await new Promise((done, fail) => socket.once('open', done).once('error', fail));
  const waiting = new Map<number, (answer: { type: string; message: string; result: unknown }) => void>();
  socket.on('message', data => {
    const answer = JSON.parse(String(data));
    waiting.get(answer.id)?.(answer);
    waiting.delete(answer.id);
  });
  let count = 0;
  const send = async <T>(method: string, params: object): Promise<T> => {
    const id = ++count;
    socket.send(JSON.stringify({ id, method, params }));
    const answer = await new Promise<{ type: string; message: string; result: unknown }>(done => waiting.set(id, done));
    if (answer.type === 'error') throw new Error(`${method}: ${answer.message}`);
    return answer.result as T;
  };
  await send('session.new', { capabilities: {} });
  const { contexts } = await send<{ contexts: { context: string }[] }>('browsingContext.getTree', {});
  const { context } = contexts[0]!;
  await send('browsingContext.setViewport', { context, viewport: SIZE });
  const page = pageOf({
    open: url => send('browsingContext.navigate', { context, url, wait: 'complete' }),
    async call(source, args) {
      // As a text the answer needs no protocol of its own.
      const functionDeclaration = `async () => JSON.stringify(await (${source})(...${JSON.stringify(args)}))`;
      const answer = await send<{ result?: { value?: string }; exceptionDetails?: { text: string } }>('script.callFunction', {
        functionDeclaration,
        awaitPromise: true,
        target: { context },
      });
      if (answer.exceptionDetails) throw new Error(answer.exceptionDetails.text);
      return answer.result?.value === undefined ? undefined : JSON.parse(answer.result.value);
    },
    act: actions => send('input.performActions', { context, actions }),
    picture: async () => (await send<{ data: string }>('browsingContext.captureScreenshot', { context })).data,
  });
  return {
    page,
    async cover() {
      const { context: front } = await send<{ context: string }>('browsingContext.create', { type: 'window' });
      await send('browsingContext.activate', { context: front });
      return async () => {
        await send('browsingContext.close', { context: front });
        await send('browsingContext.activate', { context });
      };
    },
    async close() {
      socket.close();
      await ended(browser, screen);
      rmSync(profile, { recursive: true, force: true, maxRetries: 5 });
    },
  };
}

async function openWebKit(program: string): Promise<Remote> {
  const { screen, env } = await openScreen();
  const at = `http://127.0.0.1:${++port}/session`;
  const driver = run('WebKitWebDriver', [`--port=${port}`], { stdio: 'ignore', env });
  const send = async <T>(path: string, body?: object, method = body ? 'POST' : 'GET'): Promise<T> => {
    const answer = await fetch(at + path, { method, body: body && JSON.stringify(body) });
    const { value } = (await answer.json()) as { value: T & { message?: string } };
    if (!answer.ok) throw new Error(value.message);
    return value;
  };
  const alwaysMatch = { 'webkitgtk:browserOptions': { binary: program, args: ['--automation'] } };
  let session: { sessionId: string } | undefined;
  for (let attempt = 0; !session; attempt++) {
    await pause(300);
    session = await send<{ sessionId: string }>('', { capabilities: { alwaysMatch } }).catch(error => {
      if (attempt > 50) throw error;
      return undefined;
    });
  }
  const own = `/${session.sessionId}`;
  await send(`${own}/timeouts`, { script: 60_000 });
  await send(`${own}/window/rect`, { width: SIZE.width, height: SIZE.height + 70 }); // its bars
  const page = pageOf({
    open: url => send(`${own}/url`, { url }),
    call: (source, args) => send(`${own}/execute/sync`, { script: `return (${source})(...arguments)`, args }),
    act: actions => send(`${own}/actions`, { actions }),
    picture: () => send(`${own}/screenshot`),
  });
  return {
    page,
    async cover() {
      const handle = await send<string>(`${own}/window`);
      const front = await send<{ handle: string }>(`${own}/window/new`, { type: 'window' });
      await send(`${own}/window`, { handle: front.handle });
      return async () => {
        await send(`${own}/window`, undefined, 'DELETE');
        await send(`${own}/window`, { handle });
      };
    },
    async close() {
      await send(own, undefined, 'DELETE').catch(() => {});
      await ended(driver, screen);
    },
  };
}

/** The first of these files that exists. */
const firstOf = (...files: string[]) => files.find(file => existsSync(file));

/** The other browsers of this machine. */
export function otherBrowsers(): Record<string, () => Promise<Remote>> {
  const firefox = firstOf('/usr/bin/firefox-esr', '/usr/bin/firefox');
  if (!existsSync('/usr/bin/Xvfb')) return {};
  const libraries = existsSync('/usr/lib') ? readdirSync('/usr/lib').filter(name => name.endsWith('-linux-gnu')) : [];
  const webkit = firstOf(...libraries.map(name => `/usr/lib/${name}/webkit2gtk-4.1/MiniBrowser`));
  return {
    ...(firefox && { Firefox: () => openFirefox(firefox) }),
    ...(webkit && existsSync('/usr/bin/WebKitWebDriver') && { WebKit: () => openWebKit(webkit) }),
  };
}
