import { WebSocket } from 'ws';
import { arrive, comeBack, enter } from '../enter';
import { browserTest } from '../runner';
import { see, seen, tap } from '../stage';

const sockets = (zone: object): number => (zone as { sessions: Set<unknown> }).sessions.size;

browserTest('a lost connection is asked about, and the player goes on where the role stood', async ({ page, zone, shot, allow }) => {
  allow(/WebSocket|net::ERR/);
  await enter(page);
  zone.drop();
  await page.waitForTimeout(1500);
  if (await seen(page, 'btn_agree')) throw new Error('the player was asked within the grace time');
  await see(page, 'btn_agree');
  await shot('connection-lost');
  await tap(page, 'btn_cancel');
  await page.waitForFunction('!gd.serv.reconnecting && !game.connection.reconnectActivate');
  if (await seen(page, 'btn_agree')) throw new Error('the question stays');
});

browserTest('twenty losses in a row leave one connection, one heartbeat and one question at most', async ({ page, zone, allow }) => {
  allow(/WebSocket|net::ERR/);
  await enter(page);
  for (let time = 0; time < 20; time++) {
    zone.drop();
    await page.waitForFunction('game.connection.reconnectActivate');
    await page.evaluate('game.connection.doReConnect()');
    if (time % 2) await page.evaluate('game.connection.doReConnect()');
    await page.waitForFunction('!gd.serv.reconnecting');
  }
  await page.waitForTimeout(3500);
  const questions = await page.evaluate('uim.getLayerByUIType(2001).children.length');
  const beat = (ms: number) =>
    page.evaluate(`new Promise(done => {
      const ear = { update: id => id === 'heartbeat' && end(true) };
      const end = heard => (gd.serv.removeObserver(ear), done(heard));
      gd.serv.addObserver(ear);
      setTimeout(end, ${ms}, false);
    })`);
  const alive = await beat(15_000);
  // Only one heartbeat is known by its number: a second one would go on.
  await page.evaluate('gd.serv.stopHeartBeats()');
  await page.waitForTimeout(1000);
  const second = await beat(5000);
  if (sockets(zone) !== 1 || questions !== 0 || !alive || second)
    throw new Error(`${sockets(zone)} connections, ${questions} questions, heartbeat ${alive}, a second one ${second}`);
});

browserTest(
  'a line that is dead though its socket is open is given up, and the player asked',
  async ({ page, zone, allow }) => {
    allow(/(1010|67009) has not come|came before 67009/); // he may not stand on his map yet
    await enter(page);
    zone.delay = 600_000;
    const died = Date.now();
    await see(page, 'btn_agree');
    const seconds = (Date.now() - died) / 1000;
    if (seconds < 15) throw new Error(`asked after ${seconds} s already`);
    zone.delay = 0;
    await tap(page, 'btn_cancel');
    await page.waitForFunction('!gd.serv.reconnecting && !game.connection.reconnectActivate');
  },
  90,
);

browserTest('a page that was hidden again and again keeps its pace, one frame loop and no backlog', async ({ page, zone }) => {
  await arrive(page);
  zone.crowd(60);
  await page.route(/beatWorker/, route => route.abort()); // its file may be gone by then
  for (const hidden of [true, false, true, false, true])
    await page.evaluate(`(
      Object.defineProperty(document, 'hidden', { value: ${hidden}, configurable: true }),
      document.dispatchEvent(new Event('visibilitychange')))`);
  const beats = await page.evaluate<number>(`new Promise(done => {
    let beats = 0;
    game.addUpdate({ update: () => beats++ });
    setTimeout(() => done(beats), 5000);
  })`);
  if (beats < 25) throw new Error(`the hidden game moved on ${beats} times in 5 s: everybody walks and fights too slowly`);
  const [waiting, updates, pictures] = await page.evaluate<number[]>(`new Promise(done => {
    const waiting = arpgControl.mActorHandleQueue.length;
    delete document.hidden;
    document.dispatchEvent(new Event('visibilitychange'));
    let updates = 0, pictures = 0;
    game.addUpdate({ update: () => updates++ });
    const count = () => ++pictures < 20 ? requestAnimationFrame(count) : done([waiting, updates, pictures]);
    requestAnimationFrame(count);
  })`);
  if (waiting! > 150 || updates! > pictures! + 1) throw new Error(`${waiting} messages wait, ${updates} frames for ${pictures} pictures`);
});

browserTest(
  'without storage a guest plays all the same, and goes on with his hero after the page was loaded anew',
  async ({ page, zone, allow }) => {
    allow(/WebSocket|net::ERR/);
    await page.addInitScript(() =>
      Object.defineProperty(window, 'localStorage', {
        get: () => {
          throw new DOMException('forbidden', 'SecurityError');
        },
      }),
    );
    await enter(page);
    const hero = await page.evaluate('gd.player.uid.toString()');
    await page.reload();
    await comeBack(page);
    zone.drop();
    await see(page, 'btn_agree');
    await tap(page, 'btn_agree'); // loads the game anew
    await see(page, 'btn_start');
    await comeBack(page);
    const now = await page.evaluate('gd.player.uid.toString()');
    if (now !== hero || page.url().includes('guest')) throw new Error(`${now} came back for ${hero}, at ${page.url()}`);
  },
);

browserTest('a second login takes the role over, and the first client rests', async ({ page, zone, allow }) => {
  allow(/WebSocket|net::ERR/);
  /** The login as the game sent it: the first frame of its own connection. */
  let login: { url: string; frame: string | Buffer } | undefined;
  page.on('websocket', socket => socket.once('framesent', ({ payload }) => (login = { url: socket.url(), frame: payload })));
  await enter(page);
  const second = new WebSocket(login!.url.replace(/\/\/[^:]+/, '//127.0.0.1'));
  second.onopen = () => second.send(login!.frame);
  if (!(await see(page, 'txt_text')).text.includes('另一处')) throw new Error('the first player does not know');
  await page.waitForTimeout(4000);
  const left = sockets(zone);
  second.close();
  if (left !== 1) throw new Error(`${left} clients go on`);
});

browserTest('an announced restart leads to a new login', async ({ page, zone, allow }) => {
  allow(/WebSocket|net::ERR/);
  await enter(page);
  zone.restart();
  const { text } = await see(page, 'txt_text');
  if (!text.includes('重新登录')) throw new Error(`the player is not told to log in again, but "${text}"`);
  await tap(page, 'btn_agree');
  await see(page, 'btn_start');
});

browserTest('a zone that is away when the game has loaded is tried again', async ({ page, zone, allow }) => {
  allow(/WebSocket|net::ERR/);
  await page.goto('/');
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await page.route('**/data/resourceVersion.json*', async route => {
    zone.refuse(60);
    await route.continue();
  });
  await tap(page, 'btn_start');
  await see(page, 'btn_cancel');
  zone.refuse(0);
  await tap(page, 'btn_cancel');
  await page.waitForFunction('globalThis.gd?.serv?.enterComp');
});
