/** What the commands need before any package exists: running programs, the packages, the browser and its font. */
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** Runs a program in the project's folder and shows what it prints; answers its exit code. */
export function run(command, args, env = {}) {
  return new Promise(done => {
    const child = spawn(command, args, {
      cwd: root,
      stdio: 'inherit',
      env: { ...process.env, ...env },
      shell: process.platform === 'win32',
    });
    child.on('error', error => {
      console.error(`${command} can't be started: ${error.message}`);
      done(1);
    });
    child.on('exit', code => done(code ?? 1));
  });
}

/** Ends the command with a plain sentence. */
export function giveUp(sentence) {
  console.error(`\n${sentence}`);
  process.exit(1);
}

/** Installs the packages when one is missing or has another version than the lock file says. */
export async function needPackages() {
  const read = file => JSON.parse(readFileSync(join(root, file), 'utf8')).packages;
  const wanted = Object.entries(read('package-lock.json')).filter(([path, one]) => path && !one.optional);
  const installed = existsSync(join(root, 'node_modules/.package-lock.json')) ? read('node_modules/.package-lock.json') : {};
  if (wanted.every(([path, one]) => installed[path]?.version === one.version)) return;
  console.log('Installing the packages …');
  const code = await run('npm', ['install', '--include=dev', '--no-save']);
  if (code) giveUp('The packages could not be installed: see the lines above. The npm registry must be reachable once.');
}

/** The full path of the first of these programs that is on PATH. */
function onPath(...names) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap(name => folders.map(folder => join(folder, name))).find(file => existsSync(file));
}

function findChromium() {
  const places = [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
    'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
  ];
  return onPath('chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable') ?? places.find(file => existsSync(file));
}

/** Only Linux comes without a Chinese font. */
function hasChineseFont() {
  if (process.platform !== 'linux') return true;
  return Boolean(spawnSync('fc-list', [':lang=zh-cn', 'family'], { encoding: 'utf8' }).stdout?.trim());
}

/** How this user may call apt-get without being asked for a password, or nothing. */
function aptGet() {
  if (!onPath('apt-get')) return undefined;
  if (process.getuid?.() === 0) return ['apt-get'];
  return onPath('sudo') && spawnSync('sudo', ['-n', 'true']).status === 0 ? ['sudo', '-n', 'apt-get'] : undefined;
}

/** Installs packages with apt, as far as that is possible here. */
async function install(packages) {
  const apt = packages.length ? aptGet() : undefined;
  if (!apt) return;
  console.log(`Installing ${packages.join(' and ')} with apt …`);
  const [command, ...first] = apt;
  const quiet = { DEBIAN_FRONTEND: 'noninteractive' };
  await run(command, [...first, 'update', '-qq'], quiet);
  await run(command, [...first, 'install', '-y', '-qq', '--no-install-recommends', ...packages], quiet);
}

/** Firefox and WebKit with a screen for them: what can't be had is left out of the tests. */
export async function wantOtherBrowsers() {
  const programs = { 'firefox-esr': 'firefox-esr', 'webkit2gtk-driver': 'WebKitWebDriver', xvfb: 'Xvfb' };
  const missing = () => Object.keys(programs).filter(name => !onPath(programs[name]));
  // One by one, since a system may lack one of them.
  for (const name of missing()) await install([name]);
  if (missing().length) console.log(`Without ${missing().join(' and ')} the road isn't played in every browser.`);
}

/** Finds a Chromium and a Chinese font, installs with apt what is missing, and answers the browser's path. */
export async function needBrowser() {
  const set = process.env.CHROMIUM;
  if (set && !existsSync(set)) giveUp(`CHROMIUM is set to ${set}, but there is no such file.`);
  const missing = () => [...(set || findChromium() ? [] : ['chromium']), ...(hasChineseFont() ? [] : ['fonts-noto-cjk', 'fontconfig'])];
  await install(missing());
  const still = missing();
  if (still.includes('chromium'))
    giveUp('The browser tests need Chromium: install it, or set CHROMIUM to the full path of a Chromium or Chrome.');
  if (still.length)
    giveUp(
      'The browser tests need a Chinese font, else every text is boxes and every width is wrong: install one, such as fonts-noto-cjk.',
    );
  return set || findChromium();
}
